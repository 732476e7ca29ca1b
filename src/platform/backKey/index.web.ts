import { createBackHandlers } from './handlers';

export const backKey = createBackHandlers();

const GUARD = 'kivoBackKey';

const isGuard = (state: unknown) => (state as Record<string, unknown> | null)?.[GUARD] === true;

/** Safari's `history.state` stays as it was once a web page in a frame has led on to another one. Its events are right. */
let isArmed = false;

/**
 * An extra entry of the browser's history that its Back button leaves instead of the app. Browsers skip entries that a
 * page made before the rider touched it.
 */
function arm() {
  if (isArmed) return;
  history.pushState({ [GUARD]: true }, '');
  isArmed = true;
}

if (typeof window !== 'undefined') {
  isArmed = isGuard(history.state);
  window.addEventListener('pointerdown', arm, { capture: true });
  window.addEventListener('keydown', arm, { capture: true });
  const pressByKey = ({ key, repeat, isComposing, defaultPrevented }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat && !isComposing && !defaultPrevented) backKey.press();
  };
  // On its way down: text fields keep their keys to themselves.
  document.addEventListener('keydown', pressByKey, { capture: true });
  window.addEventListener('popstate', ({ state }) => {
    isArmed = isGuard(state);
    if (isArmed) return;
    if (backKey.press()) arm();
    else history.back();
  });
}
