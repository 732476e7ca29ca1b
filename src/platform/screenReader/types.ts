/** Whether the phone reads its screen out to the rider. `screenReader` of this folder. */
export interface ScreenReaderPort {
  /** False until the device has answered for the first time. */
  isOn: () => boolean;
  onChange: (listener: () => void) => () => void;
}
