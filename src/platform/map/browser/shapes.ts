import type { Feature, LineString, Polygon } from 'geojson';
import type { GeoJSONSource, Map as Ground } from 'maplibre-gl';
import { isShape } from '../places';
import type { AreaProps, LatLng, PathProps } from '../types';

/** Of all that the app draws on the ground. */
export const LOWEST_LAYER = 'area-fills';

type Shape = Feature<Polygon | LineString>;

const line = (points: LatLng[]) => points.map(({ longitude, latitude }) => [longitude, latitude]);

/** A ring ends where it began. */
const ring = (points: LatLng[]) => line([...points, points[0]]);

export const areaFeature = ({ points, holes = [], fill, border, borderWidth = 1, zIndex = 0 }: AreaProps) =>
  isShape(points, 3)
    ? ({
        type: 'Feature',
        properties: { fill: fill ?? 'transparent', border: border ?? 'transparent', width: borderWidth, order: zIndex },
        geometry: { type: 'Polygon', coordinates: [points, ...holes.filter((hole) => isShape(hole, 3))].map(ring) },
      } satisfies Shape)
    : undefined;

export const pathFeature = ({ points, color, width, zIndex = 0 }: PathProps) =>
  isShape(points, 2)
    ? ({
        type: 'Feature',
        properties: { color, width, order: zIndex },
        geometry: { type: 'LineString', coordinates: line(points) },
      } satisfies Shape)
    : undefined;

/** The features of one kind share a source, which is written once however many of them change in a turn. */
export class ShapeSource {
  private readonly features = new Map<symbol, Shape>();
  private waiting = false;
  private closed = false;

  constructor(
    private readonly map: Ground,
    private readonly name: 'areas' | 'paths',
  ) {
    // The map goes before the shapes that lie on it.
    void map.once('remove', () => {
      this.closed = true;
    });
    map.addSource(name, { type: 'geojson', data: { type: 'FeatureCollection', features: [] } });
    if (name === 'areas') {
      map.addLayer({
        id: LOWEST_LAYER,
        source: name,
        type: 'fill',
        layout: { 'fill-sort-key': ['get', 'order'] },
        paint: { 'fill-color': ['get', 'fill'], 'fill-antialias': false },
      });
    }
    map.addLayer({
      id: `${name}-lines`,
      source: name,
      type: 'line',
      layout: { 'line-sort-key': ['get', 'order'], 'line-cap': 'round', 'line-join': 'round' },
      paint: { 'line-color': ['get', name === 'areas' ? 'border' : 'color'], 'line-width': ['get', 'width'] },
    });
  }

  /** Draws the feature until the returned function is called. */
  add(feature: Shape | undefined): () => void {
    if (!feature) return () => {};
    const key = Symbol(this.name);
    this.features.set(key, feature);
    this.changed();
    return () => {
      this.features.delete(key);
      this.changed();
    };
  }

  private changed(): void {
    if (this.waiting || this.closed) return;
    this.waiting = true;
    queueMicrotask(() => {
      this.waiting = false;
      // The map may have gone meanwhile.
      if (this.closed) return;
      const source = this.map.getSource<GeoJSONSource>(this.name);
      source?.setData({ type: 'FeatureCollection', features: [...this.features.values()] });
    });
  }
}
