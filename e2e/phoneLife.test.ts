import { startService } from '../service/server';
import { expect, test } from './journey';
import { startPhone, type Os, type Phone } from './phone/phone';

type Service = Awaited<ReturnType<typeof startService>>;

/** A rider on the road. */
async function ride(os: Os, service: Service) {
  const phone = await startPhone(os, service.url);
  await expect.poll(phone.texts).toContain('Start');
  await startRide(phone);
  return phone;
}

async function startRide(phone: Phone): Promise<void> {
  await phone.logIn('01012345678');
  phone.startRide();
  await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
  await expect.poll(() => phone.take('IsProcessingOperation')()).toBe(false);
  await phone.rest();
}

/** What the rider has tapped in the tray, as the library tells of it. */
const message = (id: string) => ({
  notification: {
    request: { identifier: id, trigger: { type: 'push' }, content: { data: { menuKey: 'AllNoticeList' } } },
  },
});
const tap = (phone: Phone, id: string) => phone.emit('onDidReceiveNotificationResponse', message(id));

test('on Android each return to a ride with the map open asks the service once, and the system for nothing', async () => {
  const service = await startService({ port: 0 });
  const phone = await ride('android', service);
  const requests = () => service.world.lastReceived;
  try {
    await phone.tap('Open Map');
    await expect.poll(() => phone.all('RNMapsMapView').length).toBe(1);
    await phone.rest();
    phone.device.questions.length = 0;
    for (let visit = 0; visit < 3; visit++) {
      const before = requests();
      phone.leave();
      phone.comeBack();
      await expect.poll(() => requests() - before).toBeGreaterThan(0);
      await phone.rest();
      expect(requests() - before).toBeLessThanOrEqual(2);
    }
    expect([phone.device.questions, phone.faults]).toEqual([[], []]);
  } finally {
    phone.stop();
    await service.close();
  }
});

for (const os of ['android', 'ios'] as const) {
  test(`${os} takes the screen away during a ride: the next one shows the ride, what was tapped meanwhile, and after its end camera and receipt`, async () => {
    const service = await startService({ port: 0 });
    const phone = await ride(os, service);
    const isNoticeOpen = () => phone.texts().join().includes('Registered date');
    const away = async () => {
      phone.leave();
      if (os === 'ios') return;
      phone.hideScreen();
      await expect.poll(phone.texts).toEqual([]);
    };
    const back = () => {
      phone.showScreen();
      phone.comeBack();
    };
    try {
      await away();
      back();
      await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
      const told = () => {
        phone.command('ShowToast', { message: 'News' });
        return phone.inSight();
      };
      await expect.poll(told).toContain('News');

      await away();
      tap(phone, 'before the next screen');
      back();
      await expect.poll(isNoticeOpen).toBe(true);
      phone.command('GoMain');
      await expect.poll(isNoticeOpen).toBe(false);

      await away();
      const url = `${phone.take('BASE_APP_URL')}action?menuKey=AllNoticeList&open=true`;
      // Android hands a link over with the screen that it opens, an iPhone tells of it after.
      if (os === 'android') phone.device.startLink = url;
      phone.showScreen();
      if (os === 'ios') phone.emit('url', { url });
      phone.comeBack();
      await expect.poll(isNoticeOpen).toBe(true);
      phone.device.startLink = undefined;

      await away();
      phone.command('EndRiding');
      await expect.poll(() => phone.take('IsCurrentRiding')()).toBe(false);
      back();
      await expect.poll(() => phone.shows('ParkingPhotoCamera')).toBe(true);
      await away();
      back();
      await expect.poll(() => phone.shows('ParkingPhotoCamera')).toBe(true);
      await phone.tap('Take Photo');
      await expect.poll(() => phone.shows('RidingItemView')).toBe(true);
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
      await service.close();
    }
  });
}

test('a first start asks for each permission once, also when the screen goes with the card that explains them', async ({
  site,
}) => {
  const permissions = { place: 'undetermined', push: 'undetermined', camera: 'undetermined' } as const;
  const phone = await startPhone('android', site.service, { permissions });
  try {
    await expect.poll(phone.texts).toContain('Agree');
    phone.leave();
    phone.hideScreen();
    phone.showScreen();
    phone.comeBack();
    await expect.poll(phone.texts).toContain('Agree');
    await phone.tap('Agree');
    await expect.poll(() => phone.device.questions).toEqual(['push', 'place', 'camera']);
    await expect.poll(() => phone.texts().join()).toMatch(/Ride with a helmet|Park where others can pass/);
    expect([phone.texts().includes('Agree'), phone.faults]).toEqual([false, []]);
  } finally {
    phone.stop();
  }
});

for (const os of ['android', 'ios'] as const) {
  test(`${os} ends the app during a ride and forgets what was allowed once: the settings bring back the ride and the message that was tapped`, async () => {
    const service = await startService({ port: 0 });
    let phone = await ride(os, service);
    phone.stop();
    phone = await startPhone(os, service.url, {
      files: phone.device.files,
      tapped: message('at the start'),
      permissions: { place: 'undetermined', push: 'granted', camera: 'granted' },
      refuses: ['place'],
    });
    try {
      await phone.tap('Agree');
      await phone.tap('Go to Setting');
      await phone.rest();
      phone.allowInSettings('place');
      await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
      await expect.poll(() => phone.texts().join()).toContain('Registered date');
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
      await service.close();
    }
  });
}

test('on Android larger letters keep nobody out whom the system was just asking for something', async () => {
  const service = await startService({ port: 0 });
  const permissions = { place: 'undetermined', push: 'undetermined', camera: 'granted' } as const;
  const phone = await startPhone('android', service.url, { permissions });
  try {
    await expect.poll(() => phone.device.questions).toEqual(['push']);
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
    await expect.poll(phone.keyboard).toBeGreaterThan(0);
  } finally {
    phone.stop();
    await service.close();
  }
});

test('a phone without any room left, and without a network at its first start, takes the rider through his ride', async () => {
  const service = await startService({ port: 0 });
  const phone = await startPhone('android', service.url, { isFull: true, isOffline: true });
  try {
    await phone.see('Start');
    await expect.poll(() => phone.take('IsInitialize')('UPDATED_SERVER_INFO')).toBe(true);
    phone.findNetwork();
    await startRide(phone);
    await phone.tap('End');
    await phone.tap('Take Photo');
    await phone.tap('Home');
    await phone.see('Find');
    expect(phone.faults).toEqual([]);
  } finally {
    phone.stop();
    await service.close();
  }
});

test('on Android the parked vehicle is photographed once the rider has allowed the camera in the settings', async () => {
  const service = await startService({ port: 0 });
  const phone = await ride('android', service);
  const camera = () => phone.all('ViewManagerAdapter_ExpoCamera').length;
  try {
    phone.device.permissions.camera = 'undetermined';
    phone.device.refuses = ['camera'];
    await phone.tap('End');
    await phone.see('Please enable Camera permission');
    expect(camera()).toBe(0);
    phone.allowInSettings('camera');
    await expect.poll(camera).toBe(1);
    await phone.tap('Take Photo');
    await expect.poll(() => service.world.state.vehicles['123456']?.photo).toBeDefined();
    expect(phone.faults).toEqual([]);
  } finally {
    phone.stop();
    await service.close();
  }
});
