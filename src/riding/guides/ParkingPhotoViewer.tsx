/*
 * Fills the screen with a zoomable photo and lays a dim frame over it, with a question, two
 * answers and a button at the bottom. The photo is there from the first render, and the frame
 * fades in later. An answer is written onto the locationItem object from the props and read back
 * from there on the next render; state holds only the measured size of the middle, which the clear
 * window needs. Closing has a fixed order: fade out, go back, then run the caller's callback.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { ShowColorButton, type ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvZoomView } from '../../../OvRNLibrary/src/common/images/OvZoomView';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { RenderSVG } from '../../../OvRNLibrary/src/common/overlays/dimMask';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll, ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { absoluteFillObject, ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidNumber, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import type { LocationItem } from '../../map/types';
import { NavigationGoBack } from '../../navigation/registry';

type Props = {
  locationItem?: LocationItem & { parking_image?: string };
  /** The opener says what the button at the bottom does. */
  bottomButtonStyle?: Partial<ColorButtonProps>;
  navigation?: Navigation;
};

const FADING = 250;
const DIM = '#00000099';
/**
 * Zero is a real answer here, so whether the rider has answered must be tested as a number, not as
 * a truthy value.
 */
const NO = 0;
const YES = 1;

/** The photo that the last rider took of the parked vehicle. Riders say whether it helped, and go on. */
export class ParkingPhotoViewer extends SafeMountComponent<Props, { middle?: { width: number; height: number } }> {
  static componentName = 'ParkingPhotoViewer';

  state: { middle?: { width: number; height: number } } = {};
  private readonly opacity = new Animated.Value(0);
  private isClosing = false;

  /**
   * Hands out the same guarded close that the button uses, so a command and a press together still
   * go back only once.
   */
  commands() {
    return { CloseParkingPhotoViewer: this.close };
  }

  /**
   * The fade starts 250 ms after mounting and lasts 250 ms, so the frame is fully there after
   * about half a second. The timer is cleared in the returned cleanup, or a viewer that goes early
   * would still start its animation.
   */
  didMount = (): (() => void) => {
    const timer = setTimeout(() => this.fade(1), FADING);
    return cleanUpAll([answerWhileMounted(this.commands()), () => clearTimeout(timer)]);
  };

  /**
   * Animated calls the start callback when the animation ends, and also when another one on the
   * same value cuts it short.
   */
  private fade(toValue: number, finished?: () => void): void {
    Animated.timing(this.opacity, { toValue, duration: FADING, useNativeDriver: NATIVE_DRIVER }).start(finished);
  }

  /**
   * An arrow field, so that it keeps its instance when handed out bare in commands.
   */
  private close = (callback?: unknown): void => {
    // A second press while it fades would close the page below, too.
    if (this.isClosing) return;
    this.isClosing = true;
    this.fade(0, () =>
      NavigationGoBack({
        navigation: this.props.navigation,
        // The callback gets a turn of its own once the navigation has reported its end, instead of
        // running inside that handler.
        onFinished: () => void setTimeout(() => ExcuteFunction(callback), 0),
      }),
    );
  };

  /** The answer stands on the opener's own record and goes out with the start of the ride. */
  private rate(value: number): void {
    if (this.props.locationItem) this.props.locationItem.parking_evaluate = value;
    // The record is changed in place and the props still hold the same object, so React has
    // nothing to notice. Without this the answers and the bottom button would keep their old look.
    this.forceUpdate();
  }

  private layOut = whenSized(({ width, height }) => {
    // An unchanged size would only cause another render. On the first call middle is undefined, so
    // the comparison differs and the size is stored.
    if (width !== this.state.middle?.width || height !== this.state.middle?.height) {
      this.setState({ middle: { width, height } });
    }
  });

  /**
   * The colour follows the value on the record, so an answer that stood there before the viewer
   * opened is shown as chosen, too.
   */
  private renderAnswer(value: number, text: string): ReactNode {
    const isChosen = this.props.locationItem?.parking_evaluate === value;
    return (
      <View style={styles.answer}>
        {ShowColorButton({
          text,
          buttonHeight: 48,
          buttonColor: isChosen ? APP_COLOR.buttonOK : '#E0E0E0',
          buttonStyle: { borderRadius: 24 },
          textStyle: { color: isChosen ? APP_COLOR.appWhite : '#757575', fontSize: ScaleSize(14) },
          onButtonPress: () => this.rate(value),
        })}
      </View>
    );
  }

