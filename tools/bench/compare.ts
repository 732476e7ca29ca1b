const ROUNDS = 41;
const WARM_UP = 10;

type Task = () => unknown;

/**
 * Prints how long the first task takes beside the second: medians, since the figures depend on the computer. The tasks
 * take turns, so that a busy moment meets them both. Tasks that return no promise are done when this returns.
 */
export async function compare(name: string, limit: number, first: Task, second: Task): Promise<void> {
  const times: [number[], number[]] = [[], []];
  for (let round = -WARM_UP; round < ROUNDS; round++) {
    for (const [index, task] of [first, second].entries()) {
      const start = performance.now();
      const result = task();
      if (result instanceof Promise) await result;
      if (round >= 0) times[index].push(performance.now() - start);
    }
  }
  const [a, b] = times.map((list) => list.sort((x, y) => x - y)[ROUNDS >> 1]);
  const verdict = a / b <= limit ? 'ok  ' : 'SLOW';
  console.log(
    `${verdict} ${name}: ${a.toFixed(2)} ms beside ${b.toFixed(2)} ms, ratio ${(a / b).toFixed(2)} (at most ${limit})`,
  );
}
