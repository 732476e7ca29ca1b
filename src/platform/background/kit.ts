import { requireOptionalNativeModule } from 'expo-modules-core';

type BackgroundKit = {
  /** Starts the service, or gives the running one a new text and the right to positions. */
  start(title: string, text: string, isLocated: boolean): Promise<void>;
  stop(): Promise<void>;
};

/** The app's own native module (`modules/background`). */
export const backgroundKit = requireOptionalNativeModule<BackgroundKit>('BackgroundKit');
