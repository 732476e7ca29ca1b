import type { Fault } from '../../service/world';
import { COUPON_SELECTOR_KEY, GetCurOperatingOption, SetCurOperatingOption } from '../api/operatingOptions';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { IsVehicleClosed } from '../foundation/rideStore';
import type { AnyRecord } from '../foundation/values';
import type { Behaviour } from '../platform/vehicle/simulated';
import {
  answer,
  command,
  fault,
  isMarked,
  newDay,
  pass,
  prepareRider,
  questions,
  sent,
  serviceRide,
  serviceWorld,
  standing,
  startRide,
  told,
} from './fixture';
import { WillChangeSpeedMode } from './operating/speedMode';
import { lookUpVehicle } from './scanner/lookUp';

// The phone's Bluetooth and a vehicle that answers as the maker's kit does.
jest.mock('../platform/vehicle', () => {
  const { simulateVehicle } = jest.requireActual('../platform/vehicle/simulated');
  const locked = new Map<string, boolean>();
  const locks = {
    read: (imei: string) => locked.get(imei) ?? true,
    write: (imei: string, isLocked: boolean) => locked.set(imei, isLocked),
  };
  return { ...simulateVehicle(locks), locked };
});
const { behaviour, locked } = jest.requireMock<{ behaviour: Behaviour; locked: Map<string, boolean> }>(
  '../platform/vehicle',
);
const CREDENTIALS = {
  scooter_number: '123456',
  iotImei: '8650',
  macAddress: 'A0:A0:A0:12:34:56',
  deviceKey: 'key',
};

beforeAll(prepareRider);
beforeEach(async () => {
  await newDay();
  SetLocalCacheValue('BleConnectionInfo', CREDENTIALS);
  behaviour.silent = [];
});

const FAILED_END = 'End ride failed\nPlease try again';
const GOES_ON = 'Your ride goes on\nPlease end it again';
const unclear = (what: string) => `No answer yet\nChecking whether ${what}`;
/** Until then the service may be at work on a request that got no answer. */
const AT_WORK = 75_000;

const both = (state: string) => ({ app: state, service: state });

const isOpen = () => locked.get(CREDENTIALS.iotImei) === false;

interface Row {
  name: string;
  faults?: [string, Partial<Fault>][];
  state: string;
  told?: string[];
  asked?: string[];
}

const arrange = (faults: Row['faults'] = []) => faults.forEach(([name, what]) => fault(name, what));

function expectAfterwards({ state, told: texts = [], asked = [] }: Row) {
  expect(standing()).toEqual(both(state));
  expect([told(), questions(), isMarked()]).toEqual([texts, asked, false]);
}

const DOWN: [string, Partial<Fault>] = ['GET_CURRENT_RIDING', { drop: 'before' }];

test.each<Row & { number?: string; result: unknown }>([
  { name: 'answered', state: 'RIDING', result: true },
  { name: 'lost on the way back', faults: [['START_RIDING', { drop: 'after' }]], state: 'RIDING', result: true },
  { name: 'answered too late', faults: [['START_RIDING', { delay: 61_000 }]], state: 'RIDING', result: true },
  {
    name: 'lost on the way there',
    faults: [['START_RIDING', { drop: 'before' }]],
    state: 'no ride',
    result: 10_000,
    told: [unclear('your ride has begun'), 'Your ride has not begun\nPlease try again'],
  },
  {
    name: 'refused',
    number: '100003',
    state: 'no ride',
    result: 'U-0006',
    told: ['Please register a payment method first.'],
  },
  {
    name: 'without an order',
    number: '100005',
    state: 'no ride',
    result: 10_004,
    told: ['Your ride has not begun\nPlease try again'],
  },
])('start, $name', async ({ number, result, ...row }) => {
  locked.clear();
  arrange(row.faults);
  expect(await startRide(number, 75_000)).toEqual([result]);
  expectAfterwards(row);
  expect(isOpen()).toBe(row.state === 'RIDING');
});

test('a vehicle that stays locked after the start is unlocked by the service, if the rider wants it', async () => {
  behaviour.silent = ['unlock'];
  await startRide(undefined, 20_000);
  expect(questions()).toEqual(['resume']);
  await answer('DoOperation');
  expect([sent('RESUME_RIDING').length, isMarked()]).toEqual([1, false]);
});

test('a vehicle that nobody has seen open can be unlocked until it is', async () => {
  behaviour.silent = ['unlock'];
  await startRide(undefined, 20_000);
  await answer('CancelOperation');
  expect(IsVehicleClosed()).toBe(true);
  fault('RESUME_RIDING', { code: 1, message: 'Out of order' });
  await command('ResumeRiding');
  fault('RESUME_RIDING', { drop: 'before' });
  await command('ResumeRiding');
  // The service could not tell him more, so he can try again at once.
  expect([IsVehicleClosed(), told(), isMarked()]).toEqual([true, ['Out of order', 'Pleaes check your network'], false]);
  await command('ResumeRiding');
  expect([IsVehicleClosed(), standing()]).toEqual([false, both('RIDING')]);
});

