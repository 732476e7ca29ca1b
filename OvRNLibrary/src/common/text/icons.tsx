import Feather from '@expo/vector-icons/Feather';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import Foundation from '@expo/vector-icons/Foundation';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import createIconSetFromIcoMoon from '@expo/vector-icons/createIconSetFromIcoMoon';
import { lazy, Suspense, type ComponentType, type ReactNode } from 'react';
import { Animated } from 'react-native';
import { isValidString, type AnyRecord } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';
import type { AnimatableTextStyle } from './OvText';

// oxlint-disable-next-line typescript/no-explicit-any -- the sets differ only in the names they take
type IconSet = ComponentType<any>;

const animated = (set: unknown): IconSet => Animated.createAnimatedComponent(set as IconSet);

/**
 * By far the largest set and drawn by few screens, so it loads when one of them asks for it. Without a network its icons
 * stay empty.
 */
const MaterialCommunityIcons: IconSet = lazy(() =>
  import('@expo/vector-icons/MaterialCommunityIcons').then(
    (module) => ({ default: animated(module.default) }),
    () => ({ default: () => null }),
  ),
);

/** In the order in which names are looked at: a record with several names draws the first. */
const SETS = {
  featherName: animated(Feather),
  fontAwesomeName: animated(FontAwesome),
  fontAwesome5Name: animated(FontAwesome5),
  foundationName: animated(Foundation),
  ionIconName: animated(Ionicons),
  simpleLineIconName: animated(SimpleLineIcons),
  materialIconName: animated(MaterialIcons),
  materialCommunityIconName: (props: AnyRecord) => (
    <Suspense fallback={null}>
      <MaterialCommunityIcons {...props} />
    </Suspense>
  ),
};

/** One glyph name for each icon font. Screens often hand over their whole props. */
export type IconNames = Partial<Record<keyof typeof SETS | 'customIconName', string>>;

/** The glyph document of an icon font, as the font tool exports it. */
export type GlyphDocument = {
  icons: readonly { properties: { name: string; code: number } }[];
  preferences: { fontPref: { metadata: { fontFamily: string } } };
};

let customSet: { Icon: IconSet; names: Set<string> } | undefined;

/** Installs the app's own glyphs. */
export function LoadCustomIcon(description: GlyphDocument | null | undefined): void {
  if (!description) return;
  const family = description.preferences.fontPref.metadata.fontFamily;
  const Icon = createIconSetFromIcoMoon(description, family, require('../../../../src/res/glyphs/kivoter.ttf'));
  customSet = { Icon: animated(Icon), names: new Set(description.icons.map(({ properties }) => properties.name)) };
}

export type RenderVectorIconOptions = {
  vectorIconNames?: IconNames | null;
  iconSize?: number;
  iconStyle?: AnimatableTextStyle;
  otherProps?: Record<string, unknown>;
};

export function RenderVectorIcon({
  vectorIconNames,
  iconSize = 20,
  iconStyle = {},
  otherProps = {},
}: RenderVectorIconOptions): ReactNode {
  if (!vectorIconNames) return null;
  const style = [{ fontSize: iconSize }, iconStyle];
  const custom = vectorIconNames.customIconName;
  if (customSet && isValidString(custom)) {
    const { Icon, names } = customSet;
    return names.has(custom) ? <Icon name={custom} style={style} {...otherProps} /> : null;
  }
  for (const [key, Icon] of Object.entries(SETS)) {
    const name = vectorIconNames[key as keyof typeof SETS];
    if (isValidString(name)) return <Icon name={name} style={style} {...otherProps} />;
  }
  return null;
}

export type VectorIconProps = {
  iconNames?: IconNames;
  size?: number;
  style?: AnimatableTextStyle;
  otherProps?: Record<string, unknown>;
};

export class VectorIcon extends SafeMountComponent<VectorIconProps> {
  static componentName = 'VectorIcon';

  render(): ReactNode {
    const { iconNames, size, style, otherProps } = this.props;
    return RenderVectorIcon({ vectorIconNames: iconNames, iconSize: size, iconStyle: style, otherProps });
  }
}
