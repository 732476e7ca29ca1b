/** Logging in and out, and each new account record. */
import { push } from '../../platform/push';
import { tabs } from '../../platform/tabs';
import { GetDeviceId, GetToken, SetDeviceId, SetLocalStorageValue, SetToken } from '../stored/records';
import { ForceUpdateItemPresenterReference } from '../refresh';
import { withinTime } from '../timing';
import { isRecord, isValidFunction, isValidObject, isValidString } from '../values';
import { IsBetaVersion } from '../version';
import {
  GetLoggedUserDataStore,
  GetUserId,
  HoldUserDataStore,
  IsLoggedIn,
  SetCachedUserId,
  toUserId,
  UpdateTokenValues,
  UserDataStore,
} from './store';
import { CheckTester, ShowTester } from './testers';

// Push topics: one change after the other, so that a quick logout and login leaves the right ones.

const TOPIC_TIME_LIMIT = 15_000;
let topicChanges: Promise<unknown> = Promise.resolve();

function changeTopics(previous: string[], next: string[]): void {
  const change = (topics: string[], run: (topic: string) => Promise<void>) => {
    for (const topic of topics) {
      topicChanges = topicChanges.then(() => withinTime(run(topic), TOPIC_TIME_LIMIT, undefined));
    }
  };
  change(
    previous.filter((topic) => !next.includes(topic)),
    (topic) => push.unsubscribe(topic),
  );
  // All of them again at each record, which repairs a call that failed before.
  change(next, (topic) => push.subscribe(topic));
}

/**
 * Empties what is known of the rider, tester rights included. Nothing is redrawn before all of it is gone, or a redraw would
 * build the old record again.
 */
function dropUser(): void {
  const topics = GetLoggedUserDataStore()?.topic_infos ?? [];
  HoldUserDataStore(undefined);
  void SetLocalStorageValue('loggedUserDataStore', null, false);
  void SetLocalStorageValue('isTestServerUser', null, false);
  changeTopics(topics, []);
}

const forgetful: (() => void)[] = [];

/**
 * For what a module itself keeps of the rider: `forget` runs when the login ends, also when another rider takes over, before
 * anything is drawn again.
 */
export function OnRiderLeft(forget: () => void): void {
  forgetful.push(forget);
}

function showUser(): void {
  ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
  ForceUpdateItemPresenterReference({ itemKey: 'TransferInfoCard' });
}

/**
 * Logs in with id and token, or without them out. A login is complete once `SetLoggedUserDataStore` has got the account
 * record.
 */
export async function SetUserInfo(id?: number | string | null, token?: string | null): Promise<void> {
  // An empty token is none: kept as one it would count as a login.
  const loginToken = isValidString(token) ? token : null;
  const loggedOut = toUserId(id) === undefined || !loginToken;
  const dropped = loggedOut || toUserId(id) !== GetUserId();
  const earlierToken = GetToken();
  if (dropped) dropUser();
  SetCachedUserId(id);
  void SetLocalStorageValue('userId', id, false);
  // The token is signed with it, and another window may have stored an id of its own since.
  if (loginToken) void SetLocalStorageValue('deviceId', GetDeviceId(), false);
  const saved = Promise.all([SetToken(loginToken, true, false), SetLocalStorageValue('token', loginToken)]);
  // Before the save has ended: a request sent meanwhile must not carry the login that was just dropped.
  UpdateTokenValues();
  if (dropped) for (const forget of forgetful) forget();
  await saved;
  if (GetToken() !== earlierToken) tabs.restartOthers();
  if (dropped) {
    showUser();
    ShowTester();
  }
  ForceUpdateItemPresenterReference({ itemKey: 'IsLoggedIn' });
}

/**
 * Takes an account record of the service, or nothing to clear it. An answer that was asked for before a logout, or before
 * another rider logged in, is not taken.
 */
export async function SetLoggedUserDataStore(record?: unknown): Promise<void> {
  if (!isRecord(record)) {
    dropUser();
    await SetLocalStorageValue('loggedUserDataStore');
    showUser();
    ShowTester();
    UpdateTokenValues();
    return;
  }
  if (!IsLoggedIn() || (isValidObject(record.user_id) && toUserId(record.user_id) !== GetUserId())) return;
  const previousTopics = GetLoggedUserDataStore()?.topic_infos ?? [];
  const store = new UserDataStore();
  store.initDataStore(record);
  HoldUserDataStore(store);
  void SetLocalStorageValue('loggedUserDataStore', store, false);
  changeTopics(previousTopics, store.topic_infos);
  // Before the list of testers comes, which may take long: a paid debt must not stand there until then.
  showUser();
  const isCurrent = () => GetLoggedUserDataStore() === store;
  if (!IsBetaVersion()) await CheckTester(store, isCurrent);
  if (!isCurrent()) return;
  void SetLocalStorageValue('isInitialVerified', true, false);
  await SetLocalStorageValue('loggedUserDataStore', store);
  UpdateTokenValues();
}

// The push token is taken as device id only when a phone verification starts: the login signature is made from it.

let pendingToken: string | undefined;

export function SetFCMToken(token?: string): void {
  pendingToken = token;
}

/** Tells whether a logged-in rider's device got another token; while logged out nothing is told of a new one. */
export function UpdateFCMToken(callback?: (changed: boolean) => void): void {
  const tell = isValidFunction(callback) ? callback : () => {};
  if (!isValidString(pendingToken) || (IsLoggedIn() && pendingToken === GetDeviceId())) {
    tell(false);
    return;
  }
  void SetDeviceId(pendingToken);
  if (IsLoggedIn()) tell(true);
}
