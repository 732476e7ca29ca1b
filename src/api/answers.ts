/**
 * What the service answers. The local service is held to these types too, so a field that one side forgets is a type
 * error. What another service may leave out or write in another form is marked so.
 */

/** What may be absent may also be null. */
type Maybe<T> = T | null;

/** A record, or its JSON text. */
type AsText<T> = T | string;

/** The body of every answer. Only the number 0 is success. */
export interface Envelope<T = unknown> {
  /**
   * Typed as a plain number because codes beyond those in RESULT may come: 0 is success, 99 a
   * login that has ended, and an unknown 7 counts as refused.
   */
  result_code: number;
  message: string;
  /**
   * May be null, so a reader has to check it before taking a field.
   */
  response: T | null;
  /**
   * Its `code` is what REASON lists, for instance "P-0007". Decisions belong on this code, while
   * `message` is wording that may change.
   */
  developer_message: { code: string; message: string };
  next_action?: Record<string, unknown>;
}

/**
 * The same amount twice: compare and reckon with `value`, show `display_value`.
 */
export interface Money {
  value: number;
  display_value: string;
}

/**
 * A page without entries may leave `data` out or send null, so take an empty list in its place.
 * `pagination` is there in either case.
 */
export interface Page<T> {
  data?: Maybe<T[]>;
  pagination: { total: number; total_page: number; current_page: number };
}

/** What a press on a notice, a bell or a push message does. */
export interface Action {
  action?: string;
  actionType?: string;
  title?: string;
  menuKey?: string;
  url?: string;
  pushTitle?: string;
  message?: string;
  /**
   * This and the two fields below may arrive as a record or as its JSON text, so a text has to be
   * parsed before a field is read.
   */
  properties?: AsText<Record<string, unknown>>;
  appFunction?: AsText<Record<string, unknown>>;
  navigateAction?: AsText<Record<string, unknown>>;
}

// Map

export interface Place {
  /**
   * The named form of a position. Place { lat: 37.5, lng: 127 } is the Point [127, 37.5], so the
   * order turns round between them.
   */
  lat: number;
  lng: number;
}

/**
 * Flat fields for two opposite corners. A no-parking zone carries them directly, while a service
 * region has them in `region_bounds`.
 */
export interface Corners {
  southwest_lat: number;
  southwest_lng: number;
  northeast_lat: number;
  northeast_lng: number;
}

/** Longitude first. */
export type Point = [number, number];

/**
 * One list may mix both forms of a position, so each entry needs its own check. The inner ones are
 * a list of outlines, one level deeper than the outer one.
 */
export interface Outline {
  outer_coords: (Point | Place)[];
  inner_coords?: Maybe<(Point | Place)[][]>;
}

export interface Zones {
  /**
   * Here `paths` is a list of outlines; in `geo_fence_areas` the same name holds a single one.
   */
  service_regions?: Maybe<{ id: number; region_name: string; region_bounds: Corners; paths: Outline[] }[]>;
  /**
   * `bounds` is the outline itself here, as points or as their JSON text. In a geofence area
   * `bounds` means the corners.
   */
  no_parking_zones?: Maybe<({ id: number; name: string; region_name: string; bounds: AsText<Point[]> } & Corners)[]>;
  geo_fence_areas?: Maybe<
    { id: number; region_id: number; zone_type: string; bounds?: Maybe<Corners>; paths: Outline }[]
  >;
}

/**
 * There is only a text for the amount, so fees cannot be added up from this record.
 */
export interface Fee {
  name: string;
  display_value: string;
  applied: boolean;
  region_id: number;
}

export interface Choice {
  id: number | string;
  title?: string;
  price?: string;
  icon_key?: string;
  description?: string;
  is_transfer_plan?: boolean;
  safe_mode?: boolean;
}

/**
 * `selected_id` refers to the `id` of an entry in `data`. Either may be a number or a text, and 1
 * and "1" are not strictly equal. Nothing in the type promises that the chosen entry is in the
 * list.
 */
export interface Selector<T = Choice> {
  selected_id: number | string;
  data: T[];
}

/**
 * A vehicle may offer some of these or none. Coupons are the exception among them: their entries
 * are Coupon and not Choice, so they have `display_value` where a Choice has `price`.
 */
export interface RidingSelector {
  riding_speed_mode?: Selector;
  insurance_plan?: Selector;
  riding_fee_type?: Selector;
  available_coupon?: Selector<Coupon>;
  unlock_fee?: Selector;
  riding_fee?: Selector;
}

