/** A rider who does not see: he knows what the screen reader tells him, and presses what it has stopped at. */
import type { Clock } from './clock';
import type { Placed } from './layout';
import { inWords, isHidden, isKeptView, isPressable, stopsOf, type Stop } from './readers';
import type { createThumb } from './thumb';
import type { Device, Handle, View } from './types';

type Ways = {
  placed: () => Placed[];
  send: (handle: Handle, type: string, event?: object) => void;
  report: (fault: string) => void;
  thumb: ReturnType<typeof createThumb>;
};

const PATIENCE = 15_000;
/** The app drops a press that comes sooner after another one than a finger can. */
const REST = 320;

export function createEars(
  { os }: Device,
  { now, wait }: Clock,
  { placed, send, report, thumb: { press, back } }: Ways,
) {
  /** What was read out without anybody having asked for it, the latest last. */
  const told: string[] = [];
  /** What each live part of the screen said last. */
  let live = new Map<Handle, string>();

  const inside = (all: Placed[]): Placed[] =>
    all.flatMap((one) => (isHidden(one.view, os) ? [] : [one, ...inside(one.children)]));
  const stops = () => stopsOf(os, placed());
  /** Whole names before parts. Of equal ones the last lies on top. */
  const find = (texts: string[], all: Stop[]) =>
    all.findLast(({ name }) => texts.includes(name)) ??
    all.findLast(({ name }) => texts.some((text) => name.includes(text)));

  async function hear(text: string | string[], isMeant: (stop: Stop) => boolean = () => true): Promise<Stop> {
    const texts = [text].flat();
    for (const end = now() + PATIENCE; now() < end; await wait(50)) {
      const found = find(texts, stops().filter(isMeant));
      if (found) return found;
    }
    throw new Error(`${os}: nobody says "${texts.join()}", but ${JSON.stringify(stops().map(inWords))}`);
  }

  return {
    told,
    stops: () => stops().map(inWords),
    hear: (text: string | string[]) => hear(text),
    /** Chooses what is called so, and presses it in the way of the system: by its own event, else by a touch in the middle. */
    choose: async (text: string | string[]): Promise<void> => {
      await hear(text, isPressable);
      await wait(REST);
      const { spot, notes } = await hear(text, isPressable);
      const { props, handle } = spot.one.view;
      const event = os === 'ios' ? props.onAccessibilityTap && 'topAccessibilityTap' : props.onClick && 'topClick';
      if (event) send(handle, event);
      else if (notes.includes('pin')) send(handle, 'topPress', { action: 'marker-press' });
      else await press(async () => (await hear(text, isPressable)).spot, String(text));
    },
    /** The gesture of an iPhone's reader for going back, and Android's key. */
    leave(): void {
      if (os === 'android') back();
      const place = inside(placed()).find(({ view: { props } }) => props.onAccessibilityEscape);
      if (place) send(place.view.handle, 'topAccessibilityEscape');
    },
    /** The app has something read out. */
    tell: (text: string) => void told.push(text),
    /** The app leads an iPhone's reader to the beginning of a view. */
    lead(view: View): void {
      if (os !== 'ios') return;
      if (!isKeptView(view)) report('The screen reader is led to a view that the system does not have');
      const place = inside(placed()).find(({ view: { handle } }) => handle === view.handle);
      const [first] = place ? stopsOf(os, placed(), [place]) : [];
      if (first) told.push(inWords(first));
    },
    /** Android reads out by itself what changes in a live part of the screen. */
    drawn: (): void => {
      if (os !== 'android') return;
      const before = live;
      live = new Map();
      for (const one of inside(placed())) {
        const { props, handle } = one.view;
        if (!props.accessibilityLiveRegion || props.accessibilityLiveRegion === 'none') continue;
        const words = stopsOf(os, placed(), [one])
          .map(({ name }) => name)
          .join(', ');
        live.set(handle, words);
        if (words && before.get(handle) !== words) told.push(words);
      }
    },
  };
}
