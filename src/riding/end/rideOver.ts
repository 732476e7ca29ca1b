/**
 * From the end of a ride to its receipt, whoever has told of the end: this phone's own request, or later the current ride. What
 * is due then, photo or receipt, stands in `pendingEnd`, so that it also follows after a restart.
 */
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { LONGEST_BILLING } from '../../api/agreed';
import { findOut } from '../../api/findOut';
import { app } from '../../foundation/appFunctions';
import { GetCurOrderId, IsCurrentRiding, IsProcessingOperation } from '../../foundation/rideStore';
import { GetScriptData, IsSwitchedOn } from '../../foundation/scriptDocument';
import { Sleep } from '../../foundation/timing';
import { GetLoggedUserDataStore, SaveUserDataStore } from '../../foundation/user/store';
import { isRecord, isValidNumber, isValidObject } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ResetStackViewStack } from '../../navigation/viewers';
import { hideOtherNavigation } from '../../script/view/otherNavigation';
import { UpdateRidingStatusBanners } from '../banners';
import { endAnswered, endedWithoutAnswer, forgetEnd, isLastEnded, pendingEnd, type PendingEnd } from './pendingEnd';
import type { PastRide } from '../history/types';
import { askForPhoto, isPhotoDone } from '../photo/endPhoto';
import { hasParkingPhoto, UploadParkingImage } from '../photo/parkingPhotos';
import { askForReceipt, ShowEndRidingResult, showReceipt, tellOfHistory } from './receipt';
import type { UnseenEnd } from '../standing/rideMemory';
import { leaveRide, ResetRidingMode, Resume } from '../ridingMode';
import { SetTransferInfo } from '../transferDiscount';

/** What the ride has done to the rider's account. The history does not tell. */
function updateAccount({ user_info }: PastRide): void {
  const store = GetLoggedUserDataStore();
  if (!isValidObject(store?.user_id)) return;
  if (!isRecord(user_info)) {
    app.UpdateMainView({ checkRiding: false });
    return;
  }
  const { available_deposit, new_coupon, my_booster, transfer_info } = user_info;
  if (isRecord(available_deposit)) store.setField('available_deposit', available_deposit);
  if (isValidNumber(new_coupon)) store.setField('new_coupon', new_coupon);
  if (isValidNumber(my_booster)) store.setField('my_booster', my_booster);
  void SaveUserDataStore();
  SetTransferInfo(transfer_info);
}

/** The photo comes next, then the receipt. */
export async function rideOver(order: PastRide): Promise<void> {
  // Both hang on this record when the app closes while the camera opens.
  await endAnswered(order);
  app.HideRidingBottomSheet();
  void UpdateRidingStatusBanners();
  ResetRidingMode();
  updateAccount(order);
  // The waiting page stays in sight until the camera has come up below it.
  hideOtherNavigation(true);
  app.HideRidingBottomSheet();
  FinishEndRidingProcess();
  Resume();
}

/** The photo was taken before the end, and the receipt is all that is due. */
export function rideOverWithPhoto(order: PastRide): void {
  void endAnswered(order, true);
  void UpdateRidingStatusBanners();
  ResetRidingMode();
  updateAccount(order);
  ResetStackViewStack();
  showReceipt(order);
  hideOtherNavigation(true);
  Resume();
}

// Photo and receipt

const USUAL_WINDOW = 30;

/** `wantsPhoto`: the service asks for one, and the rider has not been through the camera yet. */
export function nextStep(
  { order, awaited = [], hasPhoto, tickCount = 0 }: PendingEnd,
  { wantsPhoto, minutes }: { wantsPhoto: boolean; minutes: number },
): 'nothing' | 'photo' | 'receipt' {
  if (!isRecord(order)) return 'nothing';
  // A photo of later would show another vehicle in another place.
  const isLate = Date.now() - tickCount >= minutes * 60_000;
  if (!isLate) return wantsPhoto && !hasPhoto ? 'photo' : 'receipt';
  // Of an end without an answer the rider has not read yet what he has paid.
  return awaited.some((one) => one === order.order_id) ? 'receipt' : 'nothing';
}

