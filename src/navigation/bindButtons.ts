/*
 * Gives the mounted title buttons of a page a press function that calls into the screen.
 * SetTitleButtonFn clears an earlier binding, tries at once and then retries by timer until the
 * buttons exist or the screen is no longer mounted. The marks in bound record, for each screen and
 * key, that the binding is done.
 */
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { GetNavigationParam } from '../foundation/navigationParams';
import { isValidFunction, type AnyRecord } from '../foundation/values';
import { mountedButtons, type TitleButton } from './titleButtons';

/** Time between two looks for buttons that the header has not drawn yet. */
const PAUSE = 100;

type Screen = { props?: { navigation?: Navigation }; isMounted?: () => boolean };
type OnBound = (buttons: TitleButton[]) => void;

const bound = new WeakMap<object, Set<string>>();

function marksOf(screen: Screen): Set<string> {
  const marks = bound.get(screen) ?? new Set<string>();
  bound.set(screen, marks);
  return marks;
}

const buttonsOf = (screen: Screen, key: string) => mountedButtons(GetNavigationParam(screen.props?.navigation, key));

export const GetTitleButtonRef = (screen: Screen, key = 'rightButton'): TitleButton | undefined =>
  buttonsOf(screen, key)?.[0];

export function ResetTitleButtonFn(screen: Screen, key: string): void {
  marksOf(screen).delete(key);
  buttonsOf(screen, key)?.forEach((button) => button.setPressFn(undefined));
}

/**
 * True means that no further try is needed. If two retry loops wait for one key, the mark set by
 * the first ends the other.
 */
function tryToBind(screen: Screen, onBound: unknown, key: string): boolean {
  const marks = marksOf(screen);
  if (marks.has(key)) return true;
  const buttons = buttonsOf(screen, key);
  if (!buttons) return false;
  marks.add(key);
  // The name is looked up at the press, so a function assigned to the screen after binding is
  // still found.
  const call = (name?: string, value?: unknown) => {
    const fn = (screen as AnyRecord)[name ?? ''];
    return isValidFunction(fn) ? fn.call(screen, value) : undefined;
  };
  buttons.forEach((button) => button.setPressFn(call));
  if (isValidFunction(onBound)) onBound(buttons);
  return true;
}

/** A press of the header's buttons under the key calls the screen's function that the button names. */
export function SetTitleButtonFn(screen: Screen, onBound: OnBound | undefined, key: string): void {
  // Otherwise the mark of an earlier binding would end the attempt before new buttons got their
  // function.
  ResetTitleButtonFn(screen, key);
  const attempt = () => {
    // Buttons that mount after 250 ms are bound by the third retry, at about 300 ms. A screen
    // without isMounted gets a single try.
    if (!tryToBind(screen, onBound, key) && screen.isMounted?.()) setTimeout(attempt, PAUSE);
  };
  attempt();
}

export const SetLeftButtonFn = (screen: Screen, onBound?: OnBound, key = 'leftButton'): void =>
  SetTitleButtonFn(screen, onBound, key);

export const SetRightButtonFn = (screen: Screen, onBound?: OnBound, key = 'rightButton'): void =>
  SetTitleButtonFn(screen, onBound, key);
