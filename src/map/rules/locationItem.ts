/**
 * What stands on the map: a vehicle, a zone, or a cluster of several. Every record that arrives is completed once, in
 * place, so that markers, cards, scanner and ride all read the same fields.
 */
import { CARE_SELECTOR_KEY } from '../../api/operatingOptions';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetScriptData } from '../../foundation/scriptDocument';
import { IMAGE_HOST } from '../../foundation/settings';
import {
  getValidObject,
  isRecord,
  isValidLocation,
  isValidNumber,
  isValidString,
  MergeObject,
  type AnyRecord,
} from '../../foundation/values';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import type { LocationItem, MarkerStatus } from '../types';

const SUMMARY = [
  'modelName',
  'modelId',
  'zoneName',
  'zoneId',
  'defaultParkingImage',
  'isDiscountScooter',
  'isOdoMeterScooter',
] as const;

export type LocationItemInfo = Pick<LocationItem, (typeof SUMMARY)[number]>;

/** Completes a record that has not been completed yet, and tells what it is. A copy made later keeps the mark. */
export function GetLocationItemInfo(item: LocationItem): LocationItemInfo;
export function GetLocationItemInfo(item: LocationItem | null | undefined): LocationItemInfo | undefined;
export function GetLocationItemInfo(item: LocationItem | null | undefined): LocationItemInfo | undefined {
  if (!isRecord(item)) return undefined;
  if (item.appliedTheme !== true) complete(item);
  return Object.fromEntries(SUMMARY.map((name) => [name, item[name]]));
}

/** Some answers carry numbers as text. */
export function numberOf(value: unknown): number | undefined {
  const number = isValidString(value) ? Number.parseFloat(value) : value;
  return isValidNumber(number) ? number : undefined;
}

function complete(item: LocationItem): void {
  const { model_info: model, zone_info: zone } = item;
  Object.assign(item, {
    appliedTheme: true,
    image_base_url: `${IMAGE_HOST}/default/`,
    isDiscountScooter: false,
    isOdoMeterScooter: getValidObject(item, 'rate_system', 'type') === 'odometer',
    ...(isRecord(model) ? vehicleFields(item, model) : isRecord(zone) && zoneFields(zone)),
  });
  const location = { latitude: numberOf(item.lat), longitude: numberOf(item.lng) };
  if (!isValidLocation(item.location) && isValidLocation(location)) item.location = location;
}

/** All records of a kind share what stands inside its row: change a copy. */
function addRow(info: AnyRecord, table: 'model_infos' | 'zone_infos'): void {
  if (!isValidNumber(info.id)) return;
  const rows = GetScriptData<AnyRecord[]>('MAP_INFO', table);
  MergeObject(info, Array.isArray(rows) ? rows.find((row) => row?.id === info.id) : undefined);
}

/** The text "undefined" stands for no picture. */
function defaultImage(info: AnyRecord): string | undefined {
  const image = getValidObject(info, 'images', 'default_image');
  return isValidString(image) && image !== 'undefined' ? image : undefined;
}

const { MAX, MAXPro, MAXPlus, MAXPlusX } = SCOOTER_MODEL_IDS;
const LARGE_MODELS = new Set<unknown>([MAX, MAXPro, MAXPlus, MAXPlusX]);

const STATUS = new Map<unknown, MarkerStatus>([
  ['RIDING', 'riding'],
  ['PAUSE', 'paused'],
  ['REPAIR', 'repair'],
]);

function vehicleFields(item: LocationItem, model: AnyRecord): Partial<LocationItem> {
  // The service may name a single vehicle, which says more than the name of its model.
  const ownName = item.modelName || model.name;
  addRow(model, 'model_infos');
  const isDiscountScooter = item.is_discount_scooter === true;
  const plans = getValidObject(item, 'riding_selector', CARE_SELECTOR_KEY, 'data');
  const transferPlan = Array.isArray(plans) ? plans.find((plan) => plan?.is_transfer_plan === true) : undefined;
  return {
    modelId: model.id,
    modelName: ownName || model.name,
    defaultParkingImage: defaultImage(model) ?? APP_IMAGES[LARGE_MODELS.has(model.id) ? 'KIVOTER_PRO' : 'KIVOTER'],
    isDiscountScooter,
    isTransferScooter: transferPlan !== undefined,
    default_insurance_plan_id: transferPlan?.id ?? 0,
    marker_status: STATUS.get(item.kivoter_status) ?? (isDiscountScooter ? 'discount' : 'normal'),
  };
}

function zoneFields(zone: AnyRecord): Partial<LocationItem> {
  addRow(zone, 'zone_infos');
  const packaged = zone.id === ZONE_IDS.PARKING_ZONE ? undefined : APP_IMAGES.MAP_MARKER_PARKING;
  return { zoneId: zone.id, zoneName: zone.name, defaultParkingImage: defaultImage(zone) ?? packaged };
}
