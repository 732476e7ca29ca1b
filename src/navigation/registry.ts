import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { GetComponentName, getValidObject, isValidFunction, isValidObject, type AnyRecord } from '../foundation/values';
import { whenClosed } from './closedPages';
import { Handle } from './Handle';
import { ResetTitlePopupViewStack } from './lastTitlePopup';
import { kindOf, type Page } from './rules';

/** A screen that was drawn with a navigation. */
type Target = { props?: { navigation?: Navigation } } | null;
type Chosen = { target?: unknown; navigation?: Navigation };

let rootNavigation: Navigation | undefined;
let currentNavigation: Navigation | undefined;
let isHeaderHidden = false;
let currentComponent: string | undefined;
/** Key of the page that counts as the main one. */
let forgotten: string | undefined;
const globalParams = new Map<string, AnyRecord>();

export function SetRootNavigation(navigation: Navigation | undefined): void {
  rootNavigation = navigation;
}

export const GetRootNavigation = (): Navigation | undefined => rootNavigation;

/** The second navigator's, for as long as it shows. */
export function SetCurNavigation(navigation?: Navigation): void {
  currentNavigation = navigation;
}

/** Where everything opens that names no navigation of its own. */
export const GetCurNavigation = (): Navigation | undefined => currentNavigation ?? rootNavigation;

export const navigationOf = ({ target, navigation }: Chosen): Navigation | undefined =>
  (target as Target | undefined)?.props?.navigation ?? navigation ?? GetCurNavigation();

type GoOptions = Chosen & { screenName: string; params?: AnyRecord; globalParams?: AnyRecord };

export function NavigationGo({ screenName, params, globalParams: shared, ...chosen }: GoOptions): void {
  const navigation = navigationOf(chosen);
  if (!navigation) return;
  if (isValidObject(shared)) SetNavigationGlobalParams(screenName, shared);
  // The scanner or the map opens below a popup of the second navigator, and is there when that has gone.
  const isElsewhere = navigation instanceof Handle && !navigation.canOpen(screenName);
  (isElsewhere ? rootNavigation : navigation)?.navigate(screenName, params);
}

/** `onFinished` runs once the closed page has gone, or at once when there is none to close. */
export function NavigationGoBack({ onFinished, ...chosen }: Chosen & { onFinished?: () => void } = {}): void {
  const navigation = navigationOf(chosen);
  if (!navigation) return;
  if (isValidFunction(onFinished)) {
    whenClosed(navigation instanceof Handle ? navigation.closingKey : undefined, onFinished);
  }
  navigation.goBack(null);
}

export function GoMain({
  navigation,
  mainScreenKey = 'Main',
}: { navigation?: Navigation; mainScreenKey?: string } = {}): void {
  (navigation ?? rootNavigation)?.navigate(mainScreenKey);
  ResetTitlePopupViewStack();
}

type OnPage<Options> = { navigation?: Navigation } & Options;

/** One value for the whole app: hiding a header that counts as hidden changes nothing. */
export function HideNavigationHeader({ navigation, hideHeader }: OnPage<{ hideHeader?: boolean }>): boolean {
  if (isValidObject(hideHeader) && hideHeader !== isHeaderHidden) {
    navigationOf({ navigation })?.setParams?.({ hideHeader });
    isHeaderHidden = hideHeader;
  }
  return isHeaderHidden;
}

export function SetNavigationGestureEnable(options: OnPage<{ gesturesEnable?: boolean }>): boolean | undefined {
  const { navigation, gesturesEnable } = options;
  navigationOf({ navigation })?.setParams?.({ gesturesEnable });
  return gesturesEnable;
}

export function SetNavigationParams({ navigation, params }: OnPage<{ params?: AnyRecord }>): boolean {
  const chosen = navigationOf({ navigation });
  if (!chosen || !isValidObject(params)) return false;
  chosen.setParams?.(params);
  return true;
}

export function SetNavigationGlobalParams(screenName: string, params?: AnyRecord | null): void {
  if (isValidObject(params)) globalParams.set(screenName, params);
  else globalParams.delete(screenName);
}

export const GetNavigationGlobalParams = (screenName: string, ...keys: string[]): unknown =>
  getValidObject(globalParams.get(screenName), ...keys);

const GROUPS = { PopupViewer: 'PopupView', StackViewer: 'StackViewer', TitlePopupViewer: 'TitlePopupView' } as const;

function topPage(): Page | undefined {
  const navigation = GetCurNavigation();
  return navigation instanceof Handle ? navigation.pages.at(-1) : undefined;
}

/** Name of the page on top; all viewers of a kind share one. */
export function GetLastRouteName(): string {
  const page = topPage();
  if (!page) return '';
  if (page.key === forgotten) return 'Main';
  const kind = kindOf(page.name);
  return kind ? GROUPS[kind] : page.name;
}

/** The page on top counts as the main one until another takes its place. */
export function ResetLastRouteName(): void {
  forgotten = topPage()?.key;
}

export function SetCurrentComponent(component: unknown): void {
  currentComponent = GetComponentName(component);
}

export const GetCurrentComponentName = (): string | undefined => currentComponent;
