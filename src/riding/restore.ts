/** Brings the app in line with the service: whether the rider has a ride, and whether its vehicle is locked. */
import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { Answers, CurrentRide } from '../api/answers';
import { LOST, UNCLEAR } from '../api/certain';
import { askAnew, findOut, patiently } from '../api/findOut';
import { GetCurOperatingOption } from '../api/operatingOptions';
import { answerOf, isNeverSent, type Outcome } from '../api/outcome';
import { GET_CURRENT_RIDING } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SetInitializePoint } from '../foundation/points';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import {
  GetCurOrderId,
  GetCurRidingLocationItem,
  IsCurrentRiding,
  isRide,
  IsProcessingOperation,
  rideEnded,
  rideUnknown,
  type RidingOrder,
} from '../foundation/rideStore';
import { MeetOtherWindows } from '../foundation/stored/records';
import { OnRiderLeft } from '../foundation/user/login';
import { GetUserId, IsLoggedIn } from '../foundation/user/store';
import { asText, GenerateOTP, isValidObject, recordsOf } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import type { LocationItem } from '../map/types';
import { IsLoadedAllServiceArea, SetLocationItemServiceArea } from '../map/zoneStore';
import { RunPushScript } from '../script/engine/deepLinkScripts';
import { SetBleConnectionInfo } from './credentials';
import { SendParkingPhotos } from './photo/parkingPhotos';
import { askBetweenChanges } from './requests';
import {
  chooseForRide,
  endOf,
  forgetRide,
  isLastChange,
  isOutdated,
  longestWork,
  recalledRide,
  rememberRide,
  riderOfRide,
  takeChosen,
  takeTold,
  unclearChanges,
  type RideChange,
} from './rideMemory';
import { endedBeforeStart, endedUnseen } from './rideOver';
import { takeFigures } from './ridingLoop';
import { leaveRide, setRideAside, SetRidingMode, takeLockState } from './ridingMode';
import { IsScannerShown } from './scannerStore';

type Answer = Answers['GET_CURRENT_RIDING'];

/** Clears the banners and the notice of a ride. */
const NO_BANNERS = 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP';

export function UpdateRidingStatusBanners({ data }: { data?: { scriptKey?: string; datas?: unknown } } = {}) {
  return RunPushScript({ scriptKey: data?.scriptKey ?? NO_BANNERS, datas: data?.datas });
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
  // Found late, while the rider was about to take another vehicle. A ride that starts closes the scanner itself.
  const mustLeaveScanner = IsScannerShown() && !IsProcessingOperation();
  SetRidingMode({
    locationItem: { ...vehicle, riding_selector: { [SPEED_MODE]: riding.riding_speed_mode } },
    order: orderOf(riding),
  });
  if (mustLeaveScanner) ExcuteAppFunction('GoMain');
}

/** `ended`: the end that this phone has asked for, and of which it has just heard. */
async function leave(ended: RideChange | undefined): Promise<void> {
  if (!IsCurrentRiding()) {
    // Nothing of a ride is on the screen, and what else the rider has open stays. A start that runs ends by itself.
    rideEnded();
    forgetRide();
    return;
  }
  if (ended?.order !== undefined && ended.sent) await endedUnseen(ended.order, ended.sent.date);
  else {
    leaveRide();
    ExcuteAppFunction('HideRidingBottomSheet');
    ExcuteAppFunction('UpdateMainView', { checkRiding: false });
  }
}

export type Standing = 'ride' | 'none' | 'unanswered';

/** The vehicle of a ride that the phone has brought to the screen from its memory, until the service has told of it. */
let recalled: LocationItem | undefined;
const isRecalled = (): boolean => recalled !== undefined && recalled === GetCurRidingLocationItem();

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

