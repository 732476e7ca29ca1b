/**
 * The look that the operator gives the map for a season, of which the app takes the colours of the areas. It changes by
 * itself on its start date, and a region may have a variant of its own.
 */
import { RELEASED_SERVER, StoredServerType } from '../../foundation/backend';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidNumber, type AnyRecord } from '../../foundation/values';
import { APP_THEME } from '../../script-data/themes';
import { MergeScript } from '../../script/engine/copy';
import { ParseValueFromData } from '../../script/engine/functions';

export interface AppTheme {
  current_theme?: string;
  next_theme?: string;
  /** Milliseconds since 1970. */
  next_theme_start_date?: number;
  /** These two count on test servers. */
  test_next_theme?: string;
  test_next_theme_start_date?: number;
  /** Ids of the service regions by the ending of their variant's name. */
  regions?: { name_ids?: Record<string, number[]> };
  theme_list?: Record<string, AnyRecord>;
}

let theme: AppTheme = APP_THEME;
const merged = new Map<string, AnyRecord>();

export const GetAppTheme = (): AppTheme => theme;

/** Entries that were read before keep their look until the app starts anew. */
export function SetAppTheme(next: AppTheme): void {
  theme = next;
}

export function GetCurrentThemeName(): string | undefined {
  const isReleased = StoredServerType() === RELEASED_SERVER;
  const start = isReleased ? theme.next_theme_start_date : theme.test_next_theme_start_date;
  if (!start || Date.now() <= start) return theme.current_theme;
  return isReleased ? theme.next_theme : theme.test_next_theme;
}

/** The entry in force, laid over with the variant of the region. */
export function GetCurrentTheme(regionId?: unknown): AnyRecord {
  const variants = Object.entries(theme.regions?.name_ids ?? {});
  const variant = isValidNumber(regionId) ? variants.find(([, ids]) => ids.includes(regionId)) : undefined;
  const name = GetCurrentThemeName() || 'default';
  const key = variant ? `${name}_${variant[0]}` : name;
  const held = merged.get(key);
  if (held) return held;
  const entry: AnyRecord = {};
  MergeScript(entry, theme.theme_list?.[name]);
  if (variant) MergeScript(entry, theme.theme_list?.[key]);
  ParseValueFromData({ script: entry });
  entry.parsedValue = true;
  merged.set(key, entry);
  return entry;
}

export const GetThemeServiceAreaColor = (): AnyRecord =>
  GetCurrentTheme().service_area_color ?? GetScriptData('MAP_INFO', 'service_area_color') ?? {};
