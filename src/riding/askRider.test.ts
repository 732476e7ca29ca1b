import type { AmountBySection } from '../api/answers';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { IsCurrentRiding, IsPausedRiding } from '../foundation/rideStore';
import { SetScriptDocument } from '../foundation/scriptDocument';
import type { AnyRecord } from '../foundation/values';
import { SCRIPT_DATA } from '../script-data/documents';
import { ShowScriptMessagePopup } from '../script/view/messagePopups';
import { choosePopup, type Spot } from './placeQuestion';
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
  serviceWorld,
  standing,
  startRide,
  told,
} from './fixture';
import { takeFix } from './routeTrace';
import * as towing from './towing/ShowTowawayZonePopup';

const fee = (applied: boolean) => [{ name: 'discount_scooter', applied, display_value: '', region_id: 1 }];
const cost = (value: number) => ({ value, display_value: '' });
const spot = (response: Partial<AmountBySection>, more: Partial<Spot> = {}): Spot => ({
  operation: 'END_RIDING',
  isTowing: false,
  isPaused: false,
  response,
  ...more,
});

test.each<[string | undefined, Spot]>([
  ['endRidingWithReturnCostWithoutDiscount', spot({ return_cost: cost(5000), additional_fees: fee(false) })],
  ['endRidingWithReturnCost', spot({ return_cost: cost(5000), additional_fees: fee(true) })],
  ['endRidingWithoutDiscount', spot({ return_cost: cost(0), additional_fees: fee(false) }, { isPaused: true })],
  [undefined, spot({ return_cost: cost(0), additional_fees: fee(true) })],
  [undefined, spot({})],
  ['endRidingOnPause', spot({}, { isPaused: true })],
  [undefined, spot({}, { isPaused: true, isTowing: true })],
  ['cantEndRidingOnNoParkingZone', spot({ is_no_parking_zone: true, return_cost: cost(5000) })],
  ['cantEndRidingOnNoParkingZone', spot({ is_no_parking_zone: true }, { operation: undefined })],
  ['cantPauseOnNoParkingZone', spot({ is_no_parking_zone: true }, { operation: 'PAUSE_RIDING', isTowing: true })],
  ['pause', spot({ return_cost: cost(5000) }, { operation: 'PAUSE_RIDING' })],
  [undefined, spot({}, { operation: 'PAUSE_RIDING', isTowing: true })],
])('%s', (popup, place) => {
  expect(choosePopup(place)).toBe(popup);
});

describe('a question that cannot be put leaves the ride as it was', () => {
  beforeAll(prepareRider);
  beforeEach(async () => {
    await newDay();
    await startRide('123456', 500);
  });

  const NO_POSITION = 'Please enable GPS permission\n to use the service';
  const here = { lat: 37.49737, lng: 127.027722, radius: 50 };
  const returnFee = () => serviceWorld().state.spots.push({ kind: 'return-fee', ...here });
  const withoutPopups = () => {
    const { VIEW_SCRIPTS, ...rest } = SCRIPT_DATA as AnyRecord;
    const scripts = { ...VIEW_SCRIPTS.ALL_SCRIPTS, MessagePopupDatas: {} };
    SetScriptDocument({ ...rest, VIEW_SCRIPTS: { ...VIEW_SCRIPTS, ALL_SCRIPTS: scripts } });
  };

  test.each<[string, () => void, string[]]>([
    ['without an answer', () => fault('GET_AMOUNT_BY_SECTION', { drop: 'before' }), ['Pleaes check your network']],
    ['a refusal', () => fault('GET_AMOUNT_BY_SECTION', { code: 1, message: 'Not now' }), ['Not now']],
    [
      'a refusal without a reason',
      () => fault('GET_AMOUNT_BY_SECTION', { code: 1 }),
      ['That did not work\nPlease try again in a moment'],
    ],
    [
      'the end of the login, after which he reads how to go on',
      () => fault('GET_AMOUNT_BY_SECTION', { code: 99, message: 'Please log in' }),
      ['Please log in', 'Your ride goes on\nLog in to lock or end it'],
    ],
    [
      'a position refused',
      () => SetAppFunction('CheckLocationPermission', ({ failedFn }: AnyRecord) => failedFn()),
      [NO_POSITION],
    ],
    [
      'a popup that the script data lack',
      () => {
        returnFee();
        withoutPopups();
        jest.mocked(ShowScriptMessagePopup).mockResolvedValueOnce(undefined);
      },
      [],
    ],
  ])('%s', async (_, arrange, texts) => {
    arrange();
    await command('EndRiding');
    expect([IsCurrentRiding(), isMarked(), IsPausedRiding(), told()]).toEqual([true, false, false, texts]);
    expect(sent('END_RIDING')).toEqual([]);
    await prepareRider();
  });

  test('an area that the service does not name', async () => {
    fault('GET_AMOUNT_BY_SECTION', { response: { additional_fees: [{ name: 'discount_scooter', applied: false }] } });
    ExcuteAppFunction('EndRiding');
    await pass();
    expect(questions()).toEqual(['endRidingWithoutDiscount']);
    ExcuteAppFunction('EndRiding_ShowDiscountArea');
    await pass(0);
    expect(isMarked()).toBe(false);
  });

  test('a ride that ended meanwhile is left', async () => {
    await pass(10_000);
    serviceWorld().state.running = [];
    await command('EndRiding');
    expect([IsCurrentRiding(), isMarked()]).toEqual([false, false]);
  });
});

