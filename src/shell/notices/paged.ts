import type { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { isFailure } from '../../api/errors';
import { failureText } from '../../api/failureText';
import type { PagedAnswer, Pager } from '../../foundation/lists/paging';

/** What a loader hands over in place of a page. */
export const failureOf = (answer: PagedAnswer | undefined): string | undefined =>
  (isFailure(answer) && failureText(answer)) || undefined;

/** Pages on from the answer that a list was opened with. A page that fails leaves the list as it is and says why. */
export function pageOn(
  screen: LoadingScreen<any>,
  data: PagedAnswer | undefined,
  reloadFunction: ((request: any) => void) | undefined,
): Pager | undefined {
  return screen.pageOn({
    data,
    reloadFunction,
    onLoadFinished: (answer) => {
      const message = failureOf(answer);
      if (message) ShowToast({ message });
    },
  });
}
