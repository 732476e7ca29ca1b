import { play, type Life } from './play';

/** Takes steps out of a life as long as the same thing fails at its end. */
export async function shorten(life: Life, truth: string): Promise<string[]> {
  const fails = async (steps: Life['steps']) => {
    const wrong = await play({ ...life, steps });
    return wrong.includes(truth) ? wrong : undefined;
  };
  let wrong = await fails(life.steps);
  if (!wrong) return [`${truth}, but not when it was played again`];
  for (let size = Math.ceil(life.steps.length / 2); size >= 1; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let place = 0; place < life.steps.length;) {
      const steps = life.steps.toSpliced(place, size);
      const still = await fails(steps);
      if (still) [life.steps, wrong] = [steps, still];
      else place += size;
    }
  }
  return wrong;
}
