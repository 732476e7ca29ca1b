import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Component, useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import * as tooltips from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { registerWhileMounted } from '../../foundation/appFunctions';
import type { AnyRecord } from '../../foundation/values';
import { StartScriptEngine } from '../../script/start';
import { GetFieldValue, ResetFieldValue } from '../protocol';
import { DropdownMenuField } from './DropdownMenuField';
import { SliderSelectButton } from './SliderSelectButton';
import { SwitchField } from './SwitchField';

/** Stands for the screen that shows the form. */
class Options extends Component<{ children?: ReactNode }> {
  static componentName = 'Options';
}
const parent = new Options({});
const valueOf = (key: string) => GetFieldValue(parent, key);

const entries = [
  { id: 'a', title: 'A', price: '1' },
  { id: 'b', title: 'B', price: '2' },
];

/** The values that the form has heard of. */
let reported: unknown[] = [];

beforeAll(() => {
  jest.useFakeTimers();
  StartScriptEngine();
  registerWhileMounted('ValidateInput_Options', ({ target }) => reported.push(target.value?.id));
});
beforeEach(() => {
  reported = [];
});

const textOf = (element: ReactTestInstance) => within(element).getByText(/./).props.children;
const settle = () => act(() => jest.advanceTimersByTimeAsync(300));

test('a switch goes back unless the change is allowed in so many words', async () => {
  for (const [answer, value, reports] of [
    [() => true, 'b', ['b']],
    [async () => true, 'b', ['b']],
    [() => false, 'a', ['b', 'a']],
    [() => 'yes', 'a', ['b', 'a']],
    [() => undefined, 'a', ['b', 'a']],
    [() => Promise.reject(new Error('no network')), 'a', ['b', 'a']],
  ] as const) {
    reported = [];
    const { unmount } = render(
      <SwitchField
        parent={parent}
        fieldKey="mode"
        selector={{ data: entries, selected_id: 'a' }}
        willChange={answer}
      />,
    );
    fireEvent.press(screen.getByRole('switch'));
    await settle();
    expect([valueOf('mode').id, reported]).toEqual([value, reports]);
    expect(screen.getByRole('switch', { checked: value === 'b' })).toBeTruthy();
    unmount();
  }
});

test('a segmented selector shows what belongs to the chosen entry, and nothing after a reset', async () => {
  const field = { fieldKey: 'plan', fieldTitle: 'Plan', detailText: { key: 'price' }, selector: { datas: entries } };
  render(<SliderSelectButton parent={parent} {...field} />);
  const chosen = () => screen.queryAllByRole('radio', { checked: true }).length;
  expect([valueOf('plan'), chosen()]).toEqual(['', 0]);
  fireEvent.press(screen.getByRole('radio', { name: 'B' }));
  expect([valueOf('plan').id, chosen(), screen.getByText('2') !== null, reported]).toEqual(['b', 1, true, ['b']]);
  act(() => ResetFieldValue(parent, 'plan'));
  expect([valueOf('plan'), chosen(), screen.queryByText('2')]).toEqual(['', 0, null]);
});

/** Draws what a field asks to show below itself. */
function TooltipLayer() {
  const [tooltip, setTooltip] = useState<AnyRecord>();
  useEffect(() => {
    jest.spyOn(tooltips, 'ShowTooltip').mockImplementation(setTooltip);
    jest.spyOn(tooltips, 'HideTooltip').mockImplementation(() => setTooltip(undefined) as never);
    return () => void jest.restoreAllMocks();
  }, []);
  const close = () => {
    setTooltip(undefined);
    tooltip?.onClose();
  };
  return (
    <>
      <Text onPress={close}>Beside it</Text>
      {tooltip?.child}
    </>
  );
}

test('a dropdown keeps its choice while the list is loaded anew, and opens with the old list when that fails', async () => {
  const onOptionSelected = jest.fn();
  const getOptionDatas = jest.fn();
  render(
    <>
      <DropdownMenuField
        parent={parent}
        fieldKey="coupon"
        fieldTitle="Coupon"
        valueTextKey="title"
        selector={{ data: entries, selected_id: 'b' }}
        getOptionDatas={getOptionDatas}
        onOptionSelected={onOptionSelected}
      />
      <TooltipLayer />
    </>,
  );
  const openList = async () => {
    fireEvent.press(screen.getByText('Coupon'));
    await act(() => jest.advanceTimersByTimeAsync(15_000));
    return screen.getAllByRole('button').slice(1).map(textOf);
  };

  getOptionDatas.mockReturnValue(new Promise(() => {}));
  expect(await openList()).toEqual(['A', 'B']);
  fireEvent.press(screen.getByText('Beside it'));
  expect(onOptionSelected.mock.calls).toEqual([[]]);

  getOptionDatas.mockResolvedValue([{ id: 'c', title: 'C' }, ...entries]);
  expect([await openList(), valueOf('coupon').id]).toEqual([['C', 'A', 'B'], 'b']);
  fireEvent.press(screen.getByText('C'));
  expect([valueOf('coupon').id, reported, onOptionSelected.mock.calls.slice(1)]).toEqual([
    'c',
    ['c'],
    [[{ data: { id: 'c', title: 'C' }, index: 0 }]],
  ]);
});
