import * as analytics from '../../foundation/analytics';
import * as appFunctions from '../../foundation/appFunctions';
import * as appLog from '../../foundation/appLog';
import * as appState from '../../foundation/appState';
import * as cipher from '../../foundation/cipher';
import * as colors from '../../foundation/colors';
import * as countries from '../../foundation/countries';
import * as componentRefs from '../../foundation/componentRefs';
import * as dateLibrary from '../../foundation/dateLibrary';
import * as dates from '../../foundation/dates';
import * as extension from '../../foundation/extension';
import * as formats from '../../foundation/formats';
import * as geo from '../../foundation/geo';
import * as images from '../../foundation/images';
import * as kitTexts from '../../foundation/kitTexts';
import * as lists from '../../foundation/lists';
import * as listStores from '../../foundation/listStores';
import * as locale from '../../foundation/locale';
import * as location from '../../foundation/location';
import * as lockSettings from '../../foundation/lockSettings';
import * as pageAddress from '../../foundation/pageAddress';
import * as paging from '../../foundation/paging';
import * as permissionChecks from '../../foundation/permissionChecks';
import * as pictures from '../../foundation/pictures';
import * as points from '../../foundation/points';
import * as records from '../../foundation/records';
import * as refresh from '../../foundation/refresh';
import * as scriptDocument from '../../foundation/scriptDocument';
import * as serviceCountry from '../../foundation/serviceCountry';
import * as settings from '../../foundation/settings';
import * as styles from '../../foundation/styles';
import * as testFeatures from '../../foundation/testFeatures';
import * as texts from '../../foundation/texts';
import * as timing from '../../foundation/timing';
import * as uploadEndPoint from '../../foundation/uploadEndPoint';
import * as level from '../../foundation/user/level';
import * as login from '../../foundation/user/login';
import * as store from '../../foundation/user/store';
import * as testers from '../../foundation/user/testers';
import * as values from '../../foundation/values';
import * as version from '../../foundation/version';

/** Every exported function and table of the foundation, by its own name. */
const foundation = {
  ...analytics,
  ...appFunctions,
  ...appLog,
  ...appState,
  ...cipher,
  ...colors,
  ...componentRefs,
  ...countries,
  ...dateLibrary,
  ...dates,
  ...extension,
  ...formats,
  ...geo,
  ...images,
  ...kitTexts,
  ...lists,
  ...listStores,
  ...locale,
  ...location,
  ...lockSettings,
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
  ...styles,
  ...testFeatures,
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

export type Foundation = typeof foundation;

/** Lets browser scripts and the console try the foundation without any screen. Development build only. */
export function showFoundation(): void {
  (globalThis as { foundation?: Foundation }).foundation = foundation;
}
