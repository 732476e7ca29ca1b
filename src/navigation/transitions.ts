/*
 * Builds the animation settings with which a stack navigator brings a page in and takes it out:
 * gesture direction, card style and timing. The card styles follow a progress value that runs from
 * 0 (away) to 1 (fully shown), so closing plays the same style backwards. Named transitions are
 * built once when the module loads and shared. For an open page, `modalTransitionConfig` looks at
 * the page's kind, its requested transition and its name, and picks one of them.
 */
import {
  CardStyleInterpolators,
  type StackCardInterpolationProps,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { Animated, Easing } from 'react-native';
import type { AnyRecord } from '../foundation/values';
import { kindOf, type Pages } from './rules';

export type Transition = Required<
  Pick<StackNavigationOptions, 'cardStyleInterpolator' | 'gestureDirection' | 'transitionSpec'>
>;

type Progress = Animated.AnimatedInterpolation<number>;

/**
 * `Easing.out` turns the curve round, so most of the way is covered early. Halfway through the
 * time, power 3 has reached 1 - 0.5³ = 0.875 and power 4 has reached 0.9375.
 */
export const timing = (duration: number, power = 3): Transition['transitionSpec'] => {
  const spec = { animation: 'timing' as const, config: { duration, easing: Easing.out(Easing.poly(power)) } };
  return { open: spec, close: spec };
};

const SLIDE = timing(300);

const slide = (
  gestureDirection: Transition['gestureDirection'],
  cardStyleInterpolator: Transition['cardStyleInterpolator'],
): Transition => ({ gestureDirection, cardStyleInterpolator, transitionSpec: SLIDE });

/** The new page appears in its place; `transform` may turn or size it on the way. */
const appear = (
  duration: number,
  transform: (progress: Progress) => AnyRecord[] = () => [],
  power?: number,
): Transition => ({
  gestureDirection: 'horizontal',
  transitionSpec: timing(duration, power),
  cardStyleInterpolator: ({ current: { progress } }) => ({
    cardStyle: { opacity: progress, transform: transform(progress) as never },
  }),
});

/**
 * Degrees are interpolated as strings, hence the cast. `between(0.4, 1)` gives 0.7 at progress
 * 0.5.
 */
const between = (from: number | string, to: number | string) => (progress: Progress) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] as number[] });

/**
 * On a screen 800 high the page starts at -800, wholly above the edge, and stands at -200 when
 * progress is 0.75.
 */
const fromTop = ({ current: { progress }, layouts: { screen } }: StackCardInterpolationProps) => ({
  cardStyle: { transform: [{ translateY: between(-screen.height, 0)(progress) }] },
});

/** A fade that begins fast and ends softly, for what answers a press. */
const softFade = (duration: number): Transition => appear(duration, undefined, 4);

/** There from its first frame on, and goes like a message box. */
const inPlace: Transition = {
  ...softFade(300),
  // The opacity is 1 - closing × (1 - progress). While opening, `closing` is 0 and the result
  // stays 1; while closing it is 1 and the result equals the progress, so 0.25 gives 0.25.
  cardStyleInterpolator: ({ current: { progress }, closing }) => ({
    cardStyle: { opacity: Animated.subtract(1, Animated.multiply(closing, Animated.subtract(1, progress))) },
  }),
};

export const TRANSITIONS: Record<string, Transition | undefined> = {
  fromLeft: slide('horizontal-inverted', CardStyleInterpolators.forHorizontalIOSInverted),
  fromTop: slide('vertical-inverted', fromTop),
  fromRight: slide('horizontal', CardStyleInterpolators.forHorizontalIOS),
  fromBottom: slide('vertical', CardStyleInterpolators.forVerticalIOS),
  fadeIn: appear(300),
  fadeOut: appear(300),
  zoomIn: appear(300, (progress) => [{ scale: between(0.4, 1)(progress) }]),
  zoomOut: appear(300, (progress) => [{ scale: between(1.6, 1)(progress) }]),
  flipX: appear(400, (progress) => [{ perspective: 1000 }, { rotateX: between('90deg', '0deg')(progress) }]),
  flipY: appear(400, (progress) => [{ perspective: 1000 }, { rotateY: between('90deg', '0deg')(progress) }]),
  inPlace,
};

/**
 * The own-key check keeps a name such as 'toString' from finding an inherited function instead of
 * a transition.
 */
export const GetTransitionType = (name: unknown): Transition | undefined =>
  typeof name === 'string' && Object.hasOwn(TRANSITIONS, name) ? TRANSITIONS[name] : undefined;

const BY_NAME: Record<string, Transition | undefined> = {
  Main: TRANSITIONS.fadeIn,
  OtherMain: TRANSITIONS.fadeIn,
  FadePopupViewer: TRANSITIONS.fadeIn,
  PopupMenu: TRANSITIONS.fadeIn,
  ActionSheet: TRANSITIONS.fadeIn,
  MessageBox: softFade(300),
};

/** How a page comes and goes. Only the first stacked page may choose; the later ones follow it from the right. */
export function modalTransitionConfig(pages: Pages, key: string, own?: Transition): Transition {
  const page = pages.find((each) => each.key === key);
  const kind = kindOf(page?.name ?? '');
  // With StackViewer1 and StackViewer2 open, only the second is later, and its `transitionType` is
  // ignored.
  const isLater = kind === 'StackViewer' && pages.find(({ name }) => kindOf(name) === kind) !== page;
  const chosen = isLater ? undefined : GetTransitionType(page?.params.transitionType);
  const usual = kind && kind !== 'StackViewer' ? TRANSITIONS.fromBottom : TRANSITIONS.fromRight;
  // The page's request wins over the caller's `own`, then comes the page's name, then the usual
  // one for its kind.
  return (chosen ?? own ?? BY_NAME[page?.name ?? ''] ?? usual)!;
}
