/** The date library in the languages of the app. Import it from here, or its tokens and languages are missing. */
import dayjs from 'dayjs';
import korean from 'dayjs/locale/ko';
import thai from 'dayjs/locale/th';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Language } from './languages';

dayjs.extend(localizedFormat);
dayjs.extend(advancedFormat);
dayjs.extend(relativeTime);

type Dates = {
  /** English is built in, and registering it again breaks its medium date. */
  locale?: ILocale;
  /** Everywhere the app writes a month before its day. */
  hasDayFirst?: boolean;
};

const DATES: Record<Language, Dates> = {
  KO: { locale: korean },
  EN: {},
  TH: {
    // The library's Thai lacks the two halves of a day.
    locale: {
      ...thai,
      ordinal: String,
      meridiem: (hour: number) => (hour < 12 ? 'ก่อนเที่ยง' : 'หลังเที่ยง'),
    } as unknown as ILocale,
    hasDayFirst: true,
  },
};
for (const { locale } of Object.values(DATES)) if (locale) dayjs.locale(locale, undefined, true);
const dayFirst = Object.values(DATES).flatMap(({ locale, hasDayFirst }) => (locale && hasDayFirst ? locale.name : []));

dayjs.extend((_, { prototype }) => {
  const format = Reflect.get(prototype, 'format') as (this: dayjs.Dayjs, pattern?: string) => string;
  prototype.format = function inOrder(pattern) {
    return format.call(this, dayFirst.includes(this.locale()) ? pattern?.replace(/\bMMM Do?\b/g, 'D MMM') : pattern);
  };
});

/** Dates are written in the language of the device, in English when the app does not speak it. */
export function SetDateLocale(deviceLocale: string): void {
  const known = Object.hasOwn(DATES, deviceLocale) ? DATES[deviceLocale as Language] : undefined;
  dayjs.locale(known?.locale?.name ?? 'en');
}

export { dayjs };
