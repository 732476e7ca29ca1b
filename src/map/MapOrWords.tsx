import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OvText } from '../../OvRNLibrary/src/common/text/OvText';
import { APP_COLOR } from '../foundation/looks/colors';
import { inDeviceLanguage } from '../foundation/words/locale';
import { MapSurface } from '../platform/map';
import type { MapSurfaceProps } from '../platform/map/types';
import { t } from '../texts/leaf';
import { spokenName } from './spoken';

const NO_MAP = t(
  '이 브라우저에서는 지도를 볼 수 없어요.\n다른 브라우저로 열어 주세요.',
  "This browser can't show the map.\nPlease try another one.",
  'เบราว์เซอร์นี้แสดงแผนที่ไม่ได้\nโปรดลองใช้เบราว์เซอร์อื่น',
);

/** The map. A browser that lacks what it takes to draw one says so in its place. */
export function MapOrWords(props: MapSurfaceProps): ReactNode {
  const [isMissing, setMissing] = useState(false);
  const onError = (reason: string) => {
    setMissing(true);
    props.onError?.(reason);
  };
  return (
    <>
      <MapSurface {...props} label={spokenName('MAP')} onError={onError} />
      {isMissing && (
        <View style={styles.words}>
          <OvText style={styles.text}>{inDeviceLanguage(NO_MAP)}</OvText>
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
