/*
 * Builds the driver licence forms for Korea, the United States and Thailand from shared field
 * makers. The makers fix the key, the mask and the digit counts, while each form decides the
 * order, the styles and which field receives the focus next. The Korean form has its own rows with
 * fixed Korean texts; the other two share their first rows and take their texts from the table of
 * the form. In each form the field keys, the focus chain and the validated keys have to be changed
 * together.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import { t } from '../../texts/leaf';
import { icon, label, view } from '../vocabulary';

import {
  allInvalid,
  below,
  digits,
  type FormField,
  type FormScript,
  formText,
  INSET,
  next,
  NOT_SET,
  numeric,
  type Placement,
} from './parts';
import { US_STATE_OPTIONS } from './states';

/**
 * The values are codes kept as strings. They jump from 16 to 32, so they cannot be derived from
 * the position in the list.
 */
const LICENSE_CLASS_OPTIONS = [
  { title: '1종 대형', value: '11' },
  { title: '1종 보통', value: '12' },
  { title: '1종 소형', value: '13' },
  { title: '대형 견인차 (트레일러)', value: '14' },
  { title: '구난차 (레커)', value: '15' },
  { title: '소형 견인차', value: '16' },
  { title: '2종 보통', value: '32' },
  { title: '2종 소형', value: '33' },
  { title: '2종 원자 (원동기 면허)', value: '38' },
];

/**
 * Splitting keeps the numbers as strings. 27 is not among them, so this is not a plain range.
 */
const AREA_NUMBERS = '11 12 13 14 15 16 17 18 19 20 21 22 23 24 25 26 28'.split(' ');
/**
 * 18 names against 17 numbers. A space separates the entries, so a name must not contain one.
 */
const REGIONS =
  '서울 경기 경기북부 경기남부 강원 충북 충남 전북 전남 경북 경남 제주 대구 인천 광주 대전 울산 부산'.split(' ');

/** Two ways to answer; a number and a region at the same place do not belong together. */
const LICENSE_AREA_CODE_WHEEL = [
  ['숫자', '지역'],
  [AREA_NUMBERS, REGIONS],
];

/**
 * Year first. Placeholder and mask both have eight places, and `dateField` takes the digit count
 * from the placeholder's length.
 */
const KOREAN_DATE = { placeholder: 'YYYYMMDD', inputMask: 'XXXX.XX.XX' };
/**
 * Month first: the digits 12345678 show as 12.34.5678 here and as 1234.56.78 in the Korean format,
 * so the same typed digits mean another date.
 */
const US_DATE = { placeholder: 'MMDDYYYY', inputMask: 'XX.XX.XXXX' };
/**
 * Ten places, matching the 2 + 6 + 2 of the mask in `license_kr_no`, which also takes its count
 * from this length.
 */
const KOREAN_NUMBER = '0000000000';

/** The texts of the n-th field in the table of the form. */
const fieldText = (index: number, name = 'title') => formText(`DriverLicenseEditor^formField^datas^${index}^${name}`);

/** Lets a short field's title run over the whole row. */
const LONG_TITLE = { titleStyle: { marginRight: -40 } };

/**
 * Styles the '-' inside the mask of `license_kr_no`. The `dash` field further down is a separate
 * element with its own text style.
 */
const dash = {
  fontSize: 28,
  letterSpacing: 6,
  paddingLeft: 5,
  placeholderColor: APP_COLOR.appDisabledText,
  fontWeight: '400',
  textAlign: 'center',
  marginBottom: 1,
};

/**
 * The caller's style is merged over `flex: 1`, so `{ flexGrow: 1 }` adds to it and does not
 * replace it. The key is the same for all countries.
 */
const nameField = (title: FormField['title'], placeholder: unknown, place: Placement): FormField => ({
  title,
  key: 'name',
  type: 'TextEditField',
  props: { style: { flex: 1, ...place.style }, textStyle: { fontSize: 20 }, placeholder, ...next(place) },
});

