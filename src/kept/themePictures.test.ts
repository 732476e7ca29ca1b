import { ScaleSize } from '../foundation/looks/styles';
import { SetAppTheme } from '../map/rules/theme';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../script-data/mapInfo';
import { GetThemeMarkerImage, GetThemeStyle } from './themePictures';

const { MAX, K, CLUSTERED } = SCOOTER_MODEL_IDS;

SetAppTheme({
  current_theme: 'plain',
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
  },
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
