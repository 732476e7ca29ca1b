import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import type { ApiError } from '../../api/errors';
import { tellFailure } from '../../api/failureText';
import { FIND_SCOOTER } from '../../api/ridingRequests';
import { app } from '../../foundation/appFunctions';
import { GetCurrentLocation } from '../../foundation/place/location';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import type { AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';

function ring({ locationItem }: AnyRecord): void {
  const vehicleNumber = locationItem?.scooter_number ?? GetLocalCacheValue('curVehicleNumber');
  const location = GetCurrentLocation();
  if (!vehicleNumber || !location) return;
  const endBusy = showBusy();
  void FIND_SCOOTER({
    vehicleNumber,
    location,
    successed: () => {
      endBusy();
      const message = APP_TEXT('RIDING', 'MESSAGE', 'FOUND_VEHICLE');
      ShowToast({ message, duration: 3000, mode: 'MESSAGE', textStyle: { lineHeight: 28 } });
    },
    failed: (failure: ApiError) => {
      endBusy();
      tellFailure(failure);
    },
  });
}

/** Lets the vehicle be heard that the rider looks at, or else the one that he has rented. */
export const RingScooter = (props: AnyRecord = {}): void => void app.CheckLoginUser(() => ring(props));
