/*
 * Builds two complete endpoint documents, the ordinary one and one with a few newer paths laid
 * over it. Each request is an entry with paths keyed by script version and a key that names a
 * host; each server block resolves that key through its own `base_url` map, so one list serves
 * production, staging, pre and test. Small builders make the entries, the entries form a list, and
 * `endpoints` hangs that same list object under all four servers. All of it runs once at module
 * load, so constants must stand above the lists that use them.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import { API_HOSTS, POSITION_HOST, REACHABILITY_PAGE, REGION_HOSTS, THUMBNAIL_HOSTS } from '../foundation/settings';

/**
 * 'FETCH' is not an HTTP method. Here it belongs to the one entry that reads a JSON file from the
 * `region` host; the other entries use the four real methods.
 */
export type EndpointMethod = 'GET' | 'POST' | 'PATCH' | 'DELETE' | 'FETCH';

/**
 * One request, described without a server. The host comes from the active server's map, so an
 * entry must hold a key such as 'api' here and not an address.
 */
export interface EndpointEntry {
  /**
   * A plain string, so entries written out as literals are not checked against `EndpointMethod`;
   * only those made through `to` are.
   */
  type: string;
  /** Key of the server type's `base_url` map. */
  base_url: string;
  /** Path by minimum script version; one "%s" is filled by the request. */
  end_points: Record<string, string>;
  /**
   * The builders write this out in every case, as false unless their second argument says
   * otherwise.
   */
  show_network_error?: boolean;
  /**
   * In the list below only GET_NOTICE sets it. Its paths equal those of GET_ALL_NOTICES, so this
   * flag is what tells the two entries apart.
   */
  expand_url?: boolean;
  /** Only in entries that a script carries: the name under which the request is logged. */
  functionName?: string;
}

/**
 * Every field is optional in the type, yet `endpoints` fills all of them for its four servers.
 */
export interface ServerType {
  title?: string;
  description?: string;
  base_url?: Record<string, string>;
  api_list?: Record<string, EndpointEntry>;
  style?: { appTitleColor?: string; backgroundColor?: string; buttonTitleColor?: string };
}

/**
 * `reachability` is not a fifth server: its `base_url` is a single string instead of a map, and it
 * has no request list. Code that loops over the keys has to treat it apart.
 */
export interface ApiEndpoints {
  production: ServerType;
  staging: ServerType;
  pre: ServerType;
  test: ServerType;
  reachability: { base_url: string; ping_url: string };
}

type Paths = EndpointEntry['end_points'];

/**
 * Takes its arguments in two steps: the first call fixes the method, the second adds the paths.
 * For example, `get({ '1': '/api/v1/faqs' })` yields type 'GET', base 'api' and
 * `show_network_error` false. The base is fixed to 'api', which is why requests to other hosts are
 * written as literals in the list.
 */
const to =
  (type: EndpointMethod) =>
  (end_points: Paths, show_network_error = false): EndpointEntry => ({
    type,
    base_url: 'api',
    end_points,
    show_network_error,
  });
const get = to('GET');
const post = to('POST');
const patch = to('PATCH');
/**
 * Not called `delete`, because that is a reserved word and cannot name a constant.
 */
const remove = to('DELETE');

/**
 * Shared by START_RIDING and START_RIDING_BLE, which therefore hold the same object. Keys are
 * minimum versions: a script at 2.1 gets the v5 path, one at 2.2 gets `/api/v1/trips`.
 */
const START_PATHS: Paths = {
  '1': '/old/api/v4/ridings/start',
  '2.1': '/old/api/v5/ridings/start',
  '2.2': '/api/v1/trips',
  '2.3': '/api/v2/trips',
};
/**
 * From 2.2 on the path has a "%s" to fill, while the older two have none, so the request must
 * supply a value for the newer paths.
 */
const END_PATHS: Paths = {
  '1': '/old/api/v5/ridings/end',
  '2.1': '/old/api/v6/ridings/end',
  '2.2': '/api/v1/trips/%s/complete',
  '2.3': '/api/v2/trips/%s/complete',
};

/**
 * Exported on its own and also spread into the full list, where the entries are the same objects.
 * None has a path below 2.4. Connecting and deleting share one path, so only the method separates
 * them.
 */
