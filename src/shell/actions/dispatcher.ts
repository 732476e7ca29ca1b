import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { onSet, SCREEN_LOADED } from '../../foundation/points';
import { isPlainRecord } from '../../foundation/values';
import { IsRiderAsked, whenNothingIsAsked } from '../../navigation/openPages';
import { admit } from './gate';
import { perform } from './perform';
import { ShowPushMessage } from './pushToast';
import type { Performance } from './types';

interface Dispatched extends Performance {
  fromBackground?: boolean;
  /** Anybody may have sent it, so it takes no question away that waits for the rider's answer. */
  fromLink?: boolean;
}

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
  const show = () =>
    ShowPushMessage({
      externalAction: performance.action,
      fromBackground,
      handleExternalAction: () => {
        free();
        const run = () => perform(performance);
        if (!fromLink) run();
        else if (performance.action.action !== 'GO_BACK') whenNothingIsAsked(run);
        // That means the page which the rider sees now, and no later one.
        else if (!IsRiderAsked()) run();
      },
      onDismissed: free,
    });
  onSet('ALL', () => void onSet(SCREEN_LOADED, show));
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
