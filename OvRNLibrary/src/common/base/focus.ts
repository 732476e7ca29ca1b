/** On phones the system moves the screen reader itself, and there is no Tab key. */
export function GiveFocus(_element: unknown): void {}
export function HoldFocus(_covered: unknown): void {}
export function ReturnFocus(): void {}
export function LeaveFocus(): void {}
export function FocusInto(_place: unknown): void {}
export function FocusBack(_closed: unknown): void {}
export function OnEscape(_close: () => void): () => void {
  return () => {};
}
