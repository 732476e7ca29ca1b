/**
 * Measures and breaks texts as phones do, by the letters of the app's own fonts. Where a line breaks, and letters that only
 * the system has, come close and are not exact.
 */
import path from 'node:path';
import { createCanvas, GlobalFonts } from '@napi-rs/canvas';
import type { Os, View } from './types';

export type Style = Record<string, any>;
export type Run = { text: string; style: Style };
type Line = {
  parts: { text: string; style: Style; width: number }[];
  width: number;
  top: number;
  height: number;
  baseline: number;
};
/** `scale` is what the letters shrank by to fit, `isCut` whether words are missing at the end. */
export type Paragraph = { lines: Line[]; width: number; height: number; scale: number; isCut: boolean };

/** A view inside a text stands in it like a letter. */
const ATTACHMENT = '\uFFFC';

/* Fonts. */

const ROOT = path.resolve(__dirname, '../..');
const register = (file: string, name: string) => GlobalFonts.registerFromPath(path.join(ROOT, file), name);
const PRETENDARD = 'node_modules/pretendard/dist/public/static/Pretendard-';
register(`${PRETENDARD}Regular.otf`, 'P400');
register(`${PRETENDARD}SemiBold.otf`, 'P600');
register(`${PRETENDARD}Bold.otf`, 'P700');
const THAI = 'node_modules/@expo-google-fonts/noto-sans-thai';
register(`${THAI}/400Regular/NotoSansThai_400Regular.ttf`, 'T400');
register(`${THAI}/700Bold/NotoSansThai_700Bold.ttf`, 'T700');
for (const weight of ['400', '500', '700']) {
  register(`node_modules/@fontsource/roboto/files/roboto-latin-${weight}-normal.woff2`, `R${weight}`);
}
register('node_modules/twemoji-colr-font/twemoji.woff2', 'emoji');

/** Ascent and descent, then the highest and the lowest letter, each by em. Android makes room for the latter. */
type Metrics = [ascent: number, descent: number, highest: number, lowest: number];
const ICONS: Record<string, Metrics> = {
  kivoter: [0.938, 0.062, 0.938, 0.062],
  FontAwesome: [0.857, 0.143, 0.857, 0.143],
  FontAwesome5: [0.875, 0.125, 0.9, 0.148],
  Ionicons: [0.887, 0.139, 0.887, 0.139],
  MaterialCommunityIcons: [0.875, 0.125, 0.885, 0.129],
  MaterialIcons: [1, 0, 1.006, 0.004],
  SimpleLineIcons: [0.958, 0.07, 0.958, 0.07],
};
for (const name of Object.keys(ICONS)) register(`src/res/glyphs/${name}.ttf`, `I${name}`);
const LETTERS: Record<string, Metrics> = {
  P400: [0.952, 0.241, 1.061, 0.294],
  P600: [0.952, 0.241, 1.074, 0.305],
  P700: [0.952, 0.241, 1.081, 0.31],
};
const SYSTEM: Record<Os, Metrics> = { ios: [0.952, 0.241, 0.952, 0.241], android: [0.928, 0.244, 1.056, 0.271] };

export function fontOf({ fontFamily = '', fontWeight = '400', fontSize = 14 }: Style, os: Os) {
  const icon = Object.keys(ICONS).find((name) => fontFamily === name || fontFamily === `${name} part`);
  if (icon) return { css: `${fontSize}px I${icon}`, metrics: ICONS[icon]! };
  const weight = fontWeight === 'bold' ? 700 : Number(fontWeight) || 400;
  if (fontFamily !== 'Pretendard') {
    const name = weight >= 600 ? 'R700' : weight >= 500 ? 'R500' : 'R400';
    return { css: `${fontSize}px ${name}, P400, T400`, metrics: SYSTEM[os] };
  }
  // Both systems take the installed font that is nearest to the weight.
  const name = weight >= 650 ? 'P700' : weight >= 550 ? 'P600' : 'P400';
  return { css: `${fontSize}px ${name}, ${weight >= 600 ? 'T700' : 'T400'}, emoji`, metrics: LETTERS[name]! };
}

