/** What has to hold, after a quiet minute and once the rider has done what he can to end his ride. */
import { MINUTE } from './mishaps';
import type { Rider } from './rider';

export type Truths = Record<string, (rider: Rider) => boolean>;

const isIn = ({ phone }: Pick<Rider, 'phone'>): boolean => phone.take('IsLoggedIn')();
const isLocked = ({ phone }: Rider): boolean => phone.take('IsVehiclePaused')();
/** The service took his lock, or the phone turned it itself, and the app says that it can be opened. */
const isShownLocked = (rider: Rider): boolean => isLocked(rider) || rider.phone.take('IsVehicleClosed')();

/** What the end of a ride asks for at once, and some more. Whoever asks again and again is far above. */
const REQUESTS_A_MINUTE = 30;

/** What has to be true after a quiet minute. */
export const AT_REST: Truths = {
  'nothing was thrown': ({ phone }) => phone.faults.length === 0,
  'app and service agree on his ride': (rider) =>
    !isIn(rider) || rider.phone.take('IsCurrentRiding')() === (rider.ride !== undefined),
  'app and service agree on the lock': (rider) =>
    !isIn(rider) || !rider.ride || isLocked(rider) === (rider.ride.lockedAt !== null),
  'a vehicle that stands locked shows so': (rider) =>
    !isIn(rider) || !rider.ride || !rider.service.locks.get(rider.ride.vehicle) || isShownLocked(rider),
  'who rides sees his ride on the home': ({ ride, phone }) =>
    !isIn({ phone }) || !ride || phone.take('GetLastRouteName')() !== 'Main' || phone.shows('OperatingCard'),
  'the app rests as well': ({ service: { world, clock } }) =>
    world.received.filter(({ time }) => time > clock.now() - MINUTE).length <= REQUESTS_A_MINUTE,
};

/** What has to be true once he has pressed all that leads on. */
export const IN_THE_END: Truths = {
  'his ride is over': ({ ride }) => !ride,
  // Who has signed up by a mistyped number has no card yet, and whose card never pays owes for his last ride.
  'he can scan the next vehicle': ({ phone, account }) =>
    phone.take('IsScannerShown')() ||
    (isIn({ phone }) && phone.take('GetUserId')() !== account?.id) ||
    (account?.debt != null && account.methods.some(({ neverPays }) => neverPays)),
  'no vehicle stands open without a rider': ({ service: { locks, world } }) =>
    [...locks].every(([no, isShut]) => isShut || world.state.running.some(({ vehicle }) => vehicle === no)),
  'the photo that he took has come': ({ hasPhoto, service: { world } }) =>
    !hasPhoto || Object.values(world.state.vehicles).some(({ photo }) => photo),
};
