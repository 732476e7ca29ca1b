/** How much of a full media build one changed drawing costs. */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { sayRatio } from './shared/compare';

const cache = mkdtempSync(join(tmpdir(), 'kivo-media-'));

function run(): number {
  const start = performance.now();
  const env = { ...process.env, KIVO_MEDIA_CACHE: cache };
  execFileSync(process.execPath, ['--import', 'tsx', join(import.meta.dirname, '..', 'media', 'build.ts')], {
    env,
    stdio: 'ignore',
  });
  return performance.now() - start;
}

const full = run();
// A changed drawing is one that the cache does not know. The three largest files are the worst case.
const files = readdirSync(cache).map((name) => join(cache, name));
const largest = files.sort((one, other) => statSync(other).size - statSync(one).size).slice(0, 3);
for (const file of largest) rmSync(file);
const again = run();
rmSync(cache, { recursive: true });

sayRatio('The media build after one changed drawing beside a full one', 0.2, again, full);
