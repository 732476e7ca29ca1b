/*
 * Runs the export as a process of its own into a temporary folder, unpacks the documents and looks
 * up the pictures they name among the files written.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { gunzipSync } from 'node:zlib';

test('an image host has all that the documents name there, also where its name was given with a slash', () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-'));
  // The slash at the end matters: put before `/a.png` as it is, it would give `//a.png`, which the
  // check for `//` below catches.
  const env = { ...process.env, EXPO_NO_DOTENV: '1', EXPO_PUBLIC_KIVO_SERVICE: 'https://kivo.example/' };
  const program = path.join(__dirname, 'exportDocuments.ts');
  const { status, stderr } = spawnSync(process.execPath, ['--import', 'tsx', program, folder], {
    env,
    encoding: 'utf8',
  });
  expect({ status, stderr }).toEqual({ status: 0, stderr: '' });
  const documents = readdirSync(folder).filter((name) => name.endsWith('.gz'));
  const text = documents.map((name) => gunzipSync(readFileSync(path.join(folder, name))).toString()).join('\n');
  // The group keeps what follows the host, such as `/a.png`, which is also the picture's place in
  // the folder.
  const named = Array.from(text.matchAll(/https:\/\/kivo\.example([^"\s~\\]*)/g), ([, name]) => name);
  expect(named.filter((name) => name.startsWith('//'))).toEqual([]);
  const pictures = named.filter((name) => name.endsWith('.png'));
  // Without this, an export that names no pictures would pass the next check with an empty list.
  expect(pictures.length).toBeGreaterThan(20);
  expect(pictures.filter((name) => !existsSync(path.join(folder, name)))).toEqual([]);
  rmSync(folder, { recursive: true });
});
