/*
 * Holds the map's local data: ids, marker looks, zoom limits, filters and area colours, gathered
 * in LOCAL_MAP_INFO. Model rows are made from a key, the shared defaults and a few replacements,
 * while zone rows are mostly written out. Spreads are shallow throughout, so a row that names
 * marker or images replaces the whole default object and not single fields of it. The ids tie the
 * parts together, as they also serve as keys in the size and description tables.
 */
import type { ScriptRecord } from '../script/engine/types';
import { t } from '../texts/leaf';

import { picture, text } from './vocabulary';

// Pictures without a host lie in the folder "default/" of the image host. The text "undefined" means that no picture is
// named, so that the map chooses one; a real `undefined` would be lost when the document is stored.

/** Markers with a greater id cannot be selected by a tap. */
export const UNTOUCHABLE_MARKER_ID = 1000000;
export const CUSTOM_MARKER_ID = 10000;

/**
 * Model and zone ids are separate sets that overlap: 3 is AIR_DRESSOR here and
 * KIVOSTORE_PARKING_ZONE among the zones, and 10 is both MAX and CHARGE_STATION. An id therefore
 * means nothing without knowing which set it comes from. MAP_CENTER lies above
 * UNTOUCHABLE_MARKER_ID on purpose of that rule, the other models below it.
 */
export const SCOOTER_MODEL_IDS = {
  ES4: 9,
  MAX: 10,
  MAXPro: 11,
  K: 12,
  MAXPlus: 13,
  MAXPlusX: 19,
  K2: 16,
  BICYCLE_KIVO: 17,
  BICYCLE_SEGWAY: 18,
  CLUSTERED: 1000,
  AIR_DRESSOR: 3,
  MAP_CENTER: 1000100,
  CHRISTMAS_DEFAULT: 10001,
  CHRISTMAS_DISCOUNT: 10002,
  ZUZOREDI_RAVEV_DEFAULT: 10003,
  ZUZOREDI_RAVEV_DISCOUNT: 10004,
};

/**
 * Every zone here has its row in ZONE_INFOS, so a new id needs one too. PAUSED_LOCATION is the one
 * zone above UNTOUCHABLE_MARKER_ID; 820629 and 820630 still lie below it.
 */
export const ZONE_IDS = {
  PARKING_ZONE: 820629,
  PARKING_DISCOUNT_ZONE: 1,
  KIVOSTORE_ZONE: 2,
  KIVOSTORE_PARKING_ZONE: 3,
  CHARGE_STATION: 10,
  CHARGE_STATION_NA: 11,
  AMOUNT_BY_SECTION: 820630,
  CLUSTERED: 2000,
  PAUSED_LOCATION: 1000200,
};

/**
 * Without a second file the selected marker keeps the normal picture.
 */
export const pictures = (def: string, sel = def) => ({ def: { image: def }, sel: { image: sel } });
/**
 * Fractions of the marker's size, not pixels. On a marker 46 high, 45 / 46 puts the map point 45
 * units down, one above the lower edge; if a height changes, its fraction must change with it.
 */
export const anchor = (x: number, y: number) => ({ x, y });

const NO_PICTURES = pictures('undefined');
const NO_TAG_COLORS = { text_color: 'undefined', back_color: 'undefined' };

/** What every vehicle model has unless its row says otherwise. */
export const DEF_MODEL_INFO = {
  id_tag: NO_TAG_COLORS,
  marker: {
    default: { width: 38, height: 46, anchor: anchor(0.5, 45 / 46) },
    normal: { useWebImage: true, ...NO_PICTURES },
    paused: {
      width: 39,
      height: 46,
      anchor: anchor(19 / 39, 45 / 46),
      ...pictures('zone/marker_paused_other.png', 'undefined'),
      zIndex: 5,
    },
    discount: { useWebImage: true, width: 40, height: 47, anchor: anchor(0.5, 45 / 47), ...NO_PICTURES, zIndex: 10 },
  },
  images: { default_image: picture('/default/default_sct.png') },
  name: { SELECT_LOCALE: { ...t('키보', 'Kivo', 'Kivo'), US: 'Kivo' } },
};

/**
 * Two zone rows spread this. CHARGE_STATION_NA sets its own zIndex and alpha, while
 * PAUSED_LOCATION sets zIndex 21 and keeps alpha 0.5. Both replace marker as a whole, so the
 * normal pictures given here do not reach them.
 */
export const DEF_ZONE_INFO = {
  id_tag: NO_TAG_COLORS,
  marker: { default: { width: 44, height: 44, anchor: anchor(0.5, 1) }, normal: NO_PICTURES },
  images: { default_image: 'undefined' },
  zIndex: -1,
  alpha: 0.5,
};

type ModelKey = keyof typeof SCOOTER_MODEL_IDS;

