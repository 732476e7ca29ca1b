/**
 * What the screen readers of the two systems, VoiceOver and TalkBack, make of a screen. React Native's native half decides what
 * they get of each view: RCTViewComponentView.mm and RCTParagraphComponentView.mm, ReactAccessibilityDelegate.kt and
 * BaseViewManager.java.
 */
import { isField } from './keyboard';
import type { Placed } from './layout';
import { spotsOf, type Spot } from './spots';
import type { Os, View } from './types';

/** One stop of the reader. */
export type Stop = {
  name: string;
  /** What the reader adds to the name, such as "button" or "checked". */
  notes: string[];
  spot: Spot;
};

const GLYPHS = /[\uE000-\uF8FF\uFFFC]|[\u{F0000}-\u{FFFFD}]/gu;
const raw = ({ name, props, children }: View): string =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(raw).join('');
const textOf = (view: View) => raw(view).replace(GLYPHS, '').replace(/\s+/g, ' ').trim();

const isText = ({ name }: View) => name === 'RCTText' || name === 'RCTSelectableText';
const isPin = ({ name }: View) => name.endsWith('Marker');
const isSpinner = ({ name }: View) => /ActivityIndicator|ProgressBar/.test(name);
const roleOf = ({ props }: View): string => props.role ?? props.accessibilityRole ?? '';
const stateOf = ({ props }: View): Record<string, unknown> => props.accessibilityState ?? {};
const labelOf = ({ props }: View): string => props.accessibilityLabel ?? '';
const join = (parts: string[]) => parts.filter(Boolean).join(', ');

/** Roles that a system has a word for, under the names by which React Native knows them. */
const ROLES: Record<Os, Record<string, string>> = {
  ios: {
    button: 'button',
    togglebutton: 'button',
    imagebutton: 'button',
    link: 'link',
    img: 'image',
    image: 'image',
    heading: 'heading',
    header: 'heading',
    switch: 'switch',
    search: 'search field',
    adjustable: 'adjustable',
    checkbox: 'checkbox',
    radio: 'radio button',
  },
  android: Object.fromEntries(
    'alert button checkbox combobox grid heading img link list menu menubar menuitem progressbar radio radiogroup scrollbar slider spinbutton summary switch tab tablist timer toolbar'
      .split(' ')
      .map((role) => [role, role]),
  ),
};
/** They are values of a view there, which a text has not. */
const VALUES_OF_VIEWS = ['checkbox', 'radio button'];

export const isHidden = ({ props }: View, os: Os) =>
  props.display === 'none' ||
  Number(props.opacity ?? 1) <= 0.01 ||
  (os === 'ios' ? props.accessibilityElementsHidden : props.importantForAccessibility === 'no-hide-descendants');

function notesOf(view: View, os: Os): string[] {
  const { selected, disabled, checked, expanded, busy } = stateOf(view);
  const { text, now, max } = view.props.accessibilityValue ?? {};
  const role = ROLES[os][roleOf(view)] ?? '';
  const isPlain = os === 'ios' && isText(view);
  const notes: Record<string, unknown> = {
    [role]: role && !(isPlain && VALUES_OF_VIEWS.includes(role)),
    selected,
    dimmed: disabled,
    ...(!isPlain && {
      checked: checked === true,
      unchecked: checked === false,
      mixed: checked === 'mixed',
      expanded,
      collapsed: expanded === false && os === 'android',
      busy,
      [`${now} of ${max}`]: now !== undefined,
      // Android has it in the name.
      [text]: os === 'ios' && text,
    }),
  };
  return Object.keys(notes).filter((note) => notes[note]);
}

/** Runs of a text that can be pressed are stops of their own. */
const linksIn = (view: View): View[] =>
  view.children.flatMap((child) => (/link|button/.test(roleOf(child)) ? [child] : linksIn(child)));

/** Line by line, as the two systems go through what has no order of its own. */
function inOrder(all: Placed[], spots: Map<Placed, Spot>): Spot[] {
  const found = all.flatMap((one) => spots.get(one) ?? []);
  return found
    .map((spot, place) => ({ spot, place }))
    .sort((a, b) => {
      const [p, q] = [a.spot, b.spot];
      if (p.y + p.height <= q.y + 0.5) return -1;
      if (q.y + q.height <= p.y + 0.5) return 1;
      return Math.abs(p.x - q.x) > 1 ? p.x - q.x : Math.abs(p.y - q.y) > 1 ? p.y - q.y : a.place - b.place;
    })
    .map(({ spot }) => spot);
}

