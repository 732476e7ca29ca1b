/** Every picture that ships with the app: key, size in points, drawing. */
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
import {
  booster,
  couponEnd,
  couponHeader,
  couponNotch,
  coupons,
  couponTitle,
  shopCoupon,
  shopLabel,
  shopParkingLabel,
  shopTickets,
} from './pictures/coupons';
import {
  loadingBackground,
  mapButton,
  mapIcon,
  scanButton,
  scanIcon,
  scannerBackground,
  splash,
} from './pictures/home';
import { gpsMarker, placeHolder, SOCIAL_TILES, socialTile } from './pictures/placeholders';
import { rideOptionsGuide } from './pictures/riding';
import { inviteFriends, onboarding, parkingCard, parkingGuide, PRO, transfer, vehicleCard } from './pictures/scenes';
import {
  appIcon,
  cameraFlash,
  cameraFlip,
  coachmarkArrow1,
  coachmarkArrow2,
  coachmarkUnderline,
  contact,
  creditCoin,
  fullScreenIcon,
  headingCone,
  iconForms,
  levelBubble,
  locationButtons,
  logo,
  newTag,
  noticeIcon,
  numberButton,
  ownPosition,
  ownPositionArrow,
  plusMark,
  profile,
  radio,
  reportIcon,
  shutter,
  tags,
  tooltipArrow,
  torchButton,
} from './pictures/signs';
import { announcements, permissionsGuide, promotion, signOut } from './pictures/words';

/**
 * The drawing is a function without arguments, so a list can be loaded and its keys and sizes read
 * without the pictures being assembled. Width and height are stated here apart from the drawing,
 * which is not told them: whoever changes one has to look at the other, as couponNotch, for one,
 * draws on 18 by 10 and is listed with the same numbers.
 */
export type Picture = { key: string; width: number; height: number; draw: () => string };

/**
 * Keeps the lists below to one row a picture. Width comes before height, and since both are
 * numbers, the compiler does not notice when they are swapped.
 */
const picture = (key: string, width: number, height: number, draw: () => string): Picture => ({
  key,
  width,
  height,
  draw,
});

