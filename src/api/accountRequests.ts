/** Requests of the account: the login, the profile, coupons, boosters and money. */
import { DEFAULT_LOCATION } from '../foundation/place/geo';
import { GetCurrentLocation } from '../foundation/place/location';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { GetFCMToken, GetUserDataStoreField, IsLoggedIn } from '../foundation/user/store';
import { isValidString, type AnyRecord } from '../foundation/values';
import { GetAppVersion } from '../foundation/version';
import { device } from '../platform/device';
import type { EndpointEntry } from '../script-data/endpoints';
import { PAYMENT_TIMEOUT } from './agreed';
import type { Answers } from './answers';
import {
  define,
  jsonText,
  latLng,
  NOWHERE,
  page,
  picture,
  request,
  type Callbacks,
  type Located,
  type Paged,
} from './define';
import { ERROR_CODE } from './errors';
import { GetAPIServerInfos, RequestFailed } from './gateway';

/**
 * Country codes go out in lower case, so "KR" becomes "kr". A value that isValidString turns down
 * becomes an empty text, so the field is still a string.
 */
const country = (code: unknown) => (isValidString(code) ? code.toLowerCase() : '');

/** While the app has no token for messages the service still wants a text in its place. */
const pushToken = () => GetFCMToken() ?? 'logouted';

/**
 * A function and not a constant, so version and platform are read anew for each request that
 * spreads it.
 */
const client = () => ({ client_version: GetAppVersion(), from_client: device.platform });

// Sign-up and login

type Phone = { callingCode?: string; countryCode?: string; phoneNumber?: string };

/**
 * Translates the app's names for a phone into the service's. A missing number or calling code
 * stays undefined, while a missing country becomes an empty text through country.
 */
const phone = ({ phoneNumber, callingCode, countryCode }: Phone) => ({
  mobile: phoneNumber,
  country_calling_code: callingCode,
  country_code: country(countryCode),
});

/**
 * Takes the phone alone from its caller; token, position and client details are gathered here.
 */
export const VERIFY_USER = define<Phone>()({
  name: 'VERIFY_USER',
  direct: true,
  // The builder reads token and position when it runs, not when the request is defined, so a later
  // token or place is picked up.
  params: (input) => ({
    token: pushToken(),
    ...phone(input),
    ...latLng(GetCurrentLocation(), DEFAULT_LOCATION),
    ...client(),
  }),
});

/**
 * phone serves as the whole builder, so just its three fields are sent.
 */
export const GET_VERIFICATION_CODE = define<Phone>()({ name: 'GET_VERIFICATION_CODE', direct: true, params: phone });

export const GET_VERIFICATION_EMAIL = define<{ email?: string; countryCode?: string }>()({
  name: 'GET_VERIFICATION_EMAIL',
  direct: true,
  // The country goes through the same lower-casing as in phone, so mail and text message requests
  // write it alike.
  params: ({ email, countryCode }) => ({ email, country_code: country(countryCode) }),
});

/**
 * The person's details lie one level down, under `params`, unlike the two requests above, which
 * take their fields directly.
 */
export const GET_KCB_VERIFICATION_CODE = define<{
  params?: Phone & { name?: string; birth?: string; gender?: string; carrier?: string };
}>()({
  name: 'GET_KCB_VERIFICATION_CODE',
  direct: true,
  // The default covers an undefined `params` but not null. The carrier is sent as
  // `tel_company_code`, and the phone's fields are spread in between under the names that phone
  // gives them.
  params: ({ params = {} }) => ({
    name: params.name,
    ...phone(params),
    birth: params.birth,
    gender: params.gender,
    tel_company_code: params.carrier,
  }),
});

/**
 * Needs the `seq_no` that GET_KCB_VERIFICATION_CODE answered, because name and birth are not sent
 * again.
 */
export const GET_KCB_VERIFICATION_CODE_RESEND = define<{ seq_no?: string; phoneNumber?: string }>()({
  name: 'GET_KCB_VERIFICATION_CODE_RESEND',
  direct: true,
  params: ({ seq_no, phoneNumber }) => ({ seq_no, mobile: phoneNumber }),
});

/**
 * Holds the fields of both ways to sign up. All are optional, so the compiler does not notice a
 * missing code; `seq_no` alone decides which way is taken.
 */
type Registration = Phone & {
  seq_no?: string;
  certify_code?: string;
  email?: string;
  email_certify_code?: string;
  notifications?: unknown;
};

