/** Short sounds. `sound` of this folder. They never fail towards the caller. */
export interface Sound {
  /** A sound packaged with the app, by its name without ending. An unknown name is silent. */
  play(name: string): void;
  /** The device's notification sound; where the system does not lend it, the packaged "notification". */
  playNotification(): void;
}
