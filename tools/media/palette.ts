/** The palette's colours under short names: drawings use these, and tints mixed from them. */
import { APP_COLOR, WHITE } from '../../src/foundation/looks/colors';

export const { GREEN, GREY, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW } = APP_COLOR.KIVOTER;
export { WHITE };
/** Colours of the tiles that stand for other services. */
export const SOCIAL = APP_COLOR;

const channels = (colour: string) => [1, 3, 5].map((at) => parseInt(colour.slice(at, at + 2), 16));

/** A colour between two others: 0 gives the first, 1 the second. */
export function mix(from: string, to: string, share: number): string {
  const end = channels(to);
  const values = channels(from).map((value, index) => Math.round(value + (end[index] - value) * share));
  return `#${values.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

export const tint = (colour: string, share: number) => mix(colour, WHITE, share);

/** Skin of the figures, from the palette's orange. */
export const SKIN = mix(SUB_ORANGE[200], WHITE, 0.5);
