import { DEVELOPMENT } from '../../foundation/settings';
import type { Identity } from './types';

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

export const identity: Identity = {
  async start({ sdkToken }) {
    if (!DEVELOPMENT) throw failure('missing', 'Identity verification needs the app on a phone');
    if (!sdkToken) throw failure('token', 'A token is needed to start');
    // In development the rider passes after a moment.
    await new Promise((resolve) => setTimeout(resolve, 500));
  },
};
