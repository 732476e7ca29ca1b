/** The parking rules are ticked off one after the other. */
export type Press = { next: number; page: -1 | 0 | 1; closes?: boolean } | 'tooEarly' | undefined;

/** What a press on a step does while `current` is the first one without a tick. */
export function pressStep(pressed: number, current: number, count: number): Press {
  if (pressed > current) return 'tooEarly';
  if (pressed < current - 1) return undefined;
  const isLast = pressed === count - 1;
  const isTicked = pressed === current - 1;
  const page = isLast ? 0 : isTicked ? -1 : 1;
  return { next: isTicked ? pressed : pressed + 1, page, closes: isLast && !isTicked };
}
