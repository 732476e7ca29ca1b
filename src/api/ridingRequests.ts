/** Requests of the map and of rides. Each takes its inputs and the callbacks `successed` and `failed` in one record. */
import { DEFAULT_LOCATION, type Bounds } from '../foundation/place/geo';
import { GetCurrentLocation } from '../foundation/place/location';
import { cacheOrder } from '../foundation/rideStore';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { isValidFunction, isValidLocation, isValidNumber, isValidObject, isValidString } from '../foundation/values';
import { PHOTOS_TIMEOUT, VEHICLE_TIMEOUT } from './agreed';
import type { Answers } from './answers';
import { define, latLng, page, picture, request, type Callbacks, type Paged, type Position } from './define';
import { fillAddress } from './endpoints';
import { ERROR_CODE, type ResponseCheckResult } from './errors';
import { GetAPIServerInfo } from './gateway';
import { COUPON_SELECTOR_KEY, GetCurOperatingOption, ResetCurOperatingOption } from './operatingOptions';

let ridingLocation: () => Position | undefined = GetCurrentLocation;

/** Riding hands in the position of the running ride, which is fresher than the last one that the app accepted. */
export function SetRidingLocationFn(read: typeof ridingLocation): void {
  ridingLocation = read;
}

const needsLocation = ({ location }: { location?: Position }) =>
  isValidLocation(location)
    ? undefined
    : { errCode: ERROR_CODE.INVALID_LOCATION, message: '위치정보가 올바르지 않습니다' };

type InBounds = { bounds?: Partial<Bounds> };
const bounds = (input: InBounds) => ({ ...input.bounds });

// Map

export const GET_MARKER_LIST_IN_BOUND = define<
  InBounds & { filter_type?: string; cluster_distance?: number; cluster_number?: number; battery?: number }
>()({
  name: 'GET_MARKER_LIST_IN_BOUND',
  params: ({ bounds: area = {}, filter_type, cluster_distance = 2500, cluster_number = 50, battery }) => ({
    ...area,
    filter_type,
    cluster_distance,
    cluster_number,
    battery,
  }),
});

export const GET_MARKER_DETAILS = define<{ scooter_number?: string }>()({
  name: 'GET_MARKER_DETAILS',
  useToken: true,
  path: ({ scooter_number }) => [scooter_number],
});

export const GET_ALL_SERVICE_ZONE_WITH_BOUNDS = define<InBounds>()({
  name: 'GET_ALL_SERVICE_ZONE_WITH_BOUNDS',
  params: bounds,
});

/** Resolves with the zone file of a country, or null; it rejects when the transfer breaks. */
export async function FETCH_CLOUD_ALL_SERVICE_ZONE(countryCode: string): Promise<any> {
  const functionName = 'FETCH_CLOUD_ALL_SERVICE_ZONE';
  const { RequestFunction, endPoint = '' } = GetAPIServerInfo(functionName);
  const address = fillAddress(endPoint, [countryCode]);
  return address ? RequestFunction?.({ functionName, endPoint: address }) : undefined;
}

export async function CHECK_ALL_SERVICE_ZONE({ lastUpdateDate = 0 }: { lastUpdateDate?: number } = {}): Promise<
  ResponseCheckResult | undefined
> {
  const functionName = 'CHECK_ALL_SERVICE_ZONE';
  const { RequestFunction, endPoint } = GetAPIServerInfo(functionName);
  if (!endPoint) return undefined;
  return RequestFunction?.({ functionName, endPoint, params: { lastUpdateDate }, awaitFunction: true });
}

export const GET_NO_PARKING_ZONE = define()({ name: 'GET_NO_PARKING_ZONE' });

export const GET_NO_PARKING_ZONE_IN_COORDS = define<InBounds>()({
  name: 'GET_NO_PARKING_ZONE_IN_COORDS',
  params: bounds,
});

export const GET_SERVICE_REGION = define()({ name: 'GET_SERVICE_REGION' });

