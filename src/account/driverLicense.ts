/*
 * Registers a driver's licence by one of two routes and leaves a mark on the user's stored data
 * once that has worked. RegisterDriverLicense picks the route by country: 'us' goes through the
 * Onfido check, other countries through a form that is shown after the login gate. Both hand their
 * values to registerLicense, which sends the request, tells a failure, or sets the mark and closes
 * the form. ChangeDriverLicense reads that mark first, so a second registration is turned down.
 */
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { showBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { REGISTER_LICENSE } from '../api/accountRequests';
import type { Account } from '../api/answers';
import { compared } from '../api/certain';
import { tellChange } from '../api/failureText';
import type { Outcome } from '../api/outcome';
import { closeForm, isLeft } from '../forms/leaveForm';
import { ShowFormFieldScriptStack } from '../forms/openers';
import { SetAnalyticsUserProperty } from '../foundation/analytics';
import { GetServiceCountryCode } from '../foundation/place/serviceCountry';
import { GetUserDataStoreField, GetUserId, IsLoggedIn, SetUserDataStoreField } from '../foundation/user/store';
import type { AnyRecord } from '../foundation/values';
import { dayjs } from '../foundation/words/dateLibrary';
import { APP_TEXT } from '../foundation/words/texts';
import { askAccount } from './accountFunctions';
import { CheckLoginUser } from './login/gate';
import { StartOnfido } from './login/identity';

/** Where the answer gets lost the account tells, but not of another licence than the one that it had before. */
async function registerLicense(params: AnyRecord, page: unknown, onRegistered: unknown): Promise<void> {
  const endBusy = showBusy();
  // Serves both the awaited outcome and a late one. The busy sign ends here on failure, while on
  // success closeForm takes over endBusy.
  const tell = (outcome: Outcome<unknown>, isLate = false) => {
    if (outcome.kind !== 'done') {
      endBusy();
      tellChange('CHANGE', outcome);
      return;
    }
    // Set even if the form has been left by now, since the licence is registered all the same and
    // ChangeDriverLicense goes by this field.
    SetUserDataStoreField('driver_license_verification_state', true);
    void SetAnalyticsUserProperty({ license_register_date: dayjs().format('YYYYMMDD') });
    // Whoever gave the form up no longer wants what waited for it. Without one he does something else after a while.
    const isWanted = page ? !isLeft(page) : !isLate;
    closeForm({ page, onRegistered: isWanted ? onRegistered : undefined, result: true, endBusy });
  };
  // Going from no licence to one counts as done; an account that had one before proves nothing
  // about this request.
  const isDone = (now: Account, before: Account) => now.has_driver_license && !before.has_driver_license;
  const later = (outcome: Outcome<unknown>) => tell(outcome, true);
  tell(await compared((answering) => REGISTER_LICENSE({ params, ...answering }), { ask: askAccount, isDone }, later));
}

interface Registration {
  countryCode?: string;
  navigation?: Navigation;
  onRegistered?: unknown;
}

/**
 * A countryCode of 'KR' becomes 'kr' and opens the form 'DriverLicenseEditor^kr'. With no code
 * from the caller or the service it is 'us', which takes the Onfido route and returns before the
 * form.
 */
export function RegisterDriverLicense({ countryCode, navigation, onRegistered }: Registration = {}): void {
  // Links write it in either case.
  const country = String(countryCode || GetServiceCountryCode() || 'us').toLowerCase();
  const submit = (values: AnyRecord, page?: unknown) => void registerLicense(values, page, onRegistered);
  if (country === 'us') {
    void StartOnfido({
      applicant: { first_name: GetUserId(), last_name: GetUserDataStoreField('mobile') },
      onSuccessed: submit,
    });
    return;
  }
  // A link may bring a visitor here, who would fill the form in for nothing.
  CheckLoginUser(() =>
    ShowFormFieldScriptStack({
      navigation,
      navigationProps: { title: APP_TEXT('ACCOUNT', 'TITLE', 'REGISTER_DRIVER_LICENSE') },
      formFieldScriptKey: `DriverLicenseEditor^${country}`,
      formFieldProps: { onSubmit: submit },
    }),
  );
}

/**
 * Registers without arguments, so the country comes from the service and nothing waits for the
 * result.
 */
function ChangeDriverLicense(): void {
  const refuse = (name: string) => ShowToast({ message: APP_TEXT('ACCOUNT', 'MESSAGE', name) });
  if (!IsLoggedIn()) refuse('NOT_LOGGED_IN_DRIVER_LICENSE');
  else if (GetUserDataStoreField('driver_license_verification_state') === true) refuse('EXIST_DRIVER_LICENSE');
  else RegisterDriverLicense();
}

export const DriverLicenseFunctions = () => ({ RegisterDriverLicense, ChangeDriverLicense });
