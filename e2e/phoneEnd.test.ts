/*
 * Drives rides to their end under disturbances: settings that change the order of photo and end,
 * guides that fail to load, questions that come by message, and a screen or app that goes away.
 * Settings and faults are given to the service through its tester, mostly before the phone starts,
 * and the phone's place is changed while it runs. Each journey then presses on towards the receipt
 * or checks what stands on the screen, and some hand the files of one phone to a second to stand
 * for a new start.
 */
import { expect, ride, test } from './phone/journey';

// A ride ends, and the rider reads his receipt: whatever does not load or is asked in between, and whatever he has open.

for (const os of ['android', 'ios'] as const) {
  test(`${os} starts without a line, and the service wants no photos: the first ride leads to its receipt`, async ({
    service,
    start,
  }) => {
    service.tester('documents', { type: 'live', version: '9.1', set: { 'SERVER_INFO^check_parking_photo': false } });
    const phone = await start(os, { isOffline: true });
    await phone.see('Start');
    phone.leave();
    phone.findNetwork();
    phone.comeBack();
    // Waits until the service's settings have arrived. A ride begun earlier could still go by
    // those the app started with, and ask for the photo that this journey does not expect.
    await phone.until(() => phone.take('GetScriptData')('SCRIPT_INFO', 'version') === '9.1');
    await ride(phone);
    await phone.tap('End');
    await phone.tap('Home');
  });

  test(`${os} cannot load the guide that has to be read where vehicles are towed away: the ride ends all the same`, async ({
    service,
    start,
  }) => {
    const set = { 'SERVER_INFO^towaway_zone^isReadTowawayZone': false };
    service.tester('documents', { type: 'live', version: '9.1', set });
    const phone = await start(os);
    await ride(phone);
    // The place changes in one step, and the wait gives the app time to notice it before the ride
    // is to end.
    phone.device.place = { latitude: 37.5075, longitude: 127.025 };
    await phone.wait(15_000);
    await phone.tap('End');
    await phone.see('Continue');
    await phone.rest();
    // The page's failure is sent by hand to the web view drawn last. The rest before it lets that
    // view appear, as `at(-1)` would give undefined without one.
    phone.send(phone.all('RNCWebView').at(-1)!, 'topLoadingError', { url: '', description: 'No connection' });
    await phone.see('Refresh');
    await phone.tap('End');
    await phone.tap('Take Photo');
  });

  test(`${os} explains the camera before the photo of a parked vehicle, and the rider has just allowed it in the settings: his receipt leads home`, async ({
    start,
  }) => {
    const first = await start(os);
    await ride(first);
    await first.tap('End');
    await first.see('Take Photo');
    first.stop();
    // The same files make this the same phone started again, now with the camera undetermined, so
    // the app has to explain it before the photo.
    const phone = await start(os, {
      files: first.device.files,
      permissions: { place: 'granted', push: 'granted', camera: 'undetermined' },
    });
    await phone.see('Agree');
    // Allowed while the explanation is still open, so the app's earlier knowledge of the
    // permission is out of date when Agree is pressed.
    phone.allowInSettings('camera');
    for (const button of ['Agree', 'Take Photo', 'Home', 'Find']) await phone.tap(button);
  });

  test(`${os} asks over an open guide whether to end the ride, where that costs more: the answer counts, and the ride's buttons are there`, async ({
    start,
  }) => {
    const phone = await start(os);
    await ride(phone);
    phone.device.place = { latitude: 37.52, longitude: 127.08 };
    await phone.wait(15_000);
    // Opens the guide and has the question come up over it. It runs once for each answer: after
    // Continue the guide still has to be closed, after End the photo follows.
    const beAsked = async () => {
      await phone.tap('Parking Guide');
      await phone.rest();
      phone.command('HandlePushMessage', { data: { action: 'POPUP', properties: '{"popupKey":"END_RIDING_POPUP"}' } });
      await phone.tap('운행종료');
      await phone.see('Move to end ride?');
    };
    await beAsked();
    await phone.tap('Continue');
    await phone.tap('Close Map');
    await beAsked();
    await phone.tap('End');
    await phone.tap('Take Photo');
  });

  test(`${os} ends a ride in a slow zone, with the photo first: after it the map warns of no speed limit`, async ({
    service,
    start,
  }) => {
    const set = { 'SERVER_INFO^ble_connect^after_taking_parking_photo^use': true };
    service.tester('documents', { type: 'live', version: '9.1', set });
    const phone = await start(os);
    await ride(phone);
    phone.device.place = { latitude: 37.4875, longitude: 127.02 };
    await phone.wait(60_000);
    await phone.see('10 km speed limit');
    // Find opens the map again after the receipt. Close Map is awaited before the check below,
    // since a missing warning proves nothing while the map is not there.
    for (const button of ['End', 'Take Photo', 'Home', 'Find']) await phone.tap(button);
    await phone.see('Close Map');
    expect(phone.inSight()).not.toContain('10 km speed limit');
  });

  for (const way of ['without a photo', 'with the photo first'] as const) {
    test(`${os} in the pocket ends a ride ${way}, then takes the screen away or ends the app: the rider reads his receipt`, async ({
      service,
      start,
    }) => {
      // The one flag goes both to the service's settings and to the phone's storage, so that the
      // two agree on whether a photo is taken, and when.
      const isFirst = way === 'with the photo first';
      const set = { 'SERVER_INFO^check_parking_photo': isFirst };
      service.tester('documents', { type: 'live', version: '9.1', set });
      const first = await start(os);
      await ride(first);
      await first.during(first.take('SetLocalStorageValue')('after_taking_parking_photo', isFirst));
      // The answer takes five seconds longer, so the phone can be left after the service has
      // received the request and before the app knows of the end.
      service.tester('faults', { name: 'END_RIDING', delay: 5000 });
      await first.tap('End');
      if (isFirst) await first.tap('Take Photo');
      await first.until(() => service.world.received.some(({ name }) => name === 'END_RIDING'));
      first.leave();
      await first.wait(20_000);
      // A copy, taken before the first phone comes back: what that phone writes later must not
      // reach the second, which starts from the files as they were in the pocket.
      const files = new Map(first.device.files);
      if (os === 'android') first.hideScreen();
      first.showScreen();
      first.comeBack();
      const next = await start(os, { files });
      // Both endings are checked alike: the app that came back and the one started anew. After
      // Home, another leaving and return must not bring up the receipt again.
      for (const phone of [first, next]) {
        await phone.see('Ride Result');
        await phone.tap('Home');
        await phone.see('Find');
        phone.leave();
        phone.comeBack();
        await phone.rest();
        expect(phone.inSight()).not.toContain('Ride Result');
      }
    });
  }
}

