/** The country whose service the rider uses, and the area around all of its service zones. */
import { GetDeviceCountry } from '../words/locale';
import { GetLocalStorageValue, SetLocalStorageValue } from '../stored/records';
import { CloneObject, isValidObject, isValidString, type Location } from '../values';

const DEFAULT_ROOT_AREA: Location[] = [
  { latitude: 45, longitude: 110 },
  { latitude: 45, longitude: 140 },
  { latitude: 25, longitude: 140 },
  { latitude: 25, longitude: 110 },
];

let currentCode: string | undefined;
let currentArea: Location[] | undefined = DEFAULT_ROOT_AREA;
let emptyZones: (() => void) | undefined;
let loadScriptData: (() => void) | undefined;

/** The map hands in how its zone lists are emptied, the script-data loader how the data is loaded again. */
export function SetServiceCountryHandlers(handlers: { emptyZones?: () => void; loadScriptData?: () => void }): void {
  emptyZones = handlers.emptyZones ?? emptyZones;
  loadScriptData = handlers.loadScriptData ?? loadScriptData;
}

/** In lower case, or with the flag false in upper case. */
export function GetServiceCountryCode(lowerCase = true): string {
  const stored = GetLocalStorageValue<unknown>('ServiceCountryCode');
  const code = [currentCode, stored, GetDeviceCountry()].find(isValidString) ?? '';
  return lowerCase ? code.toLowerCase() : code.toUpperCase();
}

export function GetServiceRootArea(): Location[] | undefined {
  return currentArea ?? GetLocalStorageValue('ServiceRootArea');
}

/** A new area for the same country is ignored. */
export function SetServiceRootArea({
  countryCode,
  serviceRootArea,
}: {
  countryCode?: string;
  serviceRootArea?: Location[];
}): void {
  if (countryCode === currentCode) return;
  emptyZones?.();
  currentCode = countryCode;
  currentArea = CloneObject(serviceRootArea);
  if (isValidObject(countryCode)) {
    const changed = countryCode !== GetLocalStorageValue('ServiceCountryCode');
    void SetLocalStorageValue('ServiceCountryCode', countryCode);
    // Loaded after the new code is stored: the data holds values chosen by it.
    if (changed) loadScriptData?.();
  }
  if (serviceRootArea) void SetLocalStorageValue('ServiceRootArea', currentArea);
}
