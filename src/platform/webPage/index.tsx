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

/** A page without trace takes it along when it closes. */
export const forgetWebPages: ForgetWebPages = () => {};