  /**
   * The header is padded by the status bar and keeps 80 for its content: with a bar of 24 it is
   * 104 high. The opener's bottomButtonStyle is spread last, so it wins over the settings before
   * it, enable included.
   */
  private renderFrame(): ReactNode {
    const texts: AnyRecord = GetScriptData('POPUP_VIEWS', 'helpful_parking_image_popup') ?? {};
    const { middle } = this.state;
    const enable = isValidNumber(this.props.locationItem?.parking_evaluate);
    // If ScaleSize leaves the numbers as they are, a middle of 360 by 400 gets a window 336 wide
    // and 392 high from top 2, which ends 6 above the lower edge.
    const side = ScaleSize(12);
    const color = enable ? APP_COLOR.appWhite : APP_COLOR.appMoreLightText;
    return (
      <Animated.View style={[styles.frame, { opacity: this.opacity }]}>
        <View style={[styles.top, { height: GetStatusBarHeight() + 80, paddingTop: GetStatusBarHeight() }]}>
          <View style={styles.badge}>
            {RenderVectorIcon({ vectorIconNames: { customIconName: 'thumbs' }, iconStyle: { color: '#FFFFFF' } })}
          </View>
          <StyledText style={[styles.question, { fontSize: ScaleSize(20) }]}>
            {texts.title?.helpful_to_find ?? ''}
          </StyledText>
          <Touchable
            role="button"
            aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
            hitSlop={12}
            onPress={() => ButtonPress(() => this.close())}
          >
            {RenderVectorIcon({ vectorIconNames: { customIconName: 'close' }, iconStyle: { color: '#FFFFFF' } })}
          </Touchable>
        </View>
        <View style={styles.middle} onLayout={this.layOut}>
          {middle &&
            RenderSVG({
              fillColor: DIM,
              masks: [
                {
                  left: side,
                  top: ScaleSize(2),
                  width: middle.width - 2 * side,
                  height: middle.height - 2 * side + ScaleSize(16),
                  radius: 4,
                },
              ],
            })}
        </View>
        <View style={[styles.bottom, { paddingBottom: Math.max(GetIPhoneXBottomSpace(), 24) }]}>
          <View style={styles.answers}>
            {this.renderAnswer(NO, texts.button?.no_good ?? '')}
            {this.renderAnswer(YES, texts.button?.yes_good ?? '')}
          </View>
          <StyledText style={[styles.note, { fontSize: ScaleSize(13) }]}>
            {texts.message?.get_echo_point ?? ''}
          </StyledText>
          {ShowColorButton({
            text: texts.button?.start_scan ?? '',
            customIconName: 'qr_scan',
            enable,
            buttonHeight: 56,
            buttonColor: enable ? APP_COLOR.buttonOK : '#E0E0E0',
            buttonStyle: { borderRadius: 8 },
            textStyle: { color, fontSize: ScaleSize(16) },
            iconStyle: { color, fontSize: 28 },
            ...this.props.bottomButtonStyle,
          })}
        </View>
      </Animated.View>
    );
  }

  render(): ReactNode {
    return (
      <View style={styles.screen}>
        <OvZoomView minScale={1} maxScale={1.5} editable={false} style={StyleSheet.absoluteFill}>
          <PlaceHolderFastImage
            source={this.props.locationItem?.parking_image}
            placeholder={PLACE_HOLDERS.IMAGE_L}
            resizeMode="cover"
            style={StyleSheet.absoluteFill}
          />
        </OvZoomView>
        {this.renderFrame()}
      </View>
    );
  }
}

/**
 * The frame covers the photo, so its box-none and the none on the middle are what let touches in
 * the clear part reach the zoom view.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  frame: { ...absoluteFillObject, pointerEvents: 'box-none' },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, backgroundColor: DIM },
  badge: {
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: APP_COLOR.buttonOK,
    alignItems: 'center',
    justifyContent: 'center',
  },
  question: { flex: 1, color: '#FFFFFF', ...systemWeights.bold },
  middle: { flex: 1, pointerEvents: 'none' },
  bottom: { paddingHorizontal: 24, gap: 12, backgroundColor: DIM, paddingTop: 8 },
  answers: { flexDirection: 'row', gap: 16 },
  answer: { flex: 1 },
  note: { color: '#FFFFFF', textAlign: 'center' },
});
