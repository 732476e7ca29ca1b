/** Length of a text or list; 0 for anything without one. */
export function GetStringLength(text: unknown): number {
  const length = (text as { length?: unknown } | null | undefined)?.length;
  return typeof length === 'number' ? length : 0;
}

/** `count` characters from `start`, or all that follow; the empty text for anything but a text. */
export function GetStringSubStr(text: unknown, start: number, count?: number): string {
  if (typeof text !== 'string') return '';
  return text.slice(start, count === undefined ? undefined : start + count);
}
