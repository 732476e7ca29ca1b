const preset = require('jest-expo/jest-preset');
const { forgetSettings } = require('./tools/settings.cjs');

forgetSettings();

module.exports = {
  ...preset,
  // These packages come as ES modules only.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(@noble|')),
  maxWorkers: 4,
  // Every test file leaves a world behind. A worker that kept them all would take longer to end than jest waits, which then
  // warns of leaks where there are none.
  workerIdleMemoryLimit: '400MB',
  // Timers are fake nearly everywhere: a longer test only means that the computer is busy.
  testTimeout: 20_000,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/', '/.cache/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/build/', '<rootDir>/.cache/'],
  setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup', '<rootDir>/tools/jestSetup.cjs'],
};
