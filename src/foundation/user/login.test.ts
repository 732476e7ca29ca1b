type Login = typeof import('./login') &
  typeof import('./store') &
  typeof import('../stored/records') &
  typeof import('../refresh') &
  typeof import('../appFunctions');

const mockStored = new Map<string, string>();
const mockTopics: string[] = [];
let testers: string | undefined;
let answerTesters: () => void;

jest.mock('../../platform/storage', () => ({
  storage: {
    read: async (name: string) => mockStored.get(name) ?? null,
    update: async (name: string, make: () => string) => void mockStored.set(name, make()),
  },
}));
jest.mock('../../platform/push', () => ({
  push: {
    subscribe: async (topic: string) => void mockTopics.push(`+${topic}`),
    unsubscribe: async (topic: string) => void mockTopics.push(`-${topic}`),
  },
}));
jest.mock('../../platform/analytics', () => ({
  analytics: { setUserProperties: async () => {}, event: async () => {}, view: async () => {} },
}));

/** The app as it is after a start: nothing in memory, the device as it was left. */
async function start(): Promise<Login> {
  jest.resetModules();
  const app: Login = {
    ...require('./login'),
    ...require('./store'),
    ...require('../stored/records'),
    ...require('../refresh'),
    ...require('../appFunctions'),
  };
  await app.InitialLoadLocalStorage();
  return app;
}

const stored = () => JSON.parse(mockStored.get('LOCAL_STORAGE_STATE') ?? '{}');
const settle = () => new Promise(setImmediate);
const record = { user_id: 17, mobile: '01012345678', topic_infos: ['all', 'kr'], card_num: null };

beforeEach(() => {
  mockStored.clear();
  mockTopics.length = 0;
  testers = '{"01000000001": {"description": "tester"}}';
  globalThis.fetch = jest.fn(async () => ({ ok: true, text: async () => testers })) as unknown as typeof fetch;
});

test('a login survives a restart and leaves nothing behind after the logout', async () => {
  let app = await start();
  await app.SetUserInfo('17', 't');
  await app.SetLoggedUserDataStore(record);

  app = await start();
  expect([app.IsLoggedIn(), app.GetUserId(), app.GetToken()]).toEqual([true, 17, 't']);
  expect(app.GetUserDataStoreField('mobile')).toBe('01012345678');
  expect(app.IsValidUserDataStoreField('card_num')).toBe(true);

  // Whoever redraws during the logout must not find the old rider.
  const seen: unknown[] = [];
  const forceUpdate = () => {
    seen.push(app.GetLoggedUserDataStore()?.mobile);
    void app.SetLocalStorageValue('x', 1);
  };
  for (const itemKey of ['SignIn', 'IsLoggedIn', 'UserDataStore', 'isTestServerUser']) {
    app.SetItemPresenterReference({ itemKey, componentName: 'A', reference: { forceUpdate } });
  }
  await app.SetUserInfo();
  expect(seen.length).toBeGreaterThan(3);
  expect(seen.filter(Boolean)).toEqual([]);
  expect([app.IsLoggedIn(), app.GetToken()]).toEqual([false, undefined]);
  await settle();
  const left = Object.keys(stored());
  expect(left).toContain('x');
  for (const key of ['token', 'userId', 'loggedUserDataStore', 'isTestServerUser']) expect(left).not.toContain(key);
  expect(mockTopics).toEqual(['+all', '+kr', '-all', '-kr']);
  await app.SetUserInfo(17, '');
  expect(app.IsLoggedIn()).toBe(false);
});

test('an account answer that comes after the logout does not bring the rider back', async () => {
  const app = await start();
  await app.SetUserInfo(17, 't');
  await app.SetUserInfo();
  await app.SetLoggedUserDataStore(record);
  expect(app.GetUserDataStoreField('mobile')).toBeUndefined();
  await app.SetUserInfo(18, 'u');
  await app.SetLoggedUserDataStore(record);
  expect(app.GetUserDataStoreField('mobile')).toBeUndefined();
  expect(stored().loggedUserDataStore).toBeUndefined();
});

test('topics that leave the account are unsubscribed', async () => {
  const app = await start();
  await app.SetUserInfo(17, 't');
  await app.SetLoggedUserDataStore(record);
  await app.SetLoggedUserDataStore({ ...record, topic_infos: ['kr', 'vip'] });
  await settle();
  expect(mockTopics).toEqual(['+all', '+kr', '-all', '+kr', '+vip']);
});

