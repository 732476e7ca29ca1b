export type NotificationText = { title: string; body: string };

/**
 * What the app itself has the device show outside of it. `notifications` of this folder. Nothing happens where the device has
 * no such thing or the rider does not allow it. A tap opens the app, and no more.
 */
export interface Notifications {
  /** In so many ms, or at once. It takes the place of the one with the same name. */
  show(name: string, text: NotificationText, after?: number): void;
  /** Also one that has not come up yet. */
  withdraw(name: string): void;
}
