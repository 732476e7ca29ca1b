import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { IsValidAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { IsInitialize } from '../foundation/points';
import { SetScriptDocument } from '../foundation/scriptDocument';
import type { AnyRecord } from '../foundation/values';
import { SetBuiltInLocalization } from '../foundation/words/texts';
import { LOCAL_LOCALIZATION } from '../script-data/localization';
import { StartScriptEngine } from '../script/start';
import { FormFieldScriptView } from './FormFieldScriptView';
import { GetFieldValue, IsFieldValid, ResetFieldValue } from './protocol';

type Field = { key: string; type: string; title?: string; props?: AnyRecord };

const formOf = (fields: Field[]) => ({
  formField: {
    datas: fields.map((field) => ({ fields: [{ title: field.key, ...field }] })),
    extentionProps: {
      validateInputs: Object.fromEntries(fields.map(({ key, props }) => [key, props?.optional === true])),
    },
  },
  submitButton: { title: 'Send' },
});

const showForms = (forms: AnyRecord) =>
  SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { FormFields: forms } }, LOCALIZATION: LOCAL_LOCALIZATION });

const type = (field: string, text: string) => fireEvent.changeText(screen.getAllByLabelText(field).at(-1)!, text);
/** After a pause: the app drops a press that comes too soon after another. */
function send() {
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
}
const isReady = () => screen.queryByRole('button', { name: 'Send', disabled: false }) !== null;
/** Any page stands for the form: they all bear its name. */
const form = new FormFieldScriptView({});

beforeAll(() => {
  jest.useFakeTimers();
  SetBuiltInLocalization(() => LOCAL_LOCALIZATION);
  StartScriptEngine();
});

test('a field knows at once whether its text will do', () => {
  const cases: [type: string, props: AnyRecord, texts: Record<string, boolean>][] = [
    ['TextEditField', {}, { a: true, ' ': false }],
    ['TextEditField', { validInputCount: 3 }, { ab: false, abc: true }],
    ['TextEditField', { optional: true }, { a: true, '': true }],
    ['EmailEditField', {}, { abc: false, 'a@b.co ': true }],
    ['EmailEditField', { optional: true }, { abc: false, '': true }],
    ['MaskTextEditField', { inputMask: 'XX/XX', placeholder: 'MMYY' }, { '093': false, '0930': true }],
    ['MaskTextEditField', { inputMask: 'XXXX', validInputCount: 1 }, { 1: true, '': false }],
    ['PhoneNumberEdit', { country: 'kr', validInputCount: { KR: 10, DEF: 8 } }, { 12345678: false, 1234567890: true }],
    ['PhoneNumberEdit', { country: 'SG', validInputCount: { KR: 10 } }, { 1234567: false, 12345678: true }],
  ];
  for (const [fieldType, props, texts] of cases) {
    showForms({ one: formOf([{ key: 'x', type: fieldType, props }]) });
    const { unmount } = render(<FormFieldScriptView scriptKey="one" />);
    for (const [text, isValid] of Object.entries(texts)) {
      type('x', text);
      expect([fieldType, text, IsFieldValid(form, 'x'), isReady()]).toEqual([fieldType, text, isValid, isValid]);
    }
    unmount();
  }
});

test('a row that is damaged is missing, and the form can be sent without it', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const sent = jest.fn();
  const { formField, ...rest } = formOf([{ key: 'x', type: 'TextEditField' }]);
  const datas = [null, { fields: 'x' }, { fields: [null] }, ...formField.datas];
  showForms({ one: { ...rest, formField: { ...formField, datas } } });
  const { unmount } = render(<FormFieldScriptView scriptKey="one" onSubmit={sent} />);
  type('x', 'Kim');
  send();
  expect(sent).toHaveBeenCalledWith({ x: 'Kim' }, expect.anything());
  unmount();
  jest.mocked(console.error).mockRestore();
});

test('a phone number is the same with and without its calling code', () => {
  const numbers = {
    KR: {
      '+82 10-1234-5678': '01012345678',
      '+82 (0)10-1234-5678': '01012345678',
      '0082 10 1234 5678': '01012345678',
      '82 10-1234-5678': '01012345678',
      '010-1234-5678': '01012345678',
      '8210': '8210',
    },
    TH: { '66 81 234 5678': '0812345678', '6615550100': '6615550100' },
    US: { '1 (820) 555-0100': '8205550100', '820-555-0100': '8205550100' },
  };
  for (const [country, texts] of Object.entries(numbers)) {
    showForms({ one: formOf([{ key: 'x', type: 'PhoneNumberEdit', props: { country } }]) });
    const { unmount } = render(<FormFieldScriptView scriptKey="one" />);
    for (const [text, phoneNumber] of Object.entries(texts)) {
      type('x', text);
      expect(GetFieldValue(form, 'x')).toMatchObject({ country: country.toLowerCase(), phoneNumber });
    }
    unmount();
  }
});

test('Enter in the last field presses the button once everything is filled in', () => {
  const sent = jest.fn();
  SetAppFunction('Receive', sent);
  const submitButton = { title: 'Send', appFunction: { functionName: 'Receive' } };
  showForms({ one: { ...formOf([{ key: 'x', type: 'PhoneNumberEdit', props: { country: 'KR' } }]), submitButton } });
  const { unmount } = render(<FormFieldScriptView scriptKey="one" />);
  for (const [text, times] of [
    ['0101', 0],
    ['01012345678', 1],
  ] as const) {
    type('x', text);
    act(() => jest.advanceTimersByTime(300));
    fireEvent(screen.getAllByLabelText('x').at(-1)!, 'submitEditing', { nativeEvent: { text } });
    expect(sent).toHaveBeenCalledTimes(times);
  }
  unmount();
});

