/** Texts for distances, batteries and times. Times are epoch seconds, written in the language of the device. */
import { APP_COLOR } from '../looks/colors';
import { dayjs } from './dateLibrary';
import { GetScriptData } from '../scriptDocument';
import { APP_TEXT } from './texts';
import { isValidNumber, leadingInteger, Sprintf } from '../values';

type BatteryLevel = 1 | 2 | 3 | 4;
type ColorLevel = { value?: number; color?: string };

/**
 * Falls back on any falsy setting, so a 0 or an empty text in the script document counts as not
 * set.
 */
const batterySetting = <T>(name: string, fallback: T): T =>
  GetScriptData<T>('SERVER_INFO', 'battery_info', 'color_level', name) || fallback;

/**
 * The empty record as fallback lets callers read `value` and `color` without a check.
 */
const levelSetting = (level: BatteryLevel): ColorLevel => batterySetting(`LEVEL_${level}`, {});

/**
 * Steps are tried from the highest down and the first one reached wins, so the order of the list
 * matters. A charge of 60 misses 85, reaches 50 and gives level 3; below the last step it is level
 * 1. The script document can replace each threshold and colour separately.
 */
export function GetBatteryLevel(battery: unknown): { level: BatteryLevel; color: string } {
  const charge = leadingInteger(battery);
  const thresholds: [BatteryLevel, number][] = [
    [4, 85],
    [3, 50],
    [2, 30],
  ];
  const [level] = thresholds.find(([step, usual]) => charge >= (levelSetting(step).value || usual)) ?? [1];
  return { level, color: levelSetting(level).color || '#66D1FF' };
}

/**
 * Uses the HIGH and MID settings, not the LEVEL_ thresholds. HIGH is also the factor in
 * AvailableDistanceForBattery, so changing it moves both this colour limit and the distance shown.
 */
export function GetBatteryColor(battery: unknown): string {
  const charge = leadingInteger(battery);
  if (charge >= batterySetting('HIGH', 30)) return APP_COLOR.KIVOTER.GREEN[200];
  return charge >= batterySetting('MID', 10) ? APP_COLOR.KIVOTER.SUB_ORANGE[200] : APP_COLOR.KIVOTER.SUB_RED;
}

/** Whole kilometres that the battery allows, rounded up. */
export function AvailableDistanceForBattery(battery: unknown): number {
  // Multiplied before it is divided: 50 x 0.14 is a little more than 7.
  return Math.max(0, Math.ceil((batterySetting('HIGH', 30) * leadingInteger(battery)) / 100));
}

export function GetRidingDistanceText(metres: unknown, _unused?: unknown): string {
  if (!isValidNumber(metres) || metres <= 0) return '0 km';
  // 100 metres are added before cutting to tenths, so 1234 gives 13 and reads "1.3 km". A whole
  // number of kilometres is written without a decimal: 900 gives 10 tenths, thus "1 km".
  const tenths = Math.floor((metres + 100) / 100);
  return tenths % 10 === 0 ? Sprintf('%d km', tenths / 10) : Sprintf('%.1f km', (metres + 100) / 1000);
}

/**
 * Zero, negative numbers and numeric texts are no time. The guard serves for durations too, so a
 * duration of 0 gives an empty text.
 */
const isTime = (seconds: unknown): seconds is number => isValidNumber(seconds) && seconds > 0;

export function TimeStampToString(seconds: unknown, format: string): string {
  return isTime(seconds) ? dayjs.unix(seconds).format(format) : '';
}

/** Such as "3 hours ago". */
export function TimeStampToFromNow(seconds: unknown): string {
  return isTime(seconds) ? dayjs.unix(seconds).fromNow() : '';
}

/** Minutes from b to a, begun ones counted whole. */
export function TimeDiffInMinute(a: unknown, b: unknown): number {
  // Fractions of a second are dropped first, so 60.9 seconds still make 1 minute, while 61 make 2.
  // The result is negative when a lies before b: -61 seconds give -1.
  return isTime(a) && isTime(b) ? Math.ceil(Math.trunc(a - b) / 60) : 0;
}

export type DurationFormat = 'HMS' | 'MS' | 'HM' | 'H' | 'M';

/**
 * Hours are never folded into days: 26 hours stay 26.
 */
export function TimeDuration(seconds: unknown, format: DurationFormat = 'HMS'): string {
  if (!isTime(seconds)) return '';
  const unit = (name: string) => APP_TEXT('APP_COMMON', 'DATE', name) as string;
  // For 3725 seconds this gives h = 1, m = 2 and s = 5. Formats without hours use 60 * h + m
  // instead, here 62, so that no time is lost.
  const [h, m, s] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60];
  const hours = `${h} ${unit('HOURS')}`;
  const [minutes, allMinutes] = [m, 60 * h + m].map((count) => `${count} ${unit('MIN')}`);
  const rest = `${s} ${unit('SEC')}`;
  // Empty entries mark units to leave out, and the filter below removes them. Zero hours go
  // wherever a smaller unit follows; zero minutes go only in HMS, so 3600 seconds in HM still end
  // in 0 minutes.
  const parts: Record<DurationFormat, string[]> = {
    HMS: [h > 0 ? hours : '', m > 0 ? minutes : '', rest],
    MS: [allMinutes, rest],
    HM: [h > 0 ? hours : '', minutes],
    H: [hours],
    M: [allMinutes],
  };
  // A format outside the type, possible at run time, gives an empty text instead of failing.
  return (parts[format] ?? []).filter(Boolean).join(' ');
}

/** Days of a ride. Within one month only the first is shown. */
export function FromToDateString(start: unknown, end: unknown): string {
  if (!isTime(start) || !isTime(end)) return '';
  const [from, to] = [start, end].map((time) => dayjs.unix(time).format('YYYY-MM-DD(dd)'));
  const [fromYear, fromMonth] = from.split('-');
  // The weekday stays attached to the day, as in "01(We)", so the short end form shows it as well.
  const [toYear, toMonth, toDay] = to.split('-');
  if (fromYear !== toYear) return `${from} - ${to}`;
  return fromMonth === toMonth ? from : `${from} - ${toMonth}.${toDay}`;
}

/** Times of a ride; the half of the day is repeated only when it changes. */
export function FromToTimeString(start: unknown, end: unknown): string {
  if (!isTime(start) || !isTime(end)) return '';
  const [from, to] = [dayjs.unix(start), dayjs.unix(end)];
  const text = from.format('A h:mm');
  // Compares the written halves of the day, so 9:05 to 13:00 names both, and 9:05 to 9:45 only the
  // first.
  if (from.format('A') !== to.format('A')) return `${text} - ${to.format('A h:mm')}`;
  return from.format('h:mm') === to.format('h:mm') ? text : `${text} - ${to.format('h:mm')}`;
}

/** Coupon titles may name the shop: "shop|coupon". */
export function getStoreAndCouponTitle(title: unknown): { storeTitle: string; couponTitle: string } {
  // Without a "|" both titles are empty, and the whole text is not taken as the coupon's title.
  // Anything after a second "|" is dropped.
  const [storeTitle, couponTitle] = typeof title === 'string' ? title.split('|') : [];
  return couponTitle === undefined ? { storeTitle: '', couponTitle: '' } : { storeTitle, couponTitle };
}
