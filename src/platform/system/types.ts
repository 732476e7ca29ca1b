/** Things that the operating system does for the app. `system` of this folder. */
export interface System {
  /** Whether `openSettings` leads anywhere. */
  hasSettings: boolean;
  /** The app's own page of the system settings. */
  openSettings(): Promise<void>;
  /**
   * Opens an address in the app that is registered for it. Rejects when none is, and for a dangerous address. Where a browser opens
   * no window for it, it may take the app's own: only for what no stranger has chosen, since it would look like the app there.
   */
  openUrl(url: string, mayTakeOver?: boolean): Promise<void>;
  canOpenUrl(url: string): Promise<boolean>;
  /** Opens an Android address that begins with "intent"; false when no app took it. */
  openIntent(address: string): Promise<boolean>;
  /** Starts a phone call. */
  call(number: string): Promise<void>;
  /** Whether the system may put the app to sleep to save battery. */
  isBatteryOptimized(): Promise<boolean>;
  /** Shows the system's question to leave the app awake. */
  askToStayAwake(): Promise<void>;
}
