/**
 * One random life of a rider and his phone. Two tables say what he may do and what may happen to him, a third one what has to be
 * true after a quiet minute. Each step is written down, so that a life can be played again.
 */
import { chance, createClock } from '../clock';
import { openService } from '../service';
import type { Os, Question } from '../types';
import { Rider } from './rider';

type Step = { what: string; with: any; wait: number };
export type Life = { seed: number; os: Os; mobile: string; form?: 'lean' | 'texts'; rides?: boolean; steps: Step[] };

type Pick = <Value>(from: readonly Value[]) => Value;
type Event = {
  /** How often it comes, beside the others. */
  often: number;
  with?: (pick: Pick, rider: Rider) => unknown;
  /** `false` where it was not possible. */
  run: (rider: Rider, given: any) => unknown;
};

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const VEHICLES = ['123456', '123456', '123457', '123458', '100000', '100001', '100003', '130002', '123461', '999999'];
const HOME = { latitude: 37.49737, longitude: 127.027722 };

/** How gladly a rider presses something; anything else once in a while. */
const LIKES: [words: RegExp, often: number][] = [
  [/Log ?out|Delete|Withdraw/i, 0],
  [/^(QR Scan Ride|Start Ride|Take Photo|Home|Maybe next time)$/, 20],
  [/^(End|Lock|Unlock)$/, 6],
  [/^(OK|Agree|Confirm|Continue|Yes|Start|Enter Number|Got it)/, 5],
  [/^(Back|Cancel|Close|Exit|Open Map|Close Map)$/, 2],
  [/Chat|Call|Insurance|Guide|Notice|Customer Center|Menu/, 0.15],
  [/./, 0.6],
];
const likingOf = (words: string) => LIKES.find(([one]) => one.test(words))?.[1] ?? 0;

/** What a rider may do. */
const DOINGS: Record<string, Event> = {
  press: {
    often: 60,
    with: (pick, rider) => {
      const words = rider.buttons().flatMap((one) => (one.isField ? [] : [one.words]));
      return pick(words.flatMap((one) => Array<string>(Math.ceil(likingOf(one) * 7)).fill(one)));
    },
    run: (rider, words) => rider.press(words),
  },
  'press twice': {
    often: 4,
    with: (pick, rider) => ({ words: DOINGS.press!.with!(pick, rider), after: pick([60, 250, 350, 1200]) }),
    async run(rider, { words, after }) {
      if (!(await rider.press(words))) return false;
      await rider.phone.wait(after);
      return rider.press(words);
    },
  },
  type: { often: 60, run: (rider) => rider.fill() },
  scan: { often: 60, with: (pick) => pick(VEHICLES), run: (rider, vehicle) => rider.scan(vehicle) },
  'press the back key': { often: 3, run: (rider) => rider.os === 'android' && rider.isHere && rider.phone.back() },
  'leave the app': { often: 4, run: (rider) => rider.isHere && rider.leave() },
  'come back': { often: 12, run: (rider) => !(rider.isHere && rider.hasScreen) && rider.comeBack() },
  'go to': {
    often: 3,
    with: (pick) =>
      pick([
        HOME,
        { latitude: 37.4981, longitude: 127.0281 },
        { latitude: 37.501, longitude: 127.0315 },
        { latitude: 37.5075, longitude: 127.025 },
        { latitude: 37.52, longitude: 127.08 },
      ]),
    run: ({ phone }, place) => void (phone.device.place = place),
  },
};

const REQUESTS = [
  'START_RIDING',
  'PAUSE_RIDING',
  'RESUME_RIDING',
  'END_RIDING',
  'GET_CURRENT_RIDING',
  'GET_VEHICLE_INFO',
  'GET_MY_RIDING_LIST',
  'GET_ACCOUNT_INFO',
  'ADD_PARKING',
  'CHANGE_SPEED_MODE',
];
const FAULTS = [
  { delay: 3 * SECOND },
  { delay: 25 * SECOND },
  { code: 1, message: 'No' },
  { status: 500 },
  { drop: 'before', forGood: true },
  { drop: 'after', forGood: true },
  { drop: 'late', delay: 12 * SECOND, forGood: true },
];
const PERMISSIONS: Question[] = ['place', 'camera', 'push'];

