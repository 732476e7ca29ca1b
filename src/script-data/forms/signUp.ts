/*
 * Describes three forms as data, for the phone number, the email address and the personal details.
 * The first and the last draw the number with the same phoneText, once for typing and once fixed,
 * with the value taken from the props. Within the personal form the fields name each other by key
 * to pass the focus on, so a renamed key has to change in nextFieldKey, otherFocusedKeys,
 * validateInputs and lastInputKey as well.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import { bound, button, label, run, view } from '../vocabulary';

import {
  allInvalid,
  below,
  type FormField,
  type FormRow,
  type FormScript,
  formText,
  INSET,
  NOT_SET,
  numeric,
  OK_BUTTON,
} from './parts';

// The account screens of the same names lay these forms out themselves and send the values.

const byPlatform = (ios: number, android: number) => ({ SELECT_PLATFORM: { ios, android } });

/**
 * The entry for '-' restyles only the dashes between the digits: they are larger, 32 against 24,
 * and have a fixed width. Their offsets differ by platform, so byPlatform(-2, -4) moves them by -2
 * on iOS and by -4 on Android.
 */
const phoneText = {
  textStyle: { fontFamily: 'Roboto', fontSize: 24 },
  charStyles: {
    default: { letterSpacing: -1 },
    '-': {
      charWidth: 18,
      fontSize: 32,
      marginLeft: byPlatform(-2, -4),
      placeholderColor: APP_COLOR.appDisabledText,
      fontWeight: '400',
      textAlign: 'center',
      paddingBottom: byPlatform(1, 2),
    },
  },
};

/**
 * Offered by the row for app versions up to 2.32.
 */
const FEW_COUNTRIES = ['US', 'TH', 'KR'];
/**
 * The first string has to end with a space. Without it the join would give PGGR, and split would
 * lose both PG and GR.
 */
const MANY_COUNTRIES = (
  'US CA TW JP CN SG HK MY PH TH BN LA MM KH MO BD IN PK AM AZ AF AL YE OM JO UZ UA IL EG KW KG TJ TR TM KR NZ AU PG ' +
  'GR NL NO DK DE LV RU LB RO LU LT MK MT BH BE BY BA BG RS SE CH ES SK SI IE EE GB AT IT CZ HR CY PT PL FR FI HU'
).split(' ');

/**
 * Makes the same field for either list of countries. Both results use the key PHONE_NUMBER, so the
 * form collects one value whichever row is shown.
 */
const phoneRow = (visibility: FormRow['visibility'], countries: string[]): FormRow => ({
  viewStyle: {},
  visibility,
  fields: [
    {
      title: formText('PhoneInputView^formField^datas^0^title'),
      key: 'PHONE_NUMBER',
      type: 'PhoneNumberEdit',
      props: {
        countries,
        editable: true,
        style: { marginTop: 36, maxHeight: '50%' },
        ...phoneText,
        textInputProps: { autoFocus: true },
        validInputCount: { KR: 10, US: 10, TH: 9, SG: 8, DEF: 8 },
      },
    },
  ],
});

/**
 * The version bounds choose between the two rows and meet at 2.32. Move them together, or some
 * versions would get both rows or neither. The state names no focused field, as the input takes
 * the focus itself through autoFocus.
 */
export const PhoneInputView: FormScript = {
  analyticsKey: 'PhoneInputView',
  style: {},
  contentContainerStyle: INSET,
  mainTitle: { style: { marginLeft: 0 }, text: formText('PhoneInputView^mainTitle') },
  formField: {
    datas: [phoneRow({ maxVersion: '2.32' }, FEW_COUNTRIES), phoneRow({ minVersion: '2.32' }, MANY_COUNTRIES)],
    extentionProps: { validateInputs: allInvalid('PHONE_NUMBER'), state: {} },
  },
  submitButton: { title: formText('PhoneInputView^submitButton^title') },
};

/** Stands under an address that the service already knows, for riders who no longer own it. */
const changeEmail: FormRow = {
  viewStyle: {},
  fields: [
    {
      type: 'DynamicComponent',
      props: {
        style: { flex: 1 },
        scripts: view({}, [
          view({ marginTop: 0 }, [
            label(formText('EmailInputView^changeEmail^description'), {
              fontSize: 15,
              lineHeight: 22,
              color: '#999999',
              paddingRight: 12,
              fontWeight: '700',
            }),
          ]),
          // Browsers would let `flex` shrink it to its text.
          button({ analyticsKey: 'Change_Email', style: { flex: 1, height: 40, minHeight: 40 } }, run('ChangeEmail'), [
            label(formText('EmailInputView^changeEmail^newEmail'), {
              textAlign: 'center',
              color: APP_COLOR.KIVOTER.GREY[800],
              fontSize: 13,
              textDecorationLine: 'underline',
              fontWeight: '600',
            }),
          ]),
        ]),
      },
    },
  ],
};

