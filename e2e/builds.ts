import { test } from '@playwright/test';
import { build, type Build } from '../tools/build';

// Before the journeys that play a build, so that none plays an old one. A build of today's sources is left as it is.
const LONGEST_BUILD = 15 * 60_000;

const prepare = (name: string, builds: Build[]) =>
  test(name, async () => {
    test.setTimeout(LONGEST_BUILD);
    await Promise.all(builds.map(build));
  });

prepare('the build for the browser', [{ platform: 'web', development: true }]);
prepare('the builds for phones', [
  { platform: 'android', development: false },
  { platform: 'ios', development: false },
]);