/**
 * Feeds the model rows as well as filter_types, so a key added here gets a row and joins the
 * filter at once. The satisfies check rejects a key without an id, yet keeps the exact key type
 * that model() asks for.
 */
const KICK_SCOOTERS = ['ES4', 'MAX', 'MAXPro', 'K', 'K2', 'MAXPlus', 'MAXPlusX'] satisfies ModelKey[];
const BICYCLES = ['BICYCLE_KIVO', 'BICYCLE_SEGWAY'] satisfies ModelKey[];

export const BICYCLE_IMAGES = { default_image: picture('/default/default_byc.png') };

/**
 * The name comes last and so wins over the default name and over one in more. For K2 with type SCT
 * the row has id 16, the default marker and images, and the text at SERVER_DATA^model_info^K2.
 */
const model = (key: ModelKey, more: ScriptRecord) => ({
  id: SCOOTER_MODEL_IDS[key],
  ...DEF_MODEL_INFO,
  ...more,
  name: text(`SERVER_DATA^model_info^${key}`),
});

/**
 * Takes nothing from DEF_MODEL_INFO: it has no type and names no picture, but is drawn from
 * colours. Its anchor is the centre, as a cluster has no tip that points at a place. The width of
 * 40 matches the scooter size given for this id in marker_sizes.
 */
export const CLUSTER_MODEL = {
  id: SCOOTER_MODEL_IDS.CLUSTERED,
  name: '클러스터 마커',
  caption: { color: '#ffffff', haloColor: 'transparent', textSize: 14, offset: -30 },
  zIndex: -1,
  marker: {
    default: {
      width: 40,
      height: 40,
      anchor: anchor(0.5, 0.5),
      style: { backgroundColor: '#2C9E4B', borderColor: '#2C9E4B' },
    },
  },
};

export const AIR_DRESSOR_MODEL = { id: SCOOTER_MODEL_IDS.AIR_DRESSOR, name: '에어드레서', is_kivoter_life: true };

/**
 * The last two rows are added by hand and stand in neither key list, so filter_types does not
 * contain their ids.
 */
const MODEL_INFOS = [
  ...KICK_SCOOTERS.map((key) => model(key, { type: 'SCT' })),
  ...BICYCLES.map((key) => model(key, { type: 'BYC', images: BICYCLE_IMAGES })),
  CLUSTER_MODEL,
  AIR_DRESSOR_MODEL,
];

/** The marker of a zone: its size, the point that stands on the map, and its picture. */
export const zoneMarker = (width: number, height: number, x: number, y: number, file: string, sel = file) => ({
  default: { width, height, anchor: anchor(x, y), ...pictures(file, sel) },
});

/**
 * The zIndex values rank the zones against each other: the paused location (21) lies over stores
 * and stations (20), these over parking zones (10), then clusters (5) and the unavailable station
 * (-4). The wide markers are anchored off centre: the discount one is 36 wide with its point at
 * 14, half the width of the plain 28-wide parking marker, so the extra part hangs over to the
 * right.
 */
const ZONE_INFOS = [
  {
    id: ZONE_IDS.PARKING_ZONE,
    name: '주차존',
    marker: zoneMarker(28, 37, 0.5, 1, 'zone/parking_zone.png'),
    zIndex: 10,
  },
  {
    id: ZONE_IDS.PARKING_DISCOUNT_ZONE,
    name: '할인 주차존',
    marker: zoneMarker(36, 45, 14 / 36, 1, 'zone/parking_discount_zone.png'),
    zIndex: 10,
  },
  {
    id: ZONE_IDS.KIVOSTORE_ZONE,
    name: '키보스팟',
    marker: zoneMarker(31, 31, 0.5, 0, 'charge_station.png'),
    zIndex: 20,
    popupComponent: 'KivostoreSpotPopup',
  },
  {
    id: ZONE_IDS.KIVOSTORE_PARKING_ZONE,
    name: '키보스팟 파킹존',
    marker: zoneMarker(38, 31, 15 / 38, 0, 'marker_kivoplace_parking.png'),
    zIndex: 20,
    popupComponent: 'KivostoreSpotPopup',
  },
  {
    id: ZONE_IDS.CHARGE_STATION,
    name: '무선 충전 스테이션',
    marker: zoneMarker(28, 35, 0.5, 1, 'charge_station.png'),
    zIndex: 20,
  },
  {
    ...DEF_ZONE_INFO,
    id: ZONE_IDS.CHARGE_STATION_NA,
    name: '무선 충전 스테이션',
    marker: zoneMarker(28, 35, 0.5, 1, 'charge_station_na.png'),
    zIndex: -4,
    alpha: 1,
  },
  { id: ZONE_IDS.AMOUNT_BY_SECTION, name: '반납금액 팝업', zIndex: 20 },
  { id: ZONE_IDS.CLUSTERED, name: '클러스터 마커', zIndex: 5 },
  {
    id: ZONE_IDS.PAUSED_LOCATION,
    name: '일시잠금 위치',
    ...DEF_ZONE_INFO,
    marker: zoneMarker(39, 46, 19 / 39, 45 / 46, 'zone/marker_paused_me.png'),
    zIndex: 21,
  },
];

