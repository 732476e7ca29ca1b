/*
 * Checks how commands run by name, how a navigate action loads data and opens a screen, and which
 * calls from outside get that far. The commands are recorders, so a test reads from their calls
 * what ran, in which order and with which props. Calls from inside go straight to the app-function
 * table; those from outside first pass an OutsideRegistry made for their sender. Registered
 * commands, screens, reached points and the ride state outlive a single test.
 */
import { SetAppInstance, type AppInstance } from '../../../OvRNLibrary/src/common/overlays/appInstance';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { ExcuteAppFunction, SetAppFunction, SetAppFunctionRunner } from '../../foundation/appFunctions';
import { SetInitializePoint, WaitUntilInitialezed } from '../../foundation/points';
import { SetRootNavigation } from '../../navigation/registry';
import { operationEnded, operationStarted } from '../../foundation/rideStore';
import { AddDynamicComponents } from './components';
import { scriptWorld } from './fixture';
import { UseFunctionSurroundings } from './functions';
import { OutsideRegistry } from './outside';
import { appRegistry, ExcuteNavigateAction, runAppFunction } from './registry';
import type { Sender } from './sender';

// Follow-ups wait on timers, even those without a delay, so a test has to move the clock before it
// looks for them.
jest.useFakeTimers();

const ran = jest.fn();
/**
 * Registers a command that records its call and answers at once, both through onFinished and as
 * its return value. The onFinished it finds in a record of props is the one runAppFunction put
 * there, so calling it is what sets off the follow-up and the caller's own callback.
 */
const command = (name: string, result?: unknown) =>
  SetAppFunction(name, (props: any) => {
    ran(name, props);
    props?.onFinished?.(result);
    return result;
  });

beforeAll(() => {
  scriptWorld();
  UseFunctionSurroundings({ registry: appRegistry, logAction: () => {} });
  SetAppFunctionRunner(runAppFunction);
  // ExcuteNavigateAction does nothing without a navigation, so an empty one stands ready for the
  // whole run.
  SetRootNavigation({ navigate() {}, goBack() {} });
});
// Forgets the calls but not the commands; a test that needs another answer registers the name
// again.
beforeEach(() => ran.mockClear());
const names = () => ran.mock.calls.map(([name]) => name);

test('an unknown name runs only failedFn, else nextFn', () => {
  const failedFn = jest.fn();
  const nextFn = jest.fn();
  ExcuteAppFunction('Nobody', { failedFn, nextFn });
  expect([failedFn.mock.calls, nextFn.mock.calls]).toEqual([[[]], []]);
  ExcuteAppFunction('Nobody', { nextFn });
  expect(nextFn.mock.calls).toEqual([[]]);
});

// Both calls share one nextActions record, which counts as used up after the first, so Then runs
// once for two Asks. The caller's callback still hears each result. False must not be taken for a
// missing answer.
test('a result runs the follow-up once and reaches the caller, also when it is false', () => {
  command('Ask', false);
  command('Then');
  const nextActions = { delay: 500, appFunction: { functionName: 'Then', props: { a: 1 } } };
  const onFinished = jest.fn();
  expect(ExcuteAppFunction('Ask', { onFinished }, nextActions)).toBe(false);
  ExcuteAppFunction('Ask', { onFinished }, nextActions);
  expect(onFinished.mock.calls).toEqual([[false], [false]]);
  jest.advanceTimersByTime(499);
  expect(names()).toEqual(['Ask', 'Ask']);
  jest.advanceTimersByTime(1);
  expect(names()).toEqual(['Ask', 'Ask', 'Then']);
});

