/*
 * Follows one edit from typing to fixed text on a page with a text field, a field that depends on
 * it and a hidden one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { AllFields } from './fields';
import { FormEditorView } from './FormEditorView';
import { RenderTextField } from './textFields';

test('a changed field draws those that depend on it, and editing ends when the page has taken the values', () => {
  const allFields: AllFields = {
    name: {
      value: 'Mina',
      // The label reaches inputs only. `RenderText` ignores it, so its absence at the end shows
      // that the input has gone.
      render: (drawing) => RenderTextField({ ...drawing, textInputProps: { 'aria-label': 'name' } }),
      // The page's values use the name chosen here, hence `nickname` and not `name` below.
      getKeyValue: ({ value }) => ({ nickname: value }),
    },
    greeting: { checkFields: ['name'], render: ({ getFieldValue }) => <Text>{`Hello ${getFieldValue('name')}`}</Text> },
    secret: { type: 'BOTTOM', hidden: true, render: () => <Text>secret</Text> },
  };
  const willChange = jest.fn();
  const page = { current: null as FormEditorView | null };
  render(<FormEditorView ref={page} allFields={allFields} editable willChange={willChange} />);

  fireEvent.changeText(screen.getByLabelText('name'), 'Jun');
  expect([screen.queryByText('Hello Jun') !== null, screen.queryByText('secret')]).toEqual([true, null]);

  // The mock does not call `finishedFn`, so the page stays editable and the input can still be
  // changed from outside.
  act(() => page.current?.toggleEditable());
  const [{ allFieldValues, finishedFn, setFieldValue }] = willChange.mock.calls[0];
  expect(allFieldValues).toEqual({ nickname: 'Jun' });
  act(() => void setFieldValue('name', 'Jun K.'));
  expect(screen.getByLabelText('name').props.value).toBe('Jun K.');
  act(finishedFn);
  expect([screen.queryByLabelText('name'), screen.queryByText('Jun K.') !== null]).toEqual([null, true]);
});
