import { clipboard } from '../clipboard';
import type { Share } from './types';

export const share: Share = async ({ title, message, url }) => {
  if (!navigator.share) {
    await clipboard.write(url ?? message ?? title ?? '');
    return 'copied';
  }
  try {
    // Many sheets join text and address, so a message that is the address goes out once.
    await navigator.share({ title, text: message === url ? undefined : message, url });
    return 'shared';
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
    throw error;
  }
};
