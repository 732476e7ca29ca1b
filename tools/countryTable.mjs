/** Writes src/foundation/words/countryTable.json: calling code and names (EN, KO, TH) of every country by its ISO code. */
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const require = createRequire(import.meta.url);
const { countries } = require('countries-list');
const names = require('i18n-iso-countries');
for (const language of ['ko', 'th']) names.registerLocale(require(`i18n-iso-countries/langs/${language}.json`));

/** Four digits are a calling code with an area code, which people write as a part of the number. */
const callingCode = (code, [first]) => {
  if (code === 'XK') return '383';
  const digits = String(first);
  if (digits.length < 4) return digits;
  return /^(1|47|599)/.exec(digits)[0];
};

const lines = Object.keys(countries)
  .sort()
  .flatMap((code) => {
    const { name, phone } = countries[code];
    const others = ['ko', 'th'].map((language) => names.getName(code, language));
    // Two islands have a code for the post only and are no countries to choose.
    return others.every(Boolean) ? [`  "${code}": ${JSON.stringify([callingCode(code, phone), name, ...others])}`] : [];
  });

writeFileSync(new URL('../src/foundation/words/countryTable.json', import.meta.url), `{\n${lines.join(',\n')}\n}\n`);
console.log(`${lines.length} countries`);
