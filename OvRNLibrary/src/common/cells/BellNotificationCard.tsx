import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { TimeStampToFromNow } from '../../../../src/foundation/words/formats';
import { APP_IMAGES } from '../../../../src/foundation/looks/images';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { isRecord, isValidString } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { PlaceHolderFastImage } from '../images/PlaceHolderFastImage';
import { lightAllBorder, lightBottomBorder } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { StyledText } from '../text/StyledText';

type Props = {
  item?: { add_time?: number; bell_title?: string; text?: string; image_url?: string };
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Centred, and without the line below. */
  withoutBorder?: boolean;
};

/** A message to the rider: its picture, what it says and how long ago it came. */
export class BellNotificationCard extends SafeMountComponent<Props> {
  static componentName = 'BellNotificationCard';

  render(): ReactNode {
    const { item, style, textStyle, withoutBorder = false } = this.props;
    if (!isRecord(item)) return <View />;
    const { add_time, bell_title, text, image_url } = item;
    const fromNow = TimeStampToFromNow(add_time);
    const size = ScaleSize(36);
    const frame = withoutBorder ? styles.centred : [styles.lined, { paddingTop: ScaleSize(20) }];
    return (
      <View style={[styles.card, frame, style]}>
        <View style={{ width: ScaleSize(48) }}>
          <PlaceHolderFastImage
            source={image_url || APP_IMAGES.TORVAN_ICON}
            placeholder={APP_IMAGES.TORVAN_ICON}
            resizeMode="contain"
            style={[lightAllBorder, { width: size, height: size, borderRadius: size / 2 }]}
          />
        </View>
        <View style={styles.texts}>
          {isValidString(bell_title) && (
            <StyledText fontScaling style={[styles.title, { fontSize: ScaleSize(16) }]}>
              {bell_title}
            </StyledText>
          )}
          <StyledText fontScaling numberOfLines={10} style={[styles.text, { fontSize: ScaleSize(16) }, textStyle]}>
            {text}
          </StyledText>
          {fromNow !== '' && (
            <StyledText fontScaling style={[styles.time, { fontSize: ScaleSize(13) }]}>
              {fromNow}
            </StyledText>
          )}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row' },
  centred: { alignItems: 'center' },
  lined: { alignItems: 'flex-start', paddingBottom: 20, ...lightBottomBorder },
  texts: { flex: 1 },
  title: { fontWeight: 'bold', color: COMMON_COLOR.appText },
  text: { lineHeight: 24, color: COMMON_COLOR.appText },
  time: { color: '#B0BEC5', marginTop: 4 },
});
