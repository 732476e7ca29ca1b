/** The release of the app that runs here, after the next one has come out. `release` of this folder. */
export interface Release {
  /** The next one waits while `isNeeded` holds. */
  keepWhile(isNeeded: () => boolean): void;
  /** The service takes this one no longer: nobody has any use for what is on the screen. */
  letGo(): void;
  /** Asks for the next one. True when it is on its way, and this one ends. Phones get theirs from a store. */
  renew(): Promise<boolean>;
}
