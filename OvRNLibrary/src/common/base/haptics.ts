import { haptics } from '../../../../src/platform/haptics';
import type { HapticType } from '../../../../src/platform/haptics/types';

export function HapticFeedback(type: HapticType = 'selection'): void {
  haptics.play(type);
}
