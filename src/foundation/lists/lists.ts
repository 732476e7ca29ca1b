/** Awaits `fn` for each item in turn; the list may grow or shrink meanwhile. */
export async function AsyncForEach<T>(list: T[], fn: (item: T, index: number, list: T[]) => unknown): Promise<void> {
  for (let index = 0; index < (list?.length ?? 0); index++) await fn(list[index], index, list);
}

/** The list followed by the further entries that have an id which is not in it yet. */
export function withNewIds<T>(list: T[], more: T[], idOf: (entry: T) => unknown): T[] {
  const known = new Set(list.map(idOf));
  return [...list, ...more.filter((entry) => idOf(entry) && !known.has(idOf(entry)) && known.add(idOf(entry)))];
}