export const PAYMENT_METHODS_MANAGEMENT_API_END_POINTS: Record<string, EndpointEntry> = {
  FETCH_PAYMENT_METHODS_LIST: get({ '2.4': '/api/v1/user/payment-methods' }),
  CONNECT_TO_SIMPLE_PAYMENT_METHOD: post({ '2.4': '/api/v1/user/payment-methods/%s' }),
  SET_TO_PRIMARY_PAYMENT_METHOD: post({ '2.4': '/api/v1/user/payment-methods/%s/change-primary' }),
  DELETE_PAYMENT_METHOD: remove({ '2.4': '/api/v1/user/payment-methods/%s' }),
  MODIFY_PAYMENT_METHOD_NICKNAME: patch({ '2.4': '/api/v1/user/payment-methods/%s/nickname' }),
};

/**
 * Requests by name. The lowest key of an entry is the first version that has a path: PAUSE_RIDING
 * starts at 2.2 and offers nothing to older scripts. Names do not settle the method:
 * GET_VERIFICATION_CODE is sent as POST. A "%s" may also appear midway, as in GET_VEHICLE_INFO,
 * whose 2.1 path has none and whose 2.2 path needs one.
 */
const API_LIST: Record<string, EndpointEntry> = {
  ADD_PARKING: post({ '2.2': '/api/v1/trips/%s/parking' }),
  CERTIFY: post({ '1': '/api/v1/user' }),
  CHANGE_SPEED_MODE: post({ '2.3': '/api/v1/trips/%s/speed-change' }, true),
  CHARGE_CACHE: post({ '1': '/api/v1/user/unpaid-amount' }),
  DELETE_ACCOUNT: remove({ '1': '/api/v1/user/withdrawal' }),
  DELETE_CREDIT_CARD: remove({ '2.2': '/api/v1/user/cards' }),
  DOWNLOAD_COUPON: post({ '1': '/api/v1/coupons/download' }, true),
  END_RIDING: post(END_PATHS, true),
  END_RIDING_BLE: post(END_PATHS, true),
  FIND_SCOOTER: post({ '1': '/api/v1/scooters/%s/toot' }, true),
  GET_ACCOUNT_INFO: get({ '1': '/api/v1/user' }, true),
  GET_ALL_NOTICES: get({ '1': '/old/api/v2/notices', '2.2': '/api/v1/notices' }),
  GET_ALL_NOTIFICATIONS: get({ '1': '/old/api/v2/notifications', '2.2': '/api/v1/notifications' }),
  GET_ALL_SERVICE_ZONE_WITH_BOUNDS: get({ '2.2': '/api/v1/locations/geo-fence' }),
  GET_AMOUNT_BY_SECTION: get(
    { '1': '/old/api/v3/fees/amount-by-section', '2.2': '/api/v1/fees/amount-by-section' },
    true,
  ),
  GET_POSITION_INFO: get({ '2.2': '/api/v1/locations/position-info' }, true),
  GET_ANNOUNCEMENT: get({ '1': '/api/v1/announcements' }),
  GET_BELL_NOTIFICATIONS: get({ '1': '/old/api/v2/notifications/bells', '2.2': '/api/v1/notifications/bells' }),
  GET_BOOSTER_LIST: get({ '1': '/old/api/v3/boosters', '2.2': '/api/v1/boosters' }),
  GET_COUPON_LIST: get({ '1': '/old/api/v3/coupons', '2.2': '/api/v1/coupons' }),
  GET_CURRENT_RIDING: get(
    { '1': '/old/api/v4/ridings/current', '2.2': '/api/v1/trips/current', '2.3': '/api/v2/trips/current' },
    true,
  ),
  GET_FAQ_LIST: get({ '1': '/api/v1/faqs' }),
  GET_MY_RIDING_LIST: get({ '1': '/old/api/v4/ridings', '2.2': '/api/v1/trips', '2.3': '/api/v2/trips' }),
  GET_NO_PARKING_ZONE: get({ '1': '/api/v1/locations/no-parking-zones' }, true),
  GET_NO_PARKING_ZONE_IN_COORDS: get({
    '1': '/old/api/v2/locations/no-parking-zones',
    '2.2': '/api/v1/locations/no-parking-zones',
  }),
  GET_NOTICE: { ...get({ '1': '/old/api/v2/notices', '2.2': '/api/v1/notices' }), expand_url: true },
  GET_NOTIFICATION: get({ '1': '/old/api/v2/notifications', '2.2': '/api/v1/notifications' }),
  GET_PURCHASED_BOOSTER_LIST: get({ '1': '/old/api/v3/boosters/orders', '2.2': '/api/v1/boosters/orders' }),
  GET_REPORT_PARKING_RESULT_LIST: get({ '1': '/api/v1/illegal-parkings' }),
  GET_REPORT_PROBLEM_RESULT_LIST: get({ '1': '/api/v1/breakdowns' }),
  GET_SERVICE_REGION: get(
    { '1': '/old/api/v2/locations/service-regions', '2.2': '/api/v1/locations/service-regions' },
    true,
  ),
  GET_UNPAID_AMOUNT: get({ '1': '/api/v1/user/unpaid-amount' }),
  GET_VEHICLE_INFO: get({
    '1': '/old/api/v5/scooter',
    '2.1': '/old/api/v6/scooter',
    '2.2': '/api/v1/scooters/%s',
    '2.3': '/api/v2/scooters/%s',
  }),
  GET_VEHICLE_LIST_IN_BOUND: get(
    {
      '1': '/old/api/v5/locations/scooters',
      '2.1': '/old/api/v6/locations/scooters',
      '2.2': '/api/v1/locations/scooters',
    },
    true,
  ),
  GET_VERIFICATION_CODE: post({ '2.2': '/api/v1/certify/sms' }, true),
  GET_VERIFICATION_EMAIL: post({ '2.2': '/api/v1/certify/email' }, true),
  GET_KCB_VERIFICATION_CODE: post({ '2.2': '/api/v1/certify/kcb' }, true),
  GET_KCB_VERIFICATION_CODE_RESEND: post({ '2.2': '/api/v1/certify/kcb/resend' }, true),
  INVITE_FRIENDS: get({ '1': '/api/v1/invite-friends' }),
  LOGIN: post({ '1': '/old/api/v2/user', '2.3': '/api/v1/user' }),
  LOGOUT: post({ '1': '/api/v1/user/logout' }),
  PURCHASE_BOOSTER: post({ '1': '/old/api/v3/boosters/purchase', '2.2': '/api/v1/boosters/purchase' }),
  REGISTER_COUPON: post({ '1': '/old/api/v3/coupons/coupon-registration', '2.2': '/api/v1/coupons/register' }),
  REGISTER_CREDIT_CARD: post({ '2.2': '/api/v1/user/cards', '2.4': '/api/v1/user/payment-methods/cards' }),
  REGISTER_LICENSE: post({
    '1': '/old/api/v2/driver-license',
    '2.2': '/api/v1/user/driver-license/kr',
    '2.3': '/api/v1/user/driver-license',
  }),
  REPORT_BROKEN_VEHICLE: post({ '1': '/api/v1/breakdowns' }),
  REPORT_ILLEGAL_PARKING: post({ '1': '/api/v1/illegal-parkings' }),
  REPORT_RENT_PROBLEM: post({ '1': '/api/v1/rental-and-return' }),
  SET_PUSH_NOTIFICATION: post({ '1': '/api/v1/user/notification-settings' }),
  START_RIDING: post(START_PATHS, true),
  START_RIDING_BLE: post(START_PATHS, true),
  UPDATE_AVATAR: patch({ '1': '/api/v1/user/avatar' }),
  UPDATE_NICKNAME: patch({ '1': '/api/v1/user/nickname' }),
  UPDATE_RIDING_POSITIONS: {
    type: 'POST',
    base_url: 'micro',
    end_points: { '1': '/userupdate' },
    show_network_error: true,
  },
  UPDATE_TOKEN: patch({ '1': '/api/v1/user/fcm-token' }),
  USE_COUPON: post({ '1': '/api/v1/coupons/use' }, true),
  CHECK_ALL_SERVICE_ZONE: get({
    '2': '/old/api/v5/locations/geo-fence-cloud',
    '2.2': '/api/v1/locations/geo-fence-cloud',
  }),
  FETCH_CLOUD_ALL_SERVICE_ZONE: {
    type: 'FETCH',
    base_url: 'region',
    end_points: { '2': '/%s/geo_fence.json' },
    show_network_error: false,
  },
  PAUSE_RIDING: patch({ '2.2': '/api/v1/trips/%s/pause' }),
  RESUME_RIDING: patch({ '2.2': '/api/v1/trips/%s/resume' }),
  GET_BLE_CONNECTION_INFO: get({ '2.1': '/api/v1/scooters/%s/bluetooth-connection-info' }),
  VERIFY_USER: post({ '2.2': '/api/v1/user/verify' }, true),
  REGISTER_USER_KCB: post({ '2.2': '/api/v1/user/register/kcb' }, true),
  REGISTER_USER_SMS: post({ '2.2': '/api/v2/user/register/sms' }, true),
  PAUSE_RIDING_AVAILABLE: get({ '2.2': '/api/v1/trips/%s/validation' }),
  GET_MARKER_LIST_IN_BOUND: get({ '2.2': '/api/v1/locations/markers' }, true),
  GET_MARKER_DETAILS: get({ '2.2': '/api/v1/scooters/%s/detail', '2.3': '/api/v2/scooters/%s/detail' }, true),
  REGISTER_US_LICENSE: post({ '2.2': '/api/v1/user/driver-license/us' }),
  GET_LOCATION_INFOS: get({ '2.2': '/api/v1/locations' }),
  GET_THUMBNAIL_IMAGE: { type: 'GET', base_url: 'image', end_points: { '2.2': '/' }, show_network_error: false },
  ...PAYMENT_METHODS_MANAGEMENT_API_END_POINTS,
};

