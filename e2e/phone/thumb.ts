/** A rider's thumb: it presses what it finds at a place, and whatever lies above that takes the press. */
import type { Clock } from './clock';
import type { createKeyboard } from './keyboard';
import { isField } from './keyboard';
import type { Placed } from './layout';
import { roomOf, scrollEvent } from './screen';
import { chainOf, isClipping, spotsOf, textOf, type Spot } from './spots';
import type { Device, Handle } from './types';

type Ways = {
  placed: () => Placed[];
  send: (handle: Handle, type: string, event?: object) => void;
  emit: (name: string, event: unknown) => void;
  keyboard: ReturnType<typeof createKeyboard>;
  /** Whether no question of the system and no other app stands before this one. */
  isInFront: () => boolean;
};

/** The app drops a press that comes sooner after another one than a thumb can. */
const THUMB_REST = 320;
const PATIENCE = 15_000;
/** Whoever still cannot press something after that moves the page a little. */
const BUSY = 1000;
const SCROLL = 40;

export function createThumb(
  { os, width, height }: Device,
  { now, wait }: Clock,
  { placed, send, emit, keyboard, isInFront }: Ways,
) {
  const label = ({ one }: Spot) => String(one.view.props.accessibilityLabel ?? one.view.props['aria-label'] ?? '');
  const middle = (spot: Spot) => ({ x: spot.x + spot.width / 2, y: spot.y + spot.height / 2 });
  const isInSight = (spot: Spot) => {
    const { x, y } = middle(spot);
    return spot.opacity > 0.05 && x > 0 && x < width && y > 0 && y < height;
  };

  const isOver = ({ one, ...spot }: Spot, x: number, y: number): boolean => {
    const { hitSlop = 0 } = one.view.props;
    const beyond = (side: string) => (typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0));
    return (
      x >= spot.x - beyond('left') &&
      x < spot.x + spot.width + beyond('right') &&
      y >= spot.y - beyond('top') &&
      y < spot.y + spot.height + beyond('bottom')
    );
  };
  /** Whether a touch reaches what lies in there. */
  const isOpen = (spot: Spot, x: number, y: number): boolean => {
    const { props } = spot.one.view;
    return (
      props.pointerEvents !== 'none' &&
      (os === 'android' || Number(props.opacity ?? 1) >= 0.01) &&
      (!isClipping(spot.one.view) || isOver(spot, x, y)) &&
      (!spot.parent || (spot.parent.one.view.props.pointerEvents !== 'box-only' && isOpen(spot.parent, x, y)))
    );
  };

  /** What takes a touch, by the rules of the two systems. */
  const at = (x: number, y: number, spots = spotsOf(placed())): Spot | undefined =>
    spots.findLast((spot) => {
      const { name, props } = spot.one.view;
      const takes = props.pointerEvents !== 'box-none' && !/ModalHost/.test(name);
      return takes && isOver(spot, x, y) && isOpen(spot, x, y);
    });

  /** The last one in sight with those words, or any of them: what is read before what is only said, whole ones before parts. */
  function find(given: string | string[]): Spot | undefined {
    const texts = [given].flat();
    const seen = spots();
    const read = (spot: Spot) => textOf(spot.one).replace(/\s+/g, ' ');
    return (
      seen.findLast((spot) => texts.includes(read(spot))) ??
      seen.findLast((spot) => texts.includes(label(spot))) ??
      seen.findLast((spot) => texts.some((text) => read(spot).includes(text) || label(spot).includes(text)))
    );
  }

  const spots = () => spotsOf(placed()).filter(isInSight);
  const inSight = () =>
    spots()
      .map((spot) => textOf(spot.one))
      .filter(Boolean);

  async function see(text: string | string[]): Promise<Spot> {
    for (const end = now() + PATIENCE; now() < end; await wait(30)) {
      const found = find(text);
      if (found) return found;
    }
    const texts = [text].flat();
    throw new Error(`${os}: "${texts.join()}" never came in sight, but ${JSON.stringify(inSight())}`);
  }

  async function touch(spot: Spot, x: number, y: number): Promise<void> {
    const { view } = spot.one;
    const event = (isDown: boolean) => {
      const touches = [
        { identifier: 0, target: 1, pageX: x, pageY: y, locationX: x - spot.x, locationY: y - spot.y },
      ].map((one) => ({ ...one, screenX: x, screenY: y, force: 1, timestamp: now() }));
      return {
        ...touches[0],
        changedTouches: touches,
        touches: isDown ? touches : [],
        targetTouches: isDown ? touches : [],
      };
    };
    send(view.handle, 'topTouchStart', event(true));
    await wait(60);
    send(view.handle, 'topTouchEnd', event(false));
    if (isField(view.name) && view.props.editable !== false) keyboard.touch(view.handle);
  }

  const holds = (outer: Placed, inner: Placed): boolean =>
    outer === inner || outer.children.some((child) => holds(child, inner));
  /** The button or field that a view is a part of. */
  const pressable = (spot: Spot) =>
    chainOf(spot).find(
      ({ one: { view } }) => view.props.onClick || view.props.onStartShouldSetResponder || isField(view.name),
    )?.one;

  /** What would take a press there in place of that button or field. */
  function coverOf(spot: Spot, x: number, y: number, spots?: Spot[]): string | undefined {
    if (!isInFront()) return 'a screen of the system';
    if (keyboard.height() && y > height - keyboard.height()) return 'the keyboard';
    const taker = at(x, y, spots);
    if (!taker) return 'nothing that takes a press';
    const [wanted, taken] = [pressable(spot), pressable(taker)];
    const isSame = wanted === taken || (wanted && holds(wanted, taker.one)) || (taken && holds(taken, spot.one));
    return isSame ? undefined : `${taker.one.view.name} "${textOf(taker.one)}" ${label(taker)}`;
  }

  /** Moves what lies around there up by so many points, as far as it goes. */
  async function scroll(spot: Spot, by: number): Promise<void> {
    const scroller = chainOf(spot.parent).find(({ one }) => one.view.name.endsWith('ScrollView'))?.one;
    if (!scroller) return;
    const { handle } = scroller.view;
    const from = handle.scroll ?? { x: 0, y: 0 };
    const to = Math.min(roomOf(scroller).most.y, Math.max(0, from.y + by));
    send(handle, 'topScrollBeginDrag', scrollEvent(scroller));
    for (const part of [0.25, 0.5, 0.75, 1]) {
      handle.scroll = { x: from.x, y: from.y + (to - from.y) * part };
      send(handle, 'topScroll', scrollEvent(scroller));
      await wait(16);
    }
    send(handle, 'topScrollEndDrag', scrollEvent(scroller));
    send(handle, 'topMomentumScrollEnd', scrollEvent(scroller));
  }

  /** Presses the middle of that place, once nothing else would take the press. */
  async function press(find: () => Promise<Spot>, name: string): Promise<void> {
    for (const end = now() + PATIENCE; ; await wait(50)) {
      const spot = await find();
      const { x, y } = middle(spot);
      const cover = coverOf(spot, x, y);
      if (!cover) return touch(at(x, y)!, x, y);
      if (now() > end - PATIENCE + BUSY) await scroll(spot, SCROLL);
      if (now() > end) throw new Error(`${os}: "${name}" lies under ${cover}`);
    }
  }

  const wordsIn = (one: Placed): string =>
    [one.view.props.accessibilityLabel ?? textOf(one), ...one.children.map(wordsIn)].filter(Boolean).join(' ');

  return {
    spots,
    inSight,
    /** What a press would reach at this moment, by the words on it. */
    buttons(): { words: string; isField: boolean; press: () => Promise<void> }[] {
      const spots = spotsOf(placed());
      const found = new Map<Placed, { words: string; isField: boolean; press: () => Promise<void> }>();
      for (const spot of spots) {
        if (pressable(spot) !== spot.one || !isInSight(spot)) continue;
        const { x, y } = middle(spot);
        const taker = at(x, y, spots);
        if (!taker || coverOf(spot, x, y, spots)) continue;
        const own = pressable(taker);
        if (!own || found.has(own)) continue;
        const words = wordsIn(own).replace(/\s+/g, ' ').trim();
        found.set(own, { words, isField: isField(own.view.name), press: () => touch(taker, x, y) });
      }
      return [...found.values()];
    },
    see,
    press,
    /** Presses what a rider reads there. */
    tap: async (text: string | string[]): Promise<void> => {
      await see(text);
      await wait(THUMB_REST);
      await press(() => see(text), [text].flat()[0]!);
    },
    type: async (text: string): Promise<void> => {
      for (const end = now() + PATIENCE; !keyboard.focused() && now() < end;) await wait(20);
      await keyboard.type(text);
    },
    /** Android's key, which closes the keyboard first. */
    back: (): void => {
      if (keyboard.height()) keyboard.close();
      else emit('hardwareBackPress', null);
    },
  };
}