async function take({ has_order, riding }: Partial<Answer>, otp: string, mayHappen: RideChange[]): Promise<Standing> {
  const isWhole = riding !== undefined && isRide({ locationItem: riding, order: riding });
  // It tells nothing, or not of which ride, and none must end for it.
  if (typeof has_order !== 'boolean' || (has_order && !isWhole && !IsCurrentRiding())) return 'unanswered';
  const isKnown = riding?.order_id === GetCurOrderId();
  // Whatever else the answer lacks, the ride that the rider sees goes on.
  const goesOn = has_order && IsCurrentRiding() && (isKnown || !isWhole);
  const told = {
    order: goesOn ? GetCurOrderId() : has_order && isWhole ? riding.order_id : undefined,
    vehicle: riding?.scooter_number,
    isLocked: riding?.kivoter_status === 'PAUSE',
    speed: riding?.riding_speed_mode?.selected_id,
  };
  if (isOutdated(told)) return 'unanswered';
  void UpdateRidingStatusBanners({ data: riding?.riding_status_banners });
  const ended = takeTold(told, mayHappen);
  // The ride on the screen is left together with its receipt, unless another one takes its place.
  const isLeft = told.order === undefined && IsCurrentRiding() && ended?.order === GetCurOrderId();
  if (ended?.order !== undefined && ended.sent && !isLeft) endedBeforeStart(ended.order, ended.sent.date);
  if (goesOn) {
    if (riding && isKnown) takeNews(riding, otp);
    return 'ride';
  }
  if (told.order === undefined || !riding) {
    await leave(isLeft ? ended : undefined);
    return 'none';
  }
  takeChosen(told.order);
  restore(riding, otp);
  return 'ride';
}

/** Nobody can tell how the ride stands. It is paid for until somebody has ended it, so it shows also after a restart. */
function recall(): void {
  const ride = IsCurrentRiding() || IsProcessingOperation() ? undefined : recalledRide();
  if (!ride) {
    rideUnknown();
    return;
  }
  takeChosen(ride.order.order_id);
  SetRidingMode(ride);
  recalled = ride.locationItem;
  followLogin();
}

/** A "no ride" would end the one that this phone knows of, or the wait for one that may have begun. */
const wouldLoseRide = (): boolean =>
  recalledRide() !== undefined || (unclearChanges().length > 0 && longestWork() === 0);

async function ask(): Promise<Standing> {
  const rider = GetUserId();
  const otp = GenerateOTP(asText(rider));
  const needServiceZone = !IsLoadedAllServiceArea();
  const send = () => answerOf<Answer>((answering) => GET_CURRENT_RIDING({ otp, needServiceZone, ...answering }));
  const question = () =>
    askBetweenChanges(async () => {
      const answer = await askAnew(send);
      // What the rider has begun, ended or chosen there must not be undone here.
      await MeetOtherWindows();
      return answer;
    });
  const first = await question();
  // One of the service's computers may lag behind, and a ride that is gone from the screen is paid for all the same.
  const isDoubtful = first.answer?.has_order === false && wouldLoseRide();
  const { answer, mayHappen } = isDoubtful ? await question() : first;
  // One that has left only after the login ended was answered for nobody, who has no ride.
  const standing = answer && IsLoggedIn() && GetUserId() === rider ? await take(answer, otp, mayHappen) : 'unanswered';
  if (standing === 'unanswered') recall();
  // Of a ride that was open until now, or of one before a restart.
  else void SendParkingPhotos();
  tellWaiting();
  return standing;
}

let running: Promise<Standing> | undefined;

/** One question at a time: a call while another runs joins it. */
function askOnce(): Promise<Standing> {
  running ??= ask().finally(() => {
    running = undefined;
  });
  return running;
}

const askUntilAnswered = async () => {
  const standing = await askOnce();
  return standing === 'unanswered' ? undefined : standing;
};

let follower: object | undefined;

/** Asks on behind the rider's back until it is known how the ride stands and what has become of every change. */
function follow(): void {
  const mine = {};
  follower = mine;
  void findOut({
    ask: askUntilAnswered,
    isDone: () => unclearChanges().length === 0,
    openFor: longestWork(),
    isAsked: true,
    isWanted: () => follower === mine,
    // Another change may have followed, which the service is at work on for longer.
  }).then((found) => found?.isDone === false && follow());
}

