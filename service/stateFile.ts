import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { firstState } from './newWorld';
import type { State, World } from './world';

function isState(value: unknown): value is State {
  if (value === null || typeof value !== 'object') return false;
  const first = firstState(0);
  return Object.entries(first).every(([key, part]) => {
    const found = (value as Record<string, unknown>)[key];
    return found !== null && typeof found === typeof part && Array.isArray(found) === Array.isArray(part);
  });
}

/** Names come from requests, so on the disk a file is called by the digest of its name. */
const diskName = (key: string) => createHash('sha256').update(key).digest('hex');

/** Loads the world from the file and keeps writing it there; uploaded files lie in a folder beside it. */
export function openState(path: string, world: World): { changed(): void; save(): void } {
  const folder = `${path}.files`;
  if (existsSync(path)) {
    try {
      const saved: unknown = JSON.parse(readFileSync(path, 'utf8'));
      if (!isState(saved)) throw new Error('it holds no world');
      world.state = saved;
      for (const key of Object.keys(saved.files)) {
        const file = join(folder, diskName(key));
        if (existsSync(file)) world.files.set(key, readFileSync(file));
      }
    } catch (error) {
      const kept = `${path}.damaged-${Date.now()}`;
      renameSync(path, kept);
      console.error(`The state file cannot be read (${(error as Error).message}). It is kept as ${kept}.`);
      console.error('The service starts with a new world.');
    }
  }

  // By content: after a reset other photos get the keys of earlier ones.
  const written = new Map(world.files);
  let last = '';
  let timer: NodeJS.Timeout | undefined;

  function save() {
    clearTimeout(timer);
    timer = undefined;
    for (const [key, bytes] of world.files) {
      if (written.get(key) === bytes) continue;
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, diskName(key)), bytes);
      written.set(key, bytes);
    }
    const text = JSON.stringify(world.state);
    if (text === last) return;
    writeFileSync(`${path}.new`, text);
    renameSync(`${path}.new`, path);
    last = text;
  }

  return {
    changed() {
      timer ??= setTimeout(() => {
        try {
          save();
        } catch (error) {
          console.error('The state could not be saved:', error);
        }
      }, 300);
    },
    save,
  };
}
