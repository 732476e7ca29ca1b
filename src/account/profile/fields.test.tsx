/*
 * Checks the texts of account fields and the behaviour that `UserDataStore_OLD_Render` adds to an
 * account record. The first test calls the text functions directly. The others register the
 * extension before they make a record, then reach its methods through the record. Those about the
 * level bar run on fake timers, which they give back at the end.
 */
import { SetUserDataStoreExtension, UserDataStore } from '../../foundation/user/store';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import type { AnyRecord } from '../../foundation/values';
import { creditText, fieldText, maskedMobile } from './fieldTexts';
import { UserDataStore_OLD_Render } from './storeFields';

// Replaces the analytics module with a stub that does nothing, so that loading a record reports
// nothing.
jest.mock('../../platform/analytics', () => ({ analytics: { setUserProperties: async () => {} } }));

test('fields show what a passer-by may see, and say what is missing', () => {
  // Only the missing card has a text here, which is why 'none' can be expected for the payment
  // method below.
  SetBuiltInLocalization(() => ({ ACCOUNT: { BUTTON: { NOT_REGISTERED_CARD: { EN: 'none' } } }, APP_COMMON: {} }));
  expect([maskedMobile('01012345678'), maskedMobile('12345'), maskedMobile('')]).toEqual([
    '010-XXXX-5678',
    '123-X-2345',
    undefined,
  ]);
  expect([creditText('C100'), creditText(undefined)]).toEqual(['C100', undefined]);
  expect(creditText('1,000C')).toMatch(/^\[@C=#0CB950@W=900~1,000\]\[@IMAGE=/);

  const store = new UserDataStore();
  store.loadDataStore({ user_id: 1, nickname: '[@S=99~big]', card_num: '1234' });
  expect(fieldText(store, 'card_num').text).toBe('XXXX XXXX XXXX 1234');
  expect(fieldText(store, 'primary_pay_method_info^title').text).toBe('none');
  expect(fieldText(store, 'nickname').text).not.toContain('[@');
  // A name from the object prototype counts as an unknown field.
  expect(fieldText(store, 'constructor').text).toBeUndefined();
});

test('the passes row leads to what the rider has at the moment of the press', () => {
  SetUserDataStoreExtension(UserDataStore_OLD_Render);
  const store = new UserDataStore();
  store.loadDataStore({ user_id: 1, my_booster: 0 });
  const row: AnyRecord = { detailFieldName: 'my_booster' };
  // Asking for the component also defines `navigateAction` on the row; the result itself is not
  // needed.
  store.getField('getFieldComponent')(row);
  // Reads the getter afresh on each call, so the second expectation sees the new value without
  // asking for the component again.
  const target = () => row.navigateAction.dataLoadingFunction.props.type;
  expect(target()).toBe('products');
  store.my_booster = 1;
  expect(target()).toBe('purchased');
});

test('a level-up fills the bar before its callback runs', () => {
  jest.useFakeTimers();
  SetUserDataStoreExtension(UserDataStore_OLD_Render);
  const store = new UserDataStore();
  const table = [
    { level: 'white', points_required: 0 },
    { level: 'green', points_required: 1000 },
  ];
  store.loadDataStore({ user_id: 1, membership: { eco_point: 10, level: 'white', table } });
  const animationFinished = jest.fn();
  // Points without a new level give false, and the callback is not kept for later; the same
  // callback is then passed with the level-up.
  expect(store.setEcoPoint({ eco_point: 20, level: 'white', animationFinished })).toBe(false);
  expect(store.setEcoPoint({ eco_point: 1000, level: 'green', animationFinished })).toBe(true);
  // The filling takes 500 ms: at 400 the callback must still wait, and at 600 it has run once.
  jest.advanceTimersByTime(400);
  expect(animationFinished).not.toHaveBeenCalled();
  jest.advanceTimersByTime(200);
  expect(animationFinished).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('the level panel takes the points of a ride also after the account was loaded again', () => {
  jest.useFakeTimers();
  SetUserDataStoreExtension(UserDataStore_OLD_Render);
  const redraw = jest.fn();
  // The panel is drawn with one record and the points arrive at another, so the redraw function
  // has to be shared between records.
  new UserDataStore().getField('renderMyLevel')(redraw);
  new UserDataStore().setEcoPoint({ eco_point: 100, level: 'white' });
  expect(redraw).toHaveBeenCalled();
  jest.useRealTimers();
});