/**
 * Returns a record with one entry, meant to be spread after `API_LIST` so that it replaces the
 * entry of that name. Both the entry and its paths are copied; without the inner copy the ordinary
 * list would gain the new path too. GET_VEHICLE_INFO thus keeps 1, 2.1, 2.2 and 2.3 and gains 2.4.
 * The name must exist in `API_LIST`, or reading its paths throws at load.
 */
const withPath = (name: string, version: string, path: string): Record<string, EndpointEntry> => ({
  [name]: { ...API_LIST[name], end_points: { ...API_LIST[name].end_points, [version]: path } },
});

/** The newer trip and vehicle paths, which testers try first. */
const EXPERIMENTAL_API_LIST: Record<string, EndpointEntry> = {
  ...API_LIST,
  ...withPath('GET_CURRENT_RIDING', '2.4', '/api/v3/trips/current'),
  ...withPath('GET_VEHICLE_INFO', '2.4', '/api/v1/vehicles/%s'),
  ...withPath('START_RIDING', '2.4', '/api/v3/trips'),
  ...withPath('GET_MARKER_DETAILS', '2.4', '/api/v1/vehicles/%s/detail'),
};

/**
 * SUB_RED and WHITE are used directly as colours, while the other three are scales indexed by
 * shade.
 */
