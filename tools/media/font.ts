/** The glyph font "kivoter" and the document that describes it. */
import { Readable } from 'node:stream';
import { createRequire } from 'node:module';
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont';
import { GLYPHS, type Glyph } from './glyphs';
import { outline } from './outline';

const GRID = 1024;
/** How much of the grid lies under the baseline. */
const DESCENT = 64;
/** The first code point that the fixed ones leave free. */
const FREE_CODES = 59800;

export type DrawnGlyph = { name: string; code: number; width: number; d: string };

function drawGlyph({ name, parts, code, width = GRID }: Glyph, place: number): DrawnGlyph {
  const scale = GRID / 24;
  // A glyph a little narrower than the grid keeps its drawing in the middle; the wordmark fills its own width.
  const shift = width < GRID ? (width - GRID) / 2 : 0;
  return { name, code: code ?? FREE_CODES + place, width, d: outline(parts, scale, shift) };
}

export const drawGlyphs = () => GLYPHS.map(drawGlyph);

export async function buildFont(glyphs: DrawnGlyph[]): Promise<Buffer> {
  const svgFont = await new Promise<string>((resolve, reject) => {
    const chunks: Buffer[] = [];
    const stream = new SVGIcons2SVGFontStream({
      fontName: 'kivoter',
      fontHeight: GRID,
      descent: DESCENT,
      normalize: false,
      round: 10,
    });
    stream.on('data', (chunk: Buffer) => chunks.push(Buffer.from(chunk)));
    stream.on('end', () => resolve(Buffer.concat(chunks).toString('utf8')));
    stream.on('error', reject);
    for (const { name, code, width, d } of glyphs) {
      const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${GRID}" width="${width}" height="${GRID}"><path d="${d}"/></svg>`;
      const file = Readable.from([picture]) as Readable & { metadata: object };
      file.metadata = { name, unicode: [String.fromCodePoint(code)] };
      stream.write(file);
    }
    stream.end();
  });
  const load = createRequire(import.meta.url);
  const svg2ttf = load('svg2ttf') as (font: string, options: object) => { buffer: Uint8Array };
  // A fixed date, or every run would give other bytes.
  return Buffer.from(svg2ttf(svgFont, { ts: 0, version: 'Version 1.0' }).buffer);
}

/** What the app reads of that document. The outlines are in the font, and a browser would load them twice. */
export const glyphCodes = ({ icons, preferences }: ReturnType<typeof glyphDocument>) => ({
  icons: icons.map(({ properties: { name, code } }) => ({ properties: { name, code } })),
  preferences: { fontPref: { metadata: { fontFamily: preferences.fontPref.metadata.fontFamily } } },
});

export function glyphDocument(glyphs: DrawnGlyph[]) {
  return {
    IcoMoonType: 'selection',
    icons: glyphs.map(({ name, code, width, d }, place) => ({
      icon: {
        paths: [d],
        attrs: [{}],
        ...(width === GRID ? {} : { width }),
        isMulticolor: false,
        isMulticolor2: false,
        grid: 0,
        tags: [name],
        colorPermutations: {},
      },
      attrs: [{}],
      properties: { order: place + 1, id: place, name, prevSize: 32, code },
      setIdx: 0,
      setId: 2,
      // The tool's own set had one more drawing at place 13.
      iconIdx: place < 13 ? place : place + 1,
    })),
    height: GRID,
    metadata: { name: 'kivoter' },
    preferences: {
      showGlyphs: true,
      showQuickUse: true,
      showQuickUse2: true,
      showSVGs: true,
      fontPref: {
        prefix: 'icon-',
        metadata: { fontFamily: 'kivoter', majorVersion: 1, minorVersion: 0 },
        metrics: { emSize: GRID, baseline: 6.25, whitespace: 50 },
        embed: false,
        showMetrics: true,
        showVersion: true,
        showMetadata: true,
        includeMetadata: true,
        showSelector: true,
        flutter: false,
      },
      imagePref: {
        prefix: 'icon-',
        png: true,
        useClassSelector: true,
        color: 0,
        bgColor: 16777215,
        classSelector: '.icon',
      },
      historySize: 50,
      showCodes: true,
      gridSize: 16,
    },
  };
}
