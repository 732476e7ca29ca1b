import { render, screen } from '@testing-library/react-native';
import { SetAppFunction } from '../foundation/appFunctions';
import { backKey } from '../platform/backKey';
import { DiscountAreaPopup } from './DiscountAreaPopup';
import type { LocationItem } from './types';

const fee = (name: string, display_value: string) => ({ name, display_value, applied: true, region_id: 1 });

test.each<[string, LocationItem, amount: string]>([
  [
    'second fee',
    { additional_fees: [fee('late_night', '₩900'), fee('discount_scooter', '₩500')] },
    '주차하면, ₩500 할인',
  ],
  ['missing fee', {}, '주차하면,  할인'],
])('the message tells the discount of the %s, and the back key closes', (_which, locationItem, amount) => {
  const close = jest.fn();
  SetAppFunction('ShowDiscountArea', close);
  render(<DiscountAreaPopup locationItem={locationItem} />);
  expect(screen.getByText(amount, { exact: false })).toBeTruthy();
  expect(backKey.press()).toBe(true);
  expect(close).toHaveBeenCalledWith({ locationItem, show: false });
});
