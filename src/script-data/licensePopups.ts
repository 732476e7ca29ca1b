/*
 * Builds the script data of the message boxes about a missing driver licence, once with Korean
 * texts alone and once with a choice by service country. A country code given to a builder becomes
 * part of the text path, and byCountry then holds the finished boxes side by side. All boxes are
 * built once, when the module loads.
 */
import { byCountry, text } from './vocabulary';

// All driver-licence boxes share one group of texts, also the ones chosen by country.

const licenseTexts = (path: string, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, text(`POPUP_DATA^no_driver_license_popup^${path}^${name}`)]));

/**
 * Each word serves twice, as the property of the box and as the last part of its text path. With
 * "MANDATORY^KR", 'title' reads POPUP_DATA^no_driver_license_popup^MANDATORY^KR^title, so a word
 * added here needs a text under each path that uses the list.
 */
const QUESTION = ['title', 'message', 'leftButtonText', 'rightButtonText'];
const LICENSE_ICON = { customIcon: 'accident' };

const mandatoryLicense = (country: string, icon = {}) => ({
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_MANDATORY',
  ...icon,
  ...licenseTexts(`MANDATORY^${country}`, QUESTION),
});

/**
 * Two boxes in order, their index being part of the text path. The icon argument reaches the first
 * one alone; the second has LICENSE_ICON for every country.
 */
const encouragedLicense = (country: string, icon = {}) => [
  {
    analyticsKey: 'NO_DRIVER_LICENSE_POPUP_ENCOURAGE_0',
    ...icon,
    ...licenseTexts(`ENCOURAGE^${country}^0`, QUESTION),
    leftButtonKey: 'NEXT_REGISTER',
    rightButtonKey: 'REGISTER',
  },
  {
    analyticsKey: 'NO_DRIVER_LICENSE_POPUP_ENCOURAGE_1',
    ...LICENSE_ICON,
    ...licenseTexts(`ENCOURAGE^${country}^1`, ['message']),
    rightButtonText: text('APP_COMMON^BUTTON^OK'),
  },
];

/**
 * The argument picks the property that carries the button text, while the path stays at
 * leftButtonText, so both exports show the same words on different buttons.
 */
const youngRider = (button: 'leftButtonText' | 'rightButtonText') => ({
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_DAZAZAR_MANDATORY',
  ...LICENSE_ICON,
  ...licenseTexts('DAZAZAR_MANDATORY^KR', ['message']),
  [button]: text('POPUP_DATA^no_driver_license_popup^DAZAZAR_MANDATORY^KR^leftButtonText'),
});

const LICENSE_BOX = {
  modal: true,
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_DEFAULT',
  iconStyle: { color: '#C3EDC4' },
  tltleStyle: { fontSize: 25, lineHeight: 32, marginTop: 4, marginBottom: 8 },
  messageStyle: { fontSize: 17 },
  leftButtonTextStyle: { color: '#00A843' },
  leftButtonColor: '#FFFFFF',
  leftButtonStyle: { borderWidth: 1, borderColor: '#00A843' },
  rightButtonColor: '#00A843',
};

/** The same boxes with the Korean texts alone; nothing opens them. */
export const no_driver_license_popup = {
  DEFAULT: LICENSE_BOX,
  MANDATORY: mandatoryLicense('KR', LICENSE_ICON),
  ENCOURAGE: encouragedLicense('KR', LICENSE_ICON),
  DAZAZAR_MANDATORY: youngRider('leftButtonText'),
};

/** Chosen by the rider's licence and the service country. */
export const no_driver_license_popup_global = {
  DEFAULT: LICENSE_BOX,
  MANDATORY: byCountry({ KR: mandatoryLicense('KR', LICENSE_ICON), US: mandatoryLicense('US') }),
  ENCOURAGE: byCountry({ KR: encouragedLicense('KR', LICENSE_ICON), US: encouragedLicense('US') }),
  DAZAZAR_MANDATORY: youngRider('rightButtonText'),
};
