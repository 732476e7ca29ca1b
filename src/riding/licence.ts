/** How strictly a vehicle asks for a driver's licence, and what the rider is told. */
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { DRIVER_LICENSE_LEVEL } from '../api/agreed';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { GetScriptData } from '../foundation/scriptDocument';
import { GetUserDataStoreField } from '../foundation/user/store';
import { CloneScript, isValidNumber, isValidString, Sprintf, type AnyRecord } from '../foundation/values';
import type { LocationItem } from '../map/types';
import { GetCurNavigation } from '../navigation/registry';
import { MergeScript } from '../script/engine/copy';
import { ParseValueFromData } from '../script/engine/functions';
import { ShowPopupMessageBox, type PopupMessageBox } from '../script/view/messageBoxes';
import { uncover } from './covers';

const LEVELS: readonly number[] = Object.values(DRIVER_LICENSE_LEVEL);

type Step = 'goOn' | 'stay' | 'register' | 'speedNotice' | 'noInformation';
type Question = { popup: 'MANDATORY' | 'ENCOURAGE_0' | 'ENCOURAGE_1' | 'DAZAZAR_MANDATORY'; left: Step; right: Step };

export function levelOf(vehicle: LocationItem | undefined, checkLevel: unknown, usual: unknown): number {
  const asked = vehicle ? vehicle.license_check_info?.license_allow : isValidNumber(checkLevel) ? checkLevel : usual;
  return isValidNumber(asked) && LEVELS.includes(asked) ? asked : DRIVER_LICENSE_LEVEL.ENCOURAGE;
}

type Situation = { level: number; isVerified: boolean; hasVehicle: boolean; step: 1 | 2 };

/** What follows at once, or the question to ask first. */
export function decide({ level, isVerified, hasVehicle, step }: Situation): Step | Question {
  if (isVerified) return 'goOn';
  switch (level) {
    case DRIVER_LICENSE_LEVEL.NO_CHECK:
      return 'goOn';
    case DRIVER_LICENSE_LEVEL.NO_INFORMATION:
      return hasVehicle ? 'noInformation' : 'goOn';
    case DRIVER_LICENSE_LEVEL.MANDATORY:
      return { popup: 'MANDATORY', left: 'stay', right: 'register' };
    case DRIVER_LICENSE_LEVEL.DAZAZAR_MANDATORY:
      return { popup: 'DAZAZAR_MANDATORY', left: 'stay', right: 'stay' };
    default: {
      if (step === 2) return { popup: 'ENCOURAGE_1', left: 'goOn', right: 'goOn' };
      const left = level === DRIVER_LICENSE_LEVEL.ENCOURAGE_GO_RIDE ? 'goOn' : 'speedNotice';
      return { popup: 'ENCOURAGE_0', left, right: 'register' };
    }
  }
}

interface LicenseCheck {
  navigation?: Navigation;
  vehicle?: LocationItem;
  checkLevel?: number;
  encourageStep?: 1 | 2;
  action?: (level?: number) => void;
  /** Called each time a question is about to show. */
  failedCheckDriverLicense?: () => void;
  /** The rider stays without having been let through. */
  onRefused?: () => void;
}

/** The next screen never opens while the box is still closing. */
const BOX_LEAVES = 100;

function popupOf(name: Question['popup'], speedLimit: number): PopupMessageBox {
  const popups = CloneScript(GetScriptData<AnyRecord>('POPUP_VIEWS', 'no_driver_license_popup_global')) ?? {};
  // The question differs by country.
  ParseValueFromData({ script: popups });
  const [group, index] = name.split(/_(?=\d)/);
  const own = index === undefined ? popups[group] : popups[group]?.[index];
  const popup: AnyRecord = popups.DEFAULT ?? {};
  MergeScript(popup, own);
  if (name === 'ENCOURAGE_1' && isValidString(popup.message)) popup.message = Sprintf(popup.message, speedLimit);
  return popup as PopupMessageBox;
}

/** Runs `action` once the rider may ride. */
export function CheckDriverLicense(check: LicenseCheck = {}): void {
  const { navigation = GetCurNavigation(), vehicle, encourageStep = 1, action, onRefused } = check;
  const settings = GetScriptData<AnyRecord>('SERVER_INFO', 'driver_license');
  const level = levelOf(vehicle, check.checkLevel, settings?.default_check_level);
  const speedLimit = vehicle?.license_check_info?.no_license_speed_limit ?? settings?.no_license_speed_limit ?? 15;
  const goOn = () =>
    void setTimeout(
      () => ExcuteFunction(action, level === DRIVER_LICENSE_LEVEL.NO_INFORMATION ? undefined : level),
      BOX_LEAVES,
    );

  const follow: Record<Step, () => void> = {
    goOn,
    stay: () => ExcuteFunction(onRefused),
    noInformation: () => {
      ShowToast({ message: '키보는 운전면허 검사여부를 모르면 안됨 !!!' });
      ExcuteFunction(onRefused);
    },
    register: () =>
      void setTimeout(() => {
        // The scanner reads on meanwhile: whoever gives the form up may choose another vehicle.
        ExcuteFunction(onRefused);
        app.RegisterDriverLicense({ onRegistered: goOn });
      }, BOX_LEAVES),
    // Before the box has gone: between the two the screen would be bright for a moment.
    speedNotice: () =>
      CheckDriverLicense({ navigation, vehicle, checkLevel: check.checkLevel, action, onRefused, encourageStep: 2 }),
  };

  const isVerified = GetUserDataStoreField('driver_license_verification_state') === true;
  const decision = decide({ level, isVerified, hasVehicle: vehicle !== undefined, step: encourageStep });
  if (typeof decision === 'string') {
    follow[decision]();
    return;
  }
  uncover();
  ExcuteFunction(check.failedCheckDriverLicense);
  const press = (step: Step) => () => {
    follow[step]();
    return true;
  };
  ShowPopupMessageBox(navigation, {
    ...popupOf(decision.popup, speedLimit),
    disableBackButton: true,
    leftButtonFn: press(decision.left),
    rightButtonFn: press(decision.right),
  });
}
