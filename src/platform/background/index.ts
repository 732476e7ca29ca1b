/*
 * Holds a task of the shared service for as long as a piece of work or a timer lasts.
 */
import { hold } from './service';
import type { Background } from './types';

export const background: Background = {
  async run(text, work) {
    const { started, end } = hold(text);
    // Resolves even where the system refuses the service.
    await started;
    try {
      return await work();
    } finally {
      end();
    }
  },
  every(text, period, tick) {
    const { end } = hold(text);
    const timer = setInterval(tick, period);
    return () => {
      clearInterval(timer);
      end();
    };
  },
};
