/*
 * Answers a record with either `browser`, the path of a program, or `problem`, a sentence to show
 * the user, so finding no browser throws nothing. Candidate paths are tested one by one, and the
 * first that may be executed wins.
 */
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import path from 'node:path';

const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
];

function runnable(file) {
  // accessSync answers by throwing, so a missing file and one without the right to run both become
  // false.
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function search() {
  const folders = (process.env.PATH || '').split(path.delimiter);
  // The order of names counts before that of folders: `chromium` in the last folder of the PATH
  // wins over `google-chrome` in the first.
  const candidates = NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return [...candidates, ...USUAL_PLACES].find(runnable);
}

/**
 * The Chromium that drives the journeys: the setting CHROMIUM, else the PATH, else the usual places. On Debian as root
 * it can install the package.
 */
export function findBrowser({ install = false } = {}) {
  const set = process.env.CHROMIUM;
  if (set) return runnable(set) ? { browser: set } : { problem: `CHROMIUM names no program that can be run: ${set}` };
  let browser = search();
  if (!browser && install && existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    console.log('Installing Chromium …');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    spawnSync('apt-get', ['update', '-qq'], { env, stdio: 'ignore' });
    spawnSync('apt-get', ['install', '-y', '-qq', 'chromium'], { env, stdio: 'ignore' });
    // The results of apt-get are not looked at: this second search tells whether there is a
    // browser now.
    browser = search();
  }
  return browser
    ? { browser }
    : { problem: 'No Chromium found: install it, or name its program in the setting CHROMIUM.' };
}