/** Keys that show the picture of another key. */
export const SAME_PICTURE: Record<string, string> = {
  TEMP: 'TORVAN_ICON',
  NEW_MAP_BUTTON_ICON: 'MAP_BUTTON_ICON',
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

/**
 * The vehicle markers are derived from VEHICLE_MARKERS, which also supplies their sizes and
 * drawings, so a new combination there adds a picture here without another row. The keys have to
 * come out in exactly this form: SAME_PICTURE points at some of them, such as
 * MAP_MARKER_NORMAL_LEVEL_4_DEF, as plain strings that the compiler does not compare with the keys
 * built here.
 */
const markers = VEHICLE_MARKERS.map(({ vehicle, price, level, state, width, height, draw }) => {
  // Only byc is named in the key; any other vehicle goes without a prefix. With price normal,
  // level 4 and state def, a byc gives MAP_MARKER_BYC_NORMAL_LEVEL_4_DEF and another vehicle
  // MAP_MARKER_NORMAL_LEVEL_4_DEF. Two vehicles other than byc with the same price, level and
  // state would therefore get the same key.
  const kind = `${vehicle === 'byc' ? 'BYC_' : ''}${price.toUpperCase()}`;
  return picture(`MAP_MARKER_${kind}_LEVEL_${level}_${state.toUpperCase()}`, width, height, draw);
});

/**
 * A drawing that needs no argument is passed as it is; one that takes a choice, such as a
 * language, a state or a size, is wrapped in an arrow function, which also delays the call until
 * the picture is drawn. Entries of coupons, shopTickets, contact, tags and locationButtons are
 * passed without a call. SAMPLE_BANNER differs: announcements('en') runs when this list is loaded,
 * and its second entry is the drawing. The keys TORVAN_ICON, MAP_BUTTON_ICON and
 * RIDING_OPTION_GUIDE_IOS must stay, because SAME_PICTURE refers to them.
 */
export const APP_PICTURES: Picture[] = [
  ...markers,
  picture('LOGO', 146, 36, logo),
  picture('TORVAN_ICON', 60, 60, () => appIcon()),
  picture('KIVOTER', 160, 160, () => vehicleCard(160, 'scooter')),
  picture('KIVOTER_PRO', 160, 160, () => vehicleCard(160, 'scooter', PRO)),
  picture('INPUT_PIN_NUMBER', 56, 56, numberButton),
  picture('INVITE_CREDIT', 19, 19, creditCoin),
  picture('INVITE_PLUS', 24, 24, plusMark),
  picture('TOGGLE_FLASH', 56, 56, torchButton),
  picture('MAP_BUTTON_ICON', 64, 64, mapIcon),
  picture('MAP_BUTTON_BACKGROUND', 158, 186, mapButton),
  picture('MAP_LOADING_VIEW_BACKGROUND', 390, 844, loadingBackground),
  picture('QRSCAN_BUTTON_BACKGROUND', 190, 223, scanButton),
  picture('QRSCAN_CAMERA_BACKGROUND', 400, 400, scannerBackground),
  picture('PARKING_GUIDE', 200, 200, parkingGuide),
  picture('DEFAULT_PROFILE', 60, 60, profile),
  picture('TRANSFER_SCOOTER', 123, 117, transfer),
  picture('SIGNOUT_CONFIRM', 327, 344, () => signOut('ko')),
  picture('CAMERA_BUTTON', 80, 80, shutter),
  picture('CAMERA_FLIP_ICON', 32, 32, cameraFlip),
  picture('CAMERA_FLASH_AUTO', 32, 32, () => cameraFlash('auto')),
  picture('CAMERA_FLASH_ON', 32, 32, () => cameraFlash('on')),
  picture('CAMERA_FLASH_OFF', 32, 32, () => cameraFlash('off')),
  picture('COUPON_MID_BACKGROUND_TOP', 18, 10, () => couponNotch(true)),
  picture('COUPON_MID_BACKGROUND_BOTTOM', 18, 10, () => couponNotch(false)),
  picture('KIVOSTORE_LABEL', 24, 20, shopLabel),
  picture('KIVOSTORE_PARKING', 24, 20, shopParkingLabel),
  picture('KIVOSTORE_COUPON_LOGO', 50, 40, shopCoupon),
  picture('KIVOSTORE_COUPON_HEADER_BACKGROUND', 390, 120, couponHeader),
  picture('KIVOSTORE_BLUE_COUPON_LOGO', 32, 24, shopTickets.blue),
  picture('KIVOSTORE_GREEN_COUPON_LOGO', 32, 24, shopTickets.green),
  picture('KIVOSTORE_GRAY_COUPON_LOGO', 32, 24, shopTickets.gray),
  picture('KIVOSTORE_USED_COUPON_POPUP_BTN', 96, 96, () => couponEnd(true)),
  picture('KIVOSTORE_UN_USED_COUPON_POPUP_BTN', 96, 96, () => couponEnd(false)),
  picture('MAP_MARKER_CLUSTER', 40, 40, clusterMarker),
  picture('MAP_MARKER_KIVOPLACE', 31, 31, partnerPlace),
  picture('MAP_MARKER_KIVOPLACE_PARKING', 38, 31, partnerParking),
  picture('MAP_MARKER_PARKING', 160, 160, parkingCard),
  picture('MAP_MARKER_PRICE_HOLDER', 64, 40, priceHolder),
  picture('MAP_MARKER_SEL', 38, 46, selectedPin),
  picture('MAP_MARKER_PAUSED', 39, 46, () => pausedMarker(false)),
  picture('MAP_MARKER_PAUSED_LOCATION', 39, 46, () => pausedMarker(true)),
  picture('MAP_TOOLTIP_ARROW', 16, 12, tooltipArrow),
  picture('MAP_PARKING_ZONE', 28, 37, parkingZone),
  picture('MAP_PARKING_DISCOUNT_ZONE', 36, 45, parkingDiscountZone),
  picture('BOOSTER_DEFAULT_ICON', 62, 62, booster),
  picture('INVITE_FRIENDS', 204, 180, inviteFriends),
  picture('NOTI_ICON_OK', 20, 20, () => noticeIcon('ok', 20)),
  picture('NOTI_ICON_ALERT', 20, 20, () => noticeIcon('alert', 20)),
  picture('LEVEL_BUBBLE', 36, 30, levelBubble),
  picture('CHAT_ICON', 30, 30, contact.chat),
  picture('TORVAN_CALL_ICON_01', 30, 30, contact.call),
  picture('TORVAN_CALL_ICON_02', 30, 30, contact.insurance),
  picture('PERMISSONS_GUIDE', 280, 180, permissionsGuide),
  picture('COUPON_KIVOPLACE_DEF', 64, 40, coupons.partner),
  picture('COUPON_KIVOPLACE_DIS', 64, 40, coupons.partnerExpired),
  picture('NEW_QRSCAN_BUTTON_ICON', 64, 64, scanIcon),
  picture('NEW_BANNER_SAMPLE_1', 345, 72, () => promotion('Transfer')),
  picture('NEW_FREE_TAG', 42, 24, () => newTag('FREE')),
  picture('SPLASH_IMAGE', 390, 844, splash),
  picture('LINE_ICON', 25, 25, contact.line),
  picture('EMAIL_ICON', 25, 25, contact.email),
  picture('MAP_USER_LOCATION', 32, 32, ownPosition),
  picture('MAP_USER_LOCATION_ARROW', 32, 32, ownPositionArrow),
  picture('MAP_USER_LOCATION_HEADING', 118, 118, headingCone),
  picture('MAP_BUTTON_NONE', 56, 56, locationButtons.none),
  picture('MAP_BUTTON_TRACKING', 56, 56, locationButtons.tracking),
  picture('MAP_BUTTON_HEADING', 56, 56, locationButtons.heading),
  picture('MAP_BUTTON_COMPASS', 56, 56, locationButtons.compass),
  picture('SHOW_FULL_SCREEN', 20, 20, fullScreenIcon),
  picture('ICON_REPORT', 20, 20, reportIcon),
  picture('SAMPLE_BANNER', 327, 86, announcements('en')[1]),
  picture('RADIO_DEF', 24, 24, () => radio(false)),
  picture('RADIO_SEL', 24, 24, () => radio(true)),
  picture('RIDING_OPTION_GUIDE_IOS', 280, 180, rideOptionsGuide),
  picture('COUPON_TITLE', 72, 56, couponTitle),
  picture('COUPON_NO_ITEM', 64, 40, coupons.none),
  picture('COUPON_DEFAULT', 64, 40, coupons.default),
  picture('COUPON_BOOSTER', 64, 40, coupons.booster),
  picture('COUPON_GOLD', 64, 40, coupons.gold),
  picture('COUPON_VIP', 64, 40, coupons.vip),
  picture('COUPON_VVIP', 64, 40, coupons.vvip),
  picture('COUPON_UNIV', 64, 40, coupons.university),
  picture('ITEM_CARD_TAG_COUPON', 16, 16, tags.coupon),
  picture('ITEM_CARD_TAG_DISCOUNT', 16, 16, tags.discount),
  picture('ITEM_CARD_TAG_TRANSFER', 16, 16, tags.transfer),
  picture('ITEM_CARD_TAG_FARE_1', 16, 16, tags.fare1),
  picture('ITEM_CARD_TAG_FARE_2', 16, 16, tags.fare2),
  picture('ITEM_CARD_TAG_LATE_NIGHT', 16, 16, tags.lateNight),
  picture('COACHMARK_ARROW_01', 39, 43, coachmarkArrow1),
  picture('COACHMARK_ARROW_02', 42, 34, coachmarkArrow2),
  picture('COACHMARK_UNDERLINE', 172, 44, coachmarkUnderline),
];

/**
 * Keys count from 1 while the index counts from 0, so the first drawing becomes onboarding_1. The
 * number comes from the place in the onboarding list alone: reordering that list, or inserting a
 * slide, gives existing keys another picture.
 */
export const ONBOARDING_PICTURES: Picture[] = onboarding.map((draw, slide) =>
  picture(`onboarding_${slide + 1}`, 375, 375, draw),
);

/**
 * Each value of SOCIAL_TILES is the argument list for socialTile, so its order has to follow that
 * function's parameters; its key becomes the picture's key unchanged. The two location buttons use
 * the same drawings as MAP_BUTTON_NONE and MAP_BUTTON_TRACKING, listed here at 44 points instead
 * of 56, so a change to either drawing shows in both lists.
 */
export const KIT_PICTURES: Picture[] = [
  ...Object.entries(SOCIAL_TILES).map(([key, tile]) => picture(key, 40, 40, () => socialTile(...tile))),
  picture('MAP_CUR_LOCATION_BUTTON_DEF', 44, 44, () => locationButtons.none()),
  picture('MAP_CUR_LOCATION_BUTTON_SEL', 44, 44, () => locationButtons.tracking()),
  picture('MAP_MARKER_GPS_LOCATION', 32, 32, gpsMarker),
];

/**
 * Four kinds in three sizes make twelve square pictures, from IMAGE_S at 48 points to USER_L at
 * 320. The size is also handed to placeHolder, so each one is drawn for its own size. The const
 * assertions keep the kinds as literal types and the rows as pairs; without them a kind would be
 * any string, and size and points would both be typed as string or number.
 */
export const PLACE_HOLDER_PICTURES: Picture[] = (['IMAGE', 'LINK', 'MAP', 'USER'] as const).flatMap((kind) =>
  (
    [
      ['S', 48],
      ['D', 120],
      ['L', 320],
    ] as const
  ).map(([size, points]) => picture(`${kind}_${size}`, points, points, () => placeHolder(kind, points))),
);

/** What the phones and the browser show outside the app; `app.json` names these files. Sizes are pixels. */
export const SYSTEM_PICTURES = [
  // The stores and iOS cut the corners themselves and take no clear ones.
  { name: 'icon', pixels: 1024, draw: () => appIcon(0) },
  { name: 'icon_android', pixels: 1024, draw: iconForms.adaptive },
  { name: 'icon_android_ground', pixels: 1024, draw: iconForms.ground },
  { name: 'icon_notification', pixels: 96, draw: iconForms.notification },
  { name: 'splash', pixels: 600, draw: iconForms.splash },
  { name: 'favicon', pixels: 64, draw: () => appIcon() },
];
