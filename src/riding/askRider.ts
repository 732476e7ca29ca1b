/**
 * The question before a ride is paused or ended: what it costs at this place, whether that may be at all, and the notice
 * where vehicles are towed away. Popups and notices answer by the names `DoOperation` and `CancelOperation`.
 */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { AmountBySection } from '../api/answers';
import { tellFailure } from '../api/failureText';
import { outcomeOf } from '../api/outcome';
import { GET_AMOUNT_BY_SECTION } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { onceSeen } from '../foundation/appState';
import { distanceInMetres } from '../foundation/place/geo';
import { IsLocationVague } from '../foundation/place/location';
import { IsTowawayZone, SetTowawayZone } from '../foundation/place/towawayZone';
import {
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
import { isValidString, Sprintf, type AnyRecord, type Location } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { IsMapShown } from '../map/mapStore';
import { ShowDiscountArea, ShowMapViewer } from '../map/popups';
import { permissions } from '../platform/permissions';
import { GetScript } from '../script/engine/scripts';
import { answerByName, askByPopup } from '../script/view/askByPopup';
import type { MessagePopupOptions } from '../script/view/messagePopups';
import { hideOtherNavigation } from '../script/view/otherNavigation';
import { asksAtOnce, choosePopup, discountOf } from './placeQuestion';
import { isRideChanging, saysOver } from './standing/changesInOrder';
import { AskForRide } from './standing/askForRide';
import type { RideChange } from './standing/rideMemory';
import { FinishOperation, Pause, Resume, StartOperation } from './ridingMode';
import { GetCurrentRidingLocation } from './routeTrace';
import { ShowTowawayZonePopup } from './towing/ShowTowawayZonePopup';
import { coverApp, uncover } from './covers';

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
  /** The phone has looked for the rider in vain. He does not wait for that twice before his ride ends. */
  isLost?: boolean;
}

let open: Question | undefined;

/** Another question may have followed, the ride have ended, or another operation have taken its place. */
const isStillAsked = (question: Question): boolean =>
  open === question &&
  IsCurrentRiding() &&
  GetCurOrderId() === question.order &&
  (!question.change || isInHand(question.change));

/** Asks whatever has to be asked at this place, then goes on or gives the ride back as it was. */
export async function askRider(wish: Wish): Promise<void> {
  const { operation } = wish;
  const asked = open && isStillAsked(open) ? open : undefined;
  // A second press on a slow line wants the same, and must not take the first one back.
  if (asked?.operation === operation && steadyTime() - asked.askedAt < LONGEST_WAIT) return;
  // The rider has been asked something else, and wants this instead.
  if (asked) Resume();
  if (!IsCurrentRiding() || IsProcessingOperation()) {
    // The layers that a running change has put up are its own.
    if (!isRideChanging()) Resume();
    return;
  }
  const change = wish.marksLater ? undefined : StartOperation(operation);
  const question: Question = { operation, order: GetCurOrderId(), change, askedAt: steadyTime() };
  open = question;
  const answer = await ask(question, wish).catch(() => 'stay');
  if (open !== question) return;
  const mayGoOn = answer === 'go' && isStillAsked(question);
  open = undefined;
  if (mayGoOn && question.change) {
    wish.go(question.change);
    return;
  }
  if (question.change) FinishOperation(question.change);
  else if (!IsProcessingOperation()) Resume();
  if (answer === 'noPosition') onceSeen(() => IsCurrentRiding() && app.OfferLocationSettings());
}

type Answer = 'go' | 'stay' | 'noPosition';

async function ask(question: Question, wish: Wish): Promise<Answer> {
  // What the place costs is asked only where it is known: the one of before a refusal, or a rough one, may be far away.
  const isKnown = wish.needsPosition ? await isLocated() : GetCurrentRidingLocation() !== undefined;
  if (!isKnown && !(await takePosition(question)) && wish.needsPosition) return 'noPosition';
  const told = new Set<string>();
  let known: number | undefined;
  for (;;) {
    const place = GetCurrentRidingLocation();
    const answer = await askHere(question, wish, told);
    // Who has ridden on with a question open has agreed to what holds at the place before, and the new one may cost him more.
    // In a train he never stands still: where he is told nothing new, that is enough.
    if (answer !== 'go' || told.size === known || !hasLeft(place)) return answer;
    known = told.size;
  }
}

/** In metres. A phone that lies still does not seem to move that far. */
const RODE_ON = 30;

function hasLeft(place: Location | undefined): boolean {
  const here = GetCurrentRidingLocation();
  return place !== undefined && here !== undefined && distanceInMetres(place, here) > RODE_ON;
}

