/*
 * Builds the card entry forms of three payment gateways from one set of field makers. A maker
 * returns a new field record, and the caller's placement adds the style and the key of the field
 * that follows. `form` then puts the rows together with the description, the validation and the
 * starting focus. The order of the fields is written twice, in the `nextFieldKey` values and in
 * the key list given to `form`, and the two must agree.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import { label, text, view } from '../vocabulary';

import {
  allInvalid,
  below,
  digits,
  type FormField,
  type FormRow,
  type FormScript,
  INSET,
  next,
  numeric,
  OK_BUTTON,
  type Placement,
} from './parts';

/**
 * Its length is also the number of digits the field expects, 16, so a longer or shorter sample
 * changes the rule and not just the look.
 */
export const CARD_NUMBER_PLACEHOLDER = '1234123412341234';
/**
 * One X for each typed digit, 16 in all; the spaces are not typed. The number of X must match the
 * count below.
 */
export const CARD_NUMBER_MASK = 'XXXX  XXXX  XXXX  XXXX';
export const CARD_NUMBER_COUNT = CARD_NUMBER_PLACEHOLDER.length;
export const CARD_DATE_PLACEHOLDER = 'MMYY';
/**
 * The four digits 1234 show as "12 / 34". The slash here is the character that the field's
 * `charStyles` addresses.
 */
export const CARD_DATE_MASK = 'XX / XX';
export const CARD_DATE_COUNT = CARD_DATE_PLACEHOLDER.length;
export const CARD_PASSWORD_PLACEHOLDER = '●●XX';
export const CARD_PASSWORD_MASK = 'XX XX';
/**
 * Written by hand, unlike the other counts: the placeholder is four characters long, but only the
 * first two digits are asked for.
 */
export const CARD_PASSWORD_COUNT = 2;
/** Not a date, so that it is nobody's. */
export const CARD_BIRTHDAY_PLACEHOLDER = '00000000';
/**
 * Year first: 12345678 shows as 1234.56.78.
 */
export const CARD_BIRTHDAY_MASK = 'XXXX.XX.XX';
export const CARD_BIRTHDAY_COUNT = CARD_BIRTHDAY_PLACEHOLDER.length;
export const CARD_CVC_PLACEHOLDER = '1234';
export const CARD_CVC_MASK = 'XXXX';
export const CARD_CVC_COUNT = CARD_CVC_PLACEHOLDER.length;

/**
 * Carets separate the levels of the text key: 'CVC' becomes `APP_COMMON^CREDIT_CARD^CVC`. A name
 * may contain a caret itself and so reach a level deeper, as `description` does.
 */
const card = (name: string) => text(`APP_COMMON^CREDIT_CARD^${name}`);

/** `filledIn` is what browsers and phones may keep and fill in here. */
const masked = (filledIn: 'cc-number' | 'cc-exp' | 'cc-csc' | 'off') => ({
  textInputProps: { ...numeric.textInputProps, autoComplete: filledIn },
  textStyle: digits(-2),
});
const PALE = '#E6E6E6';

const description = (country: string) => card(`DESCRIPTION_GLOBAL^${country}`);

/**
 * Makers instead of finished records, so each form can place a field differently without touching
 * another form's copy. In each props record `next(place)` is spread last.
 */