/** Riders who were verified by their carrier have a `seq_no` and another address. */
export function REGISTER_USER({
  params: input = {},
  ...callbacks
}: { params?: Registration } & Callbacks<Answers['REGISTER_USER_SMS']>): Promise<any> {
  // The caller's record is called `input` here because `params` is the name of the builder below.
  const { seq_no, certify_code, email, email_certify_code, notifications } = input;
  // Both addresses get the same fields, and those of the other way stay undefined. The inviting
  // rider comes from the local cache here, whereas CERTIFY and LOGIN get a `friendCode` from their
  // caller.
  const params = () => ({
    seq_no,
    token: pushToken(),
    certify_code,
    email_certify_code,
    email,
    ...phone(input),
    ...latLng(GetCurrentLocation(), DEFAULT_LOCATION),
    invitor_user_id: GetLocalCacheValue('invite_properties^userId'),
    ...client(),
    notifications: jsonText(notifications),
  });
  // With a `seq_no` of "123" the name is REGISTER_USER_KCB; with none, or an empty one, it is
  // REGISTER_USER_SMS.
  const name = isValidString(seq_no) ? 'REGISTER_USER_KCB' : 'REGISTER_USER_SMS';
  // One type of callbacks fits both names only because both answer an Account. If one answer
  // changes, the signature has to change too.
  return request({ name, direct: true, params }, callbacks);
}

export const CERTIFY = define<Located & { imp_uid?: string; friendCode?: string }>()({
  name: 'CERTIFY',
  // The position is the caller's `location`, not GetCurrentLocation as at sign-up.
  params: ({ imp_uid, friendCode, location }) => ({
    imp_uid,
    invitor_user_id: friendCode,
    token: pushToken(),
    ...latLng(location, DEFAULT_LOCATION),
  }),
});

export const LOGIN = define<
  Located & { phoneNumber?: string; friendCode?: string; verifyCode?: string; notifications?: unknown }
>()({
  name: 'LOGIN',
  // The code typed by the rider is sent as `certify_code`, and the consents as JSON text. As in
  // CERTIFY, the caller supplies friend code and position.
  params: ({ phoneNumber, friendCode, verifyCode, notifications, location }) => ({
    mobile: phoneNumber,
    certify_code: verifyCode,
    invitor_user_id: friendCode,
    notifications: jsonText(notifications),
    token: pushToken(),
    ...latLng(location, DEFAULT_LOCATION),
  }),
});

export const LOGOUT = define()({ name: 'LOGOUT', useToken: true });
export const DELETE_ACCOUNT = define()({ name: 'DELETE_ACCOUNT', useToken: true });

// Profile

/** The home asks also while nobody is logged in. That it is refused then is no news for anybody. */
export function GET_ACCOUNT_INFO(
  callbacks: Callbacks<Answers['GET_ACCOUNT_INFO']> = {},
  direct = !IsLoggedIn(),
): Promise<any> {
  // The number comes from the user store, so it is undefined while the store has none. The
  // position falls back on NOWHERE here, where sign-up and login name DEFAULT_LOCATION.
  const params = () => ({
    mobile: GetUserDataStoreField('mobile'),
    ...latLng(GetCurrentLocation(), NOWHERE),
    client_version: GetAppVersion(),
  });
  // The default of `direct` is worked out at each call, so it follows the login at that moment. A
  // caller who passes true or false overrides it.
  return request({ name: 'GET_ACCOUNT_INFO', useToken: true, direct, params }, callbacks);
}

export const UPDATE_AVATAR = define<{ filePath: string }>()({
  name: 'UPDATE_AVATAR',
  useToken: true,
  // The picture travels as a file under the field `image`; there are no other parameters.
  files: ({ filePath }) => [picture('image', filePath)],
});

export const UPDATE_MOBILE = define<{ phoneNumber?: string; verifyCode?: string }>()({
  name: 'UPDATE_MOBILE',
  useToken: true,
  // The same kind of code that LOGIN sends as `certify_code` is named `code` here.
  params: ({ phoneNumber, verifyCode }) => ({ mobile: phoneNumber, code: verifyCode }),
});

export const UPDATE_NICKNAME = define<{ nickname?: string }>()({
  name: 'UPDATE_NICKNAME',
  useToken: true,
  params: ({ nickname }) => ({ nickname }),
});

export const UPDATE_TOKEN = define()({
  name: 'UPDATE_TOKEN',
  useToken: true,
  // Undefined lets the request go on. Without a valid token it yields a ready error with the code
  // NO_FCM_TOKEN, which callers can tell from the service's own failures.
  refuse: () =>
    isValidString(GetFCMToken())
      ? undefined
      : {
          errCode: ERROR_CODE.NO_FCM_TOKEN,
          message: '올바르지 않은 동작이 수행되었습니다\n 관리자에게 문의하세요 [10008]',
        },
  // Reads the token itself and not pushToken, whose substitute text would otherwise be stored as
  // if it were a device's token.
  params: () => ({ token: GetFCMToken() }),
});

