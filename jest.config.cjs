const preset = require('jest-expo/jest-preset');

module.exports = {
  ...preset,
  maxWorkers: 4,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/build/', '/.cache/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/build/', '<rootDir>/.cache/'],
  setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup'],
};
