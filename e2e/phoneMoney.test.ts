/*
 * Pays debts, buys a booster and manages cards on a simulated phone, while a test service delays,
 * refuses or loses one named request. A test sets the fault before the press that sends that
 * request, then reads the screen or the service's own state in `service.world`. A phone can be
 * stopped and its `device.files` handed to the next start, which carries on with what the app had
 * stored. Waits are matched to the delays, so an answer falls on the chosen side of a step.
 */
import { expect, test } from './phone/journey';
import type { Phone } from './phone/phone';
import { localeOf, translations } from './phone/words';

/** What costs money, up to the press that pays. */
const PAYMENTS = [
  {
    name: 'PURCHASE_BOOSTER',
    mobile: '01012345678',
    language: 'en',
    pay: async (phone: Phone) => {
      phone.command('NavigateSubPage', { menuKey: 'MyPage_BoosterList' });
      await phone.tap('Ride pack');
      // This label is Korean although the phone runs in English, so it is given as it stands and
      // not looked up with `translations`.
      await phone.tap('[필수] 부스터 구매 약관에 동의합니다');
      await phone.tap('Purchase');
    },
    told: 'Payment Completed',
  },
  {
    name: 'CHARGE_CACHE',
    mobile: '01000000002',
    language: 'ko',
    pay: async (phone: Phone) => {
      phone.command('PayUnpaidAmount');
      // In English the page has the same name.
      await phone.tap('미납금 결제하기');
    },
    told: '결제가 완료됐어요',
  },
] as const;

/** What the system does to the app while the rider is elsewhere, until he is back. */
const MEANWHILE = {
  'takes the screen away': async (phone: Phone) => {
    // The rider has left already when this runs, so the old screen goes and a new one comes before
    // he is back. The same phone is returned, and `start` is not needed.
    phone.hideScreen();
    phone.showScreen();
    phone.comeBack();
    // The home loads, and must leave what he reads where it is.
    await phone.wait(5000);
    return phone;
  },
  'ends the app': (phone: Phone, start: (files: Phone['device']['files']) => Promise<Phone>) => {
    phone.stop();
    // The new phone begins with the files of the stopped one. Nobody logs in again, so what it
    // tells of the payment has to come from those files or from the service.
    return start(phone.device.files);
  },
};

for (const os of ['android', 'ios'] as const) {
  for (const [what, happens] of Object.entries(MEANWHILE)) {
    test(`${os} ${what} while the rider pays, and the next one tells him that he has`, async ({ service, start }) => {
      for (const { name, mobile, language, pay, told } of PAYMENTS) {
        const locale = localeOf(language);
        const phone = await start(os, { locale });
        await phone.see(translations('Start', language));
        await phone.logIn(mobile);
        // Set after the login and before the payment, so that the payment is what gets delayed.
        // The rider leaves 1 s after paying, with the answer still 4 s off. The 8 s that follow
        // bring the total to 9 s, so it arrives while he is away.
        service.tester('faults', { name, delay: 5000 });
        await pay(phone);
        await phone.wait(1000);
        phone.leave();
        // The answer comes before Android takes the old screen away, or an iPhone.
        await phone.wait(8000);
        // `next` is the same phone in one case and a new one in the other. Stopping it at the end
        // of the pass keeps it from running on beside the phone of the second payment.
        const next = await happens(phone, (files) => start(os, { locale, files }));
        await next.see(told);
        next.stop();
      }
    });
  }
}

test('who may not link a vendor or delete a card reads why', async ({ service, start }) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.logIn('01012345678');
  phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  service.tester('faults', { name: 'CONNECT_TO_SIMPLE_PAYMENT_METHOD', code: 1, message: 'Toss Pay rests tonight' });
  await phone.tap('Toss Pay');
  await phone.see('Toss Pay rests tonight');
  await phone.tap('Edit');
  // The first pass shows the service's own words. The second sends an empty message, which is
  // falsy, so the app's general sentence is expected instead.
  for (const message of ['This card pays for a ride', '']) {
    service.tester('faults', { name: 'DELETE_PAYMENT_METHOD', code: 1, message });
    await phone.tap('Card 5678, Do you want to delete your payment method?');
    await phone.tap('Delete');
    await phone.see(message || 'The change was not made');
  }
});

test('on an iPhone the name of a card that stands far down is typed above the keyboard', async ({ start }) => {
  const phone = await start('ios');
  await phone.see('Start');
  await phone.logIn('01000000004');
  phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  await phone.tap('Edit');
  await phone.tap('Card 4008');
  await phone.until(() => phone.keyboard() > 0);
  // The page may still be moving when the keyboard has opened, so the field is measured after it
  // has come to rest.
  await phone.rest();
  const field = await phone.see('Card 4008');
  // `y` counts down from the top. On a screen 800 high with a keyboard of 300, the field has to
  // end above 500.
  expect(field.y + field.height).toBeLessThan(phone.device.height - phone.keyboard());
});

