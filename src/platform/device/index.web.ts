import Constants from 'expo-constants';
import { uuid } from 'expo-modules-core';
import { preferredLocales } from './locales';
import type { Device } from './types';

/** An iPad calls itself a Mac, and no Mac has a touch screen. */
const isApplePhone =
  /iPhone|iPad|iPod/.test(navigator.userAgent) ||
  (/Macintosh/.test(navigator.userAgent) && navigator.maxTouchPoints > 1);

/** The bundler puts a hash of their content into the names of the page's scripts. */
const scriptHashes = () =>
  Array.from(document.scripts, ({ src }) => /-([0-9a-f]{8})[0-9a-f]*\.js$/.exec(src)?.[1] ?? '').join('');

export const device: Device = {
  os: 'web',
  platform: isApplePhone ? 'ios' : 'android',
  osVersion: '',
  brand: '',
  model: 'Browser',
  isEmulator: false,
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: scriptHashes(),
  appId: Constants.expoConfig?.android?.package ?? '',
  constants: { userAgent: navigator.userAgent, width: screen.width, height: screen.height },
  locales: preferredLocales,
  randomId: () => uuid.v4(),
  installationId: async () => '',
};
