/**
 * Loading of lists for a screen. The functions write a few fields onto the screen (the target) and drive its `loadingData`
 * state, which the screen hands to its list as refresh indicator.
 */
import { steadyTime } from '../steadyClock';
import { withNewIds } from './lists';
import { isRecord, isValidFunction, isValidNumber, type AnyRecord } from '../values';

/** A component, or in tests any record that can do the same. */
export type LoadingTarget = {
  state?: AnyRecord;
  setState?: (state: AnyRecord) => void;
  forceUpdate?: () => void;
  [field: string]: any;
};

export type PagedAnswer<Item = AnyRecord> = {
  data?: Item[];
  pagination?: { total?: number; total_page?: number; current_page?: number };
  [field: string]: any;
};

/** An empty list may be left out of its page, and an empty page out of its answer. Gives nothing for a failure. */
function itemsOf(answer: PagedAnswer | null | undefined): AnyRecord[] | undefined {
  if (isValidNumber(answer?.errCode)) return undefined;
  const list = answer?.data ?? [];
  return Array.isArray(list) ? list : undefined;
}

type Params = AnyRecord | (() => AnyRecord);

export type Pager = {
  hasNextPage: () => boolean;
  refreshData: (showIndicator?: unknown) => void;
  loadMore: () => void;
};

export const FIRST_PAGE = 1;
const RUNNING_LIMIT = 60_000;

export const paramsOf = (params: Params | undefined): AnyRecord => (isValidFunction(params) ? params() : params) ?? {};

function redraw(target: LoadingTarget): void {
  if (isValidFunction(target.forceUpdate)) target.forceUpdate();
}

export function setLoadingData(target: LoadingTarget, loadingData: boolean): void {
  const same = target.state?.loadingData === loadingData;
  // Set also when it is the same: an earlier change may still wait to be applied.
  target.setState?.({ loadingData });
  if (same) redraw(target);
}

/** Without an argument the indicator shows; a false one only redraws. */
export function beginLoading(target: LoadingTarget, showIndicator: unknown): void {
  if (showIndicator === undefined || showIndicator) setLoadingData(target, true);
  else redraw(target);
}

/** Sorts in place by `id`, the greatest first; a missing one counts as 0. */
export function SortItems<T extends AnyRecord>(list: T[], descending = true): T[] {
  const direction = descending ? -1 : 1;
  return list.sort((a, b) => direction * ((a?.id ?? 0) - (b?.id ?? 0)));
}

function beginAnew(target: LoadingTarget): void {
  target.refreshes = (target.refreshes ?? 0) + 1;
}

/** Pages by number, going on from a first page that was loaded before the screen opened. */
export function InitPagination({
  target,
  data,
  sort = true,
  params = {},
  reloadFunction,
  onLoadFinished,
}: {
  target: LoadingTarget;
  data?: PagedAnswer;
  sort?: boolean;
  params?: Params;
  reloadFunction?: (request: AnyRecord) => void;
  onLoadFinished?: (answer: PagedAnswer) => void;
}): Pager | undefined {
  target.state = { loadingData: false, ...target.state };
  if (!isRecord(data?.pagination)) return undefined;

  const sorted = (items: AnyRecord[]) => {
    const rows = items.filter(isRecord);
    return sort ? SortItems(rows) : rows;
  };
  beginAnew(target);
  target.page = FIRST_PAGE;
  target.total_items_count = data.pagination.total;
  target.total_pages = data.pagination.total_page;
  target.items = sorted(itemsOf(data) ?? []);
  if (isValidFunction(onLoadFinished)) setTimeout(() => onLoadFinished(data), 10);

  function take(answer: PagedAnswer, page: number): void {
    const items = itemsOf(answer);
    // After a failure what is shown stays, and there is no next page.
    const pagination = items && answer?.pagination;
    target.page = pagination?.current_page ?? page;
    target.total_items_count = pagination?.total;
    target.total_pages = pagination?.total_page;
    if (!target.items || !items) return;
    if (page === FIRST_PAGE) target.items = sorted(items);
    else target.items = sorted(withNewIds(target.items, items, (item: AnyRecord) => item?.id));
  }

  function request(page: number): void {
    if (page === FIRST_PAGE) beginAnew(target);
    const turn = target.refreshes;
    target.page = page;
    target.loading = true;
    const given = paramsOf(params);
    reloadFunction?.({
      ...given,
      page,
      params: given,
      onFinished: (answer: PagedAnswer) => {
        // Asked for before the latest refresh: it may belong to what the screen showed then, such as its other tab.
        if (turn !== target.refreshes) return;
        take(answer, page);
        if (isValidFunction(onLoadFinished)) onLoadFinished(answer);
        target.loading = false;
        setLoadingData(target, false);
      },
    });
  }

  const hasNextPage = () => target.total_pages > 1 && (target.page || FIRST_PAGE) < target.total_pages;
  return {
    hasNextPage,
    refreshData: (showIndicator) => {
      beginLoading(target, showIndicator);
      request(FIRST_PAGE);
    },
    loadMore: () => {
      if (hasNextPage() && target.loading !== true) request((target.page || FIRST_PAGE) + 1);
    },
  };
}

