import { act, fireEvent, render } from '@testing-library/react-native';
import { RegisterCommandGroups } from '../../script/commands/group';
import { scriptWorld } from '../../script/engine/fixture';
import { PaymentMethodsManagementFunctions } from '../commands';
import type { PaymentMethodVO } from '../records';
import { EditableRegisteredPaymentMethodListSection } from './EditableRegisteredPaymentMethodListSection';

const method: PaymentMethodVO = {
  id: 7,
  title: 'My card',
  description: '',
  vendorCode: 'card',
  vendorImageURL: '',
  createdAt: new Date(0),
};

jest.useFakeTimers();

test('a second press on a row closes its name field, also where the field keeps the focus', () => {
  scriptWorld();
  RegisterCommandGroups(PaymentMethodsManagementFunctions);
  const screen = render(<EditableRegisteredPaymentMethodListSection editingMode methods={[method]} />);
  const bin = () => screen.getAllByRole('button').at(-1);
  fireEvent.press(screen.getByText('My card'));
  expect(bin()).toBeDisabled();
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByPlaceholderText('My card').parent!);
  expect(screen.getByText('My card')).toBeVisible();
  expect(bin()).toBeEnabled();
});
