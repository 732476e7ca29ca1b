import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { RESULT } from '../../api/agreed';
import type { ApiError } from '../../api/errors';
import { GET_VEHICLE_INFO } from '../../api/ridingRequests';
import { failureText } from '../../api/failureText';
import { app, IsValidAppFunction } from '../../foundation/appFunctions';
import { GetCurrentLocation } from '../../foundation/place/location';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetUserId } from '../../foundation/user/store';
import { GenerateOTP, isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetLocationItemInfo } from '../../map/rules/locationItem';
import type { LocationItem } from '../../map/types';
import { IsLoadedAllServiceArea, SetLocationItemServiceArea } from '../../map/zoneStore';
import { SetBleConnectionInfo } from '../bluetooth/credentials';
import { isVehicleNumber } from './vehicleCode';
import { ERROR_QRSCAN_MESSAGE } from './messages';

const text = (name: string) => APP_TEXT('RIDING', 'MESSAGE', name);

const showFailure = (message: string | undefined, duration = 3000) => {
  if (IsValidAppFunction('ShowFailedQRScanMessage')) app.ShowFailedQRScanMessage({ message, duration });
  else app.SetQRScanMessageBanners([ERROR_QRSCAN_MESSAGE({ message, duration })]);
};

type Request = {
  itemNumber: string;
  /** The vehicle is only named, for a report: nothing of it may touch a ride that is on. */
  isPicker: boolean;
  /** An answer for a scanner that has closed counts no more. */
  isOpen: () => boolean;
  successed: (vehicle: LocationItem) => void;
  failed?: (message?: string) => void;
};

/** Asks the service for a vehicle that the rider has scanned or typed. */
export function lookUpVehicle({ itemNumber, isPicker, isOpen, successed, failed }: Request): void {
  if (!isVehicleNumber(itemNumber)) {
    showFailure(text('INVALID_SCOOTER_NUMBER'));
    failed?.();
    return;
  }
  const endBusy = showBusy();
  const otp = GenerateOTP(String(GetUserId()));
  const needServiceZone = !IsLoadedAllServiceArea();

  const found = (vehicle: LocationItem | null) => {
    endBusy();
    if (!isOpen()) return;
    if (!isRecord(vehicle)) {
      showFailure(text('INVALID_SCOOTER_NUMBER'));
      failed?.();
      return;
    }
    GetLocationItemInfo(vehicle);
    const { scooter_number, available_info, bluetooth_info, service_zone } = vehicle as AnyRecord;
    const isAvailable = available_info?.is_available === true;
    if (!isAvailable && !isPicker) {
      const reason = available_info?.message;
      showFailure(isValidString(reason) ? reason : text('NOT_VALID_SCOOTER'));
      failed?.();
      return;
    }
    if (isAvailable && !isPicker) {
      // The rider's own vehicle has to be locked at the end, not one that he scanned meanwhile.
      if (!IsCurrentRiding()) SetBleConnectionInfo({ scooter_number, bluetooth_info: { otp, ...bluetooth_info } });
      if (needServiceZone && isRecord(service_zone)) SetLocationItemServiceArea(service_zone);
    }
    successed(vehicle);
  };

  void GET_VEHICLE_INFO({
    vehicleNumber: itemNumber,
    otp,
    location: GetCurrentLocation(),
    needServiceZone,
    successed: (vehicle) => found(vehicle as LocationItem | null),
    failed: (failure: ApiError) => {
      const message = failureText(failure);
      endBusy();
      if (!isOpen()) return;
      showFailure(message, failure.errCode === RESULT.LOGGED_OUT ? 5000 : 3000);
      failed?.(message);
    },
  });
}
