/*
 * Checks which host settings are reported as lacking, for one named host and for a named service.
 */
import { unnamedHosts } from './hosts';

test('a release is told of every host that it lacks, until one service stands in for all', () => {
  const lacking = unnamedHosts({ EXPO_PUBLIC_KIVO_API_HOST: 'https://api.example' });
  expect(lacking).toEqual(
    expect.arrayContaining(['EXPO_PUBLIC_KIVO_SERVICE', 'EXPO_PUBLIC_KIVO_WEB_HOST', 'EXPO_PUBLIC_KIVO_CHAT_PAGE']),
  );
  expect(lacking).not.toContain('EXPO_PUBLIC_KIVO_API_HOST');
  // The service alone empties the list, though no other host is named.
  expect(unnamedHosts({ EXPO_PUBLIC_KIVO_SERVICE: 'https://kivo.example' })).toEqual([]);
});
