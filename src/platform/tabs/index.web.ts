import type { Tabs } from './types';

let channel: BroadcastChannel | undefined;

export const tabs: Tabs = {
  follow() {
    if (channel || typeof BroadcastChannel === 'undefined') return;
    try {
      channel = new BroadcastChannel('kivo');
    } catch {
      // Firefox has none for riders who let no site keep anything. Nor do their windows share a login.
      return;
    }
    channel.addEventListener('message', () => window.location.reload());
  },
  restartOthers: () => channel?.postMessage('restart'),
};
