import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';
import Svg, { Path, type NumberProp } from 'react-native-svg';
import type { Rect } from './tooltipPlacement';

export type Mask = Partial<Rect> & { radius?: number };

/** Larger than any screen: the drawing itself cuts it off. */
const EVERYTHING = 'M0 0H20000V20000H0Z';
/** Without a radius the ends of a hole are round. */
const ROUND = 1000;

/** Outline of a rectangle with rounded corners. */
function outline({ left = 0, top = 0, width = 0, height = 0, radius }: Mask): string {
  if (width <= 0 || height <= 0) return '';
  const r = Math.min(width / 2, height / 2, radius || ROUND);
  const corner = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x} ${y}`;
  const [h, v] = [width - 2 * r, height - 2 * r];
  return `M${left + r} ${top}h${h}${corner(r, r)}v${v}${corner(-r, r)}h${-h}${corner(-r, -r)}v${-v}${corner(r, -r)}Z`;
}

type DimMaskOptions = {
  width?: NumberProp;
  height?: NumberProp;
  masks?: readonly Mask[];
  fillColor?: ColorValue;
  key?: string;
};

/**
 * A dark layer with holes. One path with the even-odd rule: named clip paths are shared by a whole web page, and two
 * drawings could take each other's.
 */
export function RenderSVG({
  width = '100%',
  height = '100%',
  masks = [],
  fillColor = '#00000099',
  key,
}: DimMaskOptions = {}): ReactNode {
  return (
    <Svg key={key} width={width} height={height} pointerEvents="none">
      <Path d={EVERYTHING + masks.map(outline).join('')} fill={fillColor} fillRule="evenodd" />
    </Svg>
  );
}
