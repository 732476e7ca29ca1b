import type { Map as Ground } from 'maplibre-gl';
import { isPlace, walk } from '../places';
import type { LatLng, Point } from '../types';

type Placed = { element: HTMLElement; at: LatLng; anchor: Point; order: number; stop?: () => void };

/** More than riders drag a map before they zoom. */
const RANK = 100_000;

/**
 * All pins lie in one element above the map. Dragging the map shifts that element alone; the pins are placed anew only
 * while the map zooms or turns.
 */
export class PinLayer {
  private readonly layer = document.createElement('div');
  private readonly pins = new Set<Placed>();
  /** The camera for which the pins stand in their places. */
  private placed: { center: LatLng; zoom: number; bearing: number };
  private shift: Point = { x: 0, y: 0 };

  constructor(private readonly map: Ground) {
    this.layer.style.cssText = 'position:absolute;left:0;top:0;width:0;height:0;z-index:0';
    map.getCanvasContainer().appendChild(this.layer);
    this.placed = this.camera();
    map.on('move', () => this.follow());
    map.on('resize', () => this.placeAll());
  }

  add(element: HTMLElement, at: LatLng, anchor: Point, order: number): Placed {
    element.style.position = 'absolute';
    const pin = { element, at, anchor, order };
    this.pins.add(pin);
    this.place(pin);
    this.layer.appendChild(element);
    return pin;
  }

  remove(pin: Placed): void {
    pin.stop?.();
    this.pins.delete(pin);
    pin.element.remove();
  }

  move(pin: Placed, to: LatLng, duration = 0): void {
    pin.stop?.();
    if (pin.at.latitude === to.latitude && pin.at.longitude === to.longitude) return;
    pin.stop = walk(pin.at, to, duration, (at) => {
      pin.at = at;
      this.place(pin);
    });
  }

  anchor(pin: Placed, anchor: Point): void {
    if (pin.anchor.x === anchor.x && pin.anchor.y === anchor.y) return;
    pin.anchor = anchor;
    this.place(pin);
  }

  /** What has a higher order lies above the others. */
  arrange(pin: Placed, order: number): void {
    if (pin.order === order) return;
    pin.order = order;
    this.place(pin);
  }

  private camera() {
    const { lat, lng } = this.map.getCenter();
    return { center: { latitude: lat, longitude: lng }, zoom: this.map.getZoom(), bearing: this.map.getBearing() };
  }

  private project({ latitude, longitude }: LatLng): Point {
    return this.map.project([longitude, latitude]);
  }

  private place({ element, at, anchor, order }: Placed): void {
    element.style.display = isPlace(at) ? '' : 'none';
    if (!isPlace(at)) return;
    const { x, y } = this.project(at);
    const left = Math.round(x - this.shift.x);
    const top = Math.round(y - this.shift.y);
    element.style.transform = `translate(${left}px,${top}px) translate(${-anchor.x * 100}%,${-anchor.y * 100}%)`;
    // Among equals the lower one lies above, or the tip of its neighbour would pierce its head.
    element.style.zIndex = String(order * RANK + Math.max(-RANK / 2, Math.min(top, RANK / 2)));
  }

  private placeAll(): void {
    this.placed = this.camera();
    this.moveLayer({ x: 0, y: 0 });
    for (const pin of this.pins) this.place(pin);
  }

  private follow(): void {
    if (this.map.getZoom() !== this.placed.zoom || this.map.getBearing() !== this.placed.bearing) {
      this.placeAll();
      return;
    }
    const before = this.project(this.placed.center);
    const now = this.project(this.camera().center);
    this.moveLayer({ x: Math.round(before.x - now.x), y: Math.round(before.y - now.y) });
  }

  private moveLayer(shift: Point): void {
    this.shift = shift;
    this.layer.style.transform = `translate(${shift.x}px,${shift.y}px)`;
  }
}

export type { Placed };
