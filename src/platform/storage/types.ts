/**
 * Texts that stay on the device, each under a name of its own. `storage` of this folder.
 *
 * A write replaces the whole text or, when it fails or the app is killed, leaves the old one as it was.
 */
export interface TextStorage {
  /** The stored text, or null when there is none. */
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  /**
   * Writes what `make` gives. In a browser, where other windows update too, it gets the text that is stored by now, unless
   * that is the one which this window has read or updated last. Nothing else is written meanwhile. It may run twice.
   */
  update(name: string, make: (stored?: string | null) => string): Promise<void>;
  /** The same for a text that decides what is written: `make` always gets it, also on a phone. */
  exchange(name: string, make: (stored: string | null) => string): Promise<void>;
  remove(name: string): Promise<void>;
}
