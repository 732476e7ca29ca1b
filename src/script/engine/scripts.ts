import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import { scaleStyle } from '../../foundation/looks/styles';
import { SetUserDataStoreField } from '../../foundation/user/store';
import {
  CloneScript,
  getValidObject,
  isPlainRecord,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { ParseValueFromData } from './functions';
import { GetDynamicValue } from './values';

/**
 * A copy of a view script, or of a part of it, with its values resolved; an empty record when there is none. Drawing
 * writes into a script, so a host takes a fresh copy for each of its own drawings. Without a name it gives the registry
 * itself, which must not be changed.
 */
export function GetScript(name?: unknown, path?: unknown): any {
  const registry = GetScriptData('VIEW_SCRIPTS', 'ALL_SCRIPTS');
  if (!isValidString(name)) return registry;
  const found = getValidObject(registry, ...name.split('^'), ...(isValidString(path) ? path.split('^') : []));
  if (!isValidObject(found)) return {};
  const script = GetDynamicValue({ scriptBlock: CloneScript(found) });
  ParseValueFromData({ script });
  return script;
}

/** Follows a sub-script record: which template to draw, and the data for it. */
export function ParseScriptFromData({ script, datas }: { script: unknown; datas?: unknown }): {
  hasSubScripts: boolean;
  nextScript: any;
  nextDatas: any;
} {
  const result = { hasSubScripts: false, nextScript: script, nextDatas: datas };
  if (!isPlainRecord(script) || !isValidObject(datas)) return result;
  const { DATA_FROM_KEY, SCRIPT_FROM_KEY } = script;
  if (isValidObject(DATA_FROM_KEY)) {
    result.nextDatas = getValidObject(datas, DATA_FROM_KEY);
    result.hasSubScripts = true;
  }
  if (isValidString(SCRIPT_FROM_KEY)) {
    const [name, ...path] = SCRIPT_FROM_KEY.split('^');
    result.nextScript = getValidObject(GetScript(name, 'subScripts'), ...path);
    result.hasSubScripts = true;
  }
  return result;
}

/** As `ApplyStyleSize`, from a copy in which the text "undefined" stands for "nothing". */
export function ConvertScriptStyle({ style, excludeKeys }: { style?: unknown; excludeKeys?: string[] }): AnyRecord {
  return scaleStyle(CloneScript(style), excludeKeys);
}

/** Writes a value to the place that a block of that type reads from. */
export function SetDynamicValue({
  type,
  key,
  value,
  target,
  update = false,
}: {
  type?: string;
  key?: string;
  value?: unknown;
  target?: unknown;
  update?: boolean;
}): void {
  if (!isValidString(key)) return;
  if (type === 'USER_DATA_KEY') {
    SetUserDataStoreField(key, value, update);
    return;
  }
  if (type === 'TARGET_DATA_KEY' && isValidObject(target) && key !== '__proto__') (target as AnyRecord)[key] = value;
  if (type === 'LOCAL_STORAGE_KEY') void SetLocalStorageValue(key, value);
  if (type === 'LOCAL_CACHE_KEY') SetLocalCacheValue(key, value);
  if (update) ForceUpdateItemPresenterReference({ itemKey: key });
}
