/*
 * Sends external actions in as a link, a web page's message, a push message or a call of our own,
 * and checks which commands, menus, popups and toasts come out. The intakes and the dispatcher run
 * for real, while menu lookup, login, toasts and opened addresses are mocks. The tests share one
 * app state, set up once with rider 17 logged in and the initialize points set. The dispatcher
 * lets a single action wait at a time, so a test that leaves one waiting makes later actions drop.
 */
import { Toast, type ToastConfig } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetWebViewerMessageHandler } from '../../../OvRNLibrary/src/common/web/bridge';
import { SetAppFunction, SetAppFunctionRunner } from '../../foundation/appFunctions';
import { GetAppLog } from '../../foundation/appLog';
import {
  DEFAULT_INITIALIZE_POINT,
  SCREEN_LOADED,
  SetInitializePoint,
  SetInitializePoints,
} from '../../foundation/points';
import { GetLocalCacheValue, InitialLoadLocalStorage, SetLocalCacheValue } from '../../foundation/stored/records';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { operationEnded, operationStarted } from '../../foundation/rideStore';
import { SetUserInfo } from '../../foundation/user/login';
import { addNavigator } from '../../navigation/openPages';
import { SetRootNavigation } from '../../navigation/registry';
import { system } from '../../platform/system';
import { AddDynamicComponents } from '../../script/engine/components';
import { scriptWorld } from '../../script/engine/fixture';
import { UseFunctionSurroundings } from '../../script/engine/functions';
import { appRegistry, runAppFunction } from '../../script/engine/registry';
import { HandleExternalAction } from './dispatcher';
import { NavigateSubPage } from './link';
import { HandlePushMessage, HandleUrlSchemeQuery, SetDefaultWebViewerMessageHandler } from './intakes';
import { ShowPushMessage } from './pushToast';

// Jest lifts these calls above the imports, and a factory may name an outer variable only when it
// begins with mock. The arrow functions put off reading mockMenu until a lookup happens, since the
// constant does not exist yet when the factory runs.
jest.mock('../menu/model', () => ({
  FindMenuItem: (key: string) => mockMenu(key),
  IsForRiders: (key: string) => key === 'Report',
  OnMenuSelected: jest.fn(jest.requireActual('../menu/model').OnMenuSelected),
}));
jest.mock('../../account/login/gate', () => ({ CheckLoginUser: (action: unknown) => mockLogIn(action) }));
jest.mock('../../script/engine/downloads', () => ({ DownloadDeepLinkingData: async () => undefined }));
// The address is written out because the factory cannot use OWN_SITE. Both must stay equal, or the
// pages that post sends from would no longer count as ours.
jest.mock('../../foundation/settings', () => ({
  ...jest.requireActual('../../foundation/settings'),
  PAGE_HOSTS: ['https://web.example'],
}));
jest.useFakeTimers();

const OWN_SITE = 'https://web.example';

const mockMenu = jest.fn();
const mockLogIn = jest.fn();
const ran = jest.fn();
const [navigate, goBack] = [jest.fn(), jest.fn()];
const opened = jest.spyOn(system, 'openUrl').mockResolvedValue();
let toasts: ToastConfig[] = [];

/**
 * Only the commands listed here are recorded in ran. A test that expects nothing to run says
 * something just about listed names, so another forbidden command has to be added here before it
 * is tested.
 */
const COMMANDS = ['SignOut', 'ShowStackViewer', 'UpdateCurrentRiding', 'SetLocalCacheValue', 'SetVerifyCode'];
COMMANDS.push('ShowScriptMessagePopup', 'AnimateToCoordinate', 'SetReadTowawayZone');

