/**
 * Lists and the invitation, as screens and commands ask for them. The one callback gets the answer or the
 * failure; nothing is shown here.
 */
import {
  GET_BOOSTER_LIST,
  GET_COUPON_LIST,
  GET_PURCHASED_BOOSTER_LIST,
  GET_PURCHASED_STORE_ITEMS,
  GET_STORE_ITEMS,
  INVITE_FRIENDS,
} from '../api/accountRequests';
import { answerTo } from '../api/define';
import { ERROR_CODE } from '../api/errors';
import { GET_REPORT_PARKING_RESULT_LIST, GET_REPORT_PROBLEM_RESULT_LIST } from '../api/noticeRequests';
import { ExcuteFunction } from '../foundation/extension';
import { GetCurrentLocation } from '../foundation/place/location';
import {
  GetAccountChanges,
  GetLoggedUserDataStore,
  GetUserDataStoreField,
  IsLoggedIn,
  SetUserDataStoreField,
} from '../foundation/user/store';
import { isValidNumber } from '../foundation/values';

interface Request {
  onFinished?: (answer: any) => void;
  page?: number;
  type?: string;
  include_others?: number;
}

/** For what only a logged-in rider has. Anybody else hears so at once, and nothing is sent. */
export const personal =
  (load: (request: Request) => void) =>
  (request: Request = {}): void => {
    if (IsLoggedIn()) load(request);
    else ExcuteFunction(request.onFinished, { errCode: ERROR_CODE.NOT_LOGGED_IN, message: '로그인 되지 않았습니다' });
  };

/** The whole list of usable coupons also tells how many there are, which the profile shows. */
export const GetCouponList = personal(({ onFinished, page, type, include_others }) => {
  const isWholeList = type === 'available' && include_others === 1;
  const changes = GetAccountChanges();
  const account = GetLoggedUserDataStore();
  void GET_COUPON_LIST({
    page,
    type,
    include_others,
    ...answerTo((answer: any) => {
      const total = answer?.pagination?.total;
      // A coupon that was registered or used meanwhile is counted already, but not in this list.
      const isCurrent = isWholeList && changes === GetAccountChanges() && account === GetLoggedUserDataStore();
      if (isCurrent && isValidNumber(total) && total !== GetUserDataStoreField('new_coupon')) {
        SetUserDataStoreField('new_coupon', total);
      }
      ExcuteFunction(onFinished, answer);
    }),
  });
});

/** "products" are on sale; without a type the rider's own are meant. */
export const GetBoosterList = personal(({ onFinished, page, type }) => {
  const request = type === 'products' ? GET_BOOSTER_LIST : GET_PURCHASED_BOOSTER_LIST;
  void request({ page, ...answerTo(onFinished) });
});

export const GetStoreItems = personal(({ onFinished, page, type }) => {
  const request = type === 'products' ? GET_STORE_ITEMS : GET_PURCHASED_STORE_ITEMS;
  void request({ page, ...answerTo(onFinished) });
});

export const GetReportProblemResultList = personal(({ onFinished, page }) => {
  void GET_REPORT_PROBLEM_RESULT_LIST({ page: page || 1, ...answerTo(onFinished) });
});

export const GetReportParkingResultList = personal(({ onFinished, page }) => {
  void GET_REPORT_PARKING_RESULT_LIST({ page: page || 1, ...answerTo(onFinished) });
});

export function InviteFriends({ onFinished }: Request = {}): void {
  void INVITE_FRIENDS({ location: GetCurrentLocation(), ...answerTo(onFinished) });
}