test('who gives a payment up has given up all that waited for it: his next card pays no debt, and none is deleted', async ({
  service,
  start,
}) => {
  const phone = await start('android', { locale: localeOf('ko') });
  const tap = (text: string) => phone.tap(translations(text, 'ko'));
  const openMethods = () => phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  const goHome = async () => {
    phone.command('GoMain');
    await phone.rest();
  };
  const rider = service.world.state.riders.find(({ mobile }) => mobile === '01000000002')!;
  // Keeps the array itself. The next line puts a new empty one in its place, so the cards are
  // unharmed and can be given back later.
  const { methods } = rider;
  rider.methods = [];
  await phone.see(translations('Start', 'ko'));
  await phone.logIn(rider.mobile);

  // The page of the cards is open already below that of the debt.
  openMethods();
  await phone.see(translations('No registered card', 'ko'));
  phone.command('PayUnpaidAmount');
  await phone.tap('미납금 결제하기');
  // Without a card the press on paying leads to registering one, and the payment waits for it.
  // Going home is what gives that payment up.
  await tap('Register');
  await phone.rest();
  await goHome();
  openMethods();
  await phone.rest();
  // The cards come back behind the app's back and are then reloaded. A payment that still waited
  // for a card would now find one and clear the debt, so 5 s later the debt must still stand.
  rider.methods = methods;
  phone.command('ReloadPaymentData');
  await phone.see('2222');
  await phone.wait(5000);
  expect(rider.debt).toBeTruthy();

  await tap('Edit');
  await phone.rest();
  // From the card in the edited list, OK leads on to paying the debt. What was begun with the card
  // must not be taken up again when the payment has succeeded.
  await phone
    .buttons()
    .findLast(({ words }) => words.includes('2222'))!
    .press();
  await tap('OK');
  // The rider goes home after 15 s, in the middle of the 28 s. The limit of 30 s further down
  // leaves room for the 13 s that remain.
  service.tester('faults', { name: 'CHARGE_CACHE', drop: 'late', delay: 28_000 });
  await phone.tap('미납금 결제하기');
  await phone.wait(15_000);
  await goHome();
  await phone.until(() => !rider.debt, 30_000);
  await phone.see('결제가 완료됐어요');
  await tap('OK');
  await phone.wait(5000);
  // Checked 5 s after the message is closed, so that a deletion set off by the payment would have
  // shown in the service.
  expect(rider.methods).toHaveLength(2);
});

test('who leaves the payment methods before the link to a vendor has come still finds his home renewed at each return', async ({
  service,
  start,
}) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.logIn('01012345678');
  phone.command('NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  await phone.see('Toss Pay');
  await phone.rest();
  // The page is left after 1 s and the answer comes after 5 s, so the link arrives when nobody
  // looks at the payment methods any more.
  service.tester('faults', { name: 'CONNECT_TO_SIMPLE_PAYMENT_METHOD', delay: 5000 });
  await phone.tap('Toss Pay');
  await phone.wait(1000);
  phone.back();
  await phone.wait(10_000);
  phone.leave();
  // Counts what has been received so far. Only requests after this point prove that the return
  // itself renewed the home.
  const before = service.world.received.length;
  phone.comeBack();
  await phone.until(() => service.world.received.slice(before).some(({ name }) => name === 'GET_ACCOUNT_INFO'));
});

test('a start whose question for the account is lost asks on: what he has paid stands there no longer as a debt', async ({
  service,
  start,
}) => {
  // The rest pattern copies own properties alone, so this works as long as the phone's functions
  // are its own and need no `this`.
  const { device, ...before } = await start('ios');
  await before.see('Start');
  await before.logIn('01000000002');
  await before.see('Balance Due');
  before.stop();
  // The debt goes while the app is stopped. Its files still hold it, so the next start shows the
  // old balance first and must ask again after the lost answer to drop it.
  service.world.state.riders.find(({ mobile }) => mobile === '01000000002')!.debt = null;
  service.tester('faults', { name: 'GET_ACCOUNT_INFO', drop: 'after' });
  const phone = await start('ios', { files: device.files });
  await phone.see('Balance Due');
  await phone.until(() => !phone.inSight().some((text) => text.startsWith('Balance Due')));
});

test('a visitor gets the coupon that he has logged in for, also when he looks for it before the news have come', async ({
  service,
  start,
}) => {
  const phone = await start('android', { locale: { languageCode: 'en', regionCode: 'KR' } });
  await phone.see('QR Scan Ride');
  // A visitor is sent to the login first, so the code has to be kept until he is through with it.
  phone.command('RegisterCoupon', { code: 'KIVO20' });
  await phone.see('Enter your phone number');
  // Holds this answer back for 10 s, so that the rider opens his coupons before it is there.
  service.tester('faults', { name: 'GET_LOCATION_INFOS', delay: 10_000 });
  await phone.rest();
  await phone.type('01012345678');
  await phone.tap('OK');
  await phone.tap('Coupon');
  await phone.see('Welcome coupon');
  await phone.see('Registration Completed');
});
