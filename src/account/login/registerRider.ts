import { REGISTER_USER, VERIFY_USER } from '../../api/accountRequests';
import { change } from '../../api/certain';
import type { ApiError } from '../../api/errors';
import { answerOf, type Outcome } from '../../api/outcome';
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
export async function registerRider({ params, successed, failed }: Registration): Promise<void> {
  const { callingCode, countryCode, phoneNumber } = params;
  let known: AnyRecord | undefined;
  const question = {
    ask: () => answerOf<AnyRecord>((answering) => VERIFY_USER({ callingCode, countryCode, phoneNumber, ...answering })),
    isDone: ({ already_registered: isRegistered, user }: AnyRecord) => {
      known = user;
      return isRegistered === true && isValidObject(user?.user_id);
    },
    // A wrong code lets nobody in, whoever has used this device before.
    isRefusalFinal: true,
  };
  const tell = (outcome: Outcome<AnyRecord | undefined>) => {
    if (outcome.kind === 'done') successed(outcome.answer ?? known ?? {});
    else failed(outcome.failure);
  };
  tell(await change<AnyRecord, AnyRecord>((answering) => REGISTER_USER({ params, ...answering }), question, tell));
}
