/** What each form tells the service, made of the values of its sections. */
import type { AnyRecord, Location } from '../../foundation/values';

/** The vehicle in question, with the ride that the rider picked for it, if any. */
export type Subject = { scooter_number?: string; order_id?: number; refund_request: boolean };

export type BrokenPart = { key: number; name: string; broken: boolean };

const NO_ORDER = -1;

const about = ({ order_id = NO_ORDER, ...subject }: Subject, location?: Location) => ({
  ...subject,
  order_id,
  location,
});

export const brokenVehicleRequest = (values: AnyRecord, subject: Subject, location?: Location) => ({
  ...about(subject, location),
  imagePaths: values.SELECT_BROKEN_PART_PHOTO as string[],
  content: values.TYPE_BROKEN_REASON as string,
  fault_type: (values.SELECT_BROKEN_PARTS as BrokenPart[]).filter(({ broken }) => broken).map(({ key }) => key),
  report_point: values.SELECT_BROKEN_TIME as number,
});

/** What was entered for the other kind of problem goes along: it may still tell something. */
export const rentProblemRequest = (values: AnyRecord, subject: Subject, location?: Location) => ({
  ...about(subject, location),
  content: values.TYPE_RENT_PROBLEM_REASON as string,
  fault_type: values.SELECT_RENT_PROBLEM_DETAIL_TYPE as number | undefined,
  report_type: values.SELECT_RENT_PROBLEM_TYPE as string,
  riding_time: values.TYPE_RENT_PROBLEM_REAL_RIDING_TIME as number | string,
});

/** Unless the rider placed the vehicle on the map, it stands where he is. */
export const illegalParkingRequest = (values: AnyRecord, vehicle: Location | undefined, rider?: Location) => ({
  curLocation: rider,
  location: vehicle ?? rider,
  scooter_number: values.SELECT_VIHICLE as string,
  imagePaths: values.SELECT_ILLEGAL_PARK_PHOTO as string[],
  content: values.TYPE_ILLEGAL_PARK_REASON as string,
});
