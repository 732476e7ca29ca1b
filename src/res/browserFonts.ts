import { LATIN } from './fonts/letters';

/**
 * The fonts that a browser loads, as faces of one family: a computer may have no Korean, Thai or emoji font of its own.
 * A face with a `unicodeRange` loads only when a text holds such a letter. Phones get the files that `app.json` packs.
 */
export type BrowserFont = {
  family: string;
  weight: string;
  source: number;
  unicodeRange?: string;
  /** Fonts of the device that serve as well: half a megabyte need not travel to a phone. */
  installed?: readonly string[];
};

const THAI = 'U+02D7, U+0303, U+0331, U+0E01-0E5B, U+200C, U+25CC';

/** Emoji only: signs such as ★, ✓ and ▶ stay in the text font, or each of them would load half a megabyte. */
const EMOJI =
  'U+200D, U+20E3, U+231A-231B, U+2328, U+23CF, U+23E9-23FA, U+2600-2604, U+260E, U+2611, U+2614-2615, U+2618, ' +
  'U+261D, U+2620, U+2622-2623, U+2626, U+262A, U+262E-262F, U+2638-263A, U+2648-2653, U+2668, U+267B, U+267E-267F, ' +
  'U+2692-2697, U+2699, U+269B-269C, U+26A0-26A1, U+26A7, U+26AA-26AB, U+26B0-26B1, U+26BD-26BE, U+26C4-26C5, U+26C8, ' +
  'U+26CE-26CF, U+26D1, U+26D3-26D4, U+26E9-26EA, U+26F0-26F5, U+26F7-26FA, U+26FD, U+2702, U+2705, U+2708-270D, ' +
  'U+270F, U+2712, U+2714, U+2716, U+271D, U+2721, U+2728, U+2733-2734, U+2744, U+2747, U+274C, U+274E, U+2753-2755, ' +
  'U+2757, U+2763-2764, U+2795-2797, U+27A1, U+27B0, U+27BF, U+2934-2935, U+2B05-2B07, U+2B1B-2B1C, U+2B50, U+2B55, ' +
  'U+FE0F, U+1F000-1FAFF, U+E0020-E007F';

const HANGUL = 'U+AC00-D7A3';

export const BROWSER_FONTS: readonly BrowserFont[] = [
  // The small files below lack rare syllables, which nicknames have. Of two faces the later serves what it can, so these
  // load only for such a syllable.
  {
    family: 'Pretendard',
    weight: '400',
    source: require('pretendard/dist/web/static/woff2/Pretendard-Regular.woff2'),
    unicodeRange: HANGUL,
  },
  {
    family: 'Pretendard',
    weight: '600',
    source: require('pretendard/dist/web/static/woff2/Pretendard-SemiBold.woff2'),
    unicodeRange: HANGUL,
  },
  {
    family: 'Pretendard',
    weight: '700',
    source: require('pretendard/dist/web/static/woff2/Pretendard-Bold.woff2'),
    unicodeRange: HANGUL,
  },
  {
    family: 'Pretendard',
    weight: '400',
    source: require('pretendard/dist/web/static/woff2-subset/Pretendard-Regular.subset.woff2'),
  },
  {
    family: 'Pretendard',
    weight: '600',
    source: require('pretendard/dist/web/static/woff2-subset/Pretendard-SemiBold.subset.woff2'),
  },
  {
    family: 'Pretendard',
    weight: '700',
    source: require('pretendard/dist/web/static/woff2-subset/Pretendard-Bold.subset.woff2'),
  },
  {
    family: 'Pretendard',
    weight: '400',
    source: require('@fontsource/noto-sans-thai/files/noto-sans-thai-thai-400-normal.woff2'),
    unicodeRange: THAI,
  },
  {
    family: 'Pretendard',
    weight: '600',
    source: require('@fontsource/noto-sans-thai/files/noto-sans-thai-thai-600-normal.woff2'),
    unicodeRange: THAI,
  },
  {
    family: 'Pretendard',
    weight: '700',
    source: require('@fontsource/noto-sans-thai/files/noto-sans-thai-thai-700-normal.woff2'),
    unicodeRange: THAI,
  },
  ...['400', '600', '700'].map((weight) => ({
    family: 'Pretendard',
    weight,
    source: require('twemoji-colr-font/twemoji.woff2') as number,
    unicodeRange: EMOJI,
    installed: ['Apple Color Emoji', 'Noto Color Emoji'],
  })),
  // Texts in English need no more than these, a tenth of the files above.
  { family: 'Pretendard', weight: '400', source: require('./fonts/latinRegular.woff2'), unicodeRange: LATIN },
  { family: 'Pretendard', weight: '600', source: require('./fonts/latinSemiBold.woff2'), unicodeRange: LATIN },
  { family: 'Pretendard', weight: '700', source: require('./fonts/latinBold.woff2'), unicodeRange: LATIN },
  { family: 'Roboto', weight: '400', source: require('@fontsource/roboto/files/roboto-latin-400-normal.woff2') },
  // What a browser thickens by itself keeps its width, and letters touch.
  { family: 'Roboto', weight: '600', source: require('@fontsource/roboto/files/roboto-latin-600-normal.woff2') },
  // It is there for numbers, but in some fields words stand in their place.
  {
    family: 'Roboto',
    weight: '400',
    source: require('pretendard/dist/web/static/woff2-subset/Pretendard-Regular.subset.woff2'),
    unicodeRange: HANGUL,
  },
  {
    family: 'Roboto',
    weight: '600',
    source: require('pretendard/dist/web/static/woff2-subset/Pretendard-SemiBold.subset.woff2'),
    unicodeRange: HANGUL,
  },
  {
    family: 'Roboto',
    weight: '400',
    source: require('@fontsource/noto-sans-thai/files/noto-sans-thai-thai-400-normal.woff2'),
    unicodeRange: THAI,
  },
  {
    family: 'Roboto',
    weight: '600',
    source: require('@fontsource/noto-sans-thai/files/noto-sans-thai-thai-600-normal.woff2'),
    unicodeRange: THAI,
  },
];
