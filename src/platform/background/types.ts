export type TaskText = { name: string; title: string; description?: string };

/** Work that goes on while the app is in the background. `background` of this folder. Tasks may overlap. */
export interface Background {
  /** Keeps the app running until the work has ended, well or badly. The result is the work's own. */
  run<T>(text: TaskText, work: () => Promise<T>): Promise<T>;
  /**
   * Calls `tick` every `period` milliseconds until the returned function is called. The system may let ticks come late
   * or not at all: read the clock instead of counting.
   */
  every(text: TaskText, period: number, tick: () => void): () => void;
}
