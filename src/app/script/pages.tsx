/*
 * Draws the two bare frames in which scripts open their pages: a popup over a dimmed background
 * and a full page with a header. The hook at the end hands an opener for each frame to UsePages
 * after mounting. An opener passes the script's options to the toolkit host; the frame then
 * reports to those options, builds the wanted component and gives it closeFn and navigation.
 */
import { createElement, useEffect, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableWithoutFeedback, View } from 'react-native';
import { toolkitHost } from '../../../OvRNLibrary/src/common/base/host';
import { APP_COLOR } from '../../foundation/colors';
import { ExcuteFunction } from '../../foundation/extension';
import type { AnyRecord } from '../../foundation/values';
import { UsePages } from '../../script/view/pages';

/** Runs what the opener wants to know about its page. */
function Reporting({ options, children }: { options: AnyRecord; children: ReactNode }) {
  // The empty dependency list makes this run once per page, so the callbacks used are those of the
  // options at mount. On leaving, componentWillUnmountFn comes before onClosed.
  useEffect(() => {
    ExcuteFunction(options.componentDidMountFn);
    return () => {
      ExcuteFunction(options.componentWillUnmountFn);
      ExcuteFunction(options.onClosed);
    };
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return children;
}

/**
 * The frame's own props are spread last and win over properties of the same name. Without a type
 * nothing is drawn, where createElement would fail.
 */
const content = (Type: unknown, options: AnyRecord, own: AnyRecord) =>
  Type ? createElement(Type as ComponentType<any>, { ...options.properties, ...own }) : null;

/**
 * A press beside the content closes the popup unless options.modal is set. The touch layer stands
 * before the content, so the content lies over it and keeps its own presses.
 */
function Popup({ options, closeFn, navigation }: AnyRecord) {
  return (
    <Reporting options={options}>
      <View style={styles.dim}>
        <TouchableWithoutFeedback onPress={options.modal ? undefined : closeFn}>
          <View style={StyleSheet.absoluteFill} />
        </TouchableWithoutFeedback>
        <View>{content(options.Element ?? options.Screen, options, { closeFn, navigation })}</View>
      </View>
    </Reporting>
  );
}

function Page({ options, closeFn, navigation }: AnyRecord) {
  return (
    <Reporting options={options}>
      <View style={styles.page}>
        <View style={styles.header}>
          <Text role="button" onPress={closeFn} style={styles.back}>
            ‹
          </Text>
          <Text role="heading" style={styles.title}>
            {options.title}
          </Text>
          {options.properties?.rightButton}
        </View>
        <View style={styles.fill}>{content(options.Screen, options, { closeFn, navigation })}</View>
      </View>
    </Reporting>
  );
}

/**
 * The options travel under the single name options, so none of them can collide with the closeFn
 * or navigation that the host adds.
 */
const opener = (Element: ComponentType<any>) => (options: AnyRecord) =>
  toolkitHost.openPopupPage({ Element, properties: { options } });

/** Plain pages for whatever scripts open. */
export function usePlainPages(): void {
  useEffect(() => UsePages({ ShowPopupViewer: opener(Popup), ShowStackViewer: opener(Page) }), []);
}

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'center', backgroundColor: APP_COLOR.popupBackground },
  page: { flex: 1, backgroundColor: '#FFFFFF' },
  header: { height: 56, flexDirection: 'row', alignItems: 'center' },
  back: { fontSize: 32, width: 48, textAlign: 'center', color: APP_COLOR.appText },
  title: { flex: 1, fontSize: 18, fontWeight: '600', fontFamily: 'Pretendard' },
  fill: { flex: 1 },
});
