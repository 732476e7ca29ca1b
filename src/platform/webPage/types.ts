import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebPageMessage = {
  text: string;
  /** Address of the page that posted it; the browser tells only its origin. Empty for a page given as `html`. */
  url: string;
};

export type WebPageHandle = {
  /**
   * The page receives a "message" event with the text as its data. With an origin, only a page of that origin does: the
   * rider may have moved on since the page asked.
   */
  post(text: string, origin?: string): void;
  reload(): void;
  /** To the page before. The browser leaves that to its own Back button. */
  goBack(): void;
  /** Runs script text in the page; the browser allows it in none. */
  run(script: string): void;
};

/**
 * Props of `WebPage`, a web page inside the app. Pages post with `window.ReactNativeWebView.postMessage(text)` on
 * phones and `window.parent.postMessage(text, '*')` in the browser.
 */
export type WebPageProps = {
  ref?: Ref<WebPageHandle>;
  /** Either the address or the page's own text. */
  url?: string;
  html?: string;
  /**
   * Asked before the page goes to an address; false keeps it where it is. The browser asks for the first address only.
   * Without it every address loads.
   */
  mayLoad?: (url: string) => boolean;
  onMessage?: (message: WebPageMessage) => void;
  /** 0 to 1. */
  onProgress?: (progress: number) => void;
  onLoadStart?: (url: string) => void;
  onLoadEnd?: (url: string) => void;
  onError?: (text: string) => void;
  /** The page moved to another address, also within itself. */
  onNavigate?: (state: { url: string; title: string; canGoBack: boolean }) => void;
  /** Script text that runs once each page has loaded; not in the browser. */
  script?: string;
  /** What a screen reader says of the page as a whole; phones need none. */
  label?: string;
  /** Keep no cookies and no storage of the page. Android, and browsers that can do so, keep them until `forgetWebPages`. */
  incognito?: boolean;
  /** More of what the phone's own view offers. None of it changes which pages load or who hears their messages. */
  settings?: Record<string, unknown>;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/**
 * For the end of a login, or the next rider's where it ended by itself: what pages have kept without trace is gone.
 * `forgetWebPages` of this folder.
 */
export type ForgetWebPages = () => void;
