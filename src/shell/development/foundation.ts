/*
 * Merges the exports of the foundation's modules into one flat object and, on request, puts it on
 * the global object for use from the console. The merge happens once, when this module loads, and
 * `showFoundation` merely publishes the result. Because the object is flat, names have to be
 * unique across modules: where two export the same name, the later spread wins without a warning.
 * `kept` is spread first, so anything in it gives way to a foundation export of that name.
 */
import * as analytics from '../../foundation/analytics';
import * as appFunctions from '../../foundation/appFunctions';
import * as appLog from '../../foundation/appLog';
import * as appState from '../../foundation/appState';
import * as cipher from '../../foundation/cipher';
import * as colors from '../../foundation/looks/colors';
import * as countries from '../../foundation/words/countries';
import * as dateLibrary from '../../foundation/words/dateLibrary';
import * as dates from '../../foundation/words/dates';
import * as extension from '../../foundation/extension';
import * as formats from '../../foundation/words/formats';
import * as geo from '../../foundation/place/geo';
import * as images from '../../foundation/looks/images';
import * as kitTexts from '../../foundation/words/kitTexts';
import * as lists from '../../foundation/lists/lists';
import * as locale from '../../foundation/words/locale';
import * as location from '../../foundation/place/location';
import * as pageAddress from '../../foundation/pageAddress';
import * as paging from '../../foundation/lists/paging';
import * as permissionChecks from '../../foundation/place/permissionChecks';
import * as pictures from '../../foundation/looks/pictures';
import * as points from '../../foundation/points';
import * as records from '../../foundation/stored/records';
import * as refresh from '../../foundation/refresh';
import * as scriptDocument from '../../foundation/scriptDocument';
import * as serviceCountry from '../../foundation/place/serviceCountry';
import * as settings from '../../foundation/settings';
import * as storedRecord from '../../foundation/stored/storedRecord';
import * as styles from '../../foundation/looks/styles';
import * as texts from '../../foundation/words/texts';
import * as timing from '../../foundation/timing';
import * as uploadEndPoint from '../../foundation/uploadEndPoint';
import * as level from '../../foundation/user/level';
import * as login from '../../foundation/user/login';
import * as store from '../../foundation/user/store';
import * as testers from '../../foundation/user/testers';
import * as values from '../../foundation/values';
import * as version from '../../foundation/version';
import * as kept from '../../kept';

/** Every exported function and table of the foundation, by its own name, and below them what is kept for others. */
const foundation = {
  ...kept,
  ...analytics,
  ...appFunctions,
  ...appLog,
  ...appState,
  ...cipher,
  ...colors,
  ...countries,
  ...dateLibrary,
  ...dates,
  ...extension,
  ...formats,
  ...geo,
  ...images,
  ...kitTexts,
  ...lists,
  ...locale,
  ...location,
  ...pageAddress,
  ...paging,
  ...permissionChecks,
  ...pictures,
  ...points,
  ...records,
  ...refresh,
  ...scriptDocument,
  ...serviceCountry,
  ...settings,
  ...storedRecord,
  ...styles,
  ...texts,
  ...timing,
  ...uploadEndPoint,
  ...level,
  ...login,
  ...store,
  ...testers,
  ...values,
  ...version,
};

/**
 * Derived from the object, so a new export of a listed module appears in the type by itself, while
 * a new module needs both an import and a spread.
 */
export type Foundation = typeof foundation;

/** Lets browser scripts and the console try the foundation without any screen. Development build only. */
export function showFoundation(): void {
  // The spreads copied values: an exported variable that its module reassigns later keeps its old
  // value here, whereas functions still work on their module's current state. The cast merely
  // tells TypeScript about the extra global. Calling this again sets the same object.
  (globalThis as { foundation?: Foundation }).foundation = foundation;
}
