import { GET_LOCATION_INFOS } from '../../api/noticeRequests';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { IsInitialize, SetInitializePoint } from '../../foundation/points';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { GetServiceRootArea } from '../../foundation/place/serviceCountry';
import { MainAPIExtention } from './locationInfos';

jest.mock('../../api/noticeRequests', () => ({ GET_LOCATION_INFOS: jest.fn() }));
const request = jest.mocked(GET_LOCATION_INFOS);
const answer = (infos: unknown) =>
  request.mockImplementationOnce(async (options) => options?.successed?.(infos as never));

const load = () => new Promise<void>((resolve) => ExcuteAppFunction('LoadAllNotifications', () => resolve()));

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset();
  new MainAPIExtention();
});
afterEach(() => jest.useRealTimers());

test('an answer without fields counts as no news in the usual area', async () => {
  answer({ is_tow_away_zone_popup: 'true', country_code: 'KR' });
  await load();
  expect([GetLocalCacheValue('SHOW_TOWAWAY_ZONE_POPUP'), GetLocalCacheValue('BANNERS_COUNT')]).toEqual([false, 0]);
  expect(GetServiceRootArea()?.[0]).toEqual({ latitude: 39, longitude: 124 });
});

test('during a ride the lists wait for the home, and nobody waits for them', async () => {
  answer({ notifications: { banners: [{ id: 1 }], announcements: [{ id: 2 }, { id: 3 }], bells: { count: 4 } } });
  await load();
  expect([GetLocalCacheValue('BellNotificationCount'), IsInitialize('GET_LOCATION_INFOS')]).toEqual([4, true]);
  expect(GetLocalCacheValue('ANNOUNCEMENTS_COUNT')).toBeUndefined();

  const forceUpdate = jest.fn();
  RegisterItemPresenter({ reference: { forceUpdate }, itemKey: 'announcements', componentName: 'DynamicComponent' });
  SetInitializePoint({ key: 'DynamicComponent_announcements' });
  expect(GetLocalCacheValue('ANNOUNCEMENTS_COUNT')).toBe(2);
  const noticeType = 'announcements';
  expect(forceUpdate).toHaveBeenCalledWith({
    nextDatas: [
      { id: 2, noticeType },
      { id: 3, noticeType },
    ],
  });
});

test('two calls send one request, and a failure also lets the login go on', async () => {
  SetInitializePoint({ key: 'GET_LOCATION_INFOS', set: false });
  let fail = () => {};
  request.mockReturnValueOnce(new Promise<void>((resolve) => (fail = resolve)));
  const first = load();
  await load();
  expect([request.mock.calls.length, IsInitialize('GET_LOCATION_INFOS')]).toEqual([1, false]);
  fail();
  await first;
  await Promise.resolve();
  expect(IsInitialize('GET_LOCATION_INFOS')).toBe(true);
});
