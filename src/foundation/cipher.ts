/** AES-CBC texts, as the service enciphers vehicle credentials and other addresses meant for this app alone. */
import { cbc } from '@noble/ciphers/aes.js';
import { bytesToUtf8, utf8ToBytes } from '@noble/ciphers/utils.js';
import { fromBase64, toBase64 } from './base64';

type Keys = {
  /** Initialisation vector as base64 text. */
  iv: string;
  /** Key text: base64 of 32 bytes, the "=" at its end may be missing. */
  key: string;
  /** "128" takes the first half of the key. */
  size: '128' | '256';
};

const cipher = ({ iv, key, size }: Keys) => cbc(fromBase64(key).subarray(0, Number(size) / 8), fromBase64(iv));

/** Throws when the text, the key or the vector does not fit. */
export function decipherText(text: string, keys: Keys): string {
  return bytesToUtf8(cipher(keys).decrypt(fromBase64(text)));
}

export function encipherText(text: string, keys: Keys): string {
  return toBase64(cipher(keys).encrypt(utf8ToBytes(text)));
}
