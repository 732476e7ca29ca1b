import { recordsOf, type AnyRecord } from '../foundation/values';

/** What can be chosen, and what is chosen at first. */
export interface Selector {
  selected_id?: number | string;
  datas?: AnyRecord[];
  data?: AnyRecord[];
}

export const entriesOf = (selector: Selector | undefined): AnyRecord[] => recordsOf(selector?.datas ?? selector?.data);

/** Below 0 when no entry has the id. */
export const indexOfId = (entries: AnyRecord[], id: unknown): number => entries.findIndex((entry) => entry.id === id);
