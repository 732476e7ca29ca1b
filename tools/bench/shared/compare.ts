type Task = () => unknown;
/** Gives the time that it has taken itself, such as inside a page. */
type Measure = () => number | Promise<number>;

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1];

export const say = (isGood: boolean, text: string) => console.log(`${isGood ? 'ok  ' : 'SLOW'} ${text}`);

export function sayRatio(name: string, limit: number, first: number, second: number): void {
  const ratio = first / second;
  const figures = `${first.toFixed(2)} ms beside ${second.toFixed(2)} ms, ratio ${ratio.toFixed(2)}`;
  say(ratio <= limit, `${name}: ${figures} (at most ${limit})`);
}

/**
 * Prints how long the first one takes beside the second: medians, since the figures depend on the computer. They take
 * turns, so that a busy moment meets them both.
 */
export async function compareTimes(name: string, limit: number, first: Measure, second: Measure, rounds = 31) {
  const times: [number[], number[]] = [[], []];
  for (let round = -Math.ceil(rounds / 4); round < rounds; round++) {
    for (const [index, measure] of [first, second].entries()) {
      const time = await measure();
      if (round >= 0) times[index].push(time);
    }
  }
  sayRatio(name, limit, median(times[0]), median(times[1]));
}

const timed = (task: Task) => async () => {
  const start = performance.now();
  const result = task();
  // Waiting for one that is done already would count as well.
  if (result instanceof Promise) await result;
  return performance.now() - start;
};

/** Tasks that return no promise are done when they return. */
export const compare = (name: string, limit: number, first: Task, second: Task): Promise<void> =>
  compareTimes(name, limit, timed(first), timed(second), 41);