export const SET_PUSH_NOTIFICATION = define<{ notifications?: unknown }>()({
  name: 'SET_PUSH_NOTIFICATION',
  useToken: true,
  // The consents are nested, so they are sent as one JSON text in a single field, as in LOGIN and
  // REGISTER_USER.
  params: ({ notifications }) => ({ notifications: jsonText(notifications) }),
});

export const REGISTER_LICENSE = define<{ params?: AnyRecord }>()({
  name: 'REGISTER_LICENSE',
  useToken: true,
  // The record goes out unchanged, so the caller must already use the service's field names.
  params: ({ params }) => params,
});

/**
 * Cuts six digits in the order year, month, day into three fields: `birth` with "900215" gives
 * birth_year "90", birth_month "02" and birth_day "15". A year of four digits would shift
 * everything: "19900215" gives month "90". Undefined digits give three empty texts.
 */
const dateParts = (name: string, digits = '') => ({
  [`${name}_year`]: digits.slice(0, 2),
  [`${name}_month`]: digits.slice(2, 4),
  [`${name}_day`]: digits.slice(4, 6),
});

export const REGISTER_US_LICENSE = define<{
  name?: string;
  birthday?: string;
  expiredDay?: string;
  licenseNo?: string;
  state?: string;
}>()({
  name: 'REGISTER_US_LICENSE',
  useToken: true,
  // Both dates must be six digits with the year first, as dateParts does not check them.
  params: ({ name, birthday, expiredDay, licenseNo, state }) => ({
    name,
    ...dateParts('birth', birthday),
    ...dateParts('expired', expiredDay),
    license_no: licenseNo,
    state,
  }),
});

/**
 * Written in the shape of the table's entries, so GetAPIServerInfos can take it like a listed one.
 */
const IDENTITY_START: EndpointEntry = {
  type: 'POST',
  base_url: 'api',
  end_points: { '1': '/api/v1/user/identity-verification' },
  functionName: 'GET_IDENTITY_START_DATA',
};

/** What the vendor's identity check needs to begin. The table of addresses does not list it. */
export function GET_IDENTITY_START_DATA({
  applicant,
  successed,
  failed,
}: { applicant?: AnyRecord } & Callbacks<Answers['GET_IDENTITY_START_DATA']>): Promise<any> {
  // The same name labels the request and its failure report, so the two cannot drift apart.
  const functionName = 'GET_IDENTITY_START_DATA';
  const { RequestFunction, endPoint } = GetAPIServerInfos({ apiEndpoint: IDENTITY_START, failed });
  // Without a function or an address nothing is sent and the promise resolves with undefined.
  // `failed` has already been handed to GetAPIServerInfos, so it is not called a second time here.
  if (!RequestFunction || !endPoint) return Promise.resolve();
  return RequestFunction({
    functionName,
    endPoint,
    useToken: true,
    params: applicant,
    successed,
    // A failure passes through RequestFailed first, which gets the caller's `failed` along with
    // it.
    failed: (failure) => RequestFailed(functionName, failure, failed),
  });
}

export const INVITE_FRIENDS = define<Located>()({
  name: 'INVITE_FRIENDS',
  useToken: true,
  // The position is the whole set of parameters, so the result of latLng is returned as it is.
  params: ({ location }) => latLng(location, DEFAULT_LOCATION),
});

// Coupons, boosters and money

export const GET_COUPON_LIST = define<Paged & { type?: string; include_others?: number }>()({
  name: 'GET_COUPON_LIST',
  useToken: true,
  // `type` and `include_others` come after the page fields and so win over equal names. The
  // defaults replace undefined only: an `include_others` of 0 is sent as 0.
  params: ({ type = 'available', include_others = 1, ...input }) => ({ ...page(input), type, include_others }),
});

export const GET_EXPIRED_COUPON_LIST = define()({ name: 'GET_EXPIRED_COUPON_LIST', useToken: true });

export const REGISTER_COUPON = define<{ code?: string }>()({
  name: 'REGISTER_COUPON',
  useToken: true,
  // latLng gets no fallback here, unlike at sign-up, so do not count on DEFAULT_LOCATION being
  // sent.
  params: ({ code }) => ({ code, ...latLng(GetCurrentLocation()) }),
});

/**
 * Shared by the two requests below, which each send a part of it: using a coupon needs its
 * `coupon_code`, downloading one needs the `vendor_id`.
 */
type VendorCoupon = { vendor_type?: string; vendor_id?: number | string; coupon_id?: number; coupon_code?: string };

export const USE_COUPON = define<VendorCoupon>()({
  name: 'USE_COUPON',
  useToken: true,
  params: ({ vendor_type, coupon_id, coupon_code }) => ({ vendor_type, coupon_id, coupon_code }),
});