/** Carried for the shape of the document; no screen reads it. */
export const SCOOTER_MODEL_DATAS = {
  default: { sheet_essential_images: [] },
  [SCOOTER_MODEL_IDS.AIR_DRESSOR]: {
    card_description: {
      text: '외출 후 옷에 밴 냄새와 먼지를\n간편하게 관리해 주는 의류관리기예요',
      style: { fontSize: 12, height: 32, fontWeight: '300' },
    },
    sheet_essential_images: [],
  },
};

/**
 * Fill first, then border. Both are strings, so the compiler does not notice when they are
 * swapped.
 */
const area = (backgroundColor: string, borderColor: string, borderWidth: number) => ({
  backgroundColor,
  borderColor,
  borderWidth,
});

/**
 * In dummy_data, bounds is JSON text and not an array. Its points give longitude before latitude,
 * and the first point is repeated at the end to close the ring. The four northeast and southwest
 * numbers are the largest and smallest coordinates of that ring, so they must be worked out again
 * when a point moves.
 */
export const LOCAL_MAP_INFO = {
  map_info: {
    markers: {
      cluster_max_zoom: 13,
      cluster_radius: 80,
      cluster_distance: 2500,
      cluster_number: 50,
      hide_marker_alpha: 1,
      loading_gap: 1000,
      marker_size: 44,
      show_parking_zone_toggle_button: false,
      marker_image_path: '',
      marker_sizes: {
        scooter: { default: 44, [SCOOTER_MODEL_IDS.CLUSTERED]: 40 },
        zone: {
          default: 40,
          [ZONE_IDS.KIVOSTORE_ZONE]: 44,
          [ZONE_IDS.KIVOSTORE_PARKING_ZONE]: 44,
          [ZONE_IDS.CHARGE_STATION]: 44,
          [ZONE_IDS.AMOUNT_BY_SECTION]: 44,
          [ZONE_IDS.CLUSTERED]: 44,
        },
      },
    },
    default_zoom_level: 16,
    max_zoom_marker_showing: 12,
    max_zoom_marker_unselect: 10,
    min_zoom_level: 12,
    max_zoom_level: 18,
    min_zoom_service_zone: 10,
    min_zoom_inner_service_zone: 14,
    min_zoom_no_parking_zone: 14,
    min_zoom_geo_fence_area: 10,
    update_duration: 3000,
    use_map_select_menu: false,
  },
  model_infos: MODEL_INFOS,
  filter_types: {
    sct: KICK_SCOOTERS.map((key) => SCOOTER_MODEL_IDS[key]),
    byc: BICYCLES.map((key) => SCOOTER_MODEL_IDS[key]),
  },
  filter_button: { auto_close_timer_duration: 2000, filtered_opacity: 0.5 },
  service_area_color: {
    service_area: {
      outer_zone: area('rgba(37,64,53,0.8)', '#45AF73', 3),
      inner_zone: area('rgba(0, 24, 10, 0.15)', '#9E9E9E', 1),
    },
    no_parking_zone: area('rgba(227, 81, 65, 0.6)', '#E53935', 1),
    trace_path: { pathColor: 'rgba(51, 114, 223, 1)', pathBorder: 'rgba(27, 72, 150, 1)', pathWidth: 8 },
    geo_fence_area: {
      no_ride_zone: area('rgba(255, 200, 58, 0.45)', '#88AC20', 1),
      slow_zone: area('rgba(200, 255, 58, 0.45)', '#88AC20', 1),
      dummy_data: [
        {
          id: 'geo_fence_1',
          zone_type: 'no_ride_zone',
          bounds:
            '[[-96.798118,32.776464],[-96.796175,32.776913],[-96.796405,32.777723],[-96.798356,32.777274],[-96.798118,32.776464]]',
          northeast_lat: 32.777723,
          northeast_lng: -96.796175,
          southwest_lat: 32.776464,
          southwest_lng: -96.798356,
        },
        {
          id: 'geo_fence_2',
          zone_type: 'slow_zone',
          bounds:
            '[[-96.798076, 32.776341],[-96.796129, 32.776778],[-96.796175, 32.776913],[-96.798118, 32.776464],[-96.798076, 32.776341]]',
          northeast_lat: 32.776913,
          northeast_lng: -96.796129,
          southwest_lat: 32.776341,
          southwest_lng: -96.798118,
        },
      ],
    },
  },
  zone_infos: ZONE_INFOS,
  loading_text: text('APP_COMMON^MESSAGE^LOADING_KIVOTERS'),
};
