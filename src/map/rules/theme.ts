/**
 * The look that the operator gives the map for a season: colours of the areas, pictures of markers and vehicles. It changes
 * by itself on its start date, and a region may have a variant of its own.
 */
import { RELEASED_SERVER, StoredServerType } from '../../foundation/backend';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidNumber, isValidObject, isValidString, parseJson, type AnyRecord } from '../../foundation/values';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import { APP_THEME } from '../../script-data/themes';
import { MergeScript } from '../../script/engine/copy';
import { ParseValueFromData } from '../../script/engine/functions';

export interface AppTheme {
  current_theme?: string;
  next_theme?: string;
  /** Milliseconds since 1970. */
  next_theme_start_date?: number;
  /** These two count on test servers. */
  test_next_theme?: string;
  test_next_theme_start_date?: number;
  /** Ids of the service regions by the ending of their variant's name. */
  regions?: { name_ids?: Record<string, number[]> };
  theme_list?: Record<string, AnyRecord>;
}

let theme: AppTheme = APP_THEME;
const merged = new Map<string, AnyRecord>();

export const GetAppTheme = (): AppTheme => theme;

/** Entries that were read before keep their look until the app starts anew. */
export function SetAppTheme(next: AppTheme): void {
  theme = next;
}

export function GetCurrentThemeName(): string | undefined {
  const isReleased = StoredServerType() === RELEASED_SERVER;
  const start = isReleased ? theme.next_theme_start_date : theme.test_next_theme_start_date;
  if (!start || Date.now() <= start) return theme.current_theme;
  return isReleased ? theme.next_theme : theme.test_next_theme;
}

const themeName = () => GetCurrentThemeName() || 'default';

/** The entry in force, laid over with the variant of the region. */
export function GetCurrentTheme(regionId?: unknown): AnyRecord {
  const variants = Object.entries(theme.regions?.name_ids ?? {});
  const variant = isValidNumber(regionId) ? variants.find(([, ids]) => ids.includes(regionId)) : undefined;
  const name = themeName();
  const key = variant ? `${name}_${variant[0]}` : name;
  const held = merged.get(key);
  if (held) return held;
  const entry: AnyRecord = {};
  MergeScript(entry, theme.theme_list?.[name]);
  if (variant) MergeScript(entry, theme.theme_list?.[key]);
  ParseValueFromData({ script: entry });
  entry.parsedValue = true;
  merged.set(key, entry);
  return entry;
}

export const GetThemeServiceAreaColor = (): AnyRecord =>
  GetCurrentTheme().service_area_color ?? GetScriptData('MAP_INFO', 'service_area_color') ?? {};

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
  const entry = theme.theme_list?.[themeName()];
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
