import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { onSet } from '../../foundation/points';
import { isPlainRecord } from '../../foundation/values';
import { OUTSIDE_APP_FUNCTIONS, OutsideRegistry } from '../../script/engine/outside';
import { appRegistry } from '../../script/engine/registry';
import { admit } from './gate';
import { perform } from './perform';
import { ShowPushMessage } from './pushToast';
import type { ExternalAction, Performance } from './types';

let isPending = false;

/**
 * Runs one action at a time, once the app knows its service, its rider and the current ride. One that comes while another
 * waits for this, or for its message, is dropped.
 */
export function dispatch({ fromBackground, ...performance }: Performance & { fromBackground?: boolean }): void {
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
        perform(performance);
      },
      onDismissed: free,
    });
  onSet('ALL', show);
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
  const action = fromOutside ? admit(externalAction, OUTSIDE_APP_FUNCTIONS) : externalAction;
  if (!isPlainRecord(action)) return;
  const registry = fromOutside ? OutsideRegistry() : appRegistry;
  dispatch({ ...request, action: { ...action } as ExternalAction, registry });
}
