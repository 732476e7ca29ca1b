/*
 * Checks the page for registering a payment method as a gate in front of a ride, by running its
 * commands by name and recording the pages that they would open. Whether the rider can pay is set
 * by a mock, and the continuation must run once, and only while its page and login last.
 */
import { ExcuteAppFunction, IsValidAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { SetUserInfo } from '../foundation/user/login';
import * as store from '../foundation/user/store';
import type { AnyRecord } from '../foundation/values';
import { RegisterCommandGroups } from '../script/commands/group';
import { PaymentGateFunctions } from './beforeRide';

// Everything else in the store stays real, so that the logout below takes effect.
jest.mock('../foundation/user/store', () => ({
  ...jest.requireActual('../foundation/user/store'),
  IsUserAvailablePayment: jest.fn(),
}));

test('a ride goes on only with a payment method, and a page that was left takes nothing along', async () => {
  const canPay = jest.mocked(store.IsUserAvailablePayment).mockReturnValue(false);
  const pages: AnyRecord[] = [];
  RegisterCommandGroups(PaymentGateFunctions);
  SetAppFunction('NavigateSubPage', ({ properties }) => pages.push(properties));
  const isWaiting = () => ['OnRegisterOperation', 'CancelRegisterOperation'].map(IsValidAppFunction);
  const ride = jest.fn();

  ExcuteAppFunction('RegisterPayment', { onRegistered: ride });
  ExcuteAppFunction('OnRegisterOperation');
  expect([ride.mock.calls.length, ...isWaiting()]).toEqual([0, true, true]);
  pages[0].onClosed();
  expect(isWaiting()).toEqual([false, false]);

  ExcuteAppFunction('RegisterPayment', {
    onRegistered: () => ExcuteAppFunction('RegisterPayment', { onRegistered: ride }),
  });
  canPay.mockReturnValue(true);
  ExcuteAppFunction('OnRegisterOperation');
  // Closes the first page after its continuation has already opened the next one. The late
  // `onClosed` must not remove the commands of the new page.
  pages[1].onClosed();
  ExcuteAppFunction('OnRegisterOperation');
  expect([ride.mock.calls.length, ...isWaiting()]).toEqual([1, false, false]);

  // The page does not open for a rider whose login has ended, and nobody closes it.
  ExcuteAppFunction('RegisterPayment', { onRegistered: ride });
  await SetUserInfo(null, null);
  ExcuteAppFunction('OnRegisterOperation');
  expect(ride).toHaveBeenCalledTimes(1);
});