/** Leaves out what the rider was told before. */
async function askHere(question: Question, wish: Wish, told: Set<string>): Promise<Answer> {
  const { operation, marksLater, needsPosition, notice } = wish;
  if (!isStillAsked(question)) return 'stay';
  // A guide that is open there would lie between the question and the ride's card.
  hideOtherNavigation();
  coverApp();
  Pause();
  if (GetLocalCacheValue('callAmountBySection') === true) {
    const response = await amountHere();
    if (!response || !isStillAsked(question)) return 'stay';
    if (needsPosition && response.is_no_parking_zone === true) {
      const place = GetCurrentRidingLocation();
      if (!(await takePosition(question))) return 'noPosition';
      if (!isStillAsked(question)) return 'stay';
      if (hasLeft(place)) return askHere(question, wish, told);
      // He may have left the zone long ago, and would be sent out of it for ever.
      if (question.isLost) ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'PHONE_IS_LOST') });
    }
    SetTowawayZone(response.is_tow_away_zone_popup === true);
    if (!(await agreesToAmount({ operation: marksLater ? undefined : operation, response }, told))) return 'stay';
  }
  if (!isStillAsked(question)) return 'stay';
  question.change = StartOperation(operation, question.change);
  if (marksLater) ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
  if (needsPosition && !(await takePosition(question))) return 'noPosition';
  if (told.has('towing')) return 'go';
  if (IsTowawayZone()) told.add('towing');
  return (await agreesToTowing(notice)) ? 'go' : 'stay';
}

const isLocated = async () =>
  GetCurrentRidingLocation() !== undefined &&
  !IsLocationVague() &&
  (await permissions.check('location').catch(() => undefined)) === 'granted';

/** Takes the rider's position. False when he refuses it; without satellites nobody finds one who has refused nothing. */
const takePosition = async (question: Question): Promise<boolean> =>
  question.isLost ||
  new Promise((resolve) => {
    const locationDetectFn = (location?: Location) => {
      question.isLost = !location;
      resolve(true);
    };
    app.CheckLocationPermission({ locationDetectFn, failedFn: () => resolve(false) });
  });

/** Nothing when nobody can tell, and the rider reads why. */
async function amountHere(): Promise<Partial<AmountBySection> | undefined> {
  const question = open;
  const location = GetCurrentRidingLocation();
  const outcome = await outcomeOf<AmountBySection>((answering) => GET_AMOUNT_BY_SECTION({ location, ...answering }));
  if (outcome.kind === 'done') return outcome.answer ?? {};
  if (!question || !isStillAsked(question)) return undefined;
  if (saysOver(outcome) && (await AskForRide()) === 'none') return undefined;
  tellFailure(outcome.failure);
  return undefined;
}

export const pausePrice = (): string | undefined =>
  GetCurRidingLocationItem()?.rate_system?.price_info?.riding_pause_amount?.display_value;

interface Amount {
  operation: RidingOperation | undefined;
  response: Partial<AmountBySection>;
}

/** Asks what the place calls for, if anything new. */
async function agreesToAmount({ operation, response }: Amount, told = new Set<string>()): Promise<boolean> {
  const popup = choosePopup({ operation, response, isTowing: IsTowawayZone(), isPaused: IsVehiclePaused() });
  const cost = `${popup} ${response.return_cost?.value}`;
  if (!popup || told.has(cost)) return true;
  told.add(cost);
  if (!asksAtOnce(popup)) await showZones();
  const values: Record<string, () => string | undefined> = {
    message_pause_price: pausePrice,
    message_return_cost: () => response.return_cost?.display_value,
  };
  const options: MessagePopupOptions = {
    messagePopupData: GetScript('MessagePopupDatas', popup),
    showOtherNavigation: true,
    getTextForKey: ({ key, text }) =>
      key in values && isValidString(text) && text.includes('%') ? Sprintf(text, values[key]()) : text,
  };
  // Nothing is under way while the rider is asked.
  const answer = await askByPopup(['DoOperation', 'CancelOperation', 'EndRiding_ShowDiscountArea'], options, uncover);
  if (answer === 'EndRiding_ShowDiscountArea') await showDiscountArea(response);
  return answer === 'DoOperation';
}

/** The same for scripts, of which one of these functions is to hear the answer. */
export async function ShowAmountBySectionPopup(amount: Amount): Promise<void> {
  if (await agreesToAmount(amount)) app.DoOperation();
  else app.CancelOperation();
}

const showZones = (): Promise<void> =>
  new Promise((resolve) => {
    const componentDidMountFn = () => void setTimeout(resolve, MAP_FIRST);
    if (!ShowMapViewer({ componentDidMountFn }) && !IsMapShown()) resolve();
  });

/** Until the rider has seen where his discount counts. */
const showDiscountArea = (response: Partial<AmountBySection>): Promise<void> =>
  new Promise((resolve) => {
    const region_id = discountOf(response)?.region_id ?? 0;
    const { additional_fees } = response;
    const locationItem = { region_id, additional_fees, location: GetCurrentRidingLocation() };
    if (region_id > 0) ShowDiscountArea({ locationItem, onClose: resolve });
    else resolve();
  });

/** Tells where vehicles are towed away. */
async function agreesToTowing({ title, props, stays }: Wish['notice']): Promise<boolean> {
  const answer = await answerByName(['DoOperation', 'CancelOperation'], (answers) => {
    const isShown = ShowTowawayZonePopup({
      leftButton: {
        title: APP_TEXT('RIDING', 'BUTTON', 'KEEP_RIDING'),
        onButtonPress: () => answers('CancelOperation'),
      },
      rightButton: {
        title,
        onButtonPress: () => {
          answers('DoOperation');
          return !stays;
        },
      },
      otherProps: props,
      componentWillUnmountFn: () => answers(),
    });
    if (!isShown) answers('DoOperation');
  });
  return answer === 'DoOperation';
}