/** What may happen to him. */
const MISHAPS: Record<string, Event> = {
  'a request fails': {
    often: 8,
    with: (pick) => ({ name: pick(REQUESTS), ...pick(FAULTS) }),
    run: ({ service }, fault) => service.tester('faults', fault),
  },
  'the line breaks': { often: 2, run: ({ phone }) => void (phone.device.isOffline = true) },
  'the line is back': { often: 3, run: ({ phone }) => phone.device.isOffline === true && phone.findNetwork() },
  'the line is slow': {
    often: 2,
    with: (pick) => pick([30, 400, 3000]),
    run: ({ phone }, latency) => void (phone.device.latency = latency),
  },
  'his login ends': { often: 1, run: ({ account }) => void (account.loggedIn = false) },
  'the system takes the screen': {
    often: 3,
    run(rider) {
      rider.leave();
      if (rider.os === 'android') rider.phone.hideScreen();
      rider.hasScreen = false;
    },
  },
  'the app ends': {
    often: 2,
    with: (pick) => ({
      after: pick([100, 30 * SECOND]),
      asks: pick([[], [], [pick(PERMISSIONS)]]),
      refuses: pick([[], PERMISSIONS]),
    }),
    async run(rider, { after, asks, refuses }) {
      rider.phone.stop();
      await rider.phone.wait(after);
      const { permissions } = rider.phone.device;
      for (const one of asks as Question[]) permissions[one] = 'undetermined';
      await rider.start({ refuses });
    },
  },
  'the phone sleeps': {
    often: 2,
    with: (pick) => pick([5 * SECOND, MINUTE, 30 * MINUTE]),
    async run(rider, time) {
      rider.leave();
      await rider.phone.wait(SECOND);
      rider.phone.sleep();
      await rider.phone.wait(time);
      rider.phone.wake();
      rider.comeBack();
    },
  },
  'no room is left': {
    often: 1,
    with: (pick) => pick([true, false]),
    run: ({ phone }, isFull) => void (phone.device.isFull = isFull),
  },
  'the date is set': {
    often: 1,
    with: (pick) => pick([0, 24 * 60 * MINUTE, -24 * 60 * MINUTE]),
    run: ({ phone }, dateAhead) => void (phone.device.dateAhead = dateAhead),
  },
  'a message comes': {
    often: 2,
    with: (pick) => pick([{ menuKey: 'AllNoticeList' }, { pushTitle: 'News', message: 'Hello' }]),
    run: ({ phone }, data) => phone.emit('onDidReceiveNotification', messageOf(data)),
  },
  'a message is tapped': {
    often: 2,
    with: (pick) =>
      pick([{ menuKey: 'AllNoticeList' }, { action: 'POPUP', properties: '{"popupKey":"END_RIDING_POPUP"}' }]),
    run(rider, data) {
      rider.phone.emit('onDidReceiveNotificationResponse', {
        actionIdentifier: 'default',
        notification: messageOf(data),
      });
      rider.comeBack();
    },
  },
};

const EVENTS = { ...DOINGS, ...MISHAPS };

const messageOf = (data: object) => ({
  request: { identifier: JSON.stringify(data), trigger: { type: 'push' }, content: { title: null, body: null, data } },
});

const isIn = ({ phone }: Rider): boolean => phone.take('IsLoggedIn')();

/** What has to be true after a quiet minute. */
const TRUTHS: Record<string, (rider: Rider) => boolean> = {
  'nothing was thrown': ({ phone }) => phone.faults.length === 0,
  'app and service agree on his ride': (rider) =>
    !isIn(rider) || rider.phone.take('IsCurrentRiding')() === (rider.ride !== undefined),
  'app and service agree on the lock': (rider) =>
    !isIn(rider) || rider.phone.take('IsVehiclePaused')() === (typeof rider.ride?.lockedAt === 'number'),
  'who rides sees his ride on the home': ({ ride, phone }) =>
    !ride || phone.take('GetLastRouteName')() !== 'Main' || phone.shows('OperatingCard'),
};

const START = Date.UTC(2027, 2, 4);
const LENGTH = 30;

/** Without steps: those come while it is played for the first time. */
export function newLife(seed: number): Life {
  const random = chance(seed);
  const pick: Pick = (from) => from[Math.floor(random() * from.length)]!;
  return {
    seed,
    os: pick(['android', 'ios']),
    mobile: pick(['01012345678', '01012345678', '01000000004']),
    form: pick([undefined, undefined, 'lean', 'texts'] as const),
    rides: pick([true, false]),
    steps: [],
  };
}

/** Tells what was not true in the end. */
export async function play(life: Life, tell: (text: string, rider: Rider) => unknown = () => {}) {
  const service = openService(createClock(START, life.seed));
  const { clock, world } = service;
  const rider = new Rider(service, life.os, life.mobile);
  const { phone } = await rider.start();
  await phone.see('Start');
  await phone.logIn(life.mobile);
  world.state.form = life.form;
  if (life.rides) {
    phone.startRide();
    await phone.until(() => phone.shows('OperatingCard'));
  }
  for await (const { what, with: how, wait } of life.steps.length ? again(life, rider) : forTheFirstTime(life, rider)) {
    await clock.wait(wait);
    await tell(`${what} ${JSON.stringify(how) ?? ''}`, rider);
  }

  world.state.faults.length = 0;
  Object.assign(rider.phone.device, { isFull: false, latency: 30, dateAhead: 0, place: HOME });
  rider.phone.findNetwork();
  rider.comeBack();
  await clock.wait(MINUTE);
  await tell('a quiet minute', rider);
  const wrong = Object.keys(TRUTHS).filter((truth) => !TRUTHS[truth]!(rider));
  const way = await rider.getOn(() => !rider.ride && rider.phone.take('IsScannerShown')());
  if (way) wrong.push(`he can end his ride and scan the next vehicle: ${way}`);
  await tell('then he wants to ride on', rider);
  rider.phone.stop();
  return { wrong };
}

async function* again(life: Life, rider: Rider): AsyncGenerator<Step> {
  for (const step of life.steps) {
    await EVENTS[step.what]!.run(rider, step.with);
    yield step;
  }
}

async function* forTheFirstTime(life: Life, rider: Rider): AsyncGenerator<Step> {
  const random = chance(life.seed + 1);
  const pick: Pick = (from) => from[Math.floor(random() * from.length)]!;
  const names = Object.entries(EVENTS).flatMap(([name, { often }]) => Array<string>(often).fill(name));
  while (life.steps.length < LENGTH && !rider.phone.faults.length) {
    const what = pick(names);
    const how = EVENTS[what]!.with?.(pick, rider);
    const step = { what, with: how, wait: pick([200, 700, 1500, 3000, 6000, 15_000]) };
    if ((await EVENTS[what]!.run(rider, how)) === false) continue;
    life.steps.push(step);
    yield step;
  }
}
