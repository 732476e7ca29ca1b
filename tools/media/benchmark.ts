/** Measures by hand how much faster the media build is after one changed drawing: `npx tsx tools/media/benchmark.ts`. */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const LIMIT = 0.2;

const cache = mkdtempSync(join(tmpdir(), 'kivo-media-'));

function run(): number {
  const start = performance.now();
  const env = { ...process.env, KIVO_MEDIA_CACHE: cache };
  execFileSync(process.execPath, ['--import', 'tsx', join(import.meta.dirname, 'build.ts')], { env, stdio: 'inherit' });
  return performance.now() - start;
}

const full = run();
// A changed drawing is one that the cache does not know. The three largest files are the worst case.
const files = readdirSync(cache).map((name) => join(cache, name));
const largest = files.sort((one, other) => statSync(other).size - statSync(one).size).slice(0, 3);
for (const file of largest) rmSync(file);
const again = run();
rmSync(cache, { recursive: true });

const share = again / full;
console.log(`One changed drawing takes ${(share * 100).toFixed(1)} % of a full run; at most ${LIMIT * 100} % is fine.`);
process.exitCode = share <= LIMIT ? 0 : 1;
