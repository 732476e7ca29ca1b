import { whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { askAccount } from '../../account/accountFunctions';
import { CHARGE_CACHE } from '../../api/accountRequests';
import { PAYMENT_TIMEOUT } from '../../api/agreed';
import type { Send } from '../../api/certain';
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

/**
 * Below 0 the rider owes something. Who has neither credit nor debt may have no amount at all, but one that cannot be read
 * must not pass for a debt that is paid.
 */
async function askCredit(): Promise<number | undefined> {
  const account = await askAccount();
  return account && Number(account.available_deposit?.value ?? 0);
}

type Tell = (outcome: Outcome<unknown>) => void;

const pages: Tell[] = [];

/** The open page of the debt tells of each payment, whoever has begun it. Gives what ends that. */
export function followDebt(tell: Tell): () => void {
  pages.push(tell);
  return () => void pages.splice(pages.indexOf(tell), 1);
}

/** Whoever goes on after a payment looks at the credit first. */
async function withCredit(outcome: Outcome<unknown>): Promise<Outcome<unknown>> {
  const isTold = outcome.kind !== 'done' || (await askCredit()) !== undefined;
  // Until the service tells it, the debt at least is gone.
  if (!isTold) SetUserDataStoreField('available_deposit', { value: 0, display_value: '0C' }, true);
  return outcome;
}

const show = (outcome: Outcome<unknown>, otherwise: Tell): void =>
  debts.tell(outcome, () => (pages.at(-1) ?? otherwise)(outcome));

const showLater = async (end: Outcome<unknown>, otherwise: Tell) => show(await withCredit(end), otherwise);

export const debts = new PayOnce<number, number>({
  name: 'DEBT',
  takes: PAYMENT_TIMEOUT,
  ask: askCredit,
  isDone: (credit) => credit >= 0,
  ended: (outcome) =>
    void showLater(outcome, ({ kind }) => {
      const name = kind === 'done' ? 'PAID_UNPAID_FEE' : 'FAILED_PAID_UNPAID_FEE';
      ShowToast({ message: APP_TEXT('ACCOUNT', 'MESSAGE', name) });
    }),
});

/** Charges the amount. `tell` hears what became of it unless an open page does, and a second time when it took too long. */
export async function payDebt(amount: number, tell: Tell): Promise<void> {
  const send: Send<unknown> = (answering) => CHARGE_CACHE({ amount, ...answering });
  const charge = async () => withCredit(await debts.run(amount, send, (end) => void showLater(end, tell)));
  show(await whileBusy(charge), tell);
}
