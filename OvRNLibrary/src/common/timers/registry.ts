import { GetNow } from '../../../../src/foundation/words/dates';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { UpdateForceUpdateComponent, type ForceUpdateComponent } from '../base/ForceUpdateComponent';

type TimerTextRef = Pick<ForceUpdateComponent, 'forceUpdate'>;
type UpdateTimerText = (timerTextRef: TimerTextRef | undefined) => void;

type TimerRecord = {
  /** Epoch seconds: the moment counted from, or for a countdown the moment of its end. */
  startTime: number;
  countdown: boolean;
  /** Epoch seconds at which the clock was stopped. */
  heldAt?: number;
  timerTextRef?: TimerTextRef;
  /** Stays when the text leaves the screen, so that its end is still told. */
  updateTimerText?: UpdateTimerText;
};

const TICK = 1000;

const timers = new Map<string, TimerRecord>();
let ticking: ReturnType<typeof setInterval> | undefined;

/** Starts or restarts the clock of a key. */
export function SetTimerKey({
  timerKey,
  offset = 0,
  countdown = false,
}: {
  timerKey?: string;
  offset?: number;
  countdown?: boolean;
} = {}): void {
  if (!isValidString(timerKey)) return;
  const seconds = isValidNumber(offset) ? offset : 0;
  const startTime = GetNow() + (countdown === true ? seconds : -seconds);
  const clock = { countdown: countdown === true, startTime, heldAt: undefined };
  const record = timers.get(timerKey);
  if (record) Object.assign(record, clock);
  else timers.set(timerKey, clock);
  checkTick();
}

/** Stops the clock of a key at its present value, until the key is set again. */
export function HoldTimerKey({ timerKey = '' }: { timerKey?: string } = {}): void {
  const record = timers.get(timerKey);
  if (record) record.heldAt ??= GetNow();
}

export function ResetTimerKey({ timerKey = '' }: { timerKey?: string } = {}): void {
  timers.delete(timerKey);
  checkTick();
}

/** Whole seconds, from the clock and not from counted ticks: a phone stops those in the background. */
export function GetTimerSeconds(timerKey: string): number {
  const record = timers.get(timerKey);
  if (!record) return 0;
  const left = record.startTime - (record.heldAt ?? GetNow());
  return Math.ceil(record.countdown ? Math.max(left, 0) : Math.abs(left));
}

/** A clock that counts up never ends, whatever it shows. */
export function HasTimerEnded(timerKey: string): boolean {
  return timers.get(timerKey)?.countdown !== false && GetTimerSeconds(timerKey) <= 0;
}

/** Attaches a timer text to a key that is set. */
export function SetTimerTextReference({
  timerKey,
  timerTextRef,
  updateTimerText,
}: {
  timerKey: string;
  timerTextRef?: TimerTextRef;
  updateTimerText: UpdateTimerText;
}): void {
  const record = timers.get(timerKey);
  if (record) Object.assign(record, { timerTextRef, updateTimerText });
  checkTick();
}

/** Takes a text that leaves the screen off its key, unless another text has taken the key over. */
export function DetachTimerText(timerKey: string, updateTimerText: UpdateTimerText): void {
  const record = timers.get(timerKey);
  if (record?.updateTimerText === updateTimerText) record.timerTextRef = undefined;
}

/** Tells a timer's end and removes its key, unless the one told has started it anew. */
export function FinishTimer(timerKey: string, tell: () => void): void {
  const record = timers.get(timerKey);
  const startTime = record?.startTime;
  try {
    tell();
  } finally {
    if (timers.get(timerKey) === record && record?.startTime === startTime) ResetTimerKey({ timerKey });
  }
}

export function UpdateAllTimerText(): void {
  for (const { timerTextRef } of timers.values()) UpdateForceUpdateComponent(timerTextRef);
}

function checkTick(): void {
  if (timers.size > 0) ticking ??= setInterval(tick, TICK);
  else {
    clearInterval(ticking);
    ticking = undefined;
  }
}

function tick(): void {
  const failures: unknown[] = [];
  for (const timerKey of Array.from(timers.keys())) {
    const record = timers.get(timerKey);
    try {
      record?.updateTimerText?.(record.timerTextRef);
    } catch (failure) {
      // The clocks of the other keys go on.
      failures.push(failure);
    }
  }
  checkTick();
  if (failures.length > 0) throw failures[0];
}
