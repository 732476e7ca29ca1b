import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ownText } from '../../../OvRNLibrary/src/common/text/ownTexts';
import { onceSeen } from '../../foundation/appState';
import { onSet, SCREEN_LOADED } from '../../foundation/points';
import { isPlainRecord, isValidString } from '../../foundation/values';
import { IsRiderAsked, whenNothingIsAsked } from '../../navigation/openPages';
import { isSilent } from '../../script/engine/outside';
import { admit } from './gate';
import { perform } from './perform';
import { ShowPushMessage } from './pushToast';
import type { ExternalAction, Performance } from './types';

interface Dispatched extends Performance {
  fromBackground?: boolean;
  /** Anybody may have sent it, so it takes no question away that waits for the rider's answer. */
  fromLink?: boolean;
}

/** The action without its sender's words. */
const wordless = ({ pushTitle, message, title, ...action }: ExternalAction): ExternalAction => ({
  ...action,
  ...([title, pushTitle].some(isValidString) && { title: ownText('WEB_PAGE') }),
});

let isPending = false;

/**
 * Runs one action at a time, once the app knows its service, its rider and the current ride, and has a screen. One that
 * comes while another waits for this, or for its message, is dropped.
 */
export function dispatch({ fromBackground, fromLink, ...performance }: Dispatched): void {
  if (isPending) return;
  isPending = true;
  const free = () => {
    isPending = false;
  };
  const show = () => {
    const action = isSilent(performance.sender) ? wordless(performance.action) : performance.action;
    ShowPushMessage({
      externalAction: action,
      fromBackground,
      handleExternalAction: () => {
        free();
        const run = () => perform({ ...performance, action });
        if (!fromLink) run();
        else if (action.action !== 'GO_BACK') whenNothingIsAsked(run);
        // That means the page which the rider sees now, and no later one.
        else if (!IsRiderAsked()) run();
      },
      onDismissed: free,
    });
  };
  // What wakes the app comes before the rider sees it, and the screen that is still there may be the last one's.
  onceSeen(() => void onSet('ALL', () => void onSet(SCREEN_LOADED, show)));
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
  dispatch({ ...request, action: { ...action }, ...(fromOutside && { sender: 'link', fromLink: true }) });
}
