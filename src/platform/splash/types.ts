/** The picture that the system, or the browser's page, shows while the app starts. `splash` of this folder. */
export interface Splash {
  /** Call once, as the first thing. */
  keep(): void;
  /** The app is there. */
  hide(): void;
  /** The app's own picture, which looks the same, is there or no longer needed. */
  replaced(): void;
}
