import { permissions } from '.';

const mockAnswer = jest.fn();
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => mockAnswer(),
  requestForegroundPermissionsAsync: async () => mockAnswer(),
}));

test.each([
  ['an exact position on Android', { granted: true, android: { accuracy: 'fine' } }, 'granted'],
  ['an exact position on iOS', { granted: true, ios: { accuracy: 'full' } }, 'granted'],
  ['a rough position on Android', { granted: true, android: { accuracy: 'coarse' } }, 'limited'],
  ['a rough position on iOS', { granted: true, ios: { accuracy: 'reduced' } }, 'limited'],
  ['a first refusal', { granted: false, canAskAgain: true, android: { accuracy: 'none' } }, 'denied'],
  ['a second one', { granted: false, canAskAgain: false, android: { accuracy: 'none' } }, 'blocked'],
])('%s', async (_, answer, result) => {
  mockAnswer.mockReturnValue(answer);
  expect([await permissions.check('location'), await permissions.request('location')]).toEqual([result, result]);
});
