import type { Tabs } from './types';

function open(name: string): BroadcastChannel | undefined {
  try {
    return new BroadcastChannel(name);
  } catch {
    // Old browsers have none, nor has Firefox for riders who let no site keep anything. Nor do their windows share a login.
    return undefined;
  }
}

let restarts: BroadcastChannel | undefined;
let news: BroadcastChannel | undefined;

export const tabs: Tabs = {
  follow() {
    if (restarts) return;
    restarts = open('kivo');
    restarts?.addEventListener('message', () => window.location.reload());
  },
  restartOthers: () => restarts?.postMessage('restart'),
  tellOthers: () => news?.postMessage('news'),
  onTold(hear) {
    news ??= open('kivo news');
    news?.addEventListener('message', hear);
  },
};
