/*
 * Describes a form as plain data: a vehicle button, a licence number, two dates, a fixed country
 * and a state picker, each in a row of its own. It borrows its titles, placeholders and submit
 * caption from the text entries of the licence editor, so a change to those texts shows here too.
 * Focus runs by key from DRIVER_LICENSE through the two dates to STATE, and each nextFieldKey has
 * to match the key of a field that exists.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import { bound, button, HAIRLINE, icon, label, run } from '../vocabulary';

import { allInvalid, below, type FormField, type FormScript, formText, INSET, numeric } from './parts';
import { US_STATE_OPTIONS } from './states';

const { GREEN, GREY } = APP_COLOR.KIVOTER;

/**
 * The index picks an entry of the licence editor's texts, not a row of this form, so moving a row
 * here leaves its number alone. licenseText(5, 'valueSelector^title') gives
 * DriverLicenseEditor^formField^datas^5^valueSelector^title, which formText then puts under its
 * own prefix.
 */
const licenseText = (index: number, name = 'title') => formText(`DriverLicenseEditor^formField^datas^${index}^${name}`);

/**
 * The mask has eight places, 2 + 2 + 4, and finishedInputCount is 8 to match, with the dots not
 * counted. Change the mask and the count together.
 */
const date = (key: string, textIndex: number, nextFieldKey: string): FormField => ({
  title: licenseText(textIndex),
  key,
  type: 'MaskTextEditField',
  props: { ...numeric, placeholder: 'MMDDYYYY', inputMask: 'XX.XX.XXXX', nextFieldKey, finishedInputCount: 8 },
});

/** The scanner hands the vehicle over instead of renting it; the page keeps it and shows its number. */
const pickVehicle = run('ShowQRScanView', {
  checkUserCredit: false,
  checkDriverLicense: false,
  properties: {
    foundVehicleFn: {
      targetFunction: {
        functionName: 'SetDynamicValue',
        props: { type: 'TARGET_DATA_KEY', key: 'SelectedVehicle', update: true },
      },
    },
  },
});

/**
 * The key SelectedVehicle ties three places together: pickVehicle writes the scanned vehicle under
 * it, and the button and its label both carry it, with the label reading the id from there. Rename
 * it in all of them at once, or the number no longer follows the scan.
 */
const vehicleButton = button(
  {
    props: {
      key: 'SelectedVehicle',
      buttonStyle: { flexDirection: 'column', justifyContent: 'space-between' },
    },
    style: {
      flex: 1,
      paddingLeft: 16,
      backgroundColor: GREY[300],
      paddingVertical: 14,
      borderRadius: 6,
      borderWidth: HAIRLINE,
      borderColor: GREY[400],
    },
  },
  pickVehicle,
  [
    icon('call', 24, { width: 24, height: 28, alignSelf: 'flex-start', color: GREEN[300], marginTop: -2 }),
    label(
      bound('SelectedVehicle^id'),
      { textAlign: 'center', fontSize: 14, fontWeight: '600', alignSelf: 'flex-end', marginTop: 2, marginRight: 20 },
      { key: 'SelectedVehicle' },
    ),
  ],
);

/** A trial form that no screen opens. Its values go to whoever does. */
export const ReportIllegalParking: FormScript = {
  analyticsKey: 'ReportIllegalParking',
  style: {},
  contentContainerStyle: INSET,
  mainTitle: { text: '부정주차 신고' },
  description: { text: '올바른 주차 문화를 위해 신고해 주셔서 감사합니다' },
  formField: {
    datas: [
      below(24, {
        title: '신고할 키보를 선택해 주세요',
        key: 'SELECT_KIVOTER',
        type: 'ButtonField',
        props: { dynamicComponents: [vehicleButton] },
      }),
      below(12, {
        title: licenseText(1),
        key: 'DRIVER_LICENSE',
        type: 'TextEditField',
        props: { placeholder: licenseText(1, 'placeholder'), nextFieldKey: 'DRIVER_BIRTHDAY' },
      }),
      below(12, date('DRIVER_BIRTHDAY', 2, 'DRIVER_EXPIRED_DAY')),
      below(12, date('DRIVER_EXPIRED_DAY', 3, 'STATE')),
      below(12, { title: licenseText(4), type: 'TextField', props: { initialValue: 'United States Of America' } }),
      below(12, {
        title: licenseText(5),
        key: 'STATE',
        type: 'TextField',
        props: {
          placeholder: licenseText(5, 'placeholder'),
          valueSelector: { title: licenseText(5, 'valueSelector^title'), type: 'MENU', options: US_STATE_OPTIONS },
        },
      }),
    ],
    extentionProps: {
      validateInputs: allInvalid('DRIVER_LICENSE', 'DRIVER_BIRTHDAY', 'DRIVER_EXPIRED_DAY', 'STATE'),
      state: { focusedKey: 'DRIVER_LICENSE' },
      lastInputKey: 'STATE',
    },
  },
  submitButton: { title: formText('DriverLicenseEditor^submitButton^title') },
};
