/** How long a code stays good, and how often another one may be asked for. */
import { isValidNumber, isValidString } from '../../foundation/values';
import type { VerifyCodeData } from './types';

export const MOST_SENDS = 5;
const USUAL_SECONDS = 180;
const USUAL_COUNT = 4;

export type Countdown = {
  /** Clock time at which the code runs out. Browsers and phones slow timers in the background, so nothing is counted. */
  endsAt: number;
  remainSendCount: number;
  characters: number;
  boxes: 4 | 6;
};

export function countdownOf(data: VerifyCodeData | undefined, now: number): Countdown {
  const { expire_second: seconds, remaining_count: remaining, certify_code_count: count } = data ?? {};
  const characters = isValidNumber(count) ? count : USUAL_COUNT;
  return {
    endsAt: now + (isValidNumber(seconds) && seconds > 0 ? seconds : USUAL_SECONDS) * 1000,
    remainSendCount: isValidNumber(remaining) ? remaining : MOST_SENDS - 1,
    characters,
    boxes: characters === USUAL_COUNT ? 4 : 6,
  };
}

export const secondsLeft = ({ endsAt }: Countdown, now: number): number =>
  Math.max(0, Math.ceil((endsAt - now) / 1000));

export const clockText = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

export const sendsUsed = ({ remainSendCount }: Countdown): string => `(${MOST_SENDS - remainSendCount}/${MOST_SENDS})`;

/** The answer to a further code may say less than the first one: its boxes stay as they were. */
export function countdownAfterResend(before: Countdown, answer: VerifyCodeData, now: number): Countdown {
  const data: VerifyCodeData = answer?.data ?? answer;
  const next = countdownOf(data, now);
  const tellsCount = isValidNumber(data?.certify_code_count);
  return tellsCount ? next : { ...next, characters: before.characters, boxes: before.boxes };
}

export const isComplete = (code: unknown, { characters }: Countdown): code is string =>
  isValidString(code) && code.length === characters;