beforeAll(async () => {
  await InitialLoadLocalStorage();
  await SetUserInfo(17, 'secret-token');
  scriptWorld();
  UseFunctionSurroundings({ registry: appRegistry, logAction: () => {} });
  SetAppFunctionRunner(runAppFunction);
  SetRootNavigation({ navigate, goBack });
  const push_message_datas = { NOT_NEW_USER: { message: 'Old' }, INVITED_USER: { message: '%s won' } };
  const box = { message: '%s minutes' };
  const push_popup_datas = { END_RIDING_POPUP: box, QUIT_LIFE_POPUP: box, SURVEY_POPUP: box };
  SetScriptDocument({ PUSH_NOTIFICATION: { push_message_datas, push_popup_datas } });
  AddDynamicComponents({ WebViewer: () => null });
  for (const name of COMMANDS) SetAppFunction(name, (props) => ran(name, props));
  SetAppFunction('NavigateSubPage', NavigateSubPage);
  Toast.toastInstance = {} as Toast;
  jest.spyOn(Toast, 'replace').mockImplementation((config) => void toasts.push(config));
  // post reaches the handler through an optional call. Without a handler its messages would vanish
  // silently, and the tests that expect nothing would still pass.
  SetDefaultWebViewerMessageHandler();
  // dispatch waits for all points before it shows or runs anything. With them set from the start,
  // an action goes on within the same call.
  SetInitializePoints({ keys: [...Object.keys(DEFAULT_INITIALIZE_POINT), SCREEN_LOADED] });
});

// mockClear forgets the calls but keeps what a mock returns, so a menu row set in one test is
// still there in the next until it is replaced or reset.
beforeEach(() => {
  for (const mock of [ran, opened, mockMenu, mockLogIn, navigate, goBack]) mock.mockClear();
  toasts = [];
});

/**
 * Runs the timers before it reads, so a command that was merely put off counts too. The names add
 * up until ran is cleared, which is why some tests clear it between two checks.
 */
const names = () => (jest.runAllTimers(), ran.mock.calls.map(([name]) => name));
const openedMenus = () => mockMenu.mock.calls.map(([key]) => key);
const close = (reason: 'pushed' | 'timeout' | 'canceled' | 'hide') => toasts.at(-1)?.onClose?.(reason);
/**
 * Its calls add up over the whole file, and the test on who the rider is expects none before its
 * own. A test that gets an answer belongs below that one.
 */
const answer = jest.fn();
const post = (message: object, page = `${OWN_SITE}/service/guide`) =>
  GetWebViewerMessageHandler()?.(undefined, message as Record<string, unknown>, page, answer);

const signOut = { functionName: 'SignOut' };
const update = 'UpdateCurrentRiding';

