import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import type { ApiError } from '../../api/errors';
import { tellFailure } from '../../api/failureText';
import { GET_NOTICE, GET_NOTIFICATION } from '../../api/noticeRequests';
import { asRecord, isValidObject, type AnyRecord } from '../../foundation/values';
import { HandleExternalAction } from '../actions/dispatcher';

/** For a request that the rider waits for: the notice then does what it says. */
function opening(more: (notice?: AnyRecord) => AnyRecord = () => ({})) {
  const endBusy = showBusy();
  const successed = (notice?: AnyRecord) => {
    HandleExternalAction({ externalAction: { ...notice, action: notice?.action ?? 'NONE', ...more(notice) } });
    endBusy();
  };
  const failed = (failure: ApiError) => {
    endBusy();
    tellFailure(failure);
  };
  return { successed, failed };
}

/** A notice of the service, of which only the id counts. */
export function GetNotice(item?: AnyRecord): void {
  if (isValidObject(item)) void GET_NOTICE({ id: item.id, ...opening() });
}

/** An announcement or a banner. Without an id it is an action itself. */
export function GetNotificationCenterItem(item?: AnyRecord): void {
  if (!isValidObject(item)) return;
  if (!(item.id > 0)) {
    HandleExternalAction({ externalAction: item });
    return;
  }
  const fresh = (notice?: AnyRecord) => ({ properties: { ...asRecord(notice?.properties), useCachingDate: false } });
  void GET_NOTIFICATION({ noticeItem: item, ...opening(fresh) });
}
