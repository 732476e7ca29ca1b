/*
 * Compares the app's version with the script data's minimum for this platform, where the country
 * list is empty, missing or names the service's country.
 */
import { GetScriptData } from '../../foundation/scriptDocument';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { isValidArray, isValidString } from '../../foundation/values';
import { GetAppVersion } from '../../foundation/version';
import { device } from '../../platform/device';

/** Whether the service no longer takes this version of the app in this country. */
export function IsBelowMinimumVersion(): boolean {
  const { countries, [device.platform]: minimum } = GetScriptData('SERVER_INFO', 'minimum_version') ?? {};
  if (!isValidString(minimum)) return false;
  const isMeant = !isValidArray(countries) || countries.includes(GetServiceCountryCode(false));
  // parseFloat stops at the second dot, and 'soon' gives NaN, which is never greater.
  return isMeant && Number.parseFloat(minimum) > Number.parseFloat(GetAppVersion());
}
