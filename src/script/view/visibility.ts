/*
 * Decides whether something that a script describes is shown. A plain boolean is the answer
 * itself, anything else that is no record shows, and a record shows only if all its conditions
 * hold, checked in turn until one fails. A malformed version, type or list counts as no condition.
 * Nothing is remembered here: login, riding, place and stored values are read on each call, so a
 * caller has to ask again after they change.
 */
import { toolkitHost } from '../../../OvRNLibrary/src/common/base/host';
import { GetDeviceLocale } from '../../foundation/words/locale';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { GetUserDataStoreField, IsLoggedIn } from '../../foundation/user/store';
import { isRecord, isValidObject, isValidString } from '../../foundation/values';
import { GetAppVersion, IsBetaVersion } from '../../foundation/version';
import { evaluateExpression } from '../engine/expression';
import type { VisibilityConditions } from '../engine/types';
import { GetDynamicValue } from '../engine/values';

/** Versions are compared as decimals: "2.420.1" is 2.42, so "2.5" is newer. A bound that is no number sets no limit. */
function isVersionInRange({ version, minVersion, maxVersion }: VisibilityConditions): boolean {
  const app = parseFloat(GetAppVersion());
  const bound = (text: unknown) => (isValidString(text) ? parseFloat(text) : NaN);
  // A valid `version` takes the place of `minVersion`: with version "2.361" and minVersion "2.5",
  // an app at 2.42 is in range.
  const lowest = bound(isValidString(version) ? version : minVersion);
  const highest = bound(maxVersion);
  // Comparisons with NaN are false, so a missing bound passes through both negations. Written as
  // `lowest <= app`, the test would hide everything that sets no bound. Both bounds are inclusive.
  return !(lowest > app) && !(highest < app);
}

const TYPE_TESTS: Record<string, () => boolean> = {
  hidden: () => false,
  LoggedInUser: () => IsLoggedIn(),
  LoggedOutUser: () => !IsLoggedIn(),
  TestServerUser: () => GetLocalStorageValue('isTestServerUser') === true || IsBetaVersion(),
};

function isTypeShown(type: unknown): boolean {
  // Asking for an own key keeps a type such as "constructor" from finding what every object
  // inherits. A type that is not in the table shows.
  return isValidString(type) && Object.hasOwn(TYPE_TESTS, type) ? TYPE_TESTS[type]() : true;
}

/** An empty or malformed list sets no condition. */
function isListed(codes: unknown, code: () => unknown): boolean {
  const texts = Array.isArray(codes) ? codes.filter(isValidString) : [];
  if (!texts.length) return true;
  // Asked for only once the list is known to hold a text. If there is no valid code at the moment,
  // a list that does set a condition hides.
  const current = code();
  return isValidString(current) && texts.some((text) => text.toLowerCase() === current.toLowerCase());
}

function isValueShown(conditions: VisibilityConditions, target: unknown): boolean {
  const value = GetDynamicValue({ scriptBlock: conditions, target, useFunctionString: false });
  const { functionString } = conditions;
  // With an expression, only a result of exactly false hides, so 0 or undefined still shows.
  // Without one, the value itself has to be valid.
  return isValidString(functionString) ? evaluateExpression(functionString, value) !== false : isValidObject(value);
}

/** Whether a script node, menu item or form row shows at this moment. */
export function CheckVisibility(visibility: unknown, target?: unknown): boolean {
  if (typeof visibility === 'boolean') return visibility;
  if (!isRecord(visibility)) return true;
  const conditions = visibility as VisibilityConditions;
  return (
    isVersionInRange(conditions) &&
    isTypeShown(conditions.type) &&
    !(conditions.hideOnRiding === true && toolkitHost.isRiding()) &&
    isListed(conditions.countries, GetServiceCountryCode) &&
    isListed(conditions.userCountries, () => GetUserDataStoreField('country_info^user_country_code')) &&
    isListed(conditions.locales, GetDeviceLocale) &&
    isValueShown(conditions, target)
  );
}
