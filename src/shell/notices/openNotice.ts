import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GET_NOTICE, GET_NOTIFICATION } from '../../api/noticeRequests';
import { asRecord, isValidObject, type AnyRecord } from '../../foundation/values';
import { HandleExternalAction } from '../actions/dispatcher';

/** A notice of the service, of which only the id counts. */
export function GetNotice(item?: AnyRecord): void {
  if (!isValidObject(item)) return;
  const endBusy = showBusy();
  void GET_NOTICE({
    id: item.id,
    successed: (notice: AnyRecord) => {
      HandleExternalAction({ externalAction: { ...notice, action: notice?.action ?? 'NONE' } });
      endBusy();
    },
    failed: endBusy,
  });
}

/** An announcement or a banner. Without an id it is an action itself. */
export function GetNotificationCenterItem(item?: AnyRecord): void {
  if (!isValidObject(item)) return;
  if (!(item.id > 0)) {
    HandleExternalAction({ externalAction: item });
    return;
  }
  const endBusy = showBusy();
  void GET_NOTIFICATION({
    noticeItem: item,
    successed: (notice: AnyRecord) => {
      const properties = { ...asRecord(notice?.properties), useCachingDate: false };
      HandleExternalAction({ externalAction: { ...notice, action: notice?.action ?? 'NONE', properties } });
      endBusy();
    },
    failed: endBusy,
  });
}
