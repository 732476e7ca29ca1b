/*
 * Moves ISO texts on by milliseconds and turns times into the texts that screens show. The display
 * functions compare day numbers in the device's time zone and choose between a word such as
 * "today" and a formatted date. They fetch the words at each call, so a new text table takes
 * effect with the next drawing.
 */
import { isValidObject, isValidString, type AnyRecord } from '../foundation/values';
import { dayjs } from '../foundation/words/dateLibrary';
import { COMMON_TEXT } from '../foundation/words/kitTexts';
import { GetDeviceLocale } from '../foundation/words/locale';

type Time = string | number | Date;

/** The ISO 8601 text `ms` milliseconds later; the current time when the text is no date. */
export function IncreaseDate(dateText: unknown, ms = 1): string {
  const time = isValidString(dateText) ? Date.parse(dateText) : NaN;
  // A text ending in 00.000Z comes back ending in 00.001Z with the default step. The fallback to
  // the current time adds no `ms`.
  return new Date(Number.isNaN(time) ? Date.now() : time + ms).toISOString();
}

/**
 * Changes the record in place and returns the value now under `key`. A missing value stays
 * missing.
 */
export function IncreaseObjectDate(record: AnyRecord | undefined, key = 'updatedAt', ms = 1): any {
  if (record && isValidObject(record[key])) record[key] = IncreaseDate(record[key], ms);
  return record?.[key];
}

/**
 * Counts from 0 on the first of January, so the first of February gives 31.
 */
function dayOfYear(time: Time): number {
  const date = new Date(time);
  // Counted in UTC, where every day has 24 hours.
  return (
    (Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) - Date.UTC(date.getFullYear(), 0, 1)) / 86400000
  );
}

/** Difference of the day numbers within the year; the year itself does not count. */
function dayDifference(time: Time, reference: Time = Date.now()): number {
  return dayOfYear(time) - dayOfYear(reference);
}

export function GetDateString(date: Time): string {
  const { TODAY, TOMORROW } = COMMON_TEXT().BEE.DETAILS;
  const difference = dayDifference(date);
  if (difference === 0) return `${TODAY} ${dayjs(date).format('(dddd) LT')}`;
  if (difference === 1) return `${TOMORROW} ${dayjs(date).format('(dddd) LT')}`;
  return dayjs(date).format('LL (dddd) LT');
}

/**
 * Takes texts only: a number or a Date gives ''. Today shows the time alone, yesterday the word
 * alone.
 */
export function GetFromNow(dateText: unknown): string {
  if (!isValidString(dateText)) return '';
  const difference = dayDifference(dateText);
  if (difference === -1) return COMMON_TEXT().BEE.DETAILS.YESTERDAY;
  return dayjs(dateText).format(difference === 0 ? 'h:mm A' : 'MMM D');
}

export function GetMomentDateTime(
  date: Time | null | undefined,
  reference?: Time | null,
): { date: string; time: string } {
  if (!isValidObject(date)) return { date: '', time: '' };
  const { TODAY, YESTERDAY } = COMMON_TEXT().BEE.DETAILS;
  const korean = GetDeviceLocale() === 'KO';
  // The default of `dayDifference` fills in for undefined only, so a null reference is replaced
  // here.
  const difference = dayDifference(date, reference ?? Date.now());
  const day = dayjs(date).format(korean ? 'MMM Do' : 'MMM D');
  return {
    date: difference === -1 ? YESTERDAY : difference === 0 ? TODAY : day,
    time: dayjs(date).format(korean ? 'A h:mm' : 'h:mm A'),
  };
}
