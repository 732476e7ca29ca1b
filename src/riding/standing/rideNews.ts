/** What the service tells of the rider's ride, and what follows from it on his screen. */
import type { Answers, CurrentRide } from '../../api/answers';
import { GetCurOperatingOption } from '../../api/operatingOptions';
import { app } from '../../foundation/appFunctions';
import {
  GetCurOrderId,
  GetCurRidingLocationItem,
  IsCurrentRiding,
  isRide,
  IsProcessingOperation,
  IsReceiptShown,
  rideEnded,
  rideUnknown,
  type RidingOrder,
} from '../../foundation/rideStore';
import { isValidObject, recordsOf } from '../../foundation/values';
import type { LocationItem } from '../../map/types';
import { IsLoadedAllServiceArea, SetLocationItemServiceArea } from '../../map/zoneStore';
import { GoMain } from '../../navigation/registry';
import { UpdateRidingStatusBanners } from '../banners';
import { SetBleConnectionInfo } from '../bluetooth/credentials';
import {
  chooseForRide,
  forgetRide,
  isOutdated,
  recalledRide,
  rememberRide,
  takeChosen,
  takeTold,
  type RideChange,
} from './rideMemory';
import { tellOfHistory } from '../end/receipt';
import { endedBeforeStart, endedUnseen, nextRideFound } from '../end/rideOver';
import { IsPhotoCameraOpen } from '../photo/endPhoto';
import { takeFigures } from '../ridingLoop';
import { leaveRide, SetRidingMode, takeLockState } from '../ridingMode';
import { IsScannerShown } from '../scanner/scannerStore';

type Answer = Answers['GET_CURRENT_RIDING'];

/** What an answer tells beside the ride on the screen. */
type News =
  | { kind: 'nothing' | 'no ride' }
  /** `ride` is absent where the answer leaves out which one it is. */
  | { kind: 'same'; ride?: CurrentRide }
  | { kind: 'another'; ride: CurrentRide };

function newsIn({ has_order, riding }: Partial<Answer>, shown: number | undefined): News {
  if (typeof has_order !== 'boolean') return { kind: 'nothing' };
  if (!has_order) return { kind: 'no ride' };
  if (riding && shown !== undefined && riding.order_id === shown) return { kind: 'same', ride: riding };
  if (riding && isRide({ locationItem: riding, order: riding })) return { kind: 'another', ride: riding };
  // Whatever else the answer lacks, the ride that the rider sees goes on.
  return { kind: shown === undefined ? 'nothing' : 'same' };
}

export const SPEED_MODE = 'riding_speed_mode';

/** The mode that is in force, also after a change of it that got no answer. */
function takeSpeed({ riding_speed_mode: speed }: CurrentRide): void {
  if (!isValidObject(speed?.selected_id) || GetCurOperatingOption(SPEED_MODE)?.id === speed.selected_id) return;
  const chosen = recordsOf(speed.data).find(({ id }) => id === speed.selected_id);
  if (chosen) chooseForRide(SPEED_MODE, chosen);
}

/** What an app that has just been started lacks, beside the ride itself. */
function takeSurroundings({ scooter_number, bluetooth_info, service_zone }: CurrentRide, otp: string): void {
  SetBleConnectionInfo({ scooter_number, bluetooth_info: { otp, ...bluetooth_info } });
  if (service_zone && !IsLoadedAllServiceArea()) SetLocationItemServiceArea(service_zone);
}

function orderOf(riding: CurrentRide): RidingOrder {
  const { order_id, amount_by_section, rate_system, kivoter_status } = riding;
  const { riding_time, riding_distance, riding_pause_seconds } = riding;
  const figures = { riding_time, riding_distance, riding_pause_seconds };
  return { order_id, amount_by_section, rate_system, kivoter_status, ...figures };
}

