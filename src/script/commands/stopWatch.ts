export interface Lap {
  scope?: string;
  timestamp: number;
}

export interface Span {
  start: Lap;
  end: Lap;
  /** In ms. */
  duration: number;
}

const START = 'STOP_WATCH__START';
const FINISH = 'STOP_WATCH__FINISH';

const span = (start: Lap, end: Lap): Span => ({ start, end, duration: end.timestamp - start.timestamp });

/** Times steps of a developer's trial: stamp a scope before and after a step. */
export class StopWatch {
  private laps: Lap[] = [];

  constructor(
    readonly name = '',
    private readonly config: { logging?: boolean } = {},
  ) {}

  start(): void {
    this.clear();
    this.lap(START);
  }

  lap(scope?: string): void {
    const lap = { scope, timestamp: Date.now() };
    this.laps.push(lap);
    if (!this.config.logging) return;
    const owner = this.name ? `[StopWatch:${this.name}]` : '[StopWatch]';
    console.log(`${owner}[stamp] ${new Date(lap.timestamp).toISOString()} : ${scope ?? 'NO_SCOPE'}`);
  }

  finish(clear = false): ReturnType<StopWatch['diff']> {
    this.lap(FINISH);
    const difference = this.diff();
    if (clear) this.clear();
    return difference;
  }

  /** The time between each pair of stamps, of one scope or of all. */
  diff(scope?: string): { readonly diffByLaps: readonly Span[]; readonly diffEntireLaps: Span } {
    const laps = this.laps.filter((lap) => !scope || lap.scope === scope);
    laps.sort((a, b) => a.timestamp - b.timestamp);
    if (laps.length < 2) throw new Error('[StopWatch] 비교할 항목이 부족합니다');
    const pairs = laps.flatMap((lap, index) => (index % 2 === 1 ? [span(laps[index - 1], lap)] : []));
    return { diffByLaps: pairs, diffEntireLaps: span(laps[0], laps[laps.length - 1]) };
  }

  clear(): void {
    this.laps = [];
  }
}
