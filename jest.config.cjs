const preset = require('jest-expo/jest-preset');

module.exports = {
  ...preset,
  testEnvironment: '<rootDir>/tools/jestEnvironment.cjs',
  // These packages come as ES modules only.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(@noble|')),
  maxWorkers: 4,
  // Timers are fake nearly everywhere: a longer test only means that the computer is busy.
  testTimeout: 20_000,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/', '/.cache/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/build/', '<rootDir>/.cache/'],
  setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup', '<rootDir>/tools/jestSetup.cjs'],
};
