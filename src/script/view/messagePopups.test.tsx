/*
 * Tests script popups from the call to the press of a button, with the viewer replaced by one that
 * draws the popup alone. The fake viewer keeps the drawn page and its options in shared variables,
 * through which press and close act on the popup. Function calls made by scripts end up in
 * world.ran. Fake timers and the HIDE_OTHER_NAVIGATION point settle when a button's function may
 * run, so tests that switch to fake timers switch back at their end.
 */
import { act, fireEvent, render } from '@testing-library/react-native';
import { createElement } from 'react';
import { SetAppInstance, type AppInstance } from '../../../OvRNLibrary/src/common/overlays/appInstance';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { IsValidAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { SetInitializePoint, WaitUntilInitialezed } from '../../foundation/points';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { SetRootNavigation } from '../../navigation/registry';
import { ShowPopupViewer } from '../../navigation/viewers';
import { MessagePopupDatas, MessagePopupTemplates } from '../../script-data/messagePopups';
import { AddDynamicComponents } from '../engine/components';
import { scriptWorld } from '../engine/fixture';
import { UseFunctionSurroundings } from '../engine/functions';
import { appRegistry } from '../engine/registry';
import { askByPopup } from './askByPopup';
import { composePopup } from './composePopup';
import { ShowDynamicComponentPopupView } from './dynamicPages';
import { ShowPopupMessageBox } from './messageBoxes';
import { HideScriptMessagePopup, ShowScriptMessagePopup } from './messagePopups';
import { scriptComponents } from './scriptComponents';

// Jest lifts this call above the imports, so the popup code already gets the fake viewer when it
// loads.
jest.mock('../../navigation/viewers', () => ({ ShowPopupViewer: jest.fn() }));

const world = scriptWorld();
const MessagePopups = {
  ask: {
    scriptKey: 'MessagePopup_Ver_Buttons',
    datas: {
      title: 'End the ride?',
      buttons: [
        { title: 'No' },
        {
          title: 'Yes',
          onButtonPress: {
            ShowIndicator: {},
            appFunction: {
              functionName: 'DoOperation',
              props: { afterPaidFn: { appFunction: { functionName: 'X' }, goMain: false } },
            },
          },
        },
      ],
    },
  },
};

/** One page at a time, as the navigation would draw it. */
let shown: ReturnType<typeof render> | undefined;
let options: AnyRecord = {};
/**
 * Plays the part of the navigation: it takes the page away and then runs the unmount hook, which
 * the fake viewer does not do by itself. Clearing shown first makes a second close find no page.
 */
const close = () => {
  const page = shown;
  shown = undefined;
  act(() => page?.unmount());
  options.componentWillUnmountFn?.();
};

beforeAll(() => {
  AddDynamicComponents(scriptComponents);
  SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { MessagePopupDatas: MessagePopups, MessagePopupTemplates } } });
  // Going back closes the popup too, so both ways out end in the same function.
  SetRootNavigation({ navigate() {}, goBack: close });
  jest.mocked(ShowPopupViewer).mockImplementation((given: AnyRecord) => {
    options = given;
    shown = render(createElement(given.Element, given.properties));
    given.componentDidMountFn();
    return close;
  });
});
// The calls are emptied before each test, so that world.ran[0] is the first call of that test.
beforeEach(() => {
  world.ran = [];
});

const press = (title: string) => fireEvent.press(shown!.getByText(title));

test('one popup for each key; it can show again after it has closed', async () => {
  // Both calls start before either popup is drawn. Only the first gets a closer; the second gets
  // undefined, since its key is already taken.
  const [first, second] = await Promise.all([
    ShowScriptMessagePopup({ messagePopupDataKey: 'ask' }),
    ShowScriptMessagePopup({ messagePopupDataKey: 'ask' }),
  ]);
  expect([typeof first, second]).toEqual(['function', undefined]);
  HideScriptMessagePopup({ messagePopupDataKey: 'other' });
  expect(shown).toBeDefined();
  HideScriptMessagePopup({ messagePopupDataKey: 'ask' });
  expect(shown).toBeUndefined();
  expect(await ShowScriptMessagePopup({ messagePopupDataKey: 'ask' })).toBeDefined();
  close();
  expect(await ShowScriptMessagePopup({ messagePopupDataKey: 'nobody' })).toBeUndefined();
});

test('a button closes first; what it runs waits for the second navigator to go', async () => {
  jest.useFakeTimers();
  const endRide = jest.fn();
  // With the point unset, endRide waits. Pressing "No" takes the popup away, and setting the point
  // must then let endRide run exactly once.
  SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION', set: false });
  WaitUntilInitialezed({ key: 'HIDE_OTHER_NAVIGATION', nextFn: endRide });
  await ShowScriptMessagePopup({ messagePopupDataKey: 'ask' });
  press('No');
  expect(shown).toBeUndefined();
  SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION' });
  expect(endRide).toHaveBeenCalledTimes(1);

  jest.advanceTimersByTime(300);
  SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION', set: false });
  await ShowScriptMessagePopup({ messagePopupDataKey: 'ask', buttonParams: { value: 2 } });
  press('Yes');
  // The popup has gone, but the function has not run: the point is still unset. Setting it on the
  // next line releases the call.
  expect([shown, world.ran]).toEqual([undefined, []]);
  SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION' });
  // The key comes from the second slot of the template and the value from buttonParams. The
  // function inside afterPaidFn must arrive as plain data, not already run.
  expect(world.ran[0].slice(0, 2)).toEqual([
    'DoOperation',
    {
      key: 'secondButton',
      closePopup: true,
      value: 2,
      afterPaidFn: { appFunction: { functionName: 'X' }, goMain: false },
    },
  ]);
  jest.runOnlyPendingTimers();
  jest.useRealTimers();
});

