/** Every picture that the picture host serves: path, size in points, drawing. Files are three times as large. */
import {
  chargeStation,
  parkingDiscountZone,
  parkingZone,
  partnerParking,
  pausedMarker,
  THEME_MARKERS,
  VEHICLE_MARKERS,
} from './markers';
import { blogPictures } from './pictures/blog';
import { couponSelector, creditTag, insuranceSelector } from './pictures/coupons';
import { boosters, parkingPlace, shopBanner, shopLogo, vendors } from './pictures/partners';
import { avatar } from './pictures/placeholders';
import { accelerator, distanceFare, flashlight, lightOn, ringBell } from './pictures/riding';
import { discountVehicle, goodParking, inviteFriends, transfer, vehicleCard } from './pictures/scenes';
import { invitedFriend, newTag, noticeIcon } from './pictures/signs';
import {
  announcements,
  cardBanner,
  essentialCheck,
  inviteCredit,
  LANGUAGES,
  maintenance,
  PERMISSION_WIDTH,
  permissions,
  promotion,
  PROMOTIONS,
  saleTag,
  signOut,
} from './pictures/words';
import { GREEN, NAVY, SUB_BLUE, SUB_ORANGE, tint, WHITE } from './palette';

/**
 * `path` carries no file extension, and `draw` takes no arguments: whatever a drawing depends on
 * has to be bound beforehand. `width` and `height` are in points unless `pixels` is given.
 */
export type ServedPicture = {
  path: string;
  width: number;
  height: number;
  draw: () => string;
  /** Width of the file where it is not three times the size. */
  pixels?: number;
};

/**
 * Leaves `pixels` out, so an entry made here gets a file three times its width: 28 points become
 * 84 pixels. An entry that needs another width has to add the field afterwards, as the permission
 * cards do.
 */
const served = (path: string, width: number, height: number, draw: () => string): ServedPicture => ({
  path,
  width,
  height,
  draw,
});

/**
 * The sizes here repeat those inside the drawings, so a drawing that changes its proportions needs
 * its entry changed too. Where names are numbered from an array, the position decides the name:
 * the first of `blogPictures` becomes `blog/1`, and reordering the array swaps pictures between
 * paths. Drawings that take arguments are wrapped in functions that fix them, while those without
 * are passed as they are. `THEME_MARKERS` already holds finished entries and is taken over
 * unchanged.
 */
