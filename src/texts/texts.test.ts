/*
 * Walks both text tables and gathers each translated text with its path, then holds the languages
 * of a text against one another. The tests collect the paths of offending texts and expect an
 * empty list, so a failure names them.
 */
import { ReadMarkup } from '../../OvRNLibrary/src/common/text/markup';
import type { Language } from '../foundation/words/languages';
import { OWN_TEXTS } from './own';
import { TEXTS } from './tables';

type Texts = Partial<Record<Language, unknown>>;

/**
 * The array passed in gives paths a leading 0 or 1, which tells the two tables apart.
 */
function leaves(node: unknown, path: string): [path: string, texts: Texts][] {
  if (typeof node !== 'object' || node === null) return [];
  // A node with an EN key counts as one text, so the walk stops there.
  if ('EN' in node) return [[path, node as Texts]];
  return Object.entries(node).flatMap(([key, value]) => leaves(value, path ? `${path}^${key}` : key));
}

const texts = leaves([TEXTS, OWN_TEXTS], '').map(([path, leaf]): [string, string[]] => [
  path,
  Object.values(leaf).filter((value) => typeof value === 'string'),
]);

test('a text asks for the same values in every language', () => {
  // Values by position may change places between languages; the others are filled in their order.
  const values = (text: string) => {
    const found = text.match(/%(\d\$)?[sd]/g) ?? [];
    // "%2$s %1$s" is sorted to "%1$s %2$s" and so matches its translation, while "%s %d" and "%d
    // %s" stay different.
    return (found.some((value) => value.includes('$')) ? found.sort() : found).join(' ');
  };
  const different = texts.filter(([, leaf]) => new Set(leaf.map(values)).size > 1).map(([path]) => path);
  expect(different).toEqual([]);
});

test('every styled run is closed', () => {
  const open = texts.filter(([, leaf]) => leaf.some((text) => ReadMarkup(text).some((run) => run.text.includes('[@'))));
  expect(open.map(([path]) => path)).toEqual([]);
});
