/** A page that shows everything the build makes, at its real size. */
import { join } from 'node:path';
import type { Animation } from './animations/list';
import type { DrawnGlyph } from './font';
import type { Picture } from './packaged';
import { ROOT, writeResult } from './render';
import type { ServedPicture } from './served';

/**
 * What the build has made, as the page needs it. Each folder is given relative to the project's
 * root, since the page puts ../../ before it to climb out of build/media. Packaged pictures may
 * come from several folders, served ones from a single one.
 */
type Media = {
  glyphs: DrawnGlyph[];
  packaged: { folder: string; pictures: Picture[] }[];
  served: { folder: string; pictures: ServedPicture[] };
  animations: Animation[];
};

/**
 * The font's address is relative to the page as well. Each glyph is written twice in a row, and
 * the rule for an i after an i shows the second copy at half the size.
 */
const STYLE = `
  @font-face { font-family: kivoter; src: url(../../src/res/glyphs/kivoter.ttf) }
  body { margin: 24px; font: 13px/1.4 sans-serif; background: #C8CFDC; color: #161D24 }
  figure { display: inline-block; margin: 0 14px 18px 0; vertical-align: top }
  figcaption { font-size: 10px; color: #464F69; max-width: 160px; overflow-wrap: anywhere }
  i { font: normal 40px/1 kivoter; display: block } i + i { font-size: 20px }
  img { display: block } .animation { background: #98A0B3 }`;

/**
 * Content and name go into the page unescaped, so both must already be valid HTML.
 */
const figure = (content: string, name: string) => `<figure>${content}<figcaption>${name}</figcaption></figure>`;
const section = (title: string, figures: string[]) => `<h2>${title} (${figures.length})</h2>${figures.join('\n')}`;

/**
 * Writes the page and returns its path. Animation names serve as element ids and as keys of the
 * embedded data, so they must be unique. The player's script comes after the empty boxes and
 * before the script that starts the animations, which needs both.
 */
export function writeOverview({ glyphs, packaged, served, animations }: Media): string {
  const file = join(ROOT, 'build/media/index.html');
  const page = [
    `<!doctype html><meta charset="utf-8"><title>Kivo media</title><style>${STYLE}</style><h1>Kivo media</h1>`,
    section(
      'Animations',
      animations.map(({ name, width, height }) =>
        figure(`<div class="animation" id="${name}" style="width:${width}px;height:${height}px"></div>`, name),
      ),
    ),
    section(
      'Glyphs',
      glyphs.map(({ name, code }) => figure(`<i>&#${code};</i><i>&#${code};</i>`, name)),
    ),
    ...packaged.map(({ folder, pictures }) =>
      section(
        folder,
        pictures.map(({ key, width, height }) => {
          const source = `../../${folder}/${key.toLowerCase()}`;
          const image = `<img width="${width}" height="${height}" src="${source}.png" srcset="${source}@2x.png 2x, ${source}@3x.png 3x">`;
          return figure(image, `${key} ${width} × ${height}`);
        }),
      ),
    ),
    section(
      served.folder,
      served.pictures.map(({ path, width, height, pixels }) => {
        // A picture measured in pixels is shown 280 wide, with its height in proportion: 560 × 280
        // appears as 280 × 140, while the caption keeps the true size. Others are shown at their
        // own width.
        const points = pixels ? 280 : width;
        const image = `<img width="${points}" height="${(height * points) / width}" src="../../${served.folder}/${path}.png">`;
        return figure(image, `${path} ${width} × ${height}`);
      }),
    ),
    '<script src="../../node_modules/lottie-web/build/player/lottie_light.min.js"></script>',
    `<script>for (const [name, animationData] of Object.entries(${JSON.stringify(
      Object.fromEntries(animations.map(({ name, document }) => [name, document])),
    )})) lottie.loadAnimation({ container: document.getElementById(name), renderer: 'svg', loop: true, autoplay: true, animationData });</script>`,
  ];
  writeResult(file, page.join('\n'));
  return file;
}
