/*
 * Draws the bar above a page: a centred title layer and, over it, a row with a left and a right
 * button. What it shows comes from the page's parameters, which paramsOf looks up for the route,
 * while one Handle lets the title read them and the back button close the page. A valid string in
 * headerTitle is drawn as text, another value as it is, and without one TitleHeader builds the
 * title from mainTitle and subTitle. DrawingGuards surround the custom parts, with the plain title
 * or the back button standing in on the left and in the middle.
 */
import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { memo, useState, type ReactNode } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { DrawingGuard } from '../../OvRNLibrary/src/common/base/DrawingGuard';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../OvRNLibrary/src/common/base/Touchable';
import { byPlatform, MIN_TITLE_PRESENTER_HEIGHT } from '../../OvRNLibrary/src/common/style/constants';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import { GetScreenSize } from '../../OvRNLibrary/src/common/style/screen';
import { APPBAR_HEIGHT, GetStatusBarHeight } from '../../OvRNLibrary/src/common/style/spacing';
import { appMainTitleText, appSubTitleText, DefaultC } from '../../OvRNLibrary/src/common/style/textStyles';
import { RenderVectorIcon } from '../../OvRNLibrary/src/common/text/icons';
import { FittedText } from '../../OvRNLibrary/src/common/text/FittedText';
import { GetNavigationParam } from '../foundation/navigationParams';
import { APP_TEXT } from '../foundation/words/texts';
import { isValidObject, isValidString } from '../foundation/values';
import { Handle, paramsOf, type LibraryNavigation } from './Handle';
import { styles as buttonStyles } from './titleButtons';

/** On Android the page reaches under the status bar, also under a taller one than usual. */
function useTopSpace(): number {
  const { top } = useSafeAreaInsets();
  // With an inset of 0 and a status bar of 24 this gives 24; with an inset of 40 it gives 40.
  // Other platforms take the inset alone.
  return Platform.OS === 'android' ? Math.max(top, GetStatusBarHeight()) : top;
}

/**
 * The memo below compares both by identity. changePages keeps the route object of a page whose
 * parameters are unchanged, and setParams leads to a new one, so the bar then draws again.
 */
type HeaderProps = { library: LibraryNavigation; route: RouteProp<ParamListBase> };

/** The bar above stacked pages and title popups. Those of covered pages have nothing new to draw when another opens. */
export const PageHeader = memo(function PageHeader({ library, route }: HeaderProps) {
  // Made once, so the memoized buttons get the same handle at each drawing. It finds its page by
  // key, so it reads later parameters too, although it was built from the first route.
  const [navigation] = useState(() => new Handle(library, route));
  const paddingTop = useTopSpace();
  // The route itself carries only an empty token, so reading route.params directly would find none
  // of these values.
  const params = paramsOf(route);
  const { headerTitle, headerTitleStyle } = params;
  // It also stands in for a title that cannot be drawn, which may be the same one.
  const title = (
    <DrawingGuard>
      <TitleHeader navigation={navigation} />
    </DrawingGuard>
  );
  const backgroundColor = params.headerBackgroundColor ?? COMMON_COLOR.navBarBackground;
  // The padding counts as part of the height, so it is added to keep the full APPBAR_HEIGHT for
  // the content: 56 and a top space of 24 would make 80. headerStyle comes last and can override
  // all of this.
  return (
    <View
      style={[
        { height: APPBAR_HEIGHT + paddingTop, paddingTop, backgroundColor },
        params.withoutBorder === true ? styles.withoutBorder : styles.border,
        params.headerStyle,
      ]}
    >
      <View style={[styles.titleLayer, { top: paddingTop }]}>
        {isValidString(headerTitle) ? (
          <FittedText role="heading" style={[appMainTitleText, styles.bold, headerTitleStyle]}>
            {headerTitle}
          </FittedText>
        ) : (
          <DrawingGuard instead={title}>{headerTitle || title}</DrawingGuard>
        )}
      </View>
      <View style={styles.buttons}>
        <View>
          {params.hideHeaderLeft === true ? null : (
            <DrawingGuard instead={<BackButton navigation={navigation} params={params} />}>
              <TitleLeftButton navigation={navigation} params={params} />
            </DrawingGuard>
          )}
        </View>
        <View>
          {params.hideHeaderRight === true ? null : (
            <DrawingGuard>
              <TitleRightButton navigation={navigation} params={params} />
            </DrawingGuard>
          )}
        </View>
      </View>
    </View>
  );
});

type TitleHeaderProps = {
  navigation?: Navigation;
  mainTitle?: string;
  subTitle?: string;
  titleIcon?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Kept for callers that still hand it over; both titles show whenever they exist. */
  withSubTitle?: boolean;
};

/**
 * Values handed in win over the page's parameters, and without a navigation they are the only
 * source. An empty string counts as handed in, because only null and undefined fall through to the
 * parameter.
 */
