import type { Fault } from '../../service/world';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import type { AnyRecord } from '../foundation/values';
import { appState } from '../platform/appState';
import type { AppStateName } from '../platform/appState/types';
import { notifications } from '../platform/notifications';
import {
  askForRide,
  command,
  fault,
  newDay,
  pass,
  prepareRider,
  sent,
  serviceWorld,
  standing,
  startRide,
  told,
} from './fixture';

type Follower = (state: AppStateName) => void;
const followers = new Set<Follower>();
jest.spyOn(appState, 'onChange').mockImplementation((follower) => {
  followers.add(follower);
  return () => void followers.delete(follower);
});
const state = jest.spyOn(appState, 'current');
const turn = (next: AppStateName) => {
  state.mockReturnValue(next);
  for (const follower of Array.from(followers)) follower(next);
};

/** What the phone shows or is going to show, by name. */
const set = new Map<string, { title: string; from: number }>();
jest
  .spyOn(notifications, 'show')
  .mockImplementation((name, { title }, after = 0) => void set.set(name, { title, from: Date.now() + after }));
jest.spyOn(notifications, 'withdraw').mockImplementation((name) => void set.delete(name));
const shown = () => Array.from(set.values()).flatMap(({ title, from }) => (from <= Date.now() ? [title] : []));

const findRider = (ms: number, isFound = true) =>
  SetAppFunction('CheckLocationPermission', ({ locationDetectFn, failedFn }: AnyRecord) => {
    setTimeout(() => (isFound ? locationDetectFn() : failedFn()), ms);
  });

beforeAll(prepareRider);
beforeEach(async () => {
  turn('active');
  findRider(0);
  await newDay();
});

/** He puts the phone away before anybody can have answered. */
async function pressAndLeave(name: string) {
  ExcuteAppFunction(name);
  await pass(150);
  ExcuteAppFunction('DoOperation');
  turn('background');
}

const ENDS_NOT = 'Your ride goes on';
const MAY_GO_ON = 'Your ride may still be going on';

test.each<{
  name: string;
  press?: string;
  isFound?: boolean;
  faults: [string, Partial<Fault>][];
  shows: string[];
  reads: string[];
}>([
  {
    name: 'an end that never arrived',
    faults: [['END_RIDING', { drop: 'before' }]],
    shows: [ENDS_NOT],
    reads: [`${ENDS_NOT}\nPlease end it again`],
  },
  {
    name: 'a lock that never arrived',
    press: 'PauseRiding',
    faults: [['PAUSE_RIDING', { drop: 'before' }]],
    shows: ['The vehicle is not locked'],
    reads: ['The vehicle is not locked\nPlease try again'],
  },
  {
    name: 'an end that is refused',
    faults: [['END_RIDING', { code: 1, message: 'Not here' }]],
    shows: [ENDS_NOT],
    reads: ['Not here'],
  },
  {
    name: 'an end that never went out',
    isFound: false,
    faults: [],
    shows: [ENDS_NOT],
    reads: ['Please enable GPS permission\n to use the service'],
  },
  { name: 'an end without an answer', faults: [['END_RIDING', { drop: 'after' }]], shows: [], reads: [] },
  {
    name: 'a lock that nobody can tell of for a while',
    press: 'PauseRiding',
    faults: [
      ['PAUSE_RIDING', { drop: 'after' }],
      ['GET_CURRENT_RIDING', { drop: 'before', times: 2 }],
    ],
    shows: [],
    reads: [],
  },
])('what becomes of $name reaches a rider who has put the phone away', async (row) => {
  const { press = 'EndRiding', faults, shows, reads } = row;
  await startRide();
  // Indoors it takes a while.
  findRider(3000, row.isFound);
  for (const [name, what] of faults) fault(name, what);
  await pressAndLeave(press);
  await pass(5 * 60_000);
  expect([shown(), told()]).toEqual([shows, []]);
  turn('active');
  await pass();
  expect([shown(), told()]).toEqual([[], reads]);
});

test('a phone that can ask nobody says that the end is open, until it knows', async () => {
  await startRide();
  fault('END_RIDING', { drop: 'before' });
  fault('GET_CURRENT_RIDING', { drop: 'before', times: 1000 });
  await pressAndLeave('EndRiding');
  await pass(60_000);
  expect(shown()).toEqual([]);
  await pass(60_000);
  expect(shown()).toEqual([MAY_GO_ON]);
  turn('active');
  await pass();
  expect([shown(), told()]).toEqual([[], ['No answer yet\nChecking whether your ride has ended']]);
});

test.each([
  ['ends', 1],
  ['turns out to be over', 0],
])('the phone may stop the app before the end has gone out; a ride that %s needs no notification', async (_, ends) => {
  // Nobody asks the service what it costs to end there.
  await startRide('100001');
  await command('PauseRiding');
  // Right after a change the service may not know of it yet.
  await pass(10_000);
  if (ends === 0) serviceWorld().state.running = [];
  // A vehicle that stands locked is asked about first.
  fault('GET_CURRENT_RIDING', { delay: 2000 });
  await pressAndLeave('EndRiding');
  expect([sent('END_RIDING'), Array.from(set.values(), ({ title }) => title)]).toEqual([[], [MAY_GO_ON]]);
  await pass(5000);
  expect([standing().app, set.size, sent('END_RIDING').length]).toEqual(['no ride', 0, ends]);
});

test('what no longer holds when he is back is not told', async () => {
  await startRide();
  fault('END_RIDING', { code: 1, message: 'Not here' });
  await pressAndLeave('EndRiding');
  await pass(10_000);
  serviceWorld().state.running = [];
  await askForRide();
  turn('active');
  expect([standing().app, told()]).toEqual(['no ride', []]);
});
