import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ownText } from '../../../OvRNLibrary/src/common/text/ownTexts';
import { onceOnScreen } from '../../foundation/appState';
import { onSet } from '../../foundation/points';
import { isPlainRecord, isValidString } from '../../foundation/values';
import { IsRiderAsked, whenNothingIsAsked } from '../../navigation/openPages';
import { SafeCloneObject } from '../../script/engine/copy';
import { isSilent, isStranger } from '../../script/engine/sender';
import { admit } from './gate';
import { perform } from './perform';
import { ShowPushMessage } from './pushToast';
import type { ExternalAction, Performance } from './types';

interface Dispatched extends Performance {
  fromBackground?: boolean;
  /** The sender has only named a script of ours, which has no limits. */
  isOwnScript?: boolean;
}

/** The action without its sender's words. */
const wordless = ({ pushTitle, message, title, ...action }: ExternalAction): ExternalAction => ({
  ...action,
  ...([title, pushTitle].some(isValidString) && { title: ownText('WEB_PAGE') }),
});

/**
 * A page that fills an iPhone's screen has no other. It waits for nothing, since what everything else waits for may be the
 * answer to a question below that page.
 */
const isWayBack = ({ action, message, pushTitle }: ExternalAction): boolean =>
  action === 'GO_BACK' && ![message, pushTitle].some(isValidString);

let isPending = false;

/**
 * Runs one action at a time, once the app knows its service, its rider and the current ride, and has a screen. One that
 * comes while another waits for this, or for its message, is dropped.
 */
export function dispatch({ fromBackground, isOwnScript = false, sender, ...performance }: Dispatched): void {
  if (sender === 'page' && isWayBack(performance.action)) {
    perform({ ...performance, sender });
    return;
  }
  if (isPending) return;
  isPending = true;
  const free = () => {
    isPending = false;
  };
  const writer = isOwnScript ? undefined : sender;
  // A ride may begin while the action waits.
  const current = () => (isSilent(writer) ? wordless(performance.action) : performance.action);
  const run = () => perform({ ...performance, action: current(), sender: writer });
  const show = () =>
    ShowPushMessage({
      externalAction: current(),
      fromBackground,
      sender: writer,
      handleExternalAction: () => {
        free();
        // A stranger takes no question away that waits for the rider's answer.
        if (!isStranger(sender)) run();
        else if (performance.action.action !== 'GO_BACK') whenNothingIsAsked(run);
        // That means the page which the rider sees now, and no later one.
        else if (!IsRiderAsked()) run();
      },
      onDismissed: free,
    });
  // What wakes the app comes before the rider sees it.
  void onSet('ALL', () => onceOnScreen(show));
}

export interface ActionRequest {
  externalAction?: unknown;
  /** Where it acts; the current navigation when it is missing. */
  navigation?: Navigation;
  /** The screen that asks. */
  target?: unknown;
  /** The rider came to the app by it: it runs without its message. */
  fromBackground?: boolean;
  /** Neither our own scripts nor an answer of our service. */
  fromOutside?: boolean;
}

export function HandleExternalAction({ externalAction, fromOutside = false, ...request }: ActionRequest = {}): void {
  const action = fromOutside ? admit(externalAction, 'link') : externalAction;
  if (!isPlainRecord(action)) return;
  // What follows a command is marked once it has run, and a list keeps its records for the next press.
  dispatch({ ...request, action: SafeCloneObject(action), ...(fromOutside && { sender: 'link' }) });
}