/**
 * changeEmail stands beside formField and not among its rows, so whoever lays out the form has to
 * place it. EMAIL starts as invalid even when the bound address fills the field.
 */
export const EmailInputView: FormScript & { changeEmail: FormRow } = {
  analyticsKey: 'EmailInputView',
  style: {},
  contentContainerStyle: INSET,
  mainTitle: { style: { marginLeft: 0 }, text: formText('EmailInputView^mainTitle') },
  formField: {
    datas: [
      {
        viewStyle: {},
        fields: [
          {
            title: formText('EmailInputView^formField^datas^0^title'),
            key: 'EMAIL',
            type: 'EmailEditField',
            props: {
              initialValue: bound('email'),
              placeholder: formText('EmailInputView^formField^datas^0^placeholder'),
              style: { marginTop: 36 },
            },
          },
        ],
      },
    ],
    extentionProps: { validateInputs: allInvalid('EMAIL'), state: { focusedKey: 'EMAIL' } },
  },
  changeEmail,
  submitButton: { title: formText('EmailInputView^submitButton^title') },
};

/**
 * The code comes from the position: SKT at index 0 gets '01' and the last entry at index 5 gets
 * '06'. Add new carriers at the end, since one put in between shifts the codes after it; a tenth
 * would get '010'.
 */
const CARRIERS = ['SKT', 'KT', 'LG U+', 'SKT 알뜰폰', 'KT 알뜰폰', 'LG U+ 알뜰폰'].map((title, index) => ({
  title,
  value: `0${index + 1}`,
}));

/**
 * The index counts text entries, not rows: 0 is the carrier, 1 the name and 2 the registration
 * number, though carrier and name share a row.
 */
const personal = (index: number, name = 'title') => formText(`PersonalInputView^formField^datas^${index}^${name}`);

const carrier: FormField = {
  title: personal(0),
  key: 'CARRIER',
  type: 'TextField',
  props: {
    placeholder: personal(0, 'placeholder'),
    nextFieldKey: 'REAL_NAME',
    valueSelector: { title: personal(0, 'valueSelector^title'), type: 'MENU', options: CARRIERS },
  },
};

const realName: FormField = {
  title: personal(1),
  key: 'REAL_NAME',
  type: 'TextEditField',
  props: { nextFieldKey: 'PERSONAL_NUMBER_1' },
};

/** Of the registration number the rider enters the date of birth and one digit more. */
const registrationNumber: FormField[] = [
  {
    title: personal(2),
    key: 'PERSONAL_NUMBER_1',
    type: 'MaskTextEditField',
    props: {
      ...numeric,
      placeholder: '000000',
      inputMask: 'XXXXXX',
      otherFocusedKeys: ['PERSONAL_NUMBER_2'],
      nextFieldKey: 'PERSONAL_NUMBER_2',
      finishedInputCount: 6,
    },
  },
  {
    type: 'TextField',
    props: {
      style: { flex: NOT_SET, width: 20 },
      initialValue: '-',
      otherFocusedKeys: ['PERSONAL_NUMBER_1', 'PERSONAL_NUMBER_2'],
    },
  },
  {
    key: 'PERSONAL_NUMBER_2',
    type: 'MaskTextEditField',
    props: {
      ...numeric,
      placeholder: '2XXXXXX',
      inputMask: 'XXXXXXX',
      otherFocusedKeys: ['PERSONAL_NUMBER_1'],
      validInputCount: 1,
      finishedInputCount: 1,
    },
  },
];

/**
 * Focus goes from CARRIER to REAL_NAME, then to PERSONAL_NUMBER_1 and PERSONAL_NUMBER_2, which
 * lastInputKey marks as the end. The phone number is shown for reference: it is not editable, and
 * its key is left out of validateInputs, so it is not collected with the rest. The three parts of
 * the registration number are spread into one row to read as a single number.
 */
export const PersonalInputView: FormScript = {
  analyticsKey: 'PersonalInputView',
  mainTitle: { style: { marginTop: -8, marginLeft: 0 }, text: formText('PersonalInputView^mainTitle') },
  formField: {
    datas: [
      below(0, {
        key: 'PHONE_NUMBER',
        type: 'PhoneNumberEdit',
        props: {
          editable: false,
          style: { marginTop: 12 },
          ...phoneText,
          country: bound('props^country'),
          phoneNumber: bound('props^phoneNumber'),
        },
      }),
      below(12, carrier, realName),
      below(12, ...registrationNumber),
    ],
    extentionProps: {
      validateInputs: allInvalid('CARRIER', 'REAL_NAME', 'PERSONAL_NUMBER_1', 'PERSONAL_NUMBER_2'),
      state: { focusedKey: 'CARRIER' },
      lastInputKey: 'PERSONAL_NUMBER_2',
    },
  },
  submitButton: OK_BUTTON,
};