/**
 * The style in `place` is not applied here; a caller that wants one passes it through `more`, as
 * `expiration_date` does. Later spreads win, so `more` can override the format and the counts.
 */
const dateField = (
  title: FormField['title'],
  key: string,
  format: typeof US_DATE,
  place: Placement,
  more = {},
): FormField => ({
  title,
  key,
  type: 'MaskTextEditField',
  props: {
    ...numeric,
    ...format,
    textStyle: digits(-2),
    validInputCount: format.placeholder.length,
    finishedInputCount: format.placeholder.length,
    ...more,
    ...next(place),
  },
});

/** One part of the Korean licence number where it is typed into three fields. */
const numberPart =
  (key: string, placeholder: string, otherFocusedKeys: string[]) =>
  (place: Placement = {}) =>
    ({
      key,
      type: 'MaskTextEditField',
      props: {
        ...numeric,
        ...place,
        placeholder,
        inputMask: placeholder.replaceAll('0', 'X'),
        validInputCount: placeholder.length,
        finishedInputCount: placeholder.length,
        textStyle: { fontFamily: 'Roboto', fontSize: 20 },
        otherFocusedKeys: ['license_area_code', ...otherFocusedKeys],
      },
    }) satisfies FormField;

/**
 * Some makers write to the same key: both birth dates use 'birth_date', and `state` uses
 * 'license_area_code' like the Korean area number. A form should therefore take only one of each
 * such pair.
 */
