import { expect, test } from './journey';
import { leave, NUMBERS, openerOf, PAGES, startRide, type Visitor } from './phone/pages';
import { startPhone, type Phone } from './phone/phone';

/** Tells of every page that does not draw well, not of the first alone. */
const expectEach = expect.configure({ soft: true });

// Journeys before may have left this worker's service another world.
test.beforeEach(async ({ request, site }) => {
  await request.post(`${site.service}/tester/reset`, { data: {} });
});

async function become(phone: Phone, visitor: Visitor): Promise<void> {
  if (NUMBERS[visitor]) await phone.logIn(NUMBERS[visitor]);
  if (visitor !== 'riding') return;
  startRide(phone);
  await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
}

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} every page draws`, async ({ site }) => {
    const phone = await startPhone(os, site.service);
    const opener = openerOf(phone);
    try {
      await phone.see('Start');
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
            leave(opener, visitor);
            await phone.rest();
            await open(opener);
            if (screen) await expect.poll(() => phone.shows(screen), { intervals: [20], timeout: 4000 }).toBe(true);
          };
          await expectEach(opened, `${name} opens`).toPass({ timeout: 30_000 });
          await phone.rest();
          expectEach(phone.faults.splice(0), `faults of ${name}`).toEqual([]);
        }
      }
    } finally {
      phone.stop();
    }
  });
}
