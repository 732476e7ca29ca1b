import { useEffect, useRef, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { paramsOf } from './Handle';
import { mapNavigationStateParamsToProps, type HostedProps } from './hosted';
import { PageHeader } from './PageHeader';
import { enterPage } from './reach';

export type FramedType = {
  Screen: ComponentType<any>;
  /** The page before shows through. */
  isTransparent?: boolean;
  hasHeader?: boolean;
};

const POPUP = { role: 'dialog', 'aria-modal': true } as const;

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
        <Hosted {...props} />
      </View>
    );
  };
}

const styles = StyleSheet.create({ page: { flex: 1 }, header: { zIndex: 1 } });
