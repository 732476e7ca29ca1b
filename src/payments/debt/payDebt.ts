import { CHARGE_CACHE, GET_ACCOUNT_INFO } from '../../api/accountRequests';
import type { Callbacks } from '../../api/define';
import { SetLoggedUserDataStore } from '../../foundation/user/login';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isRecord, isValidNumber, type AnyRecord } from '../../foundation/values';

export type UnpaidRide = {
  start_time?: number;
  end_time?: number;
  scooter_number?: string;
  total_amount?: AnyRecord;
  pay_amount?: AnyRecord;
  return_cost?: AnyRecord;
};

/** Fare and return fee. The total that the service shows may hold more than is charged now. */
export const amountToPay = ({ pay_amount, return_cost }: UnpaidRide): number =>
  (pay_amount?.value ?? 0) + (return_cost?.value ?? 0);

/** The answer of a request, or nothing when it failed or the client dropped it. */
const answerOf = async <T>(send: (callbacks: Callbacks<T>) => Promise<unknown>): Promise<{ answer: T } | undefined> => {
  let result: { answer: T } | undefined;
  await send({
    successed: (answer) => {
      result = { answer };
    },
  });
  return result;
};

async function readAccount(): Promise<boolean> {
  const account = await answerOf(GET_ACCOUNT_INFO);
  if (!isRecord(account?.answer)) return false;
  await SetLoggedUserDataStore(account.answer);
  return true;
}

const owesNothing = () => {
  const owed = GetUserDataStoreField('available_deposit')?.value;
  return isValidNumber(owed) && owed >= 0;
};

/** Charges the amount and tells whether the rider is free of the debt. */
export async function payDebt(amount: number): Promise<boolean> {
  const isCharged = await answerOf((callbacks) => CHARGE_CACHE({ amount, ...callbacks }));
  const isRead = await readAccount();
  // The money may have been taken although the answer was lost.
  if (!isCharged) return isRead && owesNothing();
  // Until the service tells the credit, the debt at least is gone.
  if (!isRead) SetUserDataStoreField('available_deposit', { value: 0, display_value: '0C' }, true);
  return true;
}
