import { REGISTER_USER, VERIFY_USER } from '../../api/accountRequests';
import { isUnanswered, type ApiError } from '../../api/errors';
import { isValidObject, type AnyRecord } from '../../foundation/values';

interface Registration {
  params: NonNullable<Parameters<typeof REGISTER_USER>[0]['params']>;
  successed: (account: AnyRecord) => unknown;
  failed: (failure: ApiError) => void;
}

/**
 * The last step of a sign-up. Where its answer gets lost the rider may be registered all the same, and his codes are used
 * up. Then the service knows him by this device and logs him in when it is asked.
 */
export function registerRider({ params, successed, failed }: Registration): void {
  const { callingCode, countryCode, phoneNumber } = params;
  void REGISTER_USER({
    params,
    successed,
    failed: (failure) => {
      if (!isUnanswered(failure)) {
        failed(failure);
        return;
      }
      void VERIFY_USER({
        callingCode,
        countryCode,
        phoneNumber,
        successed: (answer: AnyRecord) => {
          const account = answer?.user;
          if (answer?.already_registered === true && isValidObject(account?.user_id)) successed(account);
          else failed(failure);
        },
        failed: () => failed(failure),
      });
    },
  });
}
