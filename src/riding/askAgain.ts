/** Puts a question again for as long as nobody has answered it and the rider sees the app. */
import { GetAppState } from '../foundation/appState';
import { network } from '../platform/network';

const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 60_000;

let ask: (() => void) | undefined;
let pause = FIRST_PAUSE;
let timer: ReturnType<typeof setTimeout> | undefined;
let stopListening: (() => void) | undefined;
let wasConnected = true;

function askNow(): void {
  clearTimeout(timer);
  // Also under the phone's control centre, where the rider may just have switched the network on.
  if (GetAppState() !== 'background') ask?.();
  // Not every return to the app asks by itself.
  else timer = setTimeout(askNow, pause);
}

/** After growing pauses, and at once when the network is back. Call it after each failure. */
export function askAgainLater(question: () => void): void {
  ask = question;
  clearTimeout(timer);
  timer = setTimeout(askNow, pause);
  pause = Math.min(2 * pause, LONGEST_PAUSE);
  stopListening ??= network.onChange(({ connected }) => {
    const isBack = connected === true && !wasConnected;
    wasConnected = connected !== false;
    if (isBack) askNow();
  });
}

export function stopAsking(): void {
  ask = undefined;
  clearTimeout(timer);
  pause = FIRST_PAUSE;
  stopListening?.();
  stopListening = undefined;
  wasConnected = true;
}
