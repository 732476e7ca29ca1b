/**
 * Asks the service for the rider's ride: at each start, return and login, and after a change without an answer until it is
 * known what became of it.
 */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import type { Answers } from '../../api/answers';
import { LOST, UNCLEAR } from '../../api/certain';
import { askAnew, findOut, patiently } from '../../api/findOut';
import { answerOf, isNeverSent, type Outcome } from '../../api/outcome';
import { GET_CURRENT_RIDING } from '../../api/ridingRequests';
import { ExcuteFunction } from '../../foundation/extension';
import { SetInitializePoint } from '../../foundation/points';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { IsCurrentRiding, IsNeedCheckCurrentRiding } from '../../foundation/rideStore';
import { MeetOtherWindows } from '../../foundation/stored/records';
import { OnRiderLeft } from '../../foundation/user/login';
import { GetUserId, IsLoggedIn } from '../../foundation/user/store';
import { asText, GenerateOTP } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { IsLoadedAllServiceArea } from '../../map/zoneStore';
import { SendParkingPhotos } from '../photo/parkingPhotos';
import { askBetweenChanges } from './changesInOrder';
import { isRecalled, recallRide, takeAnswer, type Standing } from './rideNews';
import {
  endOf,
  isLastChange,
  longestWork,
  recalledRide,
  riderOfRide,
  unclearChanges,
  type RideChange,
} from './rideMemory';
import { setRideAside } from '../ridingMode';

type Answer = Answers['GET_CURRENT_RIDING'];

/** A "no ride" would end the one that this phone knows of, or the wait for one that may have begun. */
const wouldLoseRide = (): boolean =>
  recalledRide() !== undefined || (unclearChanges().length > 0 && longestWork() === 0);

function recall(): void {
  if (recallRide()) followLogin();
}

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
  const standing =
    answer && IsLoggedIn() && GetUserId() === rider ? await takeAnswer(answer, otp, mayHappen) : 'unanswered';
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

/** On a slow line the rider sees his ride before it is known whether it still goes on. */
const SHOWN_AFTER = 1000;

/** The same for the start of the app and each return to it, which wait for the answer. */
export async function GetCurrentRiding(onFinished?: unknown): Promise<void> {
  const timer = IsNeedCheckCurrentRiding() ? setTimeout(recall, SHOWN_AFTER) : undefined;
  const standing = await AskForRide().catch((): Standing => 'unanswered');
  clearTimeout(timer);
  SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
  HideIndicator();
  ExcuteFunction(onFinished, standing === 'ride');
}

// Changes without an answer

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
    const fates: Record<'done' | 'refused', Outcome<unknown>> = {
      done: { kind: 'done', answer: undefined },
      refused: refusal ?? { kind: 'refused', failure: LOST },
    };
    const told = new Promise<RideChange['end']>((resolve) => waiting.set(id, resolve));
    const end = await patiently(told, (late) => (late === 'done' || !refusal) && later(fates[late]));
    if (end) return fates[end];
  }
  return refusal ?? UNCLEAR;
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
