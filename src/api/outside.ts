/** Services of other companies. They get no header of ours, and failures are the caller's to show. */
import { ADDRESS_SERVICE, ADDRESS_SERVICE_KEY } from '../foundation/settings';
import { isValidArray, isValidFunction, type Location } from '../foundation/values';
import { fetchWithin } from '../platform/fetchWithin';
import { formFile } from '../platform/formFile';
import { ERROR_CODE } from './errors';

type Callbacks<T> = { successed?: (result: T) => unknown; failed?: (code: number, text: unknown) => unknown };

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

/** An upload that the service allows once: the address of the store and the form fields that it signed. */
export type SignedUpload = { url: string; fields: Record<string, string> };

let signUpload: ((fileName: string) => Promise<SignedUpload>) | undefined;

/** The keys of the store stay with the service, which signs each upload. Without this function nothing is uploaded. */
export function SetUploadSigner(sign: typeof signUpload): void {
  signUpload = sign;
}

export function UploadFileToAWS3({
  filePath,
  fileName,
  successed,
  failed,
}: { filePath: string; fileName: string } & Callbacks<string>): void {
  const FAILED = 'AWS_UPLOAD_FAILED';
  const upload = async (): Promise<string> => {
    if (!signUpload) throw FAILED;
    const { url, fields } = await signUpload(fileName);
    const form = new FormData();
    for (const [key, value] of Object.entries(fields)) form.append(key, value);
    // The store ignores every field after the file.
    form.append('file', await formFile(filePath, 'image/jpeg', fileName), fileName);
    const answer = await fetch(url, { method: 'POST', body: form });
    if (answer.status !== 201) throw FAILED;
    const location = (await answer.text()).match(/<Location>(.*?)<\/Location>/)?.[1];
    if (!location) throw FAILED;
    return location;
  };
  upload().then(
    (location) => void successed?.(location),
    (reason: unknown) => void failed?.(ERROR_CODE.AWS_UPLOAD_FAILED, reason),
  );
}
