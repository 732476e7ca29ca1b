import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { ApiError } from '../api/errors';
import { failureText } from '../api/failureText';

/** The rider stays where he is and reads what the service says. */
export const showFailure = (failure: ApiError): void => {
  HideIndicator();
  ShowToast({ message: failureText(failure) });
};
