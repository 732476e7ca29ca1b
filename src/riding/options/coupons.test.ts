import { couponPicture } from '../operating/couponPicture';
import { couponChoices, titleWithValue } from './coupons';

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
