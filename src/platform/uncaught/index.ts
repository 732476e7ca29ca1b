import type { Uncaught } from './types';

export const uncaught: Uncaught = {
  follow(tell) {
    const show = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error, isFatal) => {
      tell(error);
      // A fatal error ends a released app. As any other it only stands in the phone's own log.
      show(error, isFatal && __DEV__);
    });
  },
};
