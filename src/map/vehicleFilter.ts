/** The rider looks for one type of vehicle: the others stay on the map, but dimmed. */
import { GetScriptData } from '../foundation/scriptDocument';
import { GetLocalStorageValue } from '../foundation/stored/records';
import type { LocationItem } from './types';

const ALL = 'all';

export const GetFilterType = (): string => GetLocalStorageValue<string>('curFilterType') || ALL;

/** Tells of an item whether the present filter dims it. What belongs to no type is never dimmed. */
export function presentFilter(): (item: LocationItem) => boolean {
  const wanted = GetFilterType();
  if (wanted === ALL) return () => false;
  const typeOf = new Map<unknown, string>();
  const types = GetScriptData<Record<string, number[]>>('MAP_INFO', 'filter_types') ?? {};
  for (const [type, models] of Object.entries(types)) for (const model of models) typeOf.set(model, type);
  return ({ model_info, modelId }) => (typeOf.get(model_info?.id ?? modelId) ?? wanted) !== wanted;
}

export function GetFilteredItemAlpha({ locationItem, alpha }: { locationItem: LocationItem; alpha: number }) {
  const disabled = presentFilter()(locationItem);
  const opacity = GetScriptData<number>('MAP_INFO', 'filter_button', 'filtered_opacity') ?? 0.5;
  return { disabled, filtered_alpha: disabled ? alpha * opacity : alpha };
}
