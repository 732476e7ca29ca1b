/**
 * The question before a ride is paused or ended: what it costs at this place, whether that may be at all, and the notice
 * where vehicles are towed away. Popups and notices answer by the names `DoOperation` and `CancelOperation`.
 */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { AmountBySection } from '../api/answers';
import { ERROR_CODE, type ApiError } from '../api/errors';
import { outcomeOf } from '../api/outcome';
import { GET_AMOUNT_BY_SECTION } from '../api/ridingRequests';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { onceSeen } from '../foundation/appState';
import { APP_COLOR } from '../foundation/looks/colors';
import { IsTowawayZone, SetTowawayZone } from '../foundation/place/towawayZone';
import {
  GetCurOperation,
  GetCurOrderId,
  GetCurRidingLocationItem,
  isInHand,
  IsCurrentRiding,
  IsProcessingOperation,
  IsVehiclePaused,
  type RidingOperation,
} from '../foundation/rideStore';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { steadyTime } from '../foundation/steadyClock';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { isValidFunction, isValidString, Sprintf, type AnyRecord } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { permissions } from '../platform/permissions';
import { GetDynamicFunction } from '../script/engine/functions';
import { GetScript } from '../script/engine/scripts';
import { asksAtOnce, choosePopup, discountOf } from './placeQuestion';
import { isRideChanging, saysOver } from './requests';
import { AskForRide } from './restore';
import type { RideChange } from './rideMemory';
import { FinishOperation, Pause, Resume, StartOperation } from './ridingMode';
import { GetCurrentRidingLocation } from './routeTrace';
import { uncover, uncoverApp } from './covers';

/** The zones have to be on the screen before the popup covers them. */
const MAP_FIRST = 500;

interface Wish {
  operation: 'PAUSE_RIDING' | 'END_RIDING';
  /** Marks the operation only once the rider has agreed. */
  marksLater?: boolean;
  /** What the rider wants needs his real position. */
  needsPosition?: boolean;
  /** Text of the button that goes on, and what else the notice of a towing zone shows. */
  notice: { title: string; props?: AnyRecord; stays: boolean };
  go: (change: RideChange) => void;
}

/** Longer than the requests and the position before a popup may take. */
const LONGEST_WAIT = 30_000;

interface Question {
  operation: RidingOperation;
  order: number | undefined;
  /** Absent until the operation is marked. */
  change?: RideChange;
  askedAt: number;
  /** Somebody works on the rider's answer, so a popup that goes does not give up. */
  isAnswered: boolean;
  giveUp: () => void;
}

let open: Question | undefined;

/** The ride may have ended meanwhile, also while the position was awaited, or another operation have taken its place. */
const isStillAsked = ({ order, change }: Question): boolean =>
  IsCurrentRiding() && GetCurOrderId() === order && (!change || isInHand(change));

/** A question that was put before and never answered must not answer for this one. */
export function offerAnswers(names: { DoOperation: () => void; CancelOperation: () => void }): () => void {
  for (const [name, answer] of Object.entries(names)) SetAppFunction(name, answer);
  return () => {
    for (const name of Object.keys(names)) SetAppFunction(name);
  };
}

/** Asks whatever has to be asked at this place, then goes on or gives the ride back as it was. */
export function askRider({ operation, marksLater = false, needsPosition = false, notice, go }: Wish): void {
  // A second press on a slow line wants the same, and must not take the first one back.
  const isWaiting = open?.operation === operation && isStillAsked(open) && steadyTime() - open.askedAt < LONGEST_WAIT;
  if (isWaiting) return;
  if (!IsCurrentRiding() || IsProcessingOperation()) {
    // The layers that a running change has put up are its own.
    if (!isRideChanging()) Resume();
    return;
  }
  const isOpen = () => open === question;
  const settle = (then: () => void) => () => {
    if (!isOpen()) return;
    open = undefined;
    withdraw();
    then();
  };
  const giveUp = settle(() => {
    if (question.change) FinishOperation(question.change);
    else if (!IsProcessingOperation()) Resume();
  });
  const goOn = () => {
    const { change } = question;
    if (change && isStillAsked(question)) settle(() => go(change))();
    else giveUp();
  };

  const showNotice = () => {
    if (!isOpen()) return;
    const isShown: unknown = ExcuteAppFunction('ShowTowawayZonePopup', {
      leftButton: { title: APP_TEXT('RIDING', 'BUTTON', 'KEEP_RIDING'), onButtonPress: giveUp },
      rightButton: {
        title: notice.title,
        onButtonPress: () => {
          goOn();
          return !notice.stays;
        },
      },
      otherProps: notice.props,
      componentWillUnmountFn: giveUp,
    });
    if (isShown !== true) goOn();
  };
  const agree = () => {
    if (!isOpen() || question.isAnswered) return;
    if (!isStillAsked(question)) {
      giveUp();
      return;
    }
    question.isAnswered = true;
    question.change = StartOperation(operation, question.change);
    if (marksLater) ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
    if (!needsPosition) {
      showNotice();
      return;
    }
    ExcuteAppFunction('CheckLocationPermission', { locationDetectFn: showNotice, failedFn: lackPosition });
  };
  const lackPosition = () => {
    if (!isOpen()) return;
    giveUp();
    onceSeen(() => IsCurrentRiding() && ExcuteAppFunction('OfferLocationSettings'));
  };

  const change = marksLater ? undefined : StartOperation(operation);
  const order = GetCurOrderId();
  const question: Question = { operation, order, change, askedAt: steadyTime(), isAnswered: false, giveUp };
  open = question;
  const withdraw = offerAnswers({ DoOperation: agree, CancelOperation: giveUp });
  if (needsPosition) void mayLocate().then((may) => (may ? GetAmountBySection() : lackPosition()));
  else void GetAmountBySection();
}

