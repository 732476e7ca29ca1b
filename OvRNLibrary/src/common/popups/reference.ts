import { createRef, type RefObject } from 'react';

type Closable = { closeFn(userData?: unknown): unknown };

/** A holder that the navigator fills with the popup, handed to the caller as well. */
export function popupReference<T extends Closable>(ref: unknown): RefObject<T | null> {
  const holder = createRef<T>();
  if (typeof ref === 'function') ref(holder);
  return holder;
}

/** Closes the popup; before it exists and after it has gone nothing happens. */
export const popupCloser =
  (holder: RefObject<Closable | null>) =>
  (userData?: unknown): void => {
    void holder.current?.closeFn(userData);
  };
