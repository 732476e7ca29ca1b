/** When the guide for a first ride is due, and where its marks stand. */
import { InflateRect, type Rect } from '../../../OvRNLibrary/src/common/overlays/tooltipPlacement';
import { GetScriptData } from '../../foundation/scriptDocument';
import { GetLocalCacheValue, GetLocalStorageValue } from '../../foundation/stored/records';
import { isPlainRecord, isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import type { LocationItem } from '../../map/types';

export type GuideSettings = { show?: boolean; duration?: number; onClose?: unknown };

export const guideSettings = (): GuideSettings =>
  GetScriptData<GuideSettings>('SERVER_INFO', 'show_riding_guide') ?? {};

const GUIDED = ['riding_speed_mode', 'riding_fee_type', 'insurance_plan'] as const;

/** Once a device, for vehicles that offer what the guide explains. */
export function isGuideDue(vehicle: LocationItem & { show_riding_guide?: boolean }, settings: GuideSettings): boolean {
  const selectors = (vehicle.riding_selector ?? {}) as AnyRecord;
  const hasOptions = vehicle.show_riding_guide === true || GUIDED.every((key) => isRecord(selectors[key]));
  const isNew = GetLocalCacheValue('ShowRidingGuide') === true || GetLocalStorageValue('ShowRidingGuide') !== true;
  return hasOptions && settings.show === true && isNew;
}

export type GuideMask = Rect & { radius?: number; coachmarks?: AnyRecord[] };

const NOWHERE: Rect = { left: 0, top: 0, width: 0, height: 0 };

/** The clear window around a control, out of its place on the screen and what its tooltip says of it. */
export function guideMask(found?: { rect: Rect; script: AnyRecord }): GuideMask {
  const { rect: growth, ...mask } = (found?.script.mask ?? {}) as AnyRecord;
  const rect = found?.rect ?? NOWHERE;
  return { ...mask, ...(growth ? InflateRect({ rect, ...growth }) : rect) };
}

const EDGES: Record<string, (mask: Rect) => number> = {
  mask_rect_top: ({ top }) => top,
  mask_rect_left: ({ left }) => left,
  mask_rect_right: ({ left, width }) => left + width,
  mask_rect_bottom: ({ top, height }) => top + height,
  mask_rect_center_x: ({ left, width }) => left + width / 2,
  mask_rect_center_y: ({ top, height }) => top + height / 2,
};

type Place = { mask: Rect; width: number; height: number };

function resolvePlace(name: string, text: string, { mask, width, height }: Place): number {
  const [edge, offset] = text.split('^');
  const value = Object.hasOwn(EDGES, edge) ? EDGES[edge](mask) + Number(offset) : 0;
  if (name === 'right') return width - value;
  return name === 'bottom' ? height - value : value;
}

const SIDES = new Set(['left', 'top', 'right', 'bottom']);

/** Fills in, in a copy, every place that is written as an edge of the window and a distance. */
export function placeCoachMark<T>(value: T, place: Place): T {
  if (Array.isArray(value)) return value.map((one) => placeCoachMark(one, place)) as T;
  if (!isPlainRecord(value)) return value;
  const entries = Object.entries(value).map(([name, entry]) => {
    const isPlace = SIDES.has(name) && isValidString(entry) && /^[a-z_]+\^-?\d+$/i.test(entry);
    return [name, isPlace ? resolvePlace(name, entry, place) : placeCoachMark(entry, place)];
  });
  return Object.fromEntries(entries) as T;
}
