import type { Fault } from '../../service/world';
import { ExcuteAppFunction, IsValidAppFunction } from '../foundation/appFunctions';
import { IsCurrentRiding } from '../foundation/rideStore';
import {
  answer,
  isMarked,
  newDay,
  pass,
  prepareRider,
  RIDER,
  sendCopies,
  serviceWorld,
  standing,
  startRide,
  told,
} from './fixture';

beforeAll(prepareRider);
beforeEach(newDay);

const press = async (name: string) => {
  ExcuteAppFunction(name);
  await pass(500);
  if (IsValidAppFunction('DoOperation')) await answer('DoOperation');
};

const OPERATIONS = {
  start: { name: 'START_RIDING', before: [], run: () => startRide(undefined, 500) },
  pause: { name: 'PAUSE_RIDING', before: ['start'], run: () => press('PauseRiding') },
  resume: { name: 'RESUME_RIDING', before: ['start', 'pause'], run: () => press('ResumeRiding') },
  end: { name: 'END_RIDING', before: ['start'], run: () => press('EndRiding') },
} as const;
type Operation = keyof typeof OPERATIONS;

/** What happens to every request, or to the one of the operation alone. */
const SLOW: Partial<Fault> = { path: '/', times: 1000, delay: 8000 };
const OFFLINE: Partial<Fault> = { path: '/', times: 1000, drop: 'before' };
const LOST_THERE: Partial<Fault> = { times: 1, drop: 'before' };
const LOST_BACK: Partial<Fault> = { times: 1, drop: 'after' };
const DONE_LATE: Partial<Fault> = { times: 1, drop: 'late', delay: 4000 };
/** The first one has gone through, so the service refuses the one that the browser sends after it. */
const COPY_REFUSED: Partial<Fault>[] = [LOST_BACK, { times: 1, code: 1, message: 'Not possible' }];

const unclear = (name: string) => [expect.stringMatching(new RegExp(`^No answer yet\\nChecking whether .*${name}`))];
const NETWORK = ['Pleaes check your network'];

const ridesPaid = () => serviceWorld().state.riders.find(({ id }) => id === RIDER)?.rides.length ?? 0;

test.each<[Operation, string, Partial<Fault> | Partial<Fault>[], string, unknown[]]>([
  ['start', 'slow', SLOW, 'RIDING', []],
  ['pause', 'slow', SLOW, 'PAUSE', []],
  ['resume', 'slow', SLOW, 'RIDING', []],
  ['end', 'slow', SLOW, 'no ride', []],
  ['start', 'offline', OFFLINE, 'no ride', unclear('begun')],
  ['pause', 'offline', OFFLINE, 'RIDING', NETWORK],
  ['resume', 'offline', OFFLINE, 'PAUSE', unclear('unlocked')],
  ['end', 'offline', OFFLINE, 'RIDING', NETWORK],
  ['start', 'lost on the way there', LOST_THERE, 'no ride', unclear('begun')],
  ['pause', 'lost on the way there', LOST_THERE, 'RIDING', unclear('locked')],
  ['resume', 'lost on the way there', LOST_THERE, 'PAUSE', unclear('unlocked')],
  ['end', 'lost on the way there', LOST_THERE, 'RIDING', unclear('ended')],
  ['start', 'lost on the way back', LOST_BACK, 'RIDING', []],
  ['pause', 'lost on the way back', LOST_BACK, 'PAUSE', []],
  ['resume', 'lost on the way back', LOST_BACK, 'RIDING', []],
  ['end', 'lost on the way back', LOST_BACK, 'no ride', []],
  ['start', 'done late', DONE_LATE, 'RIDING', []],
  ['pause', 'done late', DONE_LATE, 'PAUSE', []],
  ['resume', 'done late', DONE_LATE, 'RIDING', []],
  ['end', 'done late', DONE_LATE, 'no ride', []],
  ['start', 'sent twice', COPY_REFUSED, 'RIDING', []],
  ['pause', 'sent twice', COPY_REFUSED, 'PAUSE', []],
  ['resume', 'sent twice', COPY_REFUSED, 'RIDING', []],
  ['end', 'sent twice', COPY_REFUSED, 'no ride', []],
  // The page with which a hotel's network asks for a login of its own.
  ['end', 'sent away by another server', { times: 1, status: 401 }, 'RIDING', unclear('ended')],
])('%s, %s: the rider knows where he stands, and pays once', async (operation, _network, fault, state, texts) => {
  for (const step of OPERATIONS[operation].before) await OPERATIONS[step].run();
  await pass();
  told();
  const paid = ridesPaid();

  const { faults } = serviceWorld().state;
  if (fault === COPY_REFUSED) sendCopies();
  for (const one of [fault].flat()) {
    faults.push({ ...(!one.path && { name: OPERATIONS[operation].name }), ...one } as Fault);
  }
  await OPERATIONS[operation].run();
  await pass(10_000);
  // On a slow line the question comes late.
  if (IsValidAppFunction('DoOperation')) await answer('DoOperation');
  await pass(10_000);
  faults.length = 0;
  await pass(15_000);
  expect([standing(), told(), isMarked()]).toEqual([{ app: state, service: state }, texts, false]);

  // Whatever went wrong, the buttons work on.
  if (state === 'no ride' && operation === 'start') await startRide();
  if (IsCurrentRiding()) await press('EndRiding');
  await pass(5000);
  expect([standing(), ridesPaid() - paid]).toEqual([{ app: 'no ride', service: 'no ride' }, 1]);
});