export interface RateSystem {
  type: string;
  description: string;
  /**
   * All four amounts are required, so a part that costs nothing still has to be sent as a Money
   * record.
   */
  price_info: {
    unlock_amount: Money;
    riding_pause_amount: Money;
    unit_sec_per_amount: Money;
    unit_meter_per_amount: Money;
  };
  tags?: { key: string; value: string }[];
}

/** Enciphered for the one-time code of the request. */
export interface BluetoothInfo {
  bluetooth_key: string;
  mac_address: string;
  lock_sn: string;
}

/**
 * The position lies directly on the vehicle as `lat` and `lng`, inherited from Place, whereas
 * `last_iot_coordinates` spells the names out. Code that reads one form finds nothing in the
 * other.
 */
export interface Vehicle extends Place {
  id: number;
  scooter_number: string;
  battery: number;
  is_activated: boolean;
  kivoter_status: string;
  is_discount_scooter: boolean;
  model_info: { id: number; name?: string };
  rate_system: RateSystem;
  riding_selector: RidingSelector;
  license_check_info: {
    /**
     * Takes a value of DRIVER_LICENSE_LEVEL, such as 2 for MANDATORY. The type is a plain number,
     * so the compiler does not catch a value outside that list.
     */
    license_allow: number;
    no_license_speed_limit: number;
    region: { id: number; name: string; country_code: string };
  };
  bluetooth_info?: BluetoothInfo;
  /**
   * The message is optional even when the vehicle is not available, so whoever shows it needs a
   * text of his own.
   */
  available_info: { is_available: boolean; message?: string };
  qrscan_message?: { type: string; message: string; duration?: number; value?: unknown };
  parking_image: string;
  region_id: number;
  region_name: string;
  country_code: string;
  additional_fees: Fee[];
  service_zone?: Zones;
  last_iot_coordinates?: { latitude: number; longitude: number }[];
}

export interface Shop {
  kivostation_id: number;
  title: string;
  logo: string;
  banner_images: string[];
  infos: {
    urls: { type: string; url?: string; text: string }[];
    hours: { default: string; other?: string }[];
  };
  coupons: { id: number; title: string; description: string; issue_ended_time: number }[];
  parking_zone_info?: { type: string; display_value: string; images: string[] };
}

/**
 * A shop's fields are all optional on a zone, so even `kivostation_id`, `infos` and `coupons` have
 * to be checked before use.
 */
export interface Zone extends Place, Partial<Shop> {
  id: number;
  /** No vehicle's: "0". */
  scooter_number?: string;
  zone_info: { id: number };
  parking_image: string;
  region_name: string;
  description: string;
}

/** Several zones in one place, or a single one as `item`. */
export interface ZoneGroup {
  /**
   * Has no `lat` or `lng`: its position is in `geometry.coordinates`, longitude first.
   */
  id: number;
  model_info: { id: number };
  zone_info: { id: number };
  properties: { point_count: number; additional_count: number; item?: Zone };
  geometry: { coordinates: Point };
}

/**
 * Unlike a ZoneGroup it has its position directly on it, and its number in `count` instead of
 * `point_count`.
 */
export interface Cluster extends Place {
  id: number;
  count: number;
  model_info: { id: number };
}

export interface LocationInfos {
  country_code: string;
  /**
   * These corners use `latitude` and `longitude`, unlike the Place and Point forms of the zones.
   */
  service_root_area?: Maybe<{ latitude: number; longitude: number }[]>;
  is_tow_away_zone_popup?: boolean;
  transfer_info?: Maybe<{ limit_time: number }>;
  /**
   * The record may be null and so may each list within it, so both levels need a check.
   */
  notifications?: Maybe<{
    banners?: Maybe<({ id: number; text: string; rotationDuration?: number } & Action)[]>;
    announcements?: Maybe<({ id: number; image_url: string } & Action)[]>;
    bells?: Maybe<{ count?: number }>;
  }>;
}

// Rides

export interface StatusBanners {
  scriptKey: string;
  /**
   * May be JSON text, like the records of an Action.
   */
  datas?: AsText<Record<string, unknown>>;
}

/**
 * The number of the order and the measured values are optional here because the answers to a start
 * use this type too. Only `rate_system` is certain.
 */
export interface Order {
  order_id?: number;
  riding_time?: number;
  riding_distance?: number;
  riding_pause_seconds?: number;
  /** What it costs to lock or end is asked for, unless this is false. */
  amount_by_section?: boolean;
  /** "PAUSE" while it is locked. */
  kivoter_status?: string;
  rate_system: RateSystem;
  riding_status_banners?: StatusBanners;
}

