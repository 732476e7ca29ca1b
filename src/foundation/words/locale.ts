import { device } from '../../platform/device';
import { LANGUAGES, type Language } from './languages';

// Asked once, while the app starts: a later change of the device's language counts from the next start.
const preferred = device.locales()[0];
const locale = preferred?.language ? preferred.language.toUpperCase() : 'KO';
const country = preferred?.country ? preferred.country.toUpperCase() : 'US';

/** The device's language in upper case, such as "KO", "EN" or "TH". */
export function GetDeviceLocale(): string {
  return locale;
}

/** What the app speaks to the rider: English where it has not learnt the device's language. */
export const GetLanguage = (): Language => LANGUAGES.find((language) => language === locale) ?? 'EN';

/** For the few texts that stand beside the code. */
export const inDeviceLanguage = (texts: Record<Language, string>): string => texts[GetLanguage()];

/** The device's country in upper case. */
export function GetDeviceCountry(): string {
  return country;
}

/** Riding screens offer a way around the camera there. */
export function IsEmulator(): boolean {
  return device.isEmulator;
}
