/*
 * Reads the dimensions anew on each call, so the result follows a rotation or a resized window.
 */
import { Dimensions } from 'react-native';

export type Size = { width: number; height: number };

export function GetScreenSize(): Size {
  const { width, height } = Dimensions.get('screen');
  return { width, height };
}

export function GetWindowSize(): Size {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}
