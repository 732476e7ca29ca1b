import { render } from '@testing-library/react-native';
import { HoldUserDataStore, UserDataStore } from '../../foundation/user/store';
import { SetUserInfo } from '../../foundation/user/login';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import { LOCAL_LOCALIZATION } from '../../script-data/localization';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';
import { takePoints } from './celebration';
import { RidingItemView } from './RidingItemView';

jest.mock('../../script/view/messageBoxes', () => ({ ShowPopupMessageBox: jest.fn() }));
jest.useFakeTimers();

const table = [
  { level: 'white', points_required: 0 },
  { level: 'green', points_required: 1000 },
];

async function riderWith(eco_point: number, level: string): Promise<UserDataStore> {
  await Promise.all([SetUserInfo(17, 'token'), jest.advanceTimersByTimeAsync(100)]);
  const store = new UserDataStore();
  store.initDataStore({ user_id: 17, membership: { eco_point, level, table } });
  HoldUserDataStore(store);
  return store;
}

test.each([
  ['white', 'white', 1],
  ['white', 'green', 1],
  ['green', 'green', 0],
])('from level %s, where the account already says %s', async (before, known, boxes) => {
  await riderWith(known === 'green' ? 1050 : 950, known);
  jest.mocked(ShowPopupMessageBox).mockClear();
  takePoints({ eco_point: 1050, level: 'green' }, before, () => {});
  expect(ShowPopupMessageBox).toHaveBeenCalledTimes(boxes);
});

test('whoever leaves the receipt at once finds his new points at home', async () => {
  SetBuiltInLocalization(() => LOCAL_LOCALIZATION);
  const { membership } = await riderWith(1050, 'green');
  render(<RidingItemView order={{ membership: { eco_point: 1100, level: 'green' } }} showHomeButton />).unmount();
  jest.advanceTimersByTime(1000);
  expect(membership.eco_point).toBe(1100);
});
