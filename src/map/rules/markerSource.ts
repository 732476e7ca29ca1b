/** Which picture stands for an item on the map, how large it is, and what it lies above. */
import { AddAppLog } from '../../foundation/appLog';
import { APP_IMAGES, type PackagedImage } from '../../foundation/looks/images';
import { CloneScript, isValidString } from '../../foundation/values';
import { anchor, CLUSTER_MODEL, DEF_MODEL_INFO, SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import { MergeScript } from '../../script/engine/copy';
import type { LocationItem, MarkerLook } from '../types';
import { GetLocationItemInfo, numberOf } from './locationItem';

export interface MarkerSource {
  zIndex: number;
  marker: MarkerLook & { image?: PackagedImage | { uri: string } };
}

const { BICYCLE_KIVO, BICYCLE_SEGWAY, CLUSTERED, ZUZOREDI_RAVEV_DEFAULT } = SCOOTER_MODEL_IDS;

/** Above a number, not at it: the bars of the vehicle's card count differently. */
function levelOf(battery = 0): number {
  // A battery of 85 gives level 3 and one of 86 gives level 4; an unknown one counts as 0 and ends
  // at level 1.
  if (battery > 85) return 4;
  if (battery > 50) return 3;
  return battery > 30 ? 2 : 1;
}

type Variant = 'sel' | 'dis' | 'def';

/**
 * Gives a path below the item's `image_base_url` when the pictures are on the host, else a
 * packaged picture. A bicycle at 60 percent with the variant "def" gets
 * `byc/marker_normal_level_3_def.png` or `MAP_MARKER_BYC_NORMAL_LEVEL_3_DEF`.
 */
function vehiclePicture(item: LocationItem, isOnHost: boolean, variant: Variant): string | PackagedImage | undefined {
  const { modelId, marker_status: status = 'normal' } = item;
  if (modelId === CLUSTERED) return APP_IMAGES.MAP_MARKER_CLUSTER;
  const isBicycle = modelId === BICYCLE_KIVO || modelId === BICYCLE_SEGWAY;
  const battery = numberOf(item.battery);
  const hasLevels = status === 'normal' || status === 'discount';
  if (isOnHost) {
    // A status without levels takes level 4 whatever the battery holds, so the host needs one
    // picture per variant for it.
    return `${isBicycle ? 'byc' : 'sct'}/marker_${status}_level_${hasLevels ? levelOf(battery) : 4}_${variant}.png`;
  }
  // Unlike the host's pictures, the packaged ones need a known battery, even for a paused vehicle.
  if (battery === undefined) return undefined;
  if (status === 'paused') return APP_IMAGES.MAP_MARKER_PAUSED;
  if (!hasLevels) return undefined;
  const name = `${isBicycle ? 'BYC_' : ''}${status}_LEVEL_${levelOf(battery)}_${variant}`.toUpperCase();
  // The name is put together at run time, so a status or level without a packaged picture yields
  // undefined instead of a type error.
  return (APP_IMAGES as Record<string, PackagedImage>)[`MAP_MARKER_${name}`];
}

/**
 * A zone id that is not listed here gets `MAP_PARKING_ZONE` in GetMarkerSource.
 */
const ZONE_PICTURES = new Map<number, PackagedImage>([
  [ZONE_IDS.AMOUNT_BY_SECTION, APP_IMAGES.MAP_MARKER_PRICE_HOLDER],
  [ZONE_IDS.KIVOSTORE_ZONE, APP_IMAGES.MAP_MARKER_KIVOPLACE],
  [ZONE_IDS.KIVOSTORE_PARKING_ZONE, APP_IMAGES.MAP_MARKER_KIVOPLACE_PARKING],
  [ZONE_IDS.PARKING_DISCOUNT_ZONE, APP_IMAGES.MAP_PARKING_DISCOUNT_ZONE],
  [ZONE_IDS.PAUSED_LOCATION, APP_IMAGES.MAP_MARKER_PAUSED_LOCATION],
]);

const ZONE_LOOK: MarkerLook = { width: 28, height: 37, anchor: anchor(0.5, 1) };
const ZONE_LOOKS = new Map<number, MarkerLook>([
  [ZONE_IDS.AMOUNT_BY_SECTION, { width: 64, height: 40, anchor: anchor(0.5, 1) }],
  [ZONE_IDS.CLUSTERED, CLUSTER_MODEL.marker.default],
]);

/** Stands in for what the script document does not size, such as a new model: nobody finds a vehicle of no size. */
const standardLook = (zoneId?: number): MarkerLook =>
  zoneId === undefined ? DEF_MODEL_INFO.marker.default : (ZONE_LOOKS.get(zoneId) ?? ZONE_LOOK);

/** `disabled` dims a vehicle that the rider has filtered out. Without an `image` the item does not show. */
export function GetMarkerSource(locationItem: LocationItem, selected = false, disabled = true): MarkerSource {
  // Its result is dropped: it is called for what it does to the item, so it has to come before the
  // fields are read.
  GetLocationItemInfo(locationItem);
  const { modelId, zoneId, marker_status, model_info, zone_info } = locationItem;
  const looks = (zoneId && zoneId > 0 ? zone_info : model_info)?.marker;
  // The merge below writes into this object; without the copy, the look of one status would stay
  // in the shared default.
  const marker: MarkerLook = CloneScript(looks?.default) ?? {};
  if (marker_status) MergeScript(marker, looks?.[marker_status]);

  // A picture named in the script data goes before all others; it knows no dimmed form, so
  // `disabled` has no effect on it.
  let image: string | PackagedImage | undefined = marker[selected ? 'sel' : 'def']?.image;
  if (modelId === ZUZOREDI_RAVEV_DEFAULT) {
    AddAppLog('ZUZOREDI_RAVEV_DEFAULT', JSON.stringify(marker));
    AddAppLog('ZUZOREDI_RAVEV_DEFAULT appliedIcon = ', String(image));
  }
  const variant = selected ? 'sel' : disabled ? 'dis' : 'def';
  image ||= vehiclePicture(locationItem, marker.useWebImage === true, variant);
  // An item without a zone id may end up with no picture here, while one with a zone id gets at
  // least the general one.
  if (!image && zoneId !== undefined) image = ZONE_PICTURES.get(zoneId) ?? APP_IMAGES.MAP_PARKING_ZONE;

  // The model's order goes before the zone's. With 5 there, 2 in the marker and the item selected,
  // the sum is 5 + 10 + 2 = 17.
  const ownOrder = model_info?.zIndex ?? zone_info?.zIndex ?? 0;
  // Later spreads win: the standard look fills only the gaps of the marker, and the image found
  // above replaces the marker's own.
  return {
    zIndex: ownOrder + (selected ? 10 : 0) + (marker.zIndex ?? 0),
    marker: {
      ...standardLook(zoneId),
      ...marker,
      image: isValidString(image) ? { uri: `${locationItem.image_base_url}${image}` } : image || undefined,
    },
  };
}
