/**
 * The browser's focus. Browsers take it from what is covered or closed and then begin again at the top of the page, where
 * neither the Tab key nor a screen reader is of any use to somebody in the middle of a form.
 */

/** A page that slides in must not be scrolled to. */
const STAY: FocusOptions = { preventScroll: true };

/** What gets the focus once no layer covers it any more. */
let waiting: HTMLElement | undefined;

/** What got it last from here. */
let given: HTMLElement | undefined;

/** What had the focus where the rider left a place for another one, the latest last. */
let left: HTMLElement[] = [];

function focused(): HTMLElement | undefined {
  const { activeElement } = document;
  return activeElement instanceof HTMLElement && activeElement !== document.body ? activeElement : undefined;
}

const isCovered = (element: HTMLElement) => element.closest('[inert]') !== null;

/** A browser gives no focus to what is covered; that gets it when the layer above has gone. */
export function GiveFocus(element: unknown, options?: FocusOptions): void {
  if (!(element instanceof HTMLElement)) return;
  given = element;
  element.focus(options);
  if (isCovered(element)) waiting = element;
  // A screen that closes may call this while React is changing the page. React then gives the focus back to who had it.
  queueMicrotask(() => {
    if (given === element && focused() !== element) element.focus(options);
  });
}

/** Called before a layer covers the view. */
export function HoldFocus(covered: unknown): void {
  const element = focused();
  if (element && (covered as HTMLElement).contains(element)) waiting = element;
}

/** Called when a page or a layer has gone. */
export function ReturnFocus(): void {
  if (!waiting || (waiting.isConnected && isCovered(waiting))) return;
  if (!focused() || isCovered(focused()!)) waiting.focus(STAY);
  waiting = undefined;
}

/** Called before the rider is led to another place: a field would keep the keyboard open there. */
export function LeaveFocus(): void {
  const current = focused();
  const element = current && !isCovered(current) ? current : (waiting ?? current);
  if (element === waiting) waiting = undefined;
  given = undefined;
  current?.blur();
  if (element) left = [...left.filter(({ isConnected }) => isConnected), element];
}

/** A page that was covered is drawn again a few frames after it came to the top, and nothing undrawn takes the focus. */
const LONGEST_WAIT = 60;

function enter(place: HTMLElement, before: HTMLElement | undefined, frames = LONGEST_WAIT): void {
  // A field that its page begins with may have asked for the focus before the layer above has gone.
  const isInside = (element: HTMLElement | undefined) => element !== undefined && place.contains(element);
  if (!place.isConnected || isInside(focused()) || isInside(waiting)) return;
  if (place.getClientRects().length === 0) {
    if (frames > 0) requestAnimationFrame(() => enter(place, before, frames - 1));
    return;
  }
  if (before?.isConnected) GiveFocus(before, STAY);
  if (before && (before === focused() || before === waiting)) return;
  // There was none, it has gone, or it is a button that is busy.
  place.tabIndex = -1;
  GiveFocus(place, STAY);
}

/** Such as the row of a menu that has closed since. */
function isHiddenIn(place: HTMLElement, element: HTMLElement): boolean {
  const hidden = element.closest('[inert]');
  return hidden !== null && hidden !== place && place.contains(hidden);
}

/** Leads the focus into a place that has come to the top: to where it was there before, else to its beginning. */
export function FocusInto(place: unknown): void {
  if (!(place instanceof HTMLElement)) return;
  const before = left.findLast((element) => place.contains(element) && !isHiddenIn(place, element));
  left = left.filter((element) => element !== before);
  // After the observers that take what is covered out of reach.
  queueMicrotask(() => enter(place, before));
}

/** Leads it back to what opened a place that closes, unless the rider is somewhere else by now. */
export function FocusBack(closed: unknown): void {
  if (!(closed instanceof HTMLElement)) return;
  const current = focused();
  if (current && !closed.contains(current)) return;
  const opener = left.findLast((element) => element.isConnected && !closed.contains(element));
  if (!opener || isCovered(opener)) return;
  left = left.filter((element) => element !== opener);
  GiveFocus(opener, STAY);
}

/** The Escape key closes what lies on top and goes no further. */
export function OnEscape(close: () => void): () => void {
  const press = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.defaultPrevented) return;
    event.preventDefault();
    close();
  };
  // The Back key listens further down.
  window.addEventListener('keydown', press, { capture: true });
  return () => window.removeEventListener('keydown', press, { capture: true });
}
