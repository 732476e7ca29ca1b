import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Navigation, WebPageOptions } from '../../OvRNLibrary/src/common/base/host';
import { popupCloser, popupReference } from '../../OvRNLibrary/src/common/popups/reference';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import { addressPurpose } from '../../OvRNLibrary/src/common/web/pageRules';
import { WebViewer } from '../../OvRNLibrary/src/common/web/WebViewer';
import { ExcuteFunction } from '../foundation/extension';
import { isAllowedPage } from '../foundation/pageAddress';
import { isValidNumber, isValidString, ShallowEqual, type AnyRecord } from '../foundation/values';
import { whenClosed } from './closedPages';
import { Handle } from './Handle';
import { isLastTitlePopup, setLastTitlePopup } from './lastTitlePopup';
import { openViewers } from './openPages';
import { GetCurNavigation, navigationOf } from './registry';
import { freeNumber, ofKind, returned, VIEWER_LIMIT, viewerName, without, type Page, type ViewerKind } from './rules';

/** Closes the viewer with a result; before it shows and after it has gone nothing happens. */
export type Closer = (result?: unknown) => void;

/** Everything in it becomes a parameter of the page. */
export type ViewerRequest = {
  navigation?: Navigation;
  Screen?: ComponentType<any>;
  /** For the hosted screen. Of pages with a header they are parameters of the page, too. */
  properties?: AnyRecord;
  closeFn?: (...results: any[]) => unknown;
  onClosed?: () => void;
  /** Gets the holder of the viewer. */
  ref?: unknown;
  modal?: boolean;
  withoutGesture?: boolean;
  transitionType?: string;
  [parameter: string]: unknown;
};

export type PopupRequest = ViewerRequest & { Element?: ComponentType<any>; style?: StyleProp<ViewStyle> };

export type PageRequest = ViewerRequest & { title?: string; backButton?: boolean; withoutBorder?: boolean };

export type StackRequest = PageRequest & {
  hideHeader?: boolean;
  onStacked?: (level: number) => void;
  /** Level of the new page; the pages from there up close. */
  forceStackCount?: number;
  /** Tells pages apart whose screen has no name of its own. */
  screenName?: string;
};

export const GetPopupViewerStackCount = (): number => openViewers('PopupViewer').length;
export const GetStackViewerStackCount = (): number => openViewers('StackViewer').length;

type Opening = {
  kind: ViewerKind;
  navigation: Navigation | undefined;
  ref: unknown;
  params: AnyRecord;
  level?: number;
};

/** Levels that were set back: the next viewer of the kind takes the place of the open ones from there up. */
const nextLevels = new Map<ViewerKind, number>();

export function ResetPopupViewStack(count = 0): void {
  nextLevels.set('PopupViewer', count + 1);
}

export function ResetStackViewStack(): void {
  nextLevels.set('StackViewer', 1);
}

/** Opens the next viewer of its kind, or refuses it without a trace when there are too many. */
function open({ kind, navigation, ref, params, level = nextLevels.get(kind) }: Opening): Closer | undefined {
  if (!(navigation instanceof Handle)) return undefined;
  const { pages } = navigation;
  const replaced = level === undefined ? [] : ofKind(pages, kind).slice(Math.max(0, level - 1));
  const number = freeNumber(without(pages, replaced), kind);
  if (!number || openViewers(kind).length - replaced.length >= VIEWER_LIMIT) return undefined;
  const holder = popupReference<never>(ref);
  nextLevels.delete(kind);
  navigation.openPage(viewerName(kind, number), { ...params, ref: holder }, replaced);
  return popupCloser(holder);
}

export function ShowPopupViewer({
  navigation = GetCurNavigation(),
  ref,
  ...request
}: PopupRequest): Closer | undefined {
  // Nobody would see an empty popup, but it would take every touch.
  if (!request.Screen && !request.Element) return undefined;
  return open({ kind: 'PopupViewer', navigation, ref, params: { withoutGesture: true, ...request } });
}

export const ShowFadePopupViewer = (request: PopupRequest): Closer | undefined =>
  ShowPopupViewer({ ...request, transitionType: 'fadeIn' });

