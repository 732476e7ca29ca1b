import { lazy, Suspense } from 'react';
import type { WebPageProps } from './types';

const Loaded = lazy(async () => ({ default: (await import('./WebPage')).WebPage }));

export function WebPage(props: WebPageProps) {
  return (
    <Suspense fallback={null}>
      <Loaded {...props} />
    </Suspense>
  );
}
