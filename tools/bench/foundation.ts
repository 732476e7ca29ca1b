/**
 * Ratios that keep the app quick while a ride saves its positions and the stored record holds 1 MB of script data. The text
 * of a save is made in the browser, as riders' are: how long large texts take to join differs between engines.
 */
import { StoredRecord } from '../../src/foundation/stored/storedRecord';
import { getValueAtKeyPath, isValidEmail, isValidUrl, isValiSnsdUrl } from '../../src/foundation/values';
import { compare, compareTimes } from './shared/compare';
import { openDevelopmentPage } from './shared/openApp';

/**
 * An entry takes about 110 characters as JSON, so 9500 of them come to roughly a million.
 */
const scripts = (count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [
      `Script_${index}`,
      { type: 'View', style: { width: index, color: '#FFFFFF' }, children: [{ text: '안녕하세요 "Kivo"' }] },
    ]),
  );

const document = scripts(9500);
/**
 * Keeps nothing, but `update` still calls `make`, so the work of building the text stays in the
 * measured time.
 */
const storage = {
  read: async () => null,
  write: async () => {},
  update: async (_: string, make: () => string) => void make(),
  remove: async () => {},
};

async function main(): Promise<void> {
  const record = new StoredRecord(storage, 'BENCH', ['SCRIPT_DATA']);
  await record.load();
  record.set('SCRIPT_DATA', document);
  console.log(`Stored text: ${(record.text().length / 1e6).toFixed(2)} million characters`);

  let count = 0;
  // The counter gives every save a new value. The promise is returned so that the caller can wait
  // for the save.
  const change = () => {
    record.set('LAST_USER_LOCATION', { latitude: count++ });
    return record.save();
  };
  // The changes are all made before anything is awaited. A hundred separate saves would cost about
  // a hundred times one, so a limit of 3 holds only if they share the work.
  await compare(
    '100 saving changes in one turn beside one',
    3,
    () => Promise.all(Array.from({ length: 100 }, change)),
    change,
  );
  const { page, close } = await openDevelopmentPage('toolkit=none', 'foundation');
  const inPage = (task: 'save' | 'stringify') => () =>
    page.evaluate(
      ([chosen, scriptData]) => {
        // This function runs in the browser and sees nothing of this module, so the class comes
        // from `window` and the data as an argument.
        const { StoredRecord } = window.foundation;
        const nothing = async () => {};
        const nowhere = { read: async () => null, write: nothing, update: nothing, remove: nothing };
        const saved = new StoredRecord(nowhere, 'BENCH', ['SCRIPT_DATA']);
        saved.set('SCRIPT_DATA', scriptData);
        // Started after the large value is set, so that handing it over to the page is not
        // counted.
        const start = performance.now();
        for (let time = 0; time < 10; time++) {
          saved.set('LAST_USER_LOCATION', { latitude: time });
          const text = chosen === 'save' ? saved.text() : JSON.stringify(saved.values);
          // A text put together from parts is only copied into one piece when somebody reads it, as a device does.
          text.charCodeAt(text.length - 1);
        }
        return performance.now() - start;
      },
      [task, document] as const,
    );
  const name = 'Text for the save of a small key beside JSON.stringify of the record';
  // A quarter of the full time is out of reach if the unchanged script data is turned into text
  // again at each save.
  await compareTimes(name, 0.25, inPage('save'), inPage('stringify'));
  await close();

  const read = (table: object) => () => {
    // The remainder stays below 900, so every path exists in the small table of 950 scripts as
    // well as in the large one.
    for (let index = 0; index < 20_000; index++) getValueAtKeyPath(table, `Script_${index % 900}^style^color`);
  };
  await compare('Reading in a table ten times as large', 1.5, read(document), read(scripts(950)));

  // Five characters 20,000 times make 100,000.
  const hosts = 'ab-1.'.repeat(20_000);
  const texts: [string, (text: unknown) => boolean, string, string][] = [
    ['isValidUrl', isValidUrl, `https://${hosts}`, ' '],
    ['isValidEmail', isValidEmail, 'a'.repeat(100_000), '@'],
    ['isValiSnsdUrl', isValiSnsdUrl, hosts, '-'],
    ['isValiSnsdUrl, one long label', isValiSnsdUrl, 'a-'.repeat(50_000), '-'],
  ];
  for (const [name, test, long, end] of texts) {
    const run = (text: string) => () => test(text);
    // The ending is put back after the cut, so both texts end alike. Time that grows with the
    // length gives a ratio near 10, within the limit of 15; time that grows with its square would
    // give about 100.
    await compare(`${name}, ten times the length`, 15, run(long + end), run(long.slice(0, long.length / 10) + end));
  }
}

void main();