test('who is asked whether to lock, and ends the ride by a message over that question, has ended it', async () => {
  await prepareRider();
  await newDay();
  await startRide();
  ExcuteAppFunction('PauseRiding');
  await pass();
  expect(questions()).toEqual(['pause']);
  await command('EndRiding');
  expect([IsCurrentRiding(), isMarked(), sent('END_RIDING').length]).toEqual([false, false, 1]);
});

const there = { latitude: 37.52, longitude: 127.08 };

test.each([
  [
    'his phone finds him there only now',
    () =>
      SetAppFunction('CheckLocationPermission', ({ locationDetectFn }: AnyRecord) => {
        takeFix(there);
        locationDetectFn(there);
      }),
  ],
  [
    'he has ridden there with the guide about towing open',
    () => {
      serviceWorld().state.spots.push({ kind: 'towing', lat: 37.49737, lng: 127.027722, radius: 50 });
      jest.spyOn(towing, 'ShowTowawayZonePopup').mockImplementationOnce(({ rightButton }: AnyRecord = {}) => {
        takeFix(there);
        rightButton.onButtonPress();
        return true;
      });
    },
  ],
])('what it costs to end the ride is asked for the place where the rider is: %s', async (_, arrange) => {
  await prepareRider();
  await newDay();
  await startRide();
  arrange();
  ExcuteAppFunction('EndRiding');
  await pass();
  expect([questions(), sent('END_RIDING')]).toEqual([['endRidingWithReturnCost'], []]);
  await answer('DoOperation');
  expect(IsCurrentRiding()).toBe(false);
});

describe('a zone where vehicles may not stand', () => {
  const find = jest.fn();
  beforeEach(async () => {
    await prepareRider();
    await newDay();
    await startRide();
    serviceWorld().state.spots.push({ kind: 'no-parking', lat: 37.49737, lng: 127.027722, radius: 50 });
    SetAppFunction('CheckLocationPermission', find.mockReset());
  });

  test('keeps nobody who has left it', async () => {
    find.mockImplementation(({ locationDetectFn }: AnyRecord) => {
      takeFix(there);
      locationDetectFn(there);
    });
    ExcuteAppFunction('EndRiding');
    await pass();
    expect(questions()).toEqual(['endRidingWithReturnCost']);
    await answer('DoOperation');
    expect([IsCurrentRiding(), isMarked()]).toEqual([false, false]);
  });

  test('is told with why it may be the wrong one, where the phone cannot find the rider', async () => {
    find.mockImplementation(({ locationDetectFn }: AnyRecord) => locationDetectFn());
    ExcuteAppFunction('EndRiding');
    await pass();
    expect([questions(), told()]).toEqual([
      ['cantEndRidingOnNoParkingZone'],
      ['Your phone cannot find you\nTurn on its location or go outside'],
    ]);
    await answer('CancelOperation');
    expect([IsCurrentRiding(), isMarked()]).toEqual([true, false]);
  });
});

describe('where vehicles are towed away', () => {
  beforeAll(prepareRider);
  beforeEach(newDay);

  test.each([
    { press: 'leftButton', state: 'RIDING' },
    { press: 'rightButton', state: 'PAUSE' },
  ] as const)('the notice answers: $state', async ({ press, state }) => {
    const show = jest.spyOn(towing, 'ShowTowawayZonePopup').mockReturnValueOnce(true);
    await startRide();
    serviceWorld().state.spots.push({ kind: 'towing', lat: 37.49737, lng: 127.027722, radius: 50 });
    ExcuteAppFunction('PauseRiding');
    await pass();
    expect([questions(), sent('PAUSE_RIDING')]).toEqual([[], []]);
    const notice = show.mock.lastCall?.[0];
    notice?.[press]?.onButtonPress?.();
    notice?.componentWillUnmountFn?.();
    await pass();
    expect([standing(), isMarked()]).toEqual([{ app: state, service: state }, false]);
  });
});
