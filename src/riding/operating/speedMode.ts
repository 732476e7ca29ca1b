import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { failureText } from '../../api/failureText';
import { CHANGE_SPEED_MODE } from '../../api/ridingRequests';
import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetCurOrderId } from '../../foundation/rideStore';
import { isValidObject, type AnyRecord } from '../../foundation/values';
import { changeRide } from '../requests';
import { fateOf } from '../restore';
import { chooseForRide, newChange } from '../rideMemory';
import { SPEED_MODE } from '../rideNews';

async function change(option: AnyRecord | undefined): Promise<boolean> {
  if (!isValidObject(option?.id)) return false;
  const riding_speed_mode = option?.id;
  const wish = newChange('CHANGE_SPEED_MODE', riding_speed_mode);
  const outcome = await changeRide<unknown>(
    wish,
    async () => (answering) => CHANGE_SPEED_MODE({ order_id: GetCurOrderId(), riding_speed_mode, ...answering }),
  );
  if (outcome.kind === 'done') chooseForRide(SPEED_MODE, option);
  if (outcome.kind !== 'unclear') return outcome.kind === 'done';
  const showMode = () => ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
  if ((await fateOf(wish, outcome, showMode)).kind === 'done') return true;
  ShowToast({ message: failureText(outcome.failure) });
  return false;
}

/** Asks before the vehicle becomes faster or slower. True once the service has changed it. */
export function WillChangeSpeedMode({ value }: { value?: AnyRecord } = {}): Promise<boolean> {
  return new Promise((resolve) => {
    let closePopup: unknown;
    let isSettled = false;
    const reset = () => {
      for (const name of ['CancelSpeedMode', 'ChangeSpeedMode', 'ResetSpeedModeFunction']) SetAppFunction(name);
    };
    const finish = (isChanged: boolean) => {
      if (isSettled) return;
      isSettled = true;
      reset();
      HideIndicator();
      ExcuteFunction(closePopup);
      resolve(isChanged);
    };
    SetAppFunction('ResetSpeedModeFunction', reset);
    SetAppFunction('CancelSpeedMode', () => finish(false));
    SetAppFunction('ChangeSpeedMode', (props?: { value?: AnyRecord }) => {
      // Both names go at the first press, so that nobody changes it twice.
      reset();
      void change(props?.value ?? value).then(finish, () => finish(false));
    });
    void Promise.resolve(
      ExcuteAppFunction('ShowScriptMessagePopup', {
        showOtherNavigation: true,
        messagePopupDataKey: `changeSpeedMode^${value?.id}`,
        buttonParams: { value },
        // However it goes, the switch waits for an answer.
        onClosed: () => finish(false),
      }),
    ).then((close) => {
      closePopup = close;
      if (!close) finish(false);
    });
  });
}
