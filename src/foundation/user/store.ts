/** Who is logged in and what the app knows of the account: the held record, and everything that reads it. */
import { Dimensions } from 'react-native';
import { analytics } from '../../platform/analytics';
import { device } from '../../platform/device';
import { ExcuteTargetFunction, ExtentClass, type ClassExtention } from '../extension';
import {
  GetDeviceId,
  GetLocalStorageValue,
  GetToken,
  IsInitializedLocalStorage,
  SetDeviceId,
  SetLocalStorageValue,
} from '../stored/records';
import { DataStore, ForceUpdateItemPresenterReference } from '../refresh';
import {
  getValidObject,
  getValueAtKeyPath,
  isExistKey,
  isRecord,
  isValidFunction,
  isValidNumber,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../values';
import { isLevelRow, levelProgress, type LevelRow } from './level';

type StoreExtension = new (host: UserDataStore) => ClassExtention<UserDataStore>;
export type DisplayAmount = { value: number; display_value: string };
export type Membership = { eco_point: number; level: string; table: LevelRow[] };
type EcoPoint = { eco_point?: unknown; level?: unknown; duration?: number; animationFinished?: () => void };

let fieldRenderer: StoreExtension | undefined;

/** The drawing of account fields lies higher and is merged into every store that is made later. */
export function SetUserDataStoreExtension(extension: StoreExtension): void {
  fieldRenderer = extension;
}

const SCREEN = Dimensions.get('screen');

const PERSISTED = [
  'available_deposit',
  'avatar',
  'card_num',
  'driver_license_verification_state',
  'membership',
  'mobile',
  'new_coupon',
  'my_booster',
  'nickname',
  'user_id',
  'topic_infos',
  'real_name',
  'notifications',
  'profile_text',
] as const;

/** Fields that screens use without looking twice: one of another kind counts as missing. */
const KINDS: Record<string, (value: unknown) => boolean> = {
  ...Object.fromEntries(
    ['mobile', 'nickname', 'real_name', 'avatar', 'profile_text', 'card_num'].map((name) => [
      name,
      (value: unknown) => typeof value === 'string',
    ]),
  ),
  ...Object.fromEntries(
    ['available_deposit', 'notifications', 'country_info', 'primary_pay_method_info'].map((name) => [name, isRecord]),
  ),
  user_id: (id) => isValidNumber(id) || isValidString(id),
  new_coupon: isValidNumber,
  my_booster: isValidNumber,
};

/** What the service tells of the account. */
type AccountFields = {
  country_info?: { user_country_code?: string; payment_gateway?: string };
  primary_pay_method_info?: { id?: number; title?: string };
  driver_license_verification_state?: boolean;
  user_id?: number | string;
  mobile?: string;
  nickname?: string;
  real_name?: string;
  avatar?: string;
  profile_text?: string;
  available_deposit?: DisplayAmount;
  new_coupon?: number;
  my_booster?: number;
  card_num?: string;
  card_end_time?: string;
  notifications?: AnyRecord;
  analyticsUserProperties?: AnyRecord;
};

// Typed here and not declared in the class: a store has only the fields that it was given, and menus ask which exist.
const AccountDataStore = DataStore as new () => DataStore & AccountFields;

export class UserDataStore extends AccountDataStore {
  membership: Membership = { eco_point: 0, level: 'white', table: [] };
  myLevelIndex = 0;
  next_level: string | undefined;
  next_level_index = 0;
  need_point_next_level = 0;
  current_percent_next_level = 0;
  topic_infos: string[] = [];

  constructor() {
    super();
    ExtentClass(this, fieldRenderer);
  }

  override initDataStore(record: unknown): void {
    if (!isRecord(record)) return;
    this.#fill(record);
    this.primary_pay_method_info ??= {};
    if (isValidObject(record.has_driver_license)) {
      this.driver_license_verification_state = record.has_driver_license === true;
    }
    analytics.setUserProperties(this.#analyticsProperties()).catch(() => {});
  }

  override loadDataStore(record: unknown): void {
    if (isRecord(record)) this.#fill(record);
  }

  #fill(record: AnyRecord): void {
    super.initDataStore(record);
    for (const key of Object.keys(record)) {
      // A field named like one of the store's functions must not take its place.
      if (key === '__proto__' || key === 'membership' || key === 'topic_infos') continue;
      if (isValidFunction((this as AnyRecord)[key])) continue;
      if (isValidObject(record[key]) && KINDS[key]?.(record[key]) === false) continue;
      (this as AnyRecord)[key] = record[key];
    }
    this.setMembershipInfo(record);
    this.setTopicInfo(record);
  }

  #analyticsProperties(): Record<string, string> {
    const extra = isRecord(this.analyticsUserProperties) ? this.analyticsUserProperties : {};
    return {
      membership_now: this.membership.level,
      membership_next: this.next_level ?? '',
      mkt_agree: String(getValidObject(this.notifications, 'sub_list', 'marketing_push', 'agree') === true),
      license_register: String(this.driver_license_verification_state === true),
      coupon_use_count: String(this.new_coupon ?? 0),
      credit_amount: String(this.available_deposit?.value ?? 0),
      screen_width: String(SCREEN.width),
      screen_height: String(SCREEN.height),
      primary_pay_method_info: this.primary_pay_method_info?.title ?? '',
      ...Object.fromEntries(Object.entries(extra).map(([name, value]) => [name, String(value)])),
    };
  }

  override extraJSON(): AnyRecord {
    return Object.fromEntries(PERSISTED.map((name) => [name, this[name]]));
  }

  override getField(path: string): any {
    return getValueAtKeyPath(this, path);
  }

  setMembershipInfo(record: AnyRecord): void {
    if (isValidObject(record.user_id)) this.id = Number(record.user_id);
    const { eco_point, level, table } = isRecord(record.membership) ? record.membership : ({} as AnyRecord);
    if (Array.isArray(table)) this.membership.table = table.filter(isLevelRow);
    this.next_level = isValidString(level) ? level : this.membership.level;
    this.setEcoPoint({ eco_point, level });
  }

  /** True when the level went up and `animationFinished` will run; points or a level of the wrong kind change nothing. */
  setEcoPoint({ eco_point, level, duration = 1000, animationFinished }: EcoPoint): boolean {
    if (!isValidNumber(eco_point) || eco_point < 0 || !isValidString(level)) return false;
    return this.updateMembershipInfo({ eco_point: Math.round(eco_point), level, duration, animationFinished });
  }

  updateMembershipInfo({
    eco_point,
    level,
    duration = 1000,
    animationFinished,
  }: EcoPoint & { eco_point: number; level: string }): boolean {
    const previousIndex = this.myLevelIndex;
    this.membership.eco_point = eco_point;
    this.membership.level = level;
    analytics.setUserProperties({ user_eco_point: String(eco_point), user_membership_level: level }).catch(() => {});
    Object.assign(this, levelProgress(eco_point, level, this.membership.table, previousIndex));
    const levelUp = isValidFunction(animationFinished) && this.myLevelIndex > previousIndex;
    if (isValidFunction((this as AnyRecord).animateLevel)) {
      ExcuteTargetFunction(this, 'animateLevel', {
        duration,
        animationFinished: levelUp ? animationFinished : undefined,
      });
    } else if (levelUp) {
      animationFinished?.();
    }
    return levelUp;
  }

  /** The topics of push messages; `user/login` subscribes them. */
  setTopicInfo(record: AnyRecord): void {
    this.topic_infos = Array.isArray(record.topic_infos) ? record.topic_infos.filter(isValidString) : [];
  }

  getMyMembershipLevel(): string {
    return this.membership.level.toUpperCase();
  }

  getMembershipLevelText(): string {
    return this.getMyMembershipLevel();
  }

  getMyMembershipBenefits(): string {
    return this.membership.table.at(this.myLevelIndex)?.benefits ?? '';
  }

  isValidUserDataStoreField(name: string): boolean {
    const deposit = this.available_deposit?.value ?? 0;
    if (name === 'available_deposit_minus') return deposit < 0;
    if (name === 'available_deposit_plus') return deposit > 0;
    return isExistKey(this, name);
  }

  getFieldString(name: string): any {
    return (this as AnyRecord)[name];
  }

  setFieldString(name: string, value: unknown): boolean {
    return this.setField(name, value);
  }

  getAnalyticsUserProperties(): AnyRecord {
    return {};
  }
}

