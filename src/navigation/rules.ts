import type { AnyRecord } from '../foundation/values';

/** One open page. The list of them, first page first, is all there is to know about a navigator. */
export type Page = { key: string; name: string; params: AnyRecord };
export type Pages = readonly Page[];

export const VIEWER_KINDS = ['PopupViewer', 'StackViewer', 'TitlePopupViewer'] as const;
export type ViewerKind = (typeof VIEWER_KINDS)[number];

/** How many viewers of a kind may be open. */
export const VIEWER_LIMIT = 10;

/** A second message box must not swallow the question of the first. */
const ALWAYS_NEW = ['MessageBox', 'PopupMenu', 'ActionSheet'];

export const viewerName = (kind: ViewerKind, number: number): string => `${kind}${number}`;

/** "StackViewer3" is a StackViewer; other pages are none of the viewers. */
export function kindOf(name: string): ViewerKind | undefined {
  return VIEWER_KINDS.find((kind) => name.startsWith(kind) && /^\d+$/.test(name.slice(kind.length)));
}

export const ofKind = (pages: Pages, kind: ViewerKind): Page[] => pages.filter(({ name }) => kindOf(name) === kind);

/** The lowest number that no open viewer of the kind bears. */
export function freeNumber(pages: Pages, kind: ViewerKind): number | undefined {
  const taken = new Set(pages.map(({ name }) => name));
  const numbers = Array.from({ length: VIEWER_LIMIT }, (_, index) => index + 1);
  return numbers.find((number) => !taken.has(viewerName(kind, number)));
}

/** Back to the open page of that name, whose parameters are merged, or else a new page on top. */
export function opened(pages: Pages, { key, name, params }: Page): Pages {
  const held = ALWAYS_NEW.includes(name) ? undefined : pages.find((page) => page.name === name);
  // One question after another: the screen is dim already, and must not turn bright in between.
  const follows = name === 'MessageBox' && pages.at(-1)?.name === name;
  if (!held) return [...pages, { key, name, params: follows ? { transitionType: 'inPlace', ...params } : params }];
  const merged = { ...held, params: { ...held.params, ...params } };
  return [...pages.slice(0, pages.indexOf(held)), merged];
}

/**
 * The page that goes when the page of the key goes back: itself, also when it is covered. The first page never goes; it
 * closes the one on top instead.
 */
export function closing(pages: Pages, key: string): Page | undefined {
  const page = key === pages[0]?.key ? pages.at(-1) : pages.find((each) => each.key === key);
  return page === pages[0] ? undefined : page;
}

export const without = (pages: Pages, gone: readonly (Page | undefined)[]): Pages =>
  pages.filter(({ key }, index) => index === 0 || !gone.some((page) => page?.key === key));

export function popped(pages: Pages, count: number): Pages {
  return pages.slice(0, Math.max(1, pages.length - Math.max(0, count)));
}

/** With this page on top again. */
export function returned(pages: Pages, key: string): Pages {
  const place = pages.findIndex((page) => page.key === key);
  return place < 0 ? pages : pages.slice(0, place + 1);
}
