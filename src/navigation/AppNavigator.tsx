import {
  BaseNavigationContainer,
  DefaultTheme,
  LinkingContext,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useEffect, useMemo, useRef, useState, type ComponentType, type ReactNode } from 'react';
import { Platform, StatusBar, StyleSheet, View } from 'react-native';
import { ActionSheetContainer } from '../../OvRNLibrary/src/common/popups/actionSheet';
import { MessageBox } from '../../OvRNLibrary/src/common/popups/messageBox';
import { PopupMenu } from '../../OvRNLibrary/src/common/popups/popupMenu';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import { cleanUpAll } from '../foundation/extension';
import { backKey } from '../platform/backKey';
import { changePages, pageOf } from './Handle';
import type { HostedProps } from './hosted';
import { addNavigator, pagesChanged } from './openPages';
import { framed, type FramedType } from './PageFrame';
import { keepCoveredPagesOutOfReach } from './reach';
import { kindOf, popped, VIEWER_KINDS, VIEWER_LIMIT, viewerName, type Pages } from './rules';
import { modalTransitionConfig, type Transition } from './transitions';
import { PopupViewer, StackViewer, TitlePopupViewer } from './viewerPages';

export type PageType = FramedType & {
  /** Without a choice of the page's own opener. */
  transition?: Transition;
  /** Closed by a swipe, unless the opener forbids it. */
  canSwipe?: boolean;
};

const popup = { isTransparent: true };

const VIEWERS = {
  PopupViewer: { Screen: PopupViewer, canSwipe: true, ...popup },
  StackViewer: { Screen: StackViewer, canSwipe: true, hasHeader: true },
  TitlePopupViewer: { Screen: TitlePopupViewer, canSwipe: true, hasHeader: true, ...popup },
};

/** The pages that every navigator of the app can open. */
const COMMON_PAGES: Record<string, PageType> = {
  FadePopupViewer: { Screen: PopupViewer, ...popup },
  FadeTitlePopupView: { Screen: TitlePopupViewer, hasHeader: true, ...popup },
  MessageBox: { Screen: MessageBox, ...popup },
  PopupMenu: { Screen: PopupMenu, ...popup },
  ActionSheet: { Screen: ActionSheetContainer, ...popup },
};
for (const kind of VIEWER_KINDS) {
  for (let number = 1; number <= VIEWER_LIMIT; number++) COMMON_PAGES[viewerName(kind, number)] = VIEWERS[kind];
}

const { Navigator, Screen: LibraryScreen } = createStackNavigator<ParamListBase>();

/** The second navigator shows what lies below it, and no page needs a ground of the library. */
const SEE_THROUGH = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/** The library would build a web address out of everything that a page was given. */
const NO_LINKS = { options: { enabled: false, prefixes: [] } };

function optionsOf(type: PageType, pages: Pages, key: string): StackNavigationOptions {
  const { params, name } = pages.find((page) => page.key === key) ?? pages[0];
  const transition = modalTransitionConfig(pages, key, type.transition);
  const canSwipe = type.canSwipe === true && (params.gesturesEnable ?? params.withoutGesture !== true);
  return {
    ...transition,
    // The library measures the way out along this direction. The height changes when a sheet opens meanwhile, as the card of a
    // ride does, and the page would stop halfway.
    gestureDirection:
      canSwipe || transition.gestureDirection !== 'vertical' ? transition.gestureDirection : 'horizontal',
    animation: 'default',
    presentation: type.isTransparent ? 'transparentModal' : 'card',
    // Android's map forgets what lies on it while its page is taken out of the window.
    ...(Platform.OS === 'android' && { detachPreviousScreen: false }),
    gestureEnabled: canSwipe,
    // The pages draw their own.
    headerShown: false,
    cardOverlayEnabled: false,
    cardStyle: {
      flex: 1,
      backgroundColor: kindOf(name) === 'StackViewer' ? COMMON_COLOR.viewBackground : 'transparent',
    },
  };
}

type Props = {
  /** Name of the first page, which never closes. */
  first: 'Main' | 'OtherMain';
  Screen: ComponentType<any>;
  /** Further pages of this navigator. */
  screens?: Record<string, PageType>;
  /** The back key with only the first page open; true when that was of use. */
  onBackFromFirst?: () => boolean;
};

/** A stack of pages over a first one. The list of open pages is flat: viewers, popups and screens lie in one order. */
export function AppNavigator({ first, Screen, screens, onBackFromFirst }: Props) {
  const container = useRef<NavigationContainerRef<ParamListBase>>(null);
  const view = useRef<View>(null);
  const back = useRef(onBackFromFirst);
  // Taken before any page is made, so that every page is asked first.
  const [order] = useState(() => backKey.nextOrder());

  const types = useMemo(
    () => Object.entries({ [first]: { Screen }, ...COMMON_PAGES, ...screens } as Record<string, PageType>),
    [first, Screen, screens],
  );
  const hosts = useMemo(() => new Map(types.map(([name, type]) => [name, framed(type)])), [types]);

  useEffect(() => {
    back.current = onBackFromFirst;
  });

  useEffect(() => {
    const pages = (): Pages => container.current?.getRootState()?.routes.map(pageOf) ?? [];
    return cleanUpAll([
      // The first page of a second navigator shows nothing of its own.
      addNavigator(pages, ({ name }) => name !== first && !types.find(([each]) => each === name)?.[1].isTransparent),
      keepCoveredPagesOutOfReach(view.current),
      backKey.add(() => {
        if (pages().length < 2) return back.current?.() ?? false;
        if (container.current) changePages(container.current, (open) => popped(open, 1));
        return true;
      }, order),
    ]);
  }, [order, first, types]);

  const showStatusBar = () => {
    // What lies over the whole app for a moment leaves the bar as the page below has it.
    if (first !== 'Main') return;
    const route = container.current?.getRootState()?.routes.at(-1);
    // A page that the service opens may bring anything.
    const isLight = route && pageOf(route).params.statusbarStyle === 'light-content';
    StatusBar.setBarStyle(isLight ? 'light-content' : 'dark-content', true);
  };

  return (
    <View ref={view} style={styles.fill}>
      <LinkingContext value={NO_LINKS}>
        <BaseNavigationContainer
          ref={container}
          theme={SEE_THROUGH}
          onReady={showStatusBar}
          onStateChange={() => {
            showStatusBar();
            pagesChanged();
          }}
          onUnhandledAction={() => {}}
        >
          <Navigator initialRouteName={first}>
            {types.map(([name, type]) => (
              <LibraryScreen
                key={name}
                name={name}
                component={hosts.get(name) as ComponentType<any>}
                options={({ navigation, route }: HostedProps) =>
                  optionsOf(type, navigation.getState().routes.map(pageOf), route.key)
                }
              />
            ))}
          </Navigator>
        </BaseNavigationContainer>
      </LinkingContext>
    </View>
  );
}

/** The navigator that flows lay over the whole app for a while. */
export const CreateOtherNavigation = (props: Omit<Props, 'first'>): ReactNode => (
  <AppNavigator first="OtherMain" {...props} />
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
