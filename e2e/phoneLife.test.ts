/*
 * Puts the app through what a system does to it: leaving and coming back, taking the screen away,
 * ending the app, withholding permissions, or giving wrong and missing positions. A phone is
 * started, brought to some state, often a ride, and then disturbed; the test looks at its screen,
 * at the questions the system was made to ask, or at what the service's world has recorded. Taking
 * the screen away keeps the same phone object running, while ending the app means stopping it and
 * starting another with its files. Most steps wait for a state or a rest first, as the order in
 * which things settle decides what is tested.
 */
import { expect, ride, test } from './phone/journey';
import { openerOf } from './phone/pages';
import type { Phone } from './phone/phone';

/** What the rider has tapped in the tray, as the library tells of it. */
const message = (id: string) => ({
  notification: {
    request: { identifier: id, trigger: { type: 'push' }, content: { data: { menuKey: 'AllNoticeList' } } },
  },
});
/**
 * Tells a running app of the tap. For an app that is not running, the same message is given at the
 * start as `tapped`.
 */
const tap = (phone: Phone, id: string) => phone.emit('onDidReceiveNotificationResponse', message(id));

test('on Android each return to a ride with the map open asks the service once, and the system for nothing', async ({
  service: { world },
  start,
}) => {
  const phone = await start('android');
  await ride(phone);
  await phone.tap('Open Map');
  await phone.until(() => phone.all('RNMapsMapView').length === 1);
  await phone.rest();
  // Empties the list in place, so that the check at the end sees just the questions asked during
  // the three returns.
  phone.device.questions.length = 0;
  for (let visit = 0; visit < 3; visit++) {
    // Taken anew for each visit. The wait below proves that the return asked at all, and the rest
    // lets further requests arrive before the difference is measured: from 40 to 42 passes, 43
    // does not.
    const before = world.lastReceived;
    phone.leave();
    phone.comeBack();
    await phone.until(() => world.lastReceived > before);
    await phone.rest();
    expect(world.lastReceived - before).toBeLessThanOrEqual(2);
  }
  expect(phone.device.questions).toEqual([]);
});

