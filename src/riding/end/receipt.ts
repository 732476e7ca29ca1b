/** The receipt of a ride that is over. Where the answer to its end was lost, the history is the receipt. */
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import type { Page, Ride } from '../../api/answers';
import { answerOf } from '../../api/outcome';
import { GET_MY_RIDING_LIST } from '../../api/ridingRequests';
import { app, ExcuteAppFunction } from '../../foundation/appFunctions';
import { onceOnScreen, onceSeen } from '../../foundation/appState';
import { APP_COLOR } from '../../foundation/looks/colors';
import { SetInitializePoints } from '../../foundation/points';
import { IsNeedCheckCurrentRiding } from '../../foundation/rideStore';
import { isRecord, isSameNumber, isValidString, recordsOf } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetLocationTrackingMode } from '../../map/mapStore';
import { GetRootNavigation } from '../../navigation/registry';
import type { PastRide } from '../history/types';
import { pendingEnd, receiptSeen } from './pendingEnd';

/** The rider first sees the receipt. */
const ACTION_AFTER = 500;

export function RefreshMapAfterRide(): void {
  setTimeout(() => {
    app.UpdateMapButtons();
    app.GoMyLocation({ trackingMode: GetLocationTrackingMode() });
    app.LoadLocationItems();
  }, 0);
}

function runNextAction(order: PastRide): void {
  const action = order.user_info?.next_action;
  if (!isRecord(action) || !isValidString(action.functionName)) return;
  setTimeout(() => ExcuteAppFunction(action.functionName, action.props), ACTION_AFTER);
}

export function showReceipt(order: PastRide): void {
  let isOpen = true;
  app.ShowStackViewer({
    // The way home closes only what is open there.
    navigation: GetRootNavigation(),
    Screen: 'RidingItemView',
    title: APP_TEXT('RIDING', 'TITLE', 'END_RIDING'),
    backButton: false,
    withoutGesture: true,
    headerBackgroundColor: APP_COLOR.userLevelBackground,
    properties: { order, level: pendingEnd().level, showHomeButton: true },
    componentDidMountFn: () => {
      // Until the rider is back the phone may take the screen away, and the receipt with it.
      onceSeen(() => isOpen && receiptSeen());
      RefreshMapAfterRide();
      runNextAction(order);
    },
    componentWillUnmountFn: () => {
      isOpen = false;
    },
  });
}

/** For a ride whose receipt will not show by itself. */
export const tellOfHistory = (): void =>
  onceOnScreen(() => ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'RECEIPT_IN_HISTORY') }));

/** Without an order there is no receipt, only the home as it is now. */
export function ShowEndRidingResult(order: PastRide | null): void {
  // After a restart nobody has asked yet whether he is on another ride.
  app.UpdateMainView({ checkRiding: IsNeedCheckCurrentRiding() });
  // After a restart the home is passed over, and links, push messages and notices still wait for what it would have said.
  SetInitializePoints({ keys: ['UPDATED_USER_INFO', 'UPDATED_CURRENT_RIDING'] });
  if (order) showReceipt(order);
  else RefreshMapAfterRide();
}

/** A ride as its end would have answered it. Gives nothing when nobody answered, and no receipt before there is one. */
export async function askForReceipt(order: number): Promise<{ receipt?: PastRide } | undefined> {
  const page = await answerOf<Page<Ride>>((answering) => GET_MY_RIDING_LIST({ page: 1, ...answering }));
  const ride = recordsOf<Ride>(page?.data).find(({ id }) => isSameNumber(id, order));
  return page && { receipt: ride && { ...ride, order_id: order } };
}
