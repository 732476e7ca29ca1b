/*
 * Checks when the theme changes and which entry a region gets. The theme is set once for all
 * tests, because GetCurrentTheme keeps the entries it has merged; the clock and the stored server
 * type are put back around each test.
 */
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { SetLocalStorageValue } from '../../foundation/stored/records';
import { GetCurrentTheme, GetCurrentThemeName, GetThemeServiceAreaColor, SetAppTheme } from './theme';

const START = Date.UTC(2031, 0, 20);

SetAppTheme({
  current_theme: 'plain',
  next_theme: 'winter',
  next_theme_start_date: START,
  test_next_theme: 'trial',
  test_next_theme_start_date: START - 1000,
  regions: { name_ids: { sea: [7, 8], hill: [8] } },
  theme_list: {
    plain: { image_base_url: 'host/' },
    plain_sea: { image_base_url: 'sea/' },
    winter: { service_area_color: { trace_path: { pathColor: 'white' } } },
  },
});
SetScriptDocument({ MAP_INFO: { service_area_color: { trace_path: { pathColor: 'blue' } } } });

// Exactly at the start date the current theme still holds; one millisecond later the next one
// does.
beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  void SetLocalStorageValue('SERVER_TYPE');
  jest.useRealTimers();
});

test('the theme changes after its start date, on test servers after another one', () => {
  expect([GetCurrentThemeName(), GetThemeServiceAreaColor().trace_path.pathColor]).toEqual(['plain', 'blue']);
  void SetLocalStorageValue('SERVER_TYPE', 'staging');
  expect(GetCurrentThemeName()).toBe('trial');
  void SetLocalStorageValue('SERVER_TYPE');
  jest.setSystemTime(START + 1);
  expect([GetCurrentThemeName(), GetThemeServiceAreaColor().trace_path.pathColor]).toEqual(['winter', 'white']);
});

// Region 8 is listed under both endings and the first, `sea`, wins. The id "8" is a string and
// matches no region. "host/" after "sea/" shows that the variant was not merged into the plain
// entry.
test('a region shows its own variant, and the theme of the others stays as it was', () => {
  expect([8, 9, '8', undefined].map((id) => GetCurrentTheme(id).image_base_url)).toEqual([
    'sea/',
    'host/',
    'host/',
    'host/',
  ]);
});
