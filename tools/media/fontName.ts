/** The names inside a font file, by which iPhones tell fonts apart. */

/** Family, identifier, full name, and the one that systems ask for. */
const NAMES = [1, 3, 4, 6];

type Part = { entry: number; start: number; length: number };

/** Where a table stands, and where the file's directory tells of it. */
function find(font: Buffer, tag: string): Part {
  const entry = font.indexOf(tag, 12, 'latin1');
  return { entry, start: font.readUInt32BE(entry + 8), length: font.readUInt32BE(entry + 12) };
}

function namesOf(font: Buffer): { id: number; start: number; end: number }[] {
  const { start } = find(font, 'name');
  const texts = start + font.readUInt16BE(start + 4);
  return Array.from({ length: font.readUInt16BE(start + 2) }, (_, index) => {
    const record = start + 6 + index * 12;
    const first = texts + font.readUInt16BE(record + 10);
    return { id: font.readUInt16BE(record + 6), start: first, end: first + font.readUInt16BE(record + 8) };
  });
}

/** Tables begin at a multiple of four, and what lies between them is empty. */
function sum(font: Buffer, start = 0, length = font.length): number {
  let total = 0;
  for (let place = start; place < start + length; place += 4) total = (total + font.readUInt32BE(place)) >>> 0;
  return total;
}

export function innerName(font: Buffer): string {
  const { start, end } = namesOf(font).findLast(({ id }) => id === 6)!;
  return Buffer.from(font.subarray(start, end)).swap16().toString('utf16le');
}

/** Nobody reads the name, it only has to be another one: it gets another first letter. */
export function renamed(font: Buffer): Buffer {
  const result = Buffer.from(font);
  for (const { id, start } of namesOf(font)) if (NAMES.includes(id)) result.writeUInt16BE(0x4b, start);
  const [name, head] = ['name', 'head'].map((tag) => find(font, tag));
  result.writeUInt32BE(sum(result, name.start, name.length), name.entry + 4);
  result.writeUInt32BE(0, head.start + 8);
  result.writeUInt32BE((0xb1b0afba - sum(result)) >>> 0, head.start + 8);
  return result;
}
