const pages = new Set<() => boolean>();

/** For as long as what the rider types or chooses there lives nowhere else. Gives what ends it. */
export function holdsEntries(hasEntries: () => boolean): () => void {
  pages.add(hasEntries);
  return () => void pages.delete(hasEntries);
}

/** Whether the rider would have to enter something again if all pages closed. */
export const isHalfFilled = (): boolean => Array.from(pages).some((hasEntries) => hasEntries());
