/** Two choices of testers. They hold until the app ends; a new start begins with the defaults. */
import { app } from '../../foundation/appFunctions';
import { GetDeviceLocale } from '../../foundation/words/locale';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { IsSwitchedOn } from '../../foundation/scriptDocument';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { isValidFunction } from '../../foundation/values';

interface Change {
  use?: boolean;
  /** Gets the new choice. Without it the app does not reload. */
  updateFn?: (use: boolean) => void;
  reload?: boolean;
}

function choice(key: string, initial: boolean) {
  let current = initial;
  return {
    isOn: () => current,
    set: ({ use, updateFn, reload = true }: Change) => {
      const next = use === true;
      if (next === current) return;
      current = next;
      void SetLocalStorageValue(key, next);
      if (!isValidFunction(updateFn)) return;
      updateFn(next);
      if (reload) app.ReloadApp();
    },
  };
}

const testScript = choice('USE_TEST_SCRIPT', false);
const googleMap = choice('USE_GOOGLE_MAP', GetDeviceLocale() !== 'KO');

export const UseTestScript = (change: Change): void => testScript.set(change);
export const IsUsingTestScript = (): boolean => testScript.isOn();

export const UseGoogleMap = ({ use, updateFn }: Omit<Change, 'reload'>): void => googleMap.set({ use, updateFn });

/** Testers choose the map where the script data offers it; for everybody else the country decides. */
export function IsUsingGoogleMap(): boolean {
  const mayChoose =
    GetLocalStorageValue('isTestServerUser') && IsSwitchedOn('MAP_INFO', 'map_info', 'use_map_select_menu');
  return mayChoose ? googleMap.isOn() : GetServiceCountryCode() !== 'kr';
}