export interface CurrentRide extends Order {
  /**
   * Narrows the optional field of Order: a ride that is reported as going on does have its number.
   */
  order_id: number;
  scooter_number: string;
  battery: number;
  model_info: { id: number; name?: string };
  region_id: number;
  additional_fees: Fee[];
  riding_speed_mode?: Selector;
  bluetooth_info?: BluetoothInfo;
  service_zone?: Zones;
}

/**
 * Nests to any depth through `sub_details`, so totals and lists need recursion. An item without
 * parts has null there or leaves it out.
 */
export interface Item {
  title: string;
  amount: Money;
  sub_details?: Maybe<Item[]>;
}

/** In the history, where `id` is the number of the order. */
export interface Ride {
  id: number;
  scooter_number: string;
  start_time: number;
  end_time: number;
  riding_distance?: number;
  total_riding_pause_seconds?: number;
  coupon_full_name?: Maybe<string>;
  total_pay_amount: Money;
  order_details?: Maybe<Item[]>;
  pay_details?: Maybe<Item[]>;
}

/**
 * Has an `order_id` beside the inherited `id`, which is the number of the order as well.
 */
export interface EndedRide extends Ride {
  order_id: number;
  /** After this ride. */
  membership: { eco_point: number; level: string };
  feedback_banner?: Bell;
  /**
   * Each value may be missing, so a reader has to tell an absent one from a 0.
   */
  user_info?: {
    available_deposit?: Maybe<Money>;
    new_coupon?: number;
    my_booster?: number;
    transfer_info?: Maybe<{ limit_time: number }>;
    next_action?: Maybe<{ functionName: string; props?: Record<string, unknown> }>;
  };
}

/**
 * The price of stopping at the present place. `return_cost` and the fees may be null, while the
 * total is there in each answer.
 */
export interface AmountBySection {
  is_no_parking_zone: boolean;
  return_cost?: Maybe<Money>;
  total_pay_amount: Money;
  additional_fees?: Maybe<Fee[]>;
  is_tow_away_zone_popup?: boolean;
}

// Account

export interface Notifications {
  all?: { agree: boolean };
  sub_list: {
    /**
     * This consent is named because its `update_at` is required. Others are found by their key
     * with an optional time, and one that the service did not send reads as undefined at run time,
     * whatever the type says.
     */
    marketing_push: { agree: boolean; update_at: string };
    [consent: string]: { agree: boolean; update_at?: string };
  };
}

export interface Account {
  user_id: number;
  mobile: string;
  email: string;
  nickname: string;
  real_name: string;
  avatar: string;
  profile_text: string;
  /** Below 0 the rider owes the amount. */
  available_deposit?: Maybe<Money>;
  new_coupon: number;
  my_booster: number;
  card_num: string;
  card_end_time: string;
  has_driver_license: boolean;
  country_info: { user_country_code: string; payment_gateway: string };
  /**
   * The key is present even when there is no method; its value is then null.
   */
  primary_pay_method_info: { id: number; title: string; description: string } | null;
  /**
   * Fuller than the membership of an EndedRide, which has no `table`. Putting that record in the
   * place of this one would lose the table, so take over points and level singly.
   */
  membership: {
    eco_point: number;
    level: string;
    table: { level: string; points_required: number; benefits: string }[];
  };
  notifications: Notifications;
  topic_infos: string[];
}

/** Of a code that was sent; never the code itself. */
export interface Code {
  /**
   * This count and `expire_second` may be null, while `remaining_count` is required. A countdown
   * has to cope without a time.
   */
  certify_code_count?: Maybe<number>;
  remaining_count: number;
  expire_second?: Maybe<number>;
  contact_info?: string;
}

/**
 * Three fields carry a code, and all are required, so take care which one a request wants:
 * USE_COUPON sends `coupon_code`.
 */
export interface Coupon {
  id: number;
  code: string;
  coupon_code: string;
  marketing_coupon_code: string;
  title: string;
  description: string;
  number: number;
  unit: string;
  display_value: string;
  start_time: number;
  end_time: number;
  /**
   * Absent or null on a coupon without a time of use.
   */
  used_time?: Maybe<number>;
  bunch_count: number;
}

export interface Booster {
  id: number;
  type: string;
  title: string;
  summary: string;
  description: string;
  image_url: string;
  /**
   * The prices and the discount are texts for display, so none of them can be reckoned with.
   */
  original_price: string;
  discount: string;
  discount_price: string;
  start_time: number;
  end_time: number;
  ok_agreements: string[];
  agreements: string[];
  /** `count` tells how many of a kind the pass brings. */
  coupons: (Coupon & { count?: number })[];
  /** Whether the purchase button starts enabled; it does when nothing is said. */
  enable?: boolean;
}

