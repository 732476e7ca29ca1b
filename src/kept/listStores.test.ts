/*
 * Plays the server for a pager: the reload function just records its requests, and the test
 * answers them through `successed` when it likes. Creating the pager already sends the first
 * request.
 */
import type { AnyRecord } from '../foundation/values';
import { InitItemPagination, ItemDataStore } from './listStores';

test('a pager over a store asks for the page after the last one', () => {
  const store = new ItemDataStore();
  const requests: AnyRecord[] = [];
  const reloadFunction = (request: AnyRecord) => requests.push(request);
  const pager = InitItemPagination({ target: {}, itemDataStore: store, reloadFunction });
  requests[0].successed({ totalItemCount: 3, totalPageCount: 2, curPageIndex: 1, items: [{ id: 5 }, { id: 3 }] });
  pager?.loadMore();
  // The request for page 2 is still unanswered here, so this second call sends nothing.
  pager?.loadMore();
  expect(requests.map((request) => request.loadingPage)).toEqual([1, 2]);
  requests[1].successed({ totalItemCount: 3, totalPageCount: 2, curPageIndex: 2, items: [{ id: 3 }, { id: 4 }] });
  expect([store.items.map((item) => item.id), pager?.hasNextPage()]).toEqual([[3, 4, 5], false]);
});
