import type { RefObject } from 'react';
import { Platform, TextInput, type HostInstance, type ScrollView } from 'react-native';

const MARGIN = 16;
/** The list is lower only after the next drawing. */
const KEYBOARD_SHOWS = 100;

/** Missing in the library's types. */
type List = ScrollView & { getInnerViewRef(): HostInstance | null };

type Span = { top: number; bottom: number };
const spanOf = (view: HostInstance): Promise<Span> =>
  new Promise((resolve) => view.measureInWindow((_x, top, _width, height) => resolve({ top, bottom: top + height })));

/** Browsers and Android scroll to the field that is typed into. An iPhone leaves it behind a keyboard that comes up later. */
async function showFocusedField(list: ScrollView | null): Promise<void> {
  if (Platform.OS !== 'ios' || !list) return;
  const views = [TextInput.State.currentlyFocusedInput(), list.getNativeScrollRef(), (list as List).getInnerViewRef()];
  if (!views.every(Boolean)) return;
  const [field, frame, content] = await Promise.all((views as HostInstance[]).map(spanOf));
  const hidden = field.bottom + MARGIN - frame.bottom;
  if (hidden > 0) list.scrollTo({ y: frame.top - content.top + hidden });
}

/** For the spacer that keeps a list above the keyboard. */
export const showFocusedFieldIn =
  (list: RefObject<ScrollView | null>) =>
  (isShown: boolean): void => {
    if (isShown) setTimeout(() => void showFocusedField(list.current), KEYBOARD_SHOWS);
  };