let userId: number | undefined;
let held: UserDataStore | undefined;
let blank: UserDataStore | undefined;

export type TokenValues = { userid?: number; sign?: string; uuid?: string };
let takeTokenValues: ((values: TokenValues) => void) | undefined;

/** The server client hands in how it takes the values of authenticated requests: now and after every change. */
export function OnTokenValuesChanged(take: (values: TokenValues) => void): void {
  takeTokenValues = take;
  UpdateTokenValues();
}

export function UpdateTokenValues(): void {
  takeTokenValues?.({ userid: GetUserId(), sign: GetToken(), uuid: GetFCMToken() });
}

export function toUserId(id: unknown): number | undefined {
  const number = isValidString(id) ? Number.parseInt(id, 10) : id;
  return isValidNumber(number) ? number : undefined;
}

/** Also after a restart, when the stored id may be a text. */
export function GetUserId(): number | undefined {
  userId ??= toUserId(GetLocalStorageValue('userId'));
  return userId;
}

let latestUserId: number | undefined;

/** Who is logged in, or was the last one since the app was loaded. */
export const GetLatestUserId = (): number | undefined => GetUserId() ?? latestUserId;

export function SetCachedUserId(id: unknown): void {
  latestUserId = GetLatestUserId();
  userId = toUserId(id);
  loginNumber += 1;
}

