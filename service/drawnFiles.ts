import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join, relative, sep } from 'node:path';

/** Where the build puts them. */
export const FILES = join(__dirname, 'files');

const AGAIN_AFTER = 2_000;

/**
 * Files below a folder by their path. The names that requests ask for are only looked up in the list of what is there,
 * so none of them can lead out of the folder.
 */
export function drawnFiles(folder: string): (name: string) => Uint8Array | undefined {
  let known = new Map<string, string>();
  let read = 0;

  function list(): void {
    if (Date.now() - read < AGAIN_AFTER) return;
    read = Date.now();
    const names = existsSync(folder) ? readdirSync(folder, { recursive: true, encoding: 'utf8' }) : [];
    known = new Map(names.map((name) => [relative('.', name).split(sep).join('/'), join(folder, name)]));
  }

  return (name) => {
    if (!known.has(name)) list();
    const file = known.get(name);
    return file && existsSync(file) && statSync(file).isFile() ? readFileSync(file) : undefined;
  };
}