/** Tells stacked pages apart. A screen without any name is known by its type. */
const pageKeyOf = ({ Screen, screenName, title }: StackRequest): unknown[] => [
  (Screen as { componentName?: string } | undefined)?.componentName ?? screenName ?? Screen,
  title ?? '',
];

/** The page when it is open already, and comes up again. */
function returnTo({ navigation = GetCurNavigation(), ...request }: StackRequest): Page | undefined {
  if (!(navigation instanceof Handle) || nextLevels.has('StackViewer')) return undefined;
  const key = pageKeyOf(request);
  const page = ofKind(navigation.pages, 'StackViewer').find(({ params }) => ShallowEqual(params.pageKey, key));
  if (page) navigation.change((pages) => returned(pages, page.key));
  return page;
}

/** Returns to the page when it is open already. */
export const CheckStackComponentName = (request: StackRequest): boolean => returnTo(request) !== undefined;

/** Whether a viewer there shows that screen, be it below others. One that has closed counts no more while it slides out. */
export const IsScreenOpen = (Screen: ComponentType<any>, navigation: Navigation | undefined): boolean =>
  navigation instanceof Handle && navigation.pages.some(({ params }) => params.Screen === Screen);

/** The stacked page on top counts as this one from now on. */
export function SetCurrentStackComponent({ navigation = GetCurNavigation(), ...request }: StackRequest): void {
  if (!(navigation instanceof Handle)) return;
  const top = ofKind(navigation.pages, 'StackViewer').at(-1);
  const renamed = (page: Page) => ({ ...page, params: { ...page.params, pageKey: pageKeyOf(request) } });
  navigation.change((pages) => pages.map((page) => (page.key === top?.key ? renamed(page) : page)));
}

/**
 * Gives nothing when it returned to an open page: the caller then hands its data to that one. For him it has come, and will go,
 * like any other: he may have covered the app until it shows.
 */
export function ShowStackViewer({
  navigation = GetCurNavigation(),
  ref,
  ...request
}: StackRequest): Closer | undefined {
  const page = returnTo({ navigation, ...request });
  if (page) {
    ExcuteFunction(request.componentDidMountFn);
    whenClosed(page.key, () => {
      ExcuteFunction(request.componentWillUnmountFn);
      ExcuteFunction(request.properties?.onClosed ?? request.onClosed);
    });
    return undefined;
  }
  const { properties, title, forceStackCount } = request;
  const fixed = {
    mainTitle: title,
    modal: request.modal ?? false,
    withoutGesture: request.withoutGesture ?? false,
    withoutBorder: request.withoutBorder ?? true,
    hideHeader: request.hideHeader ?? false,
    backButton: request.backButton ?? true,
    backButtonColor: COMMON_COLOR.appTitleText,
  };
  return open({
    kind: 'StackViewer',
    navigation,
    ref,
    params: { ...request, ...fixed, ...properties, pageKey: pageKeyOf(request) },
    level: isValidNumber(forceStackCount) ? forceStackCount : undefined,
  });
}

export function ShowTitlePopupViewer({ navigation = GetCurNavigation(), ref, ...request }: PageRequest): Closer {
  const { Screen, title, properties } = request;
  if (isLastTitlePopup({ Screen, title })) return () => {};
  const fixed = {
    mainTitle: title,
    withoutGesture: request.withoutGesture ?? false,
    withoutBorder: request.withoutBorder ?? true,
    backButton: request.backButton ?? false,
    backButtonColor: COMMON_COLOR.appTitleText,
  };
  const close = open({ kind: 'TitlePopupViewer', navigation, ref, params: { ...request, ...fixed, ...properties } });
  if (close) setLastTitlePopup({ Screen, title });
  return close ?? (() => {});
}

/** The callers are the app's own, so any page of the web may show; outside calls open the web viewer themselves. */
export function ShowWebpageViewer({ target, navigation, title, props, ...page }: WebPageOptions): Closer | undefined {
  const chosen = navigationOf({ target, navigation });
  const settings = { incognito: true, originWhitelist: ['https://*'], ...props };
  const isUseless =
    !isValidString(page.url) || addressPurpose(page.url, { isListed: isAllowedPage, ...settings }) === 'refuse';
  if (!chosen || isUseless) return () => {};
  return ShowStackViewer({
    navigation: chosen,
    Screen: WebViewer,
    title,
    properties: { ...page, props: settings },
  });
}
