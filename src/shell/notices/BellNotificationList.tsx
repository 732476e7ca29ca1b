/*
 * Lists the rider's notifications as cards and passes a pressed one to `onSelectItem`. The answer
 * in `data` may be a page or a failure, and it starts the pager as well as choosing the text for
 * an empty list. An empty list is not a separate view here: one placeholder row stands in for the
 * items, and `drawItem` turns it into the message.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { NoMoreItemView } from '../../../OvRNLibrary/src/common/images/listRows';
import { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { BellNotificationCard } from '../../../OvRNLibrary/src/common/cells/BellNotificationCard';
import { OvFlatList } from '../../../OvRNLibrary/src/common/lists/OvFlatList';
import { GetBottomPaddingForRiding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetWindowSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { emptyListText, tellIfFailed } from '../../api/failureText';
import { APP_COLOR } from '../../foundation/looks/colors';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { APP_TEXT } from '../../foundation/words/texts';
import { isValidArray, type AnyRecord } from '../../foundation/values';
import { GetBellNotificationList } from './loaders';

interface Props {
  /** The first page, or the failure of loading it. */
  data?: PagedAnswer;
  onSelectItem?: (item: AnyRecord) => void;
}

/**
 * Marks the row that is no notification. `drawItem` takes any id below zero for it, so a real item
 * must not have a negative id.
 */
const PLACEHOLDER_ID = -1;
/**
 * Taken off the window height for the message row. With a window of 800 and a bottom space of 34,
 * the row is 800 - 100 - 34 = 666 high.
 */
const HEADER_SPACE = 100;

/** The rider's own notifications, the newest first. */
export class BellNotificationList extends LoadingScreen<Props> {
  static componentName = 'BellNotificationList';

  state = { loadingData: false };
  /**
   * Further pages come from the same loader as the first one, so their items also carry the kind
   * `bells`.
   */
  readonly pagination = this.pageOn({
    data: this.props.data,
    reloadFunction: GetBellNotificationList,
    onLoadFinished: tellIfFailed,
  });

  /**
   * The placeholder must be caught first, or it would be drawn as a card that can be pressed. The
   * text is made with `data` at hand, so that a failed load can read differently from an empty
   * list.
   */
  private drawItem = ({ item, index }: { item: AnyRecord; index: number }): ReactNode => {
    if (item.id < 0) {
      const message = emptyListText(APP_TEXT('ACCOUNT', 'MESSAGE', 'NO_NOTIFICATION_LIST'), this.props.data);
      const height = GetWindowSize().height - HEADER_SPACE - GetIPhoneXBottomSpace();
      return <NoMoreItemView message={message} style={{ height }} />;
    }
    return (
      <Touchable
        key={`BellNotificationCard_${index}`}
        role="button"
        onPress={() => ButtonPress(this.props.onSelectItem, item)}
      >
        <BellNotificationCard item={item} style={styles.card} />
      </Touchable>
    );
  };

  /**
   * Items that do not pass `isValidArray` are replaced by the one placeholder row, so the message
   * sits inside the list and the list's own props still apply to it.
   */
  render(): ReactNode {
    return (
      <View style={styles.page}>
        <OvFlatList<AnyRecord>
          data={isValidArray<AnyRecord>(this.items) ? this.items : [{ id: PLACEHOLDER_ID }]}
          keyExtractor={({ id }) => `NoticeItem_${id}`}
          renderItem={this.drawItem as (row: { item: AnyRecord; index: number }) => React.ReactElement}
          contentInset={{ bottom: GetBottomPaddingForRiding(GetIPhoneXBottomSpace() + 8) }}
          windowSize={5}
          {...this.listProps()}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appBackground },
  card: { marginHorizontal: 16 },
});
