import { browserAnswered } from '../permissions/browserAnswers';
import { fixOf } from './fix';
import type { Fix } from './types';

/** What hands on the browser's positions and its errors, and remembers which of them was a refusal. */
export const positionListeners = (
  onFix: (fix: Fix) => void,
  onError: (error: Error) => void,
): [PositionCallback, PositionErrorCallback] => [
  ({ coords, timestamp }) => {
    browserAnswered('location', true);
    onFix(fixOf(coords, timestamp));
  },
  ({ code, message, PERMISSION_DENIED }) => {
    // Whoever may look and finds nothing has been allowed to.
    browserAnswered('location', code !== PERMISSION_DENIED);
    onError(new Error(message));
  },
];

export const browserPosition = (options: PositionOptions): Promise<Fix> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(...positionListeners(resolve, reject), options);
  });
