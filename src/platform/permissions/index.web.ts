import { testerSettings } from '../tester';
import type { PermissionName, PermissionResult, Permissions } from './types';

const RESULTS: Record<PermissionState, PermissionResult> = { granted: 'granted', prompt: 'denied', denied: 'blocked' };
const BROWSER_NAMES: Partial<Record<PermissionName, string>> = { location: 'geolocation', camera: 'camera' };

/** The browser shows its question only when the thing itself is used. */
const USES: Partial<Record<PermissionName, () => Promise<void>>> = {
  location: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(),
        () => resolve(),
        { maximumAge: Infinity, timeout: 30_000 },
      );
    }),
  async camera() {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of stream.getTracks()) track.stop();
  },
};

const hasCamera = async () =>
  (await navigator.mediaDevices.enumerateDevices()).some(({ kind }) => kind === 'videoinput');

async function check(name: PermissionName): Promise<PermissionResult> {
  const set = (await testerSettings()).permissions?.[name];
  if (set) return set;
  const browserName = BROWSER_NAMES[name];
  // Pictures are picked in the browser's own window, and the vehicle is a simulated one: nothing to ask for.
  if (!browserName) return 'granted';
  if (name === 'camera' && !navigator.mediaDevices) return 'unavailable';
  try {
    const { state } = await navigator.permissions.query({ name: browserName as never });
    // The browser would ask, find no camera, and ask again at the next start.
    if (name === 'camera' && state === 'prompt' && !(await hasCamera())) return 'unavailable';
    return RESULTS[state];
  } catch {
    // Some browsers do not tell; asking again does no harm.
    return 'denied';
  }
}

/** Whoever only tries Kivo may keep his position to himself: he stands among its vehicles all the same. */
async function orTrial(name: PermissionName, result: PermissionResult): Promise<PermissionResult> {
  const isRefused = name === 'location' && result === 'blocked';
  return isRefused && (await testerSettings()).places ? 'granted' : result;
}

export const permissions: Permissions = {
  check: async (name) => orTrial(name, await check(name)),
  async request(name) {
    const before = await orTrial(name, await check(name));
    if (before !== 'denied' || (await testerSettings()).permissions?.[name]) return before;
    try {
      await USES[name]?.();
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotFoundError') return 'unavailable';
      return 'blocked';
    }
    return orTrial(name, await check(name));
  },
};
