/** The keyboard of a phone, and which field has it, told in the order in which the systems tell it. */
import type { Device, Handle, View } from './phone';

export const isField = (name: string) => /TextInput/.test(name);

/** What it takes of the screen, with the bar below it. */
const HEIGHTS = { ios: { letters: 336, digits: 291 }, android: { letters: 300, digits: 300 } };
const RISES = { ios: 250, android: 60 };

type Ways = {
  send: (handle: Handle, type: string, event?: object) => void;
  emit: (name: string, event: unknown) => void;
  later: (run: () => void, ms: number) => void;
  fields: () => View[];
};

export function createKeyboard(device: Device, { send, emit, later, fields }: Ways) {
  const { os } = device;
  let focused: Handle | undefined;
  let height = 0;

  /** What a field was last given, or undefined once it is gone. */
  const propsOf = (of: Handle) => fields().find(({ handle }) => handle === of)?.props;

  const heightFor = (handle: Handle) => {
    const { keyboardType = '', inputMode = '' } = propsOf(handle) ?? {};
    return HEIGHTS[os][/num|phone|pad|tel|decimal/.test(`${keyboardType} ${inputMode}`) ? 'digits' : 'letters'];
  };

  function rise(to: number): void {
    const before = height;
    height = to;
    const change = to ? 'Show' : 'Hide';
    const frame = (up: number, tall: number) => ({
      screenX: 0,
      screenY: device.height - up,
      width: device.width,
      height: tall,
    });
    if (os === 'ios') {
      const event = {
        startCoordinates: frame(before, before || to),
        endCoordinates: frame(to, to || before),
        duration: RISES.ios,
        easing: 'keyboard',
        isEventFromThisApp: true,
      };
      emit('keyboardWillChangeFrame', event);
      emit(`keyboardWill${change}`, event);
      later(() => emit('keyboardDidChangeFrame', event), RISES.ios);
      later(() => emit(`keyboardDid${change}`, event), RISES.ios);
      return;
    }
    // Android tells the height above its own bar.
    const event = { endCoordinates: frame(to, to && to - device.insets.bottom), easing: 'keyboard', duration: 0 };
    later(() => emit(`keyboardDid${change}`, event), RISES.android);
  }

  const leave = (handle: Handle) => {
    focused = undefined;
    send(handle, 'topEndEditing', { text: handle.typed ?? '' });
    send(handle, 'topBlur', { target: 1 });
  };

  function focus(handle: Handle): void {
    if (focused === handle) return;
    if (focused) leave(focused);
    focused = handle;
    send(handle, 'topFocus', { target: 1, text: handle.typed ?? '' });
    // An iPhone tells of the keyboard for each field anew.
    if (os === 'ios' || height !== heightFor(handle)) rise(heightFor(handle));
  }

  return {
    height: () => height,
    focused: () => focused,
    focus,
    /** A field that is touched itself brings the keyboard back also when it has the focus. */
    touch(handle: Handle): void {
      if (focused !== handle) focus(handle);
      else if (!height) rise(heightFor(handle));
    },
    blur(handle: Handle): void {
      if (focused !== handle) return;
      leave(handle);
      // The next field may ask for it at once.
      later(() => !focused && height && rise(0), 80);
    },
    /** The back key closes the keyboard, and the field keeps the focus. */
    close: () => rise(0),
    /** After each drawing: new fields may want the keyboard, and it may have lost its own. */
    check: (): void => {
      for (const { handle, props } of fields()) {
        // What the app has drawn before it knew of the last letter does not count.
        if (!handle.changes || props.mostRecentEventCount === handle.changes)
          handle.typed = props.text ?? props.value ?? '';
        if (props.autoFocus && !handle.hasAppeared) focus(handle);
        handle.hasAppeared = true;
      }
      if (!focused || propsOf(focused)) return;
      focused = undefined;
      // An iPhone takes the keyboard with its field, Android leaves it where it is.
      if (os === 'ios') rise(0);
    },
    /** The app writes into a field itself, unless the rider has typed on meanwhile. */
    write(handle: Handle, change: number, text: string | null): void {
      if (text !== null && change === (handle.changes ?? 0)) handle.typed = text;
    },
    type(letter: string): void {
      const handle = focused;
      if (!handle) throw new Error(`${os}: no field has the focus for "${letter}"`);
      const { maxLength = Infinity } = propsOf(handle) ?? {};
      const typed = `${handle.typed ?? ''}${letter}`;
      send(handle, 'topKeyPress', { key: letter });
      if (typed.length > maxLength) return;
      handle.typed = typed;
      handle.changes = (handle.changes ?? 0) + 1;
      send(handle, 'topChange', { text: typed, eventCount: handle.changes, target: 1 });
      send(handle, 'topSelectionChange', { selection: { start: typed.length, end: typed.length }, target: 1 });
    },
  };
}
