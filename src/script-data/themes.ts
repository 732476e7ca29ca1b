/*
 * Builds the two map themes, `default` and `atlas`, and the settings that say which one applies
 * and when. Both start from the same list of vehicles and the same ids, then lay their own
 * markers, names and stacking order over the shared defaults. Spread order decides the result
 * throughout: a member written after a default replaces it whole, and nested objects are not
 * merged. Picture files are given by name, next to the `image_base_url` of their theme.
 */
import { IMAGE_HOST } from '../foundation/settings';
import type { ScriptRecord } from '../script/engine/types';
import { _OTHER_TEXT } from '../texts/other';

import {
  AIR_DRESSOR_MODEL,
  anchor,
  BICYCLE_IMAGES,
  CLUSTER_MODEL,
  DEF_MODEL_INFO,
  DEF_ZONE_INFO,
  pictures,
  SCOOTER_MODEL_IDS,
  ZONE_IDS,
  zoneMarker,
} from './mapInfo';

// Of a theme the map reads only its `service_area_color`, which these two do not have. They show the form of the
// document to whoever publishes another one.

const names = _OTHER_TEXT.SERVER_DATA.model_info;
/**
 * Pairs each model key with its Korean name. The cast is needed because `Object.keys` returns
 * plain strings, and `as const` keeps each pair a tuple, so that taking it apart gives a typed key
 * and not a mix of both types. A model added to the texts appears in both themes and needs an id
 * under the same key.
 */
const vehicles = (Object.keys(names) as (keyof typeof names)[]).map((key) => [key, names[key].KO] as const);

/**
 * The height is fixed at 77 and just the width follows the picture, 120 for one and 94 for the
 * other.
 */
const discountPicture = (file: string, width: number) => ({
  apply_moderate_scale: false,
  viewStyle: { width, height: 77, alignSelf: 'flex-end' },
  imageStyle: {},
  imageSource: { uri: file },
});

/**
 * `more` is spread last and wins over the defaults and over the alpha of 1. The paused location
 * relies on this to put the default alpha back.
 */
const zone = (id: number, name: string, more: ScriptRecord) => ({ id, ...DEF_ZONE_INFO, name, alpha: 1, ...more });

/**
 * Makes a marker for a holiday. Each holiday has a normal and a discount form, and the discount
 * form gets the higher `zIndex`, 11 against 1.
 */
const season = (id: number, name: string, file: string, size: number[], zIndex: number) => {
  // The order is width, height, then the anchor as fractions of the two. In `[42, 49, 23 / 42, 47
  // / 49]` the anchor is the point 23 across and 47 down. The type does not fix the length, so a
  // shorter list would pass the compiler and leave values undefined.
  const [width, height, x, y] = size;
  // The stem gives two files: `christmas` becomes `christmas_def.png` and `christmas_sel.png`, and
  // both must exist.
  const marker = zoneMarker(width, height, x, y, `${file}_def.png`, `${file}_sel.png`);
  // Starts from the zone defaults although the result is listed among the models; `name`, `marker`
  // and `zIndex` follow the spread so that they replace any default.
  return { id, ...DEF_ZONE_INFO, name, marker, zIndex };
};

/**
 * Keys that start with `BICYCLE` get their own images over the model defaults, so the prefix of a
 * new model's key decides which pictures it has.
 */
const defaultTheme = {
  image_base_url: `${IMAGE_HOST}/default/`,
  discount_scooter: discountPicture('discount_scooter.png', 120),
  discount_scooter_2: discountPicture('discount_scooter_2.png', 94),
  models: {
    markers: {},
    default_discount_scooter: {},
    model_infos: [
      ...vehicles.map(([key, name]) => ({
        id: SCOOTER_MODEL_IDS[key],
        ...DEF_MODEL_INFO,
        name,
        ...(key.startsWith('BICYCLE') && { images: BICYCLE_IMAGES }),
      })),
      CLUSTER_MODEL,
      AIR_DRESSOR_MODEL,
      season(SCOOTER_MODEL_IDS.CHRISTMAS_DEFAULT, '메리크리스마스', 'christmas', [40, 59, 19 / 40, 1], 1),
      season(SCOOTER_MODEL_IDS.CHRISTMAS_DISCOUNT, '메리크리스마스', 'christmas_discount', [43, 59, 19 / 43, 1], 11),
      season(SCOOTER_MODEL_IDS.ZUZOREDI_RAVEV_DEFAULT, '삼일절', 'zuzoredi_ravev', [42, 49, 23 / 42, 47 / 49], 1),
      season(
        SCOOTER_MODEL_IDS.ZUZOREDI_RAVEV_DISCOUNT,
        '삼일절',
        'zuzoredi_ravev_discount',
        [39, 47, 18 / 39, 45 / 47],
        11,
      ),
    ],
    zone_infos: [
      zone(ZONE_IDS.PARKING_ZONE, '주차존', {
        marker: zoneMarker(28, 35, 0.5, 1, 'zone/parking_zone.png'),
        zIndex: -2,
      }),
      zone(ZONE_IDS.PARKING_DISCOUNT_ZONE, '할인 주차존', {
        marker: zoneMarker(35, 42, 0.4, 1, 'zone/parking_discount_zone.png'),
        zIndex: -2,
      }),
      zone(ZONE_IDS.KIVOSTORE_ZONE, '키보스팟', {
        marker: { default: { width: 31, height: 31, anchor: anchor(0.5, 0) } },
        zIndex: -3,
      }),
      zone(ZONE_IDS.KIVOSTORE_PARKING_ZONE, '키보스팟 파킹존', {
        marker: { default: { width: 38, height: 31, anchor: anchor(15 / 38, 0) } },
        zIndex: -3,
      }),
      zone(ZONE_IDS.CHARGE_STATION, '무선 충전 스테이션', {
        marker: zoneMarker(28, 35, 0.5, 1, 'charge_station.png'),
        zIndex: -4,
      }),
      zone(ZONE_IDS.CHARGE_STATION_NA, '무선 충전 스테이션', {
        marker: zoneMarker(28, 35, 0.5, 1, 'charge_station_na.png'),
        zIndex: -4,
      }),
      zone(ZONE_IDS.AMOUNT_BY_SECTION, '반납금액 팝업', { zIndex: 20 }),
      zone(ZONE_IDS.CLUSTERED, '클러스터 마커', { zIndex: -2 }),
      zone(ZONE_IDS.PAUSED_LOCATION, '내 일시잠금 위치', {
        marker: zoneMarker(39, 46, 19 / 39, 45 / 46, 'zone/marker_paused_me.png'),
        zIndex: 21,
        alpha: DEF_ZONE_INFO.alpha,
      }),
    ],
  },
};

