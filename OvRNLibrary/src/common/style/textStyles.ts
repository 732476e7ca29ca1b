/*
 * Builds the plain style records that texts and icons take their colours, weights, sizes and ready
 * combinations from. Small builders return records of one key each, so several can be spread into
 * one record, or listed in one style array, without touching each other's keys. Where two records
 * do share a key, the later one wins, which the order of the spreads below relies on. The values
 * are computed once, when the module loads, so a size or colour that changes afterwards does not
 * reach them.
 */
import type { TextStyle } from 'react-native';
import { BLACK, WHITE } from '../../../../src/foundation/looks/colors';
import { byPlatform } from './constants';
import { COMMON_COLOR } from './palette';
import { LOADED_TEXT_SIZE as SIZE } from './textSizes';

type Weight = TextStyle['fontWeight'];

/**
 * With one argument both platforms get the same weight: weight('100') asks byPlatform for '100' or
 * '100', while weight('300', '400') offers 300 for Android and 400 for iOS.
 */
const weight = (android: Weight, ios: Weight = android): TextStyle => ({ fontWeight: byPlatform(android, ios) });
const colour = (color: string): TextStyle => ({ color });
const size = (fontSize: number): TextStyle => ({ fontSize });

const { appText } = COMMON_COLOR;

export const textAlignCenter: TextStyle = { alignSelf: 'center' };

export const ThinText = weight('100');
export const HeavyText = weight('800');
/**
 * This record and NormalT hold a colour beside the weight, so in a style array they also replace a
 * colour that stands before them; the other weights leave it alone.
 */
export const DefaultT: TextStyle = { ...weight('300'), color: appText };
export const NormalT: TextStyle = { ...weight('300', '400'), color: appText };
export const ThickText = weight('400', '500');
export const MoreThickText = weight('500', '600');

export const DefaultC = colour(appText);
export const LightText = colour(COMMON_COLOR.appLightText);
export const DarkText = colour(COMMON_COLOR.appDarkText);
export const MoreDarkText = colour(COMMON_COLOR.appMoreDarkText);
export const PlaceholderText = colour(COMMON_COLOR.appPlaceholderText);
/**
 * Two more hex digits are the opacity: 66 is 102 of 255, or 40%. This needs appText to be written
 * as "#" with six digits; a colour name or an rgb() value would become unreadable.
 */
export const MoreLightText = colour(`${appText}66`);
export const WhiteText = colour(WHITE);
export const BlackText = colour(BLACK);

export const TinyText = size(SIZE.appTinyText);
export const Small3Text = size(SIZE.appSmall3Text);
export const Small2Text = size(SIZE.appSmall2Text);
export const Small1Text = size(SIZE.appSmall1Text);
export const DefaultS = size(SIZE.appDefaultText);
export const Large1Text = size(SIZE.appLarge1Text);
export const Large2Text = size(SIZE.appLarge2Text);

export const appDefaultText: TextStyle = { ...size(SIZE.appDefaultText), ...weight('200') };
/**
 * The two spread records hold only fontSize and fontWeight, so the colour above them survives.
 */
export const appMainTitleText: TextStyle = {
  color: COMMON_COLOR.appTitleText,
  ...size(SIZE.appMainTitleText),
  ...weight('500', '600'),
};
export const appSubTitleText: TextStyle = { ...size(SIZE.appSubTitleText), ...weight('400', '500') };
export const appBoldSubTitleFont: TextStyle = { ...size(SIZE.appLarge1Text), ...weight('600', '700') };
export const appPopupMenuText: TextStyle = {
  ...size(SIZE.appPopupMenuText),
  ...weight('400'),
  color: appText,
  textAlign: 'center',
};
export const appTextInputText: TextStyle = { ...size(SIZE.appTextInputText), ...weight('400') };
export const appMinSizeText: TextStyle = { ...size(SIZE.appMinSizeText), ...weight('200') };

const mark = (fontSize: number): TextStyle => ({ fontSize, color: COMMON_COLOR.appColor1Text });

export const appMini1Icon = mark(SIZE.appMini1Icon);
export const appMini2Icon = mark(SIZE.appMini2Icon);
export const appMini3Icon = mark(SIZE.appMini3Icon);
export const appMini4Icon = mark(SIZE.appMini4Icon);
export const appMini5Icon = mark(SIZE.appMini5Icon);
export const appCount1Text = mark(SIZE.appCount1Text);
export const appCount2Text = mark(SIZE.appCount2Text);

export const actionButtonIcon: TextStyle = { fontSize: SIZE.actionButtonIcon, color: COMMON_COLOR.appIcon };
export const plusButtonIcon: TextStyle = { fontSize: SIZE.plusButtonIcon, color: COMMON_COLOR.appGreen };
export const sendButtonIcon: TextStyle = { fontSize: SIZE.sendButtonIcon, color: COMMON_COLOR.appWhite };
export const toastButtonIcon: TextStyle = {
  fontSize: SIZE.toastButtonIcon,
  color: COMMON_COLOR.appWhite,
  marginTop: 1,
  marginLeft: 12,
  marginRight: 12,
};

/**
 * CC is 204 of 255, so the text colour at 80%.
 */
export const createAtText: TextStyle = { ...size(SIZE.createAtText), color: `${appText}CC`, ...weight('200') };
export const fromNowText: TextStyle = { ...size(SIZE.fromNowText), color: `${appText}66`, ...weight('100') };
/**
 * The colour has to follow the spread: it replaces the 40% of fromNowText with 99, which is 153 of
 * 255 or 60%, while size and weight stay shared.
 */
export const fromNowDarkText: TextStyle = { ...fromNowText, color: `${appText}99` };

/**
 * Exported so that a height worked out from a number of lines can agree with contentText: three
 * lines take 3 × 22 = 66 or 3 × 24 = 72.
 */
export const FEED_CONTENT_BLOCK_TEXT_LINE_HEIGHT = byPlatform(22, 24);
export const contentText: TextStyle = {
  ...size(SIZE.contentText),
  lineHeight: FEED_CONTENT_BLOCK_TEXT_LINE_HEIGHT,
  color: appText,
  ...weight('300', '400'),
};
export const buttonText: TextStyle = {
  ...size(SIZE.buttonText),
  color: COMMON_COLOR.appWhite,
  ...weight('400', '500'),
};

/**
 * Size and colour are written out here, so changes to the shared size and colour tables pass this
 * style by.
 */
export const sectionHeaderStyle: TextStyle = { fontSize: 13, letterSpacing: -0.078, color: '#6D6D72' };
export const cellTitleText: TextStyle = {
  ...size(SIZE.cellTitleText),
  letterSpacing: -0.32,
  color: appText,
  ...weight('500'),
};
export const cellDetailText: TextStyle = {
  ...size(SIZE.cellDetailText),
  letterSpacing: -0.32,
  color: COMMON_COLOR.cellDetailColor,
};
export const cellDescriptionText: TextStyle = {
  ...size(SIZE.cellDescriptionText),
  color: COMMON_COLOR.cellDetailColor,
};
