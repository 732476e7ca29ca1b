/** Builds every medium of the app from the drawings in this folder: `npm run media`. */
import { readdirSync, rmSync } from 'node:fs';
import { join, relative } from 'node:path';
import { animations } from './animations/list';
import { buildFont, drawGlyphs, glyphCodes, glyphDocument } from './font';
import { writeFontParts } from './fontParts';
import { loadOutlineKit } from './outline';
import { writeOverview } from './overview';
import {
  APP_PICTURES,
  KIT_PICTURES,
  ONBOARDING_PICTURES,
  PLACE_HOLDER_PICTURES,
  SAME_PICTURE,
  SYSTEM_PICTURES,
  type Picture,
} from './packaged';
import { splash } from './pictures/home';
import { buildCounts, renderPng, ROOT, writeResult } from './render';
import { SERVED_PICTURES } from './served';
import { notificationSound } from './sound';

const TABLE_FOLDER = 'src/foundation/looks';
const IMAGES = 'src/res/images';
const SERVED = 'service/files';
const KIT_IMAGES = 'OvRNLibrary/src/common/res/images';

/**
 * File names are in lower case whatever the key looks like; the writer and the table both go
 * through here so that they agree.
 */
const fileName = (key: string) => key.toLowerCase();

/** Writes a picture at one, two and three times its size and gives the names of its files. */
function writePackaged(folder: string, { key, width, draw }: Picture): string[] {
  const drawing = draw();
  return [1, 2, 3].map((scale) => {
    const name = `${fileName(key)}${scale === 1 ? '' : `@${scale}x`}.png`;
    writeResult(join(ROOT, folder, name), renderPng(drawing, width * scale));
    return name;
  });
}

/**
 * Deletes whatever in the folder the given list does not name, including files put there by hand.
 * All pictures of one folder must therefore come in a single call, since a second call would
 * remove those of the first.
 */
function writePackagedFolder(folder: string, pictures: Picture[]): void {
  const expected = new Set(pictures.flatMap((picture) => writePackaged(folder, picture)));
  for (const name of readdirSync(join(ROOT, folder))) if (!expected.has(name)) rmSync(join(ROOT, folder, name));
}

function writeServedPictures(): void {
  const folder = join(ROOT, SERVED);
  const expected = new Set<string>();
  // Without a size in pixels a picture gets three times its width, as there is only one file for
  // all screens.
  for (const { path, width, draw, pixels = width * 3 } of SERVED_PICTURES) {
    expected.add(`${path}.png`);
    writeResult(join(folder, `${path}.png`), renderPng(draw(), pixels));
  }
  // Only pictures are looked at, in all subfolders, so the animations that the build puts under
  // the same folder stay.
  const found = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('.png'));
  // On Windows the found names have backslashes while the list has slashes; unchanged, every
  // picture in a subfolder would be deleted right after it was written.
  for (const name of found) if (!expected.has(name.replaceAll('\\', '/'))) rmSync(join(folder, name));
}

/**
 * Writes the source of a module with one literal `require` for each key, because the bundler has
 * to see the paths without running code. A row looks like `Foo:
 * require('../../res/images/foo.png'),`.
 */
function pictureTable(): string {
  // `file` differs from the key only for the entries of `SAME_PICTURE`, where a second key leads
  // to a picture that already exists.
  const entry = (key: string, folder: string, file = key) =>
    `  ${key}: require('${relative(TABLE_FOLDER, folder)}/${fileName(file)}.png'),`;
  const table = (name: string, rows: string[]) => `export const ${name} = {\n${rows.join('\n')}\n};\n`;
  return [
    '/** Written by `npm run media`: change the lists in tools/media, not this file. */\n',
    table(
      'KIT_FILES',
      KIT_PICTURES.map(({ key }) => entry(key, KIT_IMAGES)),
    ),
    table(
      'PLACE_HOLDER_FILES',
      PLACE_HOLDER_PICTURES.map(({ key }) => entry(key, KIT_IMAGES)),
    ),
    table('APP_FILES', [
      ...APP_PICTURES.map(({ key }) => entry(key, IMAGES)),
      ...Object.entries(SAME_PICTURE).map(([key, file]) => entry(key, IMAGES, file)),
    ]),
    `export const ONBOARDING_FILES = [\n${ONBOARDING_PICTURES.map(({ key }) => `  require('${relative(TABLE_FOLDER, IMAGES)}/${key}.png'),`).join('\n')}\n];\n`,
  ].join('\n');
}

async function build(): Promise<void> {
  const start = performance.now();
  // Has to be finished before anything is drawn, since drawings such as the shadow in `mapLoading`
  // are put together by the outline module.
  await loadOutlineKit();
  const glyphs = drawGlyphs();
  writeResult(join(ROOT, 'src/res/glyphs/kivoter.ttf'), await buildFont(glyphs));
  // Font, document and codes all come from the same glyphs, and the codes are read from the
  // document, so the three cannot drift apart.
  const document = glyphDocument(glyphs);
  writeResult(join(ROOT, 'src/res/glyphs/kivoter.json'), `${JSON.stringify(document)}\n`);
  writeResult(join(ROOT, 'src/res/glyphs/kivoterCodes.json'), `${JSON.stringify(glyphCodes(document))}\n`);
  await writeFontParts();

  writeResult(join(ROOT, 'src/res/sounds/notification.mp3'), await notificationSound());

  // Kept, because the overview at the end shows the same documents that are written here.
  const moving = animations();
  for (const { name, document, served } of moving) {
    const file = served ? `${SERVED}/animations/${name}.json` : `src/res/animations/${name}.json`;
    writeResult(join(ROOT, file), `${JSON.stringify(document)}\n`);
  }

  // Both lists go in together, as each call clears its folder of everything else.
  writePackagedFolder(IMAGES, [...APP_PICTURES, ...ONBOARDING_PICTURES]);
  writePackagedFolder(KIT_IMAGES, [...KIT_PICTURES, ...PLACE_HOLDER_PICTURES]);
  writeServedPictures();
  for (const { name, pixels, draw } of SYSTEM_PICTURES) {
    writeResult(join(ROOT, `src/res/app/${name}.png`), renderPng(draw(), pixels));
  }
  // The page in the browser shows it before any script has loaded.
  writeResult(join(ROOT, 'public/splash.svg'), splash());
  // Made from the same lists as the files above, so a picture added to a list gets its file and
  // its row in one run.
  writeResult(join(ROOT, TABLE_FOLDER, 'imageFiles.ts'), pictureTable());

  const overview = writeOverview({
    glyphs,
    packaged: [
      { folder: IMAGES, pictures: [...APP_PICTURES, ...ONBOARDING_PICTURES] },
      { folder: KIT_IMAGES, pictures: [...KIT_PICTURES, ...PLACE_HOLDER_PICTURES] },
    ],
    served: { folder: SERVED, pictures: SERVED_PICTURES },
    animations: moving,
  });

  // Read only now, when the work above has been counted.
  const { made, remembered, written } = buildCounts;
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(
    `${made} drawn, ${remembered} unchanged, ${written} files written in ${seconds} s\nLook at them: ${overview}`,
  );
}

// Nothing catches an error here: Node then ends with a failure code, which also stops the
// benchmark that starts this script.
void build();
