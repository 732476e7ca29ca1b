import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { LATIN } from '../src/res/fonts/letters';
import { route, type Route } from './route';

const APP_FONTS = join(__dirname, '../src/res/fonts');
const KOREAN = 'U+1100-11FF,U+3130-318F,U+3000-303F,U+AC00-D7AF';
const THAI = 'U+0E00-0E7F';

/**
 * The app's letters. Not every computer has any for these languages; browsers ask for a font only when a page needs it.
 */
const FONTS = [
  { weight: 400, latin: 'Regular', korean: 'Regular', thai: 400 },
  { weight: 700, latin: 'Bold', korean: 'Bold', thai: 700 },
].flatMap(({ weight, latin, korean, thai }) => [
  { name: `latin-${weight}`, weight, range: LATIN, file: () => join(APP_FONTS, `latin${latin}.woff2`) },
  {
    name: `korean-${weight}`,
    weight,
    range: KOREAN,
    file: () => require.resolve(`pretendard/dist/web/static/woff2/Pretendard-${korean}.woff2`),
  },
  {
    name: `thai-${weight}`,
    weight,
    range: THAI,
    file: () => require.resolve(`@fontsource/noto-sans-thai/files/noto-sans-thai-thai-${thai}-normal.woff2`),
  },
]);

export const FONT_FACES = FONTS.map(
  ({ name, weight, range }) =>
    `@font-face{font-family:Letters;font-weight:${weight};font-display:swap;src:url(/fonts/${name}.woff2);unicode-range:${range}}`,
).join('');

export const fontRoutes: Route[] = FONTS.map(({ name, file }) =>
  route(`GET /fonts/${name}.woff2`, 'FONT', () => ({
    status: 200,
    headers: { 'content-type': 'font/woff2', 'cache-control': 'max-age=86400' },
    body: readFileSync(file()),
  })),
);
