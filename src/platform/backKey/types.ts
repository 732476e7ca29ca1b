/**
 * The hardware back key; in the browser its Back button. `backKey` of this folder.
 *
 * The key is offered to the handler with the highest `order` first; one that returns true has taken it. When nobody
 * does, the app goes to the background.
 */
export interface BackKey {
  /** Without `order` the newest handler is asked first. Take it from `nextOrder` to keep a place for later. */
  add(handler: () => boolean, order?: number): () => void;
  nextOrder(): number;
  /** Offers the key to the handlers as if it had been pressed. True when one took it. */
  press(): boolean;
}
