import { GetAccountInfo } from '../../account/accountFunctions';
import { CHARGE_CACHE } from '../../api/accountRequests';
import type { Callbacks } from '../../api/define';
import { isUnanswered, type ApiError } from '../../api/errors';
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

type Result<T> = { answer?: T; failure?: ApiError };

/** Without an answer and without a failure the client did not send the request. */
async function resultOf<T>(send: (callbacks: Callbacks<T>) => Promise<unknown>): Promise<Result<T>> {
  let result: Result<T> = {};
  await send({
    successed: (answer) => {
      result = { answer };
    },
    failed: (failure) => {
      result = { failure };
    },
  });
  return result;
}

const readAccount = () =>
  new Promise<boolean>((resolve) => {
    GetAccountInfo({ onFinished: (account) => resolve(isRecord(account) && !isValidNumber(account.errCode)) });
  });

const owesNothing = () => {
  const owed = GetUserDataStoreField('available_deposit')?.value;
  return isValidNumber(owed) && owed >= 0;
};

/** Charges the amount and tells whether the rider is free of the debt; if not, also why, when the service has said so. */
export async function payDebt(amount: number): Promise<{ isPaid: boolean; reason?: string }> {
  const charge = await resultOf((callbacks) => CHARGE_CACHE({ amount, ...callbacks }));
  const isRead = await readAccount();
  if (!('answer' in charge)) {
    const { failure } = charge;
    // The money may have been taken although the answer was lost.
    if (isRead && owesNothing()) return { isPaid: true };
    return { isPaid: false, reason: failure && !isUnanswered(failure) ? failure.message : undefined };
  }
  // Until the service tells the credit, the debt at least is gone.
  if (!isRead) SetUserDataStoreField('available_deposit', { value: 0, display_value: '0C' }, true);
  return { isPaid: true };
}
