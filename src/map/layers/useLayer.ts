import { useImperativeHandle, useReducer, type Ref } from 'react';
import { cleanNullArgs, ShallowEqual, type AnyRecord } from '../../foundation/values';

/** Lets the owner of a layer draw it anew without the map around it. */
export interface Layer<P> {
  forceUpdate(props?: Partial<P>): void;
}

/** A list with the same records stays the same list: the map redraws what changes its identity. */
function merged(last: AnyRecord, next: AnyRecord = {}): AnyRecord {
  const given = Object.entries(cleanNullArgs(next));
  return { ...last, ...Object.fromEntries(given.map(([key, value]) => [key, same(last[key], value)])) };
}

const same = (last: unknown, next: unknown) => (Array.isArray(next) && ShallowEqual(last, next) ? last : next);

/** What a layer draws: whatever a refresh leaves out stays as it was. */
export function useLayer<P extends object>(ref: Ref<Layer<P>>): Partial<P> {
  const [props, forceUpdate] = useReducer(merged, {});
  useImperativeHandle(ref, () => ({ forceUpdate }), []);
  return props as Partial<P>;
}