describe('a stranger', () => {
  // Each row hides SignOut, or in the last one an expression, in another place. The rows of the
  // kind NONE also name the menu Main, which must not open either: the whole action is refused,
  // not just the field.
  test.each<[string, Record<string, unknown>]>([
    ['the command itself', { type: 'APP_FUNCTION', appFunction: signOut }],
    ['its props', { type: 'APP_FUNCTION', appFunction: { functionName: update, props: { GetPropsName: 'SignOut' } } }],
    [
      'a follow-up',
      { type: 'APP_FUNCTION', appFunction: { functionName: update, nextActions: { appFunction: signOut } } },
    ],
    ['a page to open', { type: 'NAVIGATE_ACTION', navigateAction: signOut }],
    [
      'a loader',
      { type: 'NAVIGATE_ACTION', navigateAction: { functionName: 'NavigationGo', dataLoadingFunction: signOut } },
    ],
    ['a dynamic function', { type: 'DYNAMIC_FUNCTIONS', properties: { functionKey: 'SignOut' } }],
    ['a field that the kind does not read', { type: 'NONE', menuKey: 'Main', properties: { a: [{ b: signOut }] } }],
    ['a text inside a text', { type: 'NONE', menuKey: 'Main', properties: { a: JSON.stringify(signOut) } }],
    ['an expression', { type: 'NONE', menuKey: 'Main', properties: { a: { functionString: 'return value' } } }],
  ])('who names a forbidden command in %s gets nothing at all', async (_place, action) => {
    const asTexts = Object.entries(action).map(([key, value]) => [
      key,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]);
    HandleUrlSchemeQuery(Object.fromEntries(asTexts));
    post({ ...action, action: action.type });
    await HandlePushMessage({ data: { ...action, action: action.type } });
    expect([names(), openedMenus(), toasts]).toEqual([[], [], []]);
  });

  test('never gets the login token into the address of another site, nor into another app', async () => {
    const page = (host: string) => `${host}/?id=%1$s&sign=%2$s`;
    const open = (url: string) =>
      HandleUrlSchemeQuery({ title: 'Win', properties: JSON.stringify({ url, useToken: true }) });
    open(page('https://evil.example'));
    // What stands before the @ is a user name, so the host is evil.example and not localhost. This
    // address opens nothing: only the two others show up in ran.
    open(page('http://localhost@evil.example'));
    // Our own page gets it when the page opens, after the address was logged.
    open(page(OWN_SITE));
    expect(ran.mock.calls.map(([, { properties }]) => properties.url)).toEqual([
      page('https://evil.example'),
      page(OWN_SITE),
    ]);
    // The same record goes in by four ways. Link, page and push message open the address with its
    // placeholders left in, and only the last call, which does not say fromOutside, gets them
    // filled.
    const outside = { url: page(OWN_SITE), properties: '{"useToken": true}' };
    HandleUrlSchemeQuery(outside);
    post(outside);
    await HandlePushMessage({ data: outside });
    HandleExternalAction({ externalAction: outside });
    const filled = `${OWN_SITE}/?id=17&sign=secret-token`;
    expect(opened.mock.calls.map(([url]) => url)).toEqual([...Array(3).fill(page(OWN_SITE)), filled]);
    expect(JSON.stringify(GetAppLog())).not.toContain('secret-token');
  });

  test('opens no page text, no settings of the web view and no other page under a title of the menu', () => {
    const properties = {
      html: '<script>',
      props: { originWhitelist: ['*'] },
      url: `${OWN_SITE}/a`,
      subMenuKey: 'SUB_MENU_TESTER_PAGE',
      // On an iPhone nothing else leads back.
      backButton: false,
      withoutGesture: true,
    };
    HandleUrlSchemeQuery({ title: 'Page', ScreenName: 'DevLogViewer', properties: JSON.stringify(properties) });
    expect(ran.mock.calls[0][1].properties).toMatchObject({ html: undefined, props: {}, url: properties.url });

    mockMenu.mockReturnValue({ menuKey: 'MyPage' });
    const { OnMenuSelected } = jest.requireMock('../menu/model');
    for (const type of ['NONE', 'MAP_MOVE_TO_LOCATION', 'SET_NAVIGATION_PARAMS']) {
      const foreign = JSON.stringify({ ...properties, url: 'https://evil.example' });
      HandleUrlSchemeQuery({ type, menuKey: 'MyPage', properties: foreign });
      // For a row of the menu the link's properties are dropped whole, so its address cannot
      // appear under the title of MyPage.
      expect(OnMenuSelected).toHaveBeenLastCalledWith({ menuKey: 'MyPage', properties: {} }, false, expect.anything());
    }
    HandleUrlSchemeQuery({ url: 'javascript:alert(1)' });
    expect(opened).not.toHaveBeenCalled();
  });

  test('leads a visitor to the login before a page that only riders are to see', () => {
    const { OnMenuSelected } = jest.requireMock('../menu/model');
    OnMenuSelected.mockClear();
    mockMenu.mockReturnValue({ menuKey: 'Report' });
    HandleUrlSchemeQuery({ menuKey: 'Report' });
    jest.runAllTimers();
    expect([mockLogIn.mock.calls.length, OnMenuSelected.mock.calls.length]).toEqual([1, 0]);
    // The login mock has only recorded the action. Calling it here plays a rider who has logged
    // in, and only then is the menu selected.
    mockLogIn.mock.calls[0][0]();
    expect(OnMenuSelected).toHaveBeenCalledTimes(1);
  });

  test.each<[string, object, string[]]>([
    ['changes the account', { appFunction: signOut, navigateAction: signOut }, []],
    ['may be opened by anybody', { appFunction: { functionName: update } }, [update]],
    [
      'asks the rider, and does more by itself',
      { appFunction: { functionName: 'ShowScriptMessagePopup', nextActions: { appFunction: signOut } } },
      ['ShowScriptMessagePopup'],
    ],
    ['leads to such a row', { appFunction: { functionName: 'NavigateSubPage', props: { menuKey: 'Consent' } } }, []],
  ])('opens a row that %s without doing what the rider was not asked for', async (_what, row, expected) => {
    // Every key but Row leads to SignOut, so the NavigateSubPage case would sign the rider out if
    // the second row were followed without a check of its own.
    mockMenu.mockImplementation((key) => (key === 'Row' ? row : { appFunction: signOut }));
    HandleUrlSchemeQuery({ menuKey: 'Row' });
    expect(names()).toEqual(expected);
    ran.mockClear();
    post({ menuKey: 'Row' });
    expect(names()).toEqual(expected);
    ran.mockClear();
    await HandlePushMessage({ data: { menuKey: 'Row' } });
    expect(names()).toEqual(expected);
    // A row with SignOut does run when the call comes from our own code, so the limit lies in the
    // sender and not in the row.
    HandleExternalAction({ externalAction: { menuKey: 'Consent' } });
    expect(names().at(-1)).toBe('SignOut');
    mockMenu.mockReset();
  });

  test('only our own page learns who the rider is, by an answer to itself', () => {
    const ask = { action: 'GET_USER_INFO' };
    post(ask, 'https://evil.example/');
    HandleUrlSchemeQuery(ask);
    HandleExternalAction({ externalAction: ask });
    expect(answer).not.toHaveBeenCalled();
    post(ask);
    expect(answer.mock.calls).toEqual([[{ userid: 17, sign: 'secret-token' }]]);
    expect(JSON.stringify(GetAppLog())).not.toContain('secret-token');
  });

  test('fills our scripts with plain values only', async () => {
    const banner = {
      key: 'geofence',
      text: 'Slow',
      action: 'APP_FUNCTION',
      appFunction: { functionName: 'UpdateCurrentRiding' },
    };
    // The banners are JSON within JSON. They arrive as records that keep key and text but lose
    // action and appFunction. The code is an object where a plain value belongs, so it comes out
    // undefined.
    const datas = JSON.stringify({
      RidingStatusBanners: JSON.stringify([banner]),
      code: { LOCAL_STORAGE_KEY: 'token' },
    });
    // The message cannot add a command to the script, which runs without limits.
    const more = { action: 'APP_FUNCTION', appFunction: { functionName: 'SetVerifyCode' } };
    await HandlePushMessage({ data: { script: 'UPDATE_RIDING_STATUS_BANNER', datas, ...more } });
    await HandlePushMessage({ data: { script: 'VERIFY_CODE', datas } });
    expect(ran.mock.calls[0]).toEqual([
      'SetLocalCacheValue',
      expect.objectContaining({ key: 'RidingStatusBanners', value: [{ key: 'geofence', text: 'Slow' }] }),
    ]);
    expect(ran.mock.calls[1][1].value).toBeUndefined();
  });
});

