import { permissions } from '.';

const mockAnswer = jest.fn();
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => mockAnswer(),
  requestForegroundPermissionsAsync: async () => mockAnswer(),
}));

test.each([
  ['an exact position on Android', { granted: true, android: { accuracy: 'fine' } }, 'granted', 'granted'],
  ['an exact position on iOS', { granted: true, ios: { accuracy: 'full' } }, 'granted', 'granted'],
  ['a rough position on Android', { granted: true, android: { accuracy: 'coarse' } }, 'denied', 'blocked'],
  ['a rough position on iOS', { granted: true, ios: { accuracy: 'reduced' } }, 'blocked', 'blocked'],
  ['a first refusal', { granted: false, canAskAgain: true, android: { accuracy: 'none' } }, 'denied', 'denied'],
  ['a second one', { granted: false, canAskAgain: false, android: { accuracy: 'none' } }, 'blocked', 'blocked'],
])('%s', async (_, answer, checked, requested) => {
  mockAnswer.mockReturnValue(answer);
  expect([await permissions.check('location'), await permissions.request('location')]).toEqual([checked, requested]);
});
