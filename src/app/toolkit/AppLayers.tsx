import type { ReactNode } from 'react';

/** The page as a screen of the small navigator, with the app-wide layers over it in the order of the app's root. */
export function AppLayers({ children }: { children: ReactNode }) {
  return children;
}
