/** What goes on as long as a ride lasts: its clock, the samples of its way, and bringing these to the service. */
import { HoldTimerKey, ResetTimerKey, SetTimerKey } from '../../OvRNLibrary/src/common/timers/registry';
import type { Answers } from '../api/answers';
import { app } from '../foundation/appFunctions';
import { IsCurrentRiding, IsPausedRiding, IsProcessingOperation, IsVehiclePaused } from '../foundation/rideStore';
import { GetScriptData } from '../foundation/scriptDocument';
import { IsLoggedIn } from '../foundation/user/store';
import { isValidNumber, isValidObject } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { appState } from '../platform/appState';
import { background } from '../platform/background';
import { UpdateRidingStatusBanners } from './banners';
import { saysOver } from './standing/changesInOrder';
import { unclearChanges } from './standing/rideMemory';
import { AccumulateRidingLocation, SendRoute } from './routeTrace';

const SECOND = 1000;
const CARD_PERIOD = 10;
const UNCLEAR_PERIOD = 15;
/** The texts count started minutes. */
export const STARTED_MINUTE = 60;
const TIMER = { timerKey: 'RIDING_TIMER' };

// The clock of the ride stands still while the vehicle is locked, as the service's does.

let rideSeconds = 0;
let runsSince: number | undefined;

/** Seconds ridden so far. */
export function GetCurRidingTime(): number {
  return rideSeconds + (runsSince === undefined ? 0 : Math.floor((Date.now() - runsSince) / SECOND));
}

function setRidingTime(seconds: number): void {
  rideSeconds = seconds;
  runsSince = IsVehiclePaused() ? undefined : Date.now();
  SetTimerKey({ ...TIMER, offset: seconds + STARTED_MINUTE });
  if (IsVehiclePaused()) HoldTimerKey(TIMER);
}

/** The vehicle was locked or released. */
export function followPause(): void {
  if (IsVehiclePaused() !== (runsSince === undefined)) setRidingTime(GetCurRidingTime());
}

// The figures on the card

let ridingDistance = 0;
let battery = 0;

const tellCard = () => void app.SetOperationTime({ timerCount: GetCurRidingTime(), ridingDistance, battery });

/** So many seconds an answer may have been on its way. */
const LONGEST_WAY = 10;

/** What the service tells of the ride. Who has set the date of his phone has another time on the card until then. */
export function takeFigures(news: Partial<Answers['UPDATE_RIDING_POSITIONS']>): void {
  const { riding_time: seconds } = news;
  const ahead = GetCurRidingTime() - (seconds ?? NaN);
  if (isValidNumber(seconds) && (ahead < 0 || ahead > LONGEST_WAY)) setRidingTime(seconds);
  if (isValidNumber(news.riding_distance)) ridingDistance = news.riding_distance;
  if (isValidObject(news.battery)) battery = news.battery;
}

// The loop

/** What a phone shows of it while the rider is elsewhere. */
export const ridingTask = () => ({ name: 'riding', title: APP_TEXT('RIDING', 'TITLE', 'RIDING_VEHICLE') });

interface Loop {
  stop: () => void;
  startedAt: number;
  firstCount: number;
  count: number;
}

let loop: Loop | undefined;

let askForRide = (): unknown => undefined;

/** What asks the service for the current ride and follows its answer. */
export function SetAskForRideFn(ask: typeof askForRide): void {
  askForRide = ask;
}

async function upload(): Promise<void> {
  // Without a login the way is kept until the rider has one again.
  if (!IsLoggedIn()) return;
  const sent = await SendRoute();
  if (sent?.kind === 'done') {
    takeFigures(sent.answer);
    void UpdateRidingStatusBanners({ data: sent.answer.riding_status_banners });
  }
  // An operation that runs gets the same answer and knows better what to do with it.
  else if (sent && saysOver(sent) && !IsProcessingOperation()) askForRide();
}

/** A setting of the service, in seconds; it may change with every tick. */
function period(name: 'accumulate_period_in_sec' | 'update_period_in_sec', usual: number): number {
  const seconds = GetScriptData<number>('SERVER_INFO', 'riding_log', IsVehiclePaused() ? 'PAUSE' : 'RIDING', name);
  return isValidNumber(seconds) && seconds > 0 ? seconds : usual;
}

function tick(): void {
  if (!loop || !IsCurrentRiding() || IsPausedRiding()) return;
  const from = loop.count;
  // Ticks of a sleeping phone come late or not at all, so the clock says what is due.
  const to = loop.firstCount + Math.round((Date.now() - loop.startedAt) / SECOND);
  loop.count = to;
  const isDue = (seconds: number) => Math.floor(to / seconds) > Math.floor(from / seconds);
  if (isDue(period('accumulate_period_in_sec', 5))) AccumulateRidingLocation();
  if (isDue(CARD_PERIOD)) tellCard();
  if (isDue(period('update_period_in_sec', 60))) void upload();
  // In a pocket nobody else asks, and a ride whose end never arrived costs money every minute.
  if (isDue(UNCLEAR_PERIOD) && appState.current() === 'background' && unclearChanges().length > 0) askForRide();
}

interface Figures {
  seconds: number;
  distance: number;
  battery: number;
}

/** A second start takes the new figures over and lets the loop run on. */
export function StartRidingLoop({ seconds, distance, battery: charge }: Figures): void {
  // The first second counts as soon as it has begun.
  setRidingTime(seconds + 1);
  ridingDistance = distance;
  battery = charge;
  tellCard();
  if (loop) return;
  const count = seconds + 1;
  loop = { stop: () => {}, startedAt: Date.now(), firstCount: count, count };
  loop.stop = background.every(ridingTask(), SECOND, tick);
}

export function ResetBackgroundTimer(): void {
  loop?.stop();
  loop = undefined;
  rideSeconds = 0;
  runsSince = undefined;
  ResetTimerKey(TIMER);
}
