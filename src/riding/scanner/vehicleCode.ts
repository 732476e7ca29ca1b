/** What a QR code says: a vehicle to rent, or an address for the app's link handling. */
import { isValidUrl } from '../../foundation/values';

export const NUMBER_LENGTH = 6;

export type ScannedCode = { vehicle: string } | { link: string };

/** A vehicle's code is a web address whose value `b` ends with the number. */
export function readCode(text: string): ScannedCode {
  if (!isValidUrl(text)) return { link: text };
  try {
    const code = new URL(text.toLowerCase()).searchParams.get('b') ?? '';
    return code.length > NUMBER_LENGTH ? { vehicle: code.slice(-NUMBER_LENGTH) } : { link: text };
  } catch {
    return { link: text };
  }
}

/** The number goes into the address of a request. */
export const isVehicleNumber = (text: string): boolean => /^[a-z0-9]+$/i.test(text);
