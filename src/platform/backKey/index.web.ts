import { createBackHandlers } from './handlers';

export const backKey = createBackHandlers();

const GUARD = 'kivoBackKey';

const isGuard = () => (history.state as Record<string, unknown> | null)?.[GUARD] === true;

/**
 * An extra entry of the browser's history that its Back button leaves instead of the app. Browsers skip entries that a
 * page made before the rider touched it.
 */
function arm() {
  if (!isGuard()) history.pushState({ [GUARD]: true }, '');
}

if (typeof window !== 'undefined') {
  window.addEventListener('pointerdown', arm, { capture: true });
  window.addEventListener('keydown', arm, { capture: true });
  const pressByKey = ({ key, repeat, isComposing, defaultPrevented }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat && !isComposing && !defaultPrevented) backKey.press();
  };
  // On its way down: text fields keep their keys to themselves.
  document.addEventListener('keydown', pressByKey, { capture: true });
  window.addEventListener('popstate', () => {
    if (isGuard()) return;
    if (backKey.press()) arm();
    else history.back();
  });
}