test('a vehicle can be unlocked whose ride shows only at the next try to start it', async () => {
  fault('START_RIDING', { drop: 'late', delay: 20_000 });
  await startRide(undefined, 22_000);
  expect(await startRide('123457')).toEqual(['S0002']);
  expect([standing(), IsVehicleClosed()]).toEqual([both('RIDING'), true]);
});

test("a vehicle that is scanned during a ride does not take the place of the rider's own", async () => {
  await startRide();
  const successed = jest.fn();
  lookUpVehicle({ itemNumber: '123457', isPicker: false, isOpen: () => true, successed });
  await pass();
  expect([successed.mock.calls.length, GetLocalCacheValue('BleConnectionInfo')]).toEqual([1, CREDENTIALS]);
});

test('an end locks no vehicle that was scanned before the ride came back to the screen', async () => {
  await startRide();
  SetLocalCacheValue('BleConnectionInfo', { ...CREDENTIALS, scooter_number: '123457' });
  await command('EndRiding');
  expect([standing(), sent('END_RIDING')[0].iot_request_type]).toEqual([both('no ride'), 'api']);
});

test.each<Row & { from?: 'PAUSE' }>([
  { name: 'pause answered', state: 'PAUSE', asked: ['pause'] },
  {
    name: 'pause lost on the way back',
    faults: [['PAUSE_RIDING', { drop: 'after' }]],
    state: 'PAUSE',
    asked: ['pause'],
  },
  {
    name: 'pause answered without a place',
    faults: [['PAUSE_RIDING', { response: {} }]],
    state: 'PAUSE',
    asked: ['pause'],
  },
  {
    name: 'pause lost on the way there',
    faults: [['PAUSE_RIDING', { drop: 'before' }]],
    state: 'RIDING',
    asked: ['pause'],
    told: [unclear('the vehicle is locked'), 'The vehicle is not locked\nPlease try again'],
  },
  {
    name: 'pause refused',
    faults: [['PAUSE_RIDING', { code: 1, message: 'Too fast' }]],
    state: 'RIDING',
    asked: ['pause'],
    told: ['Too fast'],
  },
  { name: 'resume answered', from: 'PAUSE', state: 'RIDING', asked: ['resume'] },
  {
    name: 'resume lost on the way back',
    from: 'PAUSE',
    faults: [['RESUME_RIDING', { drop: 'after' }]],
    state: 'RIDING',
    asked: ['resume'],
  },
  {
    name: 'resume lost on the way there',
    from: 'PAUSE',
    faults: [['RESUME_RIDING', { drop: 'before' }]],
    state: 'PAUSE',
    asked: ['resume'],
    told: [unclear('the vehicle is unlocked'), 'The vehicle is still locked\nPlease try again'],
  },
  {
    name: 'resume refused',
    from: 'PAUSE',
    faults: [['RESUME_RIDING', { code: 1, message: 'Out of order' }]],
    state: 'PAUSE',
    asked: ['resume'],
    told: ['Out of order'],
  },
])('$name', async ({ from, ...row }) => {
  await startRide();
  if (from) {
    await command('PauseRiding');
    questions();
  }
  arrange(row.faults);
  await command(from ? 'ResumeRiding' : 'PauseRiding');
  await pass(AT_WORK);
  expectAfterwards(row);
});

test.each<[string, Partial<Fault>, unknown[]]>([
  ['was made without an answer shows', { drop: 'late' }, [true, 'low', []]],
  ['was refused is told', { code: 1, message: 'Not here' }, [false, 'high', ['Not here']]],
  [
    'was lost is followed',
    { drop: 'before' },
    [false, 'high', [unclear('the change was made'), 'The change was not made\nPlease try again']],
  ],
])('a change of the speed that %s', async (_, answer, expected) => {
  await startRide();
  fault('CHANGE_SPEED_MODE', answer);
  const changed = WillChangeSpeedMode({ value: { id: 'low' } });
  await pass(100);
  ExcuteAppFunction('ChangeSpeedMode');
  await pass(AT_WORK);
  expect([await changed, GetCurOperatingOption('riding_speed_mode')?.id, told()]).toEqual(expected);
});

test('a vehicle that the service has released already is not taken for locked', async () => {
  await startRide();
  await command('PauseRiding');
  Object.assign(serviceRide() ?? {}, { lockedAt: null });
  fault('RESUME_RIDING', { code: 1, message: 'Not locked' });
  await command('ResumeRiding');
  expect(standing()).toEqual(both('RIDING'));
});

