/**
 * What keeps a phone awake while its rider does nothing: how often the app sets about something by itself in a minute, and how
 * often it asks the service. The minutes pass on a clock of their own, so that no other program matters.
 */
import { createClock } from '../../e2e/phone/clock';
import { startPhone, type Phone } from '../../e2e/phone/phone';
import { openService } from '../../e2e/phone/service';
import type { Os } from '../../e2e/phone/types';
import { build } from '../build';
import { say } from './shared/compare';

const MINUTE = 60_000;

/** One after the other, with what each may cost at most. */
const SCENES: [name: string, most: { works: number; requests: number }, go: (phone: Phone) => unknown][] = [
  ['The home', { works: 300, requests: 1 }, () => {}],
  ['The home below another page', { works: 10, requests: 1 }, (phone) => phone.tap('Notice')],
  ['The home in the pocket', { works: 10, requests: 0 }, (phone) => (phone.command('GoMain'), phone.leave())],
  ['The map', { works: 10, requests: 1 }, (phone) => (phone.comeBack(), phone.tap('Check on Map'))],
  ['The scanner', { works: 300, requests: 1 }, (phone) => (phone.command('GoMain'), phone.tap('QR Scan Ride'))],
  ['A ride', { works: 60, requests: 2 }, (phone) => (phone.command('GoMain'), phone.startRide())],
  ['A ride in the pocket', { works: 60, requests: 1 }, (phone) => phone.leave()],
  ['A ride on the map', { works: 60, requests: 2 }, (phone) => (phone.comeBack(), phone.tap('Open Map'))],
  [
    'A locked ride',
    { works: 60, requests: 2 },
    async (phone) => {
      await phone.tap('Close Map');
      await phone.tap('Lock');
      await phone.see('Want to Lock temporarily?');
      await phone.tap('Lock');
      await phone.see('Pausing');
    },
  ],
];

async function measure(os: Os): Promise<void> {
  await build({ platform: os, development: false });
  const clock = createClock();
  let works = 0;
  const { later } = clock;
  clock.later = (run, ms) => later(() => (works++, run()), ms);
  const service = openService(clock);
  const phone = await startPhone(os, service);
  await phone.see('Start');
  await phone.logIn('01012345678');
  for (const [name, most, go] of SCENES) {
    await go(phone);
    // What has just opened has its own to do.
    await phone.wait(15_000);
    works = 0;
    const { lastReceived } = service.world;
    await phone.wait(MINUTE);
    const requests = service.world.lastReceived - lastReceived;
    const isGood = works <= most.works && requests <= most.requests;
    say(isGood, `${name}, ${os}: ${works} times at work a minute (at most ${most.works}), ${requests} requests`);
  }
  phone.stop();
}

async function main(): Promise<void> {
  for (const os of ['android', 'ios'] as const) await measure(os);
}

void main();