export function ResetPagination(target: LoadingTarget): void {
  for (const field of ['page', 'total_items_count', 'total_pages', 'items', 'loading']) delete target[field];
}

export type LoaderOptions = {
  target?: LoadingTarget;
  reloadFunction?: (request: AnyRecord) => void;
  onFinishedLoading?: (data?: any) => void;
  initLoading?: boolean;
  params?: Params;
  successed?: (data: any, count?: number) => void;
  failed?: (error: any) => void;
};

/** A list that comes in one piece. */
export function InitDataLoading({
  target,
  reloadFunction,
  onFinishedLoading,
  initLoading = true,
  params = {},
  successed,
  failed,
}: LoaderOptions): Pick<Pager, 'refreshData'> | undefined {
  if (!target) return undefined;
  target.data = null;
  target.state = { ...target.state, loadingData: false };
  let runningSince: number | undefined;

  const finish = () => {
    runningSince = undefined;
    setLoadingData(target, false);
    onFinishedLoading?.();
  };
  const refreshData = (showIndicator?: unknown) => {
    beginLoading(target, showIndicator);
    // A request may have been dropped without an answer: it blocks later ones only for a while.
    const running = runningSince !== undefined && steadyTime() - runningSince < RUNNING_LIMIT;
    if (!reloadFunction || running) return;
    runningSince = steadyTime();
    reloadFunction({
      ...paramsOf(params),
      successed: (data: unknown) => {
        if (successed) successed(data);
        else target.data = data;
        finish();
      },
      failed: (error: unknown = {}) => {
        failed?.(error);
        finish();
      },
    });
  };
  target.dataLoader = { refreshData };
  if (initLoading) refreshData();
  return target.dataLoader;
}

export function ResetDataLoading(target: LoadingTarget): void {
  delete target.data;
}

type ListProperties = AnyRecord;
type ListOptions = { target: LoadingTarget; refreshControlOffset?: number };

export function DataLoadingRefreshingItem({ target, refreshControlOffset = 0 }: ListOptions): ListProperties {
  const refreshing = target.state?.loadingData;
  return { refreshing, refreshControlOffset, onRefresh: target.dataLoader?.refreshData };
}

export function PaginationRefreshingItem({ target, refreshControlOffset = 0 }: ListOptions): ListProperties {
  const { loadMore, refreshData } = target.pagination ?? {};
  return {
    refreshing: target.state?.loadingData,
    refreshControlOffset,
    onEndReached: loadMore,
    onRefresh: refreshData,
  };
}

export function RefreshingItem(options: ListOptions): ListProperties {
  return options.target.pagination ? PaginationRefreshingItem(options) : DataLoadingRefreshingItem(options);
}
