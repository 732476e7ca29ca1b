import type { Life, Step } from './life';
import { play } from './play';

/** Takes steps out of a life as long as the same thing fails at its end, down to none. */
export async function shorten(life: Life, truth: string): Promise<string[]> {
  const fails = async (steps: Step[]) => {
    const wrong = await play({ ...life, steps });
    return wrong.includes(truth) ? wrong : undefined;
  };
  let steps = life.steps ?? [];
  let wrong = await fails(steps);
  if (!wrong) return [`${truth}, but not when it was played again`];
  for (let size = Math.ceil(steps.length / 2); size >= 1; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let place = 0; place < steps.length;) {
      const fewer = steps.toSpliced(place, size);
      const still = await fails(fewer);
      if (still) [steps, wrong] = [fewer, still];
      else place += size;
    }
  }
  life.steps = steps;
  return wrong;
}
