import { Asset } from 'expo-asset';
import { BROWSER_FONTS, type BrowserFont } from '../../../../src/res/browserFonts';

const face = ({ family, weight, source, unicodeRange, installed = [] }: BrowserFont): string =>
  `@font-face{font-family:"${family}";font-weight:${weight};font-display:swap;` +
  `src:${installed.map((name) => `local("${name}"),`).join('')}url("${Asset.fromModule(source).uri}") format("woff2");` +
  `${unicodeRange ? `unicode-range:${unicodeRange};` : ''}}`;

/**
 * Makes the packaged fonts known to the page; the browser then loads each one when a text needs it. Korean breaks
 * between words only, which browsers do not do by themselves.
 */
export function LoadTextFonts(): void {
  const sheet = document.createElement('style');
  sheet.textContent = `${BROWSER_FONTS.map(face).join('\n')}\nbody{word-break:keep-all}`;
  document.head.append(sheet);
}
