import { Asset } from 'expo-asset';
import { FirstFrame } from '../../../../src/foundation/timing';
import { GetDeviceLocale } from '../../../../src/foundation/words/locale';
import { BROWSER_FONTS, type BrowserFont } from '../../../../src/res/browserFonts';

/** For any other the app speaks English. */
const LANGUAGES = ['KO', 'TH'];

/** Until its font comes, a letter stands in another one. Emoji that no other font has would stand there as boxes. */
const face = ({ family, weight, source, unicodeRange, installed = [] }: BrowserFont): string =>
  `@font-face{font-family:"${family}";font-weight:${weight};font-display:${installed.length > 0 ? 'block' : 'swap'};` +
  `src:${installed.map((name) => `local("${name}"),`).join('')}url("${Asset.fromModule(source).uri}") format("woff2");` +
  `${unicodeRange ? `unicode-range:${unicodeRange};` : ''}}`;

/**
 * Makes the packaged fonts known to the page; the browser then loads each one when a text needs it. The page's language
 * decides how it is read out.
 */
export function LoadTextFonts(): void {
  void FirstFrame().then(() => {
    document.documentElement.lang = LANGUAGES.includes(GetDeviceLocale()) ? GetDeviceLocale().toLowerCase() : 'en';
    const sheet = document.createElement('style');
    sheet.textContent = BROWSER_FONTS.map(face).join('\n');
    document.head.append(sheet);
  });
}
