/*
 * Flips or sets one notification consent of the rider, on the service first and then in the user
 * store. Switching off with the popup enabled asks before sending; other changes are sent at once.
 * The stored answer of the service, not the value sent, becomes the new state, and after success
 * or failure the switch is redrawn from the store.
 */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { SET_PUSH_NOTIFICATION } from '../../api/accountRequests';
import { tellFailure } from '../../api/failureText';
import { app } from '../../foundation/appFunctions';
import { dayjs } from '../../foundation/words/dateLibrary';
import { DayText } from '../../foundation/words/dates';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { CloneScriptData, GetScriptData } from '../../foundation/scriptDocument';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { getValidObject, isValidArray, Sprintf, type AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupMessageBox } from '../view/messageBoxes';

interface PushSetting {
  /** The way to the setting inside the rider's `notifications`. */
  notificationKeys?: string[];
  /** The new value; absent flips the current one. */
  agree?: boolean;
  /**
   * True unless given; it governs both the question before switching off and the confirmation
   * afterwards.
   */
  showPopup?: boolean;
}

/** Consent to advertising has to be confirmed to the rider with its date. */
function confirmChange(setting: AnyRecord | undefined): void {
  // An absent setting counts as not agreed, so the text for disagreement is chosen.
  const agreed = setting?.agree === true;
  if (agreed) app.CheckPushNotification();
  const key = agreed ? 'MARKETING_NOTIFICATION_AGREE' : 'MARKETING_NOTIFICATION_DISAGREE';
  const notice = CloneScriptData<AnyRecord>('PUSH_NOTIFICATION', 'push_message_datas', key);
  if (!notice) return;
  // The date comes from the service's `update_at`; today's date steps in when that gives no text.
  const message = Sprintf(notice.message, DayText(setting?.update_at) || dayjs().format('ll'));
  app.ShowPushMessage({ externalAction: { ...notice, message } });
}

export function TogglePushNotification({ notificationKeys, agree, showPopup = true }: PushSetting): void {
  const notifications = GetUserDataStoreField<AnyRecord>('notifications');
  // Without a path or loaded notifications there is nothing to flip, and the call ends without a
  // message.
  if (!isValidArray<string>(notificationKeys) || !notifications) return;
  // The last step names the switch: `['sub_list', 'night']` gives `night`, which serves as the key
  // to send, to redraw and to find the popup text.
  const key = notificationKeys.at(-1)!;
  const current = getValidObject(notifications, ...notificationKeys, 'agree') === true;
  // An explicit `agree` wins, even if it equals the current value. Otherwise a missing consent
  // counts as false, so the first flip turns it on.
  const next = typeof agree === 'boolean' ? agree : !current;
  const redraw = () => ForceUpdateItemPresenterReference({ itemKey: key });

  // The whole record is sent with one entry of `sub_list` replaced, so the other consents keep
  // their values.
  const send = () =>
    void SET_PUSH_NOTIFICATION({
      notifications: { ...notifications, sub_list: { ...notifications.sub_list, [key]: { agree: next } } },
      successed: (stored) => {
        // Stored before the redraw, which would otherwise show the old position.
        SetUserDataStoreField('notifications', stored);
        if (showPopup === true) confirmChange(getValidObject(stored, ...notificationKeys));
        redraw();
      },
      // The switch goes back to what is stored.
      failed: (failure) => {
        redraw();
        HideIndicator();
        tellFailure(failure);
      },
    });

  if (showPopup !== true || next) {
    send();
    return;
  }
  ShowPopupMessageBox(GetCurNavigation(), {
    ...GetScriptData<AnyRecord>('POPUP_VIEWS', 'push_notification_off_popup', key),
    leftButtonFn: () => true,
    // The request leaves just from this button; the left one changes nothing on the service or in
    // the store.
    rightButtonFn: () => {
      send();
      return true;
    },
  });
}
