/**
 * Time that goes on only while a journey waits for something, and only when nothing is left to do at the present moment. So
 * minutes of a phone's life take a second, and a busy computer changes nothing.
 */
export type Timer = { time: number; run: () => void; every?: number };

const PATIENCE = 30_000;
const GLANCE = 50;

export function chance(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export function createClock(start = Date.now(), seed = 1) {
  let now = start;
  let waiting = 0;
  let atWork = 0;
  let running: Promise<void> | undefined;
  /** Of those for the same moment the first one comes first. */
  const timers = new Set<Timer>();

  function next(): Timer | undefined {
    let first: Timer | undefined;
    for (const timer of timers) if (!first || timer.time < first.time) first = timer;
    return first;
  }

  async function run(): Promise<void> {
    try {
      for (;;) {
        // Whatever the last timer has set going is done by then.
        await new Promise((go) => setImmediate(go));
        if (!waiting) return;
        if (atWork) continue;
        const timer = next();
        if (!timer) throw new Error('Nothing will ever happen any more');
        now = timer.time;
        timers.delete(timer);
        if (timer.every) timers.add(Object.assign(timer, { time: now + timer.every }));
        timer.run();
      }
    } finally {
      running = undefined;
    }
  }

  /** At least a millisecond later, so that time goes on also for whoever asks for none. */
  function later(run: () => void, milliseconds = 0): Timer {
    const timer = { time: now + Math.max(1, Number(milliseconds) || 0), run };
    timers.add(timer);
    return timer;
  }

  /** Lets time go on until that is settled. */
  async function during<Value>(promise: Promise<Value>): Promise<Value> {
    waiting++;
    running ??= run();
    try {
      // It ends before the promise only where it fails.
      return (await Promise.race([promise, running])) as Value;
    } finally {
      waiting--;
    }
  }

  const wait = (milliseconds: number) => during(new Promise<void>((go) => void later(go, milliseconds)));

  return {
    now: () => now,
    /** Since it was made. */
    age: () => now - start,
    /** What is left to chance comes out the same each time. */
    random: chance(seed),
    later,
    every(run: () => void, milliseconds = 0): Timer {
      const timer: Timer = later(run, milliseconds);
      timer.every = Math.max(1, Number(milliseconds) || 0);
      return timer;
    },
    cancel: (timer?: Timer) => {
      if (timer) timers.delete(timer);
    },
    during,
    wait,
    /** Time stands still until that is done: work that takes this computer a while, and a phone nothing. */
    async work<Value>(promise: Promise<Value>): Promise<Value> {
      atWork++;
      try {
        return await promise;
      } finally {
        atWork--;
      }
    },
    /** Waits until that is true, or an `expect` in it holds. */
    until: async (check: () => unknown, patience = PATIENCE): Promise<void> => {
      for (const end = now + patience; ; await wait(GLANCE)) {
        try {
          if (check() !== false) return;
          if (now >= end) throw new Error(`Never came true: ${String(check)}`);
        } catch (error) {
          if (now >= end) throw error;
        }
      }
    },
  };
}

export type Clock = ReturnType<typeof createClock>;
