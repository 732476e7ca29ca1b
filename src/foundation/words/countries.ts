import TABLE from './countryTable.json';
import { isValidString } from '../values';
import type { Language } from './languages';

export type Country = {
  /** ISO 3166-1 alpha-2, upper case. */
  code: string;
  callingCode: string;
  flag: string;
  /** Names by language. */
  names: Record<Language, string>;
};

/** The flag's emoji: the code written in regional letters. */
const flagOf = (code: string) => String.fromCodePoint(...Array.from(code, (letter) => 0x1f1a5 + letter.charCodeAt(0)));

const COUNTRIES = new Map<string, Country>(
  Object.entries(TABLE).map(([code, [callingCode, EN, KO, TH]]) => [
    code,
    { code, callingCode, flag: flagOf(code), names: { EN, KO, TH } },
  ]),
);

export function GetCountries(): Country[] {
  return [...COUNTRIES.values()];
}

/** The country of a two-letter code in either case. */
export function GetCountry(code: unknown): Country | undefined {
  return isValidString(code) ? COUNTRIES.get(code.toUpperCase()) : undefined;
}

/** The digits of the international calling code, as text. */
export function GetCountyCallingCode(countryCode: unknown): string | undefined {
  return GetCountry(countryCode)?.callingCode;
}
