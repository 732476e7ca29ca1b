/** The compass. `compass` of this folder. */
export interface Compass {
  /** Headings in degrees clockwise from north, 0 up to but not including 360, until the returned function is called. */
  watch(onHeading: (degrees: number) => void): () => void;
  /** For a press that wants headings: the browser of an iPhone gives none before it has asked the rider, and asks only then. */
  allow(): void;
}
