import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { showBusy, type EndBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetAccountInfo } from '../../account/accountFunctions';
import { REGISTER_CREDIT_CARD } from '../../api/accountRequests';
import { PAYMENT_TIMEOUT, REASON } from '../../api/agreed';
import { hasNew, type Send } from '../../api/certain';
import { changeText, tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { PayOnce } from '../../api/payOnce';
import { closeForm, isLeft } from '../../forms/leaveForm';
import { ShowFormFieldScriptStack } from '../../forms/openers';
import { app } from '../../foundation/appFunctions';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { showAdded } from '../messages';
import { askMethods } from '../requests';

interface Card {
  number: string;
  /** Month first, both in two digits. */
  expiry: string;
  gateway?: string;
  /** What else the card form has asked, by the names of the request. */
  params: AnyRecord;
  /** The busy layer shows until this ends it. */
  successed: (endBusy: EndBusy) => void;
  /** The service knows that this number is no card, so the rider has to begin again. */
  numberRefused: () => void;
}

/**
 * The bank tests a card with a small payment, and only the list tells whether it was taken: by a new entry that names its
 * last digits, since the rider may have linked a wallet meanwhile, or added another card on another phone.
 */
export const registrations = new PayOnce<string, number[]>({
  name: 'CARD',
  takes: PAYMENT_TIMEOUT,
  ask: async (digits) =>
    (await askMethods())
      ?.filter(({ title, description }) => `${title} ${description}`.includes(digits))
      .map(({ id }) => id ?? 0),
  isDone: hasNew,
  ended: (outcome) => {
    if (outcome.kind === 'done') GetAccountInfo();
    registrations.tell(outcome, () => {
      if (outcome.kind === 'done') {
        showAdded();
        app.ReloadPaymentData();
      } else tellChange('CARD', outcome);
    });
  },
});

/** Registers a card with the service. The rider reads why one was refused. */
export async function registerCard({ number, expiry, gateway, params, ...told }: Card): Promise<void> {
  const endBusy = showBusy();
  const show = (outcome: Outcome<unknown>) => {
    if (outcome.kind === 'done') {
      told.successed(endBusy);
      return;
    }
    endBusy();
    const { developerMessage } = outcome.failure;
    const text = changeText('CARD', outcome);
    if (text) ShowToast({ message: [text, developerMessage?.message].filter(isValidString).join('\n') });
    if (developerMessage?.code === REASON.CARD_NUMBER) told.numberRefused();
  };
  const tell = (outcome: Outcome<unknown>) => {
    if (outcome.kind === 'done') {
      SetUserDataStoreField('card_num', number.slice(-4));
      SetUserDataStoreField('card_end_time', expiry, true);
      // Rides may still be charged to an earlier one.
      GetAccountInfo();
    }
    registrations.tell(outcome, () => show(outcome));
  };
  const request = {
    payment_gateway: gateway,
    card_number: number,
    expire_month: expiry.slice(0, 2),
    expire_year: expiry.slice(2, 4),
    ...params,
  };
  const send: Send<unknown> = (answering) => REGISTER_CREDIT_CARD({ params: request, ...answering });
  tell(await registrations.run(number.slice(-4), send, tell));
}

interface Registration {
  paymentGateway?: string;
  navigation?: Navigation;
  onRegistered?: unknown;
}

/** Opens the card form of the rider's country. */
export function RegisterCreditCard({ paymentGateway, navigation, onRegistered }: Registration = {}): void {
  const gateway = paymentGateway ?? GetUserDataStoreField('country_info^payment_gateway');
  const submit = (values: AnyRecord, page: unknown) => {
    const { card_number: number = '', expire_date: expiry = '' } = values;
    if (!isValidString(number)) return;
    void registerCard({
      number,
      expiry,
      gateway,
      params: values,
      successed: (endBusy) => closeForm({ page, onRegistered, result: number, endBusy }),
      // Otherwise the form that is open by now would be emptied.
      numberRefused: () => isLeft(page) || app.ResetAllInput({ focusKey: 'card_number' }),
    });
  };
  ShowFormFieldScriptStack({
    navigation,
    navigationProps: { title: APP_TEXT('ACCOUNT', 'TITLE', 'REGISTER_CARD') },
    formFieldScriptKey: `CreditCardEditor^${gateway}`,
    formFieldProps: { onSubmit: submit },
  });
}
