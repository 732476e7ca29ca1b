import type { Navigation } from '../base/host';

/** Posts a record to the page that asked, for as long as that page is still there and on the allowed list. */
export type AnswerPage = (data: unknown) => void;

export type PageMessageHandler = (
  navigation: Navigation | undefined,
  message: Record<string, unknown>,
  /** Address of the page that posted; the browser tells only its origin. */
  pageUrl: string,
  answer: AnswerPage,
) => unknown;

type BridgeTarget = { postData(data: unknown): void };

let messageHandler: PageMessageHandler | undefined;
let target: BridgeTarget | undefined;

/** The handler for the messages that no web viewer takes itself. */
export function SetWebViewerMessageHandler(handler: PageMessageHandler | undefined): void {
  messageHandler = handler;
}

export function GetWebViewerMessageHandler(): PageMessageHandler | undefined {
  return messageHandler;
}

export function setBridgeTarget(viewer: BridgeTarget | undefined): void {
  target = viewer;
}

/**
 * Posts to the web viewer that was drawn last. To answer a message use the function that comes with it: meanwhile another
 * page may lie on top.
 */
export function SendDataToWebViewer(data: unknown, done?: (data: unknown) => void): void {
  if (!target) return;
  target.postData(data);
  done?.(data);
}
