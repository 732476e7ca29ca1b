import { ResetTimerKey, SetTimerKey } from '../../OvRNLibrary/src/common/timers/registry';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { isValidNumber, type AnyRecord } from '../foundation/values';

const TIMER = { timerKey: 'TRANSFER_DISCOUNT_TIMER' };
/** With less left the rider could not reach the next vehicle anyway. */
const SHORTEST = 10;

/** The next unlock is free for a while; anything but a positive number of seconds ends that. */
export function SetTransferInfo(info?: AnyRecord | null): void {
  const seconds = info?.limit_time;
  if (isValidNumber(seconds) && seconds > 0) {
    SetTimerKey({ ...TIMER, offset: seconds, countdown: true });
    SetLocalCacheValue('transfer_info', { ...info });
  } else {
    ResetTimerKey(TIMER);
    SetLocalCacheValue('transfer_info');
  }
  ForceUpdateItemPresenterReference({ itemKey: 'TransferInfoCard' });
}

export const IsValidTransferDiscount = (): boolean =>
  (GetLocalCacheValue<number>('transfer_info^limit_time') ?? 0) > SHORTEST;
