import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import type { AnswerPage } from '../../../OvRNLibrary/src/common/web/bridge';
import type { Sender } from '../../script/engine/sender';

/** What an action does. Scripts, notices, links, push messages and pages name these. */
const KINDS = [
  'NONE',
  'MESSAGE',
  'POPUP',
  'GO_BACK',
  'SHOW_NAVI_BAR',
  'HIDE_NAVI_BAR',
  'MAP_MOVE_TO_REGION_ID',
  'MAP_MOVE_TO_LOCATION',
  'POPUP_VIEWER',
  'TITLE_POPUP_VIEWER',
  'FADE_POPUP_VIEWER',
  'FIREBASE_ANALYTICS',
  'DYNAMIC_FUNCTIONS',
  'INVITE_FRIENDS',
  'APP_FUNCTION',
  'NAVIGATE_ACTION',
  'NAVI_BAR_GESTURE_ENABLE',
  'NAVI_BAR_GESTURE_DISABLE',
  'SET_NAVIGATION_PARAMS',
  'GET_USER_INFO',
] as const;

export type ActionKind = (typeof KINDS)[number];
export const LinkAction = Object.fromEntries(KINDS.map((kind) => [kind, kind])) as { [Kind in ActionKind]: Kind };

/** A request to the app as it arrives: any field may be missing or of another type. */
export interface ExternalAction {
  action?: unknown;
  /** When it runs, as seen from the message that is shown with it. */
  actionType?: unknown;
  pushTitle?: unknown;
  message?: unknown;
  icon?: unknown;
  duration?: unknown;
  title?: unknown;
  menuKey?: unknown;
  url?: unknown;
  ScreenName?: unknown;
  /** These three may come as JSON text. */
  properties?: unknown;
  appFunction?: unknown;
  navigateAction?: unknown;
}

/** Everything that the kinds work with. */
export interface Performance {
  action: ExternalAction;
  navigation?: Navigation;
  /** The screen that the request came from. */
  target?: unknown;
  /** Whoever wrote it outside: its commands and words have his limits. */
  sender?: Sender;
  /** Only for the message of a web page. */
  answerPage?: AnswerPage;
}
