/** The app's colours: texts of "#" and six or eight hexadecimal digits, alpha last. Plain data. */

export const TRANSPARENT = '#00000000';
/**
 * As invisible as `TRANSPARENT`, but white underneath: a fade from it to white does not pass
 * through grey where colour parts are blended apart from alpha.
 */
export const WTRANSPARENT = '#FFFFFF00';
export const WHITE = '#FFFFFF';
export const BLACK = '#000000';
export const RED = '#FF0000';
export const GREEN = '#00FF00';
export const BLUE = '#0000FF';
export const APP_WHITE = '#FFFFFF';
/**
 * `COMMON_COLOR` repeats this value as text, for example in `appRed`, `buttonCancel` and `sunday`.
 * A change here does not reach those entries.
 */
export const APP_RED = '#D80656';
export const APP_ORANGE = '#FFA000';
export const APP_YELLOW = '#FFDD25';
export const APP_GREEN = '#009F12';
export const APP_DK_GREEN = '#006E0C';
export const APP_LT_GREEN = '#BFF8C4';
/**
 * Not the same blue as `COMMON_COLOR.appBlue`, which is #0084ff.
 */
export const APP_BLUE = '#4487F3';
export const APP_CYAN = '#00C6DE';
export const APP_BLACK = '#111111';
export const APP_GRAY = '#888888';
export const APP_LT_GRAY = '#DDDDDD';
export const APP_DK_GRAY = '#555555';
/**
 * Darker than `APP_DK_GRAY`, in spite of the order of the names: 33 against 55 in each part.
 */
export const APP_MDK_GRAY = '#333333';

/** Two digits to append to a six-digit colour as its alpha part. */
export function HEX(alpha: number): string {
  // Expects 0 to 1: 0.5 gives 127.5, rounded to 128, so "80"; 0.03 gives 8, padded to "08". A
  // greater alpha such as 2 gives 510 and three digits, "1FE", which no longer makes a colour.
  return Math.round(255 * alpha)
    .toString(16)
    .toUpperCase()
    .padStart(2, '0');
}

/**
 * Colours by use. Many entries share a value but stay separate, so that one use can change without
 * the others. Some carry their alpha already, such as `disabledDefaultIcon`: #333333 with alpha
 * 33, which is 51 of 255 or 20 percent. Nothing from `HEX` may be appended to those. Letter case
 * varies too, so compare colours without regard to it.
 */
export const COMMON_COLOR = {
  appBackground: '#FFFFFF',
  appMenuBackground: '#FFFFFF',
  appShadow: '#00000009',
  appLGBackground: '#F4F3F2',
  appGBackground: '#E3E3E2',
  appDGBackground: '#D3D3D2',
  placeholderBackground: '#EFEFEF',
  cellDefBackground: '#FFFFFF',
  cellSelBackground: '#FFDD25',
  appText: '#333333',
  appTitleText: '#333333',
  appMoreDarkText: '#505050',
  appDarkText: '#666666',
  appLightText: '#808080',
  appMoreLightText: '#999999',
  appDisabledText: '#B0B0B0',
  appPlaceholderText: '#CCCCCCCC',
  appColorButtonText: '#FFFFFF',
  appColor1Text: '#FFA000',
  appWarningColor: '#d80656',
  blackButton: '#171717',
  appIcon: '#000000CC',
  appIconSel: '#FFA000',
  defaultIcon: '#333333',
  disabledDefaultIcon: '#33333333',
  lightIcon: '#666666',
  disabledLightIcon: '#66666633',
  superLightBorder: '#00000011',
  lightBorder: '#00000011',
  normalBorder: '#00000055',
  darkBorder: '#00000075',
  moreDarkBorder: '#00000099',
  tabIconDef: '#999999',
  tabIconSel: '#FFA000',
  navBarText: '#ff3333',
  navBarBackground: '#FFFFFF',
  navBarIconColor: '#000000AA',
  navBarBottomBorder: '#0000002A',
  viewBackground: '#FFFFFF',
  cardBackground: '#0000ff',
  unreadViewBackground: '#FFB81520',
  categoryTagColor: '#0084ff',
  categoryTagTextColor: '#FFFFFF',
  indicatorBackground: '#00000050',
  lightIndicatorBackground: '#00000030',
  popupBackground: '#00000080',
  buttonDefault: '#9A9A9A',
  buttonDisabled: '#9A9A9A33',
  buttonSelect: '#009F12',
  buttonSelBackground: '#00000099',
  buttonOK: '#006E0C',
  buttonCancel: '#D80656',
  buttonSubmit: '#006E0C',
  cellTitleColor: '#333333',
  cellDetailColor: '#8E8E93',
  cellUnderlineColor: '#00000033',
  appRed: '#D80656',
  appOrange: '#FFA000',
  appYellow: '#FFDD25',
  appBlue: '#0084ff',
  appGreen: '#009F12',
  appDKGreen: '#006E0C',
  appWhite: '#FFFFFF',
  badge: '#FC4F30',
  unread: '#FF3300',
  saturday: '#3366ff',
  sunday: '#D80656',
  code: '#D80656',
  myChat: '#FEF933',
  otherChat: '#FFFFFF',
  socialApple: '#000000',
  socialAppleText: '#FFFFFF',
  socialGoogle: '#DC4A38',
  socialFacebook: '#485A96',
  socialTwitter: '#2DAAE1',
  socialInstagram: '#F00077',
  socialKakao: '#FFE812',
  socialKakaoText: '#3B1E1E',
  socialNaver: '#1EC800',
  socialLine: '#00B900',
  socialMail: '#FFD815',
};

