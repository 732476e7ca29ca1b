import { AccessibilityInfo, Platform, type HostInstance } from 'react-native';

/** Phones have no Tab key. */
export function GiveFocus(_element: unknown): void {}
export function HoldFocus(_covered: unknown): void {}
export function ReturnFocus(): void {}
export function LeaveFocus(): void {}
export function FocusBack(_closed: unknown): void {}
export function OnEscape(_close: () => void): () => void {
  return () => {};
}

/** As long as pages and sheets take to arrive. VoiceOver goes to nothing that is still outside the screen. */
const ARRIVAL = 400;

let arriving: ReturnType<typeof setTimeout> | undefined;

/**
 * An iPhone's screen reader stays at the spot where it was until it is led away. The place needs `collapsable={false}`
 * unless it shows something of its own, or the system has no such view.
 */
export function FocusInto(place: unknown): void {
  if (!place || Platform.OS !== 'ios') return;
  clearTimeout(arriving);
  arriving = setTimeout(AccessibilityInfo.sendAccessibilityEvent, ARRIVAL, place as HostInstance, 'focus');
}
