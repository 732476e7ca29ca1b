import { act, render } from '@testing-library/react-native';
import { SetAppFunction } from '../../foundation/appFunctions';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { HoldUserDataStore, UserDataStore } from '../../foundation/user/store';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import { TEXTS } from '../../texts/tables';
import { ParkingPhotoCamera } from './ParkingPhotoCamera';

const hold = (value: number) => {
  const store = new UserDataStore();
  store.loadDataStore({ user_id: 17, available_deposit: { value, display_value: `${value}C` } });
  HoldUserDataStore(store);
};

test.each([
  ['a debt', -1800, 'You have balance due'],
  ['none', 1500, 'Paid'],
])('payment is spoken of only once the account is known: %s', async (_which, value, heading) => {
  SetBuiltInLocalization(() => TEXTS);
  SetScriptDocument({ POPUP_VIEWS: { parking_photo_popup: { title: { riding_finished: 'Paid' } } } });
  let answer = (_account: unknown) => {};
  SetAppFunction('GetAccountInfo', ({ onFinished }) => (answer = onFinished));
  hold(0);
  const screen = render(<ParkingPhotoCamera />);
  const headings = () => screen.queryAllByText(/^(Paid|You have balance due)$/).map((text) => text.props.children);
  await act(async () => answer({ errCode: 10001 }));
  expect(headings()).toEqual([]);
  hold(value);
  await act(async () => answer({ user_id: 17 }));
  expect(headings()).toEqual([heading]);
});
