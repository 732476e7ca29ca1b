import type { StyledTextProps } from './StyledText';
import { SMALLEST_SCALE } from './textScale';

/** What makes a text fit its place. Phones do it by themselves. */
export const useFitting = (_style: StyledTextProps['style']): StyledTextProps => ({
  adjustsFontSizeToFit: true,
  minimumFontScale: SMALLEST_SCALE,
});
