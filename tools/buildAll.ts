import { build } from './build';
import { forgetSettings } from './settings.cjs';

// Two at a time: a bundler uses several cores by itself.
async function main() {
  // The release is the operator's. All others are for the tests.
  await build({ platform: 'web', development: false });
  forgetSettings();
  await Promise.all([
    build({ platform: 'web', development: true }),
    build({ platform: 'android', development: false }),
  ]);
  await build({ platform: 'ios', development: false });
  console.log('Built for browser, Android and iOS.');
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
