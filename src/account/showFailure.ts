import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import type { ApiError } from '../api/errors';
import { tellFailure } from '../api/failureText';

/** The rider stays where he is and reads what the service says, or that his press has led nowhere. */
export const showFailure = (failure: ApiError = {}): void => {
  HideIndicator();
  tellFailure(failure);
};
