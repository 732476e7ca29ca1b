/** What the small parts of the text fonts hold, as `unicode-range` writes it. After a change: `npm run media`. */
export const LATIN =
  'U+0020-007E, U+00A0-00FF, U+2013-2014, U+2018-2019, U+201C-201D, U+2022, U+2026, U+20A9, U+20AC, U+2122, U+2190-2193';
