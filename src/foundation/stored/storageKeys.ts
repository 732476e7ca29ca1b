/**
 * The top-level keys of the local storage and of the local cache: what every module reads and writes there. Scripts add
 * keys of their own, so the functions take any text; this table lets the app's own keys be completed and spelled right.
 */

export type StorageKey =
  | 'SERVER_TYPE' // key of the endpoint table in use; absent means "production"
  | 'SCRIPT_TYPE' // script-data document to load; absent means "live"
  | 'SCRIPT_DATA' // the applied document, used at the next start
  | 'SCRIPT_DATA_RELEASE' // its type, and the build of the app that has put it there
  | 'USE_COMPRESSION_SCRIPT_DATA'
  | 'STATIC_DATA_LIVE'
  | 'token' // the login token
  | 'userId'
  | 'loggedUserDataStore' // the live account record; the device holds its plain form
  | 'isTestServerUser'
  | 'isInitialVerified'
  | 'isExistLocalData'
  | 'deviceId' // the push token that stands for the device
  | 'ServiceCountryCode'
  | 'ServiceRootArea'
  | 'LAST_USER_LOCATION'
  | 'KIVOTER_PAUSED_LOCATION'
  | 'RIDE_MEMORY' // the ride and its last change: `src/riding/standing/rideMemory.ts` alone reads and writes it
  | 'CLOSED_VEHICLES' // numbers of those that nobody has seen open since a ride began or failed to end
  | 'EndRidingOrder' // a ride whose end is pending: `src/riding/end/pendingEnd.ts` alone writes it
  | 'CurRidingSelectors'
  | `curOperatingOptionString_${string}` // JSON text of the option chosen for the next ride
  | `curOperatingOptionOwner_${string}` // user id of the rider who chose it
  | 'after_taking_parking_photo'
  | 'curFilterType'
  | 'ANNOUNCEMENTS' // the last ones that the home showed
  | 'ShowRidingGuide'
  | 'batteryOptimizingQuestedTime'
  | 'isCheckedPushNotification'
  | 'isReadTowawayZone'
  | `Tooltip_${string}`
  | 'USE_TEST_SCRIPT'
  | 'USE_GOOGLE_MAP'
  | 'AuthIDType'
  | 'AuthIDEnabled';

export type CacheKey =
  // the current ride
  | 'curOrderId' // -1 when there is no ride
  | 'curVehicleNumber'
  | 'callAmountBySection'
  | 'KIVOTER_STATUS' // "RIDING" or "PAUSE"
  | 'OperatingItemState'
  | 'OperationItemSerialNumber'
  | 'BleConnectionInfo'
  | 'UploadedParkingPhoto'
  | 'ParkingPhotoCamera'
  | 'transfer_info'
  | 'SHOW_TOWAWAY_ZONE_POPUP'
  | 'isReadTowawayZone'
  | 'RidingStatusBanners'
  // the scanner
  | 'QRScanLocationItem'
  | 'locationItemScanType'
  | 'ShowRidingGuide'
  // the map
  | 'HasSelectedMarker'
  | 'SELECTED_KIVO_MARKER_ID'
  | 'MAP_VIEW_SESSION_KEY'
  | 'curMapPadding'
  | 'USER_HEADING'
  | 'CheckMapState'
  | 'ShowFilterSelector'
  | `SetKivoMarkerState_${string}`
  // start-up and data
  | 'SCRIPT_DATA_INFOS'
  | 'INITIATE_LOCATION'
  | 'FBIID'
  | 'BellNotificationCount'
  | 'BANNERS_COUNT'
  | 'ANNOUNCEMENTS_COUNT'
  | 'requestAllPermissionsScripts'
  | 'CurNavigationState'
  // links and login
  | 'fromPush'
  | 'invite_properties'
  | 'HandlingUrlSchemeQuery'
  | 'TEMP_LOGGED_USER'
  | 'seq_no'
  | 'DEEP_LINKING_DATA'
  // others
  | 'PAYMENT_METHOD_MANAGEMENT_SCREEN__EDITING_METHOD'
  | `Tooltip_${string}`
  | 'PLAYGROUND__OCHRE__TIMESTAMPS'
  | 'PLAYGROUND__OCHRE__TIMESTAMPS__Longest';

export const BANNER_ITEMS_KEY = 'BANNER_ITEMS';

/** A known key, or any other text; the odd type keeps the completion of the known ones. */
export type AnyKey<Known extends string> = Known | (string & {});
