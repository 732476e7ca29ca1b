/*
 * Looks up stored logs by a typed phone number and opens the chosen one in the log viewer. Typing
 * fills a plain field and redraws only the button. The button, the enter key and a refresh of the
 * list all lead to the same search, which stores its result in fields and shows it through the
 * change of loadingData. A press on a row sends that log's parsed entries on with
 * ExcuteNavigateAction.
 */
import { createRef, type ReactNode } from 'react';
import { Keyboard, Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { OvRecyclerList } from '../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import { GetBottomPaddingForRiding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { userLogPath } from '../../foundation/appLog';
import { APP_COLOR } from '../../foundation/looks/colors';
import { dayjs } from '../../foundation/words/dateLibrary';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import { isValidString, parseJson } from '../../foundation/values';
import { documents } from '../../platform/documents';
import type { StoredDocument } from '../../platform/documents/types';
import { ExcuteNavigateAction } from '../../script/engine/registry';

type Props = { style?: StyleProp<ViewStyle>; navigation?: Navigation };
type State = { loadingData: boolean };

/**
 * The upper bound for one request. There is no paging, so logs beyond it are not reached from
 * here.
 */
const MOST_LOGS = 30;

/** Staff find the logs that a rider's app has sent, by phone number. Only testers get an answer. */
export class UserDevLogSearchView extends SafeMountComponent<Props, State> {
  static componentName = 'UserDevLogSearchView';

  /**
   * Drives the refresh sign of the list, and its change back to false is also the render that
   * brings new logs to the screen.
   */
  state: State = { loadingData: false };

  /**
   * Kept out of the state, so that a keystroke does not render the whole list.
   */
  private mobile = '';
  /** Whose logs are listed; the typed number may be another one by now. */
  private found = '';
  /**
   * Replaced as a whole by each search; assigning it draws nothing until the next setState.
   */
  private logs: StoredDocument[] = [];
  private readonly button = createRef<ForceUpdateComponent>();

  /**
   * The input is given no value and keeps its own text. Only the button depends on what is typed,
   * so it alone is drawn again.
   */
  private type = (text: string): void => {
    this.mobile = text;
    this.button.current?.forceUpdate();
  };

  private search = async (): Promise<void> => {
    // Copied before the wait, since typing may go on meanwhile. If 123 is searched and the field
    // says 1234 when the answer comes, found still becomes 123, the number the logs belong to.
    const { mobile } = this;
    // The screen can also be opened by name, from a downloaded script.
    if (GetLocalStorageValue('isTestServerUser') !== true || !isValidString(mobile)) return;
    this.setState({ loadingData: true });
    // A failed request looks like one without results: the list is empty, and loadingData still
    // returns to false.
    this.logs = await documents.list(userLogPath(mobile), { orderBy: 'createdAt', limit: MOST_LOGS }).catch(() => []);
    this.found = mobile;
    this.setState({ loadingData: false });
    Keyboard.dismiss();
  };

  /**
   * The entries are stored as JSON text. Text that cannot be parsed becomes an empty array and not
   * undefined, because without logDataArray the viewer would show this device's own log under the
   * other person's number.
   */
  private open = (log: StoredDocument): void => {
    const day = dayjs(log.createdAt as number).format('YYYY-MM-DD');
    ExcuteNavigateAction({
      navigation: this.props.navigation,
      navigateAction: {
        functionName: 'ShowStackViewer',
        props: {
          Screen: 'DevLogViewer',
          title: `[${this.found}] ${day}`,
          withoutGesture: true,
          properties: { logDataArray: parseJson(log.logDataString) ?? [] },
        },
      },
    });
  };

  /**
   * Handed to ForceUpdateComponent as a function, so that each forceUpdate reads the number typed
   * by then.
   */
  private drawButton = (): ReactNode => {
    // The same test stands in search, because the enter key and the refresh do not pass through
    // this button.
    const enable = isValidString(this.mobile);
    return ShowColorButton({
      text: '로그찾기',
      enable,
      buttonHeight: 44,
      buttonColor: APP_COLOR.KIVOTER.GREEN[200],
      viewStyle: styles.button,
      textStyle: { color: enable ? '#FFFFFF' : '#FFFFFF99' },
      onButtonPress: () => void this.search(),
    });
  };

  /**
   * Rows have a fixed height of 60, so the reason is held to one line and shrinks beside the date.
   */
  private drawLog = (log: StoredDocument): ReactNode => (
    <View style={styles.log}>
      <StyledText>{dayjs(log.createdAt as number).format('YYYY-MM-DD LT')}</StyledText>
      <StyledText numberOfLines={1} style={styles.reason}>
        {isValidString(log.functionName) ? log.functionName : ''}
      </StyledText>
    </View>
  );

  render(): ReactNode {
    // At least 16 is passed on, and more where the screen has a bottom space: 34 gives 34 + 8 =
    // 42. As an inset of the list it lets the last row scroll clear of the lower edge.
    const bottom = GetBottomPaddingForRiding(Math.max(16, GetIPhoneXBottomSpace() + 8));
    return (
      <View style={[styles.page, this.props.style]}>
        <View style={styles.query}>
          <OvTextInput
            style={styles.input}
            placeholder="사용자 전화번호를 입력하세요"
            keyboardType="number-pad"
            autoCorrect={false}
            autoFocus
            submitBehavior="submit"
            onChangeText={this.type}
            onEnter={() => void this.search()}
          />
          <ForceUpdateComponent ref={this.button} propsRender={this.drawButton} />
        </View>
        <OvRecyclerList
          data={this.logs}
          itemHeight={60}
          renderItem={this.drawLog}
          onSelectItem={this.open}
          refreshing={this.state.loadingData}
          onRefresh={() => void this.search()}
          contentInset={{ bottom }}
        />
      </View>
    );
  }
}

/**
 * In a browser an input does not shrink below its natural width by itself; minWidth 0 allows it,
 * so the 96 wide button keeps its place in the row.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF' },
  query: { flexDirection: 'row', alignItems: 'center', padding: 12, gap: 8 },
  button: { width: 96 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: APP_COLOR.appLGBackground,
  },
  log: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    gap: 12,
  },
  // The list's refresh button lies over the end of the first row in a browser.
  reason: { marginRight: Platform.OS === 'web' ? 44 : 0, flexShrink: 1, color: APP_COLOR.appRed },
});