const { GREEN, SUB_BLUE, SUB_RED, GREY, WHITE } = APP_COLOR.KIVOTER;

const style = (appTitleColor: string, backgroundColor: string) => ({
  appTitleColor,
  backgroundColor,
  buttonTitleColor: WHITE,
});

/**
 * The keys are what entries name in their `base_url`. Paths that begin with `/old` already carry
 * that prefix and go through `api`; joined to `old` they would have it twice. Only `micro` depends
 * on the stage: with 'dev', `/userupdate` ends up under `/dev` of the position host.
 */
function bases(api: string, location: string, stage: string, region: string, image: string): Record<string, string> {
  return { api, old: `${api}/old`, location, micro: `${POSITION_HOST}/${stage}`, region, image };
}

/**
 * The servers are not fully separate. Staging has its own API host but takes the position stage,
 * the region files and the thumbnails of live; test has its own API host and borrows the rest from
 * pre. The ping address is on the live host whichever server is chosen.
 */
const endpoints = (api_list: Record<string, EndpointEntry>): ApiEndpoints => ({
  production: {
    title: 'LIVE',
    description: '라이브 서버를 사용합니다',
    base_url: bases(API_HOSTS.live, API_HOSTS.live, 'default', REGION_HOSTS.live, THUMBNAIL_HOSTS.live),
    api_list,
    style: style(GREEN[200], '#FFFFFF'),
  },
  staging: {
    title: 'STAGING',
    description: '스테이징 서버를 사용합니다',
    base_url: bases(API_HOSTS.staging, API_HOSTS.staging, 'default', REGION_HOSTS.live, THUMBNAIL_HOSTS.live),
    api_list,
    style: style(SUB_BLUE[100], '#EEEEFF'),
  },
  pre: {
    title: 'PRE',
    description: '프리 서버를 사용합니다',
    base_url: bases(API_HOSTS.pre, API_HOSTS.pre, 'dev', REGION_HOSTS.pre, THUMBNAIL_HOSTS.pre),
    api_list,
    style: style(SUB_RED, '#FFEEEE'),
  },
  test: {
    title: 'TEST',
    description: '테스트 서버를 사용합니다',
    base_url: bases(API_HOSTS.test, API_HOSTS.pre, 'dev', REGION_HOSTS.pre, THUMBNAIL_HOSTS.pre),
    api_list,
    style: style(GREY[800], '#DDDDDD'),
  },
  reachability: { base_url: REACHABILITY_PAGE, ping_url: `${API_HOSTS.live}/ping.html` },
});

export const LOCAL_API_ENDPOINT = endpoints(API_LIST);
/**
 * Requests without a newer path are the same objects as in the ordinary document, so a change to
 * one of them, or a freeze in development, reaches both. START_RIDING_BLE is among these, although
 * START_RIDING is replaced.
 */
export const EXPERIMENTAL_API_ENDPOINT = endpoints(EXPERIMENTAL_API_LIST);
