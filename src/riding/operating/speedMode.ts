import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import type { Outcome } from '../../api/outcome';
import { CHANGE_SPEED_MODE } from '../../api/ridingRequests';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetCurOrderId } from '../../foundation/rideStore';
import { isValidObject, type AnyRecord } from '../../foundation/values';
import type { Closer } from '../../navigation/viewers';
import { askByPopup } from '../../script/view/askByPopup';
import { changeRide } from '../standing/changesInOrder';
import { fateOf } from '../standing/askForRide';
import { chooseForRide, newChange } from '../standing/rideMemory';
import { SPEED_MODE } from '../standing/rideNews';
import { fateText, tellRider } from '../tellRider';

async function changeMode(option: AnyRecord | undefined): Promise<boolean> {
  if (!isValidObject(option?.id)) return false;
  const riding_speed_mode = option?.id;
  const change = newChange('CHANGE_SPEED_MODE', riding_speed_mode);
  const outcome = await changeRide<unknown>(
    change,
    async () => (answering) => CHANGE_SPEED_MODE({ order_id: GetCurOrderId(), riding_speed_mode, ...answering }),
  );
  if (outcome.kind === 'done') {
    chooseForRide(SPEED_MODE, option);
    return true;
  }
  const tell = (fate: Outcome<unknown>) => {
    const message = fateText(change, fate);
    if (message) tellRider(change, { message });
  };
  const fate = await fateOf(change, outcome, (late) => {
    tell(late);
    ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
  });
  tell(fate);
  return fate.kind === 'done';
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
  const isChanged = answer === 'ChangeSpeedMode' && (await changeMode(value).catch(() => false));
  HideIndicator();
  closePopup();
  return isChanged;
}
