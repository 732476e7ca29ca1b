import { clipboard } from '../clipboard';
import type { Share } from './types';

export const share: Share = async ({ title, message, url }) => {
  if (navigator.share) {
    try {
      // Many sheets join text and address, so a message that is the address goes out once.
      await navigator.share({ title, text: message === url ? undefined : message, url });
      return 'shared';
    } catch (error) {
      if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
      // A link that took its time comes too late for the sheet: browsers open it only soon after a press.
    }
  }
  await clipboard.write(url ?? message ?? title ?? '');
  return 'copied';
};