/**
 * Serves both lists of FETCH_PAYMENT_METHODS_LIST, the rider's own methods and those he could add.
 */
export interface PaymentMethod {
  /** Only on methods that the rider has registered. */
  id?: number;
  title: string;
  description: string;
  vendor_code: string;
  vendor_image_url: string;
  is_primary: boolean;
  badge: string | null;
  created_at: number;
}

export interface Invitation {
  title_img: string;
  message: {
    title: string;
    description: string;
    invite_button: string;
    invite_stats: { title: string; details: { icon: string; text: string; type: string; value: string }[] };
    notice: string;
  };
  invite_credit_policy: { credit_invitee: number };
}

// Notices and reports

export interface Notice {
  id: number;
  add_time: number;
  text: string;
}

/**
 * Carries its press as the fields of Action directly on it. `bell_title` is its required heading;
 * the `title` from Action may be missing.
 */
export interface Bell extends Action {
  id: number;
  add_time: number;
  bell_title: string;
  text: string;
  image_url: string;
}

/**
 * Both lists of reports use this type, so what only some reports have is optional: check
 * `problems`, `report_type` and `reply`.
 */
export interface Report {
  id: number;
  add_time: number;
  scooter_number: string;
  report_type?: string;
  problems?: string[];
  content: string;
  images: string[];
  reply?: string;
}

/**
 * An empty record, not null: success without content is `{}`. Reading a field from it gives the
 * type never, so a mistaken use shows up when compiling.
 */
export type Nothing = Record<string, never>;

/** The `response` of each request by its name. Requests that are not listed are never answered. */
export interface Answers {
  /**
   * The list mixes four shapes without a common mark. Only a ZoneGroup has `geometry` and only a
   * Cluster has `count`; a Zone is told from a Vehicle by its `scooter_number`, which is "0" or
   * missing.
   */
  GET_MARKER_LIST_IN_BOUND: { list: (Vehicle | Zone | Cluster | ZoneGroup)[]; type: string };
  /**
   * Null is a regular answer here and in GET_VEHICLE_INFO, so success does not mean that there is
   * a vehicle.
   */
  GET_MARKER_DETAILS: Vehicle | null;
  GET_ALL_SERVICE_ZONE_WITH_BOUNDS: { data: Zones };
  GET_POSITION_INFO: { caption: { title: string; description: string } };
  GET_LOCATION_INFOS: LocationInfos;
  CHECK_ALL_SERVICE_ZONE: Nothing;
  GET_NO_PARKING_ZONE: Nothing;
  GET_NO_PARKING_ZONE_IN_COORDS: Nothing;
  GET_SERVICE_REGION: Nothing;
  GET_VEHICLE_LIST_IN_BOUND: Nothing;

  GET_VEHICLE_INFO: Vehicle | null;
  START_RIDING: Order;
  START_RIDING_BLE: Order;
  /**
   * The type does not tie the two fields together, so check `riding` itself and not `has_order`
   * alone.
   */
  GET_CURRENT_RIDING: { has_order: boolean; riding?: CurrentRide };
  /**
   * An answer may bring some of these or none, so each has to be checked before it replaces a
   * shown value.
   */
  UPDATE_RIDING_POSITIONS: {
    riding_time?: number;
    riding_distance?: number;
    battery?: number;
    riding_status_banners?: StatusBanners;
  };
  GET_AMOUNT_BY_SECTION: AmountBySection;
  PAUSE_RIDING: Place & { scooter_number: string };
  RESUME_RIDING: Nothing;
  CHANGE_SPEED_MODE: Nothing;
  /**
   * Same type as the answer below, so one handler can finish a ride that was ended either way.
   */
  END_RIDING: EndedRide;
  END_RIDING_BLE: EndedRide;
  ADD_PARKING: Nothing;
  FIND_SCOOTER: Nothing;
  GET_MY_RIDING_LIST: Page<Ride>;
  GET_BLE_CONNECTION_INFO: Nothing;
  PAUSE_RIDING_AVAILABLE: Nothing;

