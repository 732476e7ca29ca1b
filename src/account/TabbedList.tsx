/*
 * Gives a page two tabs over one paged list, and leaves the requests and the rows to its
 * subclasses. `showsPast` in the state steers everything: it marks the tab, picks the parameters
 * of the next request and is handed to renderList. A press on the other tab empties the items,
 * changes the state and then asks for the list anew; the outcome of each load is kept for the text
 * of an empty list.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { LoadingScreen } from '../../OvRNLibrary/src/common/lists/LoadingScreen';
import { Touchable } from '../../OvRNLibrary/src/common/base/Touchable';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import type { ApiError } from '../api/errors';
import { emptyListText, failureOfPage } from '../api/failureText';
import type { PagedAnswer } from '../foundation/lists/paging';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../foundation/looks/styles';
import type { AnyRecord } from '../foundation/values';
import { StartAnimation } from '../script/view/controls';

type State = { loadingData: boolean; showsPast: boolean };

/** A paged list of what the rider can use, beside one of what is over. */
export abstract class TabbedList<P extends { data?: PagedAnswer }, Item = AnyRecord> extends LoadingScreen<
  P,
  State,
  Item
> {
  /**
   * Runs while the object is being built, before a subclass has its own fields. startsWithPast
   * must therefore be a real method and may rely on the props, but not on fields that the subclass
   * sets.
   */
  state: State = { loadingData: false, showsPast: this.startsWithPast() };
  private failure?: ApiError;
  readonly pagination = this.pageOn({
    data: this.props.data,
    // A function, so that each request reads the tab that shows at that moment and not the one the
    // page began with.
    params: () => this.paramsOf(this.state.showsPast),
    reloadFunction: (request) => this.load(request),
    onLoadFinished: (answer) => {
      // Written after each load, so a later success also clears the failure of an earlier one, as
      // far as failureOfPage reports none.
      this.failure = failureOfPage(answer, this.items);
    },
  });

  protected abstract startsWithPast(): boolean;
  protected abstract paramsOf(past: boolean): AnyRecord;
  protected abstract load(request: AnyRecord): void;
  protected abstract tabTitles(): [current: string, past: string];
  protected abstract renderList(past: boolean): ReactNode;

  protected emptyText(text: string): string {
    return emptyListText(text, this.failure);
  }

  private switchTo(showsPast: boolean): void {
    // A switch during a load is dropped, not queued. Otherwise the answer for the old tab could
    // still fill the list of the new one.
    if (showsPast === this.state.showsPast || this.state.loadingData) return;
    // Rows of the tab just left must not stand under the other title until the answer comes. Items
    // that were never set stay unset.
    if (this.items) this.items = [];
    StartAnimation();
    // The request asks which tab shows.
    this.setState({ showsPast }, () => this.pagination?.refreshData());
  }

  private renderTab(title: string, past: boolean): ReactNode {
    const isCurrent = past === this.state.showsPast;
    const color = isCurrent ? APP_COLOR.appText : APP_COLOR.appDGBackground;
    return (
      <Touchable
        role="tab"
        aria-selected={isCurrent}
        disabled={this.state.loadingData}
        onPress={() => ButtonPress(() => this.switchTo(past))}
        style={[styles.tab, { borderBottomColor: isCurrent ? color : 'transparent' }]}
      >
        <StyledText numberOfLines={1} style={[styles.title, { color, fontSize: ScaleSize(16) }]}>
          {title}
        </StyledText>
      </Touchable>
    );
  }

  render(): ReactNode {
    const { showsPast } = this.state;
    const [current, past] = this.tabTitles();
    return (
      <View style={styles.page}>
        <View role="tablist" style={styles.bar}>
          {this.renderTab(current, false)}
          {this.renderTab(past, true)}
        </View>
        {/* The other tab is another list, which begins at its top. */}
        <View key={String(showsPast)} style={styles.list}>
          {this.renderList(showsPast)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { height: 76, flexDirection: 'row', alignItems: 'center', backgroundColor: APP_COLOR.appWhite },
  tab: { flex: 1, height: 60, borderBottomWidth: 3, alignItems: 'center', justifyContent: 'center' },
  title: systemWeights.bold,
  list: { flex: 1, backgroundColor: APP_COLOR.appLGBackground },
});
