import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GET_IDENTITY_START_DATA } from '../../api/accountRequests';
import type { ApiError } from '../../api/errors';
import { awayFromApp } from '../../foundation/appState';
import { ExcuteFunction } from '../../foundation/extension';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { identity } from '../../platform/identity';
import type { IdentityError } from '../../platform/identity/types';

let verifyingOnfido = false;

/** Leads the rider through the vendor's own screens, once at a time. */
export async function StartOnfido({ applicant, onSuccessed, onFailed }: AnyRecord = {}): Promise<void> {
  if (verifyingOnfido) return;
  verifyingOnfido = true;
  const endBusy = showBusy();
  let failure: ApiError | IdentityError | undefined = { code: 'token', message: 'No start data' };
  let applicant_id: string | undefined;
  try {
    let start: AnyRecord = {};
    await GET_IDENTITY_START_DATA({
      applicant,
      successed: (answer) => {
        start = answer ?? {};
      },
      failed: (reason) => {
        failure = reason;
      },
    });
    if (isValidString(start.sdkToken)) {
      const { sdkToken, workflowRunId } = start;
      applicant_id = start.applicant_id;
      // Its screens open the camera, and a return would have the scanner behind them start again. They go with the app's own.
      const back = awayFromApp(() => {
        verifyingOnfido = false;
      });
      await identity.start({ sdkToken, workflowRunId, applicant_id }).finally(back);
      failure = undefined;
    }
  } catch (error) {
    failure = error as IdentityError;
  }
  endBusy();
  verifyingOnfido = false;
  if (failure) ExcuteFunction(onFailed, failure);
  else ExcuteFunction(onSuccessed, { applicant_id });
}