test('a navigate action that opens nothing leaves the app free', () => {
  const app: AppInstance = {};
  SetAppInstance(app);
  command('Fail', { errCode: 5 });
  command('Open');
  const props = { ShowIndicator: {} };
  // Reads the busy flag before clearing it for the next case. The directive in the props raises
  // the busy layer while they are being prepared, before it is known whether anything will open.
  // So an unknown command or a failed loader has to take it down again, or the rider would stay
  // locked out.
  const busyAfter = (navigateAction: object) => {
    ExcuteNavigateAction({ navigateAction });
    const busy = app.showIndicator;
    HideIndicator();
    return busy;
  };
  expect(busyAfter({ functionName: 'Open', props })).toBe(true);
  expect(busyAfter({ functionName: 'OfNextYear', props })).toBe(false);
  expect(busyAfter({ functionName: 'Open', props, dataLoadingFunction: { functionName: 'Fail' } })).toBe(false);
  SetAppInstance(undefined);
});

test('a follow-up reads the result', () => {
  command('Load', { order: { id: 7 } });
  command('Show');
  // The path order^id is followed into the result of Load, { order: { id: 7 } }, so Show receives
  // 7.
  ExcuteAppFunction(
    'Load',
    {},
    { appFunction: { functionName: 'Show', props: { id: { TARGET_DATA_KEY: 'order^id' } } } },
  );
  jest.runAllTimers();
  expect(ran).toHaveBeenLastCalledWith('Show', expect.objectContaining({ id: 7 }));
});

test('a navigate action opens its screen with the loaded data, or tells why not', () => {
  const Screen = () => null;
  AddDynamicComponents({ Coupons: Screen });
  command('Open');
  command('Load', [1]);
  const shown = jest.spyOn(Toast, 'show').mockImplementation(() => {});
  const open = { functionName: 'Open', props: { Screen: 'Coupons', properties: { a: 1 } } };

  ExcuteNavigateAction({ navigateAction: { ...open, dataLoadingFunction: { functionName: 'Load' } } });
  expect(ran).toHaveBeenLastCalledWith('Open', expect.objectContaining({ Screen, properties: { data: [1], a: 1 } }));

  const failedFn = jest.fn();
  // An answer with an errCode counts as a failure: Open must not run, and the rider gets one toast
  // and the caller one failedFn.
  command('Load', { errCode: 5, message: 'Closed' });
  ran.mockClear();
  ExcuteNavigateAction({
    navigateAction: { ...open, props: { ...open.props, failedFn }, dataLoadingFunction: { functionName: 'Load' } },
  });
  expect([names(), failedFn.mock.calls.length, shown.mock.calls.length]).toEqual([['Load'], 1, 1]);

  // This action has no loader. The Load in the list below is left from the failed opening above,
  // and only Open comes from reaching READY. Once the point is reached, the same action answers
  // undefined, so its button shows no spinner.
  const waiting = { navigateAction: { ...open, initializePointKey: 'READY' } };
  expect(ExcuteNavigateAction(waiting)).toEqual({ buttonKey: 'READY', showIndicator: true });
  SetInitializePoint({ key: 'READY' });
  expect(names()).toEqual(['Load', 'Open']);
  expect(ExcuteNavigateAction(waiting)).toBeUndefined();
});

