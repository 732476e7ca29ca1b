/*
 * Turns a name or an address into an icon, along with the style worked out for it. Without a valid
 * name only the style comes back, so callers must expect iconComponent to be undefined.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, type TextStyle } from 'react-native';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { APP_BLACK } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidString, isValiSnsdUrl } from '../../foundation/values';

type IconItem = { icon?: string; iconColor?: string; iconSize?: number; customIconStyle?: TextStyle };

/** An icon that the service names: the address of a picture, or one of the app's own glyphs. */
export function getIconItem({ icon, iconColor = APP_BLACK, iconSize = 16, customIconStyle }: IconItem): {
  iconComponent?: ReactNode;
  iconStyle: StyleProp<TextStyle>;
} {
  // The caller's style comes last and can replace colour and margin.
  const iconStyle = { color: iconColor, marginRight: ScaleSize(4), ...customIconStyle };
  if (!isValidString(icon)) return { iconStyle };
  // A picture takes the margin of iconStyle, including a replaced one, but not its colour.
  const size = { width: iconSize, height: iconSize, marginRight: iconStyle.marginRight };
  const iconComponent = isValiSnsdUrl(icon) ? (
    <Image source={{ uri: icon }} style={size} />
  ) : (
    RenderVectorIcon({ vectorIconNames: { customIconName: icon }, iconSize, iconStyle })
  );
  return { iconComponent, iconStyle };
}
