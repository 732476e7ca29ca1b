import { ACCOUNT, KIVOSTORE, ON_BOARD_MESSAGE, ON_BOARD_MESSAGE_V2, PERMISSION } from './account';
import { APP_COMMON } from './common';
import { APP_MENU } from './menu';
import { _OTHER_TEXT } from './other';
import { POPUP_DATA } from './popup';
import { RIDING } from './riding';
import { _SCRIPT_TEXT } from './script';
import { CS } from './service';

export const _APP_TEXT = {
  APP_COMMON,
  ACCOUNT,
  RIDING,
  CS,
  PERMISSION,
  ON_BOARD_MESSAGE,
  ON_BOARD_MESSAGE_V2,
  KIVOSTORE,
};
export const _MENU_TEXT = { APP_MENU };
export const _POPUP_TEXT = { POPUP_DATA };

/** All texts of the app but the page addresses, which belong to the script data. */
export const TEXTS = { ..._APP_TEXT, ..._MENU_TEXT, ..._SCRIPT_TEXT, ..._POPUP_TEXT, ..._OTHER_TEXT };
