/**
 * The tables of packaged pictures, by key. Scripts and server data name pictures by these keys too.
 *
 * `npm run media` draws the files and writes the table beside this module. The other media it makes lie in `src/res`:
 * - `glyphs/kivoter.json` (the glyph document), `glyphs/kivoterCodes.json` (what `LoadCustomIcon` reads of it) and
 *   `glyphs/kivoter.ttf` (its font, "kivoter");
 * - `animations/mapButton.json`, `rideEnding.json`, `pausing.json`, `mapLoading.json`, `loadingDots.json`, `levelUp.json`;
 * - `sounds/notification.mp3`;
 * - `browserFonts.ts`, the text fonts of the browser.
 */
import { PixelRatio, Platform } from 'react-native';
import { isRecord, isValidNumber, isValidString } from '../values';
import { APP_FILES, KIT_FILES, ONBOARDING_FILES, PLACE_HOLDER_FILES } from './imageFiles';

/** A packaged picture, as the image component takes it: a number on phones, a record in the browser. */
export type PackagedImage = number | { uri: string; width: number; height: number; toString(): string };

/** Whether a value is a packaged picture and not, say, the address of one. */
export function isPackagedImage(value: unknown): value is PackagedImage {
  if (typeof value === 'number') return true;
  return isRecord(value) && isValidString(value.uri) && isValidNumber(value.width);
}

type Images<Key extends string> = Readonly<Record<Key, PackagedImage>>;

/** Drawn for screens with up to three pixels in a point. */
const SHARPEST = 3;

/** Phones choose the form of a picture that suits their screen. Browsers are given the coarsest; the others lie beside it. */
function sharp(file: PackagedImage): PackagedImage {
  const pixels = Math.min(Math.ceil(PixelRatio.get()), SHARPEST);
  if (Platform.OS !== 'web' || typeof file === 'number' || pixels < 2) return file;
  return { ...file, uri: file.uri.replace(/\.png$/, `@${pixels}x.png`) };
}

function allSharp<Key extends string>(files: Images<Key>): Images<Key> {
  const pictures = Object.entries<PackagedImage>(files).map(([key, file]) => [key, sharp(file)]);
  return Object.fromEntries(pictures) as Images<Key>;
}

export const PLACE_HOLDERS = allSharp<keyof typeof PLACE_HOLDER_FILES>(PLACE_HOLDER_FILES);

export const COMMON_IMAGES = allSharp<keyof typeof KIT_FILES>(KIT_FILES);

export const APP_IMAGES: Images<keyof typeof KIT_FILES | keyof typeof APP_FILES> = {
  ...COMMON_IMAGES,
  ...allSharp<keyof typeof APP_FILES>(APP_FILES),
};

/** One picture for each slide of the introduction. */
export const ONBOARDING_IMAGES: readonly PackagedImage[] = ONBOARDING_FILES.map(sharp);
