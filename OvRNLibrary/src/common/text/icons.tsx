import createIconSet from '@expo/vector-icons/createIconSet';
import createIconSetFromIcoMoon from '@expo/vector-icons/createIconSetFromIcoMoon';
import { lazy, Suspense, type ComponentType, type ReactNode } from 'react';
import { Animated, StyleSheet, type TextStyle } from 'react-native';
import { isValidString } from '../../../../src/foundation/values';
import PARTS from '../../../../src/res/glyphs/iconParts.json';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { LoadIconFonts } from './fonts';
import type { AnimatableTextStyle } from './OvText';

type IconSet = ComponentType<any>;

function animated(set: unknown): IconSet {
  // The sets pass it on to a part that lacks it, which stops an animation. Without it the icon is drawn anew.
  (set as { prototype: { setNativeProps?: unknown } }).prototype.setNativeProps = undefined;
  return Animated.createAnimatedComponent(set as IconSet);
}

/**
 * A set with some thousand icons and a font of up to a megabyte, which load when a screen asks for one of them. Without a
 * network it stays empty.
 */
function wholeSet(load: () => Promise<{ default: unknown }>): IconSet {
  const Icon = lazy(() =>
    load().then(
      (module) => ({ default: animated(module.default) }),
      () => ({ default: () => null }),
    ),
  );
  return (props) => (
    <Suspense fallback={null}>
      <Icon {...props} />
    </Suspense>
  );
}

/** The small ones, by the names under which the sets look for them. */
const fonts: Record<string, number> = {};

/** The icons that the app names itself have a small font of their own and are there at once. */
function withPart(set: keyof typeof PARTS, font: number, Whole: IconSet): IconSet {
  const codes: Record<string, number> = PARTS[set];
  const family = `${set} part`;
  fonts[family] = font;
  const Part = animated(createIconSet(codes, family, font));
  return (props) => (Object.hasOwn(codes, props.name) ? <Part {...props} /> : <Whole {...props} />);
}

/** In the order in which names are looked at: a record with several names draws the first. */
const SETS = {
  featherName: wholeSet(() => import('@expo/vector-icons/Feather')),
  fontAwesomeName: withPart(
    'FontAwesome',
    require('../../../../src/res/glyphs/FontAwesome.ttf'),
    wholeSet(() => import('@expo/vector-icons/FontAwesome')),
  ),
  fontAwesome5Name: withPart(
    'FontAwesome5',
    require('../../../../src/res/glyphs/FontAwesome5.ttf'),
    wholeSet(() => import('@expo/vector-icons/FontAwesome5')),
  ),
  foundationName: wholeSet(() => import('@expo/vector-icons/Foundation')),
  ionIconName: withPart(
    'Ionicons',
    require('../../../../src/res/glyphs/Ionicons.ttf'),
    wholeSet(() => import('@expo/vector-icons/Ionicons')),
  ),
  simpleLineIconName: withPart(
    'SimpleLineIcons',
    require('../../../../src/res/glyphs/SimpleLineIcons.ttf'),
    wholeSet(() => import('@expo/vector-icons/SimpleLineIcons')),
  ),
  materialIconName: withPart(
    'MaterialIcons',
    require('../../../../src/res/glyphs/MaterialIcons.ttf'),
    wholeSet(() => import('@expo/vector-icons/MaterialIcons')),
  ),
  materialCommunityIconName: withPart(
    'MaterialCommunityIcons',
    require('../../../../src/res/glyphs/MaterialCommunityIcons.ttf'),
    wholeSet(() => import('@expo/vector-icons/MaterialCommunityIcons')),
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
  const font: number = require('../../../../src/res/glyphs/kivoter.ttf');
  const Icon = createIconSetFromIcoMoon(description, family, font);
  customSet = { Icon: animated(Icon), names: new Set(description.icons.map(({ properties }) => properties.name)) };
  LoadIconFonts({ ...fonts, [family]: font });
}

export type RenderVectorIconOptions = {
  vectorIconNames?: IconNames | null;
  iconSize?: number;
  iconStyle?: AnimatableTextStyle;
  otherProps?: Record<string, unknown>;
};

/** To a screen reader a glyph is an unknown letter; what it stands for is said by the control around it. */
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
    // The font asks for a gap between lines, and browsers would draw each glyph lower by half of it.
    const { fontSize } = StyleSheet.flatten(style) as TextStyle;
    const level = [{ lineHeight: fontSize }, style];
    return names.has(custom) ? <Icon aria-hidden name={custom} style={level} {...otherProps} /> : null;
  }
  for (const [key, Icon] of Object.entries(SETS)) {
    const name = vectorIconNames[key as keyof typeof SETS];
    if (isValidString(name)) return <Icon aria-hidden name={name} style={style} {...otherProps} />;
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
