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
  start: { before: [], run: () => startRide(undefined, 500) },
  pause: { before: ['start'], run: () => press('PauseRiding') },
  resume: { before: ['start', 'pause'], run: () => press('ResumeRiding') },
  end: { before: ['start'], run: () => press('EndRiding') },
} as const;
type Operation = keyof typeof OPERATIONS;

const SLOW: Partial<Fault> = { delay: 8000 };
const OFFLINE: Partial<Fault> = { drop: 'before' };
const NETWORK = ['Pleaes check your network'];

const ridesPaid = () => serviceWorld().state.riders.find(({ id }) => id === RIDER)?.rides.length ?? 0;

test.each<[Operation, string, Partial<Fault>, string, string[]]>([
  ['start', 'slow', SLOW, 'RIDING', []],
  ['pause', 'slow', SLOW, 'PAUSE', []],
  ['resume', 'slow', SLOW, 'RIDING', []],
  ['end', 'slow', SLOW, 'no ride', []],
  ['start', 'offline', OFFLINE, 'no ride', NETWORK],
  ['pause', 'offline', OFFLINE, 'RIDING', NETWORK],
  ['resume', 'offline', OFFLINE, 'PAUSE', NETWORK],
  ['end', 'offline', OFFLINE, 'RIDING', NETWORK],
])('%s, %s: the rider knows where he stands, and pays once', async (operation, _network, fault, state, texts) => {
  for (const step of OPERATIONS[operation].before) await OPERATIONS[step].run();
  await pass();
  told();
  const paid = ridesPaid();

  const { faults } = serviceWorld().state;
  faults.push({ path: '/', times: 1000, ...fault } as Fault);
  await OPERATIONS[operation].run();
  await pass(20_000);
  faults.length = 0;
  await pass(15_000);
  expect([standing(), told(), isMarked()]).toEqual([{ app: state, service: state }, texts, false]);

  // Whatever went wrong, the buttons work on.
  if (state === 'no ride' && operation === 'start') await startRide();
  if (IsCurrentRiding()) await press('EndRiding');
  await pass(5000);
  expect([standing(), ridesPaid() - paid]).toEqual([{ app: 'no ride', service: 'no ride' }, 1]);
});
