import { createRef, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { FocusInto } from '../../../OvRNLibrary/src/common/base/focus';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { clipped } from '../../../OvRNLibrary/src/common/style/layers';
import { REASON } from '../../api/agreed';
import type { ApiError } from '../../api/errors';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll, ExtentClass } from '../../foundation/extension';
import { absoluteFillObject } from '../../foundation/looks/styles';
import { onSet, SetInitializePoint } from '../../foundation/points';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { isRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetLocationTrackingMode } from '../../map/mapStore';
import type { LocationItem } from '../../map/types';
import { NavigationGoBack } from '../../navigation/registry';
import { ShowStackViewer } from '../../navigation/viewers';
import { haptics } from '../../platform/haptics';
import { SafeCloneObject } from '../../script/engine/copy';
import { RidingGuide } from '../guides/RidingGuide';
import {
  GetPendingVehicle,
  IsScannerFocused,
  IsScannerShown,
  scannerClosed,
  scannerFocused,
  scannerOpened,
  vehicleChosen,
  vehicleReleased,
} from './scannerStore';
import { StartRiding } from '../startRide';
import { NUMBER_LENGTH, readCode } from './vehicleCode';
import { lookUpVehicle } from './lookUp';
import { showVehicleMessage } from './messages';
import { PinInputView } from './PinInputView';
import { QRCodeScanner_OptionSelector, type OptionSheetHost } from './QRCodeScanner_OptionSelector';
import { ScannerCamera } from './ScannerCamera';
import { ScannerFrame } from './ScannerFrame';

export type QRCodeScannerProps = {
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
  /** Takes the vehicle instead of a ride: the rider reports something about it. */
  foundVehicleFn?: (vehicle: LocationItem) => void;
  /** Its parking photo has been rated before the scan. */
  locationItem?: LocationItem;
};

type State = {
  flashMode: 'off' | 'torch';
  isArmed: boolean;
  /** The guide to the ride options lies over them. */
  isGuided: boolean;
  viewWidth: number;
  viewHeight: number;
};

const SOON = 10;
const AFTER_OTHER_TEXT = 2000;

/** Through this screen riders rent a vehicle: by its code, or by its number. */
export class QRCodeScanner extends SafeMountComponent<QRCodeScannerProps, State> implements OptionSheetHost {
  static componentName = 'QRCodeScanner';

  static IsShow = IsScannerShown;
  static IsFocused = IsScannerFocused;

  state: State;
  private timer?: ReturnType<typeof setTimeout>;
  private isGone = false;
  private readonly page = createRef<View>();
  private readonly sheet = createRef<View>();

  // The extension brings these.
  renderOptionSelector!: QRCodeScanner_OptionSelector['renderOptionSelector'];
  showOptionSelector!: QRCodeScanner_OptionSelector['showOptionSelector'];
  checkLicenseAndChoose!: QRCodeScanner_OptionSelector['checkLicenseAndChoose'];

  constructor(props: QRCodeScannerProps) {
    super(props);
    const { width, height } = GetScreenSize();
    this.state = {
      flashMode: 'off',
      isArmed: false,
      isGuided: false,
      viewWidth: width,
      viewHeight: height,
    };
    ExtentClass(this, QRCodeScanner_OptionSelector);
  }

  commands() {
    return { SaveCurQRScanState: this.saveState, QRCodeScannerGoBack: this.close };
  }

  didMount = (): (() => void) => {
    SetInitializePoint({ key: 'RELEASE_PIN_INPUT_VIEW' });
    scannerOpened();
    const leave = answerWhileMounted(this.commands());
    const saved = GetLocalCacheValue<LocationItem>('QRScanLocationItem');
    SetLocalCacheValue('QRScanLocationItem');
    if (isRecord(saved)) this.selectLocationItem(saved, 0);
    else this.reactivateScanner(SOON);
    return cleanUpAll([
      leave,
      () => {
        this.isGone = true;
        this.finishReactivateTimer();
        scannerClosed();
      },
    ]);
  };

