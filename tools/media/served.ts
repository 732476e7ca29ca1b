/** Every picture that the picture host serves: path, size in points, drawing. Files are three times as large. */
import {
  chargeStation,
  parkingDiscountZone,
  parkingZone,
  partnerParking,
  pausedMarker,
  VEHICLE_MARKERS,
} from './markers';

export type ServedPicture = { path: string; width: number; height: number; draw: () => string };

const served = (path: string, width: number, height: number, draw: () => string): ServedPicture => ({
  path,
  width,
  height,
  draw,
});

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
];
