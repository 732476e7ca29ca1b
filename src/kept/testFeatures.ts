/** Switches for rehearsing single situations. `IsTesting` answers no for all of them: each screen takes its normal path. */
export const TEST_FEATURES = {
  USE_TEST_SERVER: false,
  SCRIPT: {
    USE_LOCAL_SCRIPT: false,
    USE_PERMISSION_LOCAL_SCRIPT: false,
    RELOAD_TEST_USER_LIST: false,
    UPLOAD_TEST_USER_LIST: false,
    UPLOAD_SERVER_DATA: false,
    UPLOAD_THEME_DATA: false,
    UPLOAD_PERMISSION_POPUP_SCRIPT: false,
  },
  FORCE_LOCALE: { EN: false, TH: false },
  FORCE_COUNTRY: { US: false, TH: false },
  FORCE_USER_COUNTRY: { US: false, TH: false },
  TOWAWAY_ZONE_POPUP: { FORCE_SHOW: false, FORCE_HIDE: false, NONE_CACHE: false },
  DEEP_LINKING: false,
  NEXT_ACTION: { GET_ACCOUNT_INFO: false, GET_VEHICLE_INFO: false, GET_AMOUNT_BY_SECTION: false, USER_SERVEY: false },
  DYNAMIC_VIEW_TEST: false,
  PAUSED_MARKER: false,
  SHOW_AMOUNT_BY_SECTION_POPUP: { TEST: false, NO_PARKING_ZONE: false, RETURN_COST: false, DISCOUNT_SCOOTER: false },
  DRIVER_LICENSE: {
    ALWAYS_CHECK: false,
    QA_CHECK: false,
    US_EDITOR: false,
    MANDATORY: false,
    NO_INFORMATION: false,
    ENCOURAGE: false,
    ENCOURAGE_GO_RIDE: false,
    DAZAZAR_MANDATORY: false,
  },
  TRANSFER_DISCOUNT: {
    END_RIDING_TEST: false,
    SHOW_FINISH_MESSAGE: false,
    SHOW_START_DISCOUNT_TOAST: false,
    ALWAYS_TRANSFER_DISCOUNT: false,
  },
  PAUSE_RIDING: { RESPONSE_FAILED: false },
  USE_GOOGLE_MAP: false,
  BLE_TEST: { NO_USE_BLE: false, DISABLE: false, GET_BLE_CONNECTION_INFO: false, BLE_RIDING_FUCTION: false },
  TEST_NEW_UI: false,
  LOGIN_TEST: { NEW_USER: false, EXIST_USER: false, FORCE_SMS: false },
  PARKING_PHOTO_TIMER: false,
  BATTERY_OPTIMIZING_DISABLE: false,
  TEST_MIN_ZOOM_MAP: true,
  MAP_TEST: { ALWAYS_BOUNDS_SERVICE_REGION: false, SHOW_LAST_PATH: false, SHOW_GEO_FENCE: false },
  SPLASH_SCREEN_TEST: { TESTING: false, IMAGE_SPLASH: false, LOTTIE_SPLASH: false },
  GEO_FENCE_VEHICLE: false,
  GEO_FENCE_PUSH_MESSAGE: false,
  QRSCAN_STYLED_BANNER: false,
  RIDING_SPEED_MODE_SELECT: false,
  TOOLTIP_TEST: false,
  RIDING_TEST: false,
  COUPON_SELECTOR: false,
  PAUSING_TEST: false,
  SHOW_RIDING_GUIDE: false,
  RIDING_DISTANCE: false,
  ONFIDO: false,
  US_LOCATION: false,
  USER_LOG: false,
  GEOFENCE_PUSH_POPUP_TEST: false,
};

export function IsTesting(_switch?: unknown): boolean {
  return false;
}

/** Some requests could show a toast when they fail. */
export const USE_TOAST_IN_ERROR = false;
