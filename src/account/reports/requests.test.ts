/*
 * Pins down how form values become requests and how a place is put into words. The builders are
 * pure functions, so plain objects stand in for the form, the ride and the position.
 */
import { addressText } from './addressText';
import { brokenVehicleRequest, illegalParkingRequest, rentProblemRequest } from './requests';

const HERE = { latitude: 37.5, longitude: 127 };
const THERE = { latitude: 37.6, longitude: 127.1 };
/**
 * The keys are out of order and one part is intact, so the expected [10, 4] proves both the filter
 * and that the order of the list is kept.
 */
const PARTS = [
  { key: 10, name: 'Accelerator', broken: true },
  { key: 3, name: 'Brake', broken: false },
  { key: 4, name: 'Handle', broken: true },
];

test('a report tells the broken parts, and the ride only when one was picked for this vehicle', () => {
  const values = {
    SELECT_BROKEN_TIME: 1,
    SELECT_BROKEN_PARTS: PARTS,
    SELECT_BROKEN_PART_PHOTO: ['a.jpg'],
    TYPE_BROKEN_REASON: 'It stops',
  };
  const scanned = { scooter_number: '123456', refund_request: false };
  expect(brokenVehicleRequest(values, scanned, HERE)).toEqual({
    scooter_number: '123456',
    refund_request: false,
    order_id: -1,
    location: HERE,
    imagePaths: ['a.jpg'],
    content: 'It stops',
    fault_type: [10, 4],
    report_point: 1,
  });
  // No position is passed this time: the request is still built, with location undefined.
  expect(brokenVehicleRequest(values, { ...scanned, order_id: 7, refund_request: true })).toMatchObject({
    order_id: 7,
    refund_request: true,
    location: undefined,
  });
});

test('a problem with the return keeps the typed time as it is, and the cause that was chosen before', () => {
  const values = {
    SELECT_RENT_PROBLEM_TYPE: 'return',
    SELECT_RENT_PROBLEM_DETAIL_TYPE: 16,
    TYPE_RENT_PROBLEM_REAL_RIDING_TIME: '007',
    TYPE_RENT_PROBLEM_REASON: '',
  };
  // The text '007' must not become the number 7, and 16 passes through although no reason was
  // typed.
  expect(rentProblemRequest(values, { scooter_number: '1', refund_request: false })).toMatchObject({
    report_type: 'return',
    fault_type: 16,
    riding_time: '007',
    order_id: -1,
  });
});

test('a badly parked vehicle stands where the rider placed it, else where the rider is', () => {
  const values = { SELECT_VIHICLE: '123456', SELECT_ILLEGAL_PARK_PHOTO: ['a.jpg'], TYPE_ILLEGAL_PARK_REASON: '' };
  expect(illegalParkingRequest(values, THERE, HERE)).toMatchObject({ curLocation: HERE, location: THERE });
  expect(illegalParkingRequest(values, undefined, HERE)).toMatchObject({ curLocation: HERE, location: HERE });
});

test.each([
  [[{ address: { address_name: 'Parcel 1' }, road_address: { address_name: 'Road 2' } }], 'Parcel 1'],
  [[{ address: null, road_address: { address_name: 'Road 2', building_name: 'Tower' } }], 'Road 2Tower'],
  [[{ address: null, road_address: null }], '(37.5665351, 127)'],
  [[], '(37.5665351, 127)'],
])('a place with the addresses %j reads %s', (documents, text) => {
  // Coordinates are cut to ten characters, not rounded: '37.56653518' becomes '37.5665351', while
  // '127' is short enough to stay whole.
  expect(addressText({ latitude: 37.56653518, longitude: 127 }, { documents })).toBe(text);
});
