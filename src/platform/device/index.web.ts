import Constants from 'expo-constants';
import { uuid } from 'expo-modules-core';
import { preferredLocales } from './locales';
import type { Device } from './types';

export const device: Device = {
  os: 'web',
  platform: 'android',
  osVersion: '',
  brand: '',
  model: 'Browser',
  isEmulator: false,
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '',
  appId: Constants.expoConfig?.android?.package ?? '',
  constants: { userAgent: navigator.userAgent, width: screen.width, height: screen.height },
  locales: preferredLocales,
  randomId: () => uuid.v4(),
};