for (const os of ['android', 'ios'] as const) {
  test(`${os} takes the screen away during a ride: the next one shows the ride, what was tapped meanwhile, and after its end camera and receipt`, async ({
    start,
  }) => {
    const phone = await start(os);
    await ride(phone);
    const isNoticeOpen = () => phone.texts().join().includes('Registered date');
    // On an iPhone the app is just left, as only Android takes the screen. There the wait for an
    // empty screen makes sure that whatever follows really happens without one.
    const away = async () => {
      phone.leave();
      if (os === 'ios') return;
      phone.hideScreen();
      await phone.until(() => phone.texts().length === 0);
    };
    const back = () => {
      phone.showScreen();
      phone.comeBack();
    };
    await away();
    back();
    await phone.until(() => phone.shows('OperatingCard'));
    await phone.rest();
    // A command sent after the return shows that the new screen listens, and does not merely look
    // right.
    phone.command('ShowToast', { message: 'News' });
    await phone.see('News');

    await away();
    // Tapped while Android has no screen to show the notice, so the app has to keep the message
    // until the next one is there.
    tap(phone, 'before the next screen');
    back();
    await phone.until(isNoticeOpen);
    phone.command('GoMain');
    await phone.until(() => !isNoticeOpen());

    await away();
    const url = `${phone.take('BASE_APP_URL')}action?menuKey=AllNoticeList&open=true`;
    // Android hands a link over with the screen that it opens, an iPhone tells of it after.
    if (os === 'android') phone.device.startLink = url;
    phone.showScreen();
    if (os === 'ios') phone.emit('url', { url });
    phone.comeBack();
    await phone.until(isNoticeOpen);
    // The link would otherwise still be on the device when the screen is shown again below, and
    // open the notice once more.
    phone.device.startLink = undefined;

    await away();
    // The ride ends while the app is away. Only when the app itself no longer counts it as running
    // does the screen come back, which then has to lead to the camera.
    phone.command('EndRiding');
    await phone.until(() => !phone.take('IsCurrentRiding')());
    back();
    await phone.until(() => phone.shows('ParkingPhotoCamera'));
    // Away a second time, now with the camera open: it has to come back from what the app
    // remembers, since no ride is running any more.
    await away();
    back();
    await phone.rest();
    await phone.until(() => phone.shows('ParkingPhotoCamera'));
    await phone.tap('Take Photo');
    await phone.until(() => phone.shows('RidingItemView'));
  });

  test(`${os} takes the screen away while a map shows one region alone: the next one has its vehicles`, async ({
    start,
  }) => {
    const phone = await start(os);
    await phone.see('Start');
    phone.command('ShowDiscountArea', { locationItem: { region_id: 1 } });
    await phone.until(() => phone.shows('DiscountAreaPopup'));
    phone.leave();
    if (os === 'android') phone.hideScreen();
    phone.showScreen();
    phone.comeBack();
    // The map opened now must not be held to region 1, which the earlier one showed alone.
    // Pressing the vehicle's pin proves that it is there.
    await phone.tap('Find');
    await openerOf(phone).pressPin('123456');
    await phone.see('Report');
  });

  test(`${os} ends the app during a ride: the next start shows the ride, and the message that was tapped`, async ({
    start,
  }) => {
    const first = await start(os);
    await ride(first);
    first.stop();
    // Files and message come together: the ride has to be found again from the files, and the
    // notice still has to open over it.
    const phone = await start(os, { files: first.device.files, tapped: message('at the start') });
    await phone.until(() => phone.shows('OperatingCard'));
    await phone.until(() => expect(phone.texts().join()).toContain('Registered date'));
  });
}

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} a wrong position of a moment adds no way to a ride, and keeps nobody from ending it`, async ({
    service: { world },
    start,
  }) => {
    const phone = await start(os);
    await ride(phone);
    const { place } = phone.device;
    await phone.wait(60_000);
    // Nobody may park there.
    phone.device.place = { latitude: 37.501, longitude: 127.0315 };
    // Two seconds at the wrong place between two minutes at the right one. Both the way there and
    // the way back would show in the metres, which have to stay at 0.
    await phone.wait(2000);
    phone.device.place = place;
    await phone.wait(60_000);
    expect(world.state.running.find(({ vehicle }) => vehicle === 123456)?.metres).toBe(0);
    await phone.tap('End');
    await phone.see('Take Photo');
  });
}

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} the whole way of a ride counts, also when the phone is in a pocket before the vehicle opens`, async ({
    service,
    start,
  }) => {
    const phone = await start(os);
    await phone.see('Start');
    await phone.logIn('01012345678');
    // The vehicle's opening is held up by eight seconds, so the phone is left after the service
    // has the request but before the app has its answer.
    service.tester('faults', { name: 'START_RIDING', delay: 8000 });
    phone.startRide();
    await phone.until(() => service.world.received.some(({ name }) => name === 'START_RIDING'));
    phone.leave();
    const { place } = phone.device;
    for (let minute = 1; minute <= 5; minute++) {
      await phone.wait(60_000);
      // Each step is counted from the first place, not from the last one: 0.001 degrees north
      // after one minute, 0.005 after five. The wait comes first, so the last step needs the two
      // minutes after the loop to be noticed.
      phone.device.place = { ...place, latitude: place.latitude + minute * 0.001 };
    }
    await phone.wait(2 * 60_000);
    // 0.001 degrees are 111 metres.
    const metres = service.world.state.running.find(({ vehicle }) => vehicle === 123456)?.metres;
    // Five steps of 111 metres make 555, so the bound leaves about 15 for inexact positions. A
    // single lost step would give 444 and fail.
    expect(metres).toBeGreaterThan(540);
  });
}

test('a ride counts no way to a radio mast and back, neither at its start beside the metro nor in an underpass', async ({
  service: { world },
  start,
}) => {
  const here = { latitude: 37.49737, longitude: 127.027722 };
  // The mast lies 0.00463 degrees north of the rider, about 515 metres. That is within its
  // accuracy of 800, so this position says nothing of a real way.
  const mast = { latitude: 37.502, longitude: 127.0277, accuracy: 800 };
  const phone = await start('ios', { place: mast });
  await ride(phone);
  // The ride has begun at the mast, so this goes there and back once more. It ends at the true
  // place, which the service must then have for the vehicle.
  for (const place of [here, mast, here]) {
    phone.device.place = place;
    await phone.wait(60_000);
  }
  expect(world.state.running.find(({ vehicle }) => vehicle === 123456)).toMatchObject({
    metres: 0,
    place: { lat: here.latitude, lng: here.longitude },
  });
});