const ruler = createCanvas(8, 8).getContext('2d');
const widths = new Map<string, number>();
function widthOf(text: string, style: Style, os: Os): number {
  if (text === ATTACHMENT) return style.view.props.width ?? 0;
  const { css } = fontOf(style, os);
  const key = `${css}|${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    ruler.font = css;
    width = ruler.measureText(text).width;
    widths.set(key, width);
  }
  return width + (style.letterSpacing ?? 0) * text.length;
}

/* Styles. */

const SIZES = ['fontSize', 'lineHeight', 'letterSpacing'];
const INHERITED = ['fontFamily', 'fontWeight', 'color', 'textAlign', 'textDecorationLine', ...SIZES];

/** The style of a text inside another one. `fontScale` is the system's size of letters. */
function inherit(own: Style, from: Style, fontScale: number): Style {
  const style = { ...from };
  // Only the outermost text has a say in these.
  style.isScaled = from.isScaled ?? own.allowFontScaling ?? true;
  style.mostScale = from.mostScale ?? own.maxFontSizeMultiplier;
  const scale = style.isScaled ? Math.min(fontScale, style.mostScale >= 1 ? style.mostScale : Infinity) : 1;
  for (const name of INHERITED) {
    if (own[name] !== undefined && own[name] !== null)
      style[name] = SIZES.includes(name) ? own[name] * scale : own[name];
  }
  style.fontSize ??= 14 * scale;
  return style;
}

export function runsOf(view: View, fontScale: number, from: Style = {}): Run[] {
  if (view.name === 'RCTRawText') return [{ text: String(view.props.text ?? ''), style: from }];
  const style = inherit(view.props, from, fontScale);
  if (!/Text/.test(view.name)) return [{ text: ATTACHMENT, style: { ...style, view } }];
  return view.children.flatMap((child) => runsOf(child, fontScale, style));
}

const PLACEHOLDER = 0xffc7c7cd;
export function runsOfField(view: View, fontScale: number): Run[] {
  const { text, value, placeholder, placeholderTextColor = PLACEHOLDER } = view.props;
  const style = inherit(view.props, {}, fontScale);
  const inner = view.children.flatMap((child) => runsOf(child, fontScale, style));
  if (inner.some((run) => run.text)) return inner;
  if (text || value) return [{ text: text || value, style }];
  // An empty field is as high as a line of its letters.
  return [{ text: placeholder || 'I', style: { ...style, color: placeholderTextColor } }];
}

/* Lines. */

const THAI_LETTER = /[\u0E00-\u0E7F]/;
const EAST_ASIAN = '\\u1100-\\u11FF\\u3000-\\u9FFF\\uAC00-\\uD7AF';
const WORDS = new RegExp(`[${EAST_ASIAN}][.,!?)\\]”’]*|[^${EAST_ASIAN}-]+-?|-`, 'g');
const thaiWords = new Intl.Segmenter('th', { granularity: 'word' });

/** Spaces at which a line may break, unlike those that hold two words together. */
const SPACES = '[^\\S\\n\\u00A0\\u202F]+';
const PIECES = new RegExp(`\\n|${SPACES}|(?:\\S|[\\u00A0\\u202F])+`, 'g');
/** What holds the words on both of its sides. */
const HOLDS = /\0?([\u00A0\u202F.,])\0?/g;
const SPACE = new RegExp(`^${SPACES}`);

/** Parts between which a line may break. A space stays with the word before it. */
function breakable(text: string): string[] {
  const parts: string[] = [];
  for (const piece of text.match(PIECES) ?? []) {
    const isSpace = SPACE.test(piece);
    if (isSpace && parts.length > 0 && parts.at(-1) !== '\n') parts[parts.length - 1] += piece;
    else if (isSpace || piece === '\n') parts.push(piece);
    else if (THAI_LETTER.test(piece)) {
      const words = Array.from(thaiWords.segment(piece), ({ segment }) => segment).join('\0');
      parts.push(...words.replace(HOLDS, '$1').split('\0'));
    } else parts.push(...(piece.match(WORDS) ?? [piece]));
  }
  return parts;
}

const emptyLine = (): Line => ({ parts: [], width: 0, top: 0, height: 0, baseline: 0 });

function flow(runs: Run[], maxWidth: number, os: Os): Line[] {
  const lines: Line[] = [];
  let line = emptyLine();
  const end = (style: Style) => {
    let ascent = 0;
    let descent = 0;
    for (const one of line.parts.length > 0 ? line.parts.map((part) => part.style) : [style]) {
      const [up, down] = fontOf(one, os).metrics;
      // A set line height replaces the font's own; what is over goes half above, half below.
      const spare = one.lineHeight ? (one.lineHeight - (up + down) * one.fontSize) / 2 : 0;
      ascent = Math.max(ascent, up * one.fontSize + spare);
      descent = Math.max(descent, down * one.fontSize + spare);
    }
    lines.push(Object.assign(line, { baseline: ascent, height: ascent + descent }));
    line = emptyLine();
  };
  const add = (text: string, style: Style) => {
    const isTooWide = line.width + widthOf(text.trimEnd(), style, os) > maxWidth + 0.01;
    if (isTooWide && line.parts.length > 0) end(style);
    const width = widthOf(text, style, os);
    line.parts.push({ text, style, width });
    line.width += width;
  };
  for (const { text, style } of runs) {
    for (const part of breakable(text)) {
      if (part === '\n') end(style);
      // A word that fits no line breaks between its letters.
      else if (widthOf(part.trimEnd(), style, os) > maxWidth + 0.01) for (const letter of part) add(letter, style);
      else add(part, style);
    }
  }
  end(runs.at(-1)!.style);
  for (const one of lines) {
    const last = one.parts.at(-1);
    if (last) one.width -= last.width - widthOf(last.text.trimEnd(), last.style, os);
  }
  return lines;
}

function shorten(line: Line, maxWidth: number, os: Os, mode: string): Line {
  const { style } = line.parts[0]!;
  const letters = Array.from(line.parts.map((part) => part.text).join(''));
  for (let kept = letters.length - 1; kept > 0; kept -= 1) {
    const before = mode === 'middle' ? Math.ceil(kept / 2) : kept;
    const after = letters.slice(letters.length - (kept - before)).join('');
    const text = `${letters.slice(0, before).join('').trimEnd()}…${kept > before ? after : ''}`;
    const width = widthOf(text, style, os);
    if (width <= maxWidth) return { ...line, parts: [{ text, style, width }], width };
  }
  return line;
}

/** Android makes room for the highest and the lowest letter of a font, unless the height of a line is set. */
function padAsAndroid(lines: Line[]): void {
  const room = (line: Line, of: (metrics: Metrics) => number) =>
    Math.max(
      0,
      ...line.parts.map(({ style }) => (style.lineHeight ? 0 : of(fontOf(style, 'android').metrics) * style.fontSize)),
    );
  const first = lines[0]!;
  const last = lines.at(-1)!;
  const above = room(first, ([ascent, , highest]) => highest - ascent);
  const below = room(last, ([, descent, , lowest]) => lowest - descent);
  first.height += above;
  first.baseline += above;
  last.height += below;
}

/** In the new architecture `minimumFontScale` reaches neither system: letters shrink down to this. */
const SMALLEST_LETTERS = 4;

export function paragraph(given: Run[], props: Style, os: Os, maxWidth = Infinity, maxHeight = Infinity): Paragraph {
  let runs = given.filter(({ text }) => text !== '');
  if (runs.length === 0) return { lines: [], width: 0, height: 0, scale: 1, isCut: false };
  const mostLines = props.numberOfLines || Infinity;
  let scale = 1;
  let lines = flow(runs, maxWidth, os);
  const isOver = () => lines.length > mostLines || lines.reduce((sum, { height }) => sum + height, 0) > maxHeight + 0.5;
  const largest = Math.max(...runs.map(({ style }) => style.fontSize));
  while (props.adjustsFontSizeToFit && isOver() && largest * scale > SMALLEST_LETTERS) {
    scale -= 0.01;
    runs = given.map(({ text, style }) => ({ text, style: { ...style, fontSize: style.fontSize * scale } }));
    lines = flow(runs, maxWidth, os);
  }
  const breaks = runs.reduce((sum, { text }) => sum + text.split('\n').length - 1, 0);
  const isWrapped = lines.length > 1 + breaks;
  const isCut = lines.length > mostLines;
  if (isCut) {
    const rest = lines.splice(mostLines - 1);
    const joined = { ...rest[0]!, parts: rest.flatMap((line) => line.parts) };
    lines.push(shorten(joined, maxWidth, os, props.ellipsizeMode));
  }
  if (os === 'android' && props.includeFontPadding !== false) padAsAndroid(lines);
  let height = 0;
  for (const line of lines) {
    line.top = height;
    height += line.height;
  }
  const widest = Math.max(...lines.map((line) => line.width));
  return { lines, width: isWrapped && Number.isFinite(maxWidth) ? maxWidth : widest, height, scale, isCut };
}
