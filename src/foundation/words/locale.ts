import { device } from '../../platform/device';

// Asked once, while the app starts: a later change of the device's language counts from the next start.
const preferred = device.locales()[0];
const locale = preferred?.language ? preferred.language.toUpperCase() : 'KO';
const country = preferred?.country ? preferred.country.toUpperCase() : 'US';

/** The device's language in upper case, such as "KO", "EN" or "TH". */
export function GetDeviceLocale(): string {
  return locale;
}

/** For the few texts that stand beside the code, such as names that only a screen reader speaks. */
export function inDeviceLanguage(texts: { EN: string } & Partial<Record<string, string>>): string {
  return texts[locale] ?? texts.EN;
}

/** The device's country in upper case. */
export function GetDeviceCountry(): string {
  return country;
}

/** Riding screens offer a way around the camera there. */
export function IsEmulator(): boolean {
  return device.isEmulator;
}
