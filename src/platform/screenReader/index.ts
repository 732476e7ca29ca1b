import { AccessibilityInfo } from 'react-native';
import type { ScreenReaderPort } from './types';

let on = false;
const listeners = new Set<() => void>();

function take(isOn: boolean): void {
  if (isOn === on) return;
  on = isOn;
  listeners.forEach((tell) => tell());
}

AccessibilityInfo.addEventListener('screenReaderChanged', take);
AccessibilityInfo.isScreenReaderEnabled().then(take, () => {});

export const screenReader: ScreenReaderPort = {
  isOn: () => on,
  onChange(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
