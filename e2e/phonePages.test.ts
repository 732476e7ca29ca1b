import { expect, test } from './journey';
import { oddities } from './phone/odd';
import { leave, NUMBERS, openerOf, PAGES, type Visitor } from './phone/pages';
import { startPhone, type Device, type Os, type Phone } from './phone/phone';
import { localeOf, translations, type Language } from './phone/words';

/** Tells of every page that does not draw well, not of the first alone. */
const expectEach = expect.configure({ soft: true });

// Journeys before may have left this worker's service another world.
test.beforeEach(async ({ request, site }) => {
  await request.post(`${site.service}/tester/reset`, { data: {} });
});

/** Flags and the line between two numbers stand freely, half of a switch lies behind its button, and a headline may end in dots. */
const MEANT =
  /RCTView "(NEXT|ถัดไป|\p{RI}+)"|"\/"|"(Safe mode|Fast mode|안전 모드|ปลอด ภัย)"|RCTView "(Scan QR Code|QR 코드 스캔하기|สแกน QR)"|cut short: RCTText "Return Denied/u;

async function become(phone: Phone, visitor: Visitor): Promise<void> {
  if (NUMBERS[visitor]) await phone.logIn(NUMBERS[visitor]);
  if (visitor !== 'riding') return;
  phone.startRide();
  await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
}

const PHONES: [name: string, os: Os, language: Language, device?: Partial<Device>][] = [
  ['an iPhone', 'ios', 'en'],
  ['an Android phone', 'android', 'en'],
  ['a small iPhone in Korean', 'ios', 'ko', { width: 375, height: 667, insets: { top: 20, bottom: 0 } }],
  ['a small Android phone in Thai', 'android', 'th', { width: 360, height: 640 }],
];

for (const [name, os, language, device] of PHONES) {
  test(`on ${name} every page draws, and every text has its place`, async ({ site }) => {
    const phone = await startPhone(os, site.service, { ...device, locale: localeOf(language) });
    const opener = openerOf(phone, language);
    // What lies below a page shows again with the next one.
    const known = new Set<string>();
    const newOnes = (all: string[]) => all.filter((one) => !MEANT.test(one) && !known.has(one) && known.add(one));
    try {
      await phone.see(translations('Start', language));
      const registered = Object.values<{ name: string; componentName: string }>(phone.take('DynamicComponents'));
      const listed = Object.values(PAGES).flatMap((pages) => pages.map(({ screen }) => screen));
      const missing = registered
        .filter(({ name, componentName }) => name === 'WhenOpened' && !/Field|Button|Mask/.test(componentName))
        .map(({ componentName }) => componentName)
        .filter((name) => !listed.includes(name));
      expectEach(missing, 'pages that e2e/phone/pages.ts lacks').toEqual([]);

      for (const visitor of Object.keys(PAGES) as Visitor[]) {
        await become(phone, visitor);
        for (const { name, screen, open } of PAGES[visitor]) {
          // The app takes no new page while the one before is still on its way out.
          const opened = async () => {
            await leave(opener, visitor);
            await phone.rest();
            await open(opener);
            if (screen) await expect.poll(() => phone.shows(screen), { intervals: [20], timeout: 4000 }).toBe(true);
          };
          await expectEach(opened, `${name} opens`).toPass({ timeout: 30_000 });
          await phone.rest();
          expectEach(phone.faults.splice(0), `faults of ${name}`).toEqual([]);
          expectEach(newOnes(oddities(phone.placed())), `what looks wrong on ${name}`).toEqual([]);
        }
      }
    } finally {
      phone.stop();
    }
  });
}
