import { DRIVER_LICENSE_LEVEL as LEVEL } from '../api/agreed';
import { pressStep } from './guides/parkingSteps';
import { placeCoachMark } from './guides/ridingGuideRules';
import { decide, levelOf } from './licence';
import { couponPicture } from './operating/couponPicture';
import { couponChoices, titleWithValue } from './options/coupons';
import { readCode } from './scanner/vehicleCode';

test.each([
  ['https://example.test/q?b=KV0123457', { vehicle: '123457' }],
  ['https://example.test/q?B=KV0123457', { vehicle: '123457' }],
  ['https://example.test/q?b=123457', { link: 'https://example.test/q?b=123457' }],
  ['https://example.test/q', { link: 'https://example.test/q' }],
  ['123457', { link: '123457' }],
])('the code %s', (text, read) => {
  expect(readCode(text)).toEqual(read);
});

const ask = (level: number, step: 1 | 2 = 1) => decide({ level, step, isVerified: false, hasVehicle: true });

test('a licence is asked for as strictly as the vehicle says', () => {
  expect(decide({ level: LEVEL.MANDATORY, step: 1, isVerified: true, hasVehicle: true })).toBe('goOn');
  expect(ask(LEVEL.NO_CHECK)).toBe('goOn');
  expect(ask(LEVEL.MANDATORY)).toMatchObject({ left: 'stay', right: 'register' });
  expect(ask(LEVEL.ENCOURAGE)).toMatchObject({ left: 'speedNotice', right: 'register' });
  expect(ask(LEVEL.ENCOURAGE, 2)).toMatchObject({ popup: 'ENCOURAGE_1', right: 'goOn' });
  expect(ask(LEVEL.ENCOURAGE_GO_RIDE)).toMatchObject({ left: 'goOn' });
  expect(ask(LEVEL.DAZAZAR_MANDATORY)).toMatchObject({ left: 'stay', right: 'stay' });
  expect(ask(LEVEL.NO_INFORMATION)).toBe('noInformation');
  expect(decide({ level: LEVEL.NO_INFORMATION, step: 1, isVerified: false, hasVehicle: false })).toBe('goOn');
});

test('a vehicle that says nothing of it, or something unknown, encourages to register', () => {
  expect([levelOf({}, 1, 1), levelOf(undefined, undefined, 6), levelOf(undefined, 5, 3)]).toEqual([3, 3, 5]);
});

test('a ride without a coupon can always be chosen, also when the list fails', () => {
  const coupon = { id: 7, title: 'Welcome', display_value: '20%', bunch_count: 3 };
  expect(couponChoices({ data: [coupon] }).map(({ id }) => id)).toEqual([0, 7]);
  expect(couponChoices({ errCode: 10001 }).map(({ id }) => id)).toEqual([0]);
  expect(titleWithValue(coupon)).toMatch(/^Welcome \(20%\).*3\]$/);
  expect(titleWithValue({ ...coupon, bunch_count: 1 })).toBe('Welcome (20%)');
});

test('each kind of coupon has its picture', () => {
  const pictures = ['membership_gold', 'MY_BOOSTER_1', 'welcome', '', undefined].map(couponPicture);
  expect(pictures).toEqual(['COUPON_GOLD', 'COUPON_BOOSTER', 'COUPON_DEFAULT', 'COUPON_NO_ITEM', 'COUPON_NO_ITEM']);
});

test('marks stand beside the window that the guide leaves clear', () => {
  const place = { mask: { left: 100, top: 200, width: 40, height: 20 }, width: 400, height: 800 };
  const mark = {
    style: { left: 'mask_rect_right^4', bottom: 'mask_rect_center_y^0', top: 3 },
    scripts: [{ right: 'x^1' }],
  };
  expect(placeCoachMark(mark, place)).toEqual({
    style: { left: 144, bottom: 590, top: 3 },
    scripts: [{ right: 400 }],
  });
});

test('parking rules are ticked one after the other, and the last one closes the guide', () => {
  const presses = [
    [0, 0],
    [2, 1],
    [0, 1],
    [0, 2],
    [3, 3],
  ].map(([step, current]) => pressStep(step, current, 4));
  expect(presses).toEqual([
    { next: 1, page: 1, closes: false },
    'tooEarly',
    { next: 0, page: -1, closes: false },
    undefined,
    { next: 4, page: 0, closes: true },
  ]);
});
