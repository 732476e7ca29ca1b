/*
 * Follows a rider who depends on the screen reader through menus, pop-ups, messages and the map.
 * Commands and map events are sent straight to the app, then the test listens for what is told and
 * chooses by it. What is told is gathered in a list, which is searched to find whether a text came
 * exactly once.
 */
import { expect, test } from './phone/journey';
import type { Phone } from './phone/phone';

/**
 * The rest after the first match matters: a second telling that comes a little later would be
 * missed if the count were taken at once. A match is any told text that contains the words, so a
 * longer sentence counts as well.
 */
async function toldOnce(phone: Phone, text: string): Promise<void> {
  const found = () => phone.ears.told.filter((one) => one.includes(text));
  await phone.until(() => found().length > 0);
  await phone.rest();
  expect(found()).toHaveLength(1);
}

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} a rider who does not see is told once what happens, and what has opened`, async ({ start }) => {
    const phone = await start(os, { isHeard: true });
    const { ears } = phone;
    await phone.see('Start');
    await phone.logIn('01012345678');

    phone.command('ShowMenu', true);
    await ears.choose('My Info');
    // The menu closes below it.
    await ears.choose('Setting');
    if (os === 'ios') await toldOnce(phone, 'Setting, heading');
    phone.command('GoMain');

    phone.command('NavigateQRScanView');
    await ears.choose('Enter Number');
    await ears.choose('Enter Vehicle Number');
    await phone.type('999999');
    await toldOnce(phone, 'not valid');

    const buttons = { leftButtonText: 'Cancel', rightButtonText: 'Choose another card' };
    phone.command('ShowPopupMessageBox', { title: 'Could not pay', message: 'The card was refused.', ...buttons });
    await toldOnce(phone, 'Could not pay');
    await ears.choose('Cancel');

    phone.take('ShowPushMessage')({ externalAction: { pushTitle: 'News', message: 'Half price today' } });
    await toldOnce(phone, 'News, Half price today');
  });

  test(`on ${os} a rider who does not see finds a vehicle on the map, has time to choose a type, and gets out again`, async ({
    start,
  }) => {
    const phone = await start(os, { isHeard: true });
    const { ears } = phone;
    await phone.see('Start');
    phone.command('ShowMapViewer');
    await ears.choose('Vehicle type');
    // Ten seconds pass with the choices open. Were they to close by themselves in that time, the
    // next line would find no Scooters to choose.
    await phone.wait(10_000);
    await ears.choose('Scooters');
    const [map] = phone.all(os === 'ios' ? 'RNMapsGoogleMapView' : 'RNMapsMapView');
    phone.send(map, 'topPress', { coordinate: phone.device.place, position: { x: 180, y: 300 } });
    await toldOnce(phone, 'You can end your ride here');
    await ears.choose('123456');
    await ears.hear('Report');
    ears.leave();
    // The expectation returns nothing, so the wait ends once it no longer throws. The second
    // leaving has to come after that, or both could fall on the same page.
    await phone.until(() => expect(ears.stops().join()).not.toContain('Report'));
    ears.leave();
    await ears.hear('Customer Center');
  });

  test(`on ${os} what opens over a list of choices is there for thumb and ears`, async ({ start }) => {
    const phone = await start(os, { isHeard: true });
    await phone.see('Start');
    await phone.logIn('01012345678');
    // Runs twice, with the map opened and left in between, so the list and what lies over it have
    // to work a second time as well.
    const chooseCoupon = async () => {
      phone.command('ShowOptionSelectorPopup');
      await phone.ears.choose('Ride Without Coupon');
      await phone.ears.hear('Got it');
    };
    await chooseCoupon();
    phone.command('ShowMapViewer');
    await phone.ears.hear('Vehicle type');
    phone.command('GoMain');
    await chooseCoupon();
    phone.command('HandlePushMessage', { data: { menuKey: 'AllNoticeList' } });
    await phone.ears.hear('Notice/Event');
    await phone.tap('Safety week: ride with a helmet');
  });
}
