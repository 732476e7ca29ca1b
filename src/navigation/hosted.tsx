import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { createElement, useEffect, useInsertionEffect, useState, type ComponentType } from 'react';
import { DrawingGuard } from '../../OvRNLibrary/src/common/base/DrawingGuard';
import { cleanUpAll } from '../foundation/extension';
import type { AnyRecord } from '../foundation/values';
import { pageClosed, pageShown } from './closedPages';
import { focusChanged, transitionEnded } from './focusEvents';
import { Handle, paramsOf, type LibraryNavigation } from './Handle';

export type HostedProps = { navigation: LibraryNavigation; route: RouteProp<ParamListBase> };

/**
 * A page for the library out of one of the app's screens, which gets the parameters of its page as props and the app's
 * own navigation.
 */
export function mapNavigationStateParamsToProps(Screen: ComponentType<any>, extra: AnyRecord = {}) {
  return function Page({ navigation: library, route, ...own }: HostedProps) {
    const [navigation] = useState(() => new Handle(library, route));
    const { key } = route;

    useInsertionEffect(() => pageShown(key), [key]);
    // This clean-up comes after those of everything inside the page.
    useEffect(() => () => pageClosed(key), [key]);

    useEffect(() => {
      const { key: navigator, routes } = library.getState();
      // Only the first page of a navigator is there without a transition.
      let moves = routes.length > 1;
      const tell = (focused: boolean) => () => {
        focusChanged(navigator, key, focused, moves);
        moves = true;
      };
      return cleanUpAll([
        library.addListener('focus', tell(true)),
        library.addListener('blur', tell(false)),
        library.addListener('transitionEnd', () => transitionEnded(navigator)),
      ]);
    }, [library, key]);

    const leaveEmptyPage = () => {
      if (navigation.closingKey === key) navigation.goBack();
    };

    return (
      <DrawingGuard onFailed={leaveEmptyPage}>
        {/* Parameters may hold a "key", which only this way is no mistake. */}
        {createElement(Screen, { ...own, ...paramsOf(route), ...extra, navigation })}
      </DrawingGuard>
    );
  };
}
