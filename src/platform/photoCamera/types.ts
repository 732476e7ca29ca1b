import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PhotoCameraHandle = {
  /**
   * Address of the photo file. Rejects while the camera is not ready or when it fails. The preview stands still from then on,
   * so that the rider sees what he has taken.
   */
  takePhoto(): Promise<string>;
};

/** Props of `PhotoCamera`, a camera view that takes photos. It never asks for the permission. */
export type PhotoCameraProps = {
  ref?: Ref<PhotoCameraHandle>;
  torch?: boolean;
  onReady?: () => void;
  onError?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};
