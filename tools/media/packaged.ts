/** Every picture that ships with the app: key, size in points, drawing. */
import { rect, svg } from './svg';
import {
  clusterMarker,
  parkingDiscountZone,
  parkingZone,
  partnerParking,
  partnerPlace,
  pausedMarker,
  priceHolder,
  selectedPin,
  VEHICLE_MARKERS,
} from './markers';
import { GREEN } from './palette';

export type Picture = { key: string; width: number; height: number; draw: () => string };

const todo = (w: number, h: number) => () => svg(w, h, rect(0, 0, w, h, Math.min(w, h) / 5, GREEN[100]));

const picture = (key: string, width: number, height = width, draw = todo(width, height)): Picture => ({
  key,
  width,
  height,
  draw,
});

/** Keys that show the picture of another key. */
export const SAME_PICTURE: Record<string, string> = {
  TEMP: 'TORVAN_ICON',
  MAP_MARKER_ES4_DEF: 'MAP_MARKER_NORMAL_LEVEL_4_DEF',
  MAP_MARKER_ES4_SEL: 'MAP_MARKER_NORMAL_LEVEL_4_SEL',
  MAP_MARKER_K_DEF: 'MAP_MARKER_NORMAL_LEVEL_4_DEF',
  MAP_MARKER_K_SEL: 'MAP_MARKER_NORMAL_LEVEL_4_SEL',
  MAP_MARKER_MAX_DEF: 'MAP_MARKER_NORMAL_LEVEL_4_DEF',
  MAP_MARKER_MAX_SEL: 'MAP_MARKER_NORMAL_LEVEL_4_SEL',
  MAP_MARKER_DISCOUNT_DEF: 'MAP_MARKER_DISCOUNT_LEVEL_4_DEF',
  MAP_MARKER_DISCOUNT_SEL: 'MAP_MARKER_DISCOUNT_LEVEL_4_SEL',
  RIDING_OPTION_GUIDE_AOS: 'RIDING_OPTION_GUIDE_IOS',
};

const markers = VEHICLE_MARKERS.map(({ vehicle, price, level, state, width, height, draw }) => {
  const kind = `${vehicle === 'byc' ? 'BYC_' : ''}${price.toUpperCase()}`;
  return picture(`MAP_MARKER_${kind}_LEVEL_${level}_${state.toUpperCase()}`, width, height, draw);
});

