/** The screen of a phone: tells the app the size of everything it draws, and scrolls. */
import { loadYoga } from 'yoga-layout/load';
import type { Clock } from './clock';
import { createLayout, type Frame, type Placed } from './layout';
import { spotsOf, type Spot } from './spots';
import type { Handle, Screen, TellEvent, View } from './types';

type Point = { x: number; y: number };

/** What a scroller shows a part of, and how far that goes. */
export function roomOf({ frame, children }: Placed): { content: { width: number; height: number }; most: Point } {
  const { width, height } = children.find(({ view }) => /ContentView|^RCTView$/.test(view.name))?.frame ?? frame;
  return {
    content: { width, height },
    most: { x: Math.max(0, width - frame.width), y: Math.max(0, height - frame.height) },
  };
}

export function scrollEvent(scroller: Placed): object {
  return {
    contentOffset: scroller.view.handle.scroll ?? { x: 0, y: 0 },
    contentSize: roomOf(scroller).content,
    contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
    layoutMeasurement: { width: scroller.frame.width, height: scroller.frame.height },
    zoomScale: 1,
    velocity: { x: 0, y: 0 },
  };
}

export const barsOf = ({ width, height, insets }: Screen) => ({
  insets: { ...insets, left: 0, right: 0 },
  frame: { x: 0, y: 0, width, height },
});

const isSame = (a: Frame | undefined, b: Frame) =>
  a?.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

const engine = loadYoga();

export async function createScreen(screen: Screen, { now }: Clock, later: (run: () => void, ms: number) => void) {
  const layout = createLayout(await engine, screen);
  let placed: Placed[] = [];
  let drawn: View[] | undefined;
  let lastDrawing = 0;

  function tell({ one, x: pageX, y: pageY }: Spot, event: TellEvent): void {
    const { frame, paragraph, view } = one;
    const { handle, props, name } = view;
    handle.frame = { ...frame, pageX, pageY };
    if (props.onLayout && !isSame(handle.known, frame)) {
      handle.known = frame;
      event(handle, 'topLayout', { layout: frame });
    }
    if (name === 'RNCSafeAreaProvider' && !handle.knowsBars) {
      handle.knowsBars = true;
      event(handle, 'topInsetsChange', barsOf(screen));
    }
    if (props.onContentSizeChange && paragraph && handle.textHeight !== paragraph.height) {
      handle.textHeight = paragraph.height;
      event(handle, 'topContentSizeChange', { contentSize: { width: frame.width, height: paragraph.height } });
    }
    if (!name.endsWith('ScrollView') || !handle.scroll) return;
    // A view whose content has become shorter moves back.
    const { most } = roomOf(one);
    const { x, y } = handle.scroll;
    if (x <= most.x && y <= most.y) return;
    handle.scroll = { x: Math.min(x, most.x), y: Math.min(y, most.y) };
    event(handle, 'topScroll', scrollEvent(one));
  }

  return {
    placed: () => placed,
    end: () => layout.end(),
    /** Since the app has drawn anything, or the phone has moved something by itself. */
    restingFor: () => now() - lastDrawing,
    move: (ms: number): void => {
      lastDrawing = Math.max(lastDrawing, now() + ms);
    },
    /** Phones lay out what has been drawn a moment later, and once for all that comes together. */
    draw(roots: View[], event: TellEvent): void {
      lastDrawing = Math.max(lastDrawing, now());
      if (!drawn) {
        later(() => {
          const latest = drawn!;
          drawn = undefined;
          placed = layout.layOut(latest);
          spotsOf(placed).forEach((spot) => tell(spot, event));
        }, 0);
      }
      drawn = roots;
    },
    scroll(handle: Handle, to: Partial<Point> | 'end', isAnimated: boolean, event: TellEvent): void {
      const scroller = spotsOf(placed).find(({ one }) => one.view.handle === handle)?.one;
      if (!scroller) return;
      const { most } = roomOf(scroller);
      const { x = 0, y = 0 } = to === 'end' ? most : to;
      const from = handle.scroll ?? { x: 0, y: 0 };
      handle.scroll = { x: Math.min(x, most.x), y: Math.min(y, most.y) };
      if (from.x === handle.scroll.x && from.y === handle.scroll.y) return;
      later(() => event(handle, 'topScroll', scrollEvent(scroller)), 0);
      // Android tells of no end where nothing has moved by itself.
      if (!isAnimated && screen.os === 'android') return;
      later(() => event(handle, 'topMomentumScrollEnd', scrollEvent(scroller)), isAnimated ? 250 : 0);
    },
  };
}