export const CreditCardEditorScript = {
  main: () => ({ contentContainerStyle: INSET }),
  formField: {
    // The valid count is 15 and the finished count 16, because card numbers of 15 digits exist
    // too. `flex: 2` gives the number twice the share of the date beside it.
    card_number: (place: Placement = {}): FormField => ({
      title: card('NUMBER'),
      key: 'card_number',
      type: 'MaskTextEditField',
      props: {
        ...masked('cc-number'),
        style: { flex: 2, ...place.style },
        placeholder: CARD_NUMBER_PLACEHOLDER,
        inputMask: CARD_NUMBER_MASK,
        validInputCount: CARD_NUMBER_COUNT - 1,
        finishedInputCount: CARD_NUMBER_COUNT,
        additionalPlaceholderColor: PALE,
        ...next(place),
      },
    }),
    // Has no lower valid count, as a date is complete only with all four digits.
    expire_date: (place: Placement = {}): FormField => ({
      title: card('CARD_DATE'),
      key: 'expire_date',
      type: 'MaskTextEditField',
      props: {
        ...masked('cc-exp'),
        style: { flex: 1, ...place.style },
        placeholder: CARD_DATE_PLACEHOLDER,
        inputMask: CARD_DATE_MASK,
        finishedInputCount: CARD_DATE_COUNT,
        charStyles: { '/': { width: 24, marginLeft: { SELECT_PLATFORM: { android: 2, ios: 2 } } } },
        ...next(place),
      },
    }),
    // The valid and the finished count are both 2, although the mask has four places; the last two
    // are never typed.
    front_two_digit_password: (place: Placement = {}): FormField => ({
      title: card('PASSWORD'),
      key: 'front_two_digit_password',
      type: 'MaskTextEditField',
      props: {
        ...masked('off'),
        style: { ...place.style },
        placeholder: CARD_PASSWORD_PLACEHOLDER,
        placeholderText: card('PASSWORD_PLACEHOLDER'),
        inputMask: CARD_PASSWORD_MASK,
        validInputCount: CARD_PASSWORD_COUNT,
        finishedInputCount: CARD_PASSWORD_COUNT,
        additionalPlaceholderColor: APP_COLOR.appMoreLightText,
        ...next(place),
      },
    }),
    birthday: (place: Placement = {}): FormField => ({
      title: card('BIRTHDAY'),
      key: 'birthday',
      type: 'MaskTextEditField',
      props: {
        ...masked('off'),
        style: { ...place.style },
        placeholder: CARD_BIRTHDAY_PLACEHOLDER,
        inputMask: CARD_BIRTHDAY_MASK,
        finishedInputCount: CARD_BIRTHDAY_COUNT,
        charStyles: { '.': { letterSpacing: 2 } },
        ...next(place),
      },
    }),
    // Security codes have three or four digits, hence a valid count of 3 and a finished count of
    // 4.
    cvc: (place: Placement = {}): FormField => ({
      title: card('CVC'),
      key: 'cvc',
      type: 'MaskTextEditField',
      props: {
        ...masked('cc-csc'),
        style: { ...place.style },
        placeholder: CARD_CVC_PLACEHOLDER,
        inputMask: CARD_CVC_MASK,
        validInputCount: CARD_CVC_COUNT - 1,
        finishedInputCount: CARD_CVC_COUNT,
        additionalPlaceholderColor: PALE,
        ...next(place),
      },
    }),
    // Borrows its title and placeholder from the driver licence texts, so rewording them there
    // changes this field as well.
    card_holder_name: (place: Placement = {}): FormField => ({
      title: text('APP_COMMON^DRIVER_LICENSE^NAME'),
      key: 'card_holder_name',
      type: 'TextEditField',
      props: {
        style: { flex: 2, ...place.style },
        textStyle: { fontSize: 20 },
        placeholder: text('APP_COMMON^DRIVER_LICENSE^NAME_PLACEHOLDER'),
        ...next(place),
      },
    }),
    // Carries the texts of all three countries and leaves the choice to the rider's country, not
    // to the gateway of the form. It has no key and so takes no part in validation or focus.
    description: (): FormField => ({
      type: 'DynamicComponent',
      props: {
        style: { flex: 1 },
        scripts: view({}, [
          label(
            { SELECT_USER_COUNTRY: { KR: description('KR'), US: description('US'), TH: description('TH') } },
            {
              flexGrow: 1,
              color: APP_COLOR.appDarkText,
              marginBottom: 4,
              fontSize: 14,
              lineHeight: 22,
              fontWeight: '400',
              textAlign: 'left',
            },
          ),
        ]),
      },
    }),
  },
};

/**
 * Taking the makers out of the object works because none of them uses `this`.
 */
const { card_number, expire_date, front_two_digit_password, birthday, cvc } = CreditCardEditorScript.formField;

/**
 * One row object, shared by two forms. Its date leads on to the password field, so it fits only
 * forms that have one; gb_prime_pay goes from the date to the code and builds its own rows.
 */
const numberAndDate = below(
  12,
  card_number({ nextFieldKey: 'expire_date' }),
  expire_date({ nextFieldKey: 'front_two_digit_password' }),
);

/**
 * `keys` does two jobs: all of them are validated, and the last one is named as the last input, so
 * for stripe 'cvc' must stand at the end. The focus starts at 'card_number', which every form
 * passed through here has to contain.
 */
const form = (analyticsKey: string, rows: FormRow[], keys: string[]): FormScript => ({
  analyticsKey,
  ...CreditCardEditorScript.main(),
  formField: {
    datas: [...rows, below(12, CreditCardEditorScript.formField.description())],
    extentionProps: {
      validateInputs: allInvalid(...keys),
      state: { focusedKey: 'card_number' },
      lastInputKey: keys[keys.length - 1],
    },
  },
  submitButton: OK_BUTTON,
});

/** One form for each payment gateway. */
export const CreditCardEditor = {
  settlebank: form(
    'CreditCardEdit_settlebank',
    [numberAndDate, below(12, front_two_digit_password({ nextFieldKey: 'birthday' }), birthday())],
    ['card_number', 'expire_date', 'front_two_digit_password', 'birthday'],
  ),
  stripe: form(
    'CreditCardEdit_stripe',
    [numberAndDate, below(12, front_two_digit_password({ nextFieldKey: 'cvc' }), cvc())],
    ['card_number', 'expire_date', 'front_two_digit_password', 'cvc'],
  ),
  gb_prime_pay: form(
    'CreditCardEdit_gbprime',
    [below(12, card_number({ nextFieldKey: 'expire_date' })), below(12, expire_date({ nextFieldKey: 'cvc' }), cvc())],
    ['card_number', 'expire_date', 'cvc'],
  ),
};
