/** The address that the developer upload tools write to. The app gets it only enciphered. */
import { device } from '../platform/device';
import { decipherText } from './cipher';
import { CRYPTO_KEY, S3_WRITE_ENCRYPED_END_POINT, S3_WRITE_ENCRYPED_IV_BASE64 } from './settings';
import { FirstFrame } from './timing';

let endPoint: string | undefined;

export function S3_WRITE_END_POINT(): string | undefined {
  return endPoint;
}

export function SET_S3_WRITE_END_POINT(address?: string): void {
  endPoint = address;
}

/** The address is enciphered by whoever deploys the app, never here. */
export async function EncodeS3WriteEndPoint(): Promise<void> {}

/** Run once at start. Without the settings the tools have no address. */
export async function InitS3WriteEndPoint(): Promise<void> {
  // Loading and running the cipher would hold up the app's first drawing.
  await FirstFrame();
  try {
    const key = device.os === 'android' ? CRYPTO_KEY : `${CRYPTO_KEY}=`;
    SET_S3_WRITE_END_POINT(
      decipherText(S3_WRITE_ENCRYPED_END_POINT, { iv: S3_WRITE_ENCRYPED_IV_BASE64, key, size: '128' }),
    );
  } catch {
    SET_S3_WRITE_END_POINT(undefined);
  }
}
