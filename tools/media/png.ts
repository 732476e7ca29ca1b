/**
 * Packs a picture's pixels tighter than the renderer does. The packer is plain JavaScript: those built into Node give
 * other bytes on other processors.
 */
import { unzlibSync, zlibSync } from 'fflate';

const HEADER = 8;
const WIDTH_AT = 16;
/** Bytes of a pixel, and how a row may be written. */
const PIXEL = 4;
const [AS_THEY_ARE, DIFFERENCES] = [0, 1];

function checksum(bytes: Uint8Array): number {
  let sum = 0xffffffff;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >>> 1) ^ 0xedb88320 : sum >>> 1;
  }
  return ~sum >>> 0;
}

function chunk(name: string, content: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(name, 'latin1'), content]);
  const whole = Buffer.alloc(body.length + 8);
  whole.writeUInt32BE(content.length);
  body.copy(whole, 4);
  whole.writeUInt32BE(checksum(body), body.length + 4);
  return whole;
}

/**
 * The renderer writes each pixel as its difference from the one before. Flat drawings pack a quarter smaller as they are.
 */
function plainRows(rows: Uint8Array, width: number): Uint8Array {
  const plain = rows.slice();
  const length = width * PIXEL + 1;
  for (let row = 0; row < rows.length; row += length) {
    if (rows[row] !== DIFFERENCES) return rows;
    plain[row] = AS_THEY_ARE;
    for (let at = row + 1 + PIXEL; at < row + length; at++) plain[at] += plain[at - PIXEL];
  }
  return plain;
}

const pack = (rows: Uint8Array) => zlibSync(rows, { level: 9, mem: 12 });

export function packPng(png: Buffer): Buffer {
  const parts: Buffer[] = [png.subarray(0, HEADER)];
  const pixels: Buffer[] = [];
  for (let at = HEADER; at < png.length;) {
    const length = png.readUInt32BE(at);
    const name = png.toString('latin1', at + 4, at + 8);
    if (name === 'IDAT') pixels.push(png.subarray(at + 8, at + 8 + length));
    else if (name === 'IHDR') parts.push(png.subarray(at, at + 12 + length));
    at += 12 + length;
  }
  const rows = unzlibSync(Buffer.concat(pixels));
  const [one, other] = [pack(rows), pack(plainRows(rows, png.readUInt32BE(WIDTH_AT)))];
  const smaller = other.length < one.length ? other : one;
  return Buffer.concat([...parts, chunk('IDAT', smaller), chunk('IEND', Buffer.alloc(0))]);
}
