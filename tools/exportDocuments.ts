import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { documentNames, documentText, pack, packedName } from '../service/documents';

/**
 * Writes the built-in script documents and their index as the file host has to serve them. The hosts in them come from
 * the `EXPO_PUBLIC_KIVO_…` settings.
 */
const folder = path.resolve(process.argv[2] ?? 'dist/documents');

mkdirSync(folder, { recursive: true });
for (const name of documentNames()) {
  const file = packedName(name);
  const bytes = pack(documentText(name) ?? '');
  writeFileSync(path.join(folder, file), bytes);
  console.log(`${file}: ${Math.ceil(bytes.length / 1024)} KB`);
}
console.log(`Written to ${folder}. Serve them without a Content-Encoding header.`);
