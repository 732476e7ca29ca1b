/** The vehicle is locked for a while and stays the rider's, and is released again. The service does both. */
import type { Answers } from '../api/answers';
import { UNCLEAR } from '../api/certain';
import { failureMessage } from '../api/failureText';
import type { Outcome } from '../api/outcome';
import { PAUSE_RIDING, RESUME_RIDING } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { GetCurOrderId, IsCurrentRiding, IsVehiclePaused, ridePaused, vehicleOpened } from '../foundation/rideStore';
import { GetLocalCacheValue, GetLocalStorageValue } from '../foundation/stored/records';
import { isValidLocation, isValidString, Sprintf } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { GetScript } from '../script/engine/scripts';
import { askByPopup } from '../script/view/askByPopup';
import { askRider, pausePrice } from './askRider';
import { GetBleConnectionInfo } from './bluetooth/credentials';
import { changeRide } from './standing/changesInOrder';
import { AskForRide, fateOf } from './standing/askForRide';
import { endToCome, type RideChange } from './standing/rideMemory';
import { FinishOperation, SetPauseMode, StartOperation } from './ridingMode';
import { FlushRidingRoute, GetCurrentRidingLocation } from './routeTrace';
import { fateText, tellRider } from './tellRider';
import { vehicleLink } from './bluetooth/vehicleLink';
import { CheckWaitingMessagePopup, coverCard, uncover } from './covers';

const showError = (change: RideChange, message: string | undefined) => {
  if (isValidString(message)) tellRider(change, { message, duration: 3000, color: APP_COLOR.KIVOTER.ERROR });
};

export function PauseRiding(): void {
  void askRider({
    operation: 'PAUSE_RIDING',
    notice: {
      title: APP_TEXT('RIDING', 'BUTTON', 'PAUSE_RIDING'),
      stays: false,
      props: {
        operation: 'PAUSE_RIDING',
        getTextForKey: ({ key, text }: { key: string; text: unknown }) =>
          key === 'towaway_zone_view_pause_price_text' && isValidString(text) && text.includes('%s')
            ? Sprintf(text, pausePrice())
            : text,
      },
    },
    go: (change) => void ProcessPauseRiding(change),
  });
}

/** A lock that nobody has confirmed is the service's to tell of: it may be on, and costs money then. */
async function followLost(change: RideChange, outcome: Outcome<unknown>, done: () => void): Promise<void> {
  const end = (fate: Outcome<unknown>) => {
    if (fate.kind === 'done') done();
    else if (IsCurrentRiding()) showError(change, fateText(change, fate));
  };
  end(await fateOf(change, outcome, end));
}

export async function ProcessPauseRiding(change: RideChange): Promise<void> {
  coverCard();
  StartOperation('PAUSE_RIDING', change);
  CheckWaitingMessagePopup({ operationName: 'PAUSE_RIDING' });
  const here = GetCurrentRidingLocation();
  const outcome = await changeRide<Answers['PAUSE_RIDING']>(change, async () => {
    FlushRidingRoute();
    if (GetBleConnectionInfo()) await vehicleLink.disconnect();
    return (answering) => PAUSE_RIDING({ curOrderId: GetCurOrderId(), ...answering });
  });
  const { lat, lng, scooter_number } = (outcome.kind === 'done' && outcome.answer) || {};
  const location = { latitude: lat, longitude: lng };
  if (isValidLocation(location) && scooter_number === GetLocalCacheValue('curVehicleNumber')) {
    SetPauseMode({ location, scooter_number });
  } else {
    // The map marks where the vehicle waits, and it waits where it was locked.
    const done = () => {
      if (GetLocalStorageValue('KIVOTER_PAUSED_LOCATION')) return;
      ridePaused(here);
      app.UpdatePausedLocationMarker();
    };
    await followLost(change, outcome, done);
  }
  FinishOperation(change);
}

/** Asks the rider whether to unlock. It also serves a vehicle that stands locked although its ride goes on. */
export async function ResumeRiding(): Promise<void> {
  const end = endToCome();
  if (end) {
    uncover();
    showError(end, fateText(end, UNCLEAR));
    return;
  }
  const popup = { messagePopupData: GetScript('MessagePopupDatas', 'resume'), showOtherNavigation: true };
  // Nothing is under way while the rider is asked.
  const answer = await askByPopup(['DoOperation', 'CancelOperation'], popup, uncover);
  if (answer === 'DoOperation') await ProcessResumeRiding();
  else uncover();
}

export async function ProcessResumeRiding(): Promise<void> {
  coverCard();
  const change = StartOperation('RESUME_RIDING');
  const outcome = await changeRide<Answers['RESUME_RIDING']>(
    change,
    async () => (answering) => RESUME_RIDING({ curOrderId: GetCurOrderId(), ...answering }),
  );
  if (outcome.kind === 'done') {
    vehicleOpened();
    SetPauseMode();
  } else if (IsVehiclePaused()) await followLost(change, outcome, vehicleOpened);
  else {
    // Of a vehicle that the phone has left locked the service cannot tell, but the rider sees it and can try again.
    showError(change, failureMessage(outcome.failure, APP_TEXT('CHANGE', 'NOT_DONE', 'RESUME_RIDING')));
    void AskForRide();
  }
  FinishOperation(change);
}
