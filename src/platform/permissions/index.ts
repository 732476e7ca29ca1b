/*
 * Gives every permission the same two questions, `check` and `request`, and brings the differing
 * answers of the Expo modules down to one `PermissionResult`. `asked` wraps a pair of Expo calls
 * so that both pass through `result`, while Bluetooth brings its own pair.
 */
import { Camera } from 'expo-camera';
import { getMediaLibraryPermissionsAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import type { PermissionResponse } from 'expo-modules-core';
import { answered } from './answered';
import { bluetoothPermission } from './bluetooth';
import type { PermissionName, PermissionResult, Permissions } from './types';

type Question = { check(): Promise<PermissionResult>; request(): Promise<PermissionResult> };
type Answer = PermissionResponse & { accessPrivileges?: string; android?: object; ios?: object };

function result({ granted, canAskAgain, accessPrivileges, android, ios }: Answer): PermissionResult {
  // A position good to a kilometre finds no vehicle.
  const { accuracy } = { ...(android ?? ios) } as { accuracy?: string };
  // Comes before `granted`, since a limited permission can be a granted one too and would
  // otherwise pass for full access.
  if (accessPrivileges === 'limited' || accuracy === 'coarse' || accuracy === 'reduced') return 'limited';
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

const asked = (check: () => Promise<Answer>, request: () => Promise<Answer>): Question => ({
  check: async () => result(await check()),
  request: async () => result(await request()),
});

/**
 * The notification library is imported only when its question is put; the others load with this
 * module.
 */
const QUESTIONS: Record<PermissionName, Question> = {
  location: asked(getForegroundPermissionsAsync, requestForegroundPermissionsAsync),
  camera: asked(Camera.getCameraPermissionsAsync, Camera.requestCameraPermissionsAsync),
  photos: asked(getMediaLibraryPermissionsAsync, requestMediaLibraryPermissionsAsync),
  notification: asked(
    async () => (await import('expo-notifications')).getPermissionsAsync(),
    async () => (await import('expo-notifications')).requestPermissionsAsync(),
  ),
  bluetooth: bluetoothPermission,
};

export const permissions: Permissions = {
  check: (name) => QUESTIONS[name].check(),
  // `answered` gives undefined after about 3 s of the app in front without an answer; the state is
  // then read from the system instead.
  request: async (name) => (await answered(QUESTIONS[name].request())) ?? QUESTIONS[name].check(),
  startOver: () => false,
};
