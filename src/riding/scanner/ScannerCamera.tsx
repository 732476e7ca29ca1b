import { useEffect, useState } from 'react';
import { app, registerWhileMounted } from '../../foundation/appFunctions';
import { atEachReturn } from '../../foundation/appState';
import { cleanUpAll } from '../../foundation/extension';
import { CheckCameraPermission } from '../../foundation/place/permissionChecks';
import { onSet, SetInitializePoint } from '../../foundation/points';
import { APP_TEXT } from '../../foundation/words/texts';
import { CodeCamera } from '../../platform/codeCamera';
import type { CodeCameraProps } from '../../platform/codeCamera/types';
import { CheckBlePermission } from '../bluetooth/blePermission';
import { GetPendingVehicle } from './scannerStore';

const key = 'CAMERA_INITIALIZED';

/** Above the options of a vehicle nobody needs a camera any more. */
const say = (message?: string) => {
  if (!GetPendingVehicle()) app.ShowAlertQRScanMessage({ message });
};

/** Looks for the camera as long as the scanner is open. Gives back what ends that. */
function lookForCamera(show: () => void): () => void {
  let isGone = false;
  let isRefused = false;
  const allowed = () => {
    if (isGone) return;
    SetInitializePoint({ key });
    if (isRefused) say();
    isRefused = false;
  };
  const refused = () => {
    isRefused = true;
    say(APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_CAMERA'));
  };
  SetInitializePoint({ key, set: false });
  return cleanUpAll([
    atEachReturn('CheckBlePermission', () => {
      CheckCameraPermission(allowed, refused);
      void CheckBlePermission(() => onSet(key, show));
    }),
    () => {
      isGone = true;
      SetInitializePoint({ key, set: false });
    },
  ]);
}

/** Nothing until the rider has been asked for camera and Bluetooth. Without a camera he can still type the number. */
export function ScannerCamera(props: CodeCameraProps) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const show = () => setIsShown(true);
    return cleanUpAll([registerWhileMounted('ShowCamera', show), lookForCamera(show)]);
  }, []);
  return isShown && <CodeCamera {...props} />;
}
