import { showBusy, type EndBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { REGISTER_CREDIT_CARD } from '../../api/accountRequests';
import { isUnanswered } from '../../api/errors';
import { closeForm, isLeft } from '../../forms/leaveForm';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isValidString, type AnyRecord } from '../../foundation/values';
import type { CommandGroup } from '../../script/commands/group';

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

/** Registers a card with the service. The rider reads why one was refused. */
export function registerCard({ number, expiry, gateway, params, successed, numberRefused }: Card): void {
  const endBusy = showBusy();
  void REGISTER_CREDIT_CARD({
    params: {
      payment_gateway: gateway,
      card_number: number,
      expire_month: expiry.slice(0, 2),
      expire_year: expiry.slice(2, 4),
      ...params,
    },
    successed: () => {
      SetUserDataStoreField('card_num', number.slice(-4));
      SetUserDataStoreField('card_end_time', expiry, true);
      successed(endBusy);
    },
    failed: (failure) => {
      endBusy();
      if (isUnanswered(failure)) {
        ShowToast({ message: APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR') });
        // The card may be registered all the same: the list below the form tells.
        ExcuteAppFunction('ReloadPaymentData');
        return;
      }
      const { message, developerMessage } = failure;
      const reason = developerMessage?.message;
      ShowToast({ message: isValidString(reason) ? `${message}\n${reason}` : message });
      if (developerMessage?.code === 'P-0007') numberRefused();
    },
  });
}

export const CardFunctions: CommandGroup = ({ ExcuteAppFunction }) => {
  const submit = (values: AnyRecord, page: unknown, gateway: string, onRegistered: unknown) => {
    const { card_number: number = '', expire_date: expiry = '' } = values;
    if (!isValidString(number)) return;
    registerCard({
      number,
      expiry,
      gateway,
      params: values,
      successed: (endBusy) => closeForm({ page, onRegistered, result: number, endBusy }),
      // Otherwise the form that is open by now would be emptied.
      numberRefused: () => isLeft(page) || ExcuteAppFunction('ResetAllInput', { focusKey: 'card_number' }),
    });
  };

  return {
    RegisterCreditCard: ({ paymentGateway, navigation, onRegistered }: AnyRecord = {}) => {
      const gateway = paymentGateway ?? GetUserDataStoreField('country_info^payment_gateway');
      ExcuteAppFunction('ShowFormFieldScriptStack', {
        navigation,
        navigationProps: { title: APP_TEXT('ACCOUNT', 'TITLE', 'REGISTER_CARD') },
        formFieldScriptKey: `CreditCardEditor^${gateway}`,
        formFieldProps: {
          onSubmit: (values: AnyRecord, page: unknown) => submit(values, page, gateway, onRegistered),
        },
      });
    },
  };
};
