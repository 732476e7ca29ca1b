/**
 * Packs a picture's pixels tighter than the renderer does. The packer is plain JavaScript: those built into Node give
 * other bytes on other processors.
 */
import { unzlibSync, zlibSync } from 'fflate';

const HEADER = 8;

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
  const packed = zlibSync(unzlibSync(Buffer.concat(pixels)), { level: 9, mem: 12 });
  return Buffer.concat([...parts, chunk('IDAT', packed), chunk('IEND', Buffer.alloc(0))]);
}
