/** Requests of notices and of customer service. */
import { isValidArray } from '../foundation/values';
import { PHOTOS_TIMEOUT } from './agreed';
import { define, latLng, NOWHERE, page, pictures, type Located, type Paged, type Position } from './define';

// Notices

export const GET_ALL_NOTICES = define<Paged>()({ name: 'GET_ALL_NOTICES', params: (input) => ({ page: input.page }) });

export const GET_ALL_NOTIFICATIONS = define<Located>()({
  name: 'GET_ALL_NOTIFICATIONS',
  params: ({ location }) => latLng(location, NOWHERE),
});

export const GET_ANNOUNCEMENT = define<Located>()({
  name: 'GET_ANNOUNCEMENT',
  params: ({ location }) => latLng(location),
});

export const GET_BELL_NOTIFICATIONS = define<Paged>()({
  name: 'GET_BELL_NOTIFICATIONS',
  useToken: true,
  // Picks `page` alone, so whatever else a caller passes does not become a parameter.
  params: (input) => ({ page: input.page }),
});

export const GET_LOCATION_INFOS = define<Located>()({
  name: 'GET_LOCATION_INFOS',
  useToken: true,
  params: ({ location }) => latLng(location, NOWHERE),
});

export const GET_NOTICE = define<{ id?: number | string }>()({
  name: 'GET_NOTICE',
  useToken: true,
  after: ({ id }) => [id],
});

export const GET_NOTIFICATION = define<{ noticeItem?: { noticeType?: string; id?: number | string } }>()({
  name: 'GET_NOTIFICATION',
  useToken: true,
  // The order counts: type first, then id. Without a `noticeItem` the list still has two entries,
  // both undefined.
  after: ({ noticeItem }) => [noticeItem?.noticeType, noticeItem?.id],
});

// Customer service

export const GET_FAQ_LIST = define()({ name: 'GET_FAQ_LIST' });

export const GET_REPORT_PARKING_RESULT_LIST = define<Paged>()({
  name: 'GET_REPORT_PARKING_RESULT_LIST',
  useToken: true,
  params: page,
});

export const GET_REPORT_PROBLEM_RESULT_LIST = define<Paged>()({
  name: 'GET_REPORT_PROBLEM_RESULT_LIST',
  useToken: true,
  params: page,
});

type Report = Located & { scooter_number?: string; content?: string; order_id?: number; refund_request?: boolean };

/**
 * Picks its three inputs by name, so callers may hand over a whole rest object without further
 * fields slipping into the request. The coordinates are spread to the top level.
 */
const report = ({ scooter_number, location, content }: Report) => ({ scooter_number, ...latLng(location), content });
/**
 * Only the boolean true asks for a refund; 1 or 'true' gives 'none'.
 */
const refund = (wanted: unknown) => (wanted === true ? 'refund' : 'none');
/**
 * Points without an entry here become 'before' where the table is read.
 */
const FOUND_POINTS: Record<number, string> = { 1: 'riding', 2: 'after' };

export const REPORT_BROKEN_VEHICLE = define<
  Report & { imagePaths?: string[]; fault_type?: number[]; report_point?: number }
>()({
  name: 'REPORT_BROKEN_VEHICLE',
  useToken: true,
  timeout: PHOTOS_TIMEOUT,
  // Undefined lets the request go on. An absent list is caught here, before `params` would join
  // it.
  refuse: ({ fault_type }) =>
    isValidArray(fault_type) ? undefined : { errCode: 0, message: 'fault_type 가 올바르지 않다...' },
  // Faults [3, 7] go out as '3,7'. The defaults stand in for undefined only, so a null `order_id`
  // stays null. A missing `report_point` counts as 2 and gives 'after', while 0 gives 'before'.
  params: ({ fault_type, order_id = -1, report_point = 2, refund_request, ...input }) => ({
    ...report(input),
    breakdown_type: fault_type?.join(','),
    order_id,
    request_refund: refund(refund_request),
    found_point: FOUND_POINTS[report_point] ?? 'before',
  }),
  files: ({ imagePaths }) => pictures(imagePaths),
});

export const REPORT_ILLEGAL_PARKING = define<Report & { curLocation?: Position; imagePaths?: string[] }>()({
  name: 'REPORT_ILLEGAL_PARKING',
  useToken: true,
  timeout: PHOTOS_TIMEOUT,
  // Does not use `report`, because two positions go out: `curLocation` takes the usual coordinate
  // fields, and `location` goes into `scooter_lat` and `scooter_lng`, which are undefined when it
  // is missing.
  params: ({ scooter_number, curLocation, location, content }) => ({
    scooter_number,
    ...latLng(curLocation),
    scooter_lat: location?.latitude,
    scooter_lng: location?.longitude,
    content,
  }),
  files: ({ imagePaths }) => pictures(imagePaths),
});

export const REPORT_RENT_PROBLEM = define<
  Report & { fault_type?: unknown; report_type?: string; riding_time?: number | string }
>()({
  name: 'REPORT_RENT_PROBLEM',
  useToken: true,
  // Unlike for a broken vehicle, `fault_type` is passed on as it is, neither checked nor joined,
  // and under the name `problem_cause`. A report without an order carries -1 here too.
  params: ({ fault_type, order_id = -1, refund_request, report_type, riding_time, ...input }) => ({
    ...report(input),
    problem_cause: fault_type,
    order_id,
    request_refund: refund(refund_request),
    report_type,
    riding_time,
  }),
});
