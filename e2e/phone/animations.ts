/** What React Native's own driver moves, which draws nothing: how long it takes, and where its values stand. */
import type { Timer } from './clock';
import type { Os } from './types';

type Frames = { type: 'frames'; frames: number[] };
type Spring = {
  type: 'spring';
  stiffness: number;
  damping: number;
  mass: number;
  restDisplacementThreshold: number;
  restSpeedThreshold: number;
};
type Animation = (Frames | Spring) & { toValue: number; iterations?: number };
type Ways = {
  now: () => number;
  later: (run: () => void, ms: number) => Timer;
  cancel: (timer?: Timer) => void;
  /** Something moves for so long. */
  move: (ms: number) => void;
};

const FRAME = 1000 / 60;

/** As both systems reckon it, where a spring with much damping swings no slower than one with just enough. */
function springTime(spring: Spring, distance: number): number {
  const { stiffness, damping, mass, restDisplacementThreshold, restSpeedThreshold } = spring;
  const pace = Math.sqrt(stiffness / mass) * Math.min(1, damping / (2 * Math.sqrt(stiffness * mass)));
  for (let time = 0; ; time += FRAME) {
    const left = Math.abs(distance) * Math.exp((-pace * time) / 1000);
    const isNear = left * (1 + (pace * time) / 1000) <= restDisplacementThreshold;
    if (isNear && (left * pace * pace * time) / 1000 <= restSpeedThreshold) return time;
  }
}

export function createAnimations(os: Os, { now, later, cancel, move }: Ways) {
  const values = new Map<number, number>();
  const running = new Map<number, { stop: () => void }>();
  const valueOf = (node: number) => values.get(node) ?? 0;

  function startAnimatingNode(id: number, node: number, given: Animation, tell: (end: object) => void): void {
    const { toValue, iterations = 1 } = given;
    const [start, from] = [now(), valueOf(node)];
    const once = given.type === 'spring' ? springTime(given, toValue - from) : (given.frames.length - 1) * FRAME;
    const isEndless = iterations < 0;
    const finish = (finished: boolean) => {
      running.delete(id);
      tell({ finished, value: valueOf(node) });
    };
    const end = () => {
      values.set(node, toValue);
      finish(true);
    };
    const timer = isEndless ? undefined : later(end, iterations * once);
    if (!isEndless) move(iterations * once);
    running.set(id, {
      stop() {
        cancel(timer);
        values.set(node, from + (toValue - from) * Math.min(1, (now() - start) / once));
        // By then the app may have set the value itself.
        later(() => finish(false), 0);
      },
    });
  }

  return {
    [os === 'android' ? 'NativeAnimatedModule' : 'NativeAnimatedTurboModule']: {
      createAnimatedNode: (node: number, { value }: { value?: number }) => void values.set(node, value ?? 0),
      setAnimatedNodeValue: (node: number, value: number) => void values.set(node, value),
      startAnimatingNode,
      stopAnimation: (id: number) => running.get(id)?.stop(),
    },
  };
}
