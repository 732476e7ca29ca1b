/** What the end of a ride brings about, whoever has told of it: this phone's own request, or later the current ride. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { GetLoggedUserDataStore, SaveUserDataStore } from '../foundation/user/store';
import { isRecord, isValidNumber, isValidObject } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { GetRootNavigation } from '../navigation/registry';
import { ResetStackViewStack } from '../navigation/viewers';
import { UpdateRidingStatusBanners } from './banners';
import { awaitReceipt, findReceipt, FinishEndRidingProcess, ShowEndRidingResult, showReceipt } from './endResult';
import { endAnswered, endedWithoutAnswer, forgetEnd, type EndedOrder } from './pendingEnd';
import { hasParkingPhoto } from './photo/parkingPhotos';
import type { UnseenEnd } from './rideMemory';
import { leaveRide, ResetRidingMode, Resume } from './ridingMode';

/** What the ride has done to the rider's account. The history does not tell. */
function updateAccount({ user_info }: EndedOrder): void {
  const store = GetLoggedUserDataStore();
  if (!isValidObject(store?.user_id)) return;
  if (!isRecord(user_info)) {
    ExcuteAppFunction('UpdateMainView', { checkRiding: false });
    return;
  }
  const { available_deposit, new_coupon, my_booster, transfer_info } = user_info;
  if (isRecord(available_deposit)) store.setField('available_deposit', available_deposit);
  if (isValidNumber(new_coupon)) store.setField('new_coupon', new_coupon);
  if (isValidNumber(my_booster)) store.setField('my_booster', my_booster);
  void SaveUserDataStore();
  ExcuteAppFunction('SetTransferInfo', transfer_info);
}

/** The photo comes next, then the receipt. */
export async function rideOver(order: EndedOrder): Promise<void> {
  SetLocalCacheValue('UploadedParkingPhoto', false);
  // Both hang on this record when the app closes while the camera opens.
  await endAnswered(order);
  ExcuteAppFunction('HideRidingBottomSheet');
  void UpdateRidingStatusBanners();
  ResetRidingMode();
  updateAccount(order);
  // The waiting page stays in sight until the camera has come up below it.
  ExcuteAppFunction('ShowOtherNavigation', { fades: true });
  ExcuteAppFunction('HideRidingBottomSheet');
  FinishEndRidingProcess();
  Resume();
}

/** The photo was taken before the end, and the receipt is all that is due. */
export function rideOverWithPhoto(order: EndedOrder): void {
  ResetRidingMode();
  updateAccount(order);
  ResetStackViewStack();
  showReceipt(order, { navigation: GetRootNavigation(), onShown: () => void forgetEnd(order.order_id) });
  ExcuteAppFunction('ShowOtherNavigation', { fades: true });
  Resume();
}

/** This phone has asked for the end at that time and got no answer; now the service knows of no ride any more. */
export async function endedUnseen({ order, date }: UnseenEnd): Promise<void> {
  endedWithoutAnswer(order, date);
  const receipt = await findReceipt(order);
  // Where the camera gave nothing, it is not opened twice.
  const hasPhoto = GetLocalCacheValue('UploadedParkingPhoto') === true || (await hasParkingPhoto(order));
  if (receipt && hasPhoto) rideOverWithPhoto(receipt);
  else if (receipt) await rideOver(receipt);
  else {
    ExcuteAppFunction('HideRidingBottomSheet');
    ShowEndRidingResult(null);
    leaveRide();
    ShowToast({ message: APP_TEXT('RIDING', 'UNCLEAR', 'RECEIPT') });
    void awaitReceipt(order);
  }
}

/** The same for a ride that is not on the screen any more. The rider may be busy with something else by now. */
export function endedBeforeStart({ order, date }: UnseenEnd): void {
  endedWithoutAnswer(order, date);
  void awaitReceipt(order);
}
