import { ActivityIndicator, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { COMMON_COLOR } from '../../../OvRNLibrary/src/common/style/palette';
import type { Pull } from './pullToRefreshTypes';

/** So far a finger must pull the page down before it loads again. */
const PULLED_FAR_ENOUGH = 90;

let start: { y: number; isAtTop: boolean } | undefined;

/** Browsers have no such control; the touches tell as much. */
export function pullToRefresh({ onRefresh, refreshing, offset }: Pull) {
  const onTouchStart = ({ nativeEvent, currentTarget }: GestureResponderEvent) => {
    const { scrollTop } = currentTarget as unknown as { scrollTop?: number };
    start = { y: nativeEvent.touches[0].pageY, isAtTop: (scrollTop ?? 0) <= 0 };
  };
  const onTouchEnd = ({ nativeEvent }: GestureResponderEvent) => {
    const pulled = start?.isAtTop ? nativeEvent.changedTouches[0].pageY - start.y : 0;
    start = undefined;
    if (pulled > PULLED_FAR_ENOUGH && !refreshing) onRefresh();
  };
  return {
    scrollProps: { onTouchStart, onTouchEnd },
    spinner: refreshing ? (
      <View style={[styles.spinner, { top: offset + 8 }]}>
        <View style={styles.plate}>
          <ActivityIndicator color={COMMON_COLOR.lightIcon} />
        </View>
      </View>
    ) : null,
  };
}

const styles = StyleSheet.create({
  spinner: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  // It lies over the page's first line.
  plate: { padding: 6, borderRadius: 16, backgroundColor: COMMON_COLOR.appWhite, boxShadow: '0 1px 4px #00000033' },
});
