/** One position of the device. */
export type Fix = {
  latitude: number;
  longitude: number;
  altitude: number | null;
  /** Radius of uncertainty in metres. */
  accuracy: number | null;
  /** Direction of travel in degrees. */
  heading: number | null;
  /** Metres per second. */
  speed: number | null;
  /** Milliseconds since the epoch. */
  timestamp: number;
  /** The platform says that another app made this position up. Only Android tells. */
  mocked: boolean;
};

export type FixOptions = {
  /** Default true. */
  accurate?: boolean;
  /** Milliseconds until the request fails. Default 15000. */
  timeout?: number;
  /** A known position up to this many milliseconds old will do. Default 0. */
  maximumAge?: number;
};

/** Positions of the device. `deviceLocation` of this folder. It never asks for the permission: `permissions` does. */
export interface DeviceLocation {
  /** One fix. Rejects when the permission is missing or no fix arrives in time. */
  current(options?: FixOptions): Promise<Fix>;
  /**
   * Accurate fixes until the returned function is called, about one a second, also of a rider who stands still. Their place
   * changes in steps of at least `distance` metres (default 5). While a task of `background` runs they also come with the app
   * in the background.
   */
  watch(onFix: (fix: Fix) => void, onError?: (error: Error) => void, options?: { distance?: number }): () => void;
}