function restore(riding: CurrentRide, otp: string): void {
  takeSurroundings(riding, otp);
  const { additional_fees, battery, model_info, region_id, scooter_number, rate_system } = riding;
  takeSpeed(riding);
  const vehicle = { additional_fees, battery, model_info, region_id, scooter_number, rate_system };
  // Found late, while the rider was about to take another vehicle, or had the photo or the receipt of his last ride before him:
  // those of this one open in their place. A ride that starts closes the scanner itself.
  const isElsewhere = IsScannerShown() || IsPhotoCameraOpen() || IsReceiptShown();
  const mustLeave = isElsewhere && !IsProcessingOperation();
  SetRidingMode({
    locationItem: { ...vehicle, riding_selector: { [SPEED_MODE]: riding.riding_speed_mode } },
    order: orderOf(riding),
  });
  if (mustLeave) GoMain();
  nextRideFound();
}

/** Without a ride on the screen whatever else the rider has open stays. A start that runs ends by itself. */
function leave(): void {
  // Another phone of his has ended it, or the service.
  if (recalledRide()) tellOfHistory();
  if (IsCurrentRiding()) {
    leaveRide();
    app.HideRidingBottomSheet();
    app.UpdateMainView({ checkRiding: false });
  } else {
    rideEnded();
    forgetRide();
  }
}

/** The vehicle of a ride that the phone has brought to the screen from its memory, until the service has told of it. */
let recalled: LocationItem | undefined;
export const isRecalled = (): boolean => recalled !== undefined && recalled === GetCurRidingLocationItem();

/**
 * Nobody can tell how the ride stands. It is paid for until somebody has ended it, so it shows also after a restart. True when
 * it has come to the screen.
 */
export function recallRide(): boolean {
  const ride = IsCurrentRiding() || IsProcessingOperation() ? undefined : recalledRide();
  if (!ride) {
    rideUnknown();
    return false;
  }
  takeChosen(ride.order.order_id);
  SetRidingMode(ride);
  recalled = ride.locationItem;
  return true;
}

/** The service tells of the ride on the screen. Whatever the rider is doing to it goes on. */
function takeNews(riding: CurrentRide, otp: string): void {
  if (recalled && isRecalled()) {
    takeSurroundings(riding, otp);
    takeChosen(riding.order_id);
    rememberRide({ locationItem: recalled, order: orderOf(riding) });
    recalled = undefined;
  }
  takeLockState(riding);
  takeFigures(riding);
  takeSpeed(riding);
}

/** What is known of the ride now. */
export type Standing = 'ride' | 'none' | 'unanswered';

/** `mayHappen` is what the answer cannot tell of yet. */
export async function takeAnswer(answer: Partial<Answer>, otp: string, mayHappen: RideChange[]): Promise<Standing> {
  const shown = IsCurrentRiding() ? GetCurOrderId() : undefined;
  const news = newsIn(answer, shown);
  const { riding } = answer;
  const told = {
    order: news.kind === 'another' ? news.ride.order_id : news.kind === 'same' ? shown : undefined,
    vehicle: riding?.scooter_number,
    isLocked: riding?.kivoter_status === 'PAUSE',
    speed: riding?.riding_speed_mode?.selected_id,
  };
  if (news.kind === 'nothing' || isOutdated(told)) return 'unanswered';
  void UpdateRidingStatusBanners({ data: riding?.riding_status_banners });
  const ended = takeTold(told, mayHappen);
  // The ride on the screen is left together with its receipt, unless another one takes its place.
  const isLeft = news.kind === 'no ride' && ended !== undefined && ended.order === shown;
  if (ended && !isLeft) endedBeforeStart(ended);
  switch (news.kind) {
    case 'no ride':
      if (isLeft) await endedUnseen(ended);
      else leave();
      return 'none';
    case 'same':
      if (news.ride) takeNews(news.ride, otp);
      return 'ride';
    case 'another':
      takeChosen(told.order);
      restore(news.ride, otp);
      return 'ride';
  }
}