/** What the place costs is asked only of a rider whose place is known: the one of before a refusal may be far away. */
async function mayLocate(): Promise<boolean> {
  if ((await permissions.check('location').catch(() => undefined)) === 'granted') return true;
  return new Promise((resolve) => {
    const locationDetectFn = () => resolve(true);
    ExcuteAppFunction('CheckLocationPermission', { locationDetectFn, failedFn: () => resolve(false) });
  });
}

function reasonText({ errCode, message }: ApiError): string | undefined {
  if (errCode === ERROR_CODE.INVALID_LOCATION) return APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_LOCATION');
  return isValidString(message) ? message : undefined;
}

/** Asks what it costs to pause or end here. */
export async function GetAmountBySection(): Promise<void> {
  Pause();
  if (GetLocalCacheValue('callAmountBySection') !== true) {
    ExcuteAppFunction('DoOperation');
    return;
  }
  const question = open;
  const location = GetCurrentRidingLocation();
  const outcome = await outcomeOf<AmountBySection>((answering) => GET_AMOUNT_BY_SECTION({ location, ...answering }));
  if (!question || question !== open || !isStillAsked(question)) return;
  if (outcome.kind === 'done') {
    const response: Partial<AmountBySection> = outcome.answer ?? {};
    SetTowawayZone(response.is_tow_away_zone_popup === true);
    ShowAmountBySectionPopup({ operation: GetCurOperation(), response });
    return;
  }
  if (saysOver(outcome) && (await AskForRide()) === 'none') return;
  question.giveUp();
  const isLost = outcome.kind === 'unclear';
  const message = isLost ? APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR') : reasonText(outcome.failure);
  if (message) ShowToast({ message, color: APP_COLOR.KIVOTER.ERROR });
}

export const pausePrice = (): string | undefined =>
  GetCurRidingLocationItem()?.rate_system?.price_info?.riding_pause_amount?.display_value;

interface Amount {
  operation: RidingOperation | undefined;
  response: Partial<AmountBySection>;
}

/** Shows the question that the place calls for, or goes on at once. */
export function ShowAmountBySectionPopup({ operation, response }: Amount): void {
  if (operation === 'END_RIDING') SetAppFunction('EndRiding_ShowDiscountArea', () => showDiscountArea(response));
  const popup = choosePopup({ operation, response, isTowing: IsTowawayZone(), isPaused: IsVehiclePaused() });
  if (!popup) {
    ExcuteAppFunction('DoOperation');
    return;
  }
  const show = () => void showPopup(popup, response);
  if (asksAtOnce(popup)) {
    show();
    return;
  }
  let isMapThere = false;
  const componentDidMountFn = () => {
    isMapThere = true;
    setTimeout(show, MAP_FIRST);
  };
  const closeMap: unknown = ExcuteAppFunction('ShowMapViewer', { componentDidMountFn });
  if (!isMapThere && !isValidFunction(closeMap)) show();
}

async function showPopup(popup: string, { return_cost }: Partial<AmountBySection>): Promise<void> {
  const question = open;
  if (!question) return;
  const values: Record<string, () => string | undefined> = {
    message_pause_price: pausePrice,
    message_return_cost: () => return_cost?.display_value,
  };
  const isShown: unknown = await ExcuteAppFunction('ShowScriptMessagePopup', {
    messagePopupData: GetScript('MessagePopupDatas', popup),
    showOtherNavigation: true,
    getTextForKey: ({ key, text }: { key: string; text: unknown }) =>
      key in values && isValidString(text) && text.includes('%') ? Sprintf(text, values[key]()) : text,
    // Another flow may close the navigator that it lies in. Its own buttons answer in the same moment.
    componentWillUnmountFn: () => setTimeout(() => question.isAnswered || question.giveUp(), 0),
  });
  // Nothing is under way while the rider is asked.
  uncover();
  if (!isShown) question.giveUp();
}

function showDiscountArea(response: Partial<AmountBySection>): void {
  const question = open;
  const region_id = discountOf(response)?.region_id ?? 0;
  if (!question || !(region_id > 0)) {
    question?.giveUp();
    return;
  }
  question.isAnswered = true;
  const { additional_fees } = response;
  ExcuteAppFunction('ShowDiscountArea', {
    show: true,
    locationItem: { region_id, additional_fees, location: GetCurrentRidingLocation() },
    onClose: question.giveUp,
  });
}

/** What the service has the rider see while an operation is carried out. */
export function CheckWaitingMessagePopup({ operationName }: { operationName?: string } = {}): void {
  const show = isValidString(operationName)
    ? GetDynamicFunction({ scriptBlock: GetScript('WaitingMessagePopupDatas', operationName) })
    : undefined;
  if (!isValidFunction(show)) return;
  uncoverApp();
  show();
}
