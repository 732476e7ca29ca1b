/*
 * These tests compare the names that data and code use with the files and fonts that exist, so a
 * wrong name fails here and not as an empty spot on a screen. The built-in documents and the text
 * tables are flattened once into a list of unique strings, which the picture and glyph tests
 * search with patterns. The icon test reads the source code as text instead, and the last two look
 * at the font files and at the sizes of the served markers. Searches that could come back empty
 * are paired with a minimum count, because an empty list of names would pass the check for missing
 * ones.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

import { IMAGE_HOST } from '../../src/foundation/settings';
import PARTS from '../../src/res/glyphs/iconParts.json';
import glyphs from '../../src/res/glyphs/kivoter.json';
import { DOCUMENT_INFOS } from '../../src/script-data/documentInfos';
import { builtInDocument } from '../../src/script-data/documents';
import type { DocumentType } from '../../src/script-data/types';
import { TEXTS } from '../../src/texts/tables';
import { innerName } from './fontName';

const SERVED = join(__dirname, '../../service/files');
/** Some records name a picture alone: its folder stands elsewhere in the record. */
const FOLDERS = ['', 'default', 'atlas', 'goodparking'];

/**
 * Walks arrays and objects to any depth and returns the strings among their values; keys are not
 * collected, and numbers, booleans, null and functions give nothing. The value must not contain
 * itself, or the walk would not end.
 */
function textsOf(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(textsOf) : [];
}

const documents = (Object.keys(DOCUMENT_INFOS) as DocumentType[]).map(builtInDocument);
const texts = [...new Set(textsOf([...documents, TEXTS]))];

it('serves every picture and animation that the built-in data and texts name', () => {
  // Quotes, blanks and the tilde end an address, so one inside a longer marked-up text is cut out
  // cleanly. A .json file counts only below an animations folder. A text without a match gives
  // null, hence the empty list.
  const named = texts.flatMap((text) => text.match(/[^\s"'~]+\.png\b|[^\s"'~]+\/animations\/[^\s"'~]+\.json\b/g) ?? []);
  // An address on another host keeps its host here, is found in none of the folders and so counts
  // as missing.
  const missing = named
    .map((address) => address.replace(IMAGE_HOST, ''))
    .filter((path) => !FOLDERS.some((folder) => existsSync(join(SERVED, folder, path))));
  expect(named.length).toBeGreaterThan(50);
  expect(missing).toEqual([]);
});

it('has every glyph that a text draws', () => {
  const drawn = texts.flatMap((text) => [...text.matchAll(/\[@ICOMOON=[^~\]]*~([^\]]+)\]/g)].map(([, name]) => name));
  const known = glyphs.icons.map(({ properties }) => properties.name);
  expect(drawn.length).toBeGreaterThan(0);
  expect(drawn.filter((name) => !known.includes(name))).toEqual([]);
});

/** An unknown glyph draws nothing; an icon beyond the small fonts makes all others blink while its large one loads. */
it('has every icon that a screen names in its own fonts', () => {
  const sets: Record<string, string[]> = {
    custom: glyphs.icons.map(({ properties }) => properties.name),
    simpleLine: Object.keys(PARTS.SimpleLineIcons),
    material: Object.keys(PARTS.MaterialIcons),
    materialCommunity: Object.keys(PARTS.MaterialCommunityIcons),
    ion: Object.keys(PARTS.Ionicons),
  };
  // The word test or development anywhere in the path leaves a file out, folder names included.
  const code = ['src', 'OvRNLibrary/src']
    .flatMap((folder) =>
      readdirSync(join(__dirname, '../..', folder), { recursive: true, encoding: 'utf8' }).map((name) =>
        join(folder, name),
      ),
    )
    .filter((file) => file.endsWith('.tsx') && !/test|development/.test(file))
    .map((file) => readFileSync(join(__dirname, '../..', file), 'utf8'))
    .join('\n');
  // The word before IconName picks the set, and both branches of a choice are read: ionIconName:
  // open ? 'up' : 'down' gives up and down for ion. With a single name the last group is undefined
  // and is filtered out. Names held in variables are not seen.
  const named = [...code.matchAll(/\b(\w+)IconName: (?:[^',}\n]+\? )?'([^']+)'(?: : '([^']+)')?/g)]
    .filter(([, set]) => set in sets)
    .flatMap(([, set, ...names]) => names.filter(Boolean).map((name) => ({ set, name })));
  expect(named.length).toBeGreaterThan(30);
  expect(named.filter(({ set, name }) => !sets[set].includes(name))).toEqual([]);
});

it('gives the small icon fonts names of their own, or iPhones would refuse the large ones', () => {
  const names = (folder: string) =>
    readdirSync(folder)
      .filter((name) => name.endsWith('.ttf'))
      .map((name) => innerName(readFileSync(join(folder, name))));
  const small = names(join(__dirname, '../../src/res/glyphs'));
  // The resolved path ends in package.json, so the first step up only leaves that file name and
  // stays in the package's folder.
  const large = names(
    join(require.resolve('@expo/vector-icons/package.json'), '../build/vendor/react-native-vector-icons/Fonts'),
  );
  // The sizes agree only if no name occurs twice, be it across the two folders or within one.
  expect(new Set([...small, ...large]).size).toBe(small.length + large.length);
});

it('keeps markers small, since a map shows hundreds of them', () => {
  const markers = readdirSync(SERVED, { recursive: true, encoding: 'utf8' }).filter((name) =>
    /marker.*\.png$/.test(name),
  );
  expect(markers.length).toBeGreaterThan(48);
  expect(markers.filter((name) => statSync(join(SERVED, name)).size >= 8000)).toEqual([]);
});
