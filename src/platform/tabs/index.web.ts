import type { Tabs } from './types';

let channel: BroadcastChannel | undefined;

export const tabs: Tabs = {
  follow() {
    if (channel || typeof BroadcastChannel === 'undefined') return;
    channel = new BroadcastChannel('kivo');
    channel.addEventListener('message', () => window.location.reload());
  },
  restartOthers: () => channel?.postMessage('restart'),
};