test('an empty button is left out, and a popup with nothing in it does not open', async () => {
  const show = (datas: object) =>
    ShowScriptMessagePopup({ messagePopupData: { scriptKey: 'MessagePopup_Ver_Buttons', datas } });
  // Neither null nor the bare string "OK" is a record, so of the three places only "Fine" becomes
  // a button.
  await show({ title: 'Closed today', buttons: [null, { title: 'Fine' }, 'OK'] });
  expect(shown!.getAllByRole('button')).toHaveLength(1);
  expect(shown!.getByText('Fine')).toBeTruthy();
  close();
  // No content, no buttons, and one empty button: each leaves nothing to draw, and undefined tells
  // the caller so.
  for (const datas of [{}, { buttons: [] }, { buttons: [null] }]) expect(await show(datas)).toBeUndefined();
  expect(await ShowDynamicComponentPopupView({ scripts: [{ component: 'OfNextYear' }] })).toBeUndefined();
  const navigate = jest.fn();
  // A colour is not something to say, so the box must not reach the navigator.
  ShowPopupMessageBox({ navigate, goBack() {} }, { rightButtonColor: 'red' });
  expect(navigate).not.toHaveBeenCalled();
});

test('a button keeps the app busy only for a command that the app has', async () => {
  const app: AppInstance = {};
  SetAppInstance(app);
  SetAppFunction('Known', () => {});
  jest.useFakeTimers();
  // Shows a popup with one button, presses it and tells whether the indicator is on 300 ms later.
  // The indicator is hidden again before returning, so that one case does not colour the next.
  const isBusyAfter = async (onButtonPress: object) => {
    const datas = {
      title: 'Ready?',
      buttons: [{ title: 'Go', onButtonPress: { ShowIndicator: {}, ...onButtonPress } }],
    };
    await ShowScriptMessagePopup({ messagePopupData: { scriptKey: 'MessagePopup_Ver_Buttons', datas } });
    press('Go');
    jest.advanceTimersByTime(300);
    const busy = app.showIndicator === true;
    HideIndicator();
    return busy;
  };
  // All three buttons ask for the indicator. Only the one whose function is registered may turn it
  // on, as otherwise nothing would run that could end the wait.
  expect(await isBusyAfter({ appFunction: { functionName: 'Known' } })).toBe(true);
  expect(await isBusyAfter({ appFunction: { functionName: 'OfNextYear' } })).toBe(false);
  expect(await isBusyAfter({})).toBe(false);
  jest.useRealTimers();
  SetAppInstance(undefined);
});

test('the template has the order and the number of buttons, and neither side is changed', () => {
  // A snapshot as text, since comparing the objects with themselves would not show a change made
  // in place.
  const before = JSON.stringify([MessagePopupDatas, MessagePopupTemplates]);
  // The template has two slots, so the third button "C" is dropped. The text takes "amount" as its
  // key from messageKey, while the title keeps the default "title".
  const popup = composePopup(MessagePopupTemplates.MessagePopup_Hor_Buttons, {
    title: 'T',
    message: 'M',
    messageKey: 'amount',
    buttons: [{ title: 'A' }, { title: 'B', style: { flex: 2 } }, { title: 'C' }],
  });
  expect(
    [...popup.nodes, popup.buttons!].map((node) =>
      (node.children as AnyRecord[]).map(({ component, key }) => [component, key]),
    ),
  ).toEqual([
    [['Text', 'title']],
    [['Text', 'amount']],
    [
      ['Button', 'firstButton'],
      ['Button', 'secondButton'],
    ],
  ]);
  const buttons = popup.buttons!.children as AnyRecord[];
  // In a row each button gets flex 1 unless its own style says otherwise, as "B" does with 2. The
  // gap of 12 goes after each button but the last.
  expect(buttons.map(({ style }) => style)).toEqual([
    { flex: 1, height: 56, marginRight: 12 },
    { flex: 2, height: 56, marginRight: 0 },
  ]);
  expect(JSON.stringify([MessagePopupDatas, MessagePopupTemplates])).toBe(before);
});

test.each<[string, () => void, unknown[]]>([
  ['a button with a function', () => press('Yes'), ['waits', 'DoOperation']],
  ['a button without one', () => press('No'), [undefined, undefined]],
  ['another flow', close, [undefined, undefined]],
])(
  'whoever asks by a popup hears at once that nobody will answer, else what was chosen: %s',
  async (_, leave, heard) => {
    jest.useFakeTimers();
    // The real registry takes the place of the test world here, so that the script reaches the
    // function which askByPopup has registered. The scriptWorld call at the end sets the test
    // surroundings up again.
    UseFunctionSurroundings({ registry: appRegistry, logAction() {} });
    SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION', set: false });
    const answer = askByPopup(['DoOperation'], { messagePopupDataKey: 'ask' });
    await jest.advanceTimersByTimeAsync(300);
    leave();
    await jest.advanceTimersByTimeAsync(300);
    // The answer stands first in the race, so it wins if it has already settled; otherwise "waits"
    // does. For "Yes" that gives "waits" now and "DoOperation" once the point is set.
    const atOnce = await Promise.race([answer, Promise.resolve('waits')]);
    SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION' });
    expect([atOnce, await answer]).toEqual(heard);
    // After the answer the name must be free again, or a later script would still reach this
    // question.
    expect(IsValidAppFunction('DoOperation')).toBe(false);
    jest.useRealTimers();
    scriptWorld();
  },
);