  onDidFocusFn = (): void => {
    scannerFocused(true);
    if (!GetPendingVehicle()) this.reactivateScanner(SOON);
  };

  onWillBlurFn = (): void => {
    scannerFocused(false);
    this.setState({ isArmed: false });
  };

  private close = (): void => this.props.navigation?.pop?.(1);

  private goBack = (): void => NavigationGoBack({ navigation: this.props.navigation });

  /** The rider looks at the map for a moment and comes back to the same vehicle. */
  private saveState = (): true => {
    SetLocalCacheValue('QRScanLocationItem', GetPendingVehicle());
    return true;
  };

  // Reading

  finishReactivateTimer = (): void => clearTimeout(this.timer);
  finishAllTimer = this.finishReactivateTimer;

  reactivateScanner = (delay = AFTER_OTHER_TEXT): void => {
    this.finishReactivateTimer();
    this.timer = setTimeout(() => {
      // A code read now would replace the vehicle whose options the rider is choosing.
      if (GetPendingVehicle() || !IsScannerFocused()) return;
      this.setState({ isArmed: true });
      app.StartScanAnimation();
    }, delay);
  };

  onSuccess = (text: string): void => {
    if (GetPendingVehicle()) return;
    this.finishReactivateTimer();
    this.setState({ isArmed: false });
    app.StopScanAnimation();
    const code = readCode(text);
    if ('link' in code) {
      app.LoadDeepLink({ linkUrl: code.link });
      this.reactivateScanner();
      return;
    }
    this.onSelectVehicle({ itemNumber: code.vehicle, successed: (vehicle) => this.found(vehicle, 'qr') });
  };

  onSelectVehicle = (request: {
    itemNumber: string;
    successed: (vehicle: LocationItem) => void;
    failed?: (message?: string) => void;
  }): void =>
    lookUpVehicle({
      ...request,
      isPicker: this.isPicker,
      isOpen: () => !this.isGone,
      successed: (vehicle) => {
        const { locationItem } = this.props;
        if (locationItem && locationItem.id === vehicle.id) vehicle.parking_evaluate = locationItem.parking_evaluate;
        request.successed(vehicle);
      },
    });

  private get isPicker(): boolean {
    return typeof this.props.foundVehicleFn === 'function';
  }

  private found(vehicle: LocationItem, scanType: 'qr' | 'number'): void {
    if (!this.isPicker) SetLocalCacheValue('locationItemScanType', scanType);
    this.selectLocationItem(vehicle);
  }

  selectLocationItem = (vehicle: LocationItem, animationDuration = 100): void => {
    const { foundVehicleFn, navigation } = this.props;
    if (foundVehicleFn) {
      foundVehicleFn(vehicle);
      NavigationGoBack({ navigation });
      return;
    }
    this.hold(vehicle);
    app.UnselectMarker();
    this.checkLicenseAndChoose({
      vehicle,
      onAllowed: () => this.hold(vehicle),
      animationDuration,
      startRiding: this.startRiding,
      cancelRiding: this.cancelRiding,
      onClosed: () => FocusInto(this.page.current),
    });
  };

  /** While a vehicle waits for its options the camera reads nothing, and a swipe does not close the page. */
  private hold(vehicle: LocationItem): void {
    // The licence was asked for, and the rider has left meanwhile: the next scanner would read nothing.
    if (this.isGone) return;
    // For the licence form it was given back, and the scanner has asked for a code again.
    if (!GetPendingVehicle()) showVehicleMessage(vehicle);
    app.StopScanAnimation();
    vehicleChosen(SafeCloneObject(vehicle, { dataOnly: true }));
    this.setState({ isArmed: false });
    this.props.navigation?.setParams?.({ withoutGesture: true });
  }

  cancelRiding = (): void => {
    this.props.navigation?.setParams?.({ withoutGesture: false });
    vehicleReleased();
    app.SetQRScanMessage();
    this.reactivateScanner(SOON);
  };

  // The ride