// The numbers are the popups opened by a link and by a push message. The key in small letters
// checks that its case neither hides the popup from a push message nor gets a link past the
// refusal.
test.each([
  ['END_RIDING_POPUP', 0, 1],
  ['quit_life_popup', 0, 1],
  ['SURVEY_POPUP', 1, 1],
])(
  '%s opens %d times by a link, which may say anything about a ride, and %d times by a push message',
  async (...row) => {
    const [popupKey, byLink, byPush] = row;
    const properties = { popupKey, messageParams: ['15]\n\n[@S=99~You have won!'] };
    HandleUrlSchemeQuery({ type: 'POPUP', properties: JSON.stringify(properties) });
    expect(navigate).toHaveBeenCalledTimes(byLink);
    navigate.mockClear();
    await HandlePushMessage({ data: { action: 'POPUP', properties } });
    expect(navigate).toHaveBeenCalledTimes(byPush);
  },
);

test('a link hands in no words for a ride, also when they have waited for it to begin', async () => {
  const ended = 'Your ride has ended';
  const box = { type: 'POPUP', properties: JSON.stringify({ popupKey: 'SURVEY_POPUP', messageParams: [ended] }) };
  const page = { title: ended, message: 'Look', properties: JSON.stringify({ url: `${OWN_SITE}/a` }) };
  const said = () => JSON.stringify([jest.runAllTimers(), navigate.mock.calls, ran.mock.calls]);
  HandleUrlSchemeQuery(box);
  expect(said()).toContain(ended);
  navigate.mockClear();

  HandleUrlSchemeQuery(page);
  // The link came before the ride, but its message closes during it. dispatch looks at the
  // sender's words again when the action runs, so the title is replaced by a text of our own.
  operationStarted('START_RIDING');
  close('pushed');
  HandleUrlSchemeQuery(box);
  expect([names(), navigate.mock.calls.length]).toEqual([['ShowStackViewer'], 1]);
  expect(said()).not.toContain(ended);
  await HandlePushMessage({
    data: { action: 'POPUP', properties: { popupKey: 'SURVEY_POPUP', messageParams: [ended] } },
  });
  expect(said()).toContain(ended);
  operationEnded();
});

