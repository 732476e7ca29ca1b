import { build } from './build';

// Two at a time: a bundler uses several cores by itself.
async function main() {
  for (const pair of [
    [{ platform: 'web', development: true } as const, { platform: 'web', development: false } as const],
    [{ platform: 'android', development: false } as const, { platform: 'ios', development: false } as const],
  ]) {
    await Promise.all(pair.map(build));
  }
  console.log('Built for browser, Android and iOS.');
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