test('a first start asks for each permission once, also when the screen goes with the card that explains them', async ({
  start,
}) => {
  const permissions = { place: 'undetermined', push: 'undetermined', camera: 'undetermined' } as const;
  const phone = await start('android', { permissions });
  await phone.see('Agree');
  phone.leave();
  phone.hideScreen();
  phone.showScreen();
  phone.comeBack();
  await phone.tap('Agree');
  // The whole list is compared: a question asked again for the new screen would make it longer,
  // and another order would fail too.
  await phone.until(() => expect(phone.device.questions).toEqual(['push', 'place', 'camera']));
  // Either of the two texts will do; the card of permissions has to be gone by then.
  await phone.until(() => expect(phone.texts().join()).toMatch(/Ride with a helmet|Park where others can pass/));
  expect(phone.texts()).not.toContain('Agree');
});

for (const os of ['android', 'ios'] as const) {
  test(`who lets ${os} tell only roughly where he is reads what is missing, at the start and at the end of his ride`, async ({
    start,
  }) => {
    const permissions = { place: 'undetermined', push: 'granted', camera: 'granted' } as const;
    // Asked for his place, this rider gives it roughly, so the app gets an answer that is neither
    // a refusal nor enough.
    const first = await start(os, { isRough: true, permissions });
    await first.tap('Agree');
    await first.see('Turn on the precise location');
    await first.tap('Go to Setting');
    await first.rest();
    first.allowInSettings('place');
    await first.see('Start');
    await first.rest();
    await ride(first);
    first.stop();
    // The second start has the rough permission from the outset, so the lack shows when the ride
    // is to end and not at a question.
    const rough = { place: 'rough', push: 'granted', camera: 'granted' } as const;
    const phone = await start(os, { files: first.device.files, isRough: true, permissions: rough });
    await phone.tap('End');
    await phone.see('Turn on the precise location');
    await phone.tap('Go to Setting');
    await phone.rest();
    phone.allowInSettings('place');
    await phone.tap('End');
    await phone.see('Take Photo');
  });
}

// Each command is paired with the words that have to follow once the app has stopped waiting for a
// position.
for (const [press, next] of [
  ['EndRiding', 'Take Photo'],
  ['PauseRiding', 'Want to Lock temporarily?'],
] as const) {
  test(`who starts the app again in an underground garage waits for his position once, and not in vain (${press})`, async ({
    start,
  }) => {
    const first = await start('android');
    await ride(first);
    first.stop();
    const phone = await start('android', { files: first.device.files, isUnderground: true });
    await phone.until(() => phone.shows('OperatingCard'));
    phone.command(press);
    // No position comes, so the app has to give up the wait by itself. The words may be a text in
    // sight or the name of a button, hence both are searched.
    await phone.until(
      () => phone.inSight().includes(next) || phone.buttons().some(({ words }) => words === next),
      20_000,
    );
  });
}

test('on Android a scan opens at once again after a question for the position whose answer went with the screen', async ({
  start,
}) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.logIn('01012345678');
  await phone.rest();
  // The permission is still granted, but positions are off for the whole phone, so Android's offer
  // to turn them on counts as the question.
  phone.device.isPlaceOff = true;
  await phone.tap('QR Scan');
  await phone.until(() => expect(phone.device.questions).toEqual(['place']));
  // The screen goes while the question is open, so its answer may not reach the app. The scan that
  // waited for it has to go on all the same.
  phone.hideScreen();
  phone.showScreen();
  phone.comeBack();
  await phone.until(() => phone.shows('QRCodeScanner'));
  await phone.rest();
  phone.back();
  await phone.until(() => !phone.shows('QRCodeScanner'));
  await phone.tap('QR Scan');
  // This limit is set tightly on purpose: a second scan that still waited for the lost answer
  // would run over it.
  await phone.until(() => phone.shows('QRCodeScanner'), 3000);
});

test('on Android larger letters keep nobody out whom the system was just asking for something', async ({ start }) => {
  const permissions = { place: 'undetermined', push: 'undetermined', camera: 'granted' } as const;
  const phone = await start('android', { permissions });
  // Just the first question is open here; that for the place has not been asked yet. The screen
  // goes at this point, and comes back with larger letters.
  await phone.until(() => expect(phone.device.questions).toEqual(['push']));
  phone.hideScreen();
  phone.device.fontScale = 1.3;
  phone.showScreen();
  phone.comeBack();
  await phone.tap('Agree');
  // No question comes through any more, but the settings are open to the rider.
  await phone.tap('Go to Setting');
  await phone.rest();
  phone.allowInSettings('place');
  await phone.tap('Start');
  // Start has led on to a field once the keyboard takes up room, so the rider is not held at the
  // permissions.
  await phone.until(() => phone.keyboard() > 0);
});

