import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { askAccount } from '../../account/accountFunctions';
import { CHARGE_CACHE } from '../../api/accountRequests';
import { PAYMENT_TIMEOUT } from '../../api/agreed';
import type { Outcome } from '../../api/outcome';
import { PayOnce } from '../../api/payOnce';
import { onceOnScreen } from '../../foundation/appState';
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

/**
 * Below 0 the rider owes something. Who has neither credit nor debt may have no amount at all, but one that cannot be read
 * must not pass for a debt that is paid.
 */
async function askCredit(): Promise<number | undefined> {
  const account = await askAccount();
  return account && Number(account.available_deposit?.value ?? 0);
}

const payments = new PayOnce<number, number>({
  name: 'DEBT',
  takes: PAYMENT_TIMEOUT,
  ask: askCredit,
  isDone: (credit) => credit >= 0,
});

async function settled(outcome: Outcome<unknown>): Promise<Outcome<unknown>> {
  const isTold = outcome.kind !== 'done' || (await askCredit()) !== undefined;
  // Until the service tells the credit, the debt at least is gone.
  if (!isTold) SetUserDataStoreField('available_deposit', { value: 0, display_value: '0C' }, true);
  return outcome;
}

type Tell = (outcome: Outcome<unknown>) => void;

const pages: Tell[] = [];

/** The open page of the debt tells of a payment that took long, whoever has begun it. Gives what ends that. */
export function followDebt(tell: Tell): () => void {
  pages.push(tell);
  return () => void pages.splice(pages.indexOf(tell), 1);
}

const tellLate = (outcome: Outcome<unknown>, otherwise: Tell): void => (pages.at(-1) ?? otherwise)(outcome);

/** Charges the amount. `later` hears of the end when it takes too long to wait for, unless an open page tells of it. */
export async function payDebt(amount: number, later: Tell): Promise<Outcome<unknown>> {
  const charge = await payments.run(
    amount,
    (answering) => CHARGE_CACHE({ amount, ...answering }),
    (end) => void settled(end).then((outcome) => tellLate(outcome, later)),
  );
  // It may be another window's.
  if (charge.kind === 'unclear') void settleOpenDebt();
  return settled(charge);
}

/** A payment during which the app was closed, or of another window: somebody has to ask on, and to tell. */
export async function settleOpenDebt(): Promise<void> {
  const open = await payments.settle();
  if (!open) return;
  tellLate(await settled(open.outcome), ({ kind }) => {
    const name = kind === 'done' ? 'PAID_UNPAID_FEE' : 'FAILED_PAID_UNPAID_FEE';
    onceOnScreen(() => ShowToast({ message: APP_TEXT('ACCOUNT', 'MESSAGE', name) }));
  });
}
