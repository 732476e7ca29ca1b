/** Names and versions of the built-in documents. A browser has them at each start, and makes the documents only when needed. */
import { APP_COLOR } from '../foundation/looks/colors';
import type { DocumentType, ScriptInfo, ScriptType, SideDocumentInfo } from './types';

/** Part of the name of every published document. A new form of document needs a new one. */
export const SCRIPT_FILE_VERSION = 'V3';

/** The index that tells the app which documents there are. */
export const SCRIPT_DATA_INFO_FILENAME = `scriptDataInfo_${SCRIPT_FILE_VERSION}.json`;

const fileName = (type: string) => `ScriptData_${type}_${SCRIPT_FILE_VERSION}.json`;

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

export const SCRIPT_INFOS: Record<ScriptType, ScriptInfo> = {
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
