/** Runs the benchmarks that are named, or all of them, one after the other. Each starts what it needs. */
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import path from 'node:path';

const FOLDER = path.join(__dirname, 'bench');

const all = readdirSync(FOLDER).flatMap((file) => (file.endsWith('.ts') ? path.basename(file, '.ts') : []));
const asked = process.argv.slice(2);
const unknown = asked.filter((name) => !all.includes(name));
if (unknown.length > 0) {
  console.error(`No benchmark is called ${unknown.join(' or ')}. There are: ${all.join(', ')}.`);
  process.exit(1);
}

const failed = (asked.length > 0 ? asked : all).filter((name) => {
  console.log(`\n${name}`);
  const options = [...process.execArgv, path.join(FOLDER, `${name}.ts`)];
  return spawnSync(process.execPath, options, { stdio: 'inherit' }).status !== 0;
});
if (failed.length > 0) {
  console.error(`\nNot measured to the end: ${failed.join(', ')}`);
  process.exit(1);
}
