import type { StackCardInterpolationProps } from '@react-navigation/stack';
import { Animated } from 'react-native';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import type { Pages } from '../navigation/rules';
import { timing, type Transition } from '../navigation/transitions';

let currentRouteName: string | undefined;
let currentRootTabName: string | undefined;

/** Names of the page and of the first tab that the stacked-card transition brought in last. */
export const GetCurrentRouteName = (): string | undefined => currentRouteName;
export const GetCurrentRootTabName = (): string | undefined => currentRootTabName;

/** The page slides in from the right; the one before it fades, shrinks and moves a little to the left. */
function stackedCard({ current, next, layouts: { screen } }: StackCardInterpolationProps) {
  const entering = (from: number, to: number) =>
    current.progress.interpolate({ inputRange: [0, 1], outputRange: [from, to], extrapolate: 'clamp' });
  const covered = (...outputRange: [number, number, number]) =>
    next?.progress.interpolate({ inputRange: [0, 0.99, 1], outputRange, extrapolate: 'clamp' });
  return {
    cardStyle: {
      opacity: covered(1, 0.4, 0.39) ?? 1,
      transform: [
        { translateX: Animated.add(entering(screen.width, 0), covered(0, -24, -24) ?? 0) },
        { scale: covered(1, 0.95, 0.95) ?? 1 },
      ],
    },
    shadowStyle: { shadowOpacity: covered(0.75, 0.75, 0) ?? entering(0, 0.75) },
  };
}

const cardTransition = (pages: Pages): Transition => ({
  gestureDirection: 'horizontal',
  cardStyleInterpolator: stackedCard,
  transitionSpec: timing(pages.at(-1)?.params.withoutAnimation === true ? 0 : 200),
});

/** Any navigator may choose these two for its pages in place of the usual transitions. */
export function defTransitionConfig(pages: Pages) {
  const page = pages.at(-1);
  currentRouteName = page?.name;
  if (page?.name === 'Root' && pages.length === 1) currentRootTabName = page.key;
  return { ...cardTransition(pages), cardOverlayEnabled: true, cardStyle: { backgroundColor: 'transparent' } };
}

export const stackTransitionConfig = (pages: Pages) => ({
  ...cardTransition(pages),
  cardOverlayEnabled: true,
  cardStyle: { backgroundColor: COMMON_COLOR.viewBackground },
});
