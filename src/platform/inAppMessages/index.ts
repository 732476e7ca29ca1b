import type { InAppMessages } from './types';

/** No vendor shows messages over the app yet, so there is nothing to hold back. */
export const inAppMessages: InAppMessages = {
  async suppress() {},
};
