import { useEffect, useState, type ReactNode } from 'react';
import {
  Animated,
  Pressable,
  StyleSheet,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import type { AnyRecord } from '../../foundation/values';

export interface SubButtonLooks {
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<TextStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  /** Icons and pictures by the keys that entries name them with. */
  iconScripts?: AnyRecord;
  imageScripts?: AnyRecord;
}

interface SubButtonProps extends SubButtonLooks {
  data: AnyRecord;
  selected: boolean;
  onPress: () => void;
}

const LIT_TIME = 150;

const { GREEN, GREY } = APP_COLOR.KIVOTER;

/** One choice of a segmented selector: an icon or a picture over a word. It is lit while pressed or chosen. */
export function SubButton({ data, selected, onPress, ...looks }: SubButtonProps): ReactNode {
  const [lit] = useState(() => new Animated.Value(selected ? 1 : 0));
  // Phones tell of the end of a short press after its choice, and to the function from before it.
  const [isPressed, setPressed] = useState(false);
  const isLit = selected || isPressed;
  useEffect(() => {
    Animated.timing(lit, { toValue: isLit ? 1 : 0, duration: LIT_TIME, useNativeDriver: false }).start();
  }, [isLit, lit]);

  const between = (dim: string) => lit.interpolate({ inputRange: [0, 1], outputRange: [dim, GREEN[200]] });
  const icon = data.icon ?? looks.iconScripts?.[data.icon_key];
  const image = data.image ?? looks.imageScripts?.[data.image_key];
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      onPress={onPress}
      style={[
        styles.box,
        { backgroundColor: data.backgroundColor, padding: ScaleSize(4), paddingVertical: ScaleSize(8) },
        looks.style,
      ]}
    >
      {icon &&
        RenderVectorIcon({
          vectorIconNames: icon.iconNames,
          iconStyle: [{ fontSize: ScaleSize(24), color: between(GREY[600]) }, looks.iconStyle, icon.style],
        })}
      {image && (
        <Animated.View style={[image.style, looks.imageStyle as ViewStyle]}>
          <Animated.Image source={image.source} resizeMode="contain" style={StyleSheet.absoluteFill} />
          <Animated.Image
            source={image.sel_source}
            resizeMode="contain"
            style={[
              StyleSheet.absoluteFill,
              { opacity: lit.interpolate({ inputRange: [0, 1], outputRange: [0.2, 1] }) },
            ]}
          />
        </Animated.View>
      )}
      <StyledText style={[{ fontSize: ScaleSize(13), fontWeight: '600', color: between(GREY[700]) }, looks.textStyle]}>
        {data.text ?? data.title}
      </StyledText>
    </Pressable>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
