/*
 * Runs work and ticks directly in the page, without a service, so the text goes unused.
 */
import type { Background } from './types';

export const background: Background = {
  run: (_text, work) => work(),
  every(_text, period, tick) {
    const timer = setInterval(tick, period);
    return () => clearInterval(timer);
  },
};