  /**
   * `user` is a full Account or little more than an email. Nothing in the type links this to
   * `already_registered`, so look for a field such as `user_id` before treating it as an account.
   */
  VERIFY_USER: {
    already_registered: boolean;
    register_method: 'sms' | 'kcb';
    user: Account | { email: string; available_deposit?: Maybe<Money> };
  };
  GET_VERIFICATION_CODE: Code & { mobile: string };
  GET_VERIFICATION_EMAIL: Code;
  /**
   * This number has to be kept: the resend needs it, and REGISTER_USER picks its address by it.
   */
  GET_KCB_VERIFICATION_CODE: { seq_no: string };
  GET_KCB_VERIFICATION_CODE_RESEND: Code;
  REGISTER_USER_SMS: Account;
  REGISTER_USER_KCB: Account;
  GET_ACCOUNT_INFO: Account;
  LOGOUT: Nothing;
  DELETE_ACCOUNT: Nothing;
  UPDATE_AVATAR: { avatar: string };
  UPDATE_NICKNAME: Nothing;
  UPDATE_TOKEN: Nothing;
  /**
   * Answers the consents as they now stand, unlike most other changes to the profile, which answer
   * an empty record.
   */
  SET_PUSH_NOTIFICATION: Notifications;
  REGISTER_LICENSE: Nothing;
  REGISTER_US_LICENSE: Nothing;
  GET_IDENTITY_START_DATA: { sdkToken: string; workflowRunId: string; applicant_id: string };
  INVITE_FRIENDS: Invitation;
  CERTIFY: Nothing;
  LOGIN: Nothing;

  GET_COUPON_LIST: Page<Coupon>;
  /** A code may bring a coupon, credit, or both. */
  REGISTER_COUPON: {
    /**
     * Either part may be null or absent, so handle them separately: a code that brings credit
     * alone has no coupon to show.
     */
    coupon?: Maybe<Coupon>;
    user_info?: Maybe<{ available_deposit?: Maybe<Money>; additional_deposit?: Maybe<Money> }>;
  };
  USE_COUPON: Nothing;
  DOWNLOAD_COUPON: Coupon;
  GET_BOOSTER_LIST: Page<Booster>;
  GET_PURCHASED_BOOSTER_LIST: Page<Booster>;
  PURCHASE_BOOSTER: {
    price: string;
    /**
     * The `additional_` fields tell what the purchase added, the `available_` one what the rider
     * has now. Adding the first to the second would count it twice.
     */
    user_info?: Maybe<{
      additional_coupon?: number;
      additional_deposit?: Maybe<Money>;
      available_deposit?: Maybe<Money>;
      my_booster?: number;
      new_coupon?: number;
    }>;
  };
  GET_UNPAID_AMOUNT: {
    start_time: number;
    end_time: number;
    scooter_number: string;
    total_amount: Money;
    pay_amount?: Maybe<Money>;
    return_cost?: Maybe<Money>;
  };
  CHARGE_CACHE: Nothing;
  /**
   * The whole answer may be null, and so may each list, so read with a fallback at both levels.
   */
  FETCH_PAYMENT_METHODS_LIST: Maybe<{
    user_payment_methods?: Maybe<PaymentMethod[]>;
    registrable_payment_methods?: Maybe<PaymentMethod[]>;
  }>;
  REGISTER_CREDIT_CARD: Nothing;
  DELETE_CREDIT_CARD: Nothing;
  CONNECT_TO_SIMPLE_PAYMENT_METHOD: { common_url: string; android_url: string; title: string };
  SET_TO_PRIMARY_PAYMENT_METHOD: Nothing;
  DELETE_PAYMENT_METHOD: Nothing;
  MODIFY_PAYMENT_METHOD_NICKNAME: Nothing;

  GET_ALL_NOTICES: Page<Notice>;
  GET_NOTICE: Action;
  GET_BELL_NOTIFICATIONS: Page<Bell>;
  GET_NOTIFICATION: Action;
  /**
   * Grouped by category and not paged. It holds the questions with their ids, but no replies.
   */
  GET_FAQ_LIST: { category: { title: string; data: { id: number; question: string }[] }[] };
  REPORT_BROKEN_VEHICLE: Nothing;
  REPORT_RENT_PROBLEM: Nothing;
  REPORT_ILLEGAL_PARKING: Nothing;
  GET_REPORT_PROBLEM_RESULT_LIST: Page<Report>;
  GET_REPORT_PARKING_RESULT_LIST: Page<Report>;
  GET_ALL_NOTIFICATIONS: Nothing;
  GET_ANNOUNCEMENT: Nothing;
}

/**
 * The names come from the keys above, so a new request needs its entry there before its name is
 * accepted where this type is asked for.
 */
export type RequestName = keyof Answers;
