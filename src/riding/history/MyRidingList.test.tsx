import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { AnyRecord } from '../../foundation/values';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import { SetRootNavigation } from '../../navigation/registry';
import { LOCAL_LOCALIZATION } from '../../script-data/localization';
import * as commands from '../commands';
import { MyRidingList } from './MyRidingList';
import { RidingItemView } from './RidingItemView';

jest.mock('../commands', () => ({ GetMyRidingList: jest.fn() }));

const page = (current_page: number, vehicle: string) => ({
  data: [{ id: 10 - current_page, scooter_number: vehicle }],
  pagination: { total: 3, total_page: 3, current_page },
});

test('a ride with the vehicle is found on a later page; a page that was lost is no empty history', () => {
  SetBuiltInLocalization(() => LOCAL_LOCALIZATION);
  const requests: AnyRecord[] = [];
  jest.mocked(commands.GetMyRidingList).mockImplementation((request = {}) => void requests.push(request));
  const answer = (given: unknown) => void act(() => requests.at(-1)?.onFinished(given));
  const rides = () => screen.queryAllByRole('button').length;

  render(<MyRidingList data={page(1, '100002')} scooter_number="123456" />);
  answer(page(2, '100002'));
  answer(page(3, '123456'));
  expect([requests.map((request) => request.page), rides()]).toEqual([[2, 3], 1]);
  screen.unmount();

  render(<MyRidingList data={page(1, '100002')} scooter_number="123456" />);
  answer({ errCode: 10001 });
  expect([requests.length, rides(), screen.queryByText(/network/i) !== null]).toEqual([3, 0, true]);
});

test('a damaged line of the bill is missing from the receipt, and nothing else', () => {
  SetBuiltInLocalization(() => LOCAL_LOCALIZATION);
  const line = (title: string, parts: unknown[] = []) => ({ title, amount: null, sub_details: parts });
  const order: AnyRecord = {
    order_details: [null, line('Unlock', [null, line('Care')])],
    pay_details: ['x', line('Card')],
  };
  render(<RidingItemView order={order} />);
  const shown = ['Unlock', '└ Care', 'Card'].map((text) => screen.queryAllByText(text).length);
  expect(shown).toEqual([1, 1, 1]);
});

test('a receipt leads home also where the service sends no button for that', () => {
  SetBuiltInLocalization(() => LOCAL_LOCALIZATION);
  const home = jest.fn();
  SetRootNavigation({ navigate: home, goBack() {} });
  render(<RidingItemView order={{}} showHomeButton />);
  fireEvent.press(screen.getByText('Home'));
  expect(home.mock.calls).toEqual([['Main']]);
});
