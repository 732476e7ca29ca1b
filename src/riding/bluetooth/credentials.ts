/** What opens the link to a vehicle: the service sends it enciphered for this rider and this one question. */
import type { BluetoothInfo } from '../../api/answers';
import { toBase64 } from '../../foundation/base64';
import { decipherText } from '../../foundation/cipher';
import { SetInitializePoint } from '../../foundation/points';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { CRYPTO_KEY } from '../../foundation/settings';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { GetUserId } from '../../foundation/user/store';
import { isValidString, MD5 } from '../../foundation/values';
import { UpdateBleState } from '../../script/commands/utilities';
import { vehicleLink, type Credentials } from './vehicleLink';

const READY = 'GET_BLE_CONNECTION_INFO';
const VECTOR_LENGTH = 16;

/** With the one-time code that the question for the vehicle or the ride sent. */
export type Enciphered = Partial<BluetoothInfo> & { otp?: string };

/** The rider may have scanned another vehicle since, and would lock that one at the end of his ride. */
export function GetBleConnectionInfo(
  vehicle = GetLocalCacheValue<string>('curVehicleNumber'),
): Credentials | undefined {
  const kept = GetLocalCacheValue<Credentials & { scooter_number?: string }>('BleConnectionInfo');
  return kept?.scooter_number === vehicle ? kept : undefined;
}

/** The vector comes from the question, too, so that no answer can be used twice. */
function vectorOf(otp: unknown): string {
  const digest = MD5(otp);
  const from = Number(GetUserId() ?? 0) % VECTOR_LENGTH;
  return toBase64(Uint8Array.from(digest.slice(from, from + VECTOR_LENGTH), (letter) => letter.charCodeAt(0)));
}

function decipher({ otp, bluetooth_key, mac_address, lock_sn }: Enciphered): Credentials | undefined {
  if (![bluetooth_key, mac_address, lock_sn].every(isValidString)) return undefined;
  const iv = vectorOf(otp);
  const read = (text: string | undefined, size: '128' | '256') => {
    try {
      return decipherText(text ?? '', { iv, key: CRYPTO_KEY, size });
    } catch {
      return '';
    }
  };
  const opened = {
    iotImei: read(lock_sn, '128'),
    macAddress: read(mac_address, '128'),
    deviceKey: read(bluetooth_key, '256'),
  };
  // With a part of them the rider would only wait for a connection that cannot come.
  return Object.values(opened).every(isValidString) ? opened : undefined;
}

interface Opened {
  scooter_number?: string;
  bluetooth_info?: Enciphered | null;
}

/** Keeps what opens this vehicle. Where it is missing, the service locks and unlocks. */
export function SetBleConnectionInfo({ scooter_number, bluetooth_info }: Opened): void {
  SetInitializePoint({ key: READY, set: false });
  const credentials = decipher(bluetooth_info ?? {});
  SetLocalCacheValue('BleConnectionInfo', credentials && { ...credentials, scooter_number });
  UpdateBleState();
  SetInitializePoint({ key: READY });
}

/** For the card of a ride as it closes. While a ride is current only its card was made anew. */
export function ResetBleConnectionInfo(): void {
  if (IsCurrentRiding()) return;
  void vehicleLink.disconnect();
  SetLocalCacheValue('BleConnectionInfo');
}