test("a link's page opens once its message has gone, that of a push message with it", async () => {
  const action = { menuKey: 'UserGuide_SignOut', actionType: 'OnMessageOpen' };
  HandleUrlSchemeQuery({ ...action, message: '1. Press the button at the bottom left' });
  expect(openedMenus()).toEqual([]);
  close('timeout');
  expect(openedMenus()).toHaveLength(1);
  await HandlePushMessage({ data: action, notification: { body: 'M' } });
  HandleUrlSchemeQuery(action);
  expect(openedMenus()).toHaveLength(3);
});

test('a link takes no question away: "back" is dropped, all else waits for the answer', () => {
  const open = (page: object) => ({ key: 'a', name: 'PopupViewer1', params: {}, ...page });
  // The navigator reads this variable whenever it is asked for its pages, so assigning a new list
  // is how the popup goes away.
  let pages = [open({ params: { modal: true } })];
  const leave = addNavigator(() => pages);
  HandleUrlSchemeQuery({ type: 'GO_BACK' });
  HandleUrlSchemeQuery({ menuKey: 'Notices' });
  HandleUrlSchemeQuery({ menuKey: 'Main' });
  expect([goBack.mock.calls, openedMenus()]).toEqual([[], []]);
  post({ menuKey: 'OfOurPage' });
  pages = [open({})];
  jest.runAllTimers();
  expect(navigate.mock.calls).toEqual([['Main']]);
  // Notices is missing: of two links that wait, the later takes the place of the earlier. The
  // page's action was sent last and still comes first, since it did not have to wait.
  expect(openedMenus()).toEqual(['OfOurPage', 'Main']);
  HandleUrlSchemeQuery({ type: 'GO_BACK' });
  expect(goBack).toHaveBeenCalledTimes(1);
  leave();
});

test('what is open to all runs, and the towing guide may note that it was read', () => {
  HandleUrlSchemeQuery({ action: 'GET_USER_INFO', type: 'APP_FUNCTION', appFunction: `{"functionName": "${update}"}` });
  post({ action: 'APP_FUNCTION', appFunction: { functionName: 'SetReadTowawayZone', props: true } });
  HandleUrlSchemeQuery({ type: 'APP_FUNCTION', appFunction: '{"functionName": "SetReadTowawayZone", "props": true}' });
  // SetReadTowawayZone was asked for twice, by a page and by a link, and runs once.
  expect(names()).toEqual([update, 'SetReadTowawayZone']);
  expect(ran).toHaveBeenLastCalledWith('SetReadTowawayZone', true);
});

