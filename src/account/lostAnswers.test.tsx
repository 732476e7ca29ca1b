/*
 * Checks that changes to the account end correctly when the service carried them out but the
 * answer got lost. Each case compares three things: the state of the simulated service, the copy
 * the app keeps, and the messages the rider was shown. Further tests cover real refusals, which
 * must not pass for success, and a confirmation that comes late.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Fault } from '../../service/world';
import * as forms from '../forms/openers';
import { GetUserDataStoreField, IsLoggedIn, SetUserDataStoreField } from '../foundation/user/store';
import type { AnyRecord } from '../foundation/values';
import { fault, newDay, pass, prepareRider, RIDER, sendCopies, serviceWorld, told } from '../riding/fixture';
import { SignOut } from './accountFunctions';
import { KivostoreCouponDetail } from './coupons/KivostoreCouponDetail';
import { RegisterDriverLicense } from './driverLicense';
import { NicknameInputView } from './profile/NicknameInputView';
import { downloadOffer } from './shops/offers';

beforeAll(prepareRider);
beforeEach(newDay);

/**
 * Looked up anew on each call, since deleting the account removes the rider and the result is then
 * undefined.
 */
const rider = () => serviceWorld().state.riders.find(({ id }) => id === RIDER);
const partnerCoupon = () => rider()!.coupons.find(({ code }) => code === 'kivo-station')!;
const press = (name: string) => fireEvent.press(screen.getByText(name));

const redeem = () => {
  const { id, coupon_code } = partnerCoupon();
  render(<KivostoreCouponDetail coupon_id={id} coupon_code={coupon_code} />);
  press('Confirmed by staff');
};

/** What the rider has filled in goes out at once. */
const sendForm = ({ formFieldProps }: AnyRecord) => formFieldProps.onSubmit({ license_no: '11-90-123456-78' });

/**
 * The keys are the request names that fault expects. In each entry run starts the change, stands
 * reads the state afterwards, and done is what it must equal.
 */
const CHANGES = {
  REGISTER_LICENSE: {
    run: () => {
      // Both sides start without a licence, so that true at the end can only stem from this run.
      rider()!.has_driver_license = false;
      SetUserDataStoreField('driver_license_verification_state', false);
      jest.spyOn(forms, 'ShowFormFieldScriptStack').mockImplementationOnce(sendForm);
      RegisterDriverLicense({ countryCode: 'kr' });
    },
    stands: () => [rider()?.has_driver_license, GetUserDataStoreField('driver_license_verification_state'), told()],
    done: [true, true, []],
  },
  UPDATE_NICKNAME: {
    run: () => {
      render(<NicknameInputView />);
      fireEvent.changeText(screen.getByLabelText('Nickname'), 'Mia');
      press('Save');
    },
    stands: () => [rider()?.nickname, GetUserDataStoreField('nickname'), told()],
    done: ['Mia', 'Mia', []],
  },
  USE_COUPON: {
    run: redeem,
    // A redeemed coupon does show a message, so the texts are joined and searched for one word.
    stands: () => [Boolean(partnerCoupon().used_time), told().join()],
    done: [true, expect.stringContaining('Confirmed')],
  },
  DOWNLOAD_COUPON: {
    run: () => downloadOffer(undefined, { kivostation_id: 2 }, { id: 71 }),
    // The number of coupons is compared because it would also reveal one that was added twice.
    stands: () => [rider()!.coupons.length, told()],
    done: [5, []],
  },
  DELETE_ACCOUNT: { run: SignOut, stands: () => [rider(), IsLoggedIn(), told()], done: [undefined, false, []] },
};
type Change = keyof typeof CHANGES;

/**
 * The faults are used in order: the first loses the answer to a change that was made, the second
 * refuses the copy that follows. That refusal must not hide the success before it.
 */
const LINES: [string, Partial<Fault>[]][] = [
  ['lost', [{ drop: 'after' }]],
  ['lost, and a copy of the request refused', [{ drop: 'after' }, { code: 1, message: 'Not possible' }]],
];

test.each(
  (Object.keys(CHANGES) as Change[]).flatMap((name) => LINES.map(([line, faults]) => [name, line, faults] as const)),
)('%s whose answer is %s reads as done', async (name, _line, faults) => {
  const { run, stands, done } = CHANGES[name];
  for (const one of faults) fault(name, one);
  // Only the line with two faults needs a second request to meet the second one.
  if (faults.length > 1) sendCopies();
  void run();
  await act(() => pass(5000));
  expect(stands()).toEqual(done);
});

// The rider's existing licence is left in place here. If the app merely asked whether he has one,
// this refusal would look like a success.
test('a second licence that is refused does not pass for registered because of the first', async () => {
  fault('REGISTER_LICENSE', { code: 1, message: 'This licence has expired' });
  jest.spyOn(forms, 'ShowFormFieldScriptStack').mockImplementationOnce(sendForm);
  const onRegistered = jest.fn();
  RegisterDriverLicense({ countryCode: 'kr', onRegistered });
  await act(() => pass(5000));
  expect([told(), onRegistered.mock.calls]).toEqual([['This licence has expired'], []]);
});

test('a licence that is found registered only after a while leads nobody away from what he does by then', async () => {
  rider()!.has_driver_license = false;
  SetUserDataStoreField('driver_license_verification_state', false);
  fault('REGISTER_LICENSE', { drop: 'after' });
  jest.spyOn(forms, 'ShowFormFieldScriptStack').mockImplementationOnce(sendForm);
  const onRegistered = jest.fn();
  RegisterDriverLicense({ countryCode: 'kr', onRegistered });
  // After 150 ms the licence request has lost its answer. From here the account questions fail
  // eight times, which delays the confirmation until the rider has been told that no answer has
  // come.
  await act(() => pass(150));
  fault('GET_ACCOUNT_INFO', { drop: 'before', times: 8 });
  await act(() => pass(60_000));
  const isRegistered = GetUserDataStoreField('driver_license_verification_state');
  // The licence still ends up as registered, but onRegistered stays silent.
  expect([isRegistered, told(), onRegistered.mock.calls]).toEqual([
    true,
    [expect.stringContaining('No answer yet')],
    [],
  ]);
});

// No fault is set: the service itself refuses, as the coupon carries a used_time before the first
// press.
test('a coupon that was used before is refused at the counter', async () => {
  const coupon = partnerCoupon();
  coupon.used_time = 1;
  redeem();
  await act(() => pass(5000));
  expect(told()).toEqual(['This coupon was used already.']);
});
