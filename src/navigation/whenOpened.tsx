import { useEffect, useReducer, type ComponentType } from 'react';
import { cleanUpAll } from '../foundation/extension';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 15_000;

const fetches: (() => Promise<unknown>)[] = [];

/**
 * A screen whose code the browser fetches when it is first opened, so that the app's first load stays small. On a broken
 * line it is asked for again until it comes.
 */
export function whenOpened<P extends object>(
  componentName: string,
  load: () => Promise<ComponentType<P>>,
): ComponentType<P> {
  let Loaded: ComponentType<P> | undefined;
  const fetch = async () => (Loaded ??= await load());
  fetches.push(fetch);

  function WhenOpened(props: P) {
    const [, redraw] = useReducer((count: number) => count + 1, 0);
    useEffect(() => {
      if (Loaded) return undefined;
      let timer: ReturnType<typeof setTimeout> | undefined;
      let isGone = false;
      const attempt = (pause: number) =>
        void fetch().then(
          () => isGone || redraw(),
          () => {
            if (!isGone) timer = setTimeout(attempt, pause, Math.min(pause * 2, LONGEST_PAUSE));
          },
        );
      attempt(FIRST_PAUSE);
      return cleanUpAll([() => (isGone = true), () => clearTimeout(timer)]);
    }, []);
    return Loaded ? <Loaded {...props} /> : null;
  }
  return Object.assign(WhenOpened, { componentName });
}

/** Fetches the code of all such screens, one after the other, while the rider still looks at the home. */
export async function FetchScreensAhead(): Promise<void> {
  for (const fetch of fetches) await fetch().catch(() => {});
}
