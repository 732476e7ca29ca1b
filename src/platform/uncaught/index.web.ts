import type { Uncaught } from './types';

export const uncaught: Uncaught = {
  follow(tell) {
    // The browser also reports oddities of its own here, which bring no error.
    window.addEventListener('error', ({ error }) => error && tell(error));
    window.addEventListener('unhandledrejection', ({ reason }) => tell(reason));
  },
};
