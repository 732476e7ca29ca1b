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

/** When this run has first read the moments of others. */
const known = new Map<string, number>();

/**
 * Only the date could tell how long ago another run or window has written it, and dates are set. So it counts from when it is
 * read here: that costs one span of asking too long, and nothing seems to be over too early.
 */
function timeOf({ run, time }: Moment): number {
  if (run === RUN) return time;
  const name = `${run} ${time}`;
  const found = known.get(name) ?? steadyTime();
  known.set(name, found);
  return found;
}

/** How many milliseconds are left of a span that began at `start`; 0 once it is over. */
export const timeLeft = (start: Moment | undefined, span: number): number =>
  start ? Math.max(0, timeOf(start) + span - steadyTime()) : 0;

/** Not before a restart, nor in another window. */
export const isOfThisRun = (moment: Moment | undefined): boolean => moment?.run === RUN;

/** For what a restart settles anyway. */
export const isJustNow = (moment: Moment | undefined, span: number): boolean =>
  isOfThisRun(moment) && timeLeft(moment, span) > 0;
