/** Writes src/foundation/words/countryTable.json: calling code and names (EN, KO, TH) of every country by its ISO code. */
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const { countries } = createRequire(import.meta.url)('countries-list');

/** Their long names say to which country they belong. */
const SHORT = ['HK', 'MO', 'PS'];
/** What people say and look for beside the official names. */
const USUAL = { ko: { AU: '호주', TR: '튀르키예(터키)' }, th: {} };
/** Two islands have a code for the post only and are no countries to choose. */
const NO_COUNTRIES = ['AC', 'TA'];

const nameIn = (language, code) => {
  const style = SHORT.includes(code) ? 'short' : 'long';
  return USUAL[language][code] ?? new Intl.DisplayNames(language, { type: 'region', style }).of(code);
};

/** Four digits are a calling code with an area code, which people write as a part of the number. */
const callingCode = (code, [first]) => {
  if (code === 'XK') return '383';
  const digits = String(first);
  if (digits.length < 4) return digits;
  return /^(1|47|599)/.exec(digits)[0];
};

const lines = Object.keys(countries)
  .filter((code) => !NO_COUNTRIES.includes(code))
  .sort()
  .map((code) => {
    const { name, phone } = countries[code];
    const row = [callingCode(code, phone), name, nameIn('ko', code), nameIn('th', code)];
    return `  "${code}": ${JSON.stringify(row)}`;
  });

writeFileSync(new URL('../src/foundation/words/countryTable.json', import.meta.url), `{\n${lines.join(',\n')}\n}\n`);
console.log(`${lines.length} countries`);
