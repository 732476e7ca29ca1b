import { startService } from '../service/server';
import { expect, test } from './journey';
import { startPhone } from './phone/phone';

const PINS = { android: 'RNMapsMarker', ios: 'AIRGoogleMapMarker' };

// Journeys before may have left this worker's service another world.
test.beforeEach(async ({ request, site }) => {
  await request.post(`${site.service}/tester/reset`, { data: {} });
});

for (const os of ['android', 'ios'] as const) {
  test(`the bundle for ${os} starts up to the home and shows vehicles on the map, asking the phone only for what it has`, async ({
    site,
  }) => {
    const phone = await startPhone(os, site.service);
    const texts = () => phone.texts().join();
    const pin = (label: string) => phone.all(PINS[os]).find(({ props }) => props.accessibilityLabel === label);
    try {
      await expect
        .poll(texts, { message: phone.faults.join('\n') })
        .toMatch(/Ride with a helmet|Park where others can pass/);
      expect(phone.texts()).toEqual(
        expect.arrayContaining(['Start', 'Service Guide', 'Customer Center', 'Sign Up/In']),
      );

      await phone.tap('Find');
      await expect.poll(() => pin('123456')?.props.opacity).toBe(1);
      phone.send(pin('123456')!, 'topPress', { action: 'marker-press' });
      await expect.poll(texts).toContain('123456');

      phone.command('GoMain');
      const pages = () => phone.all('RNCWebView').map(({ props }) => props.newSource.uri);
      await phone.tap('Service Guide');
      await expect.poll(() => pages()[0]).toContain(`${site.service}/`);
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
    }
  });

  test(`on ${os} a title that no phone can draw costs a page its title, and none to a link`, async ({ site }) => {
    const phone = await startPhone(os, site.service);
    const texts = () => phone.texts().join();
    const title = '[@JSON={"filter":5}~News]';
    try {
      await expect.poll(texts).toContain('Start');
      phone.command('ShowStackViewer', { Screen: 'AllNoticeList', title });
      await expect.poll(texts).toContain('No Annoucement');
      phone.command('GoMain');
      const properties = encodeURIComponent(JSON.stringify({ url: `${site.service}/toolkit/page/x` }));
      const linkUrl = `${site.service}/action?title=${encodeURIComponent(title)}&properties=${properties}`;
      phone.command('LoadDeepLink', { linkUrl });
      await expect.poll(() => phone.texts()).toContain('News');
    } finally {
      phone.stop();
    }
  });

  test(`on ${os} a ride ends with a photo of the parked vehicle`, async () => {
    const service = await startService({ port: 0 });
    const phone = await startPhone(os, service.url);
    const take = (name: string) => phone.take(name);
    try {
      await expect.poll(() => phone.texts()).toContain('Start');
      await phone.logIn('01012345678');

      phone.command('NavigateQRScanView');
      const camera = () => phone.all('ViewManagerAdapter_ExpoCamera')[0];
      await expect.poll(camera).toBeDefined();
      // Nobody can switch on what the app has no use for.
      expect(phone.texts().join()).not.toContain('Bluetooth');
      phone.command('GoMain');
      await expect.poll(camera).toBeUndefined();

      phone.startRide();
      await expect.poll(() => take('IsProcessingOperation')() || !take('IsCurrentRiding')()).toBe(false);
      await expect.poll(() => phone.shows('OperatingCard')).toBe(true);
      phone.command('EndRiding');

      await expect.poll(camera).toBeDefined();
      await phone.tap('Take Photo');
      const sent = () => service.world.files.get(service.world.state.vehicles['123456']?.photo ?? '');
      await expect.poll(() => Buffer.from(sent() ?? '').toString()).toBe('edited file:///photo');
      await expect.poll(() => phone.shows('RidingItemView')).toBe(true);

      // Of a picture only what the app has made of it stays on the phone.
      expect(await take('LoadImageFromPicker')({ maxFiles: 1 })).toMatchObject({ mime: 'image/jpeg' });
      const originals = Array.from(phone.device.files.keys()).filter((name) => /photo|chosen/.test(name));
      expect([originals, phone.faults]).toEqual([[], []]);
    } finally {
      phone.stop();
      await service.close();
    }
  });
}
