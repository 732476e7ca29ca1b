import {
  InitDataLoading,
  InitPagination,
  RefreshingItem,
  type LoaderOptions,
  type LoadingTarget,
  type Pager,
} from '../../../../src/foundation/lists/paging';
import type { AnyRecord } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';

type PageOptions = Omit<Parameters<typeof InitPagination>[0], 'target'>;

/**
 * A screen whose list is loaded, in pages or in one piece. The loading writes these fields and drives `loadingData`. A
 * subclass does not declare them again: its own would begin empty after the first page was put in.
 */
export abstract class LoadingScreen<
  P,
  S extends { loadingData?: boolean } = { loadingData: boolean },
  Item = AnyRecord,
> extends SafeMountComponent<P, S> {
  items?: Item[];
  readonly pagination?: Pager;
  readonly dataLoader?: Pick<Pager, 'refreshData'>;

  private get target(): LoadingTarget {
    return this as unknown as LoadingTarget;
  }

  /** For the field `pagination`, below the state. */
  pageOn(options: PageOptions): Pager | undefined {
    return InitPagination({ target: this.target, ...options });
  }

  protected loadAtOnce(options: Omit<LoaderOptions, 'target'>): void {
    InitDataLoading({ target: this.target, ...options });
  }

  /** Pulling down and reaching the end, for the list. */
  protected listProps(refreshControlOffset = 0): AnyRecord {
    return RefreshingItem({ target: this.target, refreshControlOffset });
  }
}
