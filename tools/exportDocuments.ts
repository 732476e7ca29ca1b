import { cpSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { checkHosts, phoneWarning, readSettings, unnamedHosts } from './settings.cjs';

/** The pictures and animations that the documents name, and those that the app looks for beside them, such as the vehicles'. */
const FILES = path.join(__dirname, '../service/files');

/**
 * Writes the built-in script documents, their index and their pictures as the file host has to serve them. The hosts in them
 * come from the `EXPO_PUBLIC_KIVO_…` settings.
 */
async function main() {
  const options = process.argv.slice(2);
  const isLocal = options.includes('--local');
  const folder = path.resolve(options.find((option) => !option.startsWith('--')) ?? 'dist/documents');
  const settings = readSettings();
  checkHosts(settings);
  const unnamed = unnamedHosts(settings);
  // The first one alone may be missing: no document names it once all others have their own.
  if (unnamed.length > 1 && !isLocal) {
    throw new Error(`Nothing is written, since every app would look for these hosts on the rider's own device. The first one stands in for all others.
${unnamed.map((name) => `  ${name}`).join('\n')}
Name them, or add --local for a service on this computer.`);
  }

  // The documents take their hosts from the settings when they are loaded.
  Object.assign(process.env, settings);
  const { DOCUMENT_TYPES, documentNames, documentText, pack, packedName, versionOf } =
    await import('../service/documents');
  const versions = Object.fromEntries(DOCUMENT_TYPES.map((type) => [type, { version: versionOf(type) }]));
  cpSync(FILES, folder, { recursive: true });
  for (const name of documentNames()) {
    const file = packedName(name);
    const bytes = pack(documentText(name, versions) ?? '');
    writeFileSync(path.join(folder, file), bytes);
    console.log(`${file}: ${Math.ceil(bytes.length / 1024)} KB`);
  }
  const report = [
    `Written to ${folder}, with their pictures. Serve the documents without a Content-Encoding header.`,
    phoneWarning(settings),
  ];
  console.log(report.filter(Boolean).join('\n'));
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
