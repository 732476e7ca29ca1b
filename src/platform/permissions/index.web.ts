import { closeCamera, openCamera } from '../camera/openCamera';
import { browserPosition } from '../location/browserPosition';
import { testerSettings } from '../tester';
import { lastAnswer } from './browserAnswers';
import type { PermissionName, PermissionResult, Permissions } from './types';

const BROWSER_NAMES: Partial<Record<PermissionName, string>> = { location: 'geolocation', camera: 'camera' };
const NAMES = Object.keys(BROWSER_NAMES) as PermissionName[];

/** The browser shows its question only when the thing itself is used. */
const USES: Partial<Record<PermissionName, () => Promise<unknown>>> = {
  location: () => browserPosition({ maximumAge: Infinity, timeout: 30_000 }),
  camera: async () => closeCamera(await openCamera()),
};

const hasCamera = async () =>
  (await navigator.mediaDevices.enumerateDevices()).some(({ kind }) => kind === 'videoinput');

async function browserState(name: string): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: name as never })).state;
  } catch {
    // Some browsers do not tell; asking again does no harm.
    return 'prompt';
  }
}

/** What is certain without asking the rider; undefined where the browser would ask, or says so. */
async function certain(name: PermissionName): Promise<PermissionResult | undefined> {
  const set = (await testerSettings()).permissions?.[name];
  if (set) return set;
  const browserName = BROWSER_NAMES[name];
  // Pictures are picked in the browser's own window, and the vehicle is a simulated one: nothing to ask for.
  if (!browserName) return 'granted';
  if (name === 'camera' && !navigator.mediaDevices) return 'unavailable';
  const state = await browserState(browserName);
  if (state !== 'prompt') return state === 'granted' ? 'granted' : 'blocked';
  // Whoever has agreed once is asked by the browser alone.
  if (lastAnswer(name)) return 'granted';
  // The browser would ask, find no camera, and ask again at the next start.
  return name === 'camera' && !(await hasCamera()) ? 'unavailable' : undefined;
}

/**
 * Whoever only tries Kivo may keep his position and his camera to himself: he stands among the vehicles all the same, and
 * rides as on a computer that has no camera.
 */
const ON_TRIAL: Partial<Record<PermissionName, PermissionResult>> = { location: 'granted', camera: 'unavailable' };

async function orTrial(name: PermissionName, result: PermissionResult): Promise<PermissionResult> {
  const { places, permissions: set } = await testerSettings();
  return (result === 'blocked' && places && !set?.[name] && ON_TRIAL[name]) || result;
}

export const permissions: Permissions = {
  check: async (name) => orTrial(name, (await certain(name)) ?? (lastAnswer(name) === false ? 'blocked' : 'denied')),
  async request(name) {
    const before = await certain(name);
    if (before) return orTrial(name, before);
    try {
      await USES[name]?.();
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotFoundError') return 'unavailable';
    }
    return orTrial(name, lastAnswer(name) ? 'granted' : 'blocked');
  },
  startOver() {
    // Without a network there would be no page to come back to.
    const isRefused = navigator.onLine && NAMES.some((name) => lastAnswer(name) === false);
    if (isRefused) window.location.reload();
    return isRefused;
  },
};
