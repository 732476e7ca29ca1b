/*
 * Shows the notices of the service as rows of one fixed height, and asks for a notice by its id
 * when its row is pressed. The first page comes in through the props and starts the pager. Both
 * the list and the lookup on mounting read `this.items`. Opening goes through `GetNotice` in
 * either case, so a row and a preselected notice end in the same request.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoMoreItemView } from '../../../OvRNLibrary/src/common/images/listRows';
import { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { ListCell } from '../../../OvRNLibrary/src/common/lists/ListCell';
import { OvRecyclerList } from '../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { lightBottomBorder } from '../../../OvRNLibrary/src/common/style/constants';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { tellIfFailed } from '../../api/failureText';
import { TimeStampToString } from '../../foundation/words/formats';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { isSameNumber, type AnyRecord } from '../../foundation/values';
import { GetNotice } from './openNotice';

interface Props {
  data?: PagedAnswer;
  reloadFunction?: (request: AnyRecord) => void;
  /** Opens this notice at once. A push message may name it as a text. */
  selectedId?: number | string;
}

/** The notices of the service, the newest first. */
export class AllNoticeList extends LoadingScreen<Props> {
  static componentName = 'AllNoticeList';

  state = { loadingData: false };
  /**
   * The props are read once here, while the instance is being built. A later `data` or
   * `reloadFunction` prop does not reach the pager through this call.
   */
  readonly pagination = this.pageOn({
    data: this.props.data,
    reloadFunction: this.props.reloadFunction,
    onLoadFinished: tellIfFailed,
  });

  /**
   * Searches only the items that are there on mounting, which means the first page. An id that is
   * not among them opens nothing, and the list simply stays as it is.
   */
  didMount = (): void => {
    const { selectedId } = this.props;
    const selected = this.items?.find(({ id }) => isSameNumber(id, selectedId));
    if (selected) GetNotice(selected);
  };

  /**
   * An arrow field, so the list gets the same function at each render. `ScaleSize` is called here
   * and not in the style sheet, which is built once while the module loads.
   */
  private drawNotice = (notice: AnyRecord): ReactNode => (
    <View style={styles.row}>
      <ListCell accessory="DisclosureIndicator" style={styles.notice} onPress={() => GetNotice(notice)}>
        <StyledText numberOfLines={1} style={[styles.date, { fontSize: ScaleSize(12) }]}>
          {`${APP_TEXT('APP_COMMON', 'DATE', 'ADD_TIME')} : ${TimeStampToString(notice.add_time, 'll')}`}
        </StyledText>
        <StyledText numberOfLines={1} style={[styles.title, { fontSize: ScaleSize(16) }]}>
          {notice.text}
        </StyledText>
      </ListCell>
    </View>
  );

  /**
   * `listProps()` is spread last, so whatever it holds wins over a prop of the same name above it.
   */
  render(): ReactNode {
    return (
      <OvRecyclerList<AnyRecord>
        data={this.items}
        itemHeight={ScaleSize(72)}
        renderItem={this.drawNotice}
        keyExtractor={({ id }) => `NoticeItem_${id}`}
        noItem={{
          // The list hands over the height, and the message takes all of it.
          render: (height) => (
            <NoMoreItemView message={APP_TEXT('APP_COMMON', 'MESSAGE', 'NO_NOTICE')} style={{ height }} />
          ),
        }}
        contentInset={{ bottom: GetIPhoneXBottomSpace() }}
        windowSize={5}
        {...this.listProps()}
      />
    );
  }
}

const styles = StyleSheet.create({
  row: { flex: 1, marginHorizontal: 12, ...lightBottomBorder },
  notice: { justifyContent: 'center', gap: 4, padding: 4 },
  date: { color: APP_COLOR.appLightText },
  title: { fontWeight: 'bold', color: APP_COLOR.appText },
});
