/*
 * Checks how settings from .env files, the shell and plain objects are combined, and which hosts
 * and telephone numbers are then reported as lacking or malformed. The expected names come from
 * the app's settings source, which the functions search, so renaming a setting there can fail
 * these tests. Files are written to fresh temporary folders.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { loadProjectEnv } from '@expo/env';
import { checkHosts, keepToTrial, phoneWarning, readSettings, unnamedHosts } from './settings.cjs';

test('a release is told of every host that it lacks, until one service stands in for all', () => {
  const lacking = unnamedHosts({ EXPO_PUBLIC_KIVO_API_HOST: 'https://api.example' });
  // Only some of the names are asked for, so a new host in the app doesn't break this.
  expect(lacking).toEqual(
    expect.arrayContaining(['EXPO_PUBLIC_KIVO_SERVICE', 'EXPO_PUBLIC_KIVO_WEB_HOST', 'EXPO_PUBLIC_KIVO_CHAT_PAGE']),
  );
  expect(lacking).not.toContain('EXPO_PUBLIC_KIVO_API_HOST');
  expect(unnamedHosts({ EXPO_PUBLIC_KIVO_SERVICE: 'https://kivo.example' })).toEqual([]);
  expect(phoneWarning({ EXPO_PUBLIC_KIVO_PHONE_KR: '1588-0000' })).toMatch(
    /by EXPO_PUBLIC_KIVO_PHONE_INSURANCE, .*_US, .*_TH\./,
  );
});

test('a host in an .env file counts, unless the command line says otherwise; one without its scheme is named', () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-'));
  const hosts = ['EXPO_PUBLIC_KIVO_API_HOST=api.example', 'EXPO_PUBLIC_KIVO_WEB_HOST=https://web.example'];
  writeFileSync(path.join(folder, '.env'), hosts.join('\n'));
  expect(() => checkHosts(readSettings(folder))).toThrow(
    'EXPO_PUBLIC_KIVO_API_HOST has to begin with "https://", and is "api.example".',
  );
  // A page may open in an app of its own, a host may not.
  const app = 'line://chat';
  expect(() => checkHosts({ EXPO_PUBLIC_KIVO_LINE_PAGE: app })).not.toThrow();
  expect(() => checkHosts({ EXPO_PUBLIC_KIVO_SERVICE: app })).toThrow('EXPO_PUBLIC_KIVO_SERVICE has to begin');
  // The shell's value wins over the file's api.example, and plain http passes the check.
  process.env.EXPO_PUBLIC_KIVO_API_HOST = 'http://localhost:4010';
  const settings = readSettings(folder);
  // readSettings returned a new object, so the value stays in settings while later tests no longer
  // find it in the environment.
  delete process.env.EXPO_PUBLIC_KIVO_API_HOST;
  expect(() => checkHosts(settings)).not.toThrow();
  expect(unnamedHosts(settings)).not.toContain('EXPO_PUBLIC_KIVO_WEB_HOST');
});

test('a trial on a phone goes to the service that was exported for it, whatever hosts stand elsewhere for the release', () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-'));
  const real = 'https://kivo.example';
  const lines = ['SERVICE', 'API_HOST', 'PHONE_KR'].map((name) => `EXPO_PUBLIC_KIVO_${name}=${real}`);
  writeFileSync(path.join(folder, '.env'), lines.join('\n'));
  const trial = (exported: Record<string, string>) => {
    const settings = { NODE_ENV: 'test', ...exported } as NodeJS.ProcessEnv;
    // Loading has to come first: it adds the file's values to this same object, from which
    // keepToTrial then removes the hosts.
    loadProjectEnv(folder, { mode: 'development', silent: true, systemEnv: settings });
    keepToTrial(settings);
    return Object.fromEntries(Object.entries(settings).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));
  };
  // The file's service and API host are gone, but the telephone number stays because it is no
  // host.
  expect(trial({})).toEqual({ EXPO_PUBLIC_KIVO_PHONE_KR: real });
  const own = { EXPO_PUBLIC_KIVO_SERVICE: 'http://192.168.0.12:4010' };
  // Even an exported web host is dropped; only the exported service is put back.
  expect(trial({ ...own, EXPO_PUBLIC_KIVO_WEB_HOST: real })).toEqual({ EXPO_PUBLIC_KIVO_PHONE_KR: real, ...own });
});
