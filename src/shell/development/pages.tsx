import { lazy, Suspense, type ComponentType } from 'react';
import { splash } from '../../platform/splash';

/** Each page shows under its own key in the address, such as `?toolkit`. */
const PAGES: Record<string, () => Promise<{ default: ComponentType }>> = {
  account: () => import('./AccountPage').then((m) => ({ default: m.AccountPage })),
  navigation: () => import('./NavigationPage').then((m) => ({ default: m.NavigationPage })),
  platform: () => import('./PlatformPage').then((m) => ({ default: m.PlatformPage })),
  script: () => import('./ScriptPage').then((m) => ({ default: m.ScriptPage })),
  toolkit: () => import('./ToolkitPage').then((m) => ({ default: m.ToolkitPage })),
};

/** The page that the browser's address asks for, or nothing. */
export function developmentPage(search: string): ComponentType | undefined {
  const key = Object.keys(PAGES).find((name) => new URLSearchParams(search).has(name));
  if (!key) return undefined;
  splash.replaced();
  const Page = lazy(PAGES[key]);
  return () => (
    <Suspense fallback={null}>
      <Page />
    </Suspense>
  );
}
