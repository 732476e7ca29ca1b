/** The keyboard of a phone, and which field has it, told in the order in which the systems tell it. */
import { grown, keysOf } from './hangul';
import type { Clock } from './clock';
import type { Device, Handle, View } from './types';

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

export function createKeyboard(device: Device, { wait }: Clock, { send, emit, later, fields }: Ways) {
  const { os } = device;
  let focused: Handle | undefined;
  let height = 0;

  /** What a field was last given, or undefined once it is gone. */
  const propsOf = (of: Handle) => fields().find(({ handle }) => handle === of)?.props;

  const hasDigits = (handle: Handle) => {
    const { keyboardType = '', inputMode = '' } = propsOf(handle) ?? {};
    return /num|phone|pad|tel|decimal/.test(`${keyboardType} ${inputMode}`);
  };
  const heightFor = (handle: Handle) => HEIGHTS[os][hasDigits(handle) ? 'digits' : 'letters'];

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
    const end = () => send(handle, 'topEndEditing', { text: handle.typed ?? '' });
    if (os === 'ios') end();
    send(handle, 'topBlur', { target: 1 });
    if (os === 'android') end();
  };

  function focus(handle: Handle): void {
    if (focused === handle) return;
    if (focused) leave(focused);
    focused = handle;
    send(handle, 'topFocus', { target: 1, text: handle.typed ?? '' });
    // An iPhone tells of the keyboard for each field anew.
    if (os === 'ios' || height !== heightFor(handle)) rise(heightFor(handle));
  }

  function press(key: string, typed: string): void {
    const handle = focused;
    if (!handle) throw new Error(`${os}: no field has the focus for "${key}"`);
    const before = handle.typed ?? '';
    const { maxLength = Infinity } = propsOf(handle) ?? {};
    // An iPhone counts a vowel before it joins its syllable.
    const text = os === 'ios' && before.length >= maxLength ? before : typed.slice(0, maxLength);
    const tellKey = () => send(handle, 'topKeyPress', { key });
    // Android's keyboards for letters write first, and then tell which key it was.
    const isLate = os === 'android' && !hasDigits(handle);
    if (!isLate) tellKey();
    if (text !== before) {
      handle.typed = text;
      handle.changes = (handle.changes ?? 0) + 1;
      send(handle, 'topChange', { text, eventCount: handle.changes, target: 1 });
      send(handle, 'topSelectionChange', { selection: { start: text.length, end: text.length }, target: 1 });
    }
    if (isLate) tellKey();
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
    erase: async (): Promise<void> => {
      while (focused?.typed) {
        const { typed } = focused;
        press('Backspace', typed.slice(0, -1));
        // Some fields keep a sign.
        if (focused?.typed === typed) return;
        await wait(20);
      }
    },
    /** Presses the keys of a text. What the app has changed meanwhile is no syllable that the keyboard still writes at. */
    async type(text: string): Promise<void> {
      let written: string | undefined;
      for (const key of keysOf(text)) {
        const before: string = focused?.typed ?? '';
        const last = before === written ? before.slice(-1) : '';
        press(key, `${before.slice(0, before.length - last.length)}${grown(last, key)}`);
        written = focused?.typed;
        await wait(20);
      }
    },
  };
}
