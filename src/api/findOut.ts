/**
 * What became of a change that got no answer. Only the service can tell, so it is asked until it has, and nobody takes a
 * question that was lost as well for a "no".
 */
import { steadyTime } from '../foundation/steadyClock';
import { withinTime } from '../foundation/timing';
import { OnRiderLeft } from '../foundation/user/login';
import { GetUserId } from '../foundation/user/store';
import { appState } from '../platform/appState';
import { network } from '../platform/network';
import { JoinNoEarlierQuestion } from './client';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 60_000;
/** So long a rider waits for news before he gets his buttons back. By then most of it is known. */
export const PATIENCE = 12_000;

export interface Question<Fact> {
  /** Asks how things stand. Gives nothing when nobody answered. */
  ask: () => Promise<Fact | undefined>;
  /** Whether the change shows in what the service has told. */
  isDone: (fact: Fact) => boolean;
}

interface Search<Fact> extends Question<Fact> {
  /** For so many ms the service may still be at work on the change: "not done" counts only when it was asked for later. */
  openFor?: number;
  /** Somebody has just asked in vain. */
  isAsked?: boolean;
  /** Another change of the same thing may have made the question idle. */
  isWanted?: () => boolean;
}

/** `isDone` is false once it can no longer happen. */
export interface Found<Fact> {
  isDone: boolean;
  fact: Fact;
}

const waiting = new Set<() => void>();
// Nobody answers him any more, and his buttons must not wait for it.
OnRiderLeft(() => {
  for (const end of Array.from(waiting)) end();
});

/**
 * After the pause; at once when the network is back or the rider returns to the app. Nobody asks while he is away or without
 * a network, where each question would only tell him so again.
 */
function nextOccasion(pause: number): Promise<void> {
  return new Promise((resolve) => {
    let isConnected = true;
    const end = () => {
      clearTimeout(timer);
      waiting.delete(end);
      for (const stop of stops) stop();
      resolve();
    };
    const ask = () => {
      if (appState.current() !== 'background' && isConnected) end();
    };
    const timer = setTimeout(ask, pause);
    const stops = [
      // Also under the phone's control centre, where the rider may just have switched the network on.
      appState.onChange((state) => state === 'active' && ask()),
      network.onChange(({ connected }) => {
        const isBack = connected === true && !isConnected;
        isConnected = connected !== false;
        if (isBack) ask();
      }),
    ];
    waiting.add(end);
  });
}

/** The answer tells of now, and not of the time when somebody else had asked the same on a slow line. */
export function askAnew<Fact>(ask: () => Promise<Fact>): Promise<Fact> {
  JoinNoEarlierQuestion();
  return ask();
}

/**
 * Asks now and goes on until the service has told what became of the change. Gives nothing when the question is idle or the
 * rider's login has ended.
 */
export async function findOut<Fact>(search: Search<Fact>): Promise<Found<Fact> | undefined> {
  const { ask, isDone, openFor = 0, isAsked = false, isWanted = () => true } = search;
  const rider = GetUserId();
  const openUntil = steadyTime() + openFor;
  if (isAsked) await nextOccasion(FIRST_PAUSE);
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    const asked = steadyTime();
    const fact = await askAnew(ask);
    if (GetUserId() !== rider || !isWanted()) return undefined;
    if (fact !== undefined) {
      if (isDone(fact)) return { isDone: true, fact };
      if (asked >= openUntil) return { isDone: false, fact };
      // The last question comes as soon as its answer counts.
      await nextOccasion(Math.min(pause, Math.ceil(openUntil - asked)));
    } else await nextOccasion(pause);
    if (GetUserId() !== rider || !isWanted()) return undefined;
  }
}

const LATE = Symbol('late');

/** Gives nothing when the rider has waited long enough, and `later` hears what was found. */
export async function patiently<Known>(
  finding: Promise<Known | undefined>,
  later: (found: Known) => void,
): Promise<Known | undefined> {
  const found = await withinTime(finding, PATIENCE, LATE);
  if (found !== LATE) return found;
  void finding.then((end) => end && later(end));
  return undefined;
}