export const APP_PICTURES: Picture[] = [
  ...markers,
  picture('LOGO', 146, 36),
  picture('TORVAN_ICON', 60),
  picture('KIVOTER', 160),
  picture('KIVOTER_PRO', 160),
  picture('INPUT_PIN_NUMBER', 56),
  picture('INVITE_CREDIT', 19),
  picture('INVITE_PLUS', 24),
  picture('TOGGLE_FLASH', 56),
  picture('MAP_BUTTON_ICON', 64),
  picture('MAP_BUTTON_BACKGROUND', 158, 186),
  picture('MAP_LOADING_VIEW_BACKGROUND', 390, 844),
  picture('QRSCAN_BUTTON_BACKGROUND', 190, 223),
  picture('QRSCAN_CAMERA_BACKGROUND', 400),
  picture('PARKING_GUIDE', 200),
  picture('DEFAULT_PROFILE', 60),
  picture('TRANSFER_SCOOTER', 123, 117),
  picture('SIGNOUT_CONFIRM', 327, 344),
  picture('CAMERA_BUTTON', 80),
  picture('CAMERA_FLIP_ICON', 32),
  picture('CAMERA_FLASH_AUTO', 32),
  picture('CAMERA_FLASH_ON', 32),
  picture('CAMERA_FLASH_OFF', 32),
  picture('COUPON_MID_BACKGROUND_TOP', 18, 10),
  picture('COUPON_MID_BACKGROUND_BOTTOM', 18, 10),
  picture('KIVOSTORE_LABEL', 24, 20),
  picture('KIVOSTORE_PARKING', 24, 20),
  picture('KIVOSTORE_COUPON_LOGO', 50, 40),
  picture('KIVOSTORE_COUPON_HEADER_BACKGROUND', 390, 120),
  picture('KIVOSTORE_BLUE_COUPON_LOGO', 32, 24),
  picture('KIVOSTORE_GREEN_COUPON_LOGO', 32, 24),
  picture('KIVOSTORE_GRAY_COUPON_LOGO', 32, 24),
  picture('KIVOSTORE_USED_COUPON_POPUP_BTN', 96),
  picture('KIVOSTORE_UN_USED_COUPON_POPUP_BTN', 96),
  picture('MAP_MARKER_CLUSTER', 40, 40, clusterMarker),
  picture('MAP_MARKER_KIVOPLACE', 31, 31, partnerPlace),
  picture('MAP_MARKER_KIVOPLACE_PARKING', 38, 31, partnerParking),
  picture('MAP_MARKER_PARKING', 160),
  picture('MAP_MARKER_PRICE_HOLDER', 64, 40, priceHolder),
  picture('MAP_MARKER_SEL', 38, 46, selectedPin),
  picture('MAP_MARKER_PAUSED', 39, 46, () => pausedMarker(false)),
  picture('MAP_MARKER_PAUSED_LOCATION', 39, 46, () => pausedMarker(true)),
  picture('MAP_TOOLTIP_ARROW', 16, 12),
  picture('MAP_PARKING_ZONE', 28, 37, parkingZone),
  picture('MAP_PARKING_DISCOUNT_ZONE', 36, 45, parkingDiscountZone),
  picture('BOOSTER_DEFAULT_ICON', 62),
  picture('INVITE_FRIENDS', 204, 180),
  picture('NOTI_ICON_OK', 20),
  picture('NOTI_ICON_ALERT', 20),
  picture('LEVEL_BUBBLE', 36, 30),
  picture('CHAT_ICON', 30),
  picture('TORVAN_CALL_ICON_01', 30),
  picture('TORVAN_CALL_ICON_02', 30),
  picture('PERMISSONS_GUIDE', 280, 180),
  picture('COUPON_KIVOPLACE_DEF', 64, 40),
  picture('COUPON_KIVOPLACE_DIS', 64, 40),
  picture('NEW_MAP_BUTTON_ICON', 64),
  picture('NEW_QRSCAN_BUTTON_ICON', 64),
  picture('NEW_BANNER_SAMPLE_1', 345, 72),
  picture('NEW_FREE_TAG', 42, 24),
  picture('SPLASH_IMAGE', 390, 844),
  picture('LINE_ICON', 25),
  picture('EMAIL_ICON', 25),
  picture('MAP_USER_LOCATION', 32),
  picture('MAP_USER_LOCATION_ARROW', 32),
  picture('MAP_USER_LOCATION_HEADING', 118),
  picture('MAP_BUTTON_NONE', 56),
  picture('MAP_BUTTON_TRACKING', 56),
  picture('MAP_BUTTON_HEADING', 56),
  picture('MAP_BUTTON_COMPASS', 56),
  picture('SHOW_FULL_SCREEN', 20),
  picture('ICON_REPORT', 20),
  picture('SAMPLE_BANNER', 327, 86),
  picture('RADIO_DEF', 24),
  picture('RADIO_SEL', 24),
  picture('RIDING_OPTION_GUIDE_IOS', 280, 180),
  picture('COUPON_TITLE', 72, 56),
  picture('COUPON_NO_ITEM', 64, 40),
  picture('COUPON_DEFAULT', 64, 40),
  picture('COUPON_BOOSTER', 64, 40),
  picture('COUPON_GOLD', 64, 40),
  picture('COUPON_VIP', 64, 40),
  picture('COUPON_VVIP', 64, 40),
  picture('COUPON_UNIV', 64, 40),
  picture('ITEM_CARD_TAG_COUPON', 16),
  picture('ITEM_CARD_TAG_DISCOUNT', 16),
  picture('ITEM_CARD_TAG_TRANSFER', 16),
  picture('ITEM_CARD_TAG_FARE_1', 16),
  picture('ITEM_CARD_TAG_FARE_2', 16),
  picture('ITEM_CARD_TAG_LATE_NIGHT', 16),
  picture('COACHMARK_ARROW_01', 39, 43),
  picture('COACHMARK_ARROW_02', 42, 34),
  picture('COACHMARK_UNDERLINE', 172, 44),
];

export const ONBOARDING_PICTURES: Picture[] = [1, 2, 3, 4, 5, 6].map((slide) => picture(`onboarding_${slide}`, 375));

const social = [
  'APPLE',
  'GOOGLE',
  'FACEBOOK',
  'INSTAGRAM',
  'INSTAGRAM_SC',
  'KAKAO',
  'LINE',
  'NAVER',
  'TWITTER',
  'FACEBOOKMESSENGER',
  'WHATSAPP',
  'TELEGRAM',
  'WECHAT',
  'SNAPCHAT',
  'SLACK',
];

export const KIT_PICTURES: Picture[] = [
  ...social.map((key) => picture(key, 40)),
  picture('MAP_CUR_LOCATION_BUTTON_DEF', 44),
  picture('MAP_CUR_LOCATION_BUTTON_SEL', 44),
  picture('MAP_MARKER_GPS_LOCATION', 32),
];

export const PLACE_HOLDER_PICTURES: Picture[] = ['IMAGE', 'LINK', 'MAP', 'USER'].flatMap((kind) =>
  (
    [
      ['S', 48],
      ['D', 120],
      ['L', 320],
    ] as const
  ).map(([size, points]) => picture(`${kind}_${size}`, points)),
);
