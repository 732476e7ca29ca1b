/*
 * Opens every page listed in `PAGES` on four simulated phones that differ in system, size and
 * language, and collects what fails to open, throws or looks misplaced. One phone goes through all
 * kinds of visitor in turn, leaving a page before the next is opened. The checks are soft, so a
 * run goes on after a bad page and reports them together.
 */
import { expect, test } from './phone/journey';
import { oddities } from './phone/odd';
import { become, leave, openerOf, PAGES, type Visitor } from './phone/pages';
import type { Device, Os } from './phone/types';
import { localeOf, translations, type Language } from './phone/words';

/** Tells of every page that does not draw well, not of the first alone. */
const expectEach = expect.configure({ soft: true });

/** Flags and the line between two numbers stand freely, half of a switch lies behind its button, and a headline may end in dots. */
const MEANT =
  /RCTView "(NEXT|ถัดไป|\p{RI}+)"|"\/"|"(Safe mode|Fast mode|안전 모드|ปลอด ภัย)"|RCTView "(Scan QR Code|QR 코드 스캔하기|สแกน QR)"|cut short: RCTText "Return Denied/u;

const PHONES: [name: string, os: Os, language: Language, device?: Partial<Device>][] = [
  ['an iPhone', 'ios', 'en'],
  ['an Android phone', 'android', 'en'],
  ['a small iPhone in Korean', 'ios', 'ko', { width: 375, height: 667, insets: { top: 20, bottom: 0 } }],
  ['a small Android phone in Thai', 'android', 'th', { width: 360, height: 640 }],
];

for (const [name, os, language, device] of PHONES) {
  test(`on ${name} every page draws, and every text has its place`, async ({ start }) => {
    const phone = await start(os, { ...device, locale: localeOf(language) });
    const opener = openerOf(phone, language);
    // What lies below a page shows again with the next one.
    const known = new Set<string>();
    // `known.add` returns the set, which is truthy, so an oddity passes the filter and is recorded
    // in one go. Seen twice, even in the same list, it is told once, under the page where it first
    // appeared.
    const newOnes = (all: string[]) => all.filter((one) => !MEANT.test(one) && !known.has(one) && known.add(one));
    await phone.see(translations('Start', language));
    const registered = Object.values<{ name: string; componentName: string }>(phone.take('DynamicComponents'));
    const listed = Object.values(PAGES).flatMap((pages) => pages.map(({ screen }) => screen));
    // Compares the app's own register with the list, so a page added to the app without an entry
    // in `PAGES` is reported and not silently skipped.
    const missing = registered
      .filter(({ name, componentName }) => name === 'WhenOpened' && !/Field|Button|Mask/.test(componentName))
      .map(({ componentName }) => componentName)
      .filter((name) => !listed.includes(name));
    expectEach(missing, 'pages that e2e/phone/pages.ts lacks').toEqual([]);

    for (const visitor of Object.keys(PAGES) as Visitor[]) {
      await become(phone, visitor);
      for (const { name, screen, open } of PAGES[visitor]) {
        await leave(opener, visitor);
        await phone.rest();
        const opened = async () => {
          await open(opener);
          await phone.until(() => phone.shows(screen));
        };
        // A success gives `undefined` and a failure its text. Catching it here keeps one page that
        // does not open from ending the whole run.
        const problem = await opened().catch(String);
        expectEach(problem, `${name} opens`).toBeUndefined();
        await phone.rest();
        // `splice(0)` hands over the faults and empties the list, so the next page does not answer
        // for them.
        expectEach(phone.faults.splice(0), `faults of ${name}`).toEqual([]);
        expectEach(newOnes(oddities(phone.placed())), `what looks wrong on ${name}`).toEqual([]);
      }
    }
  });
}
