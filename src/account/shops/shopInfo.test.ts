/*
 * Checks how shopRows splits a shop's record: opening hours into a first line and further ones,
 * addresses into links and social channels.
 */
import { shopRows } from './shopInfo';

const MORNING = { default: 'Mon 8 - 21', other: 'last order 20:30' };
const WEEKEND = { default: 'Sat 10 - 19' };

test.each([
  ['none', undefined, [], []],
  ['one entry with its note', [MORNING], [MORNING], []],
  [
    'several, whose first one has a note',
    [MORNING, WEEKEND],
    [{ default: MORNING.default }],
    [{ other: MORNING.other }, WEEKEND],
  ],
  ['several without a note', [WEEKEND, MORNING], [WEEKEND], []],
])('opening hours: %s', (_, hours, top, further) => {
  const infos = { hours, urls: [] };
  // Taken before the call, so the last line can show that shopRows leaves the record unchanged.
  const before = JSON.stringify(infos);
  expect(shopRows(infos)).toEqual({ top, further, socials: [] });
  expect(JSON.stringify(infos)).toBe(before);
});

test('links and channels come apart, and what has no icon is left out', () => {
  const urls = ['blog', 'home', 'pigeon', 'shortcut', 'instagram'].map((type) => ({ type, text: type }));
  // The null entry must be dropped without an error, and 'pigeon' belongs to neither list.
  const { top, socials } = shopRows({ urls: [null as never, ...urls] });
  expect([top, socials].map((rows) => rows.map(({ type }) => type))).toEqual([
    ['home', 'shortcut'],
    ['blog', 'instagram'],
  ]);
});
