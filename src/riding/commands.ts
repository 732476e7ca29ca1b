import { answerTo } from '../api/define';
import { ERROR_CODE } from '../api/errors';
import { GET_MY_RIDING_LIST } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { ownedBy } from '../foundation/owner';
import {
  GetCurOrderId,
  IsCurrentRiding,
  IsNeedCheckCurrentRiding,
  IsProcessingOperation,
} from '../foundation/rideStore';
import { IsLoggedIn } from '../foundation/user/store';
import type { AnyRecord } from '../foundation/values';
import { BluetoothFunctions } from '../script/commands/utilities';
import { UpdateRidingStatusBanners } from './banners';
import { ShowAmountBySectionPopup } from './askRider';
import { EndRiding } from './end/endRide';
import { FinishEndRidingProcess } from './end/rideOver';
import { EndRidingAfterTakingParkingPhoto } from './end/endWithPhoto';
import { isPhotoFirst } from './bluetooth/linkSettings';
import { UploadParkingImage } from './photo/parkingPhotos';
import { PauseRiding, ResumeRiding } from './pause';
import { GetCurrentRiding } from './standing/askForRide';
import { StartRiding } from './startRide';
import { ShowTowawayZonePopup } from './towing/ShowTowawayZonePopup';
import { IsValidTransferDiscount, SetTransferInfo } from './transferDiscount';
import { vehicleLink } from './bluetooth/vehicleLink';
import { CheckWaitingMessagePopup, coverCard } from './covers';

/** One page of the rides that are over. */
export function GetMyRidingList({ page, onFinished }: { page?: number; onFinished?: unknown } = {}): void {
  if (IsLoggedIn()) void GET_MY_RIDING_LIST({ page: page || 1, ...answerTo(onFinished) });
  else ExcuteFunction(onFinished, { errCode: ERROR_CODE.NOT_LOGGED_IN, message: '로그인 되지 않았습니다' });
}

/** A press on the card of the ride: its busy layer shows until the operation takes over. */
const fromCard = (run: () => unknown) => () => {
  const press = () => {
    coverCard();
    void run();
  };
  if (IsLoggedIn()) {
    press();
    return;
  }
  // The login may have ended by itself, and the ride goes on. Who logs in may be another rider, or have pressed again since.
  const pressAgain = ownedBy(GetCurOrderId, () => IsCurrentRiding() && !IsProcessingOperation() && press());
  app.CheckLoginUser(pressAgain);
};

export const pressPause = fromCard(PauseRiding);
export const pressResume = fromCard(ResumeRiding);

export const RidingFunctions = () => ({
  StartRiding: (props: AnyRecord) => void StartRiding(props),
  PauseRiding: pressPause,
  ResumeRiding: pressResume,
  EndRiding: fromCard(() => (isPhotoFirst() ? EndRidingAfterTakingParkingPhoto() : EndRiding())),
  FinishEndRidingProcess,
  UploadParkingImage: (props: AnyRecord) => void UploadParkingImage(props),

  ShowAmountBySectionPopup,
  ShowTowawayZonePopup,
  CheckWaitingMessagePopup,

  UpdateCurrentRiding: ({ onFinished }: AnyRecord = {}) => void GetCurrentRiding(onFinished),
  GetMyRidingList,
  UpdateRidingStatusBanners,
  IsNeedCheckCurrentRiding,

  IsValidTransferDiscount,
  SetTransferInfo,
});

export const VehicleLinkFunctions = BluetoothFunctions({
  connect: (info) => void vehicleLink.connect(info as Parameters<typeof vehicleLink.connect>[0]),
  disconnect: async () => {
    await vehicleLink.disconnect();
    return !vehicleLink.isConnected();
  },
  lock: () => {
    const isOpen = vehicleLink.isConnected() && !vehicleLink.isLocked();
    if (isOpen) void vehicleLink.lock();
    return isOpen;
  },
  unlock: () => {
    const isLocked = vehicleLink.isConnected() && vehicleLink.locked !== false;
    if (isLocked) void vehicleLink.unlock();
    return isLocked;
  },
});