let loginNumber = 0;

/** Another one after every login and logout, also when the same rider comes back with the same token. */
export function GetLoginNumber(): number {
  return loginNumber;
}

export function IsLoggedIn(): boolean {
  return isValidObject(GetToken()) && isValidObject(GetUserId());
}

/**
 * The text that stands for this device in the login signature: the push token, or without one a random text, made once per
 * installation. Nothing before the storage has loaded, or a stored one would be replaced. Never log it.
 */
export function GetFCMToken(): string | undefined {
  const known = GetDeviceId();
  if (isValidString(known) || !IsInitializedLocalStorage()) return known;
  const made = device.randomId();
  void SetDeviceId(made);
  return made;
}

/** The held record; a blank one without `user_id` stands for nobody. Absent only before the storage has loaded. */
export function GetLoggedUserDataStore(): UserDataStore | undefined {
  if (!held && IsInitializedLocalStorage()) {
    held = new UserDataStore();
    held.loadDataStore(GetLocalStorageValue('loggedUserDataStore'));
    UpdateTokenValues();
    // Often asked for while a screen draws itself, when no other may be redrawn.
    void Promise.resolve().then(() => {
      ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
      ForceUpdateItemPresenterReference({ itemKey: 'IsLoggedIn' });
    });
  }
  return held;
}

/** For whoever was handed a record and draws it again later: it may have been replaced since. */
export const CurrentUserDataStore = (known: UserDataStore): UserDataStore => GetLoggedUserDataStore() ?? known;

export function HoldUserDataStore(store: UserDataStore | undefined): void {
  held = store;
}

function loggedStore(): UserDataStore | undefined {
  const store = GetLoggedUserDataStore();
  return isValidObject(store?.user_id) ? store : undefined;
}

/** The logged-in rider's record, else a blank one that answers field questions while nobody is logged in. */
function anyStore(): UserDataStore {
  return loggedStore() ?? (blank ??= new UserDataStore());
}

let changes = 0;

/** How often the app itself has changed the held record: an answer that was asked for before does not know of it. */
export const GetAccountChanges = (): number => changes;

export async function SaveUserDataStore(): Promise<void> {
  changes += 1;
  await SetLocalStorageValue('loggedUserDataStore', GetLoggedUserDataStore());
}

export function GetUserDataStoreField<T = any>(path: string): T | undefined {
  return loggedStore()?.getField(path);
}

export function SetUserDataStoreField(name: string, value: unknown, redrawAll = false): void {
  const store = loggedStore();
  if (!store || isValidFunction((store as AnyRecord)[name]) || !store.setField(name, value)) return;
  ForceUpdateItemPresenterReference({ itemKey: name });
  void SaveUserDataStore();
  if (redrawAll) ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
}

/** The element that a menu cell shows for its `detailFieldName`. */
export function GetUserDataStoreFieldComponent(props: AnyRecord): any {
  return ExcuteTargetFunction(anyStore(), 'getFieldComponent', props);
}

export function IsValidUserDataStoreField(name: string): boolean {
  return anyStore().isValidUserDataStoreField(name);
}

/** A ride whose payment failed stands as a negative credit. */
export const OwesForRide = (): boolean => (GetUserDataStoreField('available_deposit')?.value ?? 0) < 0;

export function IsUserAvailablePayment(): boolean {
  const method = GetUserDataStoreField('primary_pay_method_info^id');
  return (isValidNumber(method) && method > 0) || isValidString(GetUserDataStoreField('card_num'));
}
