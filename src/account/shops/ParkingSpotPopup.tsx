/*
 * Shows a place with a parking discount: its name, a description, a photo and a close button. The
 * photo is first drawn at a provisional size while its real size is looked up after mounting. Once
 * that is known, fit works out the final size and stores it in the state, which draws the popup
 * again.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { GetImageSize } from '../../foundation/looks/pictures';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { asText, isValidString, isValidUrl } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';

type Props = {
  locationItem?: { parking_image?: string; region_name?: string; description?: string };
  closeFn?: () => void;
  style?: StyleProp<ViewStyle>;
};
/**
 * The width starts as a percentage and becomes a number once the photo has been measured, hence
 * the wider type.
 */
type State = { imageWidth: DimensionValue; imageHeight: number };

/**
 * Taken off the full screen width once, not per side.
 */
const MARGINS = 64;
/**
 * Stand in when the place brings no name or description of its own.
 */
const TITLE = '주차 할인 지역';
const DESCRIPTION = '주차 할인 지역에 주차시 일정금액이 요금에서 할인됩니다\n금액이 마이너스일 경우 0원으로 종료됩니다';

/** Where parking costs less, with a photo of the place. */
export class ParkingSpotPopup extends SafeMountComponent<Props, State> {
  static componentName = 'ParkingSpotPopup';

  /**
   * Remains in force if the address is not valid, the lookup fails or the measured size is
   * unusable.
   */
  state: State = { imageWidth: '100%', imageHeight: 400 };

  didMount = (): void => {
    const image = this.props.locationItem?.parking_image;
    if (isValidUrl(image)) GetImageSize(image).then(this.fit, () => {});
  };

  /** The shorter side fills the width. */
  private fit = ({ width, height }: { width: number; height: number }): void => {
    // The larger scale wins, so neither side falls short of the available width. On a screen 390
    // wide, 326 is available: a photo of 652 by 978 gets the scale 0.5 and becomes 326 by 489.
    // Turned on its side it becomes 489 by 326, and the frame cuts off what is too wide.
    const available = GetScreenSize().width - MARGINS;
    const scale = Math.max(available / width, available / height);
    // A width or height of 0 makes the scale infinite or NaN, which must not reach the layout.
    if (Number.isFinite(scale)) this.setState({ imageWidth: width * scale, imageHeight: height * scale });
  };

  render(): ReactNode {
    const { locationItem: spot = {}, closeFn, style } = this.props;
    const { imageWidth: width, imageHeight: height } = this.state;
    return (
      <View style={[styles.card, { padding: ScaleSize(16) }, style]}>
        <StyledText style={[styles.title, { fontSize: ScaleSize(22) }]}>{asText(spot.region_name) || TITLE}</StyledText>
        <StyledText style={[styles.description, { fontSize: ScaleSize(14), lineHeight: ScaleSize(20) }]}>
          {asText(spot.description) || DESCRIPTION}
        </StyledText>
        <View style={styles.photo}>
          <PlaceHolderFastImage
            source={isValidString(spot.parking_image) ? spot.parking_image : undefined}
            placeholder={PLACE_HOLDERS.IMAGE_L}
            resizeMode="cover"
            style={{ width, height }}
          />
        </View>
        {ShowColorButton({
          text: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
          buttonColor: APP_COLOR.buttonOK,
          buttonHeight: ScaleSize(56),
          viewStyle: styles.button,
          textStyle: { color: APP_COLOR.appWhite, fontSize: ScaleSize(16), ...systemWeights.bold },
          onButtonPress: () => closeFn?.(),
        })}
      </View>
    );
  }
}

/**
 * The photo's frame centres its content and hides the overflow, which fit relies on for wide
 * photos.
 */
const styles = StyleSheet.create({
  card: { flex: 1, maxHeight: '100%', borderRadius: 8, alignItems: 'center', backgroundColor: APP_COLOR.appWhite },
  title: { alignSelf: 'flex-start', color: APP_COLOR.appText, ...systemWeights.bold },
  description: { alignSelf: 'flex-start', marginVertical: 12, color: APP_COLOR.appText },
  // A tall photo gives way to the button below it.
  photo: { alignSelf: 'stretch', alignItems: 'center', flexShrink: 1, overflow: 'hidden', borderRadius: 4 },
  button: { alignSelf: 'stretch', marginTop: 20 },
});
