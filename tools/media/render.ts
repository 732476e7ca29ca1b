/** Renders drawings to PNG bytes and remembers every result by what it was made from. */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { packPng } from './png';

export const ROOT = join(import.meta.dirname, '../..');
const CACHE = process.env.KIVO_MEDIA_CACHE ?? join(ROOT, '.cache/media');
const load = createRequire(import.meta.url);
const version = (name: string) => (load(`${name}/package.json`) as { version: string }).version;
/** A new renderer or packer may give other bytes, so their versions belong to the content, and that of `packPng`. */
const RENDERER = `${version('@resvg/resvg-js')} ${version('fflate')} 2`;

const pretendard = join(ROOT, 'node_modules/pretendard/dist/public/static');
const thai = join(ROOT, 'node_modules/@expo-google-fonts/noto-sans-thai');
const FONTS = [
  `${pretendard}/Pretendard-Regular.otf`,
  `${pretendard}/Pretendard-SemiBold.otf`,
  `${pretendard}/Pretendard-Bold.otf`,
  `${pretendard}/Pretendard-ExtraBold.otf`,
  `${thai}/400Regular/NotoSansThai_400Regular.ttf`,
  `${thai}/600SemiBold/NotoSansThai_600SemiBold.ttf`,
  `${thai}/700Bold/NotoSansThai_700Bold.ttf`,
];

const counts = { made: 0, remembered: 0, written: 0 };
export const buildCounts: Readonly<typeof counts> = counts;

/** The bytes that `make` gives for this content: from the cache when the same content was seen before. */
export function remembered(content: string, make: () => Uint8Array): Buffer {
  const file = join(CACHE, createHash('sha256').update(content).digest('hex').slice(0, 40));
  if (existsSync(file)) {
    counts.remembered++;
    return readFileSync(file);
  }
  counts.made++;
  const bytes = Buffer.from(make());
  mkdirSync(CACHE, { recursive: true });
  writeFileSync(`${file}.part`, bytes);
  renameSync(`${file}.part`, file);
  return bytes;
}

export function renderPng(svg: string, pixelWidth: number): Buffer {
  return remembered(`${RENDERER}\n${pixelWidth}\n${svg}`, () => {
    // Reading the fonts takes longer than most drawings: only pictures with words get them.
    const fontFiles = svg.includes('<text') ? FONTS : [];
    const font = { loadSystemFonts: false, fontFiles, defaultFontFamily: 'Pretendard' };
    return packPng(new Resvg(svg, { fitTo: { mode: 'width', value: pixelWidth }, font }).render().asPng());
  });
}

/** Writes a file only when its bytes differ, so that an unchanged run touches nothing. */
export function writeResult(file: string, bytes: Uint8Array | string): void {
  const next = Buffer.from(bytes);
  if (existsSync(file) && readFileSync(file).equals(next)) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, next);
  counts.written++;
}