export const DOWNLOAD_COUPON = define<VendorCoupon>()({
  name: 'DOWNLOAD_COUPON',
  useToken: true,
  params: ({ vendor_type, vendor_id, coupon_id }) => ({ vendor_type, vendor_id, coupon_id }),
});

/**
 * page is itself the builder, so the caller's paging fields are all that is sent.
 */
export const GET_BOOSTER_LIST = define<Paged>()({ name: 'GET_BOOSTER_LIST', useToken: true, params: page });

export const GET_PURCHASED_BOOSTER_LIST = define<Paged>()({
  name: 'GET_PURCHASED_BOOSTER_LIST',
  useToken: true,
  params: page,
});

export const PURCHASE_BOOSTER = define<{ booster?: { id?: number; terms_conditions?: unknown } }>()({
  name: 'PURCHASE_BOOSTER',
  useToken: true,
  timeout: PAYMENT_TIMEOUT,
  // The terms go along as JSON text. A missing booster does not throw here; its id is then
  // undefined. The request has PAYMENT_TIMEOUT, 30 seconds, because it waits for a payment.
  params: ({ booster }) => ({ booster_id: booster?.id, terms_conditions: jsonText(booster?.terms_conditions) }),
});

export const GET_STORE_ITEMS = define<Paged>()({ name: 'GET_STORE_ITEMS', useToken: true, params: page });

export const GET_PURCHASED_STORE_ITEMS = define<Paged>()({
  name: 'GET_PURCHASED_STORE_ITEMS',
  useToken: true,
  params: page,
});

export const GET_MY_MESSAGE_LIST = define<Paged>()({ name: 'GET_MY_MESSAGE_LIST', useToken: true, params: page });
export const GET_WALLET_DETAIL = define<Paged>()({ name: 'GET_WALLET_DETAIL', useToken: true });
export const GET_WALLET_INFO = define()({ name: 'GET_WALLET_INFO', useToken: true });
export const GET_UNPAID_AMOUNT = define()({ name: 'GET_UNPAID_AMOUNT', useToken: true });

export const CHARGE_CACHE = define<{ amount?: number }>()({
  name: 'CHARGE_CACHE',
  useToken: true,
  timeout: PAYMENT_TIMEOUT,
  // The caller's `amount` is sent as `pay_amount`, without any check or rounding.
  params: ({ amount }) => ({ pay_amount: amount }),
});

export const REGISTER_CREDIT_CARD = define<{ params?: AnyRecord }>()({
  name: 'REGISTER_CREDIT_CARD',
  useToken: true,
  timeout: PAYMENT_TIMEOUT,
  // The card's fields pass through unchanged, so their names are settled by the caller.
  params: ({ params }) => params,
});

export const DELETE_CREDIT_CARD = define()({ name: 'DELETE_CREDIT_CARD', useToken: true });

// Payment methods: their page has messages of its own for whatever fails.

export const FETCH_PAYMENT_METHODS_LIST = define()({
  name: 'FETCH_PAYMENT_METHODS_LIST',
  useToken: true,
  ownMessages: true,
});

export const CONNECT_TO_SIMPLE_PAYMENT_METHOD = define<{ params: { type: string } }>()({
  name: 'CONNECT_TO_SIMPLE_PAYMENT_METHOD',
  useToken: true,
  ownMessages: true,
  // The type is sent twice: as a part of the path and again among the parameters below. `params`
  // is required, since reading the type from undefined would throw.
  path: ({ params }) => [params.type],
  params: ({ params }) => params,
});

/**
 * For requests that name their method in the path alone. Methods that are merely registrable have
 * no id and cannot be used here.
 */
type OneMethod = { params: { id: number | string } };

export const SET_TO_PRIMARY_PAYMENT_METHOD = define<OneMethod>()({
  name: 'SET_TO_PRIMARY_PAYMENT_METHOD',
  useToken: true,
  ownMessages: true,
  path: ({ params }) => [params.id],
});

export const DELETE_PAYMENT_METHOD = define<OneMethod>()({
  name: 'DELETE_PAYMENT_METHOD',
  useToken: true,
  ownMessages: true,
  path: ({ params }) => [params.id],
});

export const MODIFY_PAYMENT_METHOD_NICKNAME = define<{ params: { id: number | string; nickname: string } }>()({
  name: 'MODIFY_PAYMENT_METHOD_NICKNAME',
  useToken: true,
  ownMessages: true,
  // The id goes into the path and is left out of the parameters, which carry just the new
  // nickname.
  path: ({ params }) => [params.id],
  params: ({ params }) => ({ nickname: params.nickname }),
});
