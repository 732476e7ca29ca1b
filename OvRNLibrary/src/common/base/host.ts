import type { ComponentType, ReactNode, Ref } from 'react';

/** The navigation handle of one page, as every screen and widget gets it in its props. */
export type Navigation = {
  /** Goes back to the open page of that name, or opens it. */
  navigate(name: string, params?: Record<string, unknown>): void;
  push?(name: string, params?: Record<string, unknown>): void;
  goBack(key?: string | null): unknown;
  pop?(count?: number): void;
  popToTop?(): void;
  setParams?(params: Record<string, unknown>): void;
  getParam?(name: string, fallback?: unknown): unknown;
  addListener?(event: string, listener: (event?: unknown) => void): Subscription | undefined;
  /** Whether the page is the one on top; a handle that cannot tell leaves it out. */
  isFocused?(): boolean;
  state?: { routeName?: string; key?: string; params?: Record<string, unknown>; index?: number; routes?: unknown[] };
};

export type Subscription = { remove(): void };

/** What a page hears through `addListener` when it comes to the top or is covered. */
export const FOCUS_EVENTS = ['willFocus', 'didFocus', 'willBlur', 'didBlur'] as const;
export type FocusEvent = (typeof FOCUS_EVENTS)[number];

export type WebPageOptions = {
  target?: unknown;
  navigation?: Navigation;
  title?: string;
  url?: string;
  html?: string;
  onMessage?: unknown;
  child?: ReactNode;
  useCachingDate?: boolean;
  props?: Record<string, unknown>;
};

export type PopupPageOptions = {
  navigation?: Navigation;
  Element: ComponentType<any>;
  properties?: Record<string, unknown>;
  transitionType?: string;
  componentDidMountFn?: (routeName: string) => void;
};

type BindTitleButtons = (component: unknown, onBound?: (buttons: unknown[]) => void, buttonKey?: string) => void;

/** What the toolkit needs of the layers above it. */
export type ToolkitHost = {
  /** The navigation that popups open on when the caller names none. */
  currentNavigation(): Navigation | undefined;
  /** Goes back one page; `onFinished` runs once that page has gone. */
  goBack(options: { target?: unknown; navigation?: Navigation; onFinished?: () => void }): void;
  /** Opens the in-app web viewer as a page of its own and returns its closer. */
  openWebPage(options: WebPageOptions): ((userData?: unknown) => void) | undefined;
  /** Opens `Element` on the next popup page and returns its closer. */
  openPopupPage(options: PopupPageOptions): ((userData?: unknown) => void) | undefined;
  bindLeftButtons: BindTitleButtons;
  bindRightButtons: BindTitleButtons;
  /** Draws a list of script nodes. */
  drawScripts(options: { scripts: unknown[]; navigation?: Navigation; ref?: Ref<unknown>; style?: unknown }): ReactNode;
  /** Runs a script function block, or a plain function, with `params`. */
  runFunctionBlock(options: { function: unknown; params?: Record<string, unknown>; navigation?: Navigation }): unknown;
  isRiding(): boolean;
};

/**
 * Filled by the higher layers at start. Until then, and in tests, an entry does nothing; only plain functions run as
 * function blocks, since that needs nobody's help.
 */
export const toolkitHost: ToolkitHost = {
  currentNavigation: () => undefined,
  goBack: () => {},
  openWebPage: () => undefined,
  openPopupPage: () => undefined,
  bindLeftButtons: () => {},
  bindRightButtons: () => {},
  drawScripts: () => null,
  runFunctionBlock: ({ function: block, params }) => (typeof block === 'function' ? block(params) : undefined),
  isRiding: () => false,
};

export function FillToolkitHost(entries: Partial<ToolkitHost>): void {
  Object.assign(toolkitHost, entries);
}
