import { startService } from '../service/server';
import { expect, test } from './journey';
import { startPhone, type Os, type Phone } from './phone/phone';

type Service = Awaited<ReturnType<typeof startService>>;

/** A rider on the road. */
async function ride(os: Os, service: Service) {
  const phone = await startPhone(os, service.url);
  await expect.poll(phone.texts).toContain('Start');
  await phone.logIn('01012345678');
  phone.take('SetLocalCacheValue')('locationItemScanType', 'number');
  phone.command('StartRiding', { locationItem: { scooter_number: '123456' } });
  await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
  await expect.poll(() => phone.take('IsProcessingOperation')()).toBe(false);
  await phone.rest();
  return phone;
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

      await away();
      tap(phone, 'before the next screen');
      back();
      await expect.poll(isNoticeOpen).toBe(true);
      phone.command('GoMain');
      await expect.poll(isNoticeOpen).toBe(false);

      await away();
      const url = `${phone.take('BASE_APP_URL')}action?menuKey=AllNoticeList&open=true`;
      // Android hands a link over with the screen that it opens, an iPhone tells of it before.
      if (os === 'android') phone.device.startLink = url;
      else phone.emit('url', { url });
      back();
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
