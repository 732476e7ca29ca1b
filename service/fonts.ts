import { readFileSync } from 'node:fs';
import { route, type Route } from './route';

/** Not every computer has letters for these languages; browsers ask for a font only when a page needs it. */
const FONTS = {
  korean: {
    file: 'pretendard/dist/web/static/woff2/Pretendard-Regular.woff2',
    range: 'U+1100-11FF,U+3130-318F,U+AC00-D7AF',
  },
  thai: { file: '@fontsource/noto-sans-thai/files/noto-sans-thai-thai-400-normal.woff2', range: 'U+0E00-0E7F' },
};

export const FONT_FACES = Object.entries(FONTS)
  .map(([name, { range }]) => `@font-face{font-family:Letters;src:url(/fonts/${name}.woff2);unicode-range:${range}}`)
  .join('');

export const fontRoutes: Route[] = Object.entries(FONTS).map(([name, { file }]) =>
  route(`GET /fonts/${name}.woff2`, 'FONT', () => ({
    status: 200,
    headers: { 'content-type': 'font/woff2', 'cache-control': 'max-age=86400' },
    body: readFileSync(require.resolve(file)),
  })),
);
