/*
 * Ties a component to the record in its `updateItem` prop. `GetUpdateItem` supplies the copy to
 * use, and `applyItem` notes its `updatedAt` and passes it to `updateItemState` after mounting and
 * after each update; `shouldComponentUpdate` compares later copies with that note.
 */
import { GetUpdateItem } from '../../../../src/foundation/refresh';
import { ShallowEqual } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';

export type UpdateItem = { id?: number; updatedAt?: string };

/** Draws one data record and redraws only when a newer copy of it has arrived. */
export class SafeUpdateComponent<
  I extends UpdateItem = UpdateItem,
  P extends { updateItem?: I } = { updateItem?: I },
  S = unknown,
> extends SafeMountComponent<P, S> {
  static componentName = 'SafeUpdateComponent';

  updatedAt: string | undefined;

  didMount = (): void => this.applyItem();

  getUpdateItem(): I | undefined {
    return GetUpdateItem({ item: this.props.updateItem }) as I | undefined;
  }

  updateItemState(_item: I): void {}

  shouldItemUpdate(_item: I): boolean {
    return false;
  }

  componentDidUpdate(): void {
    this.applyItem();
  }

  /**
   * Changes in props other than `updateItem` do not redraw by themselves; a different id, a later
   * `updatedAt`, `shouldItemUpdate` or changed state does.
   */
  shouldComponentUpdate(nextProps: Readonly<P>, nextState: Readonly<S>): boolean {
    const item = GetUpdateItem({ item: nextProps.updateItem }) as I | undefined;
    if (item) {
      if (this.props.updateItem?.id !== item.id) return true;
      if (item.updatedAt && (!this.updatedAt || item.updatedAt.localeCompare(this.updatedAt) > 0)) return true;
      if (this.shouldItemUpdate(item)) return true;
    }
    return !ShallowEqual(this.state, nextState);
  }

  private applyItem(): void {
    const item = this.getUpdateItem();
    if (!item) return;
    // Noted first, so that state set from `updateItemState` does not find the same copy newer
    // again.
    this.updatedAt = item.updatedAt;
    this.updateItemState(item);
  }
}
