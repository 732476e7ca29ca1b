/** Lists that are paged by cursor or by page number, in stores of their own, and the pagers over them. */
import { withNewIds } from '../foundation/lists/lists';
import {
  beginLoading,
  FIRST_PAGE,
  paramsOf,
  setLoadingData,
  type LoaderOptions,
  type Pager,
} from '../foundation/lists/paging';
import { isValidArray, isValidString, type AnyRecord } from '../foundation/values';

/** The list with the new entries, by ascending id; nothing when none was new. */
function mergeSorted<T>(held: T[], more: unknown, idOf: (entry: T) => any): T[] | undefined {
  // Anything that isn't an array counts as no entries.
  const merged = withNewIds(held, Array.isArray(more) ? (more as T[]) : [], idOf);
  if (merged.length === held.length) return undefined;
  // The ids are subtracted, so the order is numeric, 9 before 10, and an entry without an id sorts
  // as 0.
  return merged.sort((a, b) => (idOf(a) ?? 0) - (idOf(b) ?? 0));
}

/** Companions of the two stores, with nothing of their own. */
export class Edge {}
export class Connection {}

export type EdgeRecord = { node?: AnyRecord; cursor?: string };
export type ConnectionRecord = { edges?: EdgeRecord[]; pageInfo?: AnyRecord };

/**
 * Holds a list paged by cursor. The edges lie by ascending node id, so the first and last cursor
 * belong to the lowest and highest id held, whatever order the pages arrived in.
 */
export class EdgesDataStore {
  loading = false;
  edges: EdgeRecord[] = [];
  hasNextPage = true;
  hasPreviousPage = false;
  count: number | undefined;

  /**
   * Without a connection the store ends up empty, while the two flags and the count keep their
   * earlier values.
   */
  initDataStore(connection?: ConnectionRecord, count?: number): void {
    this.edges = [];
    this.mergeConnection(connection, count);
  }

  loadDataStore(connection?: ConnectionRecord, count?: number): void {
    this.initDataStore(connection, count);
  }

  mergeConnection(connection?: ConnectionRecord | null, count?: number): void {
    if (!connection) return;
    // Missing page info counts as no further page, so paging stops there.
    this.hasNextPage = connection.pageInfo?.hasNextPage === true;
    this.hasPreviousPage = connection.pageInfo?.hasPreviousPage === true;
    this.count = count;
    this.mergeEdges(connection.edges);
  }

  /**
   * Returns the whole merged list, or undefined when nothing was new and the held list stayed as
   * it was.
   */
  mergeEdges(edges: unknown): EdgeRecord[] | undefined {
    const merged = mergeSorted(this.edges, edges, (edge) => edge?.node?.id);
    if (merged) this.edges = merged;
    return merged;
  }

  deleteEdge(id: number): boolean {
    // A negative or missing id finds nothing; otherwise an edge without a node id could match a
    // missing one. The edge is taken out of the held array itself, and `count` is not lowered.
    const index = id > -1 ? this.edges.findIndex((edge) => edge.node?.id === id) : -1;
    if (index < 0) return false;
    this.edges.splice(index, 1);
    return true;
  }

  getAllCount = () => this.count;
  getFirstEdge = () => this.edges.at(0);
  getLastEdge = () => this.edges.at(-1);
  getFirstEdgeNode = () => this.getFirstEdge()?.node;
  getLastEdgeNode = () => this.getLastEdge()?.node;
  getBeforeCursor = () => this.getFirstEdge()?.cursor;
  getAfterCursor = () => this.getLastEdge()?.cursor;
  getFirstEdgeNodeId = () => this.getFirstEdgeNode()?.id;
  getLastEdgeNodeId = () => this.getLastEdgeNode()?.id;
}

export type PageRecord = {
  totalItemCount?: number;
  totalPageCount?: number;
  curPageIndex?: number;
  items?: AnyRecord[];
};

/**
 * Holds a list paged by number. `hasNextPage` stays undefined until a first page has been merged,
 * which the pager takes as no.
 */
export class ItemDataStore {
  loading = false;
  items: AnyRecord[] = [];
  page = 0;
  count: number | undefined;
  hasNextPage: boolean | undefined;
  hasPreviousPage: boolean | undefined;

  /**
   * The name of the field that identifies an item. It decides in `mergeItems` whether entries are
   * merged by id or simply appended.
   */
  constructor(readonly idName: string = 'id') {}

  initDataStore(page?: PageRecord): void {
    this.items = [];
    this.mergeData(page);
  }

  loadDataStore(page?: PageRecord): void {
    this.initDataStore(page);
  }

  /**
   * Fills the gaps of a record with zeros and an empty list, and also moves the store to that
   * page. Without a record it returns the same defaults but leaves the store alone.
   */
  getPaginationInfo(record?: PageRecord | null): Required<PageRecord> {
    const { totalItemCount = 0, totalPageCount = 0, curPageIndex = 0, items = [] } = record ?? {};
    if (record) {
      this.page = curPageIndex;
      // Page numbers count from 1: page 1 of 2 has a next page, page 2 of 2 has none.
      this.hasNextPage = curPageIndex < totalPageCount;
      this.hasPreviousPage = false;
      this.count = totalItemCount;
    }
    return { totalItemCount, totalPageCount, curPageIndex, items };
  }

