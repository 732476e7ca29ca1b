import { readFileSync } from 'node:fs';
import path from 'node:path';

const SETTINGS = path.resolve(__dirname, '../src/foundation/settings.ts');

/** The settings whose place the local service takes as long as they have no value. */
const HOSTED = /process\.env\.(\w+) \?\?\s+(?:SERVICE_ADDRESS|`\$\{SERVICE_ADDRESS\})/g;

/** Only testers go there. */
const FOR_TESTERS = /_(STAGING|PRE|TEST)_HOST$/;

/** Settings by which an operator has yet to say where his service is. The first of them stands in for all others. */
export function unnamedHosts(settings: Record<string, string | undefined>): string[] {
  if (settings.EXPO_PUBLIC_KIVO_SERVICE) return [];
  const hosted = Array.from(readFileSync(SETTINGS, 'utf8').matchAll(HOSTED), ([, name]) => name);
  return ['EXPO_PUBLIC_KIVO_SERVICE', ...hosted.filter((name) => !settings[name] && !FOR_TESTERS.test(name))];
}
