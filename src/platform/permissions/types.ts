export type PermissionName = 'location' | 'camera' | 'photos' | 'bluetooth' | 'notification';

/**
 * denied: may be asked again. blocked: only the system settings can change it. limited: partly granted,
 * as some pictures, or a rough position.
 * unavailable: the device has no such thing.
 */
export type PermissionResult = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable';

/** Permissions of the app. `permissions` of this folder. Ask for several one after the other. */
export interface Permissions {
  /** Reads the state without asking the rider. */
  check(name: PermissionName): Promise<PermissionResult>;
  /** Shows the system's question where it still may. */
  request(name: PermissionName): Promise<PermissionResult>;
  /**
   * True when the app loads again now: some browsers refuse a page for as long as it is open, whatever the rider has
   * allowed meanwhile.
   */
  startOver(): boolean;
}
