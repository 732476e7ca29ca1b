const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 15_000;

/**
 * Code that comes over the network when it is first needed. On a broken line it is asked for again until it comes, or nobody
 * waits for it any more.
 */
export async function untilLoaded<T>(
  load: () => Promise<T>,
  isGone: () => boolean,
  onDelay?: () => void,
): Promise<T | undefined> {
  for (let pause = FIRST_PAUSE; !isGone(); pause = Math.min(pause * 2, LONGEST_PAUSE)) {
    try {
      return await load();
    } catch {
      if (pause === FIRST_PAUSE && !isGone()) onDelay?.();
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
  return undefined;
}