test('who rides on with the question before the end open is asked again where it costs him more', async ({
  service,
  start,
}) => {
  const phone = await start('android', { place: { latitude: 37.49737, longitude: 127.05 } });
  const discount = { name: 'discount_scooter', display_value: '₩500', region_id: 1, applied: false };
  service.world.state.vehicles[123456] = { over: { additional_fees: [discount] } };
  await ride(phone);
  await phone.tap('End');
  await phone.see('No discount area');
  // Only the longitude changes, from 127.05 to 127.09, while the question is still open. The price
  // that it showed no longer holds there.
  phone.device.place.longitude = 127.09;
  await phone.wait(60_000);
  await phone.rest();
  await phone
    .buttons()
    .find(({ words }) => words === 'End')!
    .press();
  await phone.see('₩5,000');
  // The new question must not have ended the ride: its card is still there.
  expect(phone.shows('OperatingCard')).toBe(true);
});

test('a message asks whether to end the ride while the camera for the photo before its end is open, which stays there', async ({
  start,
}) => {
  const phone = await start('ios');
  await ride(phone);
  await phone.during(phone.take('SetLocalStorageValue')('after_taking_parking_photo', true));
  await phone.tap('End');
  await phone.see('Take Photo');
  await phone.rest();
  phone.command('HandlePushMessage', { data: { action: 'POPUP', properties: '{"popupKey":"END_RIDING_POPUP"}' } });
  // Take Photo can be pressed after the message's answer only if the camera is still there.
  for (const button of ['운행종료', 'Take Photo', 'Home']) await phone.tap(button);
});

test('a message leads to the map while that of the ride is open: one press closes it, and the rider is back at his ride', async ({
  start,
}) => {
  const phone = await start('ios');
  await ride(phone);
  await phone.tap('Open Map');
  await phone.see('Close Map');
  phone.command('HandlePushMessage', { data: { script: 'MAP' } });
  await phone.until(() => phone.shows('MapScreen'));
  // Parking Guide belongs to the ride's own page, so finding it after a single Close Map shows
  // that no second map was left beneath.
  for (const button of ['Close Map', 'Parking Guide']) {
    await phone.rest();
    await phone.tap(button);
  }
});

test('a ride ends also after Android has taken away the warning of a made-up position, and with it the screen', async ({
  start,
}) => {
  const phone = await start('android');
  await ride(phone);
  const { place } = phone.device;
  // A new object is set and the old one kept, so the same place can be put back without the mark.
  // That happens while the screen is gone, so the warning goes with the screen and not by an
  // answer.
  phone.device.place = { ...place, mocked: true };
  await phone.tap('End');
  await phone.see('Turn off simulated location app and restart');
  phone.leave();
  phone.hideScreen();
  phone.device.place = place;
  phone.showScreen();
  phone.comeBack();
  await phone.tap('Take Photo');
});
