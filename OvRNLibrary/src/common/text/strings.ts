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

/** A character with all that belongs to it: an emoji may be several, joined, coloured or followed by a mark, and a flag is two. */
const SIGN =
  /(?:\ud83c[\udde6-\uddff]){2}|(?:[\ud800-\udbff][\udc00-\udfff]|[^])(?:[\ufe0f\u20e3]|\ud83c[\udffb-\udfff]|\u200d(?:[\ud800-\udbff][\udc00-\udfff]|[^]))*/g;

const signsOf = (text: string): string[] => text.match(SIGN) ?? [];

/** As many whole characters of a typed text as the limit has room for. What stood behind the cursor `before` stays. */
export function cutText(text: string, most: number, before = ''): string {
  if (text.length <= most) return text;
  const [signs, old] = [signsOf(text), signsOf(before)];
  let end = '';
  while (old.length > 0 && signs.at(-1) === old.pop()) end = `${signs.pop()}${end}`;
  let start = '';
  for (const sign of signs) {
    if (start.length + sign.length + end.length > most) break;
    start += sign;
  }
  return start + end;
}
