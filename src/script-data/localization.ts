import { TEXTS } from '../texts/tables';

import { APP_HTML_URL } from './pageAddresses';

/** The text table that serves until a document is applied. Scripts reach a page's address like a text. */
export const LOCAL_LOCALIZATION = { ...TEXTS, APP_HTML_URL };
