import { act, fireEvent, render } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import type { ApiError } from '../../api/errors';
import { SetBuiltInLocalization } from '../../foundation/words/texts';
import { TEXTS } from '../../texts/tables';
import type { DeliverCode, VerifyRequest } from './types';
import { VerifyInputView } from './VerifyInputView';

jest.useFakeTimers();

test('a refusal is read, empties the boxes, and is no new code', () => {
  SetBuiltInLocalization(() => TEXTS);
  const told: unknown[] = [];
  Toast.toastInstance = {} as Toast;
  jest.spyOn(Toast, 'replace').mockImplementation(({ message }) => void told.push(message));
  let refusal: ApiError = { errCode: 7, message: 'Not yours' };
  const screen = render(
    <VerifyInputView
      verifyCodeData={{ expire_second: 60, remaining_count: 3 }}
      verifyCodeFn={({ failed }: VerifyRequest) => failed(refusal)}
      // What a script does that names one function for answers and failures.
      sendVerifyCodeFn={(deliver: DeliverCode) => deliver(refusal)}
    />,
  );
  const input = screen.UNSAFE_getByType(TextInput);
  fireEvent.changeText(input, '9999');
  expect([input.props.value, told.splice(0)]).toEqual(['', ['Not yours']]);

  act(() => jest.advanceTimersByTime(61_000));
  refusal = { errCode: 5, message: 'Too many today' };
  fireEvent.press(screen.getByText('Resend Verifcation Code'));
  expect(told).toEqual(['Too many today']);
  expect(screen.getByText('Verification Timed Out')).toBeVisible();
});
