import { render, screen } from '@testing-library/react-native';
import { SetAppFunction } from '../foundation/appFunctions';
import { SetCurrentLocation } from '../foundation/place/location';
import { rideEnded, rideRestored } from '../foundation/rideStore';
import { backKey } from '../platform/backKey';
import { DiscountAreaPopup } from './DiscountAreaPopup';
import { IsServiceRegionPopupMode, SetServiceRegionPopupMode } from './mapStore';
import { ShowDiscountArea } from './popups';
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
  SetServiceRegionPopupMode(true);
  render(<DiscountAreaPopup locationItem={locationItem} />);
  expect(screen.getByText(amount, { exact: false })).toBeTruthy();
  expect(backKey.press()).toBe(true);
  expect(IsServiceRegionPopupMode()).toBe(false);
});

test('the map goes back to the vehicle that was looked at, during a ride to the rider', () => {
  jest.useFakeTimers();
  const [vehicle, rider] = [37.5, 37.6].map((latitude) => ({ latitude, longitude: 127 }));
  const centres: unknown[] = [];
  SetAppFunction('AnimateToCoordinate', ({ coord }) => centres.push(coord));
  SetCurrentLocation(rider, true);
  const close = () => {
    ShowDiscountArea({ show: false, locationItem: { location: vehicle } });
    jest.runAllTimers();
  };
  close();
  rideRestored({ locationItem: {}, order: { order_id: 1 } });
  close();
  rideEnded();
  expect(centres).toEqual([vehicle, rider]);
});
