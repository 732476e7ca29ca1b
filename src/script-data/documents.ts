import { APP_COLOR } from '../foundation/looks/colors';
import { DEVELOPMENT, PHONE_NUMBERS } from '../foundation/settings';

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
import type { DocumentType, ScriptInfo, ScriptType, SideDocumentInfo } from './types';
import { LOCAL_VIEW_SCRIPTS, viewScriptsOf } from './viewScripts';
import { byCountry } from './vocabulary';

/** Part of the name of every published document. A new form of document needs a new one. */
export const SCRIPT_FILE_VERSION = 'V3';

/** The index that tells the app which documents there are. */
export const SCRIPT_DATA_INFO_FILENAME = `scriptDataInfo_${SCRIPT_FILE_VERSION}.json`;

const fileName = (type: string) => `ScriptData_${type}_${SCRIPT_FILE_VERSION}.json`;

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

const scriptInfo = (
  type: ScriptType,
  version: string,
  dates: { update_date: string; image_update_date?: string },
  description: string,
  color?: string,
): ScriptInfo => ({
  title: type.toUpperCase(),
  ...(color && { color }),
  version,
  image_update_date: '20230317',
  ...dates,
  showVersionIndicator: false,
  description,
  file_name: fileName(type),
});

const SCRIPT_INFOS: Record<ScriptType, ScriptInfo> = {
  live: scriptInfo(
    'live',
    '2.402.4',
    { update_date: '20231110' },
    `라이브 스크립트 ${SCRIPT_FILE_VERSION}`,
    APP_COLOR.appGreen,
  ),
  test: scriptInfo(
    'test',
    '2.351.9',
    { update_date: '20230919' },
    `테스트 스크립트 ${SCRIPT_FILE_VERSION}`,
    APP_COLOR.appGreen,
  ),
  staging: scriptInfo('staging', '2.350.1', { update_date: '20230829' }, `STAGING 스크립트를 ${SCRIPT_FILE_VERSION}`),
  exp: scriptInfo(
    'exp',
    '2.400.0',
    { update_date: '20231115', image_update_date: '20220226' },
    '현재 실험중인 스크립트를 사용합니디',
  ),
};

const sideDocument = (type: string, version: string, update_date: string, description: string): SideDocumentInfo => ({
  version,
  update_date,
  description,
  file_name: fileName(type),
});

export const DEEP_LINK_SCRIPT_INFO = sideDocument('deeplink', '2.308', '20231109', '딥링크 스크립트');
export const PERMISSION_SCRIPT_INFO = sideDocument('permission', '2.259', '20230130', '퍼미션 스크립트');
export const THEME_SCRIPT_INFO = sideDocument('theme', '2.320', '20230726', '테마 스크립트');

/** What every document says about itself, by type: the content of the index. */
export const DOCUMENT_INFOS: Record<ScriptType, ScriptInfo> & Record<DocumentType, SideDocumentInfo> = {
  ...SCRIPT_INFOS,
  deepLink: DEEP_LINK_SCRIPT_INFO,
  permission: PERMISSION_SCRIPT_INFO,
  theme: THEME_SCRIPT_INFO,
};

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
