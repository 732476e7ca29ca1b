import { ResetTimerKey, SetTimerKey } from '../../OvRNLibrary/src/common/timers/registry';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { isValidNumber, type AnyRecord } from '../foundation/values';
import type { CommandGroup } from '../script/commands/group';
import { GetCurrentRiding, UpdateRidingStatusBanners } from './restore';

const TIMER = { timerKey: 'TRANSFER_DISCOUNT_TIMER' };
/** With less left the rider could not reach the next vehicle anyway. */
const SHORTEST_DISCOUNT = 10;

/** The next unlock is free for a while; anything but a positive number of seconds ends that. */
function SetTransferInfo(info?: AnyRecord): void {
  const seconds = info?.limit_time;
  if (isValidNumber(seconds) && seconds > 0) {
    SetTimerKey({ ...TIMER, offset: seconds, countdown: true });
    SetLocalCacheValue('transfer_info', { limit_time: seconds });
  } else {
    ResetTimerKey(TIMER);
    SetLocalCacheValue('transfer_info');
  }
  ForceUpdateItemPresenterReference({ itemKey: 'TransferInfoCard' });
}

export const RidingFunctions: CommandGroup = () => ({
  UpdateCurrentRiding: ({ onFinished }: AnyRecord = {}) => void GetCurrentRiding(onFinished),
  UpdateRidingStatusBanners,
  /** Nobody has answered yet whether the rider has a ride. */
  IsNeedCheckCurrentRiding: () => !isValidNumber(GetLocalCacheValue('curOrderId')),
  IsValidTransferDiscount: () => (GetLocalCacheValue<number>('transfer_info^limit_time') ?? 0) > SHORTEST_DISCOUNT,
  SetTransferInfo,
});
