import { HoldUserDataStore, UserDataStore } from '../../foundation/user/store';
import { SetUserInfo } from '../../foundation/user/login';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';
import { takePoints } from './celebration';

jest.mock('../../script/view/messageBoxes', () => ({ ShowPopupMessageBox: jest.fn() }));
jest.useFakeTimers();

const table = [
  { level: 'white', points_required: 0 },
  { level: 'green', points_required: 1000 },
];

test.each([
  ['white', 'white', 1],
  ['white', 'green', 1],
  ['green', 'green', 0],
])('from level %s, where the account already says %s', async (before, known, boxes) => {
  await Promise.all([SetUserInfo(17, 'token'), jest.advanceTimersByTimeAsync(100)]);
  const store = new UserDataStore();
  store.initDataStore({ user_id: 17, membership: { eco_point: known === 'green' ? 1050 : 950, level: known, table } });
  HoldUserDataStore(store);
  jest.mocked(ShowPopupMessageBox).mockClear();
  takePoints({ eco_point: 1050, level: 'green' }, before, () => {});
  expect(ShowPopupMessageBox).toHaveBeenCalledTimes(boxes);
});
