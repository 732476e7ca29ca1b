import type { Uncaught } from './types';

type Engine = {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, reason: unknown): void;
  }): void;
};

export const uncaught: Uncaught = {
  follow(tell) {
    const show = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      tell(error);
      // A fatal error ends a released app. As any other it only stands in the phone's own log.
      show(error, isFatal && __DEV__);
    });
    // Errors in asynchronous code only the engine knows of. It tells one, who is React Native as long as there is a developer.
    if (__DEV__) return;
    const { HermesInternal: engine } = globalThis as { HermesInternal?: Engine };
    engine?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_id, reason) => tell(reason) });
  },
};
