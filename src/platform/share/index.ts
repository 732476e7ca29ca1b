import { Platform, Share as ShareSheet } from 'react-native';
import type { Share } from './types';

export const share: Share = async ({ title, message, url }) => {
  // Android's sheet knows no address apart from the message.
  const text = Platform.OS === 'android' && url && !message?.includes(url) ? [message, url] : [message];
  const content = { title, message: text.filter(Boolean).join('\n'), url };
  const result = await ShareSheet.share(content.url ? { ...content, url: content.url } : content, {
    dialogTitle: title,
  });
  return result.action === ShareSheet.dismissedAction ? 'dismissed' : 'shared';
};
