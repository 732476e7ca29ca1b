import type { Release } from './types';

/** `public/index.html` brings this along: a browser may have nothing else of its release any more. */
type PageWindow = { release?: { renew(): Promise<boolean>; isNeeded(): boolean } };
const page = (globalThis as PageWindow).release;

/**
 * What the rider fills in, also on a page that another one covers, and what he is told. What stands in a frame, such as a chat,
 * nobody else can see.
 */
const IN_USE = 'input, textarea, iframe, [role="checkbox"], [role="radio"], [role="dialog"], [role="alert"]';

let isUseful = true;

export const release: Release = {
  keepWhile(isNeeded) {
    if (page) page.isNeeded = () => isNeeded() || (isUseful && document.querySelector(IN_USE) !== null);
  },
  letGo() {
    isUseful = false;
  },
  renew: async () => page?.renew() ?? false,
};