export const DriverLicenseEditorScript = {
  // Returns a new outer record for each form, which lets the Korean form replace `mainTitle`
  // without affecting the others.
  main: () => ({
    style: {},
    contentContainerStyle: INSET,
    mainTitle: { style: { marginBottom: 16, marginLeft: 0 }, text: formText('DriverLicenseEditor^mainTitle') },
  }),
  formField: {
    // The index refers to the text table, not to the row on screen: 0 is the name, 1 the number, 2
    // the birth date, 3 the expiry, 4 the country and 5 the state.
    name: (place: Placement = {}) => nameField(fieldText(0), fieldText(0, 'placeholder'), place),
    name_kr: (place: Placement = {}) => nameField('이름', '이름을 입력하세요', place),
    birth_date_kr: (place: Placement = {}) =>
      dateField('생년월일', 'birth_date', KOREAN_DATE, place, { charStyles: { '.': { letterSpacing: 2 } } }),
    birth_date_us: (place: Placement = {}) => dateField(fieldText(2), 'birth_date', US_DATE, place),
    // Without a style the last argument is undefined, and the default `{}` of `dateField` takes
    // over.
    expiration_date: (place: Placement = {}) =>
      dateField(fieldText(3), 'expiration_date', US_DATE, place, place.style && { style: place.style }),
    // A fixed text without a key, so it is neither validated nor part of the focus chain.
    country_us: ({ style }: Placement = {}): FormField => ({
      title: fieldText(4),
      type: 'TextField',
      props: { ...(style && { style }), initialValue: 'United States Of America' },
    }),
    country_th: (): FormField => ({
      title: fieldText(4),
      type: 'TextField',
      props: { initialValue: { SELECT_LOCALE: t('태국', 'Thailand', 'ประเทศไทย') } },
    }),
    // Chosen from a menu instead of typed, and stored as the area code. Only the style is read
    // from the placement; a `nextFieldKey` given here would have no effect.
    state: ({ style }: Placement = {}): FormField => ({
      title: fieldText(5),
      key: 'license_area_code',
      type: 'TextField',
      props: {
        ...(style && { style }),
        placeholder: fieldText(5, 'placeholder'),
        valueSelector: { title: fieldText(5, 'valueSelector^title'), type: 'MENU', options: US_STATE_OPTIONS },
      },
    }),
    license_class: (place: Placement = {}): FormField => ({
      title: '운전면허 종류',
      key: 'license_class',
      type: 'TextField',
      props: {
        ...LONG_TITLE,
        style: { ...place.style },
        textStyle: digits(1),
        placeholder: '1종 대형',
        valueSelector: { title: '운전면허 종류를 선택해주세요', type: 'MENU', options: LICENSE_CLASS_OPTIONS },
        ...next(place),
      },
    }),
    // The wheel offers numbers and region names for the same key, so whatever reads the value must
    // cope with '11' as well as '서울'. This field and `license_kr_no` name each other in
    // `otherFocusedKeys`; renaming one key means changing both.
    license_area_code: (place: Placement = {}): FormField => ({
      title: '면허번호',
      key: 'license_area_code',
      type: 'TextField',
      props: {
        ...LONG_TITLE,
        style: { ...place.style },
        textStyle: digits(1),
        placeholder: 'XX',
        otherFocusedKeys: ['license_no'],
        valueSelector: {
          title: `지역번호를 선택해 주세요\n[@S=14@C=${APP_COLOR.appLightText}@W=300~아래 숫자나 지역으로 선택할 수 있어요]`,
          titleStyle: { lineHeight: 24 },
          type: 'WHEEL',
          options: LICENSE_AREA_CODE_WHEEL,
          valueKeyIndex: [1],
          button: { title: '선택하기' },
        },
        ...next(place),
      },
    }),
    // Only a separator between two fields: it has no key and contributes no value. The caller must
    // name the fields it belongs to. A given style comes last and so wins over the width, which is
    // 20 by default.
    dash: ({ style = {}, width = 20, otherFocusedKeys }: Placement & { width?: number; otherFocusedKeys: string[] }) =>
      ({
        type: 'TextField',
        props: {
          style: { flex: NOT_SET, width, alignItems: 'center', ...style },
          textStyle: {
            flexGrow: 1,
            fontFamily: 'Roboto',
            fontSize: 28,
            color: APP_COLOR.appDisabledText,
            fontWeight: '400',
            textAlign: 'center',
            marginBottom: 1,
          },
          initialValue: '-',
          otherFocusedKeys,
        },
      }) satisfies FormField,
    // The placement is spread before the fixed properties, so a caller can set the style or the
    // next field but not the mask. The three makers after this one split the same ten digits into
    // 2, 6 and 2 under keys of their own.
    license_kr_no: (place: Placement = {}): FormField => ({
      key: 'license_no',
      type: 'MaskTextEditField',
      props: {
        ...numeric,
        ...place,
        placeholder: KOREAN_NUMBER,
        inputMask: 'XX-XXXXXX-XX',
        validInputCount: KOREAN_NUMBER.length,
        finishedInputCount: KOREAN_NUMBER.length,
        textStyle: digits(-1),
        charStyles: { '-': dash },
        otherFocusedKeys: ['license_area_code'],
      },
    }),
    license_kr_no2: numberPart('licenseNo2', '00', ['licenseNo3', 'licenseNo4']),
    license_kr_no3: numberPart('licenseNo3', '000000', ['licenseNo2', 'licenseNo4']),
    license_kr_no4: numberPart('licenseNo4', '00', ['licenseNo2', 'licenseNo3']),
    // One typed digit makes the field both valid and finished. The mask still has seven places, so
    // the other six go on showing the placeholder.
    gender: (place: Placement = {}): FormField => ({
      key: 'gender',
      type: 'MaskTextEditField',
      props: {
        ...numeric,
        style: { ...place.style },
        placeholder: '2XXXXXX',
        inputMask: 'XXXXXXX',
        validInputCount: 1,
        finishedInputCount: 1,
        textStyle: digits(-2),
        additionalPlaceholderColor: APP_COLOR.appDisabledText,
        otherFocusedKeys: ['birthday'],
        ...next(place),
      },
    }),
    // Has no mask and no digit count, so letters can be typed too. The Thai form uses it as well,
    // through the shared rows.
    license_no_us: (place: Placement = {}): FormField => ({
      title: fieldText(1),
      key: 'license_no',
      type: 'TextEditField',
      props: { ...place, placeholder: fieldText(1, 'placeholder') },
    }),
    // `flexShrink: 1` makes the text wrap beside the icon instead of running out of the row.
    description_kr: (): FormField => ({
      type: 'DynamicComponent',
      props: {
        style: { flex: 1 },
        scripts: view({ flexDirection: 'row', backgroundColor: '#F5F5F5', padding: 12 }, [
          icon({ materialIconName: 'error-outline' }, 18, { color: '#E53935', marginRight: 4 }),
          label(
            '도로교통법에 따라 원동기 면허를 포함한 운전면허가 있어야만 전동킥보드를 탈 수 있어요. ' +
              '면허 없이 타다가 난 사고의 책임은 탑승자에게 있어요.',
            { flexShrink: 1, fontSize: 11, lineHeight: 16, color: '#757575', fontWeight: '700', paddingRight: 12 },
          ),
        ]),
      },
    }),
  },
};

