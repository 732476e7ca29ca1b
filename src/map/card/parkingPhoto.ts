import { GetAPIServerInfo } from '../../api/gateway';
import type { PackagedImage } from '../../foundation/looks/images';
import { isValidString } from '../../foundation/values';
import type { LocationItem } from '../types';

/** The small form of the photo that the last rider took, else the picture of the model. */
export function GetParkingPhotoThumbnail(
  locationItem: LocationItem,
  size = 128,
): { isValidParkingImage: boolean; parkingImage?: string | PackagedImage } {
  const { parking_image: photo, defaultParkingImage } = locationItem;
  const host = isValidString(photo) ? GetAPIServerInfo('GET_THUMBNAIL_IMAGE').endPoint : undefined;
  if (!photo || !host) return { isValidParkingImage: false, parkingImage: defaultParkingImage };
  const file = photo.slice(photo.lastIndexOf('/') + 1);
  return { isValidParkingImage: true, parkingImage: `${host}${file}?size=${size}` };
}
