import type { FoundAddresses } from '../../api/addressService';
import type { Location } from '../../foundation/values';

const SHOWN_DIGITS = 10;

/** The first address that was found for a place, else its coordinates. */
export function addressText({ latitude, longitude }: Location, found?: Partial<FoundAddresses>): string {
  const { address, road_address: road } = found?.documents?.[0] ?? {};
  const roadName = `${road?.address_name ?? ''}${road?.building_name ?? ''}`;
  const coordinates = [latitude, longitude].map((degrees) => String(degrees).slice(0, SHOWN_DIGITS)).join(', ');
  return address?.address_name || roadName || `(${coordinates})`;
}
