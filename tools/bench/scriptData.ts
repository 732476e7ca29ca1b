/**
 * Two ratios of the script data: copying the live document beside parsing its JSON text, and reading one value by its
 * path in a document with ten times as many scripts. Run by hand, `npx tsx tools/bench/scriptData.ts`: the figures
 * depend on the computer.
 */
import { GetScriptData, SetScriptDocument } from '../../src/foundation/scriptDocument';
import { CloneObject } from '../../src/foundation/values';
import { builtInDocument } from '../../src/script-data/documents';

const ROUNDS = 41;

/** Medians in microseconds. The tasks take turns, so that a busy moment of the computer meets them all. */
function measure(...tasks: (() => void)[]): number[] {
  const times = tasks.map(() => [] as number[]);
  for (let round = 0; round < ROUNDS; round++) {
    tasks.forEach((task, index) => {
      const start = process.hrtime.bigint();
      task();
      times[index].push(Number(process.hrtime.bigint() - start) / 1000);
    });
  }
  return times.map((list) => list.sort((a, b) => a - b)[ROUNDS >> 1]);
}

function report(name: string, [first, second]: number[], limit: number) {
  const ratio = first / second;
  console.log(
    `${name}: ${first.toFixed(0)} µs beside ${second.toFixed(0)} µs, ratio ${ratio.toFixed(2)} (at most ${limit})`,
  );
}

const live = builtInDocument('live');
const json = JSON.stringify(live);

report(
  'Deep copy beside JSON.parse',
  measure(
    () => CloneObject(live),
    () => JSON.parse(json),
  ),
  2,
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

report('20,000 reads, ten times the scripts', measure(readIn(large), readIn(live)), 1.3);
