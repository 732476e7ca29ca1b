import type { Page } from '@playwright/test';
import { closeRidingGuide, expect, press, test, tester, typeInto } from './journey';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const words = (page: Page, text: string) => page.getByText(text, { exact: true }).last();
const code = (page: Page, name: string) => page.getByRole('button', { name }).last();

/** Everything that a page says, also below its edge, in the visitor's own language. */
async function expectNoKorean(page: Page) {
  expect(await page.evaluate(() => document.body.innerText)).not.toMatch(/[가-힣]/);
}

const VISITORS = [
  {
    place: 'Bangkok',
    use: {
      locale: 'th-TH',
      timezoneId: 'Asia/Bangkok',
      geolocation: { latitude: 13.756, longitude: 100.502 },
    },
    mobile: '0812345678',
    vehicle: '300001',
    asksForIdentity: false,
    hasGuide: false,
    fares: ['฿20', '฿4/นาที'],
    total: '฿28',
    card: 'บัตร 2525',
    says: {
      find: 'ค้นหารถ',
      ride: 'ขับขี่',
      phone: 'หมายเลขโทรศัพท์',
      ok: 'ตกลง',
      number: 'กรอกหมายเลข',
      vehicle: 'กรอกหมายเลขรถ',
      start: 'เริ่มขับขี่',
      end: 'คืนรถ',
      photo: 'ถ่ายรูป',
      home: 'หน้าหลัก',
      menu: 'เมนู',
      me: 'ข้อมูลของฉัน',
      payment: 'วิธีการชำระเงิน',
      addCard: 'เพิ่มบัตรใหม่',
    },
  },
  {
    place: 'Dallas',
    use: {
      locale: 'en-US',
      timezoneId: 'America/Chicago',
      geolocation: { latitude: 32.777, longitude: -96.797 },
    },
    mobile: '2145550100',
    vehicle: '200001',
    asksForIdentity: true,
    hasGuide: true,
    fares: ['$1.00', '$0.20/min'],
    total: '$1.40',
    card: 'Card 2424',
    says: {
      find: 'Find',
      ride: 'Ride',
      phone: 'Phone Number',
      ok: 'OK',
      number: 'Enter Number',
      vehicle: 'Enter Vehicle Number',
      start: 'Start Ride',
      end: 'End',
      photo: 'Take Photo',
      home: 'Home',
      menu: 'Menu',
      me: 'My Info',
      payment: 'Payment Method',
      addCard: 'Add New Card',
    },
  },
];

for (const { place, use, mobile, vehicle, asksForIdentity, hasGuide, fares, total, card, says } of VISITORS) {
  test.describe(place, () => {
    test.use(use);

    test.slow();

    test('a visitor logs in, rides and pays in his language and the money of the place', async ({ page, site }) => {
      await tester(page, site, 'reset');
      await tester(page, site, 'clock', { stopped: true });
      await page.goto('/');
      await words(page, says.find).click();
      await expect(button(page, vehicle)).toBeVisible();
      await press(button(page, vehicle), page.getByText('85%'));
      await expectNoKorean(page);
      await button(page, says.ride).click();
      await typeInto(page, says.phone, mobile);
      await button(page, says.ok).click();
      // The home loads anew with the login before the ride goes on.
      const next = asksForIdentity ? button(page, 'Start Now') : code(page, says.number);
      await expect(next).toBeInViewport();
      if (asksForIdentity) {
        await press(button(page, 'Start Now'), button(page, 'Complete'));
        await press(button(page, 'Complete'), code(page, says.number));
      }

      await code(page, says.number).click();
      await typeInto(page, says.vehicle, vehicle);
      if (hasGuide) await closeRidingGuide(page);
      await expect(button(page, says.start)).toBeInViewport();
      for (const fare of fares) await expect(words(page, fare)).toBeInViewport();
      await press(button(page, says.start), button(page, says.end));
      await tester(page, site, 'clock', { add: 61 });
      await press(button(page, says.end), button(page, says.photo));
      await press(button(page, says.photo), button(page, says.home));
      await expect(page.getByText(total).first()).toBeInViewport();
      await expect(words(page, card)).toBeInViewport();
      await expectNoKorean(page);

      await press(button(page, says.home), button(page, says.menu));
      await press(button(page, says.menu), words(page, says.me));
      await press(words(page, says.me), words(page, says.payment));
      await press(words(page, says.payment), words(page, says.addCard));
      await expect(words(page, card)).toBeInViewport();
      await expect(page.getByText('Kakao Pay')).toHaveCount(0);
      await expectNoKorean(page);
    });
  });
}
