/** What phones run, and what their native half knows: read once for all phones of a process. */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { Script } from 'node:vm';
import { nativeModules, nativeViews } from './natives';
import type { Os } from './types';

/** Gives the same answer to the same question without looking again. */
function remembered<Key, Value>(find: (key: Key) => Value): (key: Key) => Value {
  const known = new Map<Key, Value>();
  return (key) => {
    if (!known.has(key)) known.set(key, find(key));
    return known.get(key)!;
  };
}

const read = (filename: string) => {
  const text = readFileSync(filename, 'utf8');
  return { text, script: new Script(text, { filename }) };
};

export const nativeHalf = ['nativeSide.js', 'expoSide.js'].map((name) => read(path.join(__dirname, name)).script);

export const bundleOf = remembered((os: Os) => {
  const folder = path.resolve('dist', os, '_expo/static/js', os);
  const name = readdirSync(folder).find((one) => one.endsWith('.js'))!;
  const { text, script } = read(path.join(folder, name));
  return {
    script,
    ...nativeModules(os),
    views: nativeViews(os),
    isCalled: remembered((method: string) => text.includes(`.${method}(`)),
    /** The bundle knows its modules by number alone. */
    moduleOf: remembered((exported: string) => {
      const module = new RegExp(`\\bexports(?:\\.|, ")${exported}\\b[^]*?\\n},(\\d+),\\[`).exec(text);
      if (!module) throw new Error(`Nothing exports "${exported}"`);
      return Number(module[1]);
    }),
  };
});
