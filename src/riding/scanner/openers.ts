import { HideIndicator, showBusy, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { appThrough } from '../../foundation/appFunctions';
import { awayFromApp, onceSeen } from '../../foundation/appState';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { CheckLocationPermission } from '../../foundation/place/permissionChecks';
import { onSet, SetInitializePoint } from '../../foundation/points';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupViewer } from '../../navigation/viewers';
import { whenOpened } from '../../navigation/whenOpened';
import type { CommandTools } from '../../script/commands/group';
import { ShowPopupMessageBox, type PopupMessageBox } from '../../script/view/messageBoxes';
import { uncover } from '../covers';

const QRCodeScanner = whenOpened('QRCodeScanner', () => import('./QRCodeScanner'));

const CAMERA_SCREEN = {
  functionName: 'NavigationGo',
  props: {
    screenName: 'QRCameraScreen',
    params: { backgroundColor: APP_COLOR.KIVOTER.GREEN[200] },
    componentDidMountFn: () => HideIndicator(),
  },
};

/** Opens the scanner once the position is known and real, the rider is logged in and can pay. */
export const ScannerFunctions = ({ ExcuteAppFunction, ExcuteNavigateAction }: CommandTools) => {
  const app = appThrough(ExcuteAppFunction);

  /** The warning comes back until the position is real, also when the phone has taken its screen away. */
  const warnOfFakePosition = (request: AnyRecord) => {
    uncover();
    const show = () => {
      // The rider goes and ends what makes the position up.
      const back = awayFromApp();
      ShowPopupMessageBox(GetCurNavigation(), {
        modal: true,
        ...GetScriptData<PopupMessageBox>('POPUP_VIEWS', 'fake_gps_popup'),
        rightButtonFn: () => true,
        componentWillUnmountFn: () => {
          back();
          onceSeen(() => checkLocation(request));
        },
      });
    };
    onSet('UPDATED_SERVER_INFO', () => onceSeen(show));
  };

  const checkLocation = ({ locationDetectFn, failedFn, accurately = true }: AnyRecord = {}) => {
    SetInitializePoint({ key: 'NOT_FAKE_GPS', set: false });
    CheckLocationPermission((location, refusal, isFake) => {
      if (refusal !== null) {
        ExcuteFunction(failedFn);
        return;
      }
      const isReal = Boolean(GetLocalStorageValue('isTestServerUser')) || isFake !== true;
      SetInitializePoint({ key: 'NOT_FAKE_GPS', set: isReal });
      if (!isReal) {
        warnOfFakePosition({ locationDetectFn, failedFn, accurately });
        return;
      }
      ExcuteFunction(locationDetectFn, location);
    }, accurately);
  };

  /** Login and payment take their time, and may have brought up the ride that the rider has on another phone. */
  const onceHeCanPay = (open: () => void) =>
    void app.CheckLoginUser(() =>
      app.CheckUserPayment({ checkUnpaidAmount: true, onFinished: () => IsCurrentRiding() || open() }),
    );

  const openCamera = () => {
    ShowIndicator(undefined, { timer: 5000 });
    ExcuteNavigateAction({ navigateAction: CAMERA_SCREEN });
  };

  let isScanWaiting = false;
  const startScan = () => {
    // Further presses before the position is known would open the camera twice.
    if (isScanWaiting) return;
    isScanWaiting = true;
    // Indoors a position may take longer than the busy layer of the button lasts.
    const endBusy = showBusy();
    CheckLocationPermission(() => {
      isScanWaiting = false;
      endBusy();
      HideIndicator();
      onceHeCanPay(openCamera);
    }, false);
  };

  const showScanner = (options: AnyRecord = {}) =>
    ShowPopupViewer({ Screen: QRCodeScanner, withoutGesture: true, ...options });

  return {
    CheckLocationPermission: checkLocation,
    NavigateQRScanView: startScan,
    ShowQRCodeScanner: (options?: AnyRecord) => void showScanner(options),
    ShowQRScanView: (options: AnyRecord = {}) => {
      const open = () => void showScanner(options);
      if (options.checkUserCredit === false) app.CheckLoginUser(open);
      else onceHeCanPay(open);
    },
  };
};
