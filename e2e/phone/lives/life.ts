/**
 * What may come in a random life of a rider and his phone. Two tables say what he may do and what may happen to him, two others
 * what has to be true after a quiet minute, and once he has done what he can to end his ride.
 */
import type { Question } from '../types';
import type { Rider } from './rider';

export type Choose = <Value>(from: readonly Value[]) => Value;
type Event = {
  /** How often it comes, beside the others. */
  often: number;
  with?: (pick: Choose, rider: Rider) => unknown;
  /** `false` where it was not possible. */
  run: (rider: Rider, given: any) => unknown;
};
type Truths = Record<string, (rider: Rider) => boolean>;

const SECOND = 1000;
export const MINUTE = 60 * SECOND;
const VEHICLES = ['123456', '123456', '123457', '123458', '100000', '100001', '100003', '130002', '123461', '999999'];
export const HOME = { latitude: 37.49737, longitude: 127.027722 };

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
  'go back': { often: 3, run: (rider) => rider.goBack() },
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
  'another phone of his': {
    often: 2,
    with: (pick) => pick(['pause', 'resume', 'complete']),
    run: (rider, change) => rider.changeElsewhere(change),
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
  'Bluetooth goes': {
    often: 2,
    with: (pick) => pick(['on', 'off', 'silence']),
    run: ({ phone }, state) => phone.device.bluetooth !== undefined && phone.setBluetooth(state),
  },
  'he is called': {
    often: 2,
    run(rider) {
      if (!rider.isHere) return false;
      if (rider.os === 'android') return rider.leave();
      rider.phone.emit('appStateDidChange', { app_state: 'inactive' });
      rider.isHere = false;
      return true;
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

export const EVENTS = { ...DOINGS, ...MISHAPS };

const messageOf = (data: object) => ({
  request: { identifier: JSON.stringify(data), trigger: { type: 'push' }, content: { title: null, body: null, data } },
});

const isIn = ({ phone }: Pick<Rider, 'phone'>): boolean => phone.take('IsLoggedIn')();
const isLocked = ({ phone }: Rider): boolean => phone.take('IsVehiclePaused')();
/** The service took his lock, or the phone turned it itself, and the app says that it can be opened. */
const isShownLocked = (rider: Rider): boolean => isLocked(rider) || rider.phone.take('IsVehicleClosed')();

/** What the end of a ride asks for at once, and some more. Whoever asks again and again is far above. */
const REQUESTS_A_MINUTE = 30;

/** What has to be true after a quiet minute. */
export const AT_REST: Truths = {
  'nothing was thrown': ({ phone }) => phone.faults.length === 0,
  'app and service agree on his ride': (rider) =>
    !isIn(rider) || rider.phone.take('IsCurrentRiding')() === (rider.ride !== undefined),
  'app and service agree on the lock': (rider) =>
    !isIn(rider) || !rider.ride || isLocked(rider) === (rider.ride.lockedAt !== null),
  'a vehicle that stands locked shows so': (rider) =>
    !isIn(rider) || !rider.ride || !rider.service.locks.get(rider.ride.vehicle) || isShownLocked(rider),
  'who rides sees his ride on the home': ({ ride, phone }) =>
    !ride || phone.take('GetLastRouteName')() !== 'Main' || phone.shows('OperatingCard'),
  'the app rests as well': ({ service: { world, clock } }) =>
    world.received.filter(({ time }) => time > clock.now() - MINUTE).length <= REQUESTS_A_MINUTE,
};

/** What has to be true once he has pressed all that leads on. */
export const IN_THE_END: Truths = {
  'his ride is over': ({ ride }) => !ride,
  // Who has signed up by a mistyped number has no card yet.
  'he can scan the next vehicle': ({ phone, account }) =>
    phone.take('IsScannerShown')() || (isIn({ phone }) && phone.take('GetUserId')() !== account.id),
  'no vehicle stands open without a rider': ({ service: { locks, world } }) =>
    [...locks].every(([no, isShut]) => isShut || world.state.running.some(({ vehicle }) => vehicle === no)),
  'the photo that he took has come': ({ hasPhoto, service: { world } }) =>
    !hasPhoto || Object.values(world.state.vehicles).some(({ photo }) => photo),
};
