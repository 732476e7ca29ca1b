import { expect, ride, test } from './phone/journey';
import type { Phone } from './phone/phone';

// Whoever pays for a ride sees it and can end it: whatever he has refused, whoever has logged him out, and however often his
// phone has taken the app's screen away.

async function fillLogin(phone: Phone) {
  await phone.rest();
  await phone.type('01012345678');
  await phone.tap('OK');
  await phone.see('Verification code');
  await phone.type('1234');
  await phone.see('Enter your mail-address');
  await phone.tap('OK');
  await phone.see('Email verification');
  await phone.type('1234');
}

/** The same rider takes the next vehicle with another phone. */
async function rideOn(files: Phone['device']['files'], start: (os: 'android', given: object) => Promise<Phone>) {
  const other = await start('android', { files });
  await other.see('QR Scan Ride');
  await other.rest();
  other.startRide();
  await other.see('End');
  return other;
}

for (const os of ['android', 'ios'] as const) {
  test(`${os} ends the app during a ride, and the rider refuses it everything: he sees his ride and ends it`, async ({
    start,
  }) => {
    const first = await start(os);
    await ride(first);
    first.stop();
    const phone = await start(os, {
      files: first.device.files,
      permissions: { place: 'undetermined', push: 'undetermined', camera: 'undetermined' },
      refuses: ['place', 'push', 'camera'],
    });
    await phone.tap('End');
    await phone.see('GPS is required');
    await phone.tap('Go to Setting');
    await phone.rest();
    phone.allowInSettings('place');
    await phone.tap('End');
    await phone.see('Please enable Camera permission');
    await phone.tap('Take Photo');
    await phone.tap('Home');
    await phone.see('Find');
  });

  test(`${os} starts again after the login has ended: the rider logs in over his ride, with a code from another app, and ends it`, async ({
    service,
    start,
  }) => {
    const first = await start(os);
    await ride(first);
    for (const rider of service.world.state.riders) rider.loggedIn = false;
    first.leave();
    first.comeBack();
    await first.see('Log in to lock or end it');
    first.stop();
    const phone = await start(os, {
      files: first.device.files,
      locale: { languageCode: 'en', regionCode: 'KR' },
    });
    await phone.tap('End');
    await phone.see('Enter your phone number');
    phone.leave();
    phone.comeBack();
    await fillLogin(phone);
    await phone.tap('Take Photo');
  });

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
    await phone.until(() => phone.take('GetScriptData')('SCRIPT_INFO', 'version') === '9.1');
    await ride(phone);
    await phone.tap('End');
    await phone.tap('Home');
  });

  test(`${os} takes the screen away while a vehicle is locked: the next one shows the ride before the answer`, async ({
    service,
    start,
  }) => {
    const phone = await start(os);
    await ride(phone);
    service.tester('faults', { name: 'PAUSE_RIDING', delay: 10_000 });
    await phone.tap('Lock');
    await phone.see('Want to Lock temporarily');
    await phone.tap('Lock');
    await phone.until(() => service.world.received.some(({ name }) => name === 'PAUSE_RIDING'));
    phone.leave();
    if (os === 'android') phone.hideScreen();
    phone.showScreen();
    phone.comeBack();
    await phone.see('End');
    expect(phone.take('IsProcessingOperation')()).toBe(true);
    await phone.tap('Unlock');
  });

  test(`${os} cannot load the guide that has to be read where vehicles are towed away: the ride ends all the same`, async ({
    service,
    start,
  }) => {
    const set = { 'SERVER_INFO^towaway_zone^isReadTowawayZone': false };
    service.tester('documents', { type: 'live', version: '9.1', set });
    const phone = await start(os);
    await ride(phone);
    phone.device.place = { latitude: 37.5075, longitude: 127.025 };
    await phone.wait(15_000);
    await phone.tap('End');
    await phone.see('Continue');
    await phone.rest();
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
    const phone = await start(os, {
      files: first.device.files,
      permissions: { place: 'granted', push: 'granted', camera: 'undetermined' },
    });
    await phone.see('Agree');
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

  test(`${os} learns late of a ride that another phone has begun: it takes the place of the question for permissions`, async ({
    service,
    start,
  }) => {
    const other = await start(os);
    await other.see('Start');
    await other.logIn('01012345678');
    await other.rest();
    const files = new Map(other.device.files);
    other.startRide();
    await other.see('End');
    other.stop();
    service.tester('faults', { name: 'GET_CURRENT_RIDING', delay: 30_000 });
    const phone = await start(os, {
      files,
      permissions: { place: 'undetermined', push: 'granted', camera: 'granted' },
      refuses: ['place'],
    });
    await phone.see('Agree');
    await phone.tap('End');
  });

  test(`${os} asks something at its start that the rider leaves open: he still sees that another phone has opened his lock`, async ({
    service,
    start,
  }) => {
    const first = await start(os);
    await ride(first);
    first.stop();
    const current = service.world.state.running.find(({ vehicle }) => vehicle === 123456)!;
    current.lockedAt = service.clock.now() / 1000;
    const phone = await start(os, {
      files: first.device.files,
      permissions: { place: 'granted', push: 'undetermined', camera: 'granted' },
      refuses: ['push'],
    });
    await phone.see('Your app notification is off!');
    await phone.see('Pausing');
    current.lockedAt = null;
    phone.leave();
    phone.comeBack();
    await phone.until(() => !phone.inSight().includes('Pausing'));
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
    for (const button of ['End', 'Take Photo', 'Home', 'Find']) await phone.tap(button);
    await phone.see('Close Map');
    expect(phone.inSight()).not.toContain('10 km speed limit');
  });

  for (const way of ['without a photo', 'with the photo first'] as const) {
    test(`${os} in the pocket ends a ride ${way}, then takes the screen away or ends the app: the rider reads his receipt`, async ({
      service,
      start,
    }) => {
      const isFirst = way === 'with the photo first';
      const set = { 'SERVER_INFO^check_parking_photo': isFirst };
      service.tester('documents', { type: 'live', version: '9.1', set });
      const first = await start(os);
      await ride(first);
      await first.during(first.take('SetLocalStorageValue')('after_taking_parking_photo', isFirst));
      service.tester('faults', { name: 'END_RIDING', delay: 5000 });
      await first.tap('End');
      if (isFirst) await first.tap('Take Photo');
      await first.until(() => service.world.received.some(({ name }) => name === 'END_RIDING'));
      first.leave();
      await first.wait(20_000);
      const files = new Map(first.device.files);
      if (os === 'android') first.hideScreen();
      first.showScreen();
      first.comeBack();
      const next = await start(os, { files });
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
  phone.device.place.longitude = 127.09;
  await phone.wait(60_000);
  await phone.rest();
  await phone
    .buttons()
    .find(({ words }) => words === 'End')!
    .press();
  await phone.see('₩5,000');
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
  for (const button of ['운행종료', 'Take Photo', 'Home']) await phone.tap(button);
});

for (const scan of ['NavigateQRScanView', 'ShowQRScanView']) {
  test(`who logs in to scan (${scan}), and is on a ride that another phone has begun, sees it without a scanner before it`, async ({
    start,
  }) => {
    await ride(await start('android'));
    const phone = await start('android', { locale: { languageCode: 'en', regionCode: 'KR' } });
    await phone.see('QR Scan Ride');
    phone.command(scan);
    await phone.see('Enter your phone number');
    await fillLogin(phone);
    await phone.see('End');
    await phone.wait(5000);
    expect(phone.shows('QRCodeScanner')).toBe(false);
  });
}

test('who comes back to the menu that he has left open sees the ride that another phone of his has begun', async ({
  start,
}) => {
  const phone = await start('ios');
  await phone.see('Start');
  await phone.logIn('01012345678');
  await phone.rest();
  const files = new Map(phone.device.files);
  await phone.tap('Menu');
  await phone.see('My Info');
  phone.leave();
  const other = await start('android', { files });
  await other.see('QR Scan Ride');
  await other.rest();
  other.startRide();
  await other.see('End');
  phone.comeBack();
  await phone.tap('End');
  await phone.tap('Take Photo');
});

test('who logs in to scan while the photo of his last ride is due reads the receipt after it', async ({
  service,
  start,
}) => {
  const first = await start('android');
  await ride(first);
  await first.tap('End');
  await first.see('Take Photo');
  first.stop();
  for (const rider of service.world.state.riders) rider.loggedIn = false;
  const phone = await start('android', {
    files: first.device.files,
    locale: { languageCode: 'en', regionCode: 'KR' },
  });
  await phone.tap('QR Scan Ride');
  await phone.see('Enter your phone number');
  await fillLogin(phone);
  await phone.tap('Take Photo');
  await phone.see('Ride Result');
  await phone.wait(5000);
  await phone.tap('Home');
});

for (const due of ['Take Photo', 'Ride Result']) {
  test(`the next ride, which another phone begins while this one shows "${due}", ends with its own photo and receipt`, async ({
    service,
    start,
  }) => {
    const hasPhoto = due === 'Take Photo';
    const set = { 'SERVER_INFO^check_parking_photo': hasPhoto };
    service.tester('documents', { type: 'live', version: '9.1', set });
    const phone = await start('android');
    await ride(phone);
    const files = new Map(phone.device.files);
    await phone.tap('End');
    await phone.see(due);
    await phone.rest();
    phone.leave();
    await rideOn(files, start);
    phone.comeBack();
    await phone.see('End');
    await phone.wait(10 * 60_000);
    await phone.tap('End');
    if (hasPhoto) await phone.tap('Take Photo');
    await phone.see('Ride Result');
    await phone.rest();
    expect(phone.inSight()).toContain('Total Fare');
    expect(phone.inSight()).not.toContain('₩1,200');
    const photos = service.world.received.filter(({ name }) => name === 'ADD_PARKING');
    expect(photos.map(({ path }) => path)).toEqual(hasPhoto ? ['/api/v1/trips/2002/parking'] : []);
  });
}

test('nobody is asked for the photo of a ride after the next one, which he has begun and ended on another phone', async ({
  start,
}) => {
  const phone = await start('ios');
  await ride(phone);
  const files = new Map(phone.device.files);
  await phone.tap('End');
  await phone.see('Take Photo');
  await phone.rest();
  phone.leave();
  const other = await rideOn(files, start);
  phone.comeBack();
  await phone.see('The receipt of your last ride');
  await phone.see('End');
  phone.leave();
  await other.tap('End');
  await other.tap('Take Photo');
  for (let visit = 0; visit < 2; visit++) {
    phone.comeBack();
    await phone.see('Find');
    await phone.wait(5000);
    expect(phone.shows('ParkingPhotoCamera')).toBe(false);
    phone.leave();
  }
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
