/*
 * Shows log entries as a scrolling list of rows that fold. The entries come from the props if
 * given, otherwise from GetAppLog at each render. That log lives outside React, so changes to it
 * show only with the next render, and clearing it has to ask for one. Whether a row is unfolded is
 * known to the row alone.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { GetAppLog, ResetLog, type AppLogEntry } from '../../foundation/appLog';
import { APP_COLOR } from '../../foundation/looks/colors';
import { dayjs } from '../../foundation/words/dateLibrary';
import { lightAllBorder } from '../../foundation/looks/styles';
import { isValidString } from '../../foundation/values';

/** One entry of the log; a press on its head folds and unfolds it. */
export function DevLogItem({ logItem }: { logItem: AppLogEntry }) {
  // The entry's expanded flag only sets the start; afterwards the row decides, for as long as it
  // keeps its key. Anything but true starts folded.
  const [isUnfolded, setUnfolded] = useState(logItem.expanded === true);
  const time = dayjs(logItem.date).format('HH:mm:ss');
  // The head can be pressed even when there is no message to show; then only aria-expanded
  // changes.
  return (
    <View style={[styles.item, lightAllBorder]}>
      <Touchable
        role="button"
        aria-expanded={isUnfolded}
        onPress={() => ButtonPress(() => setUnfolded(!isUnfolded))}
        style={styles.head}
      >
        <StyledText style={styles.text}>{`[@W=bold~> ${time} -]`}</StyledText>
        <StyledText style={[styles.text, styles.title]}>{logItem.title ?? ''}</StyledText>
      </Touchable>
      {isUnfolded && isValidString(logItem.message) && (
        <View style={styles.message}>
          <StyledText selectable style={styles.text}>
            {logItem.message}
          </StyledText>
        </View>
      )}
    </View>
  );
}

/**
 * An empty array also counts as an uploaded log: it shows no rows and does not fall back to the
 * device's own.
 */
type Props = {
  /** An uploaded log; without it the device's own shows, as it is now. */
  logDataArray?: AppLogEntry[];
};

export class DevLogViewer extends SafeMountComponent<Props> {
  static componentName = 'DevLogViewer';

  /**
   * ResetLog touches neither props nor state, so without forceUpdate the old rows would stay on
   * the screen.
   */
  private clear = (): void => {
    ResetLog();
    this.forceUpdate();
  };

  render(): ReactNode {
    const { logDataArray } = this.props;
    // Three entries are numbered 3, 2, 1 in their keys. A new one at the front gets 4 and the
    // others keep their numbers, and with them their folds. The delete button below is drawn only
    // for the device's own log, because that is the one it clears, whatever the list shows.
    const entries = logDataArray ?? GetAppLog();
    return (
      <View style={styles.page}>
        <ScrollView style={styles.list} contentContainerStyle={styles.entries}>
          {entries.map((logItem, index) => (
            // Counted from the oldest, so that a row keeps its key when new entries come; several may share a time.
            <DevLogItem key={`logItem_${logItem.date}_${entries.length - index}`} logItem={logItem} />
          ))}
        </ScrollView>
        {!logDataArray && (
          <View style={{ marginBottom: GetIPhoneXBottomSpace() }}>
            {ShowColorButton({
              text: '로그삭제',
              buttonHeight: 56,
              buttonColor: APP_COLOR.KIVOTER.GREEN[200],
              onButtonPress: this.clear,
            })}
          </View>
        )}
      </View>
    );
  }
}

/**
 * The list takes the height that the button leaves, so the entries scroll above the button and not
 * behind it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF' },
  list: { flex: 1 },
  entries: { padding: 8, gap: 8 },
  item: { borderRadius: 4 },
  head: { flexDirection: 'row', padding: 8, gap: 4 },
  title: { flex: 1 },
  text: { fontSize: 12 },
  message: { backgroundColor: '#EEEEEE', padding: 8 },
});
