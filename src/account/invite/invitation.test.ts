/*
 * Checks which preview invite passes on to shortLinks.create when the deep link data comes quickly
 * and when it comes too late. The download is mocked and the clock is fake, so the slow case takes
 * no real time.
 */
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { shortLinks } from '../../platform/shortLinks';
import { DownloadDeepLinkingData } from '../../script/engine/downloads';
import { scriptWorld } from '../../script/engine/fixture';
import { invite } from './invitation';

jest.mock('../../script/engine/downloads', () => ({ DownloadDeepLinkingData: jest.fn() }));
jest.mock('../../foundation/user/store', () => ({
  ...jest.requireActual('../../foundation/user/store'),
  IsLoggedIn: () => true,
}));
jest.useFakeTimers();
scriptWorld();

test.each([
  ['has the preview of its credit in a session that has seen no link yet', 100, { title: expect.any(String) }],
  ['waits for no preview on a slow line', 60_000, undefined],
])('an invitation %s', async (_, delay, preview) => {
  SetLocalCacheValue('DEEP_LINKING_DATA');
  const answer = new Promise<undefined>((resolve) => setTimeout(resolve, delay));
  jest.mocked(DownloadDeepLinkingData).mockReturnValue(answer);
  const create = jest.spyOn(shortLinks, 'create').mockResolvedValue('https://kivo.example/l/1');
  void invite({ credit_invitee: 2000 }, () => false);
  // Goes past the 2000 that invite waits at most: an answer after 100 is in time, one after 60,000
  // is not, and create has been called in both cases.
  await jest.advanceTimersByTimeAsync(3000);
  expect(create.mock.lastCall?.[1]).toEqual(preview && expect.objectContaining(preview));
});
