/** What covers app and card while a ride changes. There is one change at a time, and a question to the rider lies open. */
import { HideIndicator, showBusy, type EndBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import {
  HideBottomSheetIndicator,
  IsShowBottomSheetIndicator,
  showSheetBusy,
} from '../../OvRNLibrary/src/common/overlays/sheets';
import { RIDING_FUNCTION_TIMEOUT } from '../foundation/timing';
import { isValidFunction, isValidString } from '../foundation/values';
import { GetDynamicFunction } from '../script/engine/functions';
import { GetScript } from '../script/engine/scripts';

let endApp: EndBusy = () => {};
let endCard: EndBusy = () => {};

export function coverApp(): void {
  const endEarlier = endApp;
  // The card has a spinner of its own.
  const type = IsShowBottomSheetIndicator() ? 'hidden' : undefined;
  endApp = showBusy({ timer: RIDING_FUNCTION_TIMEOUT, force: true, type });
  endEarlier();
}

export function coverCard(): void {
  const endEarlier = endCard;
  endCard = showSheetBusy();
  endEarlier();
}

/** Also from what the script of the pressed button has put up. */
export function uncoverApp(): void {
  endApp();
  HideIndicator();
}

export function uncover(): void {
  uncoverApp();
  endCard();
  HideBottomSheetIndicator();
}

/** What the service has the rider see while an operation is carried out. */
export function CheckWaitingMessagePopup({ operationName }: { operationName?: string } = {}): void {
  const show = isValidString(operationName)
    ? GetDynamicFunction({ scriptBlock: GetScript('WaitingMessagePopupDatas', operationName) })
    : undefined;
  if (!isValidFunction(show)) return;
  uncoverApp();
  show();
}
