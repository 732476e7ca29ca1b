import { appState } from '../appState';

const LOOK = 500;
/** An answer comes as soon as the rider is back in the app. */
const LONGEST_CALM = 3000;

/**
 * Android loses the answer to a question, and to all that follow it, when the screen that has asked goes meanwhile: the rider
 * went to the settings to enlarge the letters, say. Undefined once he has had the app before him for so long without one.
 */
export async function answered<T>(question: Promise<T>): Promise<T | undefined> {
  let calm = 0;
  let look: ReturnType<typeof setInterval> | undefined;
  const lost = new Promise<undefined>((resolve) => {
    look = setInterval(() => {
      calm = appState.current() === 'active' ? calm + LOOK : 0;
      if (calm >= LONGEST_CALM) resolve(undefined);
    }, LOOK);
  });
  try {
    return await Promise.race([question, lost]);
  } finally {
    clearInterval(look);
  }
}
