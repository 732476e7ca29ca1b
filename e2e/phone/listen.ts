/**
 * Tells what the screen readers of an iPhone and an Android phone say of pages, stop by stop, and what they say unasked:
 * npm run listen -- [names or parts of them] [en|ko|th] [ios|android]
 */
import { build } from '../../tools/build';
import { become, leave, openerOf, PAGES, type Visitor } from './pages';
import { startPhone } from './phone';
import { openService } from './service';
import type { Os } from './types';
import { localeOf, REGIONS, translations, type Language } from './words';

const SYSTEMS: readonly Os[] = ['ios', 'android'];
const given = process.argv.slice(2);
const isSystem = (one: string): one is Os => (SYSTEMS as readonly string[]).includes(one);
const systems = given.some(isSystem) ? given.filter(isSystem) : SYSTEMS;
/**
 * The first argument that is a key of REGIONS wins, and English stands in where there is none.
 */
const language = (given.find((one) => one in REGIONS) ?? 'en') as Language;
/**
 * Whatever is neither a system nor a language counts as part of a page's name, so a mistyped
 * language narrows the pages instead of being refused.
 */
const names = given.filter((one) => !isSystem(one) && !(one in REGIONS));

async function listen(os: Os): Promise<string[]> {
  const lines: string[] = [];
  const phone = await startPhone(os, openService(), { locale: localeOf(language), isHeard: true });
  const opener = openerOf(phone, language);
  await phone.see(translations('Start', language));
  for (const visitor of Object.keys(PAGES) as Visitor[]) {
    const wanted = PAGES[visitor].filter(({ name }) => !names.length || names.some((one) => name.includes(one)));
    // Skipped before `become`, so that no visitor is set up for whom no page was asked.
    if (!wanted.length) continue;
    await become(phone, visitor);
    for (const { name, open } of wanted) {
      await leave(opener, visitor);
      await phone.rest();
      // Emptied in place, and only once the phone rests: what was said while leaving the page
      // before would otherwise count as unasked speech of this one.
      phone.ears.told.length = 0;
      try {
        await open(opener);
      } catch (error) {
        // A page that fails to open is told among its faults, and the stops of whatever stands
        // there are still read.
        phone.faults.push(String(error));
      }
      await phone.wait(700);
      await phone.rest();
      const unasked = phone.ears.told.map((text) => `! ${text}`);
      // `splice(0)` takes the faults out as well, so none is told again under the next page.
      const faults = phone.faults.splice(0).map((fault) => `FAULT ${fault}`);
      lines.push('', `${name} on ${os}`, ...[...unasked, ...phone.ears.stops(), ...faults].map((line) => `  ${line}`));
    }
  }
  phone.stop();
  return lines;
}

async function main(): Promise<void> {
  // The builds run side by side and must all be done before the first phone starts; the phones
  // then follow one another.
  await Promise.all(systems.map((platform) => build({ platform, development: false })));
  for (const os of systems) console.log((await listen(os)).join('\n'));
}

main().then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
