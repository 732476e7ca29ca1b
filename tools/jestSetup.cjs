// The package's own stand-in: the tests run on a computer that is always connected.
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock.js'));
// It would go on asking after the test, and take answers that are meant for others.
jest.mock('../src/platform/network/probe', () => ({ startProbing: () => () => {} }));
// What the tests expect of a version must not change with the next one.
jest.mock('expo-application', () => ({
  nativeApplicationVersion: '2.420.1',
  getIosIdForVendorAsync: async () => null,
}));
// The preset takes the tests for Expo Go, and libraries warn of what that lacks.
jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));
// The navigator asks for it wherever it does not know the version, and each question brings a warning.
Object.defineProperty(require('react-native'), 'InteractionManager', { value: undefined });
// A font that loads during a test would draw its glyphs into one that is already over.
jest.mock('expo-font', () => ({ ...jest.requireActual('expo-font'), isLoaded: () => true }));
