/*
 * Renders the editable rows and presses them as a rider would, to check that a name field closes
 * and that a typed name is not lost. The first test needs only the list section, while the second
 * goes through the whole screen, the registered commands and the simulated service.
 */
import { act, fireEvent, render } from '@testing-library/react-native';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { newDay, pass, prepareRider, RIDER, serviceWorld } from '../../riding/fixture';
import { RegisterCommandGroups } from '../../script/commands/group';
import { PaymentMethodsManagementFunctions } from '../commands';
import type { PaymentMethodVO } from '../records';
import { EditableRegisteredPaymentMethodListSection } from './EditableRegisteredPaymentMethodListSection';
import { PaymentMethodsManagementScreen } from './PaymentMethodsManagementScreen';

const method: PaymentMethodVO = {
  id: 7,
  title: 'My card',
  description: '',
  vendorCode: 'card',
  vendorImageURL: '',
  createdAt: new Date(0),
};

// The second test switches the edit mode by a command's name, so the commands must be registered
// before it runs.
beforeAll(async () => {
  await prepareRider();
  RegisterCommandGroups(PaymentMethodsManagementFunctions);
});

test('a second press on a row closes its name field, also where the field keeps the focus', () => {
  const screen = render(<EditableRegisteredPaymentMethodListSection editingMode methods={[method]} />);
  // Looked up anew on each call, as the button's state changes between the checks.
  const bin = () => screen.getAllByRole('button').at(-1);
  fireEvent.press(screen.getByText('My card'));
  expect(bin()).toBeDisabled();
  act(() => jest.advanceTimersByTime(1000));
  // With the field open, the title is found as its placeholder. The press starts at the field's
  // parent and no blur is fired, so closing cannot depend on losing the focus.
  fireEvent.press(screen.getByPlaceholderText('My card').parent!);
  expect(screen.getByText('My card')).toBeVisible();
  expect(bin()).toBeEnabled();
});

test('a name that is typed when the rider leaves the edit mode is kept, though phones leave the focus in its field', async () => {
  await newDay();
  const screen = render(<PaymentMethodsManagementScreen />);
  const edit = (editingMode: boolean) =>
    act(async () => {
      ExcuteAppFunction('SetPaymentEditingMode', { editingMode });
      await pass();
    });
  await edit(true);
  fireEvent.press(screen.getByText('Card 5678'));
  fireEvent.changeText(screen.getByPlaceholderText('Card 5678'), 'Blue');
  await edit(false);
  // Read from the service's own state: a name that was merely drawn on the screen would not pass.
  const { methods } = serviceWorld().state.riders.find(({ id }) => id === RIDER)!;
  expect(methods.map(({ title }) => title)).toContain('Blue');
  expect(screen.getByText('Blue')).toBeVisible();
});
