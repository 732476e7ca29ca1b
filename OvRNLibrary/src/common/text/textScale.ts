import { PixelRatio } from 'react-native';

export type ScalingProps = {
  /** Follow the system's font size. */
  fontScaling?: boolean;
  /** The most that the system's font size may enlarge the text. */
  maxScaling?: number;
};

const MAX_SCALING = 1.25;

/** A smaller system size never shrinks the app's texts, and a larger one enlarges them up to the cap only. */
export const scalingSettings = ({ fontScaling, maxScaling = MAX_SCALING }: ScalingProps) => ({
  allowFontScaling: fontScaling === true && PixelRatio.getFontScale() >= 1,
  maxFontSizeMultiplier: maxScaling,
});

/** How far a text may shrink to fit its place. Smaller letters could not be read in the street. */
export const SMALLEST_SCALE = 0.7;
