/** Errors that nobody has caught: in a press, a timer or an answer. `uncaught` of this folder. */
export interface Uncaught {
  /** Tells of each from now on, and the app goes on. Developers see them as before. */
  follow(tell: (error: unknown) => void): void;
}
