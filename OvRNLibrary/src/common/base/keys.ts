import { Platform } from 'react-native';

type KeyEvent = { key: string; repeat: boolean; target: unknown; currentTarget: unknown; preventDefault(): void };

/**
 * Browsers press nothing but buttons by key. With these props a link answers Enter, and a check box or a switch the
 * space key. Phones need none.
 */
export function pressedByKey(key: 'Enter' | ' ', press: () => void): object | undefined {
  if (Platform.OS !== 'web') return undefined;
  return {
    onKeyDown(event: KeyEvent) {
      if (event.key !== key || event.repeat || event.target !== event.currentTarget) return;
      event.preventDefault();
      press();
    },
  };
}