  mergeData(record?: PageRecord | null): void {
    if (record) this.mergeItems(this.getPaginationInfo(record).items);
  }

  mergeItems(items: unknown): AnyRecord[] | undefined {
    // Without a usable id name there is nothing to compare, so the entries are appended in the
    // order they came, repeated ones included.
    const joined = () => (isValidArray<AnyRecord>(items) ? [...this.items, ...items] : undefined);
    const merged = isValidString(this.idName)
      ? mergeSorted(this.items, items, (item) => item?.[this.idName])
      : joined();
    if (merged) this.items = merged;
    return merged;
  }

  getAllCount = () => this.count;
  getNextPageIndex = () => this.page + 1;
  getFirstItem = () => this.items.at(0);
  getLastItem = () => this.items.at(-1);
  getFirstItemId = () => this.getFirstItem()?.[this.idName];
  getLastItemId = () => this.getLastItem()?.[this.idName];
}

type StoreRequest = {
  options: LoaderOptions;
  store: { loading: boolean };
  /** Where the page begins; absent for the first one, which is also loaded while another request is out. */
  from?: unknown;
  request: AnyRecord;
  take: (data: any, count?: number) => void;
};

/**
 * Sends one request for either kind of pager and puts the answer into the store. `from` tells a
 * first page from a later one, and `take` knows how the store accepts the data.
 */
function loadInto({ options, store, from, request, take }: StoreRequest): void {
  const { target, reloadFunction, params, successed, failed, onFinishedLoading } = options;
  // A later page is dropped while a request is out, so scrolling on can't ask for the same page
  // twice. A first page goes through regardless.
  if (!target || (from !== undefined && store.loading)) return;
  store.loading = true;
  const finish = (data?: unknown) => {
    // The flag falls before the callback runs, so `onFinishedLoading` can already ask for the next
    // page.
    store.loading = false;
    onFinishedLoading?.(data);
    setLoadingData(target, false);
  };
  // The pager's own fields come after the caller's params and win over equal names.
  reloadFunction?.({
    ...paramsOf(params),
    ...request,
    // A `successed` given by the caller replaces the filling of the store; the caller then has to
    // put the data there itself. The request is finished in both cases.
    successed: (data: unknown, count?: number) => {
      if (successed) successed(data, count);
      else take(data, count);
      finish(data);
    },
    failed: (error: unknown) => {
      failed?.(error);
      finish();
    },
  });
}

/**
 * Sets up paging by cursor. The pager isn't returned but laid on `target.pagination`, where the
 * owner of the list finds it.
 */
export function InitEdgePagination({
  edgesDataStore: store,
  ...options
}: LoaderOptions & { edgesDataStore?: EdgesDataStore }): void {
  const { target, initLoading = true } = options;
  if (!target || !store) return;
  // A store still marked as loading from earlier use would refuse every further page.
  store.loading = false;
  target.state = { ...target.state, loadingData: false };
  const load = (after?: string) =>
    loadInto({
      options,
      store,
      from: after,
      request: { after },
      // With a cursor the answer is added to the list; without one it replaces the list.
      take: (connection, count = 0) =>
        after ? store.mergeConnection(connection, count) : store.initDataStore(connection, count),
    });
  const refreshData = (showIndicator?: unknown) => {
    store.hasNextPage = true;
    beginLoading(target, showIndicator);
    load();
  };
  const loadMore = () => {
    // An empty list has no cursor, so nothing more is asked for until a first page has brought
    // some edges.
    const cursor = store.getAfterCursor();
    if (store.hasNextPage && isValidString(cursor)) load(cursor);
  };
  target.pagination = { refreshData, loadMore };
  if (initLoading) refreshData();
}

/**
 * Sets up paging by page number and returns the pager, or undefined without a target or a store.
 * `target` itself gets no `pagination` here.
 */
export function InitItemPagination({
  itemDataStore: store,
  ...options
}: LoaderOptions & { itemDataStore?: ItemDataStore }): Pager | undefined {
  const { target, initLoading = true } = options;
  if (!target || !store) return undefined;
  store.loading = false;
  target.state = { ...target.state, loadingData: false };
  const load = (page?: number) =>
    loadInto({
      options,
      store,
      from: page,
      request: { loadingPage: page ?? FIRST_PAGE },
      take: (data) => (page ? store.mergeData(data) : store.initDataStore(data)),
    });
  // This first load goes straight to the request, without the `beginLoading` that a refresh runs
  // beforehand.
  if (initLoading) load();
  const hasNextPage = () => store.hasNextPage === true;
  return {
    hasNextPage,
    refreshData: (showIndicator) => {
      beginLoading(target, showIndicator);
      load();
    },
    loadMore: () => {
      if (hasNextPage()) load(store.getNextPageIndex());
    },
  };
}

/**
 * Answers after one second with null, which empties a store on a first load and adds nothing on a
 * later one.
 */
export function DummyReloadFunction({ successed }: AnyRecord): void {
  setTimeout(() => successed(null), 1000);
}
