import type { Release } from './types';

/** `public/index.html` brings this along: a browser may have nothing else of its release any more. */
type PageWindow = { release?: { renew(): Promise<boolean>; isNeeded(): boolean } };
const page = (globalThis as PageWindow).release;

/** Also on a page that another one covers. What stands in a frame, such as a chat, nobody else can see. */
const FORM = 'input, textarea, iframe, [role="checkbox"], [role="radio"]';

export const release: Release = {
  keepWhile(isNeeded) {
    if (page) page.isNeeded = () => isNeeded() || document.querySelector(FORM) !== null;
  },
  renew: async () => page?.renew() ?? false,
};
