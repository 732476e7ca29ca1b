import { DEVELOPMENT } from '../../foundation/settings';
import { missingVehicle } from './missing';
import { simulateVehicle } from './simulated';
import type { Vehicle } from './types';

/** Survives a reload, as a real vehicle would. */
const locks = {
  read: (imei: string) => sessionStorage.getItem(`kivo.lock.${imei}`) !== 'open',
  write: (imei: string, locked: boolean) => sessionStorage.setItem(`kivo.lock.${imei}`, locked ? 'locked' : 'open'),
};

function simulated(): Vehicle {
  const { vehicle: nearby, behaviour } = simulateVehicle(locks);
  Object.assign(window, { vehicle: behaviour });
  return nearby;
}

// In a released page a simulated vehicle would tell the server that it unlocked a real one.
export const vehicle: Vehicle = DEVELOPMENT ? simulated() : missingVehicle();
