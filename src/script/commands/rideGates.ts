import { HideIndicator, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { SetCheckAppStateBackground } from '../../foundation/appState';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { CheckLocationPermission } from '../../foundation/place/permissionChecks';
import { SetInitializePoint, WaitUntilInitialezed } from '../../foundation/points';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import { APP_TEXT } from '../../foundation/words/texts';
import { IsUserAvailablePayment, OwesForRide } from '../../foundation/user/store';
import { isValidFunction, type AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupViewer } from '../../navigation/viewers';
import { GetScript } from '../engine/scripts';
import { ShowPopupMessageBox, type PopupMessageBox } from '../view/messageBoxes';
import { features } from './features';
import type { CommandGroup } from './group';

const CAMERA_SCREEN = {
  functionName: 'NavigationGo',
  props: { screenName: 'QRCameraScreen', params: { backgroundColor: APP_COLOR.KIVOTER.GREEN[200] } },
};

/** What stands between a press on the scan button and a ride: position, login, payment method, unpaid rides. */
export const rideGateCommands: CommandGroup = ({ SetAppFunction, ExcuteAppFunction, ExcuteNavigateAction }) => {
  /** The warning comes back until the position is real. */
  const warnOfFakePosition = (request: AnyRecord) => {
    SetCheckAppStateBackground(false);
    const show = () =>
      ShowPopupMessageBox(GetCurNavigation(), {
        modal: true,
        ...GetScriptData<PopupMessageBox>('POPUP_VIEWS', 'fake_gps_popup'),
        rightButtonFn: () => true,
        closeFn: () => void ExcuteAppFunction('CheckLocationPermission', request),
      });
    WaitUntilInitialezed({ key: 'UPDATED_SERVER_INFO', nextFn: show });
  };

  const checkLocation = ({ locationDetectFn, failedFn, accurately = true }: AnyRecord = {}) => {
    SetInitializePoint({ key: 'NOT_FAKE_GPS', set: false });
    CheckLocationPermission((location, refusal, isFake) => {
      if (refusal !== null) {
        // The warning of an earlier round may have switched it off.
        SetCheckAppStateBackground(true);
        ExcuteFunction(failedFn);
        return;
      }
      const isReal = Boolean(GetLocalStorageValue('isTestServerUser')) || isFake !== true;
      SetInitializePoint({ key: 'NOT_FAKE_GPS', set: isReal });
      if (!isReal) {
        warnOfFakePosition({ locationDetectFn, failedFn, accurately });
        return;
      }
      SetCheckAppStateBackground(true);
      ExcuteFunction(locationDetectFn, location);
    }, accurately);
  };

  const checkPayment = ({ checkUnpaidAmount = true, onFinished }: AnyRecord = {}) => {
    const goOn = () => {
      if (checkUnpaidAmount) ExcuteAppFunction('CheckUserUnpaidAmount', { onFinished });
      else ExcuteFunction(onFinished);
    };
    if (IsUserAvailablePayment()) {
      goOn();
      return;
    }
    HideIndicator();
    SetAppFunction('CancelOperation', () => {
      SetAppFunction('DoOperation');
      SetAppFunction('CancelOperation');
    });
    SetAppFunction('DoOperation', () => {
      HideIndicator();
      ExcuteAppFunction('RegisterPayment', { onRegistered: goOn });
    });
    const messagePopupData = GetScript('MessagePopupDatas', 'cardNotRegistered');
    ExcuteAppFunction('ShowScriptMessagePopup', { messagePopupData, modal: false });
  };

  const checkUnpaid = ({ showPopup = true, onFinished, nextFn }: AnyRecord = {}) => {
    if (!OwesForRide()) {
      // Without somebody who waits it is the credit button, which leads to the rider's page.
      if (isValidFunction(nextFn)) ExcuteFunction(onFinished);
      else ExcuteAppFunction('NavigateSubPage', { menuKey: 'MyPage' });
      return;
    }
    const pay = () => void ExcuteAppFunction('PayUnpaidAmount', { afterPaidFn: onFinished });
    if (!showPopup) {
      pay();
      return;
    }
    HideIndicator();
    Toast.hide();
    ShowPopupMessageBox(GetCurNavigation(), {
      modal: true,
      title: APP_TEXT('ACCOUNT', 'TITLE', 'EXIST_UNPAID_FEE'),
      message: APP_TEXT('ACCOUNT', 'MESSAGE', 'EXIST_UNPAID_FEE'),
      messageStyle: { marginTop: 4 },
      leftButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN'),
      leftButtonFn: () => true,
      rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'PAY'),
      rightButtonFn: () => {
        pay();
        return true;
      },
    });
  };

  let isScanWaiting = false;
  const startScan = () => {
    // Further presses before the position is known would open the camera twice.
    if (isScanWaiting) return;
    isScanWaiting = true;
    // Indoors a position may take longer than the busy layer of the button lasts.
    ShowIndicator(undefined, { force: true });
    const openCamera = () => {
      ShowIndicator(undefined, { timer: 5000 });
      ExcuteNavigateAction({ navigateAction: CAMERA_SCREEN });
    };
    CheckLocationPermission(() => {
      isScanWaiting = false;
      HideIndicator();
      ExcuteAppFunction('CheckLoginUser', () =>
        ExcuteAppFunction('CheckUserPayment', { checkUnpaidAmount: true, onFinished: openCamera }),
      );
    }, false);
  };

  const showScanner = (options: AnyRecord = {}) =>
    ShowPopupViewer({ Screen: features.QRCodeScanner, withoutGesture: true, ...options });

  return {
    CheckLocationPermission: checkLocation,
    CheckUserPayment: checkPayment,
    CheckUserUnpaidAmount: checkUnpaid,
    // The props stand where a callback would: they count as none.
    CheckUserCredit: (props: AnyRecord) => void ExcuteAppFunction('CheckUserUnpaidAmount', { onFinished: props }),
    NavigateQRScanView: startScan,
    ShowQRCodeScanner: (options) => void showScanner(options),
    ShowQRScanView: (options: AnyRecord = {}) =>
      void ExcuteAppFunction('CheckLoginUser', () => {
        const open = () => void showScanner(options);
        if (options.checkUserCredit === false) open();
        else ExcuteAppFunction('CheckUserPayment', { checkUnpaidAmount: true, onFinished: open });
      }),
  };
};
