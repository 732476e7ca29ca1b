/** Small parts of the large fonts, so that letters and icons of the first screens do not wait for a megabyte. */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { LATIN } from '../../src/res/fonts/letters';
import { renamed } from './fontName';
import { ROOT, writeResult } from './render';

type Subset = (font: Buffer, text: string, options: { targetFormat: 'sfnt' | 'woff2' }) => Promise<Buffer>;

const MODULES = join(ROOT, 'node_modules');
const ICON_SETS = join(MODULES, '@expo/vector-icons/build/vendor/react-native-vector-icons');

/** The icons that the app names itself. Any other still comes from its whole set. */
const ICONS = {
  FontAwesome: ['times'],
  FontAwesome5: ['caret-right'],
  Ionicons: ['arrow-back', 'chevron-back'],
  MaterialCommunityIcons: [
    'close',
    'credit-card-outline',
    'crown',
    'map-marker',
    'pencil',
    'sync-circle',
    'trash-can-outline',
  ],
  MaterialIcons: [
    'add',
    'check',
    'chevron-right',
    'clear',
    'close',
    'edit',
    'error',
    'error-outline',
    'my-location',
    'place',
    'radio-button-off',
    'radio-button-on',
    'refresh',
    'search',
  ],
  SimpleLineIcons: [
    'arrow-down',
    'arrow-down-circle',
    'ban',
    'camera',
    'check',
    'info',
    'options',
    'phone',
    'settings',
  ],
};

/** Sets whose files have other names. */
const FILES: Record<string, { glyphs: string; font: string }> = {
  FontAwesome5: { glyphs: 'FontAwesome5Free', font: 'FontAwesome5_Solid' },
};

const TEXT_WEIGHTS = ['Regular', 'SemiBold', 'Bold'];

/**
 * Turns a list such as "U+41-43, U+61" into the text "ABCa": the first two characters of each
 * range are dropped and the rest is read as hexadecimal. Ranges have to be parted by a comma and a
 * space, because without the space the number ends at the comma and the second range is lost.
 */
function textOf(ranges: string): string {
  const codes = ranges.split(', ').flatMap((range) => {
    const [first, last = first] = range
      .slice(2)
      .split('-')
      .map((code) => Number.parseInt(code, 16));
    return Array.from({ length: last - first + 1 }, (_, place) => first + place);
  });
  return String.fromCodePoint(...codes);
}

export async function writeFontParts(): Promise<void> {
  const subset = createRequire(import.meta.url)('subset-font') as Subset;
  for (const weight of TEXT_WEIGHTS) {
    const whole = readFileSync(join(MODULES, `pretendard/dist/web/static/woff2/Pretendard-${weight}.woff2`));
    const part = await subset(whole, textOf(LATIN), { targetFormat: 'woff2' });
    writeResult(join(ROOT, `src/res/fonts/latin${weight}.woff2`), part);
  }
  const table: Record<string, Record<string, number>> = {};
  for (const [set, names] of Object.entries(ICONS)) {
    // For FontAwesome5 this gives FontAwesome5Free.json and FontAwesome5_Solid.ttf, while the
    // results keep the key FontAwesome5. A set without an entry uses its own name for both files.
    const { glyphs, font } = FILES[set] ?? { glyphs: set, font: set };
    const codes = JSON.parse(readFileSync(join(ICON_SETS, `glyphmaps/${glyphs}.json`), 'utf8')) as Record<
      string,
      number
    >;
    // A name that the glyph map lacks gives undefined here, and String.fromCodePoint then throws a
    // RangeError, so a misspelt icon ends the run.
    table[set] = Object.fromEntries(names.map((name) => [name, codes[name]]));
    const text = String.fromCodePoint(...Object.values(table[set]));
    // The part has to be plain sfnt, because `renamed` finds the name and head tables through the
    // directory at the start of the file and writes into them, which compressed woff2 would not
    // allow.
    const part = await subset(readFileSync(join(ICON_SETS, `Fonts/${font}.ttf`)), text, { targetFormat: 'sfnt' });
    // An iPhone takes no second font of one name, and the whole set comes after this part.
    writeResult(join(ROOT, `src/res/glyphs/${set}.ttf`), renamed(part));
  }
  // Comes after the loop, so a set that fails leaves this table unwritten, though the parts of
  // earlier sets have already gone to writeResult.
  writeResult(join(ROOT, 'src/res/glyphs/iconParts.json'), `${JSON.stringify(table)}\n`);
}
