import type { AnyRecord } from '../../foundation/values';

/** Details are asked for by kind and id, so every item keeps its kind. */
export const marked = (list: unknown, noticeType: string): AnyRecord[] =>
  Array.isArray(list) ? list.map((item: AnyRecord) => ({ ...item, noticeType })) : [];
