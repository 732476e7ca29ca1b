/*
 * Opens and draws a dialog with a title, a message and up to two buttons. The opener puts a
 * reference holder into the route parameters, and the closer it returns reaches the mounted box
 * through that holder. Button presses and taps outside go through run, which awaits the caller's
 * function and goes on to closeFn when the result is truthy or no function was given. The back key
 * has its own way out, which skips the caller's closeFn. These ways share isClosed, so the page is
 * left at most once.
 */
import type { ReactNode } from 'react';
import {
  ScrollView,
  StyleSheet,
  View,
  type Animated,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { WHITE } from '../../../../src/foundation/looks/colors';
import { isValidString } from '../../../../src/foundation/values';
import { KeyboardSpacer } from '../../../../src/platform/keyboardSpacer';
import { sound as sounds } from '../../../../src/platform/sound';
import { attempt } from '../base/attempt';
import { DrawingGuard } from '../base/DrawingGuard';
import type { ForceUpdateComponent } from '../base/ForceUpdateComponent';
import { isHalfFilled } from '../base/halfFilled';
import { HapticFeedback } from '../base/haptics';
import { toolkitHost, type Navigation } from '../base/host';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { HideIndicator, RenderIndicator, ShowIndicator, type IndicatorHost } from '../overlays/indicator';
import { OpeningWords } from '../overlays/spoken';
import { TouchZone } from '../overlays/TouchZone';
import { COMMON_COLOR } from '../style/palette';
import { appMainTitleText, buttonText, DefaultC, Large2Text, MoreDarkText } from '../style/textStyles';
import { FittedText } from '../text/FittedText';
import { StyledText } from '../text/StyledText';
import { popupCloser, popupReference } from './reference';

/** Closes the box when its result is truthy. */
type ButtonFn = () => unknown;

export type MessageBoxProps = {
  navigation?: Navigation;
  title?: ReactNode;
  titleText?: string;
  titleTextStyle?: StyleProp<TextStyle>;
  titleBackgroundColor?: ColorValue;
  messageText?: string;
  styledMessageText?: string;
  messageNumberOfLines?: number;
  messageTextStyle?: StyleProp<TextStyle>;
  /** Drawn under the message. */
  child?: ReactNode;
  /** A button is drawn only when it has a text. */
  leftButtonText?: string;
  rightButtonText?: string;
  leftButtonFn?: ButtonFn;
  rightButtonFn?: ButtonFn;
  leftButtonStyle?: StyleProp<ViewStyle>;
  rightButtonStyle?: StyleProp<ViewStyle>;
  leftButtonTextStyle?: StyleProp<TextStyle>;
  rightButtonTextStyle?: StyleProp<TextStyle>;
  leftButtonEnable?: boolean;
  rightButtonEnable?: boolean;
  /** Drawn under the buttons. */
  bottomChild?: ReactNode;
  /** Drawn above and below the box, on the dim layer. */
  headerRender?: ReactNode;
  outerRender?: ReactNode;
  /** Drawn last inside the box. */
  otherRender?: ReactNode;
  /** A tap outside does nothing; otherwise it acts as the left button. */
  modal?: boolean;
  disableBackButton?: boolean;
  /** Awaited before the page closes. */
  closeFn?: () => unknown;
  vibrate?: boolean;
  /** Name of a packaged sound. */
  sound?: string;
};

/** Opens the app's dialog on the route "MessageBox" and returns its closer. */
export function ShowMessageBox(
  navigation: Navigation | undefined,
  props: MessageBoxProps & { ref?: unknown; [parameter: string]: unknown } = {},
): () => void {
  // Without a navigation nothing opens, yet the caller still gets a function it can call without a
  // check.
  if (!navigation) return () => {};
  const holder = popupReference<MessageBox>(props.ref);
  // The holder comes after the spread so that it replaces the caller's own ref, which
  // popupReference has already served if it was a function.
  navigation.navigate('MessageBox', { ...props, ref: holder });
  HideIndicator();
  return popupCloser(holder);
}

type Side = 'left' | 'right';
type State = Record<Side, boolean>;

export class MessageBox extends SafeMountComponent<MessageBoxProps, State> implements IndicatorHost {
  static componentName = 'MessageBox';

  /**
   * Read from the props once: a later change of leftButtonEnable or rightButtonEnable does not
   * reach a mounted box, only the two setters below do.
   */
  state: State = { left: this.props.leftButtonEnable ?? true, right: this.props.rightButtonEnable ?? true };

  /**
   * These four fields are there for the indicator functions, which get this box as their host; the
   * class itself neither reads nor writes them.
   */
  indicatorAnimatedValue?: Animated.Value;
  indicatorRef?: ForceUpdateComponent | null;
  showIndicator?: boolean;
  disableTouch?: boolean;

  /** A button function is on its way. */
  private isBusy = false;
  /**
   * Set by the first way out and not reset, so later taps, back presses and closer calls have no
   * effect.
   */
  private isClosed = false;

  didMount = (): void => {
    const { vibrate, sound } = this.props;
    if (vibrate === true) HapticFeedback();
    if (isValidString(sound)) sounds.play(sound);
  };

  /**
   * Answers true in every case, also when the box stays. While an input is half filled only the
   * box closes, so what was typed below is kept; otherwise the whole stack goes back to its first
   * page. The caller's closeFn is not run here.
   */
  onBackPress = (): boolean => {
    const { disableBackButton, navigation } = this.props;
    if (disableBackButton || this.isClosed) return true;
    this.isClosed = true;
    if (isHalfFilled()) toolkitHost.goBack({ target: this, navigation });
    else navigation?.popToTop?.();
    return true;
  };

  /**
   * Works on a mounted box, for instance through the holder. The comparison spares a redraw when
   * nothing changes.
   */
  setEnableLeftButton(enabled: boolean): void {
    if (this.state.left !== enabled) this.setState({ left: enabled });
  }

  setEnableRightButton(enabled: boolean): void {
    if (this.state.right !== enabled) this.setState({ right: enabled });
  }

  closeFn = async (): Promise<void> => {
    if (this.isClosed) return;
    // Set before the await: a second call made while a slow closeFn prop is still running returns
    // above instead of leaving another page.
    this.isClosed = true;
    await attempt('MessageBox closeFn', this.props.closeFn);
    // Comes after the await, so an indicator started by run stays visible until the caller's
    // closeFn has ended.
    HideIndicator(this);
    toolkitHost.goBack({ target: this, navigation: this.props.navigation });
  };

  /**
   * Runs one button function at a time; presses that arrive while it is pending are dropped, not
   * queued. A button without a function simply closes the box.
   */
  private run = async (fn: ButtonFn | undefined): Promise<void> => {
    if (this.isBusy || this.isClosed) return;
    if (fn) {
      this.isBusy = true;
      ShowIndicator(this, { timer: null });
      const result = await attempt('MessageBox button', fn);
      // Cleared before closeFn is called, which opens no gap for another press, because closeFn
      // sets isClosed before its first await.
      this.isBusy = false;
      // A falsy result keeps the box open and ready for another try. A function that throws or
      // rejects ends here too.
      if (!result) {
        HideIndicator(this);
        return;
      }
    }
    await this.closeFn();
  };

  private renderTitle(): ReactNode {
    const { title, titleText, titleTextStyle, titleBackgroundColor } = this.props;
    // A ready-made title is returned as it is, without the padding, background or text style that
    // titleText gets.
    if (title) return title;
    if (!isValidString(titleText)) return null;
    return (
      <View style={[styles.title, { backgroundColor: titleBackgroundColor ?? COMMON_COLOR.navBarBackground }]}>
        <StyledText role="heading" style={[appMainTitleText, MoreDarkText, styles.titleText, titleTextStyle]}>
          {titleText}
        </StyledText>
      </View>
    );
  }

  private renderMessage(): ReactNode {
    const { messageText, styledMessageText, messageNumberOfLines, messageTextStyle } = this.props;
    // The first valid string wins, so messageText is shown only when styledMessageText is missing
    // or not valid.
    const text = [styledMessageText, messageText].find(isValidString);
    if (!text) return null;
    return (
      <View style={styles.message}>
        <StyledText
          numberOfLines={messageNumberOfLines}
          ellipsizeMode="middle"
          style={[Large2Text, DefaultC, styles.messageText, messageTextStyle]}
        >
          {text}
        </StyledText>
      </View>
    );
  }

  private renderButton(side: Side, isAlone: boolean): ReactNode {
    const isLeft = side === 'left';
    const text = isLeft ? this.props.leftButtonText : this.props.rightButtonText;
    if (!isValidString(text)) return null;
    const enabled = this.state[side];
    // Margins towards the edge of the box and towards the other button. Two buttons get 20 and 10
    // on the left, 10 and 20 on the right, which leaves 20 between them; a lone button gets 20 on
    // both sides.
    const [outer, inner] = [20, isAlone ? 20 : 10];
    return (
      <Touchable
        role="button"
        aria-disabled={!enabled}
        disabled={!enabled}
        onPress={() => ButtonPress(this.run, isLeft ? this.props.leftButtonFn : this.props.rightButtonFn)}
        style={[
          styles.button,
          { backgroundColor: isLeft ? COMMON_COLOR.appDGBackground : COMMON_COLOR.buttonDefault },
          { marginLeft: isLeft ? outer : inner, marginRight: isLeft ? inner : outer },
          !enabled && styles.disabled,
          isLeft ? this.props.leftButtonStyle : this.props.rightButtonStyle,
        ]}
      >
        <FittedText
          style={[
            buttonText,
            styles.buttonText,
            isLeft && { color: COMMON_COLOR.appLightText },
            isLeft ? this.props.leftButtonTextStyle : this.props.rightButtonTextStyle,
          ]}
        >
          {text}
        </FittedText>
      </Touchable>
    );
  }

  render(): ReactNode {
    const { child, bottomChild, headerRender, outerRender, otherRender, modal, leftButtonFn } = this.props;
    const { leftButtonText, rightButtonText } = this.props;
    const hasButtons = isValidString(leftButtonText) || isValidString(rightButtonText);
    // Also true when neither text is valid, but then hasButtons keeps the whole row from being
    // drawn.
    const isAlone = !isValidString(leftButtonText) || !isValidString(rightButtonText);
    return (
      <View style={[styles.page, { backgroundColor: COMMON_COLOR.popupBackground }]}>
        <TouchZone style={StyleSheet.absoluteFill} onPress={modal ? undefined : () => void this.run(leftButtonFn)} />
        <View style={styles.middle}>
          {headerRender}
          <View style={styles.boxRow}>
            <View style={styles.box}>
              {/* However much there is to read, the buttons below stay in sight. */}
              <ScrollView style={styles.words} alwaysBounceVertical={false}>
                <OpeningWords>
                  {this.renderTitle()}
                  {this.renderMessage()}
                </OpeningWords>
              </ScrollView>
              {child && (
                <View style={styles.row}>
                  <DrawingGuard>{child}</DrawingGuard>
                </View>
              )}
              {hasButtons && (
                <View style={styles.row}>
                  {this.renderButton('left', isAlone)}
                  {this.renderButton('right', isAlone)}
                </View>
              )}
              {bottomChild && <View style={styles.row}>{bottomChild}</View>}
              {RenderIndicator(this)}
              {otherRender}
            </View>
          </View>
          {outerRender}
        </View>
        <KeyboardSpacer />
      </View>
    );
  }
}

/**
 * The box-none entries let a tap beside the box fall through to the TouchZone lying behind. The
 * words shrink but do not grow, so a short message keeps the box low and a long one scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  boxRow: { flexDirection: 'row', justifyContent: 'center', flexShrink: 1, pointerEvents: 'box-none' },
  box: { flex: 1, marginHorizontal: 12, borderRadius: 8, backgroundColor: WHITE, overflow: 'hidden' },
  title: { padding: 16, paddingTop: 12, paddingBottom: 8 },
  titleText: { textAlign: 'left', paddingBottom: 2 },
  words: { flexGrow: 0, flexShrink: 1 },
  message: { paddingTop: 4 },
  messageText: { textAlign: 'center', marginHorizontal: 12, marginTop: 16, marginBottom: 12 },
  row: { flexDirection: 'row' },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    paddingVertical: 10,
    paddingHorizontal: 8,
    marginVertical: 16,
  },
  buttonText: { textAlign: 'center' },
  disabled: { opacity: 0.5 },
});
