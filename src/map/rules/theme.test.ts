import { ScaleSize } from '../../foundation/looks/styles';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { SetLocalStorageValue } from '../../foundation/stored/records';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import {
  GetCurrentTheme,
  GetCurrentThemeName,
  GetThemeMarkerImage,
  GetThemeServiceAreaColor,
  GetThemeStyle,
  SetAppTheme,
} from './theme';

const START = Date.UTC(2031, 0, 20);
const { MAX, K, CLUSTERED } = SCOOTER_MODEL_IDS;

SetAppTheme({
  current_theme: 'plain',
  next_theme: 'winter',
  next_theme_start_date: START,
  test_next_theme: 'trial',
  test_next_theme_start_date: START - 1000,
  regions: { name_ids: { sea: [7, 8], hill: [8] } },
  theme_list: {
    plain: {
      image_base_url: 'host/',
      models: {
        markers: {
          marker_size: 40,
          clustered_marker: 'many',
          clustered_marker_size: 50,
          kivostore_spot_marker_size: 30,
        },
        model_infos: [
          {
            id: MAX,
            marker_image_def: 'max',
            marker_image_sel: 'max!',
            discount_scooter: { marker_image_def: 'max%' },
          },
          { id: K, marker_image_def: 'k' },
        ],
        zone_infos: [{ id: ZONE_IDS.KIVOSTORE_ZONE, marker_image_def: 'shop' }],
      },
      snow: { lottieSource: '{"v":"5"}', lottieSourceUri: 'snow.json' },
      rain: { lottieSource: '{', lottieSourceUri: 'rain.json' },
    },
    plain_sea: { image_base_url: 'sea/' },
    winter: { service_area_color: { trace_path: { pathColor: 'white' } } },
  },
});
SetScriptDocument({ MAP_INFO: { service_area_color: { trace_path: { pathColor: 'blue' } } } });

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  void SetLocalStorageValue('SERVER_TYPE');
  jest.useRealTimers();
});

test('the theme changes after its start date, on test servers after another one', () => {
  expect([GetCurrentThemeName(), GetThemeServiceAreaColor().trace_path.pathColor]).toEqual(['plain', 'blue']);
  void SetLocalStorageValue('SERVER_TYPE', 'staging');
  expect(GetCurrentThemeName()).toBe('trial');
  void SetLocalStorageValue('SERVER_TYPE');
  jest.setSystemTime(START + 1);
  expect([GetCurrentThemeName(), GetThemeServiceAreaColor().trace_path.pathColor]).toEqual(['winter', 'white']);
});

test('a region shows its own variant, and the theme of the others stays as it was', () => {
  expect([8, 9, '8', undefined].map((id) => GetCurrentTheme(id).image_base_url)).toEqual([
    'sea/',
    'host/',
    'host/',
    'host/',
  ]);
});

test.each<[string, Parameters<typeof GetThemeMarkerImage>[0], url?: string, size?: number]>([
  ['a vehicle', { modelId: MAX }, 'host/max', 40],
  ['a selected vehicle', { modelId: MAX, selected: true }, 'host/max!', 40],
  ['a discounted vehicle', { modelId: MAX, isDiscountScooter: true }, 'host/max%', 40],
  ['a discounted vehicle without a picture for it', { modelId: K, isDiscountScooter: true }, undefined, undefined],
  ['a cluster', { modelId: CLUSTERED }, 'host/many', 50],
  ['a shop', { zoneId: ZONE_IDS.KIVOSTORE_ZONE }, 'host/shop', 30],
])('the marker of %s', (_what, item, markerUrl, size) => {
  expect(GetThemeMarkerImage(item)).toMatchObject({ markerUrl, markerSize: size && ScaleSize(size) });
});

test('an animation comes with the theme or from its host', () => {
  expect(['snow', 'rain', 'hail'].map((key) => GetThemeStyle(key)?.lottieSource)).toEqual([
    { v: '5' },
    { uri: 'host/rain.json' },
    undefined,
  ]);
});
