import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { askAccount } from '../../account/accountFunctions';
import { CHARGE_CACHE, PAYMENT_TIMEOUT } from '../../api/accountRequests';
import type { Outcome } from '../../api/outcome';
import { PayOnce } from '../../api/payOnce';
import { SetUserDataStoreField } from '../../foundation/user/store';
import { APP_TEXT } from '../../foundation/words/texts';
import { isValidNumber, type AnyRecord } from '../../foundation/values';

export type UnpaidRide = {
  start_time?: number;
  end_time?: number;
  scooter_number?: string;
  total_amount?: AnyRecord;
  pay_amount?: AnyRecord;
  return_cost?: AnyRecord;
};

const worth = (amount?: AnyRecord): number => (isValidNumber(amount?.value) ? amount.value : 0);

/**
 * Fare and return fee. The total that the service shows may hold more than is charged now. Dollars and cents do not add up
 * exactly, and another amount than the one owed is refused.
 */
export const amountToPay = ({ pay_amount, return_cost }: UnpaidRide): number =>
  Number((worth(pay_amount) + worth(return_cost)).toFixed(2));

/** Below 0 the rider owes something. Who has neither credit nor debt may have no amount at all. */
async function askCredit(): Promise<number | undefined> {
  const account = await askAccount();
  return account && worth(account.available_deposit ?? undefined);
}

const payments = new PayOnce<number, number>({
  name: 'DEBT',
  takes: PAYMENT_TIMEOUT,
  ask: askCredit,
  isDone: (credit) => credit >= 0,
});

async function settled(outcome: Outcome<unknown>): Promise<Outcome<unknown>> {
  if (outcome.kind === 'unclear') return outcome;
  const credit = await askCredit();
  if (outcome.kind === 'done') {
    // Until the service tells the credit, the debt at least is gone.
    if (credit === undefined) SetUserDataStoreField('available_deposit', { value: 0, display_value: '0C' }, true);
    return outcome;
  }
  // It was refused because another phone has paid.
  return credit !== undefined && credit >= 0 ? { kind: 'done', answer: undefined } : outcome;
}

/** Charges the amount. `later` hears of the end when it takes too long to wait for. */
export async function payDebt(amount: number, later: (outcome: Outcome<unknown>) => void): Promise<Outcome<unknown>> {
  const charge = payments.run(
    amount,
    (answering) => CHARGE_CACHE({ amount, ...answering }),
    (outcome) => void settled(outcome).then(later),
  );
  return settled(await charge);
}

/** The app was closed during a payment: somebody has to ask on, and to tell. */
export async function settleOpenDebt(): Promise<void> {
  const settled = await payments.settle();
  if (!settled) return;
  const name = settled.outcome.kind === 'done' ? 'PAID_UNPAID_FEE' : 'FAILED_PAID_UNPAID_FEE';
  ShowToast({ message: APP_TEXT('ACCOUNT', 'MESSAGE', name) });
}
