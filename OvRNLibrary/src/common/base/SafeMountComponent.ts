import { Component } from 'react';
import { ExcuteTargetFunction, ExcuteWithCleanUps } from '../../../../src/foundation/extension';
import { GetNavigationParam } from '../../../../src/foundation/navigationParams';
import { GetComponentName, isValidFunction, ShallowEqual } from '../../../../src/foundation/values';
import { backKey } from '../../../../src/platform/backKey';
import { guarded } from './attempt';
import { FOCUS_EVENTS, type FocusEvent, type Navigation, type Subscription } from './host';

type Cleanup = () => void;
type GlobalHook = (event: { target: unknown; eventName: string }) => void;

const FOCUS_HOOKS = {
  willFocus: ['onWillFocusFn', 'componentWillFocusFn'],
  didFocus: ['onDidFocusFn', 'componentDidFocusFn'],
  willBlur: ['onWillBlurFn', 'componentWillBlurFn'],
  didBlur: ['onDidBlurFn', 'componentDidBlurFn'],
} as const satisfies Record<FocusEvent, readonly [string, string]>;

/**
 * Base of the screens and widgets. Answers, timers and listeners often arrive after a screen has closed, so a change
 * of state outside the mounted time is dropped without a word.
 *
 * `didMount` and the other hooks are called without a receiver: write them as arrow functions. The types are as loose as
 * those of React's own class, so that a screen need not name its props.
 */
export class SafeMountComponent<P = any, S = any> extends Component<P, S> {
  static componentName = 'SafeMountComponent';
  /** Called for every mounted component; the app's root sets it. */
  static GlobalHookFn: GlobalHook | undefined;

  listeners: Subscription[] = [];
  unmountedCallers: Cleanup[] = [];
  #mounted = false;
  #covered = false;
  /** Parents are constructed before their children, which is how the back key finds the innermost handler first. */
  readonly #order = backKey.nextOrder();

  didMount?(): void | Cleanup;
  extentionDidMount?(): void | Cleanup;
  onWillFocusFn?(): void;
  onDidFocusFn?(): void;
  onWillBlurFn?(): void;
  onDidBlurFn?(): void;
  /** Returns true when it has handled the press. */
  onBackPress?(): boolean | void;

  isMounted(): boolean {
    return this.#mounted;
  }

  setState<K extends keyof S>(
    change: ((state: Readonly<S>, props: Readonly<P>) => Pick<S, K> | S | null) | (Pick<S, K> | S | null),
    callback?: () => void,
  ): void {
    if (this.#mounted) super.setState(change, this.#afterDrawing(callback));
  }

  forceUpdate(callback?: () => void): void {
    if (this.#mounted) super.forceUpdate(this.#afterDrawing(callback));
  }

  /** React checks it for being a function, so an absent one stays absent. */
  #afterDrawing(callback: (() => void) | undefined): (() => void) | undefined {
    return callback && (() => guarded(this.#name, callback));
  }

  addUnmountedCaller = (fn: unknown): void => {
    if (typeof fn === 'function') this.unmountedCallers.push(fn as Cleanup);
  };

  componentDidMount(): void {
    this.#subscribe();
    this.#mounted = true;
    this.callRouteHook('componentDidMountFn');
    this.callGlobalHook();
    for (const hook of ['didMount', 'extentionDidMount']) {
      ExcuteWithCleanUps(this, hook).forEach(this.addUnmountedCaller);
    }
  }

  componentWillUnmount(): void {
    this.#mounted = false;
    this.listeners.forEach((listener) => listener?.remove?.());
    this.listeners = [];
    this.callRouteHook('componentWillUnmountFn');
    this.callGoBackHook();
    const callers = this.unmountedCallers;
    this.unmountedCallers = [];
    for (const caller of callers) guarded(this.#name, caller);
  }

  protected callGlobalHook(): void {
    guarded('GlobalHookFn', SafeMountComponent.GlobalHookFn, { target: this, eventName: 'componentDidMount' });
  }

  protected callGoBackHook(): void {
    this.callRouteHook('navigationGoBackFinished');
  }

  get #name(): string {
    return GetComponentName(this) ?? '';
  }

  get #navigation(): Navigation | undefined {
    return (this.props as { navigation?: Navigation } | undefined)?.navigation;
  }

  #subscribe(): void {
    const navigation = this.#navigation;
    if (typeof navigation?.addListener === 'function') {
      for (const event of FOCUS_EVENTS) {
        const listener = navigation.addListener(event, () => this.#onFocusEvent(event));
        if (listener) this.listeners.push(listener);
      }
    }
    if (typeof this.onBackPress === 'function') {
      this.listeners.push({ remove: backKey.add(this.#handleBackPress, this.#order) });
    }
  }

  #onFocusEvent(event: FocusEvent): void {
    this.#covered = event === 'willBlur' || event === 'didBlur';
    const [own, route] = FOCUS_HOOKS[event];
    guarded(own, () => ExcuteTargetFunction(this, own));
    this.callRouteHook(route);
  }

  /** A covered screen stays silent, or it would take the press meant for the popup above it. */
  #handleBackPress = (): boolean => {
    const onTop = this.#navigation?.isFocused?.() ?? !this.#covered;
    return onTop && this.onBackPress?.() === true;
  };

  /**
   * Tells whoever opened the page. The page's navigation is handed on to widgets inside it; only the component that
   * the route is named after speaks for the page.
   */
  protected callRouteHook(name: string): void {
    const navigation = this.#navigation;
    if (!navigation) return;
    const hook = GetNavigationParam(navigation, name);
    if (!isValidFunction(hook)) return;
    const routeName = navigation.state?.routeName ?? '';
    if (routeName.startsWith(this.#name) || this.#name.startsWith(routeName)) guarded(name, hook, routeName);
  }
}

/** The same over a shallow comparison of props and state, and without the app-wide mount hook. */
export class SafeMountPureComponent<P = any, S = any> extends SafeMountComponent<P, S> {
  static componentName = 'SafeMountPureComponent';

  shouldComponentUpdate(nextProps: Readonly<P>, nextState: Readonly<S>): boolean {
    return !ShallowEqual(this.props, nextProps) || !ShallowEqual(this.state, nextState);
  }

  protected callGlobalHook(): void {}

  protected callGoBackHook(): void {}
}
