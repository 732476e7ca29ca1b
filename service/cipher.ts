import type { BluetoothInfo } from '../src/api/answers';
import { encipherText } from '../src/foundation/cipher';
import { TEST_CRYPTO_KEY } from '../src/foundation/settings';
import { md5 } from './digest';

const KEY = process.env.EXPO_PUBLIC_KIVO_CRYPTO_KEY || TEST_CRYPTO_KEY;

/** Credentials of a vehicle's lock, which the app opens with the one-time code that it sent and the rider's number. */
export function bluetoothInfo(vehicle: number, otp: string, rider: number): BluetoothInfo {
  const start = rider % 16;
  const iv = btoa(md5(otp).slice(start, start + 16));
  const encipher = (text: string, size: '128' | '256') => encipherText(text, { iv, key: KEY, size });
  const digits = String(vehicle).padStart(12, 'A0');
  return {
    bluetooth_key: encipher(`key-${vehicle}-${digits}`, '256'),
    mac_address: encipher(digits.match(/../g)?.join(':') ?? '', '128'),
    lock_sn: encipher(`8650${String(vehicle).padStart(11, '0')}`, '128'),
  };
}
