import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { failureText } from '../../api/failureText';
import { CHANGE_SPEED_MODE } from '../../api/ridingRequests';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetCurOrderId } from '../../foundation/rideStore';
import { isValidObject, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import type { Closer } from '../../navigation/viewers';
import { askByPopup } from '../../script/view/askByPopup';
import { changeRide } from '../standing/changesInOrder';
import { fateOf } from '../standing/askForRide';
import { chooseForRide, newChange } from '../standing/rideMemory';
import { SPEED_MODE } from '../standing/rideNews';

async function change(option: AnyRecord | undefined): Promise<boolean> {
  if (!isValidObject(option?.id)) return false;
  const riding_speed_mode = option?.id;
  const wish = newChange('CHANGE_SPEED_MODE', riding_speed_mode);
  const outcome = await changeRide<unknown>(
    wish,
    async () => (answering) => CHANGE_SPEED_MODE({ order_id: GetCurOrderId(), riding_speed_mode, ...answering }),
  );
  if (outcome.kind === 'done') {
    chooseForRide(SPEED_MODE, option);
    return true;
  }
  const showMode = () => ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
  if ((await fateOf(wish, outcome, showMode)).kind === 'done') return true;
  ShowToast({ message: failureText(outcome.failure) || APP_TEXT('ACCOUNT', 'NOT_DONE', 'CHANGE') });
  return false;
}

/** Asks before the vehicle becomes faster or slower. True once the service has changed it. */
export async function WillChangeSpeedMode({ value }: { value?: AnyRecord } = {}): Promise<boolean> {
  let closePopup: Closer = () => {};
  const answer = await askByPopup(
    ['ChangeSpeedMode', 'CancelSpeedMode', 'ResetSpeedModeFunction'],
    { messagePopupDataKey: `changeSpeedMode^${value?.id}`, buttonParams: { value }, showOtherNavigation: true },
    (close) => {
      closePopup = close;
    },
  );
  // The popup stays until the vehicle has changed.
  const isChanged = answer === 'ChangeSpeedMode' && (await change(value).catch(() => false));
  HideIndicator();
  closePopup();
  return isChanged;
}
