import { CommonActions, type NavigationState, type ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { LeaveFocus } from '../../OvRNLibrary/src/common/base/focus';
import { FOCUS_EVENTS, type Navigation, type Subscription } from '../../OvRNLibrary/src/common/base/host';
import { EndCoveringTooltip } from '../../OvRNLibrary/src/common/overlays/tooltip';
import { ExcuteFunction } from '../foundation/extension';
import type { AnyRecord } from '../foundation/values';
import { listenForFocus } from './focusEvents';
import { closing, opened, popped, without, type Page, type Pages } from './rules';

export type LibraryNavigation = StackNavigationProp<ParamListBase>;
type Route = NavigationState['routes'][number];

/**
 * Parameters hold functions, screens and access data. The library gets an empty record in their place: it would check
 * each of them for being plain data, and write them into its warnings.
 */
const records = new WeakMap<object, AnyRecord>();

function stored(params: AnyRecord): object {
  const token = {};
  records.set(token, params);
  return token;
}

export const paramsOf = (route: { params?: object } | undefined): AnyRecord =>
  (route?.params && records.get(route.params)) ?? {};

export const pageOf = (route: Pick<Route, 'key' | 'name' | 'params'>): Page => ({
  key: route.key,
  name: route.name,
  params: paramsOf(route),
});

let count = 0;
const newKey = (name: string) => `${name}-${++count}`;

/** Changes the list of open pages in one step, however many of them open or close. */
export function changePages(library: Pick<LibraryNavigation, 'dispatch'>, next: (pages: Pages) => Pages): void {
  library.dispatch((state) => {
    const pages = next(state.routes.map(pageOf)).filter(({ name }) => state.routeNames.includes(name));
    if (pages.at(-1)?.key !== state.routes.at(-1)?.key) {
      LeaveFocus();
      EndCoveringTooltip();
    }
    const routes = pages.map((page) => {
      const route = state.routes.find(({ key }) => key === page.key);
      const isSame = route && paramsOf(route) === page.params;
      return isSame ? route : { key: page.key, name: page.name, params: stored(page.params) };
    });
    return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
  });
}

/** Navigation as the app's screens know it, for one open page. It is the only door into the library. */
export class Handle implements Navigation {
  /** The page as it last was, for screens that ask while they close. */
  private page: Page;

  constructor(
    private readonly library: LibraryNavigation,
    route: Pick<Route, 'key' | 'name' | 'params'>,
  ) {
    this.page = pageOf(route);
  }

  get key(): string {
    return this.page.key;
  }

  get pages(): Pages {
    return this.library.getState().routes.map(pageOf);
  }

  get state(): { routeName: string; key: string; params: AnyRecord } {
    this.page = this.pages.find(({ key }) => key === this.key) ?? this.page;
    const { name, key, params } = this.page;
    return { routeName: name, key, params };
  }

  /** The second navigator has fewer pages than the first. */
  canOpen(name: string): boolean {
    return this.library.getState().routeNames.includes(name);
  }

  change(next: (pages: Pages) => Pages): void {
    changePages(this.library, next);
  }

  navigate = (name: string, params: AnyRecord = {}): void => {
    this.openPage(name, params);
  };

  /** Opens a page and closes others in the same step. */
  openPage(name: string, params: AnyRecord, replaced: readonly Page[] = []): void {
    const key = newKey(name);
    this.change((pages) => opened(without(pages, replaced), { key, name, params }));
    // A page that was open already does not mount again, but whoever has covered the app until it shows has to hear of it.
    if (!this.pages.some((page) => page.key === key)) ExcuteFunction(params.componentDidMountFn);
  }

  /** Opens the page on top, also when one of its name is open already. */
  push = (name: string, params: AnyRecord = {}): void => {
    this.change((pages) => [...pages, { key: newKey(name), name, params }]);
  };

  goBack = (): void => {
    this.change((pages) => without(pages, [closing(pages, this.key)]));
  };

  /** Key of the page that `goBack` would close. */
  get closingKey(): string | undefined {
    return closing(this.pages, this.key)?.key;
  }

  pop = (number = 1): void => this.change((pages) => popped(pages, number));

  popToTop = (): void => this.change((pages) => pages.slice(0, 1));

  setParams = (params: AnyRecord): void => {
    const merge = (page: Page) => (page.key === this.key ? { ...page, params: { ...page.params, ...params } } : page);
    this.change((pages) => pages.map(merge));
  };

  getParam = (name: string, fallback?: unknown): unknown => this.state.params[name] ?? fallback;

  isFocused = (): boolean => this.pages.at(-1)?.key === this.key;

  /** False from the moment in which the rider leaves, while the page still slides out. */
  isOpen = (): boolean => this.pages.some(({ key }) => key === this.key);

  addListener = (event: string, listener: (event?: unknown) => void): Subscription => {
    const focusEvent = FOCUS_EVENTS.find((name) => name === event);
    if (focusEvent) return listenForFocus(this.key, focusEvent, listener);
    return { remove: this.library.addListener(event as 'focus', listener) };
  };
}