export const GET_VEHICLE_LIST_IN_BOUND = define<InBounds>()({ name: 'GET_VEHICLE_LIST_IN_BOUND', params: bounds });

export const GET_POSITION_INFO = define<{ location?: Position }>()({
  name: 'GET_POSITION_INFO',
  useToken: true,
  refuse: needsLocation,
  params: ({ location }) => latLng(location),
});

// Vehicle and ride

export const GET_VEHICLE_INFO = define<{
  vehicleNumber?: string;
  otp?: string;
  location?: Position;
  needServiceZone?: boolean;
}>()({
  name: 'GET_VEHICLE_INFO',
  useToken: true,
  path: ({ vehicleNumber }) => [vehicleNumber],
  params: ({ otp, location, needServiceZone }) => ({
    otp,
    ...latLng(location),
    need_service_zone: needServiceZone === true,
  }),
});

export const GET_BLE_CONNECTION_INFO = define<{ vehicleNumber?: string; otp?: string }>()({
  name: 'GET_BLE_CONNECTION_INFO',
  useToken: true,
  path: ({ vehicleNumber }) => [vehicleNumber],
  params: ({ otp }) => ({ otp }),
});

type RequestType = { iot_request_type?: 'api' | 'ble' };

/** How a vehicle can have been found. */
export const isScanType = (type: unknown): type is string => type === 'qr' || type === 'number' || type === 'nfc';

/** With another scan type nothing is sent and nobody called. A started ride stands in the cache before the callback. */
export function START_RIDING({
  vehicleNumber,
  scanType,
  license_allow = 1,
  default_insurance_plan_id = 0,
  iot_request_type = 'api',
  additional_fees,
  parking_evaluate,
  riding_selector_ids,
  successed,
  failed,
}: RequestType & {
  vehicleNumber?: string;
  scanType?: string;
  license_allow?: number;
  additional_fees?: string;
  parking_evaluate?: number;
  riding_selector_ids?: string;
  default_insurance_plan_id?: number;
} & Callbacks<Answers['START_RIDING']>): Promise<any> {
  const name = iot_request_type === 'ble' ? 'START_RIDING_BLE' : 'START_RIDING';
  if (!isScanType(scanType)) {
    GetAPIServerInfo(name, failed);
    return Promise.resolve();
  }
  const params = {
    scooter_number: vehicleNumber,
    scan_type: scanType,
    license_allow,
    additional_fees,
    parking_evaluate,
    riding_selector_ids,
    default_insurance_plan_id,
    ...latLng(ridingLocation()),
    iot_request_type,
  };
  const started = (order: Answers['START_RIDING']) => {
    if (!isValidObject(order?.order_id)) {
      failed?.({ errCode: ERROR_CODE.INVALID_ORDER_ID, message: 'Invalid OrderID' });
      return;
    }
    cacheOrder(order, vehicleNumber);
    successed?.(order);
  };
  const row = { name, useToken: true, timeout: VEHICLE_TIMEOUT, params: () => params } as const;
  return request(row, { successed: started, failed });
}

export const GET_CURRENT_RIDING = define<{ otp?: string; needServiceZone?: boolean }>()({
  name: 'GET_CURRENT_RIDING',
  useToken: true,
  params: ({ otp, needServiceZone }) => ({ otp, need_service_zone: needServiceZone === true }),
});

const currentOrder = () => GetLocalCacheValue<number>('curOrderId');

export const UPDATE_RIDING_POSITIONS = define<{ locations?: unknown[]; ridingLocationTimes?: number[] }>()({
  name: 'UPDATE_RIDING_POSITIONS',
  useToken: true,
  refuse: () =>
    isValidObject(currentOrder()) && isValidString(GetLocalCacheValue('curVehicleNumber'))
      ? undefined
      : { errCode: ERROR_CODE.INVALID_ORDER_ID, message: 'Invalid OrderID or Invalid VehicleNumber' },
  params: ({ locations, ridingLocationTimes }) => ({
    order_id: currentOrder(),
    locations: JSON.stringify(locations),
    timeline: JSON.stringify(ridingLocationTimes),
  }),
});

