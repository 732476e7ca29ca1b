import { HideIndicator, whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { HideAllBottomSheet } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { app } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { ownedBy } from '../../foundation/owner';
import { onSet, SetInitializePoint } from '../../foundation/points';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { SetLoggedUserDataStore, SetUserInfo } from '../../foundation/user/login';
import { GetFCMToken, GetLatestUserId, GetLoginNumber, IsLoggedIn, toUserId } from '../../foundation/user/store';
import { MD5, type AnyRecord } from '../../foundation/values';
import { GetStackViewerStackCount, ShowStackViewer } from '../../navigation/viewers';
import { forgetWebPages } from '../../platform/webPage';
import { CheckDriverLicense } from '../../riding/licence';
import { FindDynamicComponent } from '../../script/engine/components';

/** Licence level of a rider who is asked for a licence and may ride without. */
const ENCOURAGE_GO_RIDE = 5;

/** What the rider wanted to do. The login page that is open goes on with the latest wish. */
let wish: { action?: unknown; opensPage?: boolean } = {};

/** For when the news have come, which may take longer than the rider stays logged in. */
function goOnWithWish(): () => void {
  const { action, opensPage } = wish;
  wish = {};
  return ownedBy(GetLoginNumber, () => {
    // What he reads by now, such as a receipt, stays where it is.
    if (opensPage && GetStackViewerStackCount() > 0) return;
    const run = () => ExcuteFunction(action);
    if (GetServiceCountryCode() === 'us' && !IsCurrentRiding()) {
      CheckDriverLicense({ checkLevel: ENCOURAGE_GO_RIDE, action: run });
    } else run();
  });
}

/** Takes the account that the service has logged in, brings the app up to date and goes on with what waited. */
export async function successedLogin(answer?: AnyRecord): Promise<void> {
  const id = toUserId(answer?.user_id);
  if (id === undefined) {
    // Reloading now would open the scanner for nobody.
    HideIndicator();
    return;
  }
  const before = GetLatestUserId();
  const goOn = await whileBusy(async () => {
    // Requests are signed with the device token that the login was sent with.
    await SetUserInfo(id, MD5(`${id}${GetFCMToken()}`));
    const waiting = goOnWithWish();
    await SetLoggedUserDataStore(answer);
    return waiting;
  });
  HideIndicator();
  // The login of another rider ended by itself, and he may have written with the customer centre.
  if (before !== undefined && before !== id) forgetWebPages();
  app.ReloadApp();
  SetLocalCacheValue('invite_properties');
  if (IsCurrentRiding()) {
    // His ride went on without a login, and nothing else loads during one. It may also be another rider's.
    app.UpdateCurrentRiding({ onFinished: goOn });
    return;
  }
  const key = 'GET_LOCATION_INFOS';
  SetInitializePoint({ key, set: false });
  onSet(key, goOn);
}

/** Runs what only a logged-in rider may do; anybody else logs in first. */
export function CheckLoginUser(action?: unknown, opensPage = true): void {
  if (IsLoggedIn()) {
    ExcuteFunction(action);
    return;
  }
  wish = { action, opensPage };
  ShowStackViewer({
    Screen: FindDynamicComponent('PhoneInputView'),
    properties: { successedLogin },
    componentDidMountFn: () => {
      HideIndicator();
      // The card of a ride whose login has ended would lie over the terms.
      HideAllBottomSheet();
    },
    componentWillUnmountFn: () => HideAllBottomSheet({ hide: false }),
  });
}
