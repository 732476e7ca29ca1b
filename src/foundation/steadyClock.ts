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

/**
 * How many milliseconds are left of a span that began at `start`; 0 once it is over. Of another run of the app only the date
 * tells, and one that lies in the future was written by a clock that has been put right since: nobody waits for that.
 */
export function timeLeft(start: Moment | undefined, span: number): number {
  if (!start) return 0;
  const passed = start.run === RUN ? steadyTime() - start.time : Date.now() - start.date;
  return passed >= 0 && passed < span ? span - passed : 0;
}
