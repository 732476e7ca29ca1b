// The package's own stand-in: the tests run on a computer that is always connected.
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock.js'));
// What the tests expect of a version must not change with the next one.
jest.mock('expo-application', () => ({ nativeApplicationVersion: '2.420.1' }));