/** What both readers do with what is no ordinary view. */
function special(spot: Spot): Stop | undefined {
  const { view } = spot.one;
  const { props } = view;
  if (isField(view.name)) {
    const name = labelOf(view) || props.placeholder || '';
    return { name, notes: ['field', props.editable === false ? 'dimmed' : '', props.text ?? ''].filter(Boolean), spot };
  }
  if (isSpinner(view)) return { name: labelOf(view), notes: ['busy'], spot };
  // Google's map reads out the title of a pin, and nothing of what React Native knows.
  if (isPin(view)) return props.title ? { name: props.title, notes: ['pin'], spot } : undefined;
  return undefined;
}

/** An iPhone's reader gets to nothing inside of what is `accessible`. */
function voiceOver(all: Placed[], spots: Map<Placed, Spot>): Stop[] {
  const os = 'ios';
  const nameOf = (view: View): string => {
    if (labelOf(view)) return labelOf(view);
    if (isText(view)) return textOf(view);
    return join(view.children.filter((child) => !child.props.accessibilityElementsHidden).map(nameOf));
  };
  return inOrder(all, spots).flatMap((spot): Stop[] => {
    const { view, children } = spot.one;
    if (isHidden(view, os)) return [];
    const found = special(spot);
    if (found) return [found];
    if (isText(view)) {
      if (view.props.accessible === false || !nameOf(view)) return [];
      const links = linksIn(view).map((link) => ({ name: textOf(link), notes: [roleOf(link)], spot }));
      return [{ name: nameOf(view), notes: notesOf(view, os), spot }, ...links];
    }
    if (view.props.accessible) return [{ name: nameOf(view), notes: notesOf(view, os), spot }];
    return voiceOver(children, spots);
  });
}

/** Android's reader puts the texts inside of what can be pressed together, and still gets to what can be pressed in there. */
function talkBack(all: Placed[], spots: Map<Placed, Spot>, isInside = false): Stop[] {
  const os = 'android';
  const canBeChosen = (view: View) =>
    Boolean(view.props.accessible || view.props.focusable || view.props.isPressable) ||
    isField(view.name) ||
    /button/.test(roleOf(view));
  const own = (view: View) => join([labelOf(view), view.props.accessibilityValue?.text ?? '']);
  const nameOf = (view: View): string => {
    if (own(view)) return own(view);
    if (isText(view)) return textOf(view);
    return join(view.children.filter((child) => !isHidden(child, os) && !canBeChosen(child)).map(nameOf));
  };
  return inOrder(all, spots).flatMap((spot): Stop[] => {
    const { view, children } = spot.one;
    if (isHidden(view, os)) return [];
    const found = special(spot);
    if (found) return [found];
    const name = nameOf(view);
    const notes = notesOf(view, os);
    const links = isText(view)
      ? linksIn(view).map((link) => ({ name: textOf(link), notes: [roleOf(link)], spot }))
      : [];
    if (canBeChosen(view)) {
      const isStop = name || stateOf(view).checked !== undefined || children.length === 0;
      return [
        ...(isStop ? [{ name, notes, spot }] : []),
        ...links,
        ...talkBack(children, spots, isInside || name !== ''),
      ];
    }
    // A view with a role is given the words of what lies inside, which are read there a second time.
    const speaks = !isInside && name && (isText(view) || own(view) || ROLES[os][roleOf(view)]);
    return [...(speaks ? [{ name, notes, spot }] : []), ...links, ...talkBack(children, spots, isInside)];
  });
}

/** Everything that the reader stops at, in its order. */
export function stopsOf(os: Os, placed: Placed[], within: Placed[] = placed): Stop[] {
  const spots = new Map(spotsOf(placed).map((spot) => [spot.one, spot]));
  return os === 'ios' ? voiceOver(within, spots) : talkBack(within, spots);
}

/** Nobody presses what the reader tells to be mere words, or dimmed. */
export const isPressable = ({ notes, spot: { one } }: Stop): boolean =>
  !notes.includes('dimmed') &&
  (!isText(one.view) || one.view.props.isPressable === true || /button|link/.test(roleOf(one.view)));

export const inWords = ({ name, notes }: Stop): string => [name, ...notes].join(', ');

/**
 * React Native leaves out every view that only arranges others, so the system cannot lead its reader to one (ViewShadowNode.cpp).
 */
export const isKeptView = ({ name, props }: View): boolean =>
  name !== 'RCTView' ||
  props.collapsable === false ||
  Boolean(props.accessible || props.nativeID || props.backgroundColor || props.transform || props.testID) ||
  props.accessibilityElementsHidden === true ||
  ['no', 'yes', 'no-hide-descendants'].includes(props.importantForAccessibility) ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  ['hidden', 'scroll'].includes(props.overflow) ||
  Number(props.opacity ?? 1) !== 1 ||
  (props.zIndex !== undefined && props.position !== 'static') ||
  Object.keys(props).some((prop) => /^border.*Width$/.test(prop));
