import { useId } from 'react';
import { Platform, type ViewStyle } from 'react-native';
import { Polygon, Polyline } from 'react-native-maps';
import { isShape } from '../places';
import type { AreaProps, PathProps } from '../types';
import { useFeature } from './features';

/** A feature with a place in the layout is sorted anew whenever its order changes, which takes it off the map for good. */
export const UNSORTED: ViewStyle = { position: 'static', width: 0, height: 0 };

const CLEAR = 'transparent';
const NO_HOLES: AreaProps['points'][] = [];

export function Area({ points, holes = NO_HOLES, fill = CLEAR, border = CLEAR, borderWidth = 1, zIndex }: AreaProps) {
  const id = useId();
  // iOS notices a new shape only by its number of corners.
  const key = Platform.OS === 'ios' ? `${id}${JSON.stringify([points, holes])}` : id;
  const polygon = (fillColor: string, strokeColor: string) => (
    <Polygon
      coordinates={points}
      holes={holes.filter((hole) => isShape(hole, 3))}
      fillColor={fillColor}
      strokeColor={strokeColor}
      strokeWidth={borderWidth}
      zIndex={zIndex}
      tappable={false}
      style={UNSORTED}
    />
  );
  useFeature(key, isShape(points, 3) ? { drawn: polygon(fill, border), blank: polygon(CLEAR, CLEAR) } : null);
  return null;
}

export function Path({ points, color, width, zIndex }: PathProps) {
  const line = (strokeColor: string) => (
    <Polyline
      coordinates={points}
      strokeColor={strokeColor}
      strokeWidth={width}
      lineCap="round"
      zIndex={zIndex}
      style={UNSORTED}
    />
  );
  useFeature(useId(), isShape(points, 2) ? { drawn: line(color), blank: line(CLEAR) } : null);
  return null;
}
