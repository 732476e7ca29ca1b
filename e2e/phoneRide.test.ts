/*
 * Plays rides on one or two simulated phones that share a service, with the app stopped, left or
 * logged out at awkward moments. Copied `device.files` make a second phone belong to the same
 * rider. Tests also change the service's riders and running rides directly, and the phone learns
 * of it when it starts or comes back. The usual proof is that the ride's own buttons can still be
 * pressed to the end.
 */
import { expect, ride, test, type Start } from './phone/journey';
import type { Phone } from './phone/phone';

// Whoever pays for a ride sees it and can end it: whatever he has refused, whoever has logged him out, however often his phone
// has taken the app's screen away, and also when he has begun it with another phone.

async function fillLogin(phone: Phone) {
  // The login page has to be open already. `type` names no field, so the page must be at rest with
  // its field ready for the digits.
  await phone.rest();
  await phone.type('01012345678');
  await phone.tap('OK');
  await phone.see('Verification code');
  await phone.type('1234');
  await phone.see('Enter your mail-address');
  // The mail address is passed with OK and nothing typed.
  await phone.tap('OK');
  await phone.see('Email verification');
  await phone.type('1234');
}

/** The same rider takes a vehicle with another phone. */
async function rideElsewhere(start: Start, files: Phone['device']['files']): Promise<Phone> {
  // The files have to come from a phone that was logged in, since nothing is typed here. Callers
  // that go on using their own phone pass a copy of its files.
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
    // `undetermined` makes the app ask, and `refuses` is the rider's answer. The place is allowed
    // later in the settings, because the ride cannot end without it. The camera stays refused, and
    // the ride has to end all the same.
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
    // Ends the login in the service alone. The phone finds out when the rider comes back, and must
    // keep showing the ride with a hint to log in.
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
    // Leaves the half-open login and returns, as one does to fetch a code. The number field must
    // still be there for `fillLogin`.
    phone.leave();
    phone.comeBack();
    await fillLogin(phone);
    await phone.tap('Take Photo');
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
    // Waits until the service has the request. The answer is 10 s off, so the screen changes while
    // the lock is under way.
    await phone.until(() => service.world.received.some(({ name }) => name === 'PAUSE_RIDING'));
    phone.leave();
    // On Android the old screen is taken away before the new one is shown. On iOS a new one is
    // shown without that step.
    if (os === 'android') phone.hideScreen();
    phone.showScreen();
    phone.comeBack();
    await phone.see('End');
    // Still `true` here, which proves that the ride was drawn before the answer came. The button
    // to unlock appears after it.
    expect(phone.take('IsProcessingOperation')()).toBe(true);
    await phone.tap('Unlock');
  });

  test(`${os} learns late of a ride that another phone has begun: it takes the place of the question for permissions`, async ({
    service,
    start,
  }) => {
    const first = await start(os);
    await first.see('Start');
    await first.logIn('01012345678');
    await first.rest();
    first.stop();
    const { files } = first.device;
    // A copy, so that what the other phone writes does not reach the files that the next start
    // uses.
    await rideElsewhere(start, new Map(files));
    // Set after the other phone has begun its ride, so the delay meets the start below. The
    // question for permissions is on the screen first, and the ride has to push it aside when the
    // answer comes.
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
    // The service keeps this time in seconds and the clock gives milliseconds. `null` further down
    // means that the vehicle is open again.
    current.lockedAt = service.clock.now() / 1000;
    const phone = await start(os, {
      files: first.device.files,
      permissions: { place: 'granted', push: 'undetermined', camera: 'granted' },
      refuses: ['push'],
    });
    await phone.see('Your app notification is off!');
    await phone.see('Pausing');
    current.lockedAt = null;
    // Leaving and returning makes the phone ask for the ride again, while the question about
    // notifications stays unanswered.
    phone.leave();
    phone.comeBack();
    await phone.until(() => !phone.inSight().includes('Pausing'));
  });
}

for (const scan of ['NavigateQRScanView', 'ShowQRScanView']) {
  test(`who logs in to scan (${scan}), and is on a ride that another phone has begun, sees it without a scanner before it`, async ({
    start,
  }) => {
    // Neither phone gets files here. The second one belongs to the same rider only once he has
    // logged in with the same number.
    await ride(await start('android'));
    const phone = await start('android', { locale: { languageCode: 'en', regionCode: 'KR' } });
    await phone.see('QR Scan Ride');
    phone.command(scan);
    await phone.see('Enter your phone number');
    await fillLogin(phone);
    await phone.see('End');
    // Gives a scanner that was asked for before the login 5 s to open late over the ride.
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
  // Copied before the other phone begins, so this phone knows nothing of the ride until the rider
  // comes back.
  const files = new Map(phone.device.files);
  await phone.tap('Menu');
  await phone.see('My Info');
  phone.leave();
  await rideElsewhere(start, files);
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
  // The app stops after the ride has ended and before its photo is taken, so the photo is still
  // owed at the next start.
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
    // Must precede the start. The setting decides whether the end of a ride leads to the photo or
    // straight to the receipt.
    service.tester('documents', { type: 'live', version: '9.1', set });
    const phone = await start('android');
    await ride(phone);
    const files = new Map(phone.device.files);
    await phone.tap('End');
    await phone.see(due);
    await phone.rest();
    phone.leave();
    await rideElsewhere(start, files);
    phone.comeBack();
    await phone.see('End');
    // Ten minutes make the second ride dearer than the first, so the two receipts can be told
    // apart. ₩1,200 on the screen would be the old one.
    await phone.wait(10 * 60_000);
    await phone.tap('End');
    if (hasPhoto) await phone.tap('Take Photo');
    await phone.see('Ride Result');
    await phone.rest();
    expect(phone.inSight()).toContain('Total Fare');
    expect(phone.inSight()).not.toContain('₩1,200');
    const photos = service.world.received.filter(({ name }) => name === 'ADD_PARKING');
    // One photo at most is sent, and it belongs to trip 2002, the second ride. A photo for the
    // first would add another path and fail.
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
  // Keeps the other phone, because the second ride is ended there while this one is away.
  const other = await rideElsewhere(start, files);
  phone.comeBack();
  await phone.see('The receipt of your last ride');
  await phone.see('End');
  phone.leave();
  await other.tap('End');
  await other.tap('Take Photo');
  // The first return is where this phone learns that the ride is over. The second shows that the
  // owed photo does not come back later either.
  for (let visit = 0; visit < 2; visit++) {
    phone.comeBack();
    await phone.see('Find');
    await phone.wait(5000);
    expect(phone.shows('ParkingPhotoCamera')).toBe(false);
    phone.leave();
  }
});
