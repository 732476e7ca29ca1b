export type StoredDocument = Record<string, unknown>;

/**
 * The cloud document store. `documents` of this folder. A path is a list of collection and document names in turn;
 * names may hold any letters.
 */
export interface Documents {
  /** Replaces the whole document. */
  set(path: string[], document: StoredDocument): Promise<void>;
  /** The documents of a collection, highest value of the field first. */
  list(path: string[], query: { orderBy: string; limit: number }): Promise<StoredDocument[]>;
}
