/*
 * Runs all checks side by side, each a program from node_modules/.bin, and joins their results
 * into one exit code. The output of a check is gathered while it runs and printed only if it
 * fails, so that reports do not mix.
 */
import { spawn } from 'node:child_process';
import path from 'node:path';
import { ROOT } from './build';

const bin = (name: string) => path.join(ROOT, 'node_modules', '.bin', name);

// A browser or iOS variant with a wrong type passes the ordinary check, so the types are checked once per platform.
const CHECKS: [name: string, command: string, ...options: string[]][] = [
  ['types for Android', 'tsc', '-p', 'tsconfig.json'],
  ['types for iOS', 'tsc', '-p', 'tsconfig.ios.json'],
  ['types for the browser', 'tsc', '-p', 'tsconfig.web.json'],
  ['lint', 'oxlint', '--quiet', '--report-unused-disable-directives-severity=error'],
  ['format', 'oxfmt', '--check'],
  ['imports', 'tsx', 'tools/imports.ts'],
];

function run([name, command, ...options]: (typeof CHECKS)[number]): Promise<boolean> {
  return new Promise((resolve) => {
    const child = spawn(bin(command), options, { cwd: ROOT, shell: process.platform === 'win32' });
    let output = '';
    child.stdout.on('data', (data) => (output += data));
    child.stderr.on('data', (data) => (output += data));
    // `close` comes once both streams have ended, so the output is whole by then.
    child.on('close', (code) => {
      if (code !== 0) console.error(`\n✗ ${name}\n${output.trimEnd()}`);
      // A failed check resolves to false instead of rejecting, so Promise.all waits for the others
      // and their reports appear too.
      resolve(code === 0);
    });
  });
}

Promise.all(CHECKS.map(run)).then(
  (passed) => {
    if (passed.every(Boolean)) console.log('Types, lint, format and imports are in order.');
    else process.exit(1);
  },
  () => process.exit(1),
);
