const { testEnvironment } = require('jest-expo/jest-preset');

// A worker with nothing left to do leaves at once. Clearing away the worlds of its tests can take longer than jest waits,
// which then warns of leaks that nobody finds. A real one still keeps the worker from getting here.
process.once('beforeExit', () => process.exit());

module.exports = require(testEnvironment);
