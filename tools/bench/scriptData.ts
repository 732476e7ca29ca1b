/**
 * Two ratios of the script data: copying the live document beside parsing its JSON text, and reading one value by its
 * path in a document with ten times as many scripts.
 */
import { GetScriptData, SetScriptDocument } from '../../src/foundation/scriptDocument';
import { CloneObject } from '../../src/foundation/values';
import { builtInDocument } from '../../src/script-data/documents';
import { compare } from './shared/compare';

const live = builtInDocument('live');
const json = JSON.stringify(live);

void compare(
  'Deep copy beside JSON.parse',
  2,
  () => CloneObject(live),
  () => JSON.parse(json),
);

const { ALL_SCRIPTS } = live.VIEW_SCRIPTS;
const manyScripts = Object.fromEntries(
  Array.from({ length: 10 }, (_, copy) =>
    Object.entries(ALL_SCRIPTS).map(([name, script]) => [copy ? `${name}_${copy}` : name, script]),
  ).flat(),
);
const large = { ...live, VIEW_SCRIPTS: { ...live.VIEW_SCRIPTS, ALL_SCRIPTS: manyScripts } };

const readIn = (document: object) => () => {
  SetScriptDocument(document as Record<string, unknown>);
  for (let i = 0; i < 20_000; i++) GetScriptData('VIEW_SCRIPTS^ALL_SCRIPTS^SubButtons^style^height');
};

void compare('20,000 reads, ten times the scripts', 1.3, readIn(large), readIn(live));
