import { writeFileSync } from 'node:fs';
import { expect, test as base } from '@playwright/test';
import { paint } from './paint';
import { startPhone, type Phone } from './phone';
import { openService, type Service } from './service';
import type { Device, Os } from './types';

export { expect };

export type Start = (os: Os, given?: Partial<Device>) => Promise<Phone>;

/** Each journey has a service of its own, and its phones end with it. One that fails leaves a picture of each phone. */
export const test = base.extend<{ service: Service; start: Start }>({
  // Playwright wants to read here which others it needs.
  service: async ({ browserName: _ }, run) => run(openService()),
  start: async ({ service }, run, info) => {
    const phones: Phone[] = [];
    await run(async (os, given) => {
      const phone = await startPhone(os, service, given);
      phones.push(phone);
      return phone;
    });
    for (const [place, phone] of phones.entries()) {
      phone.stop();
      if (info.status === info.expectedStatus) {
        expect.soft(phone.faults).toEqual([]);
        continue;
      }
      const picture = await paint(phone.placed(), phone.device, phone.keyboard(), service.load);
      writeFileSync(info.outputPath(`phone-${place + 1}.png`), picture.toBuffer('image/png'));
    }
  },
});

/** Puts the rider of a started phone on the road. */
export async function ride(phone: Phone): Promise<void> {
  await phone.see('Start');
  await phone.logIn('01012345678');
  phone.startRide();
  await phone.until(() => phone.shows('OperatingCard') && !phone.take('IsProcessingOperation')());
  await phone.rest();
}
