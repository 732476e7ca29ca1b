// Plain JavaScript, since the app's configuration reads it as well.
const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getOriginalEnv, parseProjectEnv } = require('@expo/env');

const ROOT = path.resolve(__dirname, '..');

/** The settings whose place the local service takes as long as they have no value. */
const HOSTS = /\bhost\(process\.env\.(\w+)/g;
const PAGES = /\bpage\(process\.env\.(\w+)/g;

/** The settings that have a made-up value until an operator gives his own. */
const MADE_UP = /process\.env\.(\w+) \?\? TEST_PHONE/g;

/** Only testers go there. */
const FOR_TESTERS = /_(STAGING|PRE|TEST)_HOST$/;

/** Stands in for every host that has no name of its own. */
const SERVICE = 'EXPO_PUBLIC_KIVO_SERVICE';

/** @typedef {Record<string, string | undefined>} Settings */

/** @param {RegExp} pattern */
function named(pattern) {
  const source = readFileSync(path.join(ROOT, 'src/foundation/settings.ts'), 'utf8');
  return Array.from(source.matchAll(pattern), ([, name]) => name);
}

const hosted = () => [...named(HOSTS), ...named(PAGES)];

/**
 * What a release is made with: the settings of the command line and, below them, those of the `.env` files, as the bundler
 * would read both.
 * @returns {NodeJS.ProcessEnv}
 */
function readSettings(folder = ROOT) {
  return { ...parseProjectEnv(folder, { mode: 'production', silent: true }).env, ...process.env };
}

/**
 * For an app that plays with the local service, which has a place for every host. An operator's hosts are for his release:
 * nobody who tries something here may end up there.
 * @param {NodeJS.ProcessEnv} settings
 */
function withoutHosts(settings) {
  const own = { ...settings };
  for (const name of [SERVICE, ...hosted()]) delete own[name];
  return own;
}

/** Tests keep to settings of their own, whatever an operator has in his shell. */
function forgetSettings() {
  for (const name of Object.keys(process.env)) if (/^(EXPO_PUBLIC_)?KIVO_/.test(name)) delete process.env[name];
}

/**
 * For an app that is tried on a phone: it goes to the service that was exported for it, or to none. The hosts in the `.env`
 * files are for a release, as others in the shell may be.
 * @param {NodeJS.ProcessEnv} settings
 */
function keepToTrial(settings) {
  const service = getOriginalEnv(settings)[SERVICE];
  for (const name of [SERVICE, ...hosted()]) delete settings[name];
  if (service) settings[SERVICE] = service;
}

/**
 * Settings by which an operator has yet to say where his service is. The first of them stands in for all others.
 * @param {Settings} settings
 * @returns {string[]}
 */
function unnamedHosts(settings) {
  if (settings[SERVICE]) return [];
  return [SERVICE, ...hosted().filter((name) => !settings[name] && !FOR_TESTERS.test(name))];
}

/**
 * What an operator should read about his telephone numbers, or nothing.
 * @param {Settings} settings
 */
function phoneWarning(settings) {
  const missing = named(MADE_UP).filter((name) => !settings[name]);
  return missing.length > 0
    ? `Riders who call for help reach nobody yet. Give the numbers by ${missing.join(', ')}.`
    : '';
}

/**
 * What an operator should read about the key that he shares with his service, or nothing.
 * @param {Settings} settings
 */
const keyWarning = ({ EXPO_PUBLIC_KIVO_CRYPTO_KEY: key }) =>
  key
    ? ''
    : 'The app opens no vehicle over Bluetooth yet. Give the key of your service by EXPO_PUBLIC_KIVO_CRYPTO_KEY.';

/**
 * Stops at an address that nothing could reach, which otherwise only riders would notice. Pages may open in other apps, so
 * any scheme will do for them.
 * @param {Settings} settings
 */
function checkHosts(settings) {
  const unlike = (/** @type {RegExp} */ pattern) => (/** @type {string} */ name) =>
    settings[name] && !pattern.test(settings[name]);
  const wrong = [
    ...[SERVICE, ...named(HOSTS)].filter(unlike(/^https?:\/\/[^/]/i)),
    ...named(PAGES).filter(unlike(/^[a-z][a-z\d+.-]*:\/\/[^/]/i)),
  ];
  if (wrong.length === 0) return;
  throw new Error(wrong.map((name) => `${name} has to begin with "https://", and is "${settings[name]}".`).join('\n'));
}

module.exports = {
  readSettings,
  withoutHosts,
  forgetSettings,
  keepToTrial,
  unnamedHosts,
  phoneWarning,
  keyWarning,
  checkHosts,
};