export const SERVED_PICTURES: ServedPicture[] = [
  ...VEHICLE_MARKERS.map(({ vehicle, price, level, state, width, height, draw }) =>
    served(`default/${vehicle}/marker_${price}_level_${level}_${state}`, width, height, draw),
  ),
  served('default/zone/parking_zone', 28, 37, parkingZone),
  served('default/zone/parking_discount_zone', 36, 45, parkingDiscountZone),
  served('default/zone/marker_paused_me', 39, 46, () => pausedMarker(true)),
  served('default/zone/marker_paused_other', 39, 46, () => pausedMarker(false)),
  served('default/charge_station', 28, 35, () => chargeStation(true)),
  served('default/charge_station_na', 28, 35, () => chargeStation(false)),
  served('default/marker_kivoplace_parking', 38, 31, partnerParking),
  ...THEME_MARKERS,
  served('default/default_sct', 160, 160, () => vehicleCard(160, 'scooter')),
  served('default/default_byc', 160, 160, () => vehicleCard(160, 'bike')),
  served('default/discount_scooter', 120, 77, () => discountVehicle(120, 77)),
  served('default/discount_scooter_2', 94, 77, () => discountVehicle(94, 77)),
  served('default/transfer', 123, 117, transfer),
  served('default/title_new', 42, 24, () => newTag()),
  served('default/riding_bell', 30, 30, ringBell),
  served('default/riding_flashlight', 30, 30, flashlight),
  served('default/Accelerator', 88, 84, accelerator),
  served('default/LightOn', 120, 120, lightOn),
  served('default/item_card_riding_fare_dist_def', 32, 32, () => distanceFare(false)),
  served('default/item_card_riding_fare_dist_sel', 32, 32, () => distanceFare(true)),
  served('default/selector_care', 32, 32, insuranceSelector),
  served('default/selector_coupon', 32, 32, couponSelector),
  served('default/maintenance', 400, 440, maintenance),
  ...Object.keys(PROMOTIONS).map((name) => served(`default/Promotion_${name}`, 345, 72, () => promotion(name))),
  ...LANGUAGES.flatMap((language) => {
    // Drawn while the list is being built, unlike the neighbours, because the height of this card
    // depends on the language and comes out together with the drawing. Importing this module
    // therefore runs `permissions` once for each language, and an error in it would show at
    // import.
    const { height, drawing } = permissions(language);
    // Width and height are pixels here, for Korean 1060 by 1644, although the drawing itself is
    // 280 units wide. Both have the same proportions, so the drawing fills the file. The function
    // merely hands back the finished string.
    const card = served(`default/${language}/permissions_ble`, PERMISSION_WIDTH, height, () => drawing);
    // Without `pixels` the permission card would be tripled like the others, to 3180 wide instead
    // of 1060. The steps count from 0 as indices but from 1 in the paths, so step 0 is
    // `essential_check_1`; `as const` keeps them as the literal types that `essentialCheck` asks
    // for.
    return [
      served(`default/${language}/signout_confirm`, 327, 344, () => signOut(language)),
      { ...card, pixels: PERMISSION_WIDTH },
      ...([0, 1, 2] as const).map((step) =>
        served(`default/${language}/essential_check_${step + 1}`, 327, 280, () => essentialCheck(step, language)),
      ),
    ];
  }),
  ...(['kr', 'us', 'th'] as const).map((country) => served(`tags/${country}/sale`, 45, 22, () => saleTag(country))),
  served('banners/kr/20230524', 345, 40, () => cardBanner()),
  served('banners/us/20231026', 345, 40, () => cardBanner()),
  served('in_app_notification/bell_noti_ok', 22, 22, () => noticeIcon('ok', 22)),
  served('in_app_notification/bell_noti_alert', 22, 22, () => noticeIcon('alert', 22)),
  ...goodParking.map((draw, place) => served(`goodparking/goodparking-${place + 1}`, 343, 186, draw)),
  ...[1000, 1500, 2000, 2500, 3000, 5000].map((amount) =>
    served(`invite_friends/credit_${amount}`, 400, 210, () => inviteCredit(amount)),
  ),
  served('default/invite_friends', 204, 180, inviteFriends),
  served('default/invite_friend', 20, 20, invitedFriend),
  served('default/invite_credit', 20, 20, () => creditTag(20)),
  ...blogPictures.map((draw, post) => served(`blog/${post + 1}`, 172, 120, draw)),
  // What the answers of the service name.
  ...LANGUAGES.flatMap((language) =>
    announcements(language).map((draw, index) =>
      served(`banners/${language}/announcement_${index + 1}`, 327, 86, draw),
    ),
  ),
  served('default/shop_logo', 80, 80, shopLogo),
  ...([1, 2] as const).map((page) => served(`banners/shop_${page}`, 360, 200, () => shopBanner(page))),
  ...[1, 2, 3, 4, 5, 6].map((place) => served(`default/parking_zone_${place}`, 320, 320, () => parkingPlace(place))),
  ...boosters.map((draw, index) => served(`default/booster_${index + 1}`, 62, 62, draw)),
  ...Object.entries(vendors).map(([vendor, draw]) => served(`default/payment_${vendor}`, 40, 40, draw)),
  served('avatars/green', 120, 120, () => avatar(GREEN[100], WHITE)),
  served('avatars/blue', 120, 120, () => avatar(tint(SUB_BLUE[100], 0.5), SUB_BLUE[200])),
  served('avatars/orange', 120, 120, () => avatar(SUB_ORANGE[100], WHITE)),
  served('avatars/navy', 120, 120, () => avatar(NAVY[700], NAVY[300])),
];