/** Asks the service and follows what it says. Where that may not be the last word, it is asked on. */
export async function AskForRide(): Promise<Standing> {
  // To nobody the service tells of no ride.
  if (!IsLoggedIn()) {
    recall();
    return 'unanswered';
  }
  const standing = await askOnce();
  // Whoever asked has left meanwhile.
  if (!IsLoggedIn()) return 'unanswered';
  if (standing === 'unanswered' && isRecalled()) ShowToast({ message: APP_TEXT('RIDING', 'UNCLEAR', 'RIDE') });
  if (standing === 'unanswered' || unclearChanges().length > 0) follow();
  return standing;
}

// Changes without an answer

const DONE: Outcome<unknown> = { kind: 'done', answer: undefined };
const NOT_DONE: Outcome<unknown> = { kind: 'refused', failure: LOST };

const waiting = new Map<string, (end?: RideChange['end']) => void>();

/** Of a change that another one has followed its owner hears only when it is done after all. */
function tellWaiting(): void {
  for (const [id, tell] of Array.from(waiting)) {
    const end = endOf(id);
    if (!end) continue;
    waiting.delete(id);
    tell(end === 'done' || isLastChange(id) ? end : undefined);
  }
}

// Nobody answers him any more, and his buttons must not wait for it. Who logs in next is told what has become of the ride.
OnRiderLeft(() => {
  for (const tell of waiting.values()) tell();
  waiting.clear();
});

/**
 * What became of a change that the service has not confirmed. A refusal may be that of a copy, and holds unless the change is
 * done. `later` hears what is news to a rider who has his buttons back already.
 */
export async function fateOf(
  { id }: RideChange,
  outcome: Outcome<unknown>,
  later: (fate: Outcome<unknown>) => void,
): Promise<Outcome<unknown>> {
  const refusal = outcome.kind === 'refused' ? outcome : undefined;
  if (IsLoggedIn()) {
    void AskForRide();
    if (isNeverSent(outcome)) return outcome;
    const fates = { done: DONE, refused: refusal ?? NOT_DONE };
    const told = new Promise<RideChange['end']>((resolve) => waiting.set(id, resolve));
    const end = await patiently(told, (late) => (late === 'done' || !refusal) && later(fates[late]));
    if (end) return fates[end];
  }
  return refusal ?? UNCLEAR;
}

/** On a slow line the rider sees his ride before it is known whether it still goes on. */
const SHOWN_AFTER = 1000;

/** The same for the start of the app and each return to it, which wait for the answer. */
export async function GetCurrentRiding(onFinished?: unknown): Promise<void> {
  const isStart = GetCurOrderId() === undefined;
  const timer = isStart ? setTimeout(recall, SHOWN_AFTER) : undefined;
  const standing = await AskForRide().catch((): Standing => 'unanswered');
  clearTimeout(timer);
  SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
  HideIndicator();
  ExcuteFunction(onFinished, standing === 'ride');
}

// The login

let needsLogin = false;

/** The pages of the login go meanwhile, and the home comes up. */
const WHILE_PAGES_CLOSE = 6000;

/**
 * The ride goes on and is paid for without a login, too: it stays on the screen, and its buttons ask for the login. Another
 * rider has no use for it, and the one whose it is finds it again.
 */
export function followLogin(): void {
  const owner = riderOfRide();
  const isOthers = IsLoggedIn() && GetUserId() !== owner;
  if (owner === undefined || isOthers) needsLogin = false;
  if (owner === undefined) return;
  if (isOthers) {
    if (!IsCurrentRiding()) return;
    setRideAside();
    ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'RIDE_OF_ANOTHER'), duration: WHILE_PAGES_CLOSE });
  } else if (needsLogin === IsLoggedIn()) {
    needsLogin = !IsLoggedIn();
    ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
    if (!needsLogin) void AskForRide();
    else {
      recall();
      ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'RIDE_NEEDS_LOGIN') });
    }
  }
}
