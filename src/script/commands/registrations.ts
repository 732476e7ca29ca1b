import { HideIndicator, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { REGISTER_LICENSE } from '../../api/accountRequests';
import type { ApiError } from '../../api/errors';
import { failureText } from '../../api/failureText';
import { SetAnalyticsUserProperty } from '../../foundation/analytics';
import { GetAppFunction } from '../../foundation/appFunctions';
import { dayjs } from '../../foundation/words/dateLibrary';
import { ExcuteFunction } from '../../foundation/extension';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { APP_TEXT } from '../../foundation/words/texts';
import {
  GetUserDataStoreField,
  GetUserId,
  IsUserAvailablePayment,
  SetUserDataStoreField,
} from '../../foundation/user/store';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { GoMain } from '../../navigation/registry';
import { registerCard } from './cardRegistration';
import type { CommandGroup } from './group';

/** The form needs this long to leave before the callback may open the next page. */
const FORM_LEAVES = 250;

/** The rider has left the form while the answer was on its way. */
const isLeft = (page: unknown): boolean => (page as { isGone?: boolean } | undefined)?.isGone === true;

/** Cards, licences and payment methods: each opens its form and tells the caller once something is registered. */
export const registrationCommands: CommandGroup = ({ ExcuteAppFunction, SetAppFunction }) => {
  /** Closes the form, and only it: the rider may have left it while the answer was on its way. Not every way has one. */
  const closeForm = (page: unknown, onRegistered: unknown, result: unknown) => {
    if (page) ExcuteAppFunction('NavigationGoBack', { target: page });
    setTimeout(() => {
      ExcuteFunction(onRegistered, result);
      HideIndicator();
    }, FORM_LEAVES);
  };

  const submitCard = (values: AnyRecord, page: unknown, gateway: string, onRegistered: unknown) => {
    const { card_number: number = '', expire_date: expiry = '' } = values;
    if (!isValidString(number)) return;
    registerCard({
      number,
      expiry,
      gateway,
      params: values,
      successed: () => closeForm(page, onRegistered, number),
      // Otherwise the form that is open by now would be emptied.
      numberRefused: () => isLeft(page) || ExcuteAppFunction('ResetAllInput', { focusKey: 'card_number' }),
    });
  };

  const registerLicense = (params: AnyRecord, page: unknown, onRegistered: unknown) => {
    ShowIndicator();
    void REGISTER_LICENSE({
      params,
      successed: () => {
        SetUserDataStoreField('driver_license_verification_state', true);
        void SetAnalyticsUserProperty({ license_register_date: dayjs().format('YYYYMMDD') });
        // Whoever gave the form up no longer wants what waited for it.
        closeForm(page, isLeft(page) ? undefined : onRegistered, true);
      },
      failed: (failure: ApiError) => {
        ShowToast({ message: failureText(failure) });
        HideIndicator();
      },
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
          onSubmit: (values: AnyRecord, page: unknown) => submitCard(values, page, gateway, onRegistered),
        },
      });
    },

    RegisterDriverLicense: ({ countryCode, navigation, onRegistered }: AnyRecord = {}) => {
      const country = countryCode || GetServiceCountryCode() || 'us';
      const submit = (values: AnyRecord, page?: unknown) => registerLicense(values, page, onRegistered);
      if (country === 'us') {
        ExcuteAppFunction('StartOnfido', {
          applicant: { first_name: GetUserId(), last_name: GetUserDataStoreField('mobile') },
          onSuccessed: submit,
          onFailed: () => {},
        });
        return;
      }
      ExcuteAppFunction('ShowFormFieldScriptStack', {
        navigation,
        navigationProps: { title: APP_TEXT('ACCOUNT', 'TITLE', 'REGISTER_DRIVER_LICENSE') },
        formFieldScriptKey: `DriverLicenseEditor^${country}`,
        formFieldProps: { onSubmit: submit },
      });
    },

    /** The page runs `OnRegisterOperation` after each reload, also when nothing was registered. */
    RegisterPayment: ({ onRegistered }: AnyRecord = {}) => {
      HideIndicator();
      const forget = () => {
        // The callback may have begun the next registration before this page has gone.
        if (GetAppFunction('OnRegisterOperation') !== goOn) return;
        SetAppFunction('OnRegisterOperation');
        SetAppFunction('CancelRegisterOperation');
      };
      const goOn = () => {
        if (!IsUserAvailablePayment()) return;
        forget();
        HideIndicator();
        GoMain({});
        ExcuteFunction(onRegistered);
      };
      SetAppFunction('CancelRegisterOperation', forget);
      SetAppFunction('OnRegisterOperation', goOn);
      ExcuteAppFunction('NavigateSubPage', {
        menuKey: 'MyPage_PaymentMethodsManagement',
        properties: { onRegistered: goOn, onClosed: forget },
      });
    },
  };
};
