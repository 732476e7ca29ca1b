/** The date library in the app's three languages. Import it from here, or its tokens and languages are missing. */
import dayjs from 'dayjs';
import korean from 'dayjs/locale/ko';
import thai from 'dayjs/locale/th';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(localizedFormat);
dayjs.extend(advancedFormat);
dayjs.extend(relativeTime);

/** Everywhere the app writes a month before its day. Thai has them the other way round. */
dayjs.extend((_, { prototype }) => {
  const format = Reflect.get(prototype, 'format') as (this: dayjs.Dayjs, pattern?: string) => string;
  prototype.format = function inOrder(pattern) {
    return format.call(this, this.locale() === 'th' ? pattern?.replace(/\bMMM Do?\b/g, 'D MMM') : pattern);
  };
});

// English is built in, and registering it again breaks its medium date. The library's Thai lacks the two halves of a day.
const LANGUAGES: Record<string, string> = { KO: 'ko', EN: 'en', TH: 'th' };
dayjs.locale(korean, undefined, true);
dayjs.locale(
  { ...thai, ordinal: String, meridiem: (hour: number) => (hour < 12 ? 'ก่อนเที่ยง' : 'หลังเที่ยง') } as unknown as ILocale,
  undefined,
  true,
);

/** Dates are written in the language of the device, in English when the app does not speak it. */
export function SetDateLocale(deviceLocale: string): void {
  dayjs.locale(LANGUAGES[deviceLocale] ?? 'en');
}

export { dayjs };
