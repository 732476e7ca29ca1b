/*
 * Keeps a stack of open pages outside React and draws it over its children. Opening or closing a
 * page replaces the module's list and wakes the listeners, through which the component renders
 * again. After mounting, the component fills the toolkit host with functions that work on this
 * same stack, so library code can open pages without knowing the component.
 */
import { createElement, useEffect, useSyncExternalStore, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FillToolkitHost, type Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ActionSheetContainer } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { MessageBox } from '../../../OvRNLibrary/src/common/popups/messageBox';
import { PopupMenu } from '../../../OvRNLibrary/src/common/popups/popupMenu';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';

type Page = { key: number; name: string; params: Record<string, unknown>; navigation: Navigation };

const ROUTES: Record<string, ComponentType<Record<string, unknown>>> = {
  ActionSheet: ActionSheetContainer,
  MessageBox,
  PopupMenu,
  StackViewer: WebViewer,
  // Takes the element out of the params and passes the rest on as its props.
  PopupViewer: ({ Element, closeFn, navigation, ...properties }) =>
    createElement(Element as ComponentType<Record<string, unknown>>, { ...properties, closeFn, navigation }),
};

/**
 * Replaced and never changed in place, since useSyncExternalStore notices a change by the identity
 * of the list.
 */
let pages: readonly Page[] = [];
const listeners = new Set<() => void>();
let count = 0;

function show(next: readonly Page[]): void {
  pages = next;
  listeners.forEach((listener) => listener());
}

/**
 * A key that is already gone removes nothing, so closing twice does no harm.
 */
const close = (key: number) => show(pages.filter((page) => page.key !== key));

/**
 * Gives back what closes this very page, wherever it lies in the stack.
 */
function open(name: string, params: Record<string, unknown> = {}): () => void {
  // Keys start at 1 and are not used again, which leaves 0 to the root.
  const key = ++count;
  const navigation = handle(key, name, params);
  show([...pages, { key, name, params, navigation }]);
  return () => close(key);
}

function handle(key: number, routeName: string, params: Record<string, unknown>): Navigation {
  return {
    navigate: (name, parameters) => void open(name, parameters),
    goBack: () => close(key),
    popToTop: () => show([]),
    // With pages 1 and 2 open only 2 is focused; with none open the fallback 0 makes the root
    // focused.
    isFocused: () => (pages.at(-1)?.key ?? 0) === key,
    state: { routeName, params },
  };
}

const root = handle(0, 'Main', {});

/** Pages above the toolkit page, enough to try the popups: each lies on the ones before it. */
export function SmallNavigator({ children }: { children: ReactNode }) {
  const shown = useSyncExternalStore(
    (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => pages,
  );
  useEffect(() => {
    FillToolkitHost({
      // The last page is the top one; the root answers when the stack is empty.
      currentNavigation: () => pages.at(-1)?.navigation ?? root,
      goBack: ({ navigation }) => (navigation ?? pages.at(-1)?.navigation)?.goBack(),
      openWebPage: (options) => open('StackViewer', options),
      openPopupPage: ({ Element, properties }) => {
        // The page needs closeFn among its params before open has returned the closer, so this
        // looks closePage up when it is called.
        const closeFn = () => closePage();
        const closePage = open('PopupViewer', { ...properties, Element, closeFn });
        return closeFn;
      },
    });
  }, []);
  return (
    <View style={styles.fill}>
      {children}
      {shown.map(({ key, name, params, navigation }) => (
        <View key={key} style={StyleSheet.absoluteFill}>
          {createElement(ROUTES[name], { ...params, navigation })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
