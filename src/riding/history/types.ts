import type { EndedRide } from '../../api/answers';

/** A ride that is over, as its end answers it or the history tells of it. Anything may be missing. */
export type PastRide = Partial<EndedRide>;
