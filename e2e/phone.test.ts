import { expect, test } from './journey';
import { startPhone } from './phone/phone';

for (const os of ['android', 'ios'] as const) {
  test(`the bundle for ${os} starts up to the home, with what only the service knows`, async ({ site }) => {
    const phone = startPhone(os, site.service);
    try {
      await expect
        .poll(() => phone.texts().join(), { message: phone.faults.join('\n') })
        .toMatch(/Ride with a helmet|Park where others can pass/);
      expect(phone.texts()).toEqual(
        expect.arrayContaining(['Start', 'Service Guide', 'Customer Center', 'Sign Up/In']),
      );
      expect(phone.faults).toEqual([]);
    } finally {
      phone.stop();
    }
  });
}
