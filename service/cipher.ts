import { createCipheriv, createHash } from 'node:crypto';
import type { BluetoothInfo } from '../src/api/answers';
import { TEST_CRYPTO_KEY } from '../src/foundation/settings';

const KEY = Buffer.from(process.env.EXPO_PUBLIC_KIVO_CRYPTO_KEY || TEST_CRYPTO_KEY, 'base64');

/** The app makes the same vector from the one-time code that it sent and the rider's number. */
function vector(otp: string, rider: number): Buffer {
  const start = rider % 16;
  return Buffer.from(
    createHash('md5')
      .update(otp)
      .digest('hex')
      .slice(start, start + 16),
  );
}

function encipher(text: string, bits: 128 | 256, iv: Buffer): string {
  const cipher = createCipheriv(`aes-${bits}-cbc`, KEY.subarray(0, bits / 8), iv);
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64');
}

export function bluetoothInfo(vehicle: number, otp: string, rider: number): BluetoothInfo {
  const iv = vector(otp, rider);
  const digits = String(vehicle).padStart(12, 'A0');
  const address = digits.match(/../g)?.join(':') ?? '';
  return {
    bluetooth_key: encipher(`key-${vehicle}-${digits}`, 256, iv),
    mac_address: encipher(address, 128, iv),
    lock_sn: encipher(`8650${String(vehicle).padStart(11, '0')}`, 128, iv),
  };
}
