/*
 * Collects the facts about phone and app from Expo and React Native as the module loads; only the
 * locales and the two ids are worked out at each call.
 */
import { applicationId, getIosIdForVendorAsync, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { brand, isDevice, modelName, osVersion } from 'expo-device';
import { uuid } from 'expo-modules-core';
import { Platform } from 'react-native';
import { preferredLocales } from './locales';
import type { Device } from './types';

/**
 * Whatever is not iOS counts as Android.
 */
const platform = Platform.OS === 'ios' ? 'ios' : 'android';

export const device: Device = {
  os: platform,
  platform,
  osVersion: osVersion ?? String(Platform.Version),
  brand: brand ?? '',
  model: modelName ?? '',
  isEmulator: isDevice === false,
  appVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
  appId: applicationId ?? '',
  constants: { ...Platform.constants },
  locales: preferredLocales,
  randomId: () => uuid.v4(),
  // Android gets "" without a question, and so does an iPhone that answers null.
  installationId: async () => (platform === 'ios' && (await getIosIdForVendorAsync())) || '',
};
