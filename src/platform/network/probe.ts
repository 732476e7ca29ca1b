import { appState } from '../appState';
import { fetchWithin } from '../fetchWithin';
import type { ProbeSettings } from './types';

/**
 * Asks the address again and again, until the returned function is called. In the rider's pocket the next question waits, and
 * nothing is known.
 */
export function startProbing(settings: ProbeSettings, tell: (reachable: boolean | null) => void): () => void {
  const { url, timeout, pauseAfterSuccess, pauseAfterFailure } = settings;
  const end = new AbortController();
  let pause: ReturnType<typeof setTimeout> | undefined;
  let isWaiting = false;

  async function ask(): Promise<void> {
    isWaiting = appState.current() === 'background';
    if (isWaiting) {
      tell(null);
      return;
    }
    const init: RequestInit = { cache: 'no-cache', signal: end.signal };
    const reachable = await fetchWithin(timeout, url, init, async ({ status }) => status === 204).catch(() => false);
    if (end.signal.aborted) return;
    tell(reachable);
    pause = setTimeout(() => void ask(), reachable ? pauseAfterSuccess : pauseAfterFailure);
  }

  const stopFollowing = appState.onChange(() => {
    if (isWaiting) void ask();
  });
  void ask();
  return () => {
    stopFollowing();
    end.abort();
    clearTimeout(pause);
  };
}