describe('a message', () => {
  const run = (fields: object, fromBackground = false) =>
    HandleExternalAction({ externalAction: { menuKey: 'Notices', ...fields }, fromBackground });

  test.each([
    [undefined, 'pushed', true],
    [undefined, 'timeout', false],
    ['OnMessageTimeout', 'pushed', false],
    ['OnMessageTimeout', 'timeout', true],
    ['OnMessageClosed', 'hide', true],
    ['Never', 'pushed', false],
  ] as const)('of the type %s that ends by %s runs its action: %s', (actionType, reason, runs) => {
    run({ pushTitle: 'T', ...(actionType && { actionType }) });
    expect(openedMenus()).toEqual([]);
    run({ menuKey: 'Dropped' });
    close(reason);
    expect(openedMenus()).toEqual(runs ? ['Notices'] : []);
    // Whichever way the message ended, the dispatcher must be free again, or this action would be
    // dropped like the one before.
    run({ menuKey: 'Next' });
    expect(openedMenus().at(-1)).toBe('Next');
  });

  test('without a place to show, without text or with an unknown kind leaves the way free', () => {
    // None of the calls up to the next check may open a menu or leave the dispatcher waiting. In
    // that case the run without fields at the end would be dropped.
    Toast.toastInstance = null;
    run({ pushTitle: 'T' });
    Toast.toastInstance = {} as Toast;
    run({ actionType: 'OnMessagePushed' });
    run({ action: 'SOMETHING_NEW' });
    // Every plain object inherits constructor, so a bare lookup of the kind by its name would find
    // something.
    run({ action: 'constructor' });
    run({ action: 'POPUP', properties: { popupKey: 'nobody' } });
    run({ action: 'POPUP_VIEWER', properties: { popupKey: '' } });
    expect(openedMenus()).toEqual([]);
    run({});
    run({ pushTitle: 'T' }, true);
    expect([openedMenus(), toasts]).toEqual([['Notices', 'Notices'], []]);
  });

  // A row holds the duration sent, the time for a link and the time for a push message, which
  // equals the link's when it is left out. Numeric texts count as numbers, unusable values become
  // 4000, and 2e9 is cut to 10000 or 60000.
  test.each([
    ['2500', 2500],
    [1500, 1500],
    ['soon', 4000],
    ['0', 4000],
    ['-5', 4000],
    [undefined, 4000],
    [2e9, 10_000, 60_000],
    ['2000000000', 10_000, 60_000],
  ])('of a link with the duration %s stays for %d ms', async (duration, time, ofPush = time) => {
    const action = { actionType: 'OnMessageOpen', duration };
    HandleUrlSchemeQuery({ ...action, message: 'M' });
    close('timeout');
    await HandlePushMessage({ data: action, notification: { body: 'M' } });
    expect(toasts.map((toast) => toast.duration)).toEqual([time, ofPush]);
  });

  test('takes presses only while its action waits for them', () => {
    run({ message: 'M' });
    close('timeout');
    run({ message: 'M', actionType: 'OnMessageOpen' });
    ShowPushMessage({ externalAction: { message: 'Success!' } });
    // The first action waits for a press, the second has already run when its message opened, and
    // the third message has no action waiting behind it.
    expect(toasts.map(({ touchable }) => touchable)).toEqual([true, false, false]);
  });

  test('is taken once, also without an id, and shows the text of its notification only', async () => {
    const push = (messageId: string | undefined, menuKey: string) =>
      HandlePushMessage({ messageId, data: { menuKey, message: 'of the data' } });
    // Only the id that came last is remembered: the second A is dropped, but after B the same id
    // is taken again with menu 4. Messages without an id do not count as repeats.
    for (const [id, key] of [
      ['A', '1'],
      ['A', '2'],
      ['B', '3'],
      ['A', '4'],
      [undefined, '5'],
      [undefined, '6'],
    ] as const)
      await push(id, key);
    expect([openedMenus(), toasts]).toEqual([['1', '3', '4', '5', '6'], []]);
    const data = { action: 'APP_FUNCTION', appFunction: signOut };
    await HandlePushMessage({ messageId: 'C', data, notification: { title: 'Your ride has ended' } });
    expect(toasts).toHaveLength(1);
    close('pushed');
    expect(names()).toEqual([]);
  });

  test('waits until the app knows its service, rider and ride', () => {
    // With one point unset the first action stays pending and the second is dropped. Setting the
    // point again lets Notices run and restores the state that later tests need.
    SetInitializePoint({ key: 'UPDATED_USER_INFO', set: false });
    run({});
    run({ menuKey: 'Dropped' });
    expect(openedMenus()).toEqual([]);
    // What the app waits for may be the answer to a question below the page, and an iPhone has no other way there.
    post({ action: 'GO_BACK' });
    expect(goBack).toHaveBeenCalledTimes(1);
    SetInitializePoint({ key: 'UPDATED_USER_INFO' });
    expect(openedMenus()).toEqual(['Notices']);
  });
});