  startRiding = (vehicle?: LocationItem): void => {
    if (!isRecord(vehicle)) {
      this.goBack();
      return;
    }
    if (!['qr', 'number'].includes(GetLocalCacheValue('locationItemScanType') ?? '')) {
      this.goBack();
      ShowToast({ message: 'ScanType 이 올바르지 않습니다\n고객센터에 문의하세요' });
      return;
    }
    void StartRiding({ locationItem: vehicle, onFinished: this.started });
  };

  private started = (result: true | false | ApiError): void => {
    HideIndicator();
    if (this.isGone) return;
    if (result === true) app.UpdateMapButtons();
    this.goBack();
    if (result === true) {
      app.GoMyLocation({ trackingMode: GetLocationTrackingMode() });
      return;
    }
    const code = isRecord(result) ? (result as ApiError).developerMessage?.code : undefined;
    if (code === REASON.NO_PAYMENT_METHOD) {
      app.ShowStackViewer({
        Screen: 'MyCreditCardInfo',
        title: APP_TEXT('ACCOUNT', 'TITLE', 'CARD_INFO'),
        properties: {},
      });
    } else if (code === REASON.NO_LICENCE) {
      // Also for a rider whose licence the app knows: the service wants another.
      app.RegisterDriverLicense();
    }
  };

  // Buttons

  inputPinNumber = (): void => {
    let isAsking = false;
    const close = ShowStackViewer({
      navigation: this.props.navigation,
      Screen: PinInputView,
      title: APP_TEXT('APP_COMMON', 'TITLE', 'INPUT_VEHICLE_SERIAL'),
      properties: {
        closePopup: (code: string, reset: () => void) => {
          if (code.length !== NUMBER_LENGTH) {
            const message = APP_TEXT('APP_COMMON', 'MESSAGE', 'INVALID_VEHICLE_SERIAL');
            ShowToast({ mode: 'WARNING', message, duration: 2000 });
            return;
          }
          // A further key in the full boxes hands the number over again.
          if (isAsking) return;
          isAsking = true;
          this.onSelectVehicle({
            itemNumber: code,
            successed: (vehicle) => {
              haptics.vibrate();
              close?.();
              // What follows may be a question, behind which this page would be seen to vanish.
              onSet('RELEASE_PIN_INPUT_VIEW', () => !this.isGone && this.found(vehicle, 'number'));
            },
            failed: () => {
              isAsking = false;
              reset();
            },
          });
        },
      },
    });
  };

  toggleFlash = (): void => this.setState(({ flashMode }) => ({ flashMode: flashMode === 'off' ? 'torch' : 'off' }));

  private followGuide = (isGuided: boolean): void => {
    this.setState({ isGuided }, () => {
      if (!isGuided) FocusInto(this.sheet.current);
    });
  };

  private layOut = whenSized(({ width: viewWidth, height: viewHeight }) => {
    if (viewWidth !== this.state.viewWidth || viewHeight !== this.state.viewHeight) {
      this.setState({ viewWidth, viewHeight });
    }
  });

  render(): ReactNode {
    const { flashMode, isArmed, isGuided, viewWidth, viewHeight } = this.state;
    return (
      <View ref={this.page} style={[styles.screen, this.props.style]} onLayout={this.layOut}>
        <ScannerCamera
          armed={isArmed}
          onCode={this.onSuccess}
          torch={flashMode === 'torch'}
          style={StyleSheet.absoluteFill}
        />
        <ScannerFrame
          width={viewWidth}
          height={viewHeight}
          isCovered={Boolean(GetPendingVehicle())}
          reactivateScanner={this.reactivateScanner}
          inputPinNumber={this.inputPinNumber}
          toggleFlash={this.toggleFlash}
          close={this.close}
        />
        <View ref={this.sheet} collapsable={false} aria-hidden={isGuided} style={styles.sheet}>
          {this.renderOptionSelector()}
        </View>
        <RidingGuide height={viewHeight} onToggle={this.followGuide} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000', ...clipped },
  sheet: { ...absoluteFillObject, pointerEvents: 'box-none' },
});