/**
 * Follows the same naming of files as the holiday markers, for a pair without size or anchor.
 */
const defAndSel = (file: string) => pictures(`${file}_def.png`, `${file}_sel.png`);

/**
 * Spread after `DEF_MODEL_INFO`, so its `marker` and `images` replace the default ones entirely.
 */
const ATLAS_MODEL_INFO = {
  id_tag: DEF_MODEL_INFO.id_tag,
  marker: {
    default: { width: 60, height: 72, anchor: anchor(0.5, 1) },
    normal: defAndSel('def_marker'),
    discount: defAndSel('discount_marker'),
  },
  images: { default_image: 'undefined' },
};

/**
 * Without a file the `normal` key is left out, as for the discount parking zone. Two zones share
 * the pictures of `def_kivoplace_zone`.
 */
const atlasZone = (id: number, name: string, file?: string) => ({
  id,
  name,
  ...DEF_ZONE_INFO,
  ...(file && { normal: defAndSel(file) }),
});

/**
 * Takes just the key from each vehicle pair, so these entries set no Korean name of their own,
 * unlike those of the default theme.
 */
const atlasTheme = {
  image_base_url: `${IMAGE_HOST}/atlas/`,
  models: {
    markers: {},
    default_discount_scooter: {},
    model_infos: [
      ...vehicles.map(([key]) => ({ id: SCOOTER_MODEL_IDS[key], ...DEF_MODEL_INFO, ...ATLAS_MODEL_INFO })),
      {
        ...DEF_MODEL_INFO,
        id: SCOOTER_MODEL_IDS.CLUSTERED,
        name: CLUSTER_MODEL.name,
        caption: { color: '#000000', textSize: 14, offset: 0 },
        zIndex: -11,
      },
      { ...DEF_MODEL_INFO, id: SCOOTER_MODEL_IDS.AIR_DRESSOR, name: AIR_DRESSOR_MODEL.name },
    ],
    zone_infos: [
      atlasZone(ZONE_IDS.PARKING_ZONE, '주차존', 'def_zone'),
      atlasZone(ZONE_IDS.PARKING_DISCOUNT_ZONE, '할인 주차존'),
      atlasZone(ZONE_IDS.KIVOSTORE_ZONE, '키보스팟', 'def_kivoplace'),
      atlasZone(ZONE_IDS.KIVOSTORE_PARKING_ZONE, '키보스팟 파킹존', 'def_kivoplace_zone'),
      atlasZone(ZONE_IDS.CHARGE_STATION, '무선 충전 스테이션', 'def_kivoplace_zone'),
      atlasZone(ZONE_IDS.AMOUNT_BY_SECTION, '반납금액 팝업'),
      atlasZone(ZONE_IDS.CLUSTERED, '클러스터 마커'),
    ],
  },
};

/**
 * Months count from zero in `Date.UTC`, so the 0 is January. The result is in milliseconds and
 * marks midnight in UTC, which is nine in the morning in Korea.
 */
const SWITCH_DATE = Date.UTC(2031, 0, 20);

/**
 * Theme names here must be keys of `theme_list`. The current and the next theme are both
 * `default`, so reaching the start date changes nothing until `next_theme` names another one;
 * `atlas` is listed but not chosen.
 */
export const APP_THEME = {
  current_theme: 'default',
  next_theme: 'default',
  next_theme_start_date: SWITCH_DATE,
  regions: {},
  test_next_theme: 'default',
  test_next_theme_start_date: SWITCH_DATE,
  theme_list: { default: defaultTheme, atlas: atlasTheme },
};
