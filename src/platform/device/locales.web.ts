import type { Device } from './types';

/** Asked before the first drawing, so without the library's look at number formats, which takes longer than all else here. */
export const preferredLocales: Device['locales'] = () =>
  navigator.languages.map((tag) => {
    const [language, ...rest] = tag.split('-');
    return { language, country: rest.find((part) => /^([a-z]{2}|\d{3})$/i.test(part)) ?? '' };
  });
