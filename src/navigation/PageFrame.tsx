import { useEffect, useRef, useSyncExternalStore, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { cleanUpAll } from '../foundation/extension';
import { appState } from '../platform/appState';
import { Seen } from '../platform/appState/seen';
import { paramsOf } from './Handle';
import { mapNavigationStateParamsToProps, type HostedProps } from './hosted';
import { isHidden, onPagesChanged } from './openPages';
import { PageHeader } from './PageHeader';
import { enterPage } from './reach';

export type FramedType = {
  Screen: ComponentType<any>;
  /** The page before shows through. */
  isTransparent?: boolean;
  hasHeader?: boolean;
};

const POPUP = { role: 'dialog', 'aria-modal': true } as const;

const onSightChanged = (tell: () => void) => cleanUpAll([onPagesChanged(tell), appState.onChange(tell)]);

/** Draws nothing of the page again but what asks for it. */
function TellsWhetherSeen({ page, children }: { page: string; children: ReactNode }) {
  const isSeen = useSyncExternalStore(onSightChanged, () => appState.current() !== 'background' && !isHidden(page));
  return <Seen value={isSeen}>{children}</Seen>;
}

/** A page with its bar, which the rider's keyboard or screen reader gets to whenever it comes to the top. */
export function framed({ Screen, isTransparent = false, hasHeader = false }: FramedType) {
  const Hosted = mapNavigationStateParamsToProps(Screen);
  return function PageFrame(props: HostedProps) {
    const { navigation: library, route } = props;
    const view = useRef<View>(null);
    useEffect(() => {
      // The first page is there when the app starts, and takes nothing from what it shows.
      let isEntered = library.getState().routes.length > 1;
      return library.addListener('focus', () => {
        if (isEntered) enterPage(view.current);
        isEntered = true;
      });
    }, [library]);
    return (
      <View ref={view} collapsable={false} {...(isTransparent && POPUP)} style={styles.page}>
        {hasHeader && paramsOf(route).hideHeader !== true && (
          <View style={styles.header}>
            <PageHeader library={library} route={route} />
          </View>
        )}
        <TellsWhetherSeen page={route.key}>
          <Hosted {...props} />
        </TellsWhetherSeen>
      </View>
    );
  };
}

const styles = StyleSheet.create({ page: { flex: 1 }, header: { zIndex: 1 } });
