/**
 * The figures of the rented vehicle. Positions and answers arrive late and out of order, so what was ridden only grows and
 * the battery only falls.
 */
import { app } from '../../foundation/appFunctions';
import { IsProcessingOperation } from '../../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { isValidNumber } from '../../foundation/values';
import { numberOf } from '../rules/locationItem';
import type { LocationItem } from '../types';

export interface OperatingItemState {
  /** Percent. */
  remainBattery?: number;
  /** Begun minutes count whole. */
  ridingMinute?: number;
  /** Metres. */
  curRidingDistance?: number;
}

const FULL = 100;

const inMinutes = (seconds: number) => Math.ceil(seconds / 60);

export const GetOperatingItemState = () => GetLocalCacheValue<OperatingItemState>('OperatingItemState');

/** A card that is built anew during the ride goes on with the figures of the one before. */
export function KeepOperatingItemState({ battery, ridingTime, ridingDistance }: LocationItem): OperatingItemState {
  const known = GetOperatingItemState();
  if (known) return known;
  const state = {
    remainBattery: numberOf(battery) ?? FULL,
    ridingMinute: inMinutes(numberOf(ridingTime) ?? 0),
    curRidingDistance: numberOf(ridingDistance) ?? 0,
  };
  SetLocalCacheValue('OperatingItemState', state);
  return state;
}

function raise(state: OperatingItemState, name: 'ridingMinute' | 'curRidingDistance', value: number): boolean {
  const held = state[name];
  if (isValidNumber(held) && held >= value) return false;
  state[name] = value;
  return true;
}

/** Tells whether the battery is lower than it was. */
export function SetRemainBattery(percent: unknown): boolean {
  const state = GetOperatingItemState();
  const battery = numberOf(percent);
  if (!state || battery === undefined) return false;
  if (isValidNumber(state.remainBattery) && state.remainBattery <= battery) return false;
  state.remainBattery = battery;
  app.SetCurrentBattery(battery);
  return true;
}

type Figures = { timerCount?: unknown; ridingDistance?: unknown; battery?: unknown };

export function SetOperationTime({ timerCount, ridingDistance, battery }: Figures = {}): void {
  const state = GetOperatingItemState();
  if (!state) return;
  const changes = [
    isValidNumber(timerCount) && raise(state, 'ridingMinute', inMinutes(timerCount)),
    isValidNumber(ridingDistance) && raise(state, 'curRidingDistance', ridingDistance),
    SetRemainBattery(battery),
  ];
  if (!changes.includes(true) || IsProcessingOperation()) return;
  app.UpdateOperationStatus({
    battery: state.remainBattery,
    ridingMinute: state.ridingMinute,
    ridingDistance: state.curRidingDistance,
  });
}
