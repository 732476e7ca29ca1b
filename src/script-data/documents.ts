import { DEVELOPMENT, PHONE_NUMBERS } from '../foundation/settings';

import { SCRIPT_INFOS } from './documentInfos';
import { EXPERIMENTAL_API_ENDPOINT, LOCAL_API_ENDPOINT } from './endpoints';
import { DEEP_LINKING_INFO } from './links';
import { LOCAL_LOCALIZATION } from './localization';
import { LOCAL_MAP_INFO } from './mapInfo';
import { liveMenu, LOCAL_APP_MENU, stagingMenu, testMenu } from './menus/mainMenu';
import { APP_HTML_URL } from './pageAddresses';
import { RequestAllPermissions } from './permission';
import { POPUP_VIEWS } from './popups';
import { LOCAL_PUSH_NOTIFICATION } from './push';
import { LOCAL_SERVER_INFO } from './serverInfo';
import { APP_THEME } from './themes';
import type { DocumentType, ScriptInfo, ScriptType } from './types';
import { LOCAL_VIEW_SCRIPTS, viewScriptsOf } from './viewScripts';
import { byCountry } from './vocabulary';

/** Screens whose showing is reported, under their own name or another. */
const LOCAL_ANALYTICS_KEYS = {
  Views: {
    MainView: true,
    MapScreen: true,
    QRCameraScreen: true,
    PinInputView: true,
    MyCouponList: true,
    ParkingPhotoCamera: true,
    OptionSelector: 'KIVOTER_RIDING_POPUP',
  },
  Events: {},
};

const { insurance, customerCenter } = PHONE_NUMBERS;

export const LOCAL_PHONE_NUMBER = {
  INSURANCE_NUMBER: byCountry({ KR: insurance, US: insurance, TH: insurance }),
  CSCENTER_NUMBER: byCountry(customerCenter),
};

/** What the documents of all script types share. */
export const SCRIPT_DATA = {
  ANALYTICS_KEYS: LOCAL_ANALYTICS_KEYS,
  API_ENDPOINT: LOCAL_API_ENDPOINT,
  APP_HTML_URL,
  APP_MENU: LOCAL_APP_MENU,
  LOCALIZATION: LOCAL_LOCALIZATION,
  MAP_INFO: LOCAL_MAP_INFO,
  POPUP_VIEWS,
  PUSH_NOTIFICATION: LOCAL_PUSH_NOTIFICATION,
  PHONE_NUMBERS: LOCAL_PHONE_NUMBER,
  SERVER_INFO: LOCAL_SERVER_INFO,
  VIEW_SCRIPTS: LOCAL_VIEW_SCRIPTS,
};

export type ScriptDocument = typeof SCRIPT_DATA & { SCRIPT_INFO: ScriptInfo };

/** A script type replaces whole sections; nothing inside a section is merged. */
const scriptDocument = (type: ScriptType, sections: Partial<typeof SCRIPT_DATA>): ScriptDocument => ({
  ...SCRIPT_DATA,
  ...sections,
  VIEW_SCRIPTS: viewScriptsOf(type),
  SCRIPT_INFO: SCRIPT_INFOS[type],
});

const MAKERS = {
  live: () => scriptDocument('live', { APP_MENU: liveMenu() }),
  test: () => scriptDocument('test', { APP_MENU: testMenu() }),
  staging: () => scriptDocument('staging', { APP_MENU: stagingMenu() }),
  exp: () => scriptDocument('exp', { API_ENDPOINT: EXPERIMENTAL_API_ENDPOINT }),
  deepLink: () => DEEP_LINKING_INFO,
  permission: () => RequestAllPermissions,
  theme: () => APP_THEME,
} satisfies Record<DocumentType, () => object>;

type Documents = { [Type in DocumentType]: ReturnType<(typeof MAKERS)[Type]> };

const made: Partial<Record<DocumentType, object>> = {};

function freeze(value: unknown): void {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  Object.freeze(value);
  Object.values(value).forEach(freeze);
}

/**
 * The document of a type as the app carries it; nothing for a type that has none. It is made when first asked for, and
 * its records are shared with other documents: copy before you change anything. In development a change throws.
 */
export function builtInDocument<Type extends DocumentType>(type: Type): Documents[Type];
export function builtInDocument(type: string): object | undefined;
export function builtInDocument(type: string): object | undefined {
  if (!Object.hasOwn(MAKERS, type)) return undefined;
  const known = type as DocumentType;
  if (!made[known]) {
    made[known] = MAKERS[known]();
    if (DEVELOPMENT) freeze(made[known]);
  }
  return made[known];
}
