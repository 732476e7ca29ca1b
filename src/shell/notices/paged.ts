import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { failureText } from '../../api/failureText';
import {
  InitPagination,
  RefreshingItem,
  type LoadingTarget,
  type PagedAnswer,
  type Pager,
} from '../../foundation/lists/paging';
import { isValidNumber, isValidString } from '../../foundation/values';

/** What a loader hands over in place of a page. */
export const failureOf = (answer: PagedAnswer | undefined): string | undefined =>
  isValidNumber(answer?.errCode) && isValidString(answer?.message) ? failureText(answer) : undefined;

/** Pages on from the answer that a list was opened with. A page that fails leaves the list as it is and says why. */
export function pageOn(
  target: object,
  data: PagedAnswer | undefined,
  reloadFunction: ((request: any) => void) | undefined,
): Pager | undefined {
  return InitPagination({
    target: target as LoadingTarget,
    data,
    reloadFunction,
    onLoadFinished: (answer) => {
      const message = failureOf(answer);
      if (message) ShowToast({ message });
    },
  });
}

/** Pulling down and reaching the end, for the list of a screen that pages on. */
export const pagingProps = (target: object) => RefreshingItem({ target: target as LoadingTarget });
