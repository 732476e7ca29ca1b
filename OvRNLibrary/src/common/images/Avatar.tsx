import { createRef, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type Animated, type StyleProp, type ViewStyle } from 'react-native';
import { PLACE_HOLDERS, type PackagedImage } from '../../../../src/foundation/looks/images';
import { absoluteFillObject } from '../../../../src/foundation/looks/styles';
import { ShallowEqual } from '../../../../src/foundation/values';
import { ButtonPress } from '../base/press';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { Touchable } from '../base/Touchable';
import { RenderIndicator } from '../overlays/indicator';
import { lightAllBorder } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { PlaceHolderFastImage, type PictureSource } from './PlaceHolderFastImage';
import { UnreadMark } from './UnreadMark';

type AvatarOptions = {
  imageUrl?: PictureSource;
  defaultAvatar?: PackagedImage;
  size?: number;
  style?: StyleProp<ViewStyle>;
  /** Shows and hides a busy layer over the picture. */
  indicatorAnimatedValue?: Animated.Value;
  showMark?: boolean;
  marked?: boolean;
  markColor?: string;
  iconBorderColor?: string;
  accessibilityLabel?: string;
};

export type RenderAvatarOptions = AvatarOptions & {
  onPress?: () => unknown;
  setPlaceHolderRef?: Ref<PlaceHolderFastImage>;
};

/** A round profile picture. */
export function RenderAvatar({
  imageUrl,
  defaultAvatar = PLACE_HOLDERS.USER_D,
  size = 40,
  style,
  onPress,
  indicatorAnimatedValue,
  showMark = false,
  marked = true,
  markColor = COMMON_COLOR.unread,
  iconBorderColor = COMMON_COLOR.appBackground,
  setPlaceHolderRef,
  accessibilityLabel,
}: RenderAvatarOptions): ReactNode {
  const round = { borderRadius: size / 2 };
  const markSize = size / 3;
  return (
    <Touchable
      role={onPress ? 'button' : 'img'}
      accessible={Boolean(onPress || accessibilityLabel)}
      aria-label={accessibilityLabel}
      disabled={!onPress}
      onPress={() => ButtonPress(onPress)}
      style={[styles.frame, { width: size, height: size }, round, style]}
    >
      <PlaceHolderFastImage
        ref={setPlaceHolderRef}
        source={imageUrl || defaultAvatar}
        placeholder={defaultAvatar}
        style={[lightAllBorder, round]}
      />
      {showMark && (
        <View style={[styles.mark, { top: -markSize / 4, right: -markSize / 4 }]}>
          <UnreadMark
            isRead={!marked}
            size={markSize}
            color={markColor}
            style={{
              borderColor: iconBorderColor,
              borderWidth: markSize / 8,
              borderRadius: markSize / 2,
              marginRight: 0,
            }}
          />
        </View>
      )}
      {indicatorAnimatedValue && (
        <View style={[styles.busy, round]}>
          {RenderIndicator({ indicatorAnimatedValue }, { type: 'small', style: round })}
        </View>
      )}
    </Touchable>
  );
}

export type AvatarProps = AvatarOptions & { onPress?: (avatar: Avatar) => unknown };

/** A profile picture that shows its placeholder from a press until `hidePlaceholder`. */
export class Avatar extends SafeMountComponent<AvatarProps> {
  static componentName = 'Avatar';

  private readonly picture = createRef<PlaceHolderFastImage>();

  hidePlaceholder(): void {
    this.picture.current?.showPlaceHolder({ show: false });
  }

  shouldComponentUpdate(next: AvatarProps): boolean {
    return !ShallowEqual(this.props, next);
  }

  private press = (): void => {
    this.picture.current?.showPlaceHolder({ show: true });
    this.props.onPress?.(this);
  };

  render(): ReactNode {
    const { onPress, ...options } = this.props;
    return <RenderedAvatar {...options} onPress={onPress && this.press} setPlaceHolderRef={this.picture} />;
  }
}

const RenderedAvatar = RenderAvatar;

const styles = StyleSheet.create({
  frame: { alignSelf: 'center' },
  mark: { position: 'absolute' },
  busy: { ...absoluteFillObject, overflow: 'hidden', pointerEvents: 'none' },
});
