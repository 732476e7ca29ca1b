import { requireOptionalNativeModule } from 'expo-modules-core';
import { lazy, Suspense } from 'react';
import type { ForgetWebPages, WebPageProps } from './types';

const Loaded = lazy(async () => ({ default: (await import('./WebPage')).WebPage }));

export function WebPage(props: WebPageProps) {
  return (
    <Suspense fallback={null}>
      <Loaded {...props} />
    </Suspense>
  );
}

/** Android's alone: on an iPhone a page without trace takes it along when it closes. */
const native = requireOptionalNativeModule<{ forgetAsync(): Promise<void> }>('WebPages');

export const forgetWebPages: ForgetWebPages = () => {
  // While Android brings its web pages up to date, there are none.
  native?.forgetAsync().catch(() => {});
};