test('on Android the screen goes while the rider chooses a picture: the next one asks for news at each return, and opens the album again', async ({
  service: { world },
  start,
}) => {
  const phone = await start('android');
  await phone.see('Start');
  await phone.logIn('01012345678');
  await phone.rest();
  // Leaves the choice from the album under way. The first time the screen is taken from it, the
  // second time it has to run through to the service.
  const choose = async () => {
    phone.command('ChangeAvatar');
    await phone.tap('Select from album');
    await phone.rest();
  };
  await choose();
  phone.hideScreen();
  phone.showScreen();
  phone.comeBack();
  await phone.see('Find');
  await phone.rest();
  // Read after the rest, so that requests still due from the new screen are not taken for news
  // asked for at this return.
  const before = world.lastReceived;
  phone.leave();
  phone.comeBack();
  await phone.until(() => world.lastReceived > before);
  await phone.rest();
  await choose();
  await phone.until(() => world.received.some(({ name }) => name === 'UPDATE_AVATAR'));
});

test('a phone without any room left, and without a network at its first start, takes the rider through his ride', async ({
  start,
}) => {
  const phone = await start('android', { isFull: true, isOffline: true });
  await phone.see('Start');
  // Waits for the app to be ready without the service before the network is found, so that it has
  // really started on its own.
  await phone.until(() => phone.take('IsInitialize')('UPDATED_SERVER_INFO'));
  phone.findNetwork();
  await ride(phone);
  await phone.tap('End');
  await phone.tap('Take Photo');
  await phone.tap('Home');
  await phone.see('Find');
});

test('on Android the parked vehicle is photographed once the rider has allowed the camera in the settings', async ({
  service: { world },
  start,
}) => {
  const phone = await start('android');
  await ride(phone);
  const cameras = () => phone.all('ViewManagerAdapter_ExpoCamera').length;
  // Changed during the ride, so the camera is first asked for at its end, and refused. No camera
  // may be drawn until the settings allow it.
  phone.device.permissions.camera = 'undetermined';
  phone.device.refuses = ['camera'];
  await phone.tap('End');
  await phone.see('Please enable Camera permission');
  expect(cameras()).toBe(0);
  phone.allowInSettings('camera');
  await phone.until(() => cameras() === 1);
  await phone.tap('Take Photo');
  // The photo is looked for at the service, as a pressed button alone does not show that a picture
  // was taken and sent.
  await phone.until(() => expect(world.state.vehicles['123456']?.photo).toBeDefined());
});

test('on Android the parked vehicle is photographed also after a scanner has lain over its camera', async ({
  service: { world },
  start,
}) => {
  const phone = await start('android');
  await ride(phone);
  await phone.tap('End');
  await phone.see('Take Photo');
  await phone.rest();
  // Opens the scanner over the photo's camera. After going back, the camera beneath has to work
  // again and not just be visible.
  phone.command('NavigateQRScanView');
  await phone.until(() => phone.shows('QRCodeScanner'));
  await phone.rest();
  phone.back();
  await phone.tap('Take Photo');
  await phone.until(() => expect(world.state.vehicles['123456']?.photo).toBeDefined());
});

test('an iPhone whose control centre is pulled down while the scanner opens has its camera, also one that is allowed only then', async ({
  start,
}) => {
  const phone = await start('ios');
  await phone.see('Start');
  await phone.logIn('01012345678');
  await phone.rest();
  // `Object.assign` returns the device itself, so this one line sets both the refusal and the open
  // permission.
  Object.assign(phone.device, { refuses: ['camera'] }).permissions.camera = 'undetermined';
  await phone.tap('QR Scan');
  // Pulling down the control centre makes the app inactive without leaving it, so the event is
  // sent by hand and `leave` is not called.
  phone.emit('appStateDidChange', { app_state: 'inactive' });
  await phone.see('Please enable Camera permission');
  phone.comeBack();
  phone.allowInSettings('camera');
  await phone.see('Scan QR code to Ride');
  // Exactly one camera: none would leave the scanner blind, and two would mean that the return and
  // the permission had each drawn their own.
  await phone.until(() => phone.all('ViewManagerAdapter_ExpoCamera').length === 1);
});
