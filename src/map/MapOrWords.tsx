/*
 * Draws the map surface and, once that surface has reported an error, lays a grey sheet with a
 * message over it. Nothing lowers the flag again while the component stays mounted.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OvText } from '../../OvRNLibrary/src/common/text/OvText';
import { APP_COLOR } from '../foundation/looks/colors';
import { APP_TEXT } from '../foundation/words/texts';
import { MapSurface } from '../platform/map';
import type { MapSurfaceProps } from '../platform/map/types';

/** The map. A browser that lacks what it takes to draw one says so in its place. */
export function MapOrWords(props: MapSurfaceProps): ReactNode {
  const [isMissing, setMissing] = useState(false);
  // It is handed over after the spread of the props and so replaces the caller's own onError,
  // which is called from here with the same reason.
  const onError = (reason: string) => {
    setMissing(true);
    props.onError?.(reason);
  };
  return (
    <>
      <MapSurface {...props} label={APP_TEXT('PICTURE', 'MAP')} onError={onError} />
      {isMissing && (
        <View style={styles.words}>
          <OvText style={styles.text}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'NO_MAP')}</OvText>
        </View>
      )}
    </>
  );
}

const { GREY } = APP_COLOR.KIVOTER;

const styles = StyleSheet.create({
  words: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: GREY[300],
    pointerEvents: 'none',
  },
  text: { textAlign: 'center', fontSize: 16, lineHeight: 24, color: GREY[1000] },
});
