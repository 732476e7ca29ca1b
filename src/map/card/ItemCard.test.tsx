/*
 * Checks the card of a vehicle on the map and during a ride, together with the figures kept for
 * the ride. One small script document with a layout for each case is set for all tests, and the
 * components it names are registered beforehand. App functions are called by name, and the outcome
 * is read from the screen, from the kept state or from recorded calls. Ride and figures live
 * outside the components, so the hooks around the tests reset them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { SetCurOperatingOption } from '../../api/operatingOptions';
import { ExcuteAppFunction, IsValidAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { operationEnded, operationStarted, rideEnded, rideRestored } from '../../foundation/rideStore';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { AddDynamicComponents } from '../../script/engine/components';
import { scriptWorld } from '../../script/engine/fixture';
import { scriptComponents } from '../../script/view/scriptComponents';
import { ItemCard } from './ItemCard';
import { LocationItemDistance } from './LocationItemDistance';
import { LocationItemScrollTags } from './LocationItemScrollTags';
import { LocationItemTitle } from './LocationItemTitle';
import { GetOperatingItemState, KeepOperatingItemState, SetOperationTime } from './operatingState';

const world = scriptWorld();
/**
 * Draws nothing and is there for the props that it receives.
 */
const Switch = jest.fn(() => null);
AddDynamicComponents({
  ...scriptComponents,
  LocationItemTitle,
  LocationItemDistance,
  LocationItemTags: LocationItemScrollTags,
  Switch,
});

const node = (component: string, more: AnyRecord = {}) => ({ component, props: {}, ...more });
const discount = {
  text: 'Discounted',
  action: { key: 'ShowDiscountArea', appFunction: { functionName: 'ShowDiscountArea' } },
};
/**
 * The script selects 'high', so a 'low' that reaches Switch must come from the option in force.
 */
const speeds = { props: { selector: { data: [{ id: 'high' }, { id: 'low' }], selected_id: 'high' } } };
SetScriptDocument({
  VIEW_SCRIPTS: {
    ALL_SCRIPTS: {
      ItemCard: {
        notOperatingTypeTags: { defaultTag: { text: 'Searching...' }, discountScooter: discount },
        DefaultItemCard: node('View', { children: [node('LocationItemTitle'), node('LocationItemTags')] }),
        RidingItemCard: node('View', {
          children: [
            node('LocationItemTitle'),
            node('LocationItemDistance'),
            node('Switch', { key: 'riding_speed_mode', ...speeds }),
          ],
        }),
      },
    },
  },
});

const startRide = () => rideRestored({ locationItem: {}, order: { order_id: 1 } });

beforeEach(() => {
  jest.useFakeTimers();
  // Figures left by an earlier test would be taken for those of the ride at hand.
  SetLocalCacheValue('OperatingItemState');
});
afterEach(() => {
  rideEnded();
  jest.useRealTimers();
});

test('a press on the discount hands over what the service has told meanwhile', () => {
  const locationItem = { scooter_number: '123457', region_id: 0 };
  render(<ItemCard locationItem={locationItem} />);
  expect(screen.queryByText('Searching...')).toBeTruthy();
  // The region changes from 0 to 1 and a tag is added, so the press below shows whether the
  // command gets the later details or the item as first mounted.
  const detailProps = { region_id: 1, rate_system: { tags: [{ key: 'discountScooter', value: 'true' }] } };
  // The void drops the result, since act would treat a returned promise as something to wait for.
  act(
    () =>
      void ExcuteAppFunction('SetLocationDetail', { locationItem: { ...locationItem, ...detailProps }, detailProps }),
  );
  expect(screen.queryByText('Searching...')).toBeNull();
  fireEvent.press(screen.getByText('Discounted'));
  expect(world.ran).toMatchObject([
    ['ShowDiscountArea', { locationItem: { ...locationItem, ...detailProps }, value: {} }, undefined],
  ]);
});

test('the card of the rented vehicle goes on with its figures when it is drawn anew', () => {
  startRide();
  SetCurOperatingOption('riding_speed_mode', { id: 'low' });
  const locationItem = { scooter_number: '123456', battery: '90', ridingTime: 61, ridingDistance: 100 };
  // The View stays while the key inside it changes, so the rerender below unmounts one card and
  // mounts another instead of updating the first.
  const card = render(<View>{<ItemCard key="before" locationItem={locationItem} />}</View>);
  act(() => void ExcuteAppFunction('SetOperationTime', { timerCount: 300, ridingDistance: 850, battery: 80 }));
  // The new card gets the same item, still with 90 and 100 m. What it shows must therefore come
  // from the kept figures: 300 seconds as 5 minutes, 850 m as 0.9 km, and a battery of 80.
  card.rerender(<View>{<ItemCard key="after" locationItem={locationItem} />}</View>);
  expect(GetOperatingItemState()).toEqual({ remainBattery: 80, ridingMinute: 5, curRidingDistance: 850 });
  for (const figure of ['0.9 km', /^80/]) expect(screen.getByText(figure)).toBeTruthy();
  expect(Switch).toHaveBeenLastCalledWith(
    expect.objectContaining({ selector: expect.objectContaining({ selected_id: 'low' }) }),
    undefined,
  );
  // The order matters: a card that closes during the ride leaves the figures for the next one, and
  // only a card that closes after its end clears them.
  rideEnded();
  card.unmount();
  expect(GetOperatingItemState()).toBeUndefined();
  expect(IsValidAppFunction('SetOperationTime')).toBe(false);
});

// Each row starts from 50% and 500 m. Minutes are rounded up, so 60 seconds make 1 and 61 make 2.
// A shorter distance, a fuller battery and values that are no numbers leave the figures alone,
// while the text '49' is taken as 49. The last column counts calls of UpdateOperationStatus: one
// when something changed, even if two figures did, and otherwise none. In the title %% prints a
// single percent sign.
test.each<[string, figures: AnyRecord, kept: [battery: number, minutes: number, metres: number], draws: number]>([
  ['59 seconds', { timerCount: 59 }, [50, 1, 500], 1],
  ['60 seconds', { timerCount: 60 }, [50, 1, 500], 1],
  ['61 seconds', { timerCount: 61 }, [50, 2, 500], 1],
  ['an older distance and a fuller battery', { ridingDistance: 400, battery: 60 }, [50, 0, 500], 0],
  ['a longer way with less battery', { ridingDistance: 600, battery: '49' }, [49, 0, 600], 1],
  ['no numbers', { timerCount: null, ridingDistance: 'far', battery: undefined }, [50, 0, 500], 0],
])('of a ride with 50%% after 500 m, %s', (_what, figures, [remainBattery, ridingMinute, curRidingDistance], draws) => {
  const draw = jest.fn();
  SetAppFunction('UpdateOperationStatus', draw);
  KeepOperatingItemState({ battery: 50, ridingDistance: 500 });
  SetOperationTime(figures);
  expect(GetOperatingItemState()).toEqual({ remainBattery, ridingMinute, curRidingDistance });
  expect(draw).toHaveBeenCalledTimes(draws);

  // While an operation is under way new figures are kept without asking for a drawing: the
  // distance becomes 9000, yet the count stays where it was.
  operationStarted('PAUSE_RIDING');
  SetOperationTime({ ridingDistance: 9000 });
  operationEnded();
  expect(GetOperatingItemState()?.curRidingDistance).toBe(9000);
  expect(draw).toHaveBeenCalledTimes(draws);
  // Takes the mock out again, as the registration is not bound to the test.
  SetAppFunction('UpdateOperationStatus');
});