export function TitleHeader({ navigation, titleIcon, style, ...own }: TitleHeaderProps) {
  const read = (key: string) => (navigation ? GetNavigationParam(navigation, key) : undefined);
  const mainTitle = own.mainTitle ?? read('mainTitle');
  const subTitle = own.subTitle ?? read('subTitle');
  const extraStyle = read('headerTitleStyle');
  // Without a valid title nothing is drawn, not even an icon that was handed in.
  if (!isValidString(mainTitle) && !isValidString(subTitle)) return null;
  const { width } = GetScreenSize();
  // Two titles are stacked, and only the main one is a heading and takes headerTitleStyle. A
  // single one, whichever it is, gets both. On a screen 360 wide the stacked main title may take
  // 220, the others 240.
  const isDouble = isValidString(mainTitle) && isValidString(subTitle);
  return (
    <View style={[styles.title, style]}>
      {titleIcon}
      <View style={[styles.titleColumn, isValidObject(titleIcon) && styles.besideIcon]}>
        {isDouble ? (
          <>
            <FittedText
              role="heading"
              style={[appMainTitleText, styles.mainTitle, { maxWidth: width - 140 }, extraStyle]}
            >
              {mainTitle}
            </FittedText>
            <FittedText style={[appSubTitleText, DefaultC, styles.subTitle, { maxWidth: width - 120 }]}>
              {subTitle}
            </FittedText>
          </>
        ) : (
          <FittedText role="heading" style={[appMainTitleText, { maxWidth: width - 120 }, extraStyle]}>
            {isValidString(mainTitle) ? mainTitle : subTitle}
          </FittedText>
        )}
      </View>
    </View>
  );
}

/**
 * paramsOf returns the stored record itself, so the memoized buttons stay as they are until
 * setParams puts a merged copy in its place.
 */
type ButtonProps = { navigation: Handle; params: Record<string, any> };

const PressArea = ({
  fn,
  style,
  children,
}: {
  fn: () => unknown;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) => (
  <Touchable role="button" onPress={() => ButtonPress(fn)}>
    <View style={style}>{children}</View>
  </Touchable>
);

/**
 * The first match wins: leftButtonFn wraps leftButton in a press area, leftButton alone is shown
 * as it is and handles its own presses, and the back button comes last. With both leftButton and
 * backButton set, only leftButton shows.
 */
export const TitleLeftButton = memo(function TitleLeftButton({ navigation, params }: ButtonProps) {
  const { leftButton, leftButtonFn, backButton } = params;
  if (leftButtonFn)
    return (
      <PressArea fn={leftButtonFn} style={buttonStyles.box}>
        {leftButton}
      </PressArea>
    );
  if (leftButton) return leftButton;
  return backButton === true ? <BackButton navigation={navigation} params={params} /> : null;
});

/**
 * It also replaces a left button that fails to draw, even if backButton is not set, so the page
 * can still be left. goBack is an arrow function on the handle and can be passed on without losing
 * its this.
 */
const BackButton = ({ navigation, params }: ButtonProps) => (
  <Touchable
    role="button"
    aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN')}
    hitSlop={8}
    onPress={() => ButtonPress(navigation.goBack)}
  >
    <View style={buttonStyles.box}>
      {RenderVectorIcon({
        vectorIconNames: { ionIconName: byPlatform('arrow-back', 'chevron-back') },
        iconSize: byPlatform(24, 28),
        iconStyle: { color: params.backButtonColor ?? COMMON_COLOR.appTitleText },
      })}
    </View>
  </Touchable>
);

export const TitleRightButton = memo(function TitleRightButton({ params }: ButtonProps) {
  const { rightButton, rightButtonFn } = params;
  if (!rightButtonFn) return rightButton ?? null;
  return (
    <PressArea fn={rightButtonFn} style={[buttonStyles.box, buttonStyles.rightGroup]}>
      {rightButton}
    </PressArea>
  );
});

/**
 * Title layer and button row overlap, so both are box-none: they take no touches themselves and
 * only their children do. The stacked title heights add up to 24 + 16 = 40 or 22 + 14 = 36,
 * depending on the platform.
 */
const styles = StyleSheet.create({
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: '#00000022', elevation: 1 },
  withoutBorder: { borderBottomWidth: 0, borderColor: 'transparent', elevation: 0 },
  buttons: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  titleLayer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  title: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: MIN_TITLE_PRESENTER_HEIGHT,
  },
  titleColumn: { alignItems: 'center', justifyContent: 'center' },
  besideIcon: { marginRight: 28 },
  bold: { fontWeight: 'bold' },
  mainTitle: { height: byPlatform(24, 22), textAlign: 'center' },
  subTitle: { height: byPlatform(16, 14), textAlign: 'left' },
});
