import { WORDS } from '../../service/words';

import { OWN_TEXTS } from '../../src/texts/own';
import { TEXTS } from '../../src/texts/tables';

export type Language = 'en' | 'ko' | 'th';
export const REGIONS = { en: 'US', ko: 'KR', th: 'TH' };
export const localeOf = (language: Language) => ({ languageCode: language, regionCode: REGIONS[language] });

/** What may stand in that language where an English screen reads so, in the app or in the service's answers. */
export function translations(english: string, language: Language): string[] {
  if (language === 'en') return [english];
  const found = new Set<string>();
  const search = (value: unknown): void => {
    if (typeof value !== 'object' || value === null) return;
    const { EN, [language.toUpperCase()]: own } = value as Record<string, unknown>;
    if (EN === english && typeof own === 'string') found.add(own);
    Object.values(value).forEach(search);
  };
  search([TEXTS, OWN_TEXTS]);
  const [ko, th] = (WORDS as Record<string, readonly string[]>)[english] ?? [];
  const said = language === 'ko' ? ko : th;
  if (said) found.add(said);
  // Names are the same everywhere.
  return [...found, english];
}
