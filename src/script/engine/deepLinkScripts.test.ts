/*
 * Runs push scripts against a mocked download, so that each test decides which document the host
 * delivers. A request goes through the cached document, the choice by version and the filling with
 * data, and ends either as a returned action or as a command recorded in `world.ran`. The cached
 * document is cleared before each test, because it would otherwise answer in place of the new
 * mock.
 */
import { SetAppFunction } from '../../foundation/appFunctions';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { ParsePushScript, RunPushScript } from './deepLinkScripts';
import { DownloadDeepLinkingData } from './downloads';
import { scriptWorld } from './fixture';

jest.mock('./downloads', () => ({ DownloadDeepLinkingData: jest.fn() }));
const download = jest.mocked(DownloadDeepLinkingData);

const world = scriptWorld();
beforeEach(() => SetLocalCacheValue('DEEP_LINKING_DATA'));

test.each([
  [['2.24', '2.4'], '2.4'],
  [['2.4', '2.24', '2.5'], '2.4'],
  [['2.24', '2.5'], '2.24'],
  [['9.0'], '9.0'],
  [[], undefined],
])('of the versions %j this app takes %s', async (versions, expected) => {
  // Each version holds its own number as `menuKey`, so the answer tells which entry was chosen.
  download.mockResolvedValue({
    SCRIPT_KEYS: { KEY: Object.fromEntries(versions.map((menuKey) => [menuKey, { menuKey }])) },
  });
  expect((await ParsePushScript({ scriptKey: 'KEY' }))?.menuKey).toBe(expected);
});

test('the document is loaded once, and the built-in one serves when the host has none', async () => {
  download.mockClear().mockResolvedValue(undefined);
  // Both requests start before the download has settled and must share its promise. The second key
  // is a name that objects inherit, and it has to count as unknown.
  const asked = ['INVITE_FRIENDS', 'constructor'].map((scriptKey) => ParsePushScript({ scriptKey }));
  expect(await Promise.all(asked)).toEqual([expect.objectContaining({ menuKey: 'InviteFriends' }), null]);
  expect(await ParsePushScript({ scriptKey: 'VERIFY_CODE', datas: '{"code": "1234"}' })).toMatchObject({
    appFunction: { functionName: 'SetVerifyCode', props: { value: '1234' } },
  });
  // A filled copy leaves the document as it was.
  await RunPushScript({ scriptKey: 'VERIFY_CODE', datas: { code: '5678' } });
  expect(world.ran).toEqual([['SetVerifyCode', { value: '5678' }, undefined]]);
  expect(download).toHaveBeenCalledTimes(1);
});

test('the message of a script that comes again and again shows once, until another one has come', async () => {
  const show = { 1: { message: 'Slow', actionType: 'OnMessageOpen' } };
  download.mockResolvedValue({ SCRIPT_KEYS: { SLOW: show, HIDE: { 1: { actionType: 'OnMessageOpen' } } } });
  const shown = jest.fn();
  SetAppFunction('ShowPushMessage', ({ externalAction }) => shown(externalAction.message));
  // The second SLOW repeats the last text and stays quiet. HIDE has no text and empties the
  // memory, so the third SLOW shows again: two messages from four runs.
  for (const scriptKey of ['SLOW', 'SLOW', 'HIDE', 'SLOW']) await RunPushScript({ scriptKey });
  expect(shown.mock.calls).toEqual([['Slow'], ['Slow']]);
});
