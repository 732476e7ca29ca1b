/*
 * Hands on links, themes and analytics keys of the script data as `LOCAL_` constants.
 */
import { SCRIPT_DATA } from '../script-data/documents';

export { DEEP_LINKING_INFO as LOCAL_DEEP_LINKING_INFO } from '../script-data/links';
export { APP_THEME as LOCAL_APP_THEME } from '../script-data/themes';
export const LOCAL_ANALYTICS_KEYS = SCRIPT_DATA.ANALYTICS_KEYS;
