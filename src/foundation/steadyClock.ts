/**
 * Spans by a clock that nobody sets. The date of a device can jump by days, and a payment whose time limit seems to have
 * passed would be made a second time.
 *
 * On some phones this clock stands still while the device sleeps. Then a span only seems shorter than it was: the app asks on
 * for some seconds more after the rider has woken the phone, and never believes too early that something is over.
 */

/** In ms since some moment of this run of the app. */
export const steadyTime = (): number => performance.now();

/** Can be kept as JSON and read by a later run of the app, or by another window of the browser. */
export interface Moment {
  run: string;
  time: number;
  date: number;
}

const RUN = Math.random().toString(36).slice(2);

export const thisMoment = (): Moment => ({ run: RUN, time: steadyTime(), date: Date.now() });

/** When an earlier run's moments were, by this run's clock. */
const known = new Map<string, number>();

/** Only the date tells how long ago that was. It is read once, so that nobody who sets it later changes the answer. */
function timeOf({ run, time, date }: Moment): number {
  if (run === RUN) return time;
  const name = `${run} ${time}`;
  const found = known.get(name) ?? steadyTime() - (Date.now() - date);
  known.set(name, found);
  return found;
}

/**
 * How many milliseconds are left of a span that began at `start`; 0 once it is over. A start that lies in the future was
 * written by a clock that has been put right since: nobody waits for that.
 */
export function timeLeft(start: Moment | undefined, span: number): number {
  if (!start) return 0;
  const passed = steadyTime() - timeOf(start);
  return passed >= 0 && passed < span ? span - passed : 0;
}
