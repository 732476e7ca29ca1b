/** The camera for the photo of a parked vehicle, and whether the rider has been through it. */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { app } from '../../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { isRecord } from '../../foundation/values';
import { GetCurNavigation, GetRootNavigation } from '../../navigation/registry';
import { IsScreenOpen, ShowPopupViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';
import type { PastRide } from '../history/types';

/** Also a camera that gave nothing is not opened twice for one end. */
export const isPhotoDone = (): boolean => GetLocalCacheValue('UploadedParkingPhoto') === true;
export const setPhotoDone = (isDone: boolean): void => SetLocalCacheValue('UploadedParkingPhoto', isDone);

/** Before the end of a ride it opens in the second navigator, after it in the app's own. */
export function IsPhotoCameraOpen(): boolean {
  const camera = FindDynamicComponent('ParkingPhotoCamera');
  return [GetRootNavigation(), GetCurNavigation()].some((navigation) => IsScreenOpen(camera, navigation));
}

/** One camera is enough, however often the rider comes back to the app. */
export function askForPhoto({ feedback_banner, user_info }: PastRide, onTaken: (image: unknown) => void): void {
  if (IsPhotoCameraOpen()) return;
  app.HideSplashView();
  ShowPopupViewer({
    // The receipt follows in the same place, and its way home closes only what is open there.
    navigation: GetRootNavigation(),
    Screen: FindDynamicComponent('ParkingPhotoCamera'),
    withoutGesture: true,
    modal: true,
    transitionType: 'fadeIn',
    properties: {
      modal: true,
      feedback_banner,
      isAccountKnown: isRecord(user_info),
      onCapturedImageFn: (image: unknown) => {
        HideIndicator();
        setPhotoDone(true);
        onTaken(image);
      },
    },
  });
}
