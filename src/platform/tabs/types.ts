/** The same app open in other tabs of the browser; on a phone there are none. `tabs` of this folder. */
export interface Tabs {
  /** From now on this tab starts again whenever another one asks for it. */
  follow(): void;
  /** Others start again, because what they hold of the rider is out of date and their next save would bring it back. */
  restartOthers(): void;
}
