/*
 * Reads the preferred languages through Expo at each call, with "" for missing parts.
 */
import { getLocales } from 'expo-localization';
import type { Device } from './types';

export const preferredLocales: Device['locales'] = () =>
  (getLocales() ?? []).map((locale) => ({ language: locale.languageCode ?? '', country: locale.regionCode ?? '' }));
