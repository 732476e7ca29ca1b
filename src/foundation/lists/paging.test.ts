/*
 * Drives the two list loaders with a plain record in place of a screen. The reload function only
 * collects the requests, and a test answers them later by calling `onFinished` or `successed`, in
 * an order of its choice. That shows what late, empty, failed and malformed answers do to the
 * items, the loading flags and the next page.
 */
import { InitDataLoading, InitPagination, type LoadingTarget, type PagedAnswer } from './paging';
import type { AnyRecord } from '../values';

function screen(): LoadingTarget {
  // State changes apply at once, so a test can read them right after an answer.
  const target: LoadingTarget = { setState: (state) => Object.assign((target.state ??= {}), state) };
  return target;
}

const ids = (target: LoadingTarget) => target.items.map((item: AnyRecord) => item.id);
const page = (current_page: number, ...list: number[]): PagedAnswer => ({
  data: list.map((id) => ({ id })),
  pagination: { total: 5, total_page: 3, current_page },
});

test('pages join without repeated items; empty, failed and wrong answers are told apart', () => {
  const target = screen();
  const requests: AnyRecord[] = [];
  const pager = InitPagination({
    target,
    data: page(1, 4, 5),
    // Worked out at each request, before it is collected: the first one carries tab 0.
    params: () => ({ tab: requests.length }),
    reloadFunction: (request) => requests.push(request),
  });
  expect(ids(target)).toEqual([5, 4]);
  pager?.loadMore();
  // Ignored, as the first request still runs.
  pager?.loadMore();
  expect(requests.map(({ page: number, tab }) => [number, tab])).toEqual([[2, 0]]);
  // 4 is known already and 0 is no usable id, so only 3 joins.
  requests[0].onFinished(page(2, 4, 3, 0));
  expect([ids(target), target.loading, pager?.hasNextPage()]).toEqual([[5, 4, 3], false, true]);

  pager?.refreshData();
  expect(target.state?.loadingData).toBe(true);
  requests[1].onFinished({ errCode: 9 });
  expect([ids(target), target.state?.loadingData, pager?.hasNextPage()]).toEqual([[5, 4, 3], false, false]);
  pager?.refreshData(false);
  // A record where a list belongs counts as a failure, even with valid pagination.
  requests[2].onFinished({ data: { id: 1 }, pagination: { total: 5, total_page: 3, current_page: 1 } });
  expect([ids(target), pager?.hasNextPage()]).toEqual([[5, 4, 3], false]);
  pager?.refreshData();
  requests[3].onFinished(page(1));
  expect(ids(target)).toEqual([]);
  // Filled again, to show that missing data with pagination empties the list as well.
  target.items = [{ id: 1 }];
  pager?.refreshData();
  requests[4].onFinished({ data: null, pagination: { total: 0, total_page: 1, current_page: 1 } });
  expect(ids(target)).toEqual([]);
  expect(InitPagination({ target: screen(), data: {} })).toBeUndefined();
});

test('a late page of the tab before changes nothing in the list of the new one', () => {
  const target = screen();
  const requests: AnyRecord[] = [];
  const shown = jest.fn();
  const pager = InitPagination({
    target,
    data: page(1, 9, 8),
    reloadFunction: (request) => requests.push(request),
    onLoadFinished: shown,
  });
  pager?.loadMore();
  // Acts as the change of tab. The refresh then raises `refreshes`, so the answer to the older
  // request no longer matches its turn.
  target.items = [];
  pager?.refreshData();
  requests[0].onFinished(page(2, 7, 6));
  expect([ids(target), target.loading, target.state?.loadingData]).toEqual([[], true, true]);
  requests[1].onFinished(page(1, 3, 2));
  expect([ids(target), target.loading, shown.mock.calls.length]).toEqual([[3, 2], false, 1]);
});

test('a list in one piece loads once at a time, and again when an answer never came', () => {
  jest.useFakeTimers();
  const target = screen();
  const requests: AnyRecord[] = [];
  const loader = InitDataLoading({ target, reloadFunction: (request) => requests.push(request) });
  // Nothing is sent: creating the loader has already started a request.
  loader?.refreshData();
  expect(requests).toHaveLength(1);
  // Exactly the limit, at which a running request no longer blocks.
  jest.advanceTimersByTime(60_000);
  loader?.refreshData();
  expect(requests).toHaveLength(2);
  requests[1].successed([1]);
  expect([target.data, target.state]).toEqual([[1], { loadingData: false }]);
  jest.useRealTimers();
});