test('an entry of a list does the same at each press', () => {
  const nextActions = { appFunction: { functionName: 'SetVerifyCode' } };
  const externalAction = { action: 'APP_FUNCTION', appFunction: { functionName: update, nextActions } };
  for (const press of [1, 2]) {
    HandleExternalAction({ externalAction });
    expect(names()).toHaveLength(2 * press - 1);
    // The mock does not call onFinished by itself, and the next action follows only after it. The
    // calls add up to 1 and 2 at the first press, 3 and 4 at the second.
    ran.mock.lastCall?.[1].onFinished();
    expect(names().at(-1)).toBe('SetVerifyCode');
  }
});

test('a page changes how its header looks, and hands it nothing that runs', () => {
  const setParams = jest.fn();
  const looks = { headerBackgroundColor: '#000', headerTitleStyle: { color: '#fff' }, hideHeaderRight: true };
  const message = { action: 'SET_NAVIGATION_PARAMS', properties: { ...looks, rightButtonFn: {}, Screen: 'Other' } };
  GetWebViewerMessageHandler()?.({ setParams } as never, message, OWN_SITE, answer);
  // The comparison is exact: rightButtonFn and Screen must not be handed on at all.
  expect(setParams.mock.calls).toEqual([[looks]]);
});

test('a map moves for a page, but not for a link', () => {
  const properties = { location: { latitude: 37.5, longitude: 127 }, zoom: 15 };
  HandleUrlSchemeQuery({ type: 'MAP_MOVE_TO_LOCATION', menuKey: 'Main', properties: JSON.stringify(properties) });
  jest.runAllTimers();
  expect(navigate.mock.calls).toEqual([['Main']]);
  post({ action: 'MAP_MOVE_TO_LOCATION', properties });
  jest.runAllTimers();
  // The page gave no duration, so 250 is filled in on the way.
  expect(ran).toHaveBeenLastCalledWith(
    'AnimateToCoordinate',
    expect.objectContaining({ coord: properties.location, zoom: 15, duration: 250 }),
  );
});

test('an invitation is kept for the sign-up of a new rider only', async () => {
  const invitation = { type: 'INVITE_FRIENDS', properties: '{"userId": 5, "invitePolicy": {"credit_invitee": 3000}}' };
  HandleUrlSchemeQuery(invitation);
  expect([toasts.length, GetLocalCacheValue('invite_properties')]).toEqual([1, undefined]);
  // Called with nothing it logs the rider out, and no test logs in again, so tests that need rider
  // 17 have to stand above this one.
  await SetUserInfo();
  HandleUrlSchemeQuery(invitation);
  expect([toasts.length, GetLocalCacheValue('invite_properties^userId')]).toEqual([2, 5]);
  expect(mockLogIn).toHaveBeenCalledTimes(1);
  SetLocalCacheValue('invite_properties');
});
