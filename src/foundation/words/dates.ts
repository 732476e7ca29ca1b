import { dayjs } from './dateLibrary';
import { isValidString } from '../values';

/** Whole seconds since the epoch. */
export function GetNow(): number {
  return Math.floor(Date.now() / 1000);
}

/** The day of an ISO 8601 text. What other texts mean not each engine knows, and of those there is none. */
export function DayText(dateText: unknown): string {
  const date = isValidString(dateText) ? dayjs(dateText) : undefined;
  return date?.isValid() ? date.format('ll') : '';
}
