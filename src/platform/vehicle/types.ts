/** The vehicle's lock: `connection` (connected or not) and `lock` (locked or not). */
export type VehicleEvent = { key: 'connection' | 'lock'; value: boolean };

/**
 * The vehicle maker's Bluetooth kit and the phone's Bluetooth. `vehicle` of this folder. Commands answer nothing: what
 * they did arrives as events.
 */
export interface Vehicle {
  initialize(applicationId: string, applicationKey: string): void;
  connect(iotImei: string, macAddress: string, deviceKey: string): void;
  disconnect(): void;
  lock(): void;
  unlock(): void;
  onState(listener: (event: VehicleEvent) => void): () => void;
  /** "on" means usable, "unsupported" that nobody can switch it on. */
  onBluetoothState(listener: (state: string) => void): () => void;
  /** Begins to watch the phone's Bluetooth; with `alert`, the system itself may ask to switch it on. */
  startBluetooth(alert: boolean): void;
  /** Brings a Bluetooth state event. */
  checkBluetooth(): void;
  /** Android: the system asks the rider to switch Bluetooth on. */
  enableBluetooth(): void;
}