test('a lock that nobody can tell of is asked about until somebody can', async () => {
  await startRide();
  arrange([['PAUSE_RIDING', { drop: 'after' }], DOWN]);
  await command('PauseRiding');
  expect([standing(), isMarked()]).toEqual([{ app: 'RIDING', service: 'PAUSE' }, true]);
  await pass(5000);
  expect([standing(), told(), isMarked()]).toEqual([both('PAUSE'), [], false]);
});

test('a vehicle that was locked for an end can be unlocked also when the app closes before the answer', async () => {
  await startRide();
  fault('END_RIDING', { delay: 5000 });
  await command('EndRiding');
  expect([isOpen(), IsVehicleClosed()]).toEqual([false, true]);
  await pass(5000);
});

test.each<[string, Partial<Fault>]>([
  ['ble', { drop: 'after' }],
  // It would be open again before the end.
  ['api', { drop: 'late', delay: 50_000 }],
])('a vehicle that may have been unlocked is locked for the end of the ride (%s)', async (type, unlock) => {
  await startRide();
  await command('PauseRiding');
  arrange([
    ['RESUME_RIDING', unlock],
    ['GET_CURRENT_RIDING', { drop: 'before', times: 4 }],
  ]);
  await command('ResumeRiding');
  await pass(12_000);
  await command('EndRiding');
  expect([standing(), isOpen(), sent('END_RIDING')[0].iot_request_type]).toEqual([both('no ride'), false, type]);
});

test('the end of a ride that the service has ended leaves neither ride nor coupon behind', async () => {
  await startRide();
  SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 7 });
  ExcuteAppFunction('EndRiding');
  await pass(300);
  serviceWorld().state.running = [];
  fault('END_RIDING', { code: 1, developer: 'S0011', message: 'Over' });
  await answer('DoOperation');
  expectAfterwards({ name: '', state: 'no ride', told: ['Your ride has ended\nThe receipt is on its way'] });
  expect(GetCurOperatingOption(COUPON_SELECTOR_KEY)).toBeUndefined();
});

test.each<Row>([
  { name: 'answered', state: 'no ride' },
  { name: 'lost on the way back', faults: [['END_RIDING', { drop: 'after' }]], state: 'no ride' },
  {
    name: 'lost on the way there',
    faults: [['END_RIDING', { drop: 'before' }]],
    state: 'RIDING',
    told: [unclear('your ride has ended'), GOES_ON],
    asked: ['resume'],
  },
  {
    name: 'lost with every other request',
    faults: [['END_RIDING', { drop: 'before' }], DOWN],
    state: 'RIDING',
    told: [unclear('your ride has ended'), GOES_ON],
    asked: ['resume'],
  },
  {
    name: 'of a ride that is over',
    faults: [
      ['END_RIDING', { drop: 'after' }],
      ['END_RIDING', {}],
    ],
    state: 'no ride',
  },
  {
    name: 'refused with a reason',
    faults: [['END_RIDING', { code: 1, developer: 'S0017', message: 'Not here' }]],
    state: 'RIDING',
    told: ['Not here'],
    asked: ['resume'],
  },
  {
    name: 'refused without one',
    faults: [['END_RIDING', { code: 1 }]],
    state: 'RIDING',
    told: [FAILED_END],
    asked: ['resume'],
  },
  {
    name: 'refused silently',
    faults: [['END_RIDING', { code: 1, developer: 'S0010' }]],
    state: 'RIDING',
    asked: ['resume'],
  },
])('end, $name', async (row) => {
  await startRide();
  arrange(row.faults);
  await command('EndRiding');
  await pass(AT_WORK);
  expectAfterwards(row);
  if (row.state === 'no ride') return;
  // The rider can always try again.
  await command('EndRiding');
  await pass(20_000);
  expect([standing(), isMarked()]).toEqual([both('no ride'), false]);
});

test.each<Row>([
  { name: 'answered', state: 'no ride' },
  {
    name: 'refused',
    faults: [['END_RIDING', { code: 1, developer: 'S0017', message: 'Not here' }]],
    state: 'RIDING',
    told: ['Not here'],
    asked: ['resume'],
  },
  { name: 'done late', faults: [['END_RIDING', { drop: 'late' }]], state: 'no ride' },
])('an end with the photo first, $name', async (row) => {
  const pages: AnyRecord[] = [];
  SetAppFunction('ShowStackViewer', (page: AnyRecord) => pages.push(page));
  await SetLocalStorageValue('after_taking_parking_photo', true);
  await startRide();
  arrange(row.faults);
  await command('EndRiding');
  // Nothing is ended while the rider looks for a good picture.
  expect([standing(), sent('END_RIDING').length]).toEqual([both('RIDING'), 0]);
  pages[0].properties.onCapturedImageFn(null);
  await pass(10_000);
  expectAfterwards(row);
  expect(pages.map(({ Screen }) => Screen)).toEqual([
    'ParkingPhotoCamera',
    ...(row.state === 'no ride' ? ['RidingItemView'] : []),
  ]);
  await SetLocalStorageValue('after_taking_parking_photo');
});
