import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { OvTextHolderInput, type OvTextHolderInputProps } from './OvTextHolderInput';

const numeric = { textInputProps: { keyboardType: 'numeric' } } as const;
const PHONE = { ...numeric, inputMask: 'XXX-XXXX-XXXX', placeholder: '00000000000' };

test.each<[string, string, OvTextHolderInputProps]>([
  ['010-1234-5678', '01012345678', PHONE],
  ['4111 1111 1111 1234', '4111111111111234', { ...numeric, inputMask: 'XXXX XXXX XXXX XXXX', maxInputCount: 16 }],
  ['1a2b3', '12', { ...numeric, inputMask: 'XX••', placeholder: '0000', maxInputCount: 2 }],
  ['서울 12-345678', '서울 12-3', { inputMask: 'XXXXXXX', placeholder: 'XXXXXXX' }],
])('of "%s" the boxes take "%s"', (pasted, taken, props) => {
  const onChangeText = jest.fn();
  render(<OvTextHolderInput {...props} onChangeText={onChangeText} />);
  const input = screen.UNSAFE_getByType(TextInput);
  fireEvent.changeText(input, pasted);
  expect(onChangeText.mock.calls).toEqual([[taken]]);
  expect([input.props.value, input.props.maxLength]).toEqual([taken, undefined]);
});
