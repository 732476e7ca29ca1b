/*
 * Runs LoadAllNotifications against a mocked request and checks where the answer ends up: the
 * local cache, the service area, the transfer info and the nodes of the home. Cache, points and
 * module state outlive a single test, so order counts: the announcements node drawn in the ride
 * test is still drawn in the login test, which reads its count right after a load.
 */
import { GET_LOCATION_INFOS } from '../../api/noticeRequests';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { IsInitialize, SetInitializePoint } from '../../foundation/points';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { GetServiceRootArea } from '../../foundation/place/serviceCountry';
import { OnRiderLeft, SetUserInfo } from '../../foundation/user/login';
import { SaveUserDataStore } from '../../foundation/user/store';
import * as transferDiscount from '../../riding/transferDiscount';
import { ForgetOwnNews, MainAPIExtention } from './locationInfos';

jest.mock('../../api/noticeRequests', () => ({ GET_LOCATION_INFOS: jest.fn() }));
const request = jest.mocked(GET_LOCATION_INFOS);
const transfer = jest.spyOn(transferDiscount, 'SetTransferInfo').mockImplementation(() => {});
/**
 * Queues one answer, which the request hands to `successed` before it resolves. With the queue
 * empty the mock returns undefined, and a load ends without news.
 */
const answer = (infos: unknown) =>
  request.mockImplementationOnce(async (options) => options?.successed?.(infos as never));

const load = () => new Promise<void>((resolve) => ExcuteAppFunction('LoadAllNotifications', () => resolve()));

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset();
  transfer.mockClear();
  new MainAPIExtention();
});
afterEach(() => jest.useRealTimers());

test('an answer without fields counts as no news in the usual area', async () => {
  // Only a real true counts, so the text 'true' gives false. The missing area gives DEFAULT_AREA,
  // which begins at 39, 124.
  answer({ is_tow_away_zone_popup: 'true', country_code: 'KR' });
  await load();
  expect([GetLocalCacheValue('SHOW_TOWAWAY_ZONE_POPUP'), GetLocalCacheValue('BANNERS_COUNT')]).toEqual([false, 0]);
  expect(GetServiceRootArea()?.[0]).toEqual({ latitude: 39, longitude: 124 });
});

test('damaged corners of the area around the service are left out, and too few of them count as none', async () => {
  const corners = [1, 2, 3].map((latitude) => ({ latitude, longitude: latitude ** 2 }));
  // Without null and 'here' three corners are left, the fewest that `spread` accepts. The next
  // answer leaves two, so the five points of DEFAULT_AREA take over.
  answer({ country_code: 'TH', service_root_area: [null, ...corners, 'here'] });
  await load();
  expect(GetServiceRootArea()).toEqual(corners);
  answer({ country_code: 'US', service_root_area: [null, corners[0], corners[1]] });
  await load();
  expect(GetServiceRootArea()).toHaveLength(5);
});

test('during a ride the lists wait for the home, which gets them each time it is built anew', async () => {
  answer({ notifications: { banners: [{ id: 1 }], announcements: [{ id: 2 }, { id: 3 }], bells: { count: 4 } } });
  await load();
  expect([GetLocalCacheValue('BellNotificationCount'), IsInitialize('GET_LOCATION_INFOS')]).toEqual([4, true]);
  // This count is set only when the node gets its data, while the bell count goes straight to the
  // cache.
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
  // Taking the point back hands nothing over; setting it again does, which makes the second call.
  SetInitializePoint({ key: 'DynamicComponent_announcements', set: false });
  SetInitializePoint({ key: 'DynamicComponent_announcements' });
  expect(forceUpdate).toHaveBeenCalledTimes(2);
});

test('the news of one rider go with the login, those for everybody stay, and an answer on its way is asked for again', async () => {
  const own = { notifications: { announcements: [{ id: 1 }], bells: { count: 4 } }, transfer_info: { limit_time: 60 } };
  const seen = () => [
    GetLocalCacheValue('ANNOUNCEMENTS_COUNT'),
    GetLocalCacheValue('BellNotificationCount'),
    transfer.mock.lastCall?.[0],
  ];
  OnRiderLeft(ForgetOwnNews);
  answer(own);
  await load();
  expect(seen()).toEqual([1, 4, { limit_time: 60 }]);

  // The login changes while the request runs, so its answer is dropped and `load` asks again: one
  // request before, two here, three in all.
  request.mockImplementationOnce(async (options) => {
    await SetUserInfo(18, 'next');
    options?.successed?.(own as never);
  });
  answer({ notifications: { bells: { count: 2 } } });
  await load();
  expect([request.mock.calls.length, ...seen()]).toEqual([3, 0, 2, undefined]);
  // Logging out clears the rider's announcements and loads again; this answer comes without a
  // login, so its one announcement survives the login of 19.
  answer({ notifications: { announcements: [{ id: 3 }] } });
  await SetUserInfo();
  expect(seen()).toEqual([1, undefined, undefined]);
  // A picture that goes and comes back moves the home's buttons twice.
  await SetUserInfo(19, 'from here');
  expect(seen()).toEqual([1, undefined, undefined]);
});

test('news from before the end of a ride do not take its free unlock away', async () => {
  // The save changes what GetAccountChanges returns, so the empty answer is dropped. Otherwise
  // SetTransferInfo would first be called with undefined.
  request.mockImplementationOnce(async (options) => {
    await SaveUserDataStore();
    options?.successed?.({} as never);
  });
  answer({ transfer_info: { limit_time: 600 } });
  await load();
  expect(transfer.mock.calls).toEqual([[{ limit_time: 600 }]]);
});

test('two calls send one request, and a failure also lets the login go on', async () => {
  // Earlier loads have already set this point.
  SetInitializePoint({ key: 'GET_LOCATION_INFOS', set: false });
  let fail = () => {};
  // Resolving without a call of `successed` is how a failure looks to `load`.
  request.mockReturnValueOnce(new Promise<void>((resolve) => (fail = resolve)));
  const first = load();
  await load();
  expect([request.mock.calls.length, IsInitialize('GET_LOCATION_INFOS')]).toEqual([1, false]);
  fail();
  await first;
  await Promise.resolve();
  expect(IsInitialize('GET_LOCATION_INFOS')).toBe(true);
});
