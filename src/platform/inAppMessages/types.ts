/** Messages that the messaging vendor shows by itself over the app. `inAppMessages` of this folder. */
export interface InAppMessages {
  suppress(suppressed: boolean): Promise<void>;
}
