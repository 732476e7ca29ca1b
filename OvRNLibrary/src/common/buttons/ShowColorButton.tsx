import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Platform,
  StyleSheet,
  View,
  type ActivityIndicatorProps,
  type Insets,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { TRANSPARENT, WHITE } from '../../../../src/foundation/looks/colors';
import { ApplyStyleSize } from '../../../../src/foundation/looks/styles';
import { isRecord, isValidString } from '../../../../src/foundation/values';
import { ForceUpdateComponent, type ForceUpdateProps } from '../base/ForceUpdateComponent';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { COMMON_COLOR } from '../style/palette';
import { SoftShadow, type SoftShadowProps } from '../style/SoftShadow';
import { appMainTitleText, textAlignCenter } from '../style/textStyles';
import { FittedText } from '../text/FittedText';
import { RenderVectorIcon, type IconNames } from '../text/icons';
import type { StyledTextProps } from '../text/StyledText';
import { joinButtonGroup } from './buttonGroups';

export type ButtonStyles = {
  buttonStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** What a refresh hands to a button. Each one replaces the last whole. */
export type ButtonUpdate = {
  /** Shows the spinner and takes no presses. */
  showIndicator?: boolean;
  enable?: boolean;
  height?: number;
  text?: string;
  updateHighlightStyle?: ButtonStyles;
};

export type ColorButtonProps = IconNames &
  ButtonStyles & {
    text?: string;
    /** Drawn before the icon and the text. */
    image?: ReactNode;
    /** Drawn after the text. */
    child?: ReactNode;
    buttonColor?: string;
    buttonHeight?: number;
    /** May return {`buttonKey`, `showIndicator`}: the button then stays busy until that key is refreshed. */
    onButtonPress?: () => unknown;
    /** A negative `height` makes the button square. */
    viewStyle?: StyleProp<ViewStyle>;
    /** For a small one: presses so far beside it count as well. */
    hitSlop?: Insets | number;
    textProps?: Partial<StyledTextProps>;
    enable?: boolean;
    /** Refreshes of this item key reach the button. */
    key?: string;
    activeOpacity?: number;
    indicatorStyle?: StyleProp<ViewStyle>;
    indicatorColor?: string;
    indicatorSize?: ActivityIndicatorProps['size'];
    initialHighlight?: boolean;
    highlightStyle?: ButtonStyles;
    disableStyle?: ButtonStyles;
    shadow?: { style?: ViewStyle; props?: SoftShadowProps };
    onLayout?: (event: LayoutChangeEvent) => void;
    isVisible?: () => boolean;
    accessibilityLabel?: string;
    /** Buttons lie inside it, which no browser allows in a button. */
    holdsButtons?: boolean;
  };

const CLEAR: ButtonStyles = {};

/** The standard button of the app. */
export function ShowColorButton(props: ColorButtonProps): ReactNode {
  return <ColorButton options={props} />;
}

type Props = ForceUpdateProps<ButtonUpdate> & { options: ColorButtonProps };

class ColorButton extends ForceUpdateComponent<ButtonUpdate, Props> {
  static componentName = 'ColorButton';

  /** Item keys under which the button can be refreshed, with what takes it out again. */
  private readonly keys = new Map<string, () => void>();

  didMount = (): (() => void) => {
    this.join(this.props.options.key);
    return () => this.keys.forEach((leave) => leave());
  };

  componentDidUpdate(before?: Partial<Props>): void {
    const { key } = this.props.options;
    const old = before?.options?.key;
    if (old === key) return;
    if (old !== undefined) {
      this.keys.get(old)?.();
      this.keys.delete(old);
    }
    this.join(key);
  }

  private join(key: unknown): void {
    if (isValidString(key) && !this.keys.has(key)) this.keys.set(key, joinButtonGroup(key, this));
  }

  private press = (): void => {
    const { onButtonPress } = this.props.options;
    const result = ButtonPress(onButtonPress ?? (() => undefined));
    if (!isRecord(result) || !isValidString(result.buttonKey)) return;
    this.join(result.buttonKey);
    this.forceUpdate({ ...this.userProps, showIndicator: result.showIndicator === true });
  };

  private highlight(style: ButtonStyles): void {
    this.forceUpdate({ ...this.userProps, updateHighlightStyle: style });
  }

  /** A square button takes the width that it was laid out with as its height. */
  private square = ({ nativeEvent }: LayoutChangeEvent): void => {
    const { width } = nativeEvent.layout;
    if (width > 0 && width !== this.userProps?.height) this.forceUpdate({ ...this.userProps, height: width });
  };

  render(): ReactNode {
    const { options } = this.props;
    if (options.isVisible && !options.isVisible()) return null;
    const { highlightStyle, initialHighlight, disableStyle, buttonHeight = 44 } = options;
    const { showIndicator = false, ...update } = this.userProps ?? {};
    const disabled = showIndicator || !(update.enable ?? options.enable ?? true);
    const highlighted = update.updateHighlightStyle ?? (initialHighlight ? highlightStyle : undefined);
    const viewStyle = StyleSheet.flatten(options.viewStyle) ?? {};
    const isSquare = typeof viewStyle.height === 'number' && viewStyle.height < 0;
    const height = update.height ?? buttonHeight;
    const style = (disabled ? disableStyle : highlighted) ?? CLEAR;

    return (
      <Touchable
        role={options.holdsButtons ? 'group' : 'button'}
        // An iPhone's screen reader gets to nothing inside of what it can press.
        accessible={!(options.holdsButtons && Platform.OS === 'ios')}
        aria-disabled={disabled}
        aria-busy={showIndicator}
        aria-label={options.accessibilityLabel}
        disabled={disabled}
        activeOpacity={options.activeOpacity ?? 0.5}
        hitSlop={options.hitSlop}
        onLayout={options.onLayout}
        onPress={this.press}
        onPressIn={highlightStyle && (() => this.highlight(highlightStyle))}
        onPressOut={highlightStyle && (() => this.highlight(CLEAR))}
        // Merged here, because in a list of styles the browser passes over a height that is set to undefined. Such a
        // button is as high as its content.
        style={{ height, ...viewStyle, ...(isSquare && { height }) }}
      >
        {this.drawShadow(
          <View
            style={{
              ...box,
              backgroundColor: options.buttonColor ?? TRANSPARENT,
              ...StyleSheet.flatten(options.buttonStyle),
              ...StyleSheet.flatten(style.buttonStyle),
            }}
            onLayout={isSquare ? this.square : undefined}
          >
            {options.image}
            {RenderVectorIcon({ vectorIconNames: options, iconStyle: [options.iconStyle, style.iconStyle] })}
            {this.drawText(update.text ?? options.text, style)}
            {options.child}
            {showIndicator && (
              <ActivityIndicator
                style={[styles.indicator, options.indicatorStyle]}
                size={options.indicatorSize ?? 'small'}
                color={options.indicatorColor ?? WHITE}
              />
            )}
          </View>,
        )}
      </Touchable>
    );
  }
  private drawText(text: string | undefined, { textStyle }: ButtonStyles): ReactNode {
    const { options } = this.props;
    if (!text) return null;
    return (
      <FittedText
        fontScaling
        style={[styles.text, { color: COMMON_COLOR.appColorButtonText }, options.textStyle, textStyle]}
        {...options.textProps}
      >
        {text}
      </FittedText>
    );
  }

  private drawShadow(box: ReactNode): ReactNode {
    const { shadow, buttonStyle, viewStyle } = this.props.options;
    if (!shadow) return box;
    const borderRadius =
      StyleSheet.flatten(buttonStyle)?.borderRadius ?? StyleSheet.flatten(viewStyle)?.borderRadius ?? 0;
    return (
      <SoftShadow style={[styles.shadow, { borderRadius }, ApplyStyleSize({ style: shadow.style })]} {...shadow.props}>
        {box}
      </SoftShadow>
    );
  }
}

const box: ViewStyle = {
  flex: 1,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 4,
  overflow: 'hidden',
};

const styles = StyleSheet.create({
  shadow: { alignSelf: 'stretch', height: '100%' },
  text: { ...textAlignCenter, ...appMainTitleText, textAlign: 'center', marginHorizontal: 12, flexShrink: 1 },
  indicator: { position: 'absolute', left: 22 },
});
