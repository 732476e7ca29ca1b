import { expect, test } from './journey';
import { startPhone } from './phone/phone';

const PINS = { android: 'RNMapsMarker', ios: 'AIRGoogleMapMarker' };

for (const os of ['android', 'ios'] as const) {
  test(`the bundle for ${os} starts up to the home and shows vehicles on the map, asking the phone only for what it has`, async ({
    site,
  }) => {
    const phone = startPhone(os, site.service);
    const texts = () => phone.texts().join();
    const pin = (label: string) => phone.all(PINS[os]).find(({ props }) => props.accessibilityLabel === label);
    try {
      await expect
        .poll(texts, { message: phone.faults.join('\n') })
        .toMatch(/Ride with a helmet|Park where others can pass/);
      expect(phone.texts()).toEqual(
        expect.arrayContaining(['Start', 'Service Guide', 'Customer Center', 'Sign Up/In']),
      );

      phone.press('Find');
      await expect.poll(() => pin('123456')?.props.opacity).toBe(1);
      phone.send(pin('123456')!, 'topPress', { action: 'marker-press' });
      await expect.poll(texts).toContain('123456');
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
    }
  });
}
