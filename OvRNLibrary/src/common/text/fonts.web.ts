import { Asset } from 'expo-asset';
import { FirstFrame } from '../../../../src/foundation/timing';
import { GetLanguage } from '../../../../src/foundation/words/locale';
import { BROWSER_FONTS, type BrowserFont } from '../../../../src/res/browserFonts';

/** Words are read at once, in a font of the device until the app's own letters come. */
export const TEXT_FAMILY = 'Pretendard, sans-serif';

/** Swapped, also emoji, which a computer may lack: a face that waits for its file hides all words of its family. */
const face = ({ family, weight, source, unicodeRange, installed = [] }: BrowserFont): string =>
  `@font-face{font-family:"${family}";font-weight:${weight};font-display:swap;` +
  `src:${installed.map((name) => `local("${name}"),`).join('')}url("${Asset.fromModule(source).uri}") format("woff2");` +
  `${unicodeRange ? `unicode-range:${unicodeRange};` : ''}}`;

/**
 * Makes the packaged fonts known to the page; the browser then loads each one when a text needs it. The page's language
 * decides how it is read out.
 */
export function LoadTextFonts(): void {
  void FirstFrame().then(() => {
    document.documentElement.lang = GetLanguage().toLowerCase();
    const sheet = document.createElement('style');
    sheet.textContent = BROWSER_FONTS.map(face).join('\n');
    document.head.append(sheet);
  });
}

/** Where the library of the icon sets keeps and looks for its fonts. */
const ICON_SHEET = 'expo-generated-fonts';

/**
 * Known to the page all at once and before the first icon is drawn. Each font that the library adds by itself makes the
 * browser begin all others anew, and in Firefox an icon that waited for one of them never shows.
 */
export function LoadIconFonts(fonts: Record<string, number>): void {
  const sheet = document.createElement('style');
  sheet.id = ICON_SHEET;
  const faces = Object.entries(fonts).map(
    ([family, source]) => `@font-face{font-family:"${family}";src:url("${Asset.fromModule(source).uri}")}`,
  );
  sheet.textContent = faces.join('\n');
  document.head.append(sheet);
  void FirstFrame().then(() => {
    for (const family of Object.keys(fonts)) document.fonts.load(`16px "${family}"`).catch(() => {});
  });
}
