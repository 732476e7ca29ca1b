import { createRef, type ComponentType, type ReactElement, type ReactNode, type RefObject } from 'react';
import { Animated, Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../OvRNLibrary/src/common/base/Touchable';
import { moveValues, NATIVE_DRIVER } from '../../OvRNLibrary/src/common/overlays/animate';
import { COMMON_ICON_SIZE, MIN_TITLE_PRESENTER_HEIGHT } from '../../OvRNLibrary/src/common/style/constants';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import { actionButtonIcon } from '../../OvRNLibrary/src/common/style/textStyles';
import { RenderVectorIcon, type IconNames } from '../../OvRNLibrary/src/common/text/icons';
import { APP_TEXT } from '../foundation/words/texts';
import { isValidArray, ShallowEqual } from '../foundation/values';

type PressFn = (functionName?: string, functionValue?: unknown) => unknown;

type IconLook = { iconColor?: string; iconSize?: number; iconStyle?: TextStyle };

export type TitleButtonProps = IconNames &
  IconLook & {
    visible?: boolean;
    enable?: boolean;
    pressFn?: PressFn | null;
    /** Name of the screen's own function, once the button is bound to a screen. */
    functionName?: string;
    functionValue?: unknown;
    style?: StyleProp<ViewStyle>;
    renderFn?: () => ReactNode;
    label?: string;
    /** Filled by `RenderTitleButton`, to find the button in the header later. */
    holder?: RefObject<TitleButton | null>;
  };

type State = IconLook & { visible: boolean; enable: boolean; pressFn?: PressFn | null };

const opacityOf = ({ visible, enable }: Pick<State, 'visible' | 'enable'>) => {
  if (!visible) return 0;
  return enable ? 1 : 0.3;
};

const lookOf = ({ iconColor, iconSize, iconStyle }: IconLook): IconLook => ({ iconColor, iconSize, iconStyle });

/** An icon button of the header that fades as it becomes usable. */
export class TitleButton extends SafeMountComponent<TitleButtonProps, State> {
  static componentName = 'TitleButton';

  state: State = {
    visible: this.props.visible ?? true,
    enable: this.props.enable ?? true,
    pressFn: this.props.pressFn,
    ...lookOf(this.props),
  };

  private readonly opacity = new Animated.Value(0);

  didMount = (): void => this.fade();

  componentDidUpdate(_props: TitleButtonProps, before: State): void {
    if (opacityOf(before) !== opacityOf(this.state)) this.fade();
  }

  setEnable(enable: boolean): void {
    this.setState({ enable });
  }

  setVisible(visible: boolean): void {
    this.setState({ visible });
  }

  setPressFn(pressFn?: PressFn | null): void {
    this.setState({ pressFn });
  }

  /** A new look replaces the whole old one; what it leaves out is the default again. */
  setButtonState(change: Partial<State>): void {
    const { iconColor, iconSize, iconStyle } = change;
    this.setState((state) => {
      const isNew =
        (iconColor && iconColor !== state.iconColor) ||
        (iconSize && iconSize !== state.iconSize) ||
        (iconStyle && !ShallowEqual(iconStyle, state.iconStyle));
      return { ...state, ...(isNew && lookOf(change)), ...change };
    });
  }

  private fade(): void {
    moveValues([{ value: this.opacity, to: opacityOf(this.state) }], 200, undefined, NATIVE_DRIVER);
  }

  private press = (): void => {
    const { functionName, functionValue } = this.props;
    ButtonPress(this.state.pressFn, functionName, functionValue);
  };

  render(): ReactNode {
    const { renderFn, style, label, functionName } = this.props;
    const { iconColor, iconSize, iconStyle, enable } = this.state;
    const icon = RenderVectorIcon({
      vectorIconNames: this.props,
      iconStyle: [
        actionButtonIcon,
        iconStyle,
        iconColor !== undefined && { color: iconColor },
        iconSize !== undefined && { fontSize: iconSize },
      ],
    });
    if (!icon) return renderFn?.() ?? <View style={styles.box} />;
    return (
      <Touchable
        role="button"
        aria-label={label ?? functionName}
        aria-disabled={!enable}
        disabled={!enable}
        activeOpacity={0.25}
        onPress={this.press}
      >
        {renderFn?.() ?? <Animated.View style={[styles.box, { opacity: this.opacity }, style]}>{icon}</Animated.View>}
      </Touchable>
    );
  }
}

let made = 0;

/** Each call makes a button of its own: put in the place of another one it keeps nothing of that one's state. */
export function RenderTitleButton(props: TitleButtonProps): ReactElement<TitleButtonProps> {
  const holder = createRef<TitleButton>();
  return <TitleButton key={`${props.functionName}_${++made}`} {...props} holder={holder} ref={holder} />;
}

type FamilyOptions = { initialEnable?: boolean; pressFn?: PressFn; functionName?: string; functionValue?: unknown };

type IconColor = 'appIcon' | 'appRed';

const family =
  (names: IconNames, color: IconColor, iconSize: number, iconStyle?: TextStyle, label?: () => string) =>
  ({ initialEnable = true, ...options }: FamilyOptions = {}): ReactElement<TitleButtonProps> =>
    RenderTitleButton({
      ...options,
      ...names,
      enable: initialEnable,
      iconColor: COMMON_COLOR[color],
      iconSize,
      iconStyle,
      label: label?.() ?? Object.values(names)[0],
    });

const close = () => APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE') as string;

export const RenderInfoButton = family({ simpleLineIconName: 'info' }, 'appIcon', 23, { marginTop: 2 });
export const RenderSettingButton = family({ simpleLineIconName: 'settings' }, 'appIcon', 24, { marginTop: 2 });
export const RenderCancelButton = family({ materialIconName: 'clear' }, 'appIcon', 28, undefined, close);
export const RenderCheckButton = family({ customIconName: 'check' }, 'appIcon', 26);
export const RenderLikeButton = family({ customIconName: 'like' }, 'appRed', 18);
export const RenderUnlikeButton = family({ customIconName: 'unlike' }, 'appIcon', 18);
export const RenderOptionButton = family({ customIconName: 'option_vert' }, 'appIcon', 20);
export const RenderPlusButton = family({ customIconName: 'plus' }, 'appIcon', 26);

function TitleButtons({ buttons }: { buttons: ReactElement[] }) {
  return <View style={styles.rightGroup}>{buttons}</View>;
}

export const RenderTitleButtons = (buttons: ReactElement[]): ReactElement | undefined =>
  isValidArray(buttons) ? <TitleButtons buttons={buttons} /> : undefined;

type Found = { type?: unknown; props?: TitleButtonProps & { buttons?: Found[] } };

/**
 * The mounted title buttons of a header element: none of an element of another make, nothing at all while they have not
 * mounted yet.
 */
export function mountedButtons(element: unknown): TitleButton[] | undefined {
  const { type, props } = (element ?? {}) as Found;
  if (!element) return undefined;
  const elements = type === TitleButtons ? (props?.buttons ?? []) : [element as Found];
  const holders = elements.flatMap((each) =>
    each.type === (TitleButton as ComponentType) ? [each.props?.holder] : [],
  );
  const buttons = holders.flatMap((holder) => holder?.current ?? []);
  return holders.length > 0 && !holders[0]?.current ? undefined : buttons;
}

export type IconButton = IconNames & { style?: StyleProp<TextStyle>; onButtonPress?: () => unknown; label?: string };

export function renderButtons(buttons: IconButton[]): ReactNode {
  if (!isValidArray(buttons)) return undefined;
  return (
    <View style={styles.rightGroup}>
      {buttons.map(({ style, onButtonPress, label, ...names }, index) => {
        const icon = RenderVectorIcon({ vectorIconNames: names, iconStyle: [actionButtonIcon, style as TextStyle] });
        if (!icon) return null;
        return (
          <Touchable
            // The list is written once and never changes its order.
            key={index}
            role="button"
            aria-label={label ?? Object.values(names)[0]}
            onPress={() => ButtonPress(onButtonPress)}
          >
            <View style={styles.box}>{icon}</View>
          </Touchable>
        );
      })}
    </View>
  );
}

export const styles = StyleSheet.create({
  box: {
    width: COMMON_ICON_SIZE,
    height: MIN_TITLE_PRESENTER_HEIGHT,
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  rightGroup: { flexDirection: 'row', marginRight: Platform.OS === 'android' ? 4 : 0 },
});
