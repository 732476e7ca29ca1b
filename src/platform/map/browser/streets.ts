import type { Map as Ground, RasterTileSource, StyleSpecification, Tile, VectorTileSource } from 'maplibre-gl';
import { fetchWithin } from '../../fetchWithin';
import { untilLoaded } from '../../untilLoaded';
import { LOWEST_LAYER } from './shapes';

/** Nobody waits for the streets, so a slow host has time. */
const TIMEOUT = 180_000;

type Streets = Pick<StyleSpecification, 'sources' | 'layers' | 'glyphs' | 'sprite'>;

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

async function read(answer: Response): Promise<Streets> {
  const style = (await answer.json()) as Partial<Streets>;
  if (!answer.ok || !isRecord(style?.sources) || !Array.isArray(style.layers)) throw new Error('No map style');
  return style as Streets;
}

/** What the library cannot use is left out, and the rest still shows. */
function attempt(lay: () => void): void {
  try {
    lay();
  } catch (error) {
    console.warn('A part of the map style is left out:', error);
  }
}

/** Only what draws streets is taken: the style may want another camera, light or globe. */
function lay(map: Ground, { sources, layers, glyphs, sprite }: Streets): void {
  if (glyphs) attempt(() => map.setGlyphs(glyphs));
  const pictures = typeof sprite === 'string' ? [{ id: 'default', url: sprite }] : (sprite ?? []);
  attempt(() => pictures.forEach(({ id, url }) => void map.addSprite(id, url)));
  for (const [id, source] of Object.entries(sources)) attempt(() => map.addSource(id, source));
  for (const layer of layers) attempt(() => map.addLayer(layer, LOWEST_LAYER));
}

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 15_000;

type Loss = { sourceId?: string; tile?: Tile };

/**
 * The library asks once for each tile, and once for the list of them. What a bad line has lost would be missing until the
 * rider looks elsewhere or opens the map anew.
 */
function fetchWhatIsLost(map: Ground, isGone: () => boolean): void {
  const lost: (() => void)[] = [];
  let pause = FIRST_PAUSE;
  const askAgain = () => {
    if (!isGone()) lost.splice(0).forEach(attempt);
  };
  map.on('error', (event) => {
    const { sourceId, tile } = event as Loss;
    if (sourceId === undefined) {
      console.warn('The map style has a fault:', event.error);
      return;
    }
    const ask = () => {
      const source = map.getSource<VectorTileSource | RasterTileSource>(sourceId);
      if (tile) {
        map.refreshTiles(sourceId, [tile.tileID.canonical]);
        // The library would draw the picture that it takes the tile to have, and with the error lose all that lies above.
        if (source?.type === 'raster' && !tile.texture) tile.state = 'loading';
      } else if (source?.url) source.setUrl(source.url);
    };
    if (lost.push(ask) > 1) return;
    setTimeout(askAgain, pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  });
}

/**
 * Lays the streets below all that lies on the map, as soon as their host has sent them. The map is of use without them, on
 * plain ground, so it never waits. What got lost on the way is asked for again.
 */
export async function bringStreets(map: Ground, address: string): Promise<void> {
  const closing = new AbortController();
  void map.once('remove', () => closing.abort());
  const isGone = () => closing.signal.aborted;
  const streets = await untilLoaded(
    // Vehicles and their pictures go first where the line is narrow.
    () => fetchWithin(TIMEOUT, address, { priority: 'low', signal: closing.signal }, read),
    isGone,
  );
  if (!streets || isGone()) return;
  fetchWhatIsLost(map, isGone);
  lay(map, streets);
}
