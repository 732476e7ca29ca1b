import { tellIfFailed } from '../api/failureText';
import { ExcuteFunction } from '../foundation/extension';
import { isValidFunction, type AnyRecord } from '../foundation/values';
import { ChangeAvatar, GetAccountInfo, Login, Logout, SignOut } from './accountFunctions';
import {
  GetBoosterList,
  GetCouponList,
  GetReportParkingResultList,
  GetReportProblemResultList,
  GetStoreItems,
  InviteFriends,
} from './contentFunctions';

/** The account as menus, scripts and the other features reach it. */
export const AccountFunctions = () => ({
  GetAccountInfo,
  Login,
  // Nothing is answered: a button would wait for it.
  Logout: (callback?: unknown) => void Logout(callback),
  SignOut: () => void SignOut(),
  ChangeAvatar: ({ onFinished, nextFn }: AnyRecord = {}) =>
    ChangeAvatar({
      onFinished: (answer) => {
        // The menu waits for no answer, so nobody else would tell the rider.
        if (!isValidFunction(nextFn)) tellIfFailed(answer);
        ExcuteFunction(onFinished, answer);
      },
    }),
  GetCouponList,
  GetBoosterList,
  GetStoreItems,
  GetReportProblemResultList,
  GetReportParkingResultList,
  InviteFriends,
});
