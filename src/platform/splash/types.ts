/** The picture that the system shows while the app starts. `splash` of this folder. */
export interface Splash {
  /** Call once, as the first thing. */
  keep(): void;
  hide(): void;
}