describe('calls from outside', () => {
  const outside = OutsideRegistry('push');
  // All of these exist, so a refusal below cannot come from a name that is merely unknown.
  beforeAll(() =>
    [
      'SignOut',
      'UpdateCurrentRiding',
      'SetLocalCacheValue',
      'NavigationGo',
      'ShowStackViewer',
      'SetReadTowawayZone',
      'ShowScriptMessagePopup',
      'HideScriptMessagePopup',
      'NavigateQRScanView',
    ].forEach((name) => command(name)),
  );

  // The refused part sits in a different place from row to row: the name itself, a props helper, a
  // follow-up, a nested action, JSON text, or a key chosen by language or read from storage. One
  // such part refuses the whole call, even where the command itself is allowed.
  test.each<[string, any?, any?]>([
    ['SignOut'],
    ['SetReadTowawayZone'],
    ['UpdateCurrentRiding', { GetPropsName: 'SignOut' }],
    ['UpdateCurrentRiding', {}, { appFunction: { functionName: 'SignOut' } }],
    ['UpdateCurrentRiding', { a: [{ navigateAction: { functionName: 'SignOut' } }] }],
    ['UpdateCurrentRiding', { a: { functionString: 'return value' } }],
    ['UpdateCurrentRiding', { a: { targetFunction: { functionName: 'UpdateCurrentRiding' } } }],
    ['SetLocalCacheValue', { key: 'curOrderId', value: 1 }],
    ['SetLocalCacheValue', { key: { SELECT_LOCALE: { EN: 'curOrderId' } } }],
    ['NavigationGo', { screenName: 'Main' }],
    ['ShowStackViewer', { Screen: 'DevLogViewer' }],
    ['ShowScriptMessagePopup', { messagePopupDataKey: 'needUpdate' }],
    ['HideScriptMessagePopup', { messagePopupDataKey: 'needUpdate' }],
    ['ShowScriptMessagePopup', { messagePopupData: { scriptKey: 'MessagePopup_Hor_Buttons^title', datas: {} } }],
    ['ShowStackViewer', { Screen: 'WebViewer', properties: { url: 'javascript:alert(1)' } }],
    ['UpdateCurrentRiding', { a: '{"functionName": "SignOut"}' }],
    ['UpdateCurrentRiding', { a: { externalAction: { appFunction: { functionName: 'SignOut' } } } }],
    ['NavigateQRScanView', { navigateAction: { functionName: 'NavigationGo', props: { screenName: 'Main' } } }],
    ['UpdateCurrentRiding', { a: { appFunction: { LOCAL_STORAGE_KEY: 'SCRIPT_DATA^leave^appFunction' } } }],
  ])('%s %j is refused like an unknown name', (name, props = {}, nextActions) => {
    const failedFn = jest.fn();
    outside.ExcuteAppFunction(name, { ...props, failedFn }, nextActions);
    // Lets a delayed follow-up come out too, so that an empty list means nothing ran at all.
    jest.runAllTimers();
    expect([names(), failedFn.mock.calls.length]).toEqual([[], 1]);
  });

  test('nobody outside takes the place of whoever waits for the start-up', () => {
    const starts = jest.fn();
    // The app itself waits for STARTED first. Both actions from outside name the same key, yet its
    // callback must still run once. The first action has no functionName and opens nothing, so
    // NavigationGo appears once.
    WaitUntilInitialezed({ key: 'STARTED', nextFn: starts });
    const navigateAction = { initializePointKey: 'STARTED', props: { screenName: 'MapScreen' } };
    outside.ExcuteNavigateAction({ navigateAction });
    outside.ExcuteNavigateAction({ navigateAction: { ...navigateAction, functionName: 'NavigationGo' } });
    SetInitializePoint({ key: 'STARTED' });
    expect([starts.mock.calls.length, names()]).toEqual([1, ['NavigationGo']]);
  });

  test('what they let follow comes while the rider still knows what he has opened', () => {
    const popup = { messagePopupDataKey: 'noRidingRegion' };
    // Ten minutes are asked for, but the follow-up must have run within five seconds.
    const later = { appFunction: { functionName: 'ShowScriptMessagePopup', props: popup }, delay: 600_000 };
    outside.ExcuteAppFunction('UpdateCurrentRiding', {}, later);
    jest.advanceTimersByTime(5000);
    expect(names()).toEqual(['UpdateCurrentRiding', 'ShowScriptMessagePopup']);
  });

  test('what is open keeps only what a stranger may ask for', () => {
    outside.ExcuteAppFunction('ShowStackViewer', {
      Screen: 'WebViewer',
      title: { SELECT_LOCALE: { EN: 'News' } },
      properties: { url: 'https://a.kr', html: '<b>', props: { incognito: false }, useToken: true },
    });
    expect(ran.mock.calls[0][1]).toMatchObject({ title: 'News' });
    // An exact comparison, so html and the inner props must be gone and not just ignored.
    expect(ran.mock.calls[0][1].properties).toEqual({ url: 'https://a.kr', useToken: true });

    outside.ExcuteAppFunction('SetLocalCacheValue', {
      key: 'RidingStatusBanners',
      value: [{ key: 'geofence', text: 'Slow', action: 'APP_FUNCTION' }],
    });
    expect(ran.mock.calls[1][1].value).toEqual([{ key: 'geofence', text: 'Slow' }]);

    outside.ExcuteNavigateAction({
      navigateAction: { functionName: 'NavigationGo', props: { screenName: 'MapScreen', ShowIndicator: {} } },
    });
    expect(ran.mock.calls.pop()[1]).toMatchObject({ screenName: 'MapScreen', params: {} });

    // A bare value has no place for callbacks and reaches the command unchanged.
    OutsideRegistry('page').ExcuteAppFunction('SetReadTowawayZone', true);
    expect(ran).toHaveBeenLastCalledWith('SetReadTowawayZone', true);
  });

  const partnerPage = { Screen: 'WebViewer', properties: { url: 'https://partner.example' } };
  const datas = {
    title: 'Hi',
    image: { source: { uri: 'https://a.kr/coupon.png' } },
    child: { component: 'View' },
    buttons: [
      { title: 'Later', buttonStyleType: 'no_outline' },
      {
        title: 'Take it',
        onButtonPress: { navigateAction: { functionName: 'ShowStackViewer', props: partnerPage } },
      },
    ],
  };
  // Gives back the popup data that reached the command, or undefined if the call was refused. It
  // clears the earlier calls, so the popup is call 0 and whatever its buttons start comes after
  // it.
  const show = (sender: Sender, content: object) => {
    ran.mockClear();
    OutsideRegistry(sender).ExcuteAppFunction('ShowScriptMessagePopup', {
      messagePopupData: { scriptKey: 'MessagePopup_Hor_Buttons', script: {}, datas: content },
    });
    return ran.mock.calls[0]?.[1].messagePopupData;
  };
  const press = (button: { onButtonPress?: () => void }) => {
    button.onButtonPress?.();
    jest.runAllTimers();
  };

  test('the operator writes a whole popup, and its buttons lead to partners', () => {
    const popup = show('push', datas);
    expect(popup).toEqual({
      scriptKey: 'MessagePopup_Hor_Buttons',
      datas: {
        title: 'Hi',
        image: datas.image,
        buttons: [datas.buttons[0], expect.objectContaining({ title: 'Take it' })],
      },
    });
    // The press runs a navigate action, which gives up on a screen that is not known.
    AddDynamicComponents({ WebViewer: () => null });
    press(popup.datas.buttons[1]);
    expect(ran.mock.calls[1][1].properties).toMatchObject(partnerPage.properties);
    // Without a button that closes it the rider could never leave it.
    const open = { title: 'Look', closePopup: false };
    // One button is sent and two arrive, since one that closes the popup is added.
    expect(show('push', { title: 'Hi', buttons: [open] }).datas.buttons).toHaveLength(2);
  });

  test("a stranger's popup can be left, loses no button, leads to no page but ours and says nothing during a ride", () => {
    const popup = show('link', datas);
    expect(popup).toMatchObject({ scriptKey: 'MessagePopup_Ver_Buttons', datas: { title: 'Hi' } });
    expect(popup.datas.image).toBeUndefined();
    // The added button comes first. Both sent ones stay, but with their titles only: the style and
    // the way to the partner are gone.
    expect(popup.datas.buttons.slice(1)).toEqual([{ title: 'Later' }, { title: 'Take it' }]);

    const another = { functionName: 'ShowScriptMessagePopup', props: { messagePopupData: { ...popup, datas } } };
    const words = { title: 'Hi', buttons: [{ title: 'More', onButtonPress: { appFunction: another } }] };
    const opened = show('link', words).datas.buttons[1];
    press(opened);
    expect(names()).toHaveLength(2);
    operationStarted('START_RIDING');
    press(opened);
    // The count is taken before show clears the calls. It is still 2, the popup and the one opened
    // by the first press, so the press during the ride added nothing.
    expect([names().length, show('link', words)]).toEqual([2, undefined]);
    // The ride state is shared, so it is ended here for whatever runs next.
    operationEnded();
  });
});
