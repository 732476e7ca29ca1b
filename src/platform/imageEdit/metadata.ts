const EXIF = [0x45, 0x78, 0x69, 0x66, 0, 0];
const MARKER = 0xff;
const METADATA = 0xe1;
/** From here on a picture holds its points, not its descriptions. */
const SCAN = 0xda;
const ORIENTATION = 0x0112;

type Segment = { start: number; end: number; isExif: boolean };

/** The described parts at the beginning of a JPEG file; none of another file. */
function segments(file: Uint8Array): Segment[] {
  const found: Segment[] = [];
  if (file[0] !== MARKER || file[1] !== 0xd8) return found;
  let start = 2;
  while (start + 4 <= file.length && file[start] === MARKER && file[start + 1] !== SCAN) {
    const end = start + 2 + file[start + 2] * 256 + file[start + 3];
    const isExif = file[start + 1] === METADATA && EXIF.every((byte, index) => file[start + 4 + index] === byte);
    found.push({ start, end, isExif });
    start = end;
  }
  return found;
}

/** The edited picture already stands upright; the camera's turning mark would turn it once more. */
function markUpright(exif: Uint8Array): void {
  const tiff = new DataView(exif.buffer, exif.byteOffset + 10, exif.byteLength - 10);
  const isLittle = tiff.getUint16(0) === 0x4949;
  const table = tiff.getUint32(4, isLittle);
  for (let index = 0; index < tiff.getUint16(table, isLittle); index++) {
    const entry = table + 2 + index * 12;
    if (tiff.getUint16(entry, isLittle) === ORIENTATION) tiff.setUint16(entry + 8, 1, isLittle);
  }
}

/** The edited picture with what the camera wrote into the original: time, device and settings. */
export function withMetadataOf(original: Uint8Array, edited: Uint8Array): Uint8Array {
  const source = segments(original).find(({ isExif }) => isExif);
  if (!source || source.end > original.length || segments(edited).length === 0) return edited;
  const exif = original.slice(source.start, source.end);
  try {
    markUpright(exif);
  } catch {
    // A damaged description is left out.
    return edited;
  }
  const old = segments(edited).find(({ isExif }) => isExif) ?? { start: 2, end: 2 };
  const parts = [edited.subarray(0, 2), exif, edited.subarray(2, old.start), edited.subarray(old.end)];
  const joined = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let place = 0;
  for (const part of parts) {
    joined.set(part, place);
    place += part.length;
  }
  return joined;
}