/** Brand colours by shade: a greater number is darker. A missing shade is no colour. */
const KIVOTER = {
  APP_BACKGROUND: APP_WHITE,
  ERROR: '#999999',
  GREEN: { 100: '#2CCD6C', 200: '#0CB950', 300: '#00A843' },
  GREY: {
    100: '#FDFDFD',
    200: '#F7F8F9',
    300: '#F1F3F4',
    400: '#E9EBEE',
    500: '#DDE0E4',
    600: '#C5C8CE',
    700: '#A9AFB3',
    800: '#878D91',
    900: '#6A717A',
    1000: '#3C434D',
    1100: '#29313B',
    1200: '#161D24',
  },
  SUB_BLUE: { 100: '#5B87FF', 200: '#4270ED' },
  SUB_YELLOW: { 100: '#FFD500', 200: '#FFC700' },
  SUB_ORANGE: { 100: '#FCB321', 200: '#FC9E2F' },
  GO: { 100: '#0062E9', 200: '#0028DD' },
  NAVY: {
    100: '#F8FBFF',
    200: '#ECF2FB',
    300: '#E4EBF5',
    400: '#C8CFDC',
    500: '#98A0B3',
    600: '#6A7189',
    700: '#464F69',
    800: '#323B54',
    900: '#262F4A',
    1000: '#202A43',
  },
  BLACK: '#000000',
  WHITE: '#FFFFFF',
  SUB_RED: '#FF3A36',
};

/**
 * The common colours come first so that the entries below win: `buttonOK` is #0CB950 here but
 * stays #006E0C in `COMMON_COLOR`, while `buttonSubmit` keeps the common value in both. `KIVOTER`
 * is reached only through this record. Its scales are records, not colours, and need a shade:
 * `APP_COLOR.KIVOTER.GREEN[200]` is #0CB950. They differ in length, as `GREY` goes up to 1200 and
 * `NAVY` to 1000.
 */
export const APP_COLOR = {
  ...COMMON_COLOR,
  focusedCursor: '#0CB950',
  onboardTitle: '#212121',
  onboardDescriptionColor: '#757575',
  appNewGreen: '#0CB950',
  appWeakGreen: '#CFF6DF',
  levelDescBackgroundColor: '#D9E3FF',
  levelDescColor: '#4778FF',
  lowTextColor: '#7C7C7C',
  discountPayColor: '#FF5A30',
  userLevelBackground: APP_WHITE,
  buttonRadio: APP_GREEN,
  buttonOK: '#0CB950',
  KIVOTER,
};

/**
 * Some of these are short forms of three digits, to which no alpha from `HEX` can be appended:
 * #FFF and "80" would make five digits.
 */
export const ThemeBackgroundColor = {
  primary: '#1292B4',
  white: '#FFF',
  lighter: '#F3F3F3',
  light: '#DAE1E7',
  dark: '#444',
  darker: '#222',
  black: '#000',
};
