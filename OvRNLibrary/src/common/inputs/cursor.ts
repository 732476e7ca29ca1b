import { Platform } from 'react-native';

/** The browser's input behind a text input; some kinds, such as the one for e-mail, have no cursor to move. */
function browserInput(input: unknown): HTMLInputElement | undefined {
  const node = input as HTMLInputElement | null;
  return Platform.OS === 'web' && typeof node?.selectionEnd === 'number' ? node : undefined;
}

/**
 * A browser puts the cursor behind a text that is replaced; phones do not. The result puts it back, as far from the end
 * as it was.
 */
export function heldCursor(input: unknown): (() => void) | undefined {
  const node = browserInput(input);
  if (!node) return undefined;
  const behind = node.value.length - (node.selectionEnd ?? 0);
  return () => {
    const place = Math.max(0, node.value.length - behind);
    node.setSelectionRange(place, place);
  };
}

/** Undoes what arrow keys and the Tab key do to a cursor that nobody sees. */
export function moveCursorToEnd(input: unknown): void {
  const node = browserInput(input);
  const end = node?.value.length;
  if (end !== undefined && (node?.selectionStart !== end || node.selectionEnd !== end))
    node?.setSelectionRange(end, end);
}
