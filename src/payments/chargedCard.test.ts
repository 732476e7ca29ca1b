/*
 * Registers a card and then makes it the primary method, checking after each step that the account
 * names the last digits of the card charged.
 */
import { SCREEN_LOADED, SetInitializePoint } from '../foundation/points';
import { GetUserDataStoreField } from '../foundation/user/store';
import { newDay, pass, prepareRider, RIDER, serviceWorld } from '../riding/fixture';
import { registerCard } from './cards/register';
import { SET_TO_PRIMARY_PAYMENT_METHOD } from './requests';

beforeAll(async () => {
  await prepareRider();
  SetInitializePoint({ key: SCREEN_LOADED });
});
beforeEach(newDay);

test('the account names the card that rides are charged to, whatever changes among the cards', async () => {
  const number = '4111111111113333';
  void registerCard({ number, expiry: '0930', params: {}, successed: (endBusy) => endBusy(), numberRefused: () => {} });
  await pass();
  // registerCard has itself stored 3333 by now, so 1234 shows that the account was read again
  // afterwards and still names the earlier card.
  expect(GetUserDataStoreField('card_num')).toBe('1234');

  const { methods } = serviceWorld().state.riders.find((rider) => rider.id === RIDER)!;
  void SET_TO_PRIMARY_PAYMENT_METHOD({ params: { id: methods.at(-1)!.id } });
  await pass();
  expect(GetUserDataStoreField('card_num')).toBe('3333');
});
