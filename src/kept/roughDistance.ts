import { isValidNumber, Sprintf } from '../foundation/values';

/** A distance as one says it in passing: the nearer, the finer the steps. */
export function GetRidingDistanceText(metres: unknown, prefix = '[@S=14~약]'): string {
  if (!isValidNumber(metres) || metres <= 0) return '0 m';
  const step = [
    { below: 100, size: 10 },
    { below: 500, size: 50 },
    { below: 950, size: 100 },
  ].find(({ below }) => metres < below);
  if (!step) return prefix + Sprintf(' %.1f km', metres / 1000);
  return `${prefix} ${step.size * Math.round((metres + step.size / 2) / step.size)} m`;
}
