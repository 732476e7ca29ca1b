/*
 * Builds the release for browsers, or takes the one that is still current, then prints its folder
 * and what the settings give reason to warn of.
 */
import path from 'node:path';
import { build, ROOT } from './build';
import { keyWarning, phoneWarning, readSettings, unnamedHosts } from './settings.cjs';

async function main() {
  const folder = await build({ platform: 'web', development: false });
  const settings = readSettings();
  const report = [
    `The release for browsers lies in ${path.relative(ROOT, folder)}: serve that folder.`,
    phoneWarning(settings),
    keyWarning(settings),
  ];
  console.log(report.filter(Boolean).join('\n'));
  const unnamed = unnamedHosts(settings);
  // Unnamed hosts are only reported: the release is built by now, and the exit code stays 0.
  if (unnamed.length === 0) return;
  console.log(`
Nothing names these hosts yet, so the app looks for them on the rider's own device. The first one stands in for all others.
${unnamed.map((name) => `  ${name}`).join('\n')}`);
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
