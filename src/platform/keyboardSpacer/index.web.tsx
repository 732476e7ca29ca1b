import type { KeyboardSpacerProps } from './types';

/** A browser keeps the focused field in view by itself. */
export function KeyboardSpacer(_props: KeyboardSpacerProps) {
  return null;
}
