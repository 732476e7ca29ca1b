/** The camera that follows the end of a ride, and whether the rider has been through it. Scripts know both by their keys. */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { app } from '../../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { isRecord } from '../../foundation/values';
import { GetRootNavigation } from '../../navigation/registry';
import { ShowPopupViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';
import type { PastRide } from '../history/types';

/** Also a camera that gave nothing is not opened twice for one end. */
export const isPhotoDone = (): boolean => GetLocalCacheValue('UploadedParkingPhoto') === true;
export const setPhotoDone = (isDone: boolean): void => SetLocalCacheValue('UploadedParkingPhoto', isDone);

/** An iPhone makes the next screen before the last one goes, and the camera with it. */
let openIn: ReturnType<typeof GetRootNavigation>;

/** One camera is enough, however often the rider comes back to the app. */
export function askForPhoto({ feedback_banner, user_info }: PastRide, onTaken: (image: unknown) => void): void {
  // The receipt follows in the same place, and its way home closes only what is open there.
  const navigation = GetRootNavigation();
  if (openIn ? openIn === navigation : GetLocalCacheValue('ParkingPhotoCamera') === true) return;
  app.HideSplashView();
  const close = ShowPopupViewer({
    navigation,
    Screen: FindDynamicComponent('ParkingPhotoCamera'),
    withoutGesture: true,
    modal: true,
    transitionType: 'fadeIn',
    onClosed: () => {
      if (openIn === navigation) openIn = undefined;
      SetLocalCacheValue('ParkingPhotoCamera');
    },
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
  // The camera's code may still be on its way.
  if (!close) return;
  openIn = navigation;
  SetLocalCacheValue('ParkingPhotoCamera', true);
}
