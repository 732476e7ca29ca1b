/** What follows the end of a ride: the photo of the parked vehicle, the receipt, and a map that shows the rider again. */
import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { LONGEST_BILLING } from '../api/agreed';
import type { Page, Ride } from '../api/answers';
import { findOut } from '../api/findOut';
import { answerOf } from '../api/outcome';
import { GET_MY_RIDING_LIST } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { GetCurOrderId, IsCurrentRiding, IsProcessingOperation } from '../foundation/rideStore';
import { SetInitializePoints } from '../foundation/points';
import { GetScriptData } from '../foundation/scriptDocument';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { Sleep } from '../foundation/timing';
import { isRecord, isValidString } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { GetLocationTrackingMode } from '../map/mapStore';
import { ShowPopupViewer } from '../navigation/viewers';
import { FindDynamicComponent } from '../script/engine/components';
import { endedRideOf } from './history/endedRide';
import { endAnswered, forgetEnd, isLastEnded, pendingEnd, receiptShown, type EndedOrder } from './pendingEnd';
import { hasParkingPhoto } from './photo/parkingPhotos';

const MINUTE = 60_000;
const USUAL_WINDOW = 30;
/** The rider first sees the receipt. */
const ACTION_AFTER = 500;

export function RefreshMapAfterRide(): void {
  setTimeout(() => {
    ExcuteAppFunction('UpdateMapButtons');
    ExcuteAppFunction('GoMyLocation', { trackingMode: GetLocationTrackingMode() });
    ExcuteAppFunction('LoadLocationItems');
  }, 0);
}

function runNextAction(order: EndedOrder): void {
  const action = order.user_info?.next_action;
  if (!isRecord(action) || !isValidString(action.functionName)) return;
  setTimeout(() => ExcuteAppFunction(action.functionName, action.props), ACTION_AFTER);
}

interface Receipt {
  navigation?: unknown;
  /** The receipt is on the screen, so nothing of this ride is pending any more. */
  onShown: () => void;
}

export function showReceipt(order: EndedOrder, { navigation, onShown }: Receipt): void {
  ExcuteAppFunction('ShowStackViewer', {
    navigation,
    Screen: 'RidingItemView',
    title: APP_TEXT('RIDING', 'TITLE', 'END_RIDING'),
    backButton: false,
    withoutGesture: true,
    headerBackgroundColor: APP_COLOR.userLevelBackground,
    properties: { order, level: pendingEnd().level, showHomeButton: true },
    componentDidMountFn: () => {
      onShown();
      RefreshMapAfterRide();
      runNextAction(order);
    },
  });
}

/** Without an order there is no receipt, only the home as it is now. */
export function ShowEndRidingResult(order: EndedOrder | null): void {
  // After a restart nobody has asked yet whether he is on another ride.
  ExcuteAppFunction('UpdateMainView', { checkRiding: GetCurOrderId() === undefined });
  // After a restart the home is passed over, and links, push messages and notices still wait for what it would have said.
  SetInitializePoints({ keys: ['UPDATED_USER_INFO', 'UPDATED_CURRENT_RIDING'] });
  if (order) {
    showReceipt(order, { onShown: receiptShown });
  } else RefreshMapAfterRide();
}

function takePhoto(order: EndedOrder): void {
  ExcuteAppFunction('HideSplashView');
  const close = ShowPopupViewer({
    Screen: FindDynamicComponent('ParkingPhotoCamera'),
    withoutGesture: true,
    modal: true,
    transitionType: 'fadeIn',
    onClosed: () => SetLocalCacheValue('ParkingPhotoCamera'),
    properties: {
      modal: true,
      feedback_banner: order.feedback_banner,
      isAccountKnown: isRecord(order.user_info),
      onCapturedImageFn: (image: unknown) => {
        HideIndicator();
        ShowEndRidingResult(order);
        setTimeout(() => ExcuteAppFunction('UploadParkingImage', { image, order }), 0);
        SetLocalCacheValue('UploadedParkingPhoto', true);
        // The notice of a maintenance would lie over the receipt; it comes with the next return to the app.
        if (GetScriptData('SERVER_INFO', 'server_maintenance', 'doing') !== true) ExcuteAppFunction('RefreshMainView');
      },
    },
  });
  // The camera's code may still be on its way when the rider comes back to the app, and one camera is enough.
  if (close) SetLocalCacheValue('ParkingPhotoCamera', true);
}

/** As the history tells of it. Gives nothing when nobody answered. */
async function askHistory(order: number): Promise<{ ride?: EndedOrder } | undefined> {
  const page = await answerOf<Page<Ride>>((answering) => GET_MY_RIDING_LIST({ page: 1, ...answering }));
  return page && { ride: endedRideOf(page, order) };
}

/** For an end whose answer was lost: the history is the receipt. */
export async function findReceipt(order: number): Promise<EndedOrder | undefined> {
  return (await askHistory(order))?.ride;
}

const lookedFor = new Set<number>();

/** Goes on asking for a receipt that could not be had at once, then asks for the photo and shows it as always. */
export async function awaitReceipt(order: number): Promise<void> {
  if (lookedFor.has(order)) return;
  lookedFor.add(order);
  const found = await findOut({
    ask: () => askHistory(order),
    isDone: ({ ride }) => ride !== undefined,
    openFor: LONGEST_BILLING,
    // The ride goes on, or its end was answered after all.
    isWanted: () => pendingEnd().awaited?.includes(order) === true && GetCurOrderId() !== order,
  });
  lookedFor.delete(order);
  if (!found) return;
  if (!found.fact.ride) {
    await forgetEnd(order);
    return;
  }
  if (isLastEnded(order)) {
    if (await hasParkingPhoto(order)) SetLocalCacheValue('UploadedParkingPhoto', true);
    await endAnswered(found.fact.ride);
    while (IsProcessingOperation()) await Sleep(1000);
    if (!IsCurrentRiding()) {
      FinishEndRidingProcess();
      return;
    }
  }
  // Who is on his next ride has left that vehicle, and nothing may come between him and the buttons of this one.
  await forgetEnd(order);
  ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'RECEIPT_IN_HISTORY') });
}

/** A photo of later would show another vehicle in another place. */
function isPhotoLate(endedAt: number): boolean {
  const minutes = GetScriptData<number>('SERVER_INFO', 'check_parking_photo_delay_in_minute') || USUAL_WINDOW;
  return Date.now() - endedAt >= minutes * MINUTE;
}

/**
 * Takes up a ride that has ended but for its photo or receipt, also after a restart of the app. True when there is none and
 * the home may show.
 */
export function FinishEndRidingProcess(): boolean {
  const { order, awaited = [], hasPhoto, tickCount = 0 } = pendingEnd();
  const missing = awaited.filter((one) => one !== order?.order_id);
  for (const one of missing) void awaitReceipt(one);
  if (!isRecord(order)) return true;
  const isLate = isPhotoLate(tickCount);
  // Of an end without an answer the rider has not read yet what he has paid.
  if (isLate && missing.length === awaited.length) return true;
  const needsPhoto = !isLate && !hasPhoto && GetScriptData('SERVER_INFO', 'check_parking_photo') === true;
  if (GetLocalCacheValue('UploadedParkingPhoto') === true || !needsPhoto) ShowEndRidingResult(order);
  else if (GetLocalCacheValue('ParkingPhotoCamera') !== true) takePhoto(order);
  return false;
}