const stepAfter = (end: PendingEnd) =>
  nextStep(end, {
    wantsPhoto: IsSwitchedOn('SERVER_INFO', 'check_parking_photo') && !isPhotoDone(),
    minutes: GetScriptData<number>('SERVER_INFO', 'check_parking_photo_delay_in_minute') || USUAL_WINDOW,
  });

/**
 * Takes up a ride that has ended but for its photo or receipt, also after a restart of the app. True when there is none and
 * the home may show.
 */
export function FinishEndRidingProcess(): boolean {
  const end = pendingEnd();
  const { order, awaited = [] } = end;
  for (const one of awaited) if (one !== order?.order_id) void awaitReceipt(one);
  const step = stepAfter(end);
  if (!order || step === 'nothing') return true;
  if (step === 'receipt') ShowEndRidingResult(order);
  else askForPhoto(order, (image) => photoTaken(order, image));
  return false;
}

function photoTaken(order: PastRide, image: unknown): void {
  void endAnswered(order, true);
  ShowEndRidingResult(order);
  setTimeout(() => void UploadParkingImage({ image, order }), 0);
  // The notice of a maintenance would lie over the receipt; it comes with the next return to the app.
  if (!IsSwitchedOn('SERVER_INFO', 'server_maintenance', 'doing')) app.RefreshMainView();
}

/** Who is on his next ride has left that vehicle, and nothing may come between him and the buttons of this one. */
async function passOver(order: number | undefined): Promise<void> {
  await forgetEnd(order);
  tellOfHistory();
}

/** The next ride was begun on another phone, while this one still had to ask for the photo of the last, or to show its receipt. */
export function nextRideFound(): void {
  const end = pendingEnd();
  const order = end.order?.order_id;
  if (order !== GetCurOrderId() && stepAfter(end) !== 'nothing') void passOver(order);
}

// An end whose answer was lost

/** This phone has asked for the end and got no answer; now the service knows of no ride any more. */
export async function endedUnseen({ order, date }: UnseenEnd): Promise<void> {
  endedWithoutAnswer(order, date);
  const receipt = (await askForReceipt(order))?.receipt;
  if (!receipt) {
    app.HideRidingBottomSheet();
    ShowEndRidingResult(null);
    leaveRide();
    ShowToast({ message: APP_TEXT('RIDING', 'UNCLEAR', 'RECEIPT') });
    void awaitReceipt(order);
  } else if (isPhotoDone() || (await hasParkingPhoto(order))) rideOverWithPhoto(receipt);
  else await rideOver(receipt);
}

/** The same for a ride that is not on the screen any more. The rider may be busy with something else by now. */
export function endedBeforeStart({ order, date }: UnseenEnd): void {
  endedWithoutAnswer(order, date);
  void awaitReceipt(order);
}

const lookedFor = new Set<number>();

/** Goes on asking for a receipt that could not be had at once, then asks for the photo and shows it as always. */
async function awaitReceipt(order: number): Promise<void> {
  if (lookedFor.has(order)) return;
  lookedFor.add(order);
  const found = await findOut({
    ask: () => askForReceipt(order),
    isDone: ({ receipt }) => receipt !== undefined,
    openFor: LONGEST_BILLING,
    // The ride goes on, or its end was answered after all.
    isWanted: () => pendingEnd().awaited?.includes(order) === true && GetCurOrderId() !== order,
  });
  lookedFor.delete(order);
  if (!found) return;
  const { receipt } = found.fact;
  if (receipt && isLastEnded(order)) {
    await endAnswered(receipt, await hasParkingPhoto(order));
    while (IsProcessingOperation()) await Sleep(1000);
    if (!IsCurrentRiding()) {
      FinishEndRidingProcess();
      return;
    }
  }
  if (receipt) await passOver(order);
  else await forgetEnd(order);
}
