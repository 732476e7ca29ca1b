import { lazy, Suspense } from 'react';
import type { VideoProps } from './types';

const Loaded = lazy(async () => ({ default: (await import('./Video')).Video }));

export function Video(props: VideoProps) {
  return (
    <Suspense fallback={null}>
      <Loaded {...props} />
    </Suspense>
  );
}
