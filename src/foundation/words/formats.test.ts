/*
 * Checks the wording of app texts, distances, batteries, durations and dates against fixed
 * expectations. The locale module is mocked in part, so the device counts as Thai whatever machine
 * runs the tests. Texts, script document and date language are module state that outlives a single
 * test. The order therefore counts: Thai dates are checked before the date language turns to
 * English, and the usual battery figures before a script document replaces them.
 */
import { SetDateLocale } from './dateLibrary';
import { DayText } from './dates';
import {
  AvailableDistanceForBattery,
  FromToDateString,
  FromToTimeString,
  GetBatteryLevel,
  GetRidingDistanceText,
  TimeDiffInMinute,
  TimeDuration,
  TimeStampToString,
} from './formats';
import { SetScriptDocument } from '../scriptDocument';
import { APP_TEXT, GET_APP_TEXT, MISSING_TEXT, SetBuiltInLocalization, SetLocalization, SpokenName } from './texts';

jest.mock('./locale', () => ({
  ...jest.requireActual('./locale'),
  GetDeviceLocale: () => 'TH',
  GetDeviceCountry: () => 'TH',
}));

/**
 * MIN has no Thai and SEC an empty Thai text, so both fall back to English, while HOURS stays
 * Thai.
 */
const table = {
  APP_COMMON: {
    DATE: { HOURS: { KO: '시간', EN: 'h', TH: 'ชม.' }, MIN: { EN: 'min' }, SEC: { EN: 'sec', TH: '' } },
    MASK: { KR: 'XXX', TH: 'XX' },
    EMPTY: { EN: '' },
  },
};
/**
 * Builds epoch seconds from local time, with months counted from 0. The formatters write local
 * time too, so the expected texts hold in each time zone.
 */
const at = (...time: [number, number, number, number, number]) => new Date(...time).getTime() / 1000;

test('texts come in the device language, else in English, else marked', () => {
  SetBuiltInLocalization(
    () => table,
    () => ({ APP_COMMON: { OWN: { EN: 'own' } }, SPOKEN: { picture: { EN: 'a picture' } } }),
  );
  expect(APP_TEXT('APP_COMMON', 'DATE', 'HOURS')).toBe('ชม.');
  expect(APP_TEXT('APP_COMMON', 'DATE', 'SEC')).toBe('sec');
  expect(APP_TEXT('APP_COMMON', 'EMPTY')).toBe('');
  expect(GET_APP_TEXT('APP_COMMON', 'MASK', 'KR')).toBe('XXX');
  // A path that ends at a group instead of a text also gives the marker.
  for (const path of [['APP_COMMON', 'DATE'], ['NONE'], ['__proto__']]) expect(APP_TEXT(...path)).toBe(MISSING_TEXT);
  SetLocalization(undefined);
  expect([APP_TEXT(), APP_TEXT('APP_COMMON', 'DATE', 'HOURS')]).toEqual([undefined, MISSING_TEXT]);
  // No document takes away what the app says of itself.
  expect([APP_TEXT('APP_COMMON', 'OWN'), SpokenName('picture'), SpokenName('none')]).toEqual([
    'own',
    'a picture',
    undefined,
  ]);
  SetLocalization(table);
  expect(APP_TEXT()).toBe(table);
  expect(TimeStampToString(at(2026, 2, 2, 14, 5), 'A h:mm')).toBe('หลังเที่ยง 2:05');
  // The pattern puts the month first; Thai dates turn it round, and month 1 is February.
  expect(TimeStampToString(at(2026, 1, 1, 9, 0), '~ MMM Do')).toBe('~ 1 ก.พ.');
});

test('distances and batteries', () => {
  // 1899 becomes 1999 after the added 100 metres: 19 tenths, so one decimal is written and rounds
  // to 2.0. From 1900 on there are 20 tenths, and the decimal goes.
  const distances: [unknown, string][] = [
    [0, '0 km'],
    [900, '1 km'],
    [1234, '1.3 km'],
    [1899, '2.0 km'],
    [1900, '2 km'],
    [1950, '2 km'],
    [undefined, '0 km'],
  ];
  for (const [metres, text] of distances) expect(GetRidingDistanceText(metres)).toBe(text);
  expect([85, 84, 50, '30', 29, 'x'].map((battery) => GetBatteryLevel(battery).level)).toEqual([4, 3, 3, 2, 1, 1]);
  expect([50, 1, 0].map(AvailableDistanceForBattery)).toEqual([15, 1, 0]);
  SetScriptDocument({
    SERVER_INFO: { battery_info: { color_level: { HIGH: 50, LEVEL_4: { value: 90, color: '#1' } } } },
  });
  // HIGH is now 50, and 50 x 14 / 100 is exactly 7; any excess from rounding would give 8.
  expect(AvailableDistanceForBattery(14)).toBe(7);
  expect([GetBatteryLevel(90), GetBatteryLevel(89).level]).toEqual([{ level: 4, color: '#1' }, 3]);
});

test('durations and spans', () => {
  SetLocalization(table);
  SetDateLocale('EN');
  expect(TimeDuration(3725)).toBe('1 ชม. 2 min 5 sec');
  expect(TimeDuration(26 * 3600)).toBe('26 ชม. 0 sec');
  expect([TimeDuration(3725, 'MS'), TimeDuration(3725, 'HM'), TimeDuration(59), TimeDuration(-1)]).toEqual([
    '62 min 5 sec',
    '1 ชม. 2 min',
    '59 sec',
    '',
  ]);
  expect([TimeDiffInMinute(1000, 939), TimeDiffInMinute(1000, 940), TimeDiffInMinute(1000, 'x')]).toEqual([2, 1, 0]);

  expect(['2026-05-01T12:00:00Z', 'soon', undefined].map(DayText)).toEqual(['May 1, 2026', '', '']);
  const start = at(2026, 2, 2, 9, 5);
  expect(FromToTimeString(start, at(2026, 2, 2, 9, 45))).toBe('AM 9:05 - 9:45');
  expect(FromToTimeString(start, at(2026, 2, 2, 13, 0))).toBe('AM 9:05 - PM 1:00');
  expect(FromToTimeString(start, start + 10)).toBe('AM 9:05');
  expect(FromToDateString(start, at(2026, 2, 3, 1, 0))).toBe('2026-03-02(Mo)');
  // The start is March 2 and month 3 is April, so the end is written without its year.
  expect(FromToDateString(start, at(2026, 3, 1, 1, 0))).toBe('2026-03-02(Mo) - 04.01(We)');
  expect(FromToDateString(start, at(2027, 0, 1, 1, 0))).toBe('2026-03-02(Mo) - 2027-01-01(Fr)');
});