export const GET_AMOUNT_BY_SECTION = define<{ location?: Position }>()({
  name: 'GET_AMOUNT_BY_SECTION',
  useToken: true,
  refuse: needsLocation,
  params: ({ location }) => ({ order_id: currentOrder(), ...latLng(location) }),
});

export const PAUSE_RIDING_AVAILABLE = define<{ curOrderId?: number }>()({
  name: 'PAUSE_RIDING_AVAILABLE',
  useToken: true,
  path: ({ curOrderId }) => [curOrderId],
  params: () => ({ type: 'pause' }),
});

type OrderInput = RequestType & { curOrderId?: number };

const vehicleCommand = {
  useToken: true,
  timeout: VEHICLE_TIMEOUT,
  path: ({ curOrderId }: OrderInput) => [curOrderId],
  params: ({ iot_request_type = 'api' }: OrderInput) => ({ iot_request_type }),
};

export const PAUSE_RIDING = define<OrderInput>()({ name: 'PAUSE_RIDING', ...vehicleCommand });
export const RESUME_RIDING = define<OrderInput>()({ name: 'RESUME_RIDING', ...vehicleCommand });

export const CHANGE_SPEED_MODE = define<{ order_id?: number; riding_speed_mode?: number | string }>()({
  name: 'CHANGE_SPEED_MODE',
  useToken: true,
  timeout: VEHICLE_TIMEOUT,
  path: ({ order_id }) => [order_id],
  params: ({ riding_speed_mode }) => ({ riding_speed_mode }),
});

export const ADD_PARKING = define<{ order_id?: number; location?: Position; filePath: string }>()({
  name: 'ADD_PARKING',
  useToken: true,
  timeout: PHOTOS_TIMEOUT,
  path: ({ order_id }) => [order_id],
  params: ({ location }) => latLng(location),
  files: ({ filePath }) => [picture('image', filePath)],
});

/** An ended ride is gone from the cache, and its options with it, before `successed` gets it and the vehicle's number. */
export function END_RIDING({
  locations,
  iot_request_type = 'api',
  successed,
  failed,
}: RequestType & {
  locations?: unknown[];
  successed?: (order: Answers['END_RIDING'], vehicleNumber?: string) => unknown;
  failed?: Callbacks['failed'];
}): Promise<any> {
  const order = currentOrder();
  const ended = (answer: Answers['END_RIDING']) => {
    if (!isValidObject(answer?.order_id)) {
      // The ride may be over all the same, and its receipt has to come from elsewhere.
      failed?.({ errCode: ERROR_CODE.UNKNOWN });
      return;
    }
    const vehicleNumber = GetLocalCacheValue<string>('curVehicleNumber');
    ResetCurOperatingOption();
    cacheOrder();
    if (isValidFunction(successed)) successed(answer, vehicleNumber);
  };
  const row = {
    name: iot_request_type === 'ble' ? 'END_RIDING_BLE' : 'END_RIDING',
    useToken: true,
    timeout: VEHICLE_TIMEOUT,
    refuse: () =>
      isValidNumber(order) && order > 0 ? undefined : { errCode: ERROR_CODE.NO_ORDER_ID, message: 'No OrderID' },
    path: () => [order],
    params: () => ({
      coupon_id: GetCurOperatingOption(COUPON_SELECTOR_KEY)?.id,
      locations: JSON.stringify(locations),
      iot_request_type,
    }),
  } as const;
  return request(row, { successed: ended, failed });
}

export const FIND_SCOOTER = define<{ vehicleNumber?: string; location?: Position }>()({
  name: 'FIND_SCOOTER',
  useToken: true,
  path: ({ vehicleNumber }) => [vehicleNumber],
  params: ({ vehicleNumber, location }) => ({ scooter_number: vehicleNumber, ...latLng(location, DEFAULT_LOCATION) }),
});

export const GET_MY_RIDING_LIST = define<Paged>()({
  name: 'GET_MY_RIDING_LIST',
  useToken: true,
  params: page,
});
