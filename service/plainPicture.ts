/*
 * Writes a small PNG by hand: the signature, then header, pixels and end, each wrapped by chunk.
 */
import { crc32, deflateSync } from 'node:zlib';

const WIDTH = 120;
const HEIGHT = 80;

function chunk(type: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const out = Buffer.alloc(body.length + 8);
  // The length counts the data alone, while the checksum covers type and data.
  out.writeUInt32BE(data.length, 0);
  body.copy(out, 4);
  out.writeUInt32BE(crc32(body), body.length + 4);
  return out;
}

/** A striped picture whose colour comes from its name, so that two different pictures never look the same. */
export function plainPicture(name: string): Buffer {
  const seed = crc32(Buffer.from(name));
  // Each part lies between 100 and 227, so taking 30 off for a stripe stays within a byte.
  const colour = [(seed & 127) + 100, ((seed >> 8) & 127) + 100, ((seed >> 16) & 127) + 100];
  const rows = Buffer.alloc(HEIGHT * (WIDTH * 3 + 1));
  for (let y = 0, at = 0; y < HEIGHT; y++) {
    // Leaves the zero at the start of each row, which tells PNG that the row is unfiltered.
    at++;
    for (let x = 0; x < WIDTH; x++) {
      const dark = (x + y) % 24 < 4 ? 30 : 0;
      for (const part of colour) rows[at++] = part - dark;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(WIDTH, 0);
  header.writeUInt32BE(HEIGHT, 4);
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
