/** Pictures that a theme of the map may have. No screen of the app shows them. */
import { ScaleSize } from '../foundation/looks/styles';
import { isValidNumber, isValidObject, isValidString, parseJson, type AnyRecord } from '../foundation/values';
import { GetAppTheme, GetCurrentTheme, GetCurrentThemeName } from '../map/rules/theme';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../script-data/mapInfo';

const rowOf = (rows: unknown, id: number): AnyRecord | undefined =>
  Array.isArray(rows) ? rows.find((row) => row?.id === id) : undefined;

const address = (base: unknown, file: unknown): string | undefined =>
  isValidString(base) && isValidString(file) ? base + file : undefined;

interface MarkerRequest {
  region_id?: number;
  modelId?: number;
  zoneId?: number;
  isDiscountScooter?: boolean;
  selected?: boolean;
}

export function GetThemeMarkerImage({ region_id, modelId, zoneId, isDiscountScooter, selected }: MarkerRequest): {
  markerUrl?: string;
  markerSize?: number;
  map_markers?: AnyRecord;
} {
  const { image_base_url: base, models = {} } = GetCurrentTheme(region_id);
  if (!isValidString(base)) return {};
  const sizes: AnyRecord = models.markers ?? {};
  const field = selected ? 'marker_image_sel' : 'marker_image_def';
  let picture: unknown;
  let size: unknown;
  if (modelId === SCOOTER_MODEL_IDS.CLUSTERED) {
    picture = sizes.clustered_marker;
    size = sizes.clustered_marker_size;
  } else if (isValidNumber(modelId)) {
    const model = rowOf(models.model_infos, modelId);
    picture = model?.[field];
    // A discounted vehicle that looked like any other would be overlooked: it has its own picture or none.
    if (model && isDiscountScooter) {
      picture = model.discount_scooter?.[field] || models.default_discount_scooter?.[field];
    }
    size = sizes.marker_size;
  } else if (isValidNumber(zoneId)) {
    const isShop = zoneId === ZONE_IDS.KIVOSTORE_ZONE || zoneId === ZONE_IDS.KIVOSTORE_PARKING_ZONE;
    picture = rowOf(models.zone_infos, zoneId)?.[field];
    size = isShop ? sizes.kivostore_spot_marker_size : sizes.parking_zone_marker_size;
  }
  const markerUrl = address(base, picture);
  return {
    markerUrl,
    markerSize: markerUrl && isValidNumber(size) ? ScaleSize(size) : undefined,
    map_markers: models.markers,
  };
}

export function GetThemeModelInfo(
  modelId: unknown,
  regionId?: number,
): { modelName: string; defaultParkingImage: string } {
  const { image_base_url: base, models } = GetCurrentTheme(regionId);
  const isModel = isValidNumber(modelId) && modelId !== SCOOTER_MODEL_IDS.CLUSTERED;
  const model = isModel ? rowOf(models?.model_infos, modelId) : undefined;
  return { modelName: model?.name ?? '', defaultParkingImage: address(base, model?.thumbnail_image) ?? '' };
}

export function GetThemeParkingZoneImage(): string | undefined {
  const entry = GetAppTheme().theme_list?.[GetCurrentThemeName() || 'default'];
  return address(entry?.image_base_url, entry?.models?.parking_zone_image);
}

/** A picture or an animation that decorates a screen. */
export function GetThemeStyle(key: string): AnyRecord | undefined {
  const { [key]: style, image_base_url: imageBaseUrl } = GetCurrentTheme();
  if (!isValidObject(style)) return undefined;
  const { apply_moderate_scale: applyScreenScale = true, lottieSource, lottieSourceUri } = style;
  const uri = address(imageBaseUrl, lottieSourceUri);
  return {
    applyScreenScale,
    imageBaseUrl,
    viewStyle: style.viewStyle,
    imageStyle: style.imageStyle,
    imageSource: style.imageSource,
    lottieSource: parseJson(lottieSource) ?? (uri && { uri }),
    lottieStyle: style.lottieStyle,
  };
}