test('the expiry of a card is the same with two and with four digits of its year', () => {
  const props = { inputMask: 'XX / XX', placeholder: 'MMYY', textInputProps: { keyboardType: 'numeric' } };
  showForms({ one: formOf([{ key: 'x', type: 'MaskTextEditField', props }]) });
  const { unmount } = render(<FormFieldScriptView scriptKey="one" />);
  for (const [text, expiry] of Object.entries({
    '09/2030': '0930',
    '0931': '0931',
    '9 / 30': '0930',
    '092031': '0931',
    '10/20': '1020',
  })) {
    type('x', text);
    expect([text, GetFieldValue(form, 'x')]).toEqual([text, expiry]);
  }
  unmount();
});

test('a number that was typed under the wrong country is whole under the right one', () => {
  showForms({ one: formOf([{ key: 'x', type: 'PhoneNumberEdit', props: { country: 'US' } }]) });
  const { unmount } = render(<FormFieldScriptView scriptKey="one" />);
  const choose = (country: string) =>
    act(() => {
      const button = screen.UNSAFE_root.find(({ props }) => 'onChanged' in props && 'callingCodeStyle' in props);
      button.props.onChanged(country);
    });
  const number = () => GetFieldValue(form, 'x').phoneNumber;
  type('x', '01012345678');
  expect(number()).toBe('0101234567');
  choose('KR');
  expect(number()).toBe('01012345678');
  type('x', '010123');
  choose('US');
  expect(number()).toBe('010123');
  unmount();
});

test('an address that is known stands fixed and valid until the field is reset', () => {
  showForms({
    mail: formOf([{ key: 'mail', type: 'EmailEditField', props: { initialValue: { TARGET_DATA_KEY: 'address' } } }]),
  });
  const onSubmit = jest.fn();
  render(<FormFieldScriptView scriptKey="mail" formData={{ address: 'a@b.co' }} onSubmit={onSubmit} />);
  const input = () => screen.getByLabelText('mail').props;
  expect([input().value, input().editable, isReady()]).toEqual(['a@b.co', false, true]);
  send();
  expect(onSubmit.mock.calls[0][0]).toEqual({ mail: 'a@b.co' });
  act(() => ResetFieldValue(form, 'mail', true));
  expect([input().value, input().editable, isReady(), GetFieldValue(form, 'mail')]).toEqual(['', true, false, '']);
});

test('of two forms the newer one answers, then the older one again', () => {
  showForms({
    options: formOf([{ key: 'plan', type: 'TextEditField' }]),
    license: formOf([{ key: 'name', type: 'TextEditField' }]),
  });
  const options = render(<FormFieldScriptView scriptKey="options" />);
  const license = render(<FormFieldScriptView scriptKey="license" />);
  const isThere = () => [
    IsInitialize('FormFieldDidMount_FormFieldScriptView'),
    IsValidAppFunction('ValidateInput_FormFieldScriptView'),
  ];
  options.unmount();
  expect(isThere()).toEqual([true, true]);
  fireEvent.changeText(license.getByLabelText('name'), 'Mina');
  expect(isReady()).toBe(true);
  license.unmount();
  expect(isThere()).toEqual([false, false]);
});

test('a form that is not there, and fields of a type that is not known, draw nothing', () => {
  showForms({ odd: formOf([{ key: 'x', type: 'FutureField' }]) });
  for (const scriptKey of ['nobody', 'odd']) {
    const { unmount } = render(<FormFieldScriptView scriptKey={scriptKey} />);
    expect([scriptKey, screen.queryByText('x'), screen.queryByRole('button') !== null]).toEqual([
      scriptKey,
      null,
      scriptKey === 'odd',
    ]);
    unmount();
  }
});

test('a value that a script stores shows at the next drawing', () => {
  const text = (content: unknown) => ({ type: 'DynamicComponent', key: 'vehicle', props: { scripts: content } });
  showForms({ car: formOf([text({ component: 'Text', text: { TARGET_DATA_KEY: 'Chosen^id' } })]) });
  const view = { current: null as FormFieldScriptView | null };
  render(<FormFieldScriptView ref={view} scriptKey="car" />);
  const store = (id: number, update: boolean) =>
    act(() => view.current?.SetDynamicValue({ type: 'TARGET_DATA_KEY', key: 'Chosen', value: { id }, update }));
  store(17, false);
  expect(screen.queryByText('17')).toBeNull();
  store(18, true);
  expect(screen.getByText('18')).toBeTruthy();
});

test('the button runs what the script says, with the values of that moment', () => {
  const fields = [{ key: 'name', type: 'TextEditField' }];
  const params = { TARGET_DATA_KEY: 'allFieldsValues' };
  const submitButton = { title: 'Send', appFunction: { functionName: 'Receive', props: { params } } };
  showForms({ student: { ...formOf(fields), submitButton } });
  const received: unknown[] = [];
  SetAppFunction('Receive', ({ params: values }) => received.push(values));
  render(<FormFieldScriptView scriptKey="student" />);
  for (const name of ['Mina', 'Jun ']) {
    type('name', name);
    send();
  }
  expect(received).toEqual([{ name: 'Mina' }, { name: 'Jun' }]);
});
