/** Small helpers that write scalable shapes as text. */

type Value = string | number | undefined;
export type Attributes = Record<string, Value>;

/** Three digits after the point are finer than any screen shows, and keep the text the same on every computer. */
export function num(value: number): string {
  return String(Math.round(value * 1000) / 1000);
}

function attributes(values: Attributes): string {
  let text = '';
  for (const [name, value] of Object.entries(values)) {
    if (value === undefined) continue;
    text += ` ${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}="${typeof value === 'number' ? num(value) : value}"`;
  }
  return text;
}

export function tag(name: string, values: Attributes, children = ''): string {
  return children ? `<${name}${attributes(values)}>${children}</${name}>` : `<${name}${attributes(values)}/>`;
}

export const path = (d: string, fill: string, more: Attributes = {}) => tag('path', { d, fill, ...more });

/** A line with round ends and corners. */
export const line = (d: string, stroke: string, strokeWidth: number, more: Attributes = {}) =>
  tag('path', { d, fill: 'none', stroke, strokeWidth, strokeLinecap: 'round', strokeLinejoin: 'round', ...more });

export const circle = (cx: number, cy: number, r: number, fill: string, more: Attributes = {}) =>
  tag('circle', { cx, cy, r, fill, ...more });

export const ellipse = (cx: number, cy: number, rx: number, ry: number, fill: string, more: Attributes = {}) =>
  tag('ellipse', { cx, cy, rx, ry, fill, ...more });

export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  rx: number,
  fill: string,
  more: Attributes = {},
) => tag('rect', { x, y, width, height, rx: rx || undefined, fill, ...more });

export const group = (children: string, more: Attributes = {}) => tag('g', more, children);

/** Moves a drawing to x, y and scales (and turns) it there. */
export function place(children: string, x: number, y: number, scale = 1, turn = 0, mirror = false): string {
  const turned = turn ? ` rotate(${num(turn)})` : '';
  const scaled = scale !== 1 || mirror ? ` scale(${num(mirror ? -scale : scale)} ${num(scale)})` : '';
  return tag('g', { transform: `translate(${num(x)} ${num(y)})${turned}${scaled}` }, children);
}

/** Shows only what lies inside the shape. The name must be unique in its picture. */
export function clip(name: string, shape: string, children: string): string {
  return `<clipPath id="${name}">${shape}</clipPath><g clip-path="url(#${name})">${children}</g>`;
}

export function gradient(name: string, from: string, to: string, x2 = 0, y2 = 1): string {
  return (
    `<linearGradient id="${name}" x1="0" y1="0" x2="${x2}" y2="${y2}">` +
    `<stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
  );
}

/** The Thai vowel is written as its two halves with the tone mark between them: the renderer misplaces the whole one. */
const splitThaiVowel = (text: string) => text.replace(/([\u0E48-\u0E4B]?)\u0E33/g, '\u0E4D$1\u0E32');

export type TextStyle = {
  size: number;
  fill: string;
  weight?: 400 | 600 | 700 | 800;
  anchor?: 'start' | 'middle' | 'end';
  spacing?: number;
};

export function text(words: string, x: number, y: number, style: TextStyle): string {
  const { size, fill, weight = 700, anchor = 'middle', spacing } = style;
  const safe = splitThaiVowel(words).replace(/&/g, '&amp;').replace(/</g, '&lt;');
  // A font that only stands in for missing letters ignores the weight, so Thai words name their own.
  const fontFamily = /[\u0E00-\u0E7F]/.test(words) ? 'Noto Sans Thai' : 'Pretendard';
  const values = { x, y, fill, fontFamily, fontSize: size, fontWeight: weight };
  return tag('text', { ...values, textAnchor: anchor, letterSpacing: spacing }, safe);
}

export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${num(width)} ${num(height)}">${content}</svg>`;
}