const field = DriverLicenseEditorScript.formField;

/**
 * Shared by all three forms. It carries only a title; no action is attached here.
 */
const submitButton = { title: formText('DriverLicenseEditor^submitButton^title') };

/**
 * The focus runs from name to birth date, class, area code and number, in the order of the
 * validated keys. `mainTitle` has to come after the spread, or the title from `main()` would win.
 */
const kr: FormScript = {
  analyticsKey: 'DriverLicenseEditor_kr',
  ...DriverLicenseEditorScript.main(),
  /** The header of the page says it already. */
  mainTitle: {},
  formField: {
    datas: [
      below(
        24,
        field.name_kr({ style: { flexGrow: 1 }, nextFieldKey: 'birth_date' }),
        field.birth_date_kr({ nextFieldKey: 'license_class' }),
      ),
      below(12, field.license_class({ nextFieldKey: 'license_area_code' })),
      below(
        12,
        field.license_area_code({ style: { flex: NOT_SET, flexShrink: 0 }, nextFieldKey: 'license_no' }),
        field.dash({ otherFocusedKeys: ['license_area_code', 'license_no'] }),
        field.license_kr_no({ style: {} }),
      ),
      below(12, field.description_kr()),
    ],
    extentionProps: {
      validateInputs: allInvalid('name', 'birth_date', 'license_class', 'license_area_code', 'license_no'),
      state: { focusedKey: 'name' },
      lastInputKey: 'license_no',
    },
  },
  submitButton,
};

/** What the licences of all other countries have in common. */
const person = [
  below(24, field.name({ nextFieldKey: 'license_no' })),
  below(12, field.license_no_us({ nextFieldKey: 'birth_date' })),
  below(12, field.birth_date_us({ nextFieldKey: 'expiration_date' })),
];

/**
 * The shared rows hand the focus on to 'expiration_date', so that field has to follow them. From
 * there it skips the country, which has no key, and ends at the state; `lastInputKey` names that
 * field although it is not last in the validated list.
 */
const us: FormScript = {
  analyticsKey: 'DriverLicenseEditor_us',
  ...DriverLicenseEditorScript.main(),
  formField: {
    datas: [
      ...person,
      below(12, field.expiration_date({ nextFieldKey: 'license_area_code' })),
      below(12, field.country_us()),
      below(12, field.state()),
    ],
    extentionProps: {
      validateInputs: allInvalid('name', 'birth_date', 'expiration_date', 'license_area_code', 'license_no'),
      state: { focusedKey: 'name' },
      lastInputKey: 'license_area_code',
    },
  },
  submitButton,
};

/**
 * The expiry date gets no next field because the chain ends there, and no area code is validated
 * since this form has none. The shared rows are the same objects as in the US form, so a change to
 * them reaches both.
 */
const th: FormScript = {
  analyticsKey: 'DriverLicenseEditor_th',
  ...DriverLicenseEditorScript.main(),
  formField: {
    datas: [...person, below(12, field.expiration_date()), below(12, field.country_th())],
    extentionProps: {
      validateInputs: allInvalid('name', 'birth_date', 'expiration_date', 'license_no'),
      state: { focusedKey: 'name' },
      lastInputKey: 'expiration_date',
    },
  },
  submitButton,
};

/** By the rider's country. */
export const DriverLicenseEditor = { kr, us, th };