test('only testers on the list stay on test servers and scripts', async () => {
  const app = await start();
  const calls: string[] = [];
  for (const name of ['ChangeServerType', 'ChangeUseTestScript', 'ChangeScriptType', 'ReloadApp']) {
    // The stored document is the only change, and its command tells nothing.
    app.SetAppFunction(name, () => (calls.push(name), name === 'ChangeScriptType' ? undefined : false));
  }
  await app.SetUserInfo(17, 't');
  await app.SetLoggedUserDataStore({ ...record, mobile: '01000000001' });
  expect([app.GetLocalStorageValue('isTestServerUser'), calls]).toEqual([true, []]);

  testers = '<html>Not found</html>';
  await app.SetLocalStorageValue('SCRIPT_TYPE', 'staging');
  await app.SetLoggedUserDataStore({ ...record, mobile: '01000000001' });
  expect(app.GetLocalStorageValue('isTestServerUser')).toBe(false);
  expect(calls).toEqual(['ChangeScriptType', 'ChangeServerType', 'ChangeUseTestScript', 'ReloadApp']);
});

test('nobody waits for the list of testers to see the account, and one that comes after the logout changes nothing', async () => {
  const app = await start();
  globalThis.fetch = jest.fn(
    () =>
      new Promise((resolve) => {
        answerTesters = () => resolve({ ok: true, text: async () => testers } as Response);
      }),
  ) as unknown as typeof fetch;
  await app.SetUserInfo(17, 't');
  const forceUpdate = jest.fn();
  app.SetItemPresenterReference({ itemKey: 'UserDataStore', componentName: 'Home', reference: { forceUpdate } });
  const login = app.SetLoggedUserDataStore({ ...record, mobile: '01000000001' });
  expect(forceUpdate).toHaveBeenCalled();
  await app.SetUserInfo();
  answerTesters();
  await login;
  expect(app.GetLocalStorageValue('isTestServerUser')).toBeUndefined();
  expect(stored().loggedUserDataStore).toBeUndefined();
});

test('the device keeps one text for the login signature until a push token takes its place', async () => {
  let app = await start();
  const values: unknown[] = [];
  app.OnTokenValuesChanged((now) => values.push(now.uuid));
  const made = app.GetFCMToken();
  expect(made).toMatch(/^[\da-f-]{36}$/);
  await settle();
  app = await start();
  expect(app.GetFCMToken()).toBe(made);
  expect(values).toEqual([made]);

  const told: boolean[] = [];
  app.UpdateFCMToken((changed) => told.push(changed));
  app.SetFCMToken('push');
  app.UpdateFCMToken((changed) => told.push(changed));
  expect([told, app.GetFCMToken()]).toEqual([[false], 'push']);
});

test('account records with missing or wrong fields keep the defaults', async () => {
  const app = await start();
  const store = new app.UserDataStore();
  store.initDataStore({
    user_id: 17,
    mobile: 1012345678,
    getField: 'x',
    topic_infos: 'all',
    notifications: 'yes',
    membership: { eco_point: '2500', level: 'green', table: 'none' },
  });
  expect(store.getField('membership')).toEqual({ eco_point: 0, level: 'white', table: [] });
  expect([store.mobile, store.notifications, store.topic_infos]).toEqual([undefined, undefined, []]);

  const table = [
    { level: 'gold', points_required: 'many' },
    { level: 'white', points_required: 0 },
    { level: 'green', points_required: 1000 },
    { level: 'blue', points_required: 3000 },
  ];
  const progress = (eco_point: unknown, level: string) => {
    store.setMembershipInfo({ membership: { eco_point, level, table } });
    return [store.next_level, store.need_point_next_level, store.current_percent_next_level, store.myLevelIndex];
  };
  expect(progress(140, 'white')).toEqual(['green', 860, 14, 0]);
  expect(progress(2500, 'green')).toEqual(['blue', 500, 84, 1]);
  expect(progress(-1, 'blue').slice(1)).toEqual([500, 84, 1]);
  expect(progress(3000, 'blue')).toEqual(['', 0, 100, 2]);
  const levelUp = jest.fn();
  store.myLevelIndex = 0;
  expect(store.setEcoPoint({ eco_point: 1000, level: 'green', animationFinished: levelUp })).toBe(true);
  expect(levelUp).toHaveBeenCalledTimes(1);
});
