import type { Notifications, NotificationText } from './types';

/** What takes each of them back, by name. */
const shown = new Map<string, () => void>();

function open(name: string, { title, body }: NotificationText): void {
  if (globalThis.Notification?.permission !== 'granted') return;
  try {
    // It stays until the rider is back, who pays meanwhile. Another window of the browser may show the same.
    const notification = new Notification(title, { body, tag: name, requireInteraction: true });
    notification.addEventListener('click', () => {
      window.focus();
      notification.close();
    });
    shown.set(name, () => notification.close());
  } catch {
    // Browsers on phones have the name of it, and no more.
  }
}

export const notifications: Notifications = {
  show(name, text, after = 0) {
    notifications.withdraw(name);
    const timer = setTimeout(() => open(name, text), after);
    shown.set(name, () => clearTimeout(timer));
  },
  withdraw(name) {
    shown.get(name)?.();
    shown.delete(name);
  },
};
