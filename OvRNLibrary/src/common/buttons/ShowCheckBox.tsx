import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { isPackagedImage, type PackagedImage } from '../../../../src/foundation/looks/images';
import { pressedByKey } from '../base/keys';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { columnCenter, COMMON_ICON_SIZE } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { DefaultC } from '../style/textStyles';
import { StyledText } from '../text/StyledText';

export type CheckBoxProps<V = unknown> = {
  value?: boolean;
  text?: string;
  /** Without it the box is dimmed and takes no touches. */
  onValueChangeFn?: (value: boolean, variable: V) => void;
  /** Handed back unchanged. */
  variable?: V;
  /** Two packaged pictures in place of the drawn tick. */
  imageDef?: PackagedImage;
  imageSel?: PackagedImage;
  checkColor?: string;
  checkRatio?: number;
  checkStyle?: StyleProp<ViewStyle>;
  /** Draws the tick also while unticked. */
  showUnselect?: boolean;
  style?: StyleProp<ViewStyle>;
  boxStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  size?: number;
};

/** A check box that keeps no value of its own: draw it again with the new one. */
export function ShowCheckBox<V = unknown>(props: CheckBoxProps<V>): ReactNode {
  const { value, text, onValueChangeFn, variable, style, boxStyle, textStyle = DefaultC, size = 24 } = props;
  const usable = typeof onValueChangeFn === 'function';
  const press = () => ButtonPress(onValueChangeFn, !value, variable as V);
  const hasPictures = isPackagedImage(props.imageDef) && isPackagedImage(props.imageSel);
  return (
    <View pointerEvents={usable ? 'auto' : 'none'} style={[styles.outer, { opacity: usable ? 1 : 0.5 }, style]}>
      <Touchable
        role="checkbox"
        aria-checked={value === true}
        disabled={!usable}
        style={[styles.touch, style]}
        onPress={press}
        {...pressedByKey(' ', press)}
      >
        <View
          style={[
            { width: size, height: size, marginHorizontal: size / 3 },
            columnCenter,
            !hasPictures && [
              styles.frame,
              { backgroundColor: COMMON_COLOR.appWhite, borderColor: COMMON_COLOR.appMoreLightText },
            ],
            boxStyle,
          ]}
        >
          {hasPictures ? (
            <Image
              source={(value === true ? props.imageSel : props.imageDef)!}
              style={styles.picture}
              resizeMode="cover"
            />
          ) : (
            (value === true || props.showUnselect) && <Tick {...props} />
          )}
        </View>
        {text !== undefined && text !== null && (
          <StyledText fontScaling style={[styles.text, textStyle]}>
            {text}
          </StyledText>
        )}
      </Touchable>
    </View>
  );
}

function Tick({
  checkRatio = 1,
  checkColor = COMMON_COLOR.darkBorder,
  checkStyle,
}: Pick<CheckBoxProps, 'checkRatio' | 'checkColor' | 'checkStyle'>) {
  return (
    <View
      style={[
        {
          width: `${55 * checkRatio}%`,
          height: `${35 * checkRatio}%`,
          marginLeft: `${5 * checkRatio}%`,
          marginBottom: `${12 * checkRatio}%`,
          borderColor: checkColor,
        },
        styles.tick,
        checkStyle,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  outer: { flexShrink: 0, alignSelf: 'center', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  touch: {
    minWidth: COMMON_ICON_SIZE,
    minHeight: COMMON_ICON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
  },
  frame: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 4 },
  picture: { width: 30, height: 30, alignSelf: 'center' },
  tick: { borderBottomWidth: 2, borderLeftWidth: 2, transform: [{ rotate: '-45deg' }] },
  text: { flexGrow: 1, flexShrink: 1 },
});
