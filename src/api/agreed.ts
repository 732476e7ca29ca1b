/**
 * What app and service must mean alike, beside the answers themselves. The local service uses these values too, and
 * `docs/operator.md` explains them to whoever builds another.
 */

/** The `result_code` of an answer. Any other one is a refusal as well. */
export const RESULT = { DONE: 0, REFUSED: 1, LOGGED_OUT: 99 } as const;

/** The `developer_message.code` of those refusals after which the app does more than show the message. */
export const REASON = {
  UNKNOWN_RIDE: 'S0001',
  /** The rider knows, so he reads no message. */
  RIDE_GOES_ON: 'S0010',
  RIDE_OVER: 'S0011',
  NO_PAYMENT_METHOD: 'U-0006',
  NO_LICENCE: 'R-0001',
  CARD_NUMBER: 'P-0007',
  LINKED_ALREADY: 'P-0014',
  /** Nothing that anybody has to look into. */
  NOT_REPORTED: 'E-0001',
} as const;

/** The `license_allow` of a vehicle: what it asks of a rider without a driver's licence. */
export const DRIVER_LICENSE_LEVEL = {
  NO_CHECK: 1,
  MANDATORY: 2,
  ENCOURAGE: 3,
  NO_INFORMATION: 4,
  ENCOURAGE_GO_RIDE: 5,
  DAZAZAR_MANDATORY: 102,
} as const;

/** All that the ping's address answers. Only the service's own servers know it. */
export const PING_WORD = 'kivot';

// After so many milliseconds the service is no longer at work on a request. What does not show by then has not happened.

/** The rider's bank may take its time. Given up too soon, a payment that succeeds looks as if it had not. */
export const PAYMENT_TIMEOUT = 30_000;
/** Of requests that wait for the vehicle to answer. */
export const VEHICLE_TIMEOUT = 60_000;
/** Photos take their time where the line is poor. */
export const PHOTOS_TIMEOUT = 60_000;
/** A ride is billed before the history has it. */
export const LONGEST_BILLING = 60_000;
/** The service may go on with a request whose line has broken, or that the app has given up. */
export const AFTERWARDS = 10_000;
