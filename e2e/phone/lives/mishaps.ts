/** What may happen to a rider and his phone. */
import { AFTERWARDS } from '../../../src/api/agreed';
import type { Question } from '../types';
import { QUESTIONS } from './kinds';
import type { Event } from './life';

const SECOND = 1000;
export const MINUTE = 60 * SECOND;

/** How a request may fail. */
export const FAULTS = [
  { delay: 3 * SECOND },
  { delay: 25 * SECOND },
  { code: 1, message: 'No' },
  { status: 500 },
  { drop: 'before', forGood: true },
  { drop: 'after', forGood: true },
  { drop: 'late', delay: AFTERWARDS - 2 * SECOND, forGood: true },
];
/** What another document turns on or off. */
const SWITCHES = [
  { 'SERVER_INFO^check_parking_photo': false },
  { 'SERVER_INFO^check_parking_photo_delay_in_minute': 1 },
  { 'SERVER_INFO^ble_connect^after_taking_parking_photo^use': true },
  { 'SERVER_INFO^ble_connect^PAUSE_RIDING^use_ble': true, 'SERVER_INFO^ble_connect^RESUME_RIDING^use_ble': true },
  { 'SERVER_INFO^towaway_zone^isReadTowawayZone': false },
  { 'SERVER_INFO^show_riding_guide^KR^show': false },
];

const messageOf = (data: object) => ({
  request: { identifier: JSON.stringify(data), trigger: { type: 'push' }, content: { title: null, body: null, data } },
});

export const MISHAPS: Record<string, Event> = {
  'a request fails': {
    often: 8,
    with(pick, { kind }) {
      const name = pick(kind.requests);
      // The service refuses neither questions nor photos.
      return {
        name,
        ...pick(/^(GET|FETCH|ADD_PARKING)/.test(name) ? FAULTS.filter((one) => !('code' in one)) : FAULTS),
      };
    },
    run: ({ service }, fault) => service.tester('faults', fault),
  },
  'the line breaks': { often: 2, run: ({ phone }) => void (phone.device.isOffline = true) },
  'there is no network': { often: 2, run: ({ phone }) => phone.loseNetwork() },
  'the line is back': { often: 3, run: ({ phone }) => phone.device.isOffline === true && phone.findNetwork() },
  'the line is slow': {
    often: 2,
    with: (pick) => pick([30, 400, 3000]),
    run: ({ phone }, latency) => void (phone.device.latency = latency),
  },
  'another phone of his': {
    often: 2,
    with: (pick) => pick(['start', 'pause', 'resume', 'complete']),
    run: (rider, change) => rider.changeElsewhere(change),
  },
  'his login ends': { often: 1, run: ({ account }) => account && void (account.loggedIn = false) },
  'another document is published': {
    often: 2,
    with: (pick) => pick(SWITCHES),
    run: ({ service }, set) => service.tester('documents', { type: 'live', set }),
  },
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
      asks: pick([[], [], [pick(QUESTIONS)]]),
      refuses: pick([[], QUESTIONS]),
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
  'positions are turned off': {
    often: 1,
    with: (pick) => pick([true, false]),
    run: ({ phone, os }, isPlaceOff) => os === 'android' && void (phone.device.isPlaceOff = isPlaceOff),
  },
  'he is underground': {
    often: 2,
    with: (pick) => pick([true, false]),
    run: ({ phone }, isUnderground) => void (phone.device.isUnderground = isUnderground),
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
