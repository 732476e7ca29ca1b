/**
 * Ratios that keep the app quick while a ride saves a position about once a second and the stored record holds 1 MB of
 * script data. Run by hand, `npx tsx tools/bench/foundation.ts`: the figures depend on the computer.
 */
import { StoredRecord } from '../../src/foundation/stored/storedRecord';
import { getValueAtKeyPath, isValidEmail, isValidUrl, isValiSnsdUrl } from '../../src/foundation/values';
import { compare } from './compare';

const scripts = (count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [
      `Script_${index}`,
      { type: 'View', style: { width: index, color: '#FFFFFF' }, children: [{ text: '안녕하세요 "Kivo"' }] },
    ]),
  );

const document = scripts(9500);
/** A text put together from parts is only copied into one piece when somebody reads it, as a device does. */
const readThrough = (text: string) => text.charCodeAt(text.length - 1);
const storage = {
  read: async () => null,
  write: async (_name: string, text: string) => void readThrough(text),
  remove: async () => {},
};

async function main(): Promise<void> {
  const record = new StoredRecord(storage, 'BENCH', ['SCRIPT_DATA']);
  await record.load();
  record.set('SCRIPT_DATA', document);
  console.log(`Stored text: ${(record.text().length / 1e6).toFixed(2)} million characters`);

  let count = 0;
  const change = () => {
    record.set('LAST_USER_LOCATION', { latitude: count++ });
    return record.save();
  };
  await compare(
    '100 saving changes in one turn beside one',
    3,
    () => Promise.all(Array.from({ length: 100 }, change)),
    change,
  );
  await compare(
    'Text for the save of a small key beside JSON.stringify of the record',
    0.25,
    () => {
      record.set('LAST_USER_LOCATION', { latitude: count++ });
      return readThrough(record.text());
    },
    () => JSON.stringify(record.values),
  );

  const read = (table: object) => () => {
    for (let index = 0; index < 20_000; index++) getValueAtKeyPath(table, `Script_${index % 900}^style^color`);
  };
  await compare('Reading in a table ten times as large', 1.5, read(document), read(scripts(950)));

  const hosts = 'ab-1.'.repeat(20_000);
  const texts: [string, (text: unknown) => boolean, string, string][] = [
    ['isValidUrl', isValidUrl, `https://${hosts}`, ' '],
    ['isValidEmail', isValidEmail, 'a'.repeat(100_000), '@'],
    ['isValiSnsdUrl', isValiSnsdUrl, hosts, '-'],
    ['isValiSnsdUrl, one long label', isValiSnsdUrl, 'a-'.repeat(50_000), '-'],
  ];
  for (const [name, test, long, end] of texts) {
    const run = (text: string) => () => test(text);
    await compare(`${name}, ten times the length`, 15, run(long + end), run(long.slice(0, long.length / 10) + end));
  }
}

void main();
