import { processColor, type TextStyle } from 'react-native';
import { isPlainRecord, parseJson } from '../../../../src/foundation/values';

/**
 * One piece of a marked-up text. `[@C=green@W=bold~word]` is a green, bold run; all else is plain.
 */
export type MarkupPiece = {
  text: string;
  /** For a picture these are the keys of an image. */
  style?: TextStyle;
  /** The run can be pressed and leads to this address. */
  link?: string;
  /** The run is a picture of this size, and its text the picture's source. */
  image?: number;
  /** The run is a glyph of the app's own set at this size, and its text the glyph's name. */
  glyph?: number;
};

const WEIGHTS = new Set(['normal', 'bold', '100', '200', '300', '400', '500', '600', '700', '800', '900']);

// Brackets that a person typed travel as these two characters, which no keyboard writes and no font draws.
const OPEN = '\uF8E0';
const CLOSE = '\uF8E1';

/** Makes a text that a person typed safe to draw, alone or inside a run: its brackets stay brackets. */
export function EscapeMarkup(text: string): string {
  return text.replaceAll('[', OPEN).replaceAll(']', CLOSE);
}

const unescape = (text: string) => text.replaceAll(OPEN, '[').replaceAll(CLOSE, ']');

/** For each "[" that a "]" closes, the place of that "]". */
function closingBrackets(text: string): Map<number, number> {
  const closing = new Map<number, number>();
  const open: number[] = [];
  for (let i = 0; i < text.length; i++) {
    if (text[i] === '[') open.push(i);
    else if (text[i] === ']' && open.length > 0) closing.set(open.pop()!, i);
  }
  return closing;
}

const isColour = (value: unknown) => typeof value !== 'string' || processColor(value.trim()) != null;

/** The style record without colours that nothing can draw. */
function readStyle(json: string): TextStyle {
  const style = parseJson(json);
  if (!isPlainRecord(style)) return {};
  const drawable = Object.entries(style).filter(([key, value]) => !/color$/i.test(key) || isColour(value));
  return Object.fromEntries(drawable);
}

function readRun(settings: string, text: string): MarkupPiece {
  const piece: MarkupPiece = { text };
  const style: TextStyle = {};
  let json: TextStyle = {};
  for (const item of settings.split('@')) {
    const equals = item.indexOf('=');
    const value = item.slice(equals + 1);
    // Some stored sizes carry a trailing ":".
    const size = Number.parseFloat(value);
    switch (item.slice(0, Math.max(equals, 0))) {
      case 'C':
        if (isColour(value)) style.color = value.trim();
        break;
      case 'S':
        if (size > 0) style.fontSize = size;
        break;
      case 'W':
        if (WEIGHTS.has(value.trim())) style.fontWeight = value.trim() as TextStyle['fontWeight'];
        break;
      case 'JSON':
        json = readStyle(value);
        break;
      case 'LINK':
        piece.link = value;
        break;
      case 'IMAGE':
        if (size > 0) piece.image = size;
        break;
      case 'ICOMOON':
        if (size > 0) piece.glyph = size;
        break;
      default:
    }
  }
  const all = { ...style, ...json };
  if (Object.keys(all).length > 0) piece.style = all;
  return piece;
}

/** Reads a marked-up text into its pieces. What is not a finished run stays as it stands. */
export function ReadMarkup(text: string): MarkupPiece[] {
  const pieces: MarkupPiece[] = [];
  const closing = text.includes('[@') ? closingBrackets(text) : new Map<number, number>();
  let plainFrom = 0;
  let tilde = -1;
  const addPlain = (end: number) => {
    if (end > plainFrom) pieces.push({ text: unescape(text.slice(plainFrom, end)) });
  };
  for (let start = text.indexOf('[@'); start >= 0; start = text.indexOf('[@', Math.max(start + 1, plainFrom))) {
    const end = closing.get(start);
    if (end === undefined) continue;
    if (tilde < start) {
      tilde = text.indexOf('~', start);
      if (tilde < 0) break;
    }
    if (tilde > end) continue;
    addPlain(start);
    pieces.push(readRun(text.slice(start + 2, tilde), unescape(text.slice(tilde + 1, end))));
    plainFrom = end + 1;
  }
  addPlain(text.length);
  return pieces;
}

/** The text that is read as these pieces. Their settings must hold neither "@" nor "~". */
export const WriteMarkup = (pieces: readonly MarkupPiece[]): string =>
  pieces
    .map(({ text, style, link, image, glyph }) => {
      const settings = Object.entries({
        LINK: link,
        IMAGE: image,
        ICOMOON: glyph,
        JSON: style && JSON.stringify(style),
      })
        .filter(([, value]) => value !== undefined)
        .map(([name, value]) => `@${name}=${value}`);
      if (settings.length > 0) return `[${settings.join('')}~${EscapeMarkup(text)}]`;
      // The next piece may begin with the "@" that makes a run of the last bracket.
      return /\[(?:@|$)/.test(text) ? EscapeMarkup(text) : text;
    })
    .join('');

const MOST_HELD = 500;
const held = new Map<string, MarkupPiece[]>();

/** As `ReadMarkup`, but a text drawn again is not read again. */
export function markupPieces(text: string): MarkupPiece[] {
  let pieces = held.get(text);
  if (!pieces) {
    pieces = ReadMarkup(text);
    // Each second of a running clock is a text of its own, so the oldest must go.
    if (held.size >= MOST_HELD) held.delete(held.keys().next().value!);
    held.set(text, pieces);
  }
  return pieces;
}

/** What a screen reader says of a marked-up text. */
export const markupWords = (text: string): string =>
  markupPieces(text)
    .map((piece) => (piece.image || piece.glyph ? '' : piece.text))
    .join('');
