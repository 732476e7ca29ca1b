// Runs before every command on a machine that may have nothing installed yet, so it uses Node's own modules only and
// syntax that an old Node still reads: the version check has to reach the reader.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { findBrowser } from './browser.mjs';

const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const modules = path.join(root, 'node_modules');
const interrupted = path.join(root, '.installing');

function stop(message) {
  console.error(message);
  process.exit(1);
}

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  stop('Kivo needs Node 20.19 or newer; this is ' + process.versions.node + '.');
}

/** What an installation has to hold. Optional packages differ between computers and are left out. */
function packages(file) {
  const list = {};
  for (const [name, entry] of Object.entries(JSON.parse(readFileSync(file, 'utf8')).packages)) {
    if (name && !entry.optional && !entry.devOptional && !entry.peer) list[name] = entry.version;
  }
  return JSON.stringify(list, Object.keys(list).sort());
}

function installed() {
  const record = path.join(modules, '.package-lock.json');
  if (existsSync(interrupted) || !existsSync(record)) return false;
  try {
    return packages(record) === packages(path.join(root, 'package-lock.json'));
  } catch {
    return false;
  }
}

if (!installed()) {
  console.log('Installing packages …');
  writeFileSync(interrupted, '');
  const npm = process.env.npm_execpath;
  const options = ['ci', '--no-audit', '--no-fund', '--loglevel=error'];
  const run = npm
    ? spawnSync(process.execPath, [npm, ...options], {
        cwd: root,
        stdio: ['ignore', 'ignore', 'pipe'],
        encoding: 'utf8',
      })
    : spawnSync('npm', options, { cwd: root, stdio: ['ignore', 'ignore', 'pipe'], encoding: 'utf8', shell: true });
  if (run.status !== 0) {
    const output = run.stderr || '';
    const offline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH|ECONNRESET/.test(output);
    const reason =
      output.split('\n').find((line) => /npm (error|ERR!)/.test(line) && !/code/.test(line)) || 'npm ci failed';
    stop(
      offline
        ? 'The packages could not be installed: no connection to the npm registry.'
        : 'The packages could not be installed: ' + reason,
    );
  }
  rmSync(interrupted, { force: true });
}

if (process.argv.includes('--browser')) {
  const { browser, problem } = findBrowser({ install: true });
  if (!browser) stop(problem);
}
