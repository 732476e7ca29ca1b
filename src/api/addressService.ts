/** Another company's service: it gets no header of ours, and failures are the caller's to show. */
import { ADDRESS_SERVICE, ADDRESS_SERVICE_KEY } from '../foundation/settings';
import { isValidArray, isValidFunction, type Location } from '../foundation/values';
import { fetchWithin } from '../platform/fetchWithin';
import { ERROR_CODE } from './errors';

export type Callbacks<T> = { successed?: (result: T) => unknown; failed?: (code: number, text: unknown) => unknown };

/** What the address service answers, as far as the app reads it. */
export type FoundAddresses = {
  documents: {
    address?: { address_name?: string } | null;
    road_address?: { address_name?: string; building_name?: string } | null;
    x?: string;
    y?: string;
  }[];
};

/** Riders wait for the address, and can do without it. */
const PATIENCE = 5000;

async function askAddressService(query: string): Promise<FoundAddresses> {
  const headers = { Accept: 'application/json', Authorization: `KakaoAK ${ADDRESS_SERVICE_KEY}` };
  return fetchWithin(PATIENCE, `${ADDRESS_SERVICE}/v2/local/${query}`, { headers }, async (answer) => {
    if (answer.status !== 200) throw answer.status;
    return (await answer.json()) as FoundAddresses;
  });
}

/** Exactly one callback runs, and a mistake in the caller's own callback is not taken for a failed look-up. */
function lookUp<T>(query: string, pick: (found: FoundAddresses) => T, { successed, failed }: Callbacks<T>): void {
  askAddressService(query)
    .then(pick)
    .then(
      (result) => void successed?.(result),
      (reason: unknown) => {
        const text = reason instanceof Error ? reason.message : String(reason);
        if (isValidFunction(failed)) failed(ERROR_CODE.KAKAO_API_ERROR, `Kakao Server request error ${text}`);
      },
    );
}

/** The address of a point. */
export function GetAddressName({ location, ...callbacks }: { location: Location } & Callbacks<FoundAddresses>): void {
  const { latitude, longitude } = location;
  const query = `geo/coord2address.json?x=${longitude}&y=${latitude}&input_coord=WGS84`;
  lookUp(query, (found) => found, callbacks);
}

/** The position of an address. */
export function GetAddresstoLocation({ query, ...callbacks }: { query: string } & Callbacks<Location>): void {
  lookUp(
    `search/address.json?query=${encodeURIComponent(query)}`,
    ({ documents }) => {
      const first = isValidArray<FoundAddresses['documents'][number]>(documents) ? documents[0] : undefined;
      if (!first) throw new Error('No address found');
      return { latitude: Number(first.y), longitude: Number(first.x) };
    },
    callbacks,
  );
}
