import type { StyleProp, ViewStyle } from 'react-native';

/** Props of `CodeCamera`, a camera view that reads QR codes. It never asks for the permission. */
export type CodeCameraProps = {
  /** While true the next code read is reported, once. False and true again arms it anew. */
  armed: boolean;
  onCode: (text: string) => void;
  torch?: boolean;
  onReady?: () => void;
  onError?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};
