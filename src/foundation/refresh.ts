/**
 * How a change reaches the screen. A component that shows a piece of shared state registers as presenter of an item (a
 * server object with a type name and an id) or of a bare key; whoever changes that state refreshes the item or key without
 * knowing what is mounted.
 */
import { GetComponentName, getValidObject, isRecord, isValidString, type AnyRecord } from './values';

/** Base record of server objects. Update times are ISO 8601 texts and compare as texts. */
export class DataStore {
  id: number;
  createdAt = '';
  updatedAt = '';

  constructor(id?: number) {
    this.id = id || -1;
  }

  initDataStore(record: unknown, ..._more: unknown[]): void {
    if (!isRecord(record)) return;
    this.id = record.id;
    this.createdAt = record.createdAt;
    this.updatedAt = record.updatedAt;
  }

  loadDataStore(record: unknown, ..._more: unknown[]): void {
    DataStore.prototype.initDataStore.call(this, record);
  }

  getField(name: string): any {
    return (this as AnyRecord)[name];
  }

  setField(name: string, value: unknown): boolean {
    if (name === '__proto__' || (this as AnyRecord)[name] === value) return false;
    (this as AnyRecord)[name] = value;
    return true;
  }

  extraJSON(): AnyRecord {
    return {};
  }

  toJSON(): AnyRecord {
    return { id: this.id, createdAt: this.createdAt, updatedAt: this.updatedAt, ...this.extraJSON() };
  }
}

export type Item = AnyRecord & { id?: any; updatedAt?: string; __typename?: string };

export type Presenter = {
  forceUpdate?: (props?: any) => void;
  onDeleteItem?: () => void;
};

export class ItemPresenterStore extends DataStore {
  item: Item | undefined;
  references = new Map<string, Presenter>();
  /** Components that are mounted under a name, the newest last. */
  owners: { name: string; presenter: Presenter }[] = [];

  setReference(component: Presenter | null | undefined, name: string | undefined): void {
    if (!isValidString(name)) return;
    if (component) this.references.set(name, component);
    else this.references.delete(name);
  }

  getReference(name: string): Presenter | undefined {
    return this.references.get(name);
  }

  forceUpdate(item: Item | undefined, name?: string, props?: unknown): void {
    this.item = item;
    this.#each(name, (presenter) => presenter.forceUpdate?.(props));
  }

  onDeleteItem(name?: string): void {
    this.item = undefined;
    this.#each(name, (presenter) => presenter.onDeleteItem?.());
  }

  /** The fresher of the held item and a candidate. */
  getItem(candidate: Item | undefined): Item | undefined {
    const held = this.item;
    if (!held || !candidate) return held ?? candidate;
    const newer = isValidString(held.updatedAt) && held.updatedAt > (candidate.updatedAt ?? '');
    return newer && held.id === candidate.id ? held : candidate;
  }

  #each(name: string | undefined, run: (presenter: Presenter) => void): void {
    if (isValidString(name)) {
      const presenter = this.references.get(name);
      if (presenter) run(presenter);
      return;
    }
    // A redraw may mount and unmount others: go over those of now and leave out the ones that went meanwhile.
    for (const [key, presenter] of Array.from(this.references)) {
      if (this.references.get(key) === presenter) run(presenter);
    }
  }
}

const FIRST_KEY_ID = 10000;
const stores = new Map<string | undefined, ItemPresenterStore[]>();
const keyIds = new Map<string, number>();

type Target = { item?: Item | null; itemKey?: string };

export function ItemFromKeyWithValue({ itemKey, value }: { itemKey: string; value?: unknown }): Item {
  const id = keyIds.get(itemKey) ?? FIRST_KEY_ID + keyIds.size;
  keyIds.set(itemKey, id);
  return { __typename: itemKey, id, updatedAt: new Date().toISOString(), [itemKey]: value };
}

export function GetItemPresenterStore({
  item,
  itemKey,
  create = true,
}: Target & { create?: boolean }): ItemPresenterStore | undefined {
  const target = item ?? (isValidString(itemKey) ? ItemFromKeyWithValue({ itemKey, value: null }) : undefined);
  if (!target || !(target.id > -1)) return undefined;
  const list = stores.get(target.__typename) ?? [];
  stores.set(target.__typename, list);
  const found = list.find((store) => store.id === target.id);
  if (found || !create) return found;
  const store = new ItemPresenterStore();
  store.initDataStore(target);
  list.push(store);
  return store;
}

export function FindItemPresenterStore({ item, itemKey }: Target): ItemPresenterStore | undefined {
  const list = stores.get(item?.__typename ?? itemKey);
  const id = item?.id;
  return id === undefined || id === null ? list?.[0] : list?.find((store) => store.id === id);
}

/**
 * Registers a component, or without a reference removes whoever holds the name. React calls an inline `ref` function with
 * nothing and then the instance at every redraw: hand over a function that stays the same, or the order changes each time.
 */
export function SetItemPresenterReference({
  reference,
  componentName,
  item,
  itemKey,
}: Target & { reference?: Presenter | null; componentName?: string }): void {
  GetItemPresenterStore({ item, itemKey })?.setReference(reference, componentName || GetComponentName(reference));
}

/**
 * Registers a component and returns its removal. Of several under one name the newest is refreshed; when it goes, the place
 * returns to the one before it, since a page may close above another of its kind.
 */
export function RegisterItemPresenter({
  reference,
  componentName,
  item,
  itemKey,
}: Target & { reference: Presenter; componentName?: string }): () => void {
  const name = componentName || GetComponentName(reference);
  const store = GetItemPresenterStore({ item, itemKey });
  if (!store || !name) return () => {};
  const owner = { name, presenter: reference };
  store.owners.push(owner);
  store.setReference(reference, name);
  return () => {
    store.owners = store.owners.filter((other) => other !== owner);
    const older = store.owners.filter((other) => other.name === name).at(-1);
    if (store.getReference(name) === reference) store.setReference(older?.presenter, name);
  };
}

let listeners = 0;

/** Runs the function at each refresh of the key, until the returned one is called. */
export function onRefresh(itemKey: string, run: () => void): () => void {
  const componentName = `listener ${++listeners}`;
  return RegisterItemPresenter({ reference: { forceUpdate: () => run() }, itemKey, componentName });
}

export function ForceUpdateItemPresenterReference({
  item,
  itemKey,
  componentName,
  props,
}: Target & { componentName?: string; props?: unknown }): void {
  FindItemPresenterStore({ item, itemKey })?.forceUpdate(item ?? undefined, componentName, props);
}

export function OnDeleteItemPresenterReference({
  item,
  itemKey,
  componentName,
}: Target & { componentName?: string }): void {
  FindItemPresenterStore({ item, itemKey })?.onDeleteItem(componentName);
}

export function DeleteItemPresenterStore({ item }: { item: Item }): void {
  const list = stores.get(item?.__typename);
  const index = list?.findIndex((store) => store.id === item.id) ?? -1;
  if (index > -1) list?.splice(index, 1)[0].onDeleteItem();
}

export function GetUpdateItem({ item, itemKey }: Target): Item | undefined {
  const store = FindItemPresenterStore({ item, itemKey });
  return store ? store.getItem(item ?? undefined) : (item ?? undefined);
}

export function GetItemId(object: unknown, ...path: string[]): number | undefined {
  return GetUpdateItem({ item: getValidObject(object, ...path) })?.id;
}

export function GetUpdateAt(object: unknown, ...path: string[]): string | undefined {
  return GetUpdateItem({ item: getValidObject(object, ...path) })?.updatedAt;
}
