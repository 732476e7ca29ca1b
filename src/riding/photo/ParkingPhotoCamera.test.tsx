import { act, fireEvent, render } from '@testing-library/react-native';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { SetAppFunction } from '../../foundation/appFunctions';
import { SetAppState, SetCheckAppStateBackground } from '../../foundation/appState';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { HoldUserDataStore, UserDataStore } from '../../foundation/user/store';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import { device } from '../../platform/device';
import type { PhotoCameraProps } from '../../platform/photoCamera/types';
import { OWN_TEXTS } from '../../texts/own';
import { TEXTS } from '../../texts/tables';
import { ParkingPhotoCamera } from './ParkingPhotoCamera';

jest.mock('../../platform/permissions', () => ({ permissions: { check: async () => 'granted' } }));
const mockTake = jest.fn();
jest.mock('../../platform/photoCamera', () => ({
  PhotoCamera({ ref, onReady }: PhotoCameraProps) {
    Object.assign(ref!, { current: { takePhoto: mockTake } });
    onReady?.();
    return null;
  },
}));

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

test('a ride that ends while the control centre is pulled down has its camera afterwards, and a full phone tells so', async () => {
  SetBuiltInLocalization(
    () => TEXTS,
    () => OWN_TEXTS,
  );
  const told = jest.spyOn(Toast, 'replace').mockImplementation(() => {});
  jest.replaceProperty(device, 'isEmulator', false);
  SetCheckAppStateBackground(true);
  SetAppState('inactive');
  const taken = jest.fn();
  const screen = render(<ParkingPhotoCamera onCapturedImageFn={taken} />);
  await act(async () => SetAppState('active'));
  mockTake.mockRejectedValue(new Error('No space left on device'));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Take Photo' })));
  expect(mockTake).toHaveBeenCalledTimes(1);
  expect(taken).toHaveBeenCalledWith(null, null);
  expect(told.mock.calls).toMatchObject([[{ message: expect.stringContaining('not sent') }]]);
});
