/*
 * Pins down how an endpoint table, a server type, a request name and the app version become one
 * address, and which inputs yield none. The expected paths rest on the imported tables, so a
 * change there can fail these tests too.
 */
import { EXPERIMENTAL_API_ENDPOINT, LOCAL_API_ENDPOINT, type ApiEndpoints } from '../script-data/endpoints';
import { chooseByVersion, fillAddress, findEndpoint, findInlineEndpoint } from './endpoints';

const VERSION = '2.420.1';
const HOST = 'http://localhost:4010';

// With 2.420.1, "2.3" beats "2.24" and "2.2" beats "2.5", so minor parts are not compared as whole
// numbers.
test.each([
  [['1', '2.1', '2.2', '2.3'], '2.3'],
  [['2.4', '2.3', '2.2'], '2.4'],
  [['2.2', '2.5'], '2.2'],
  [['2.24', '2.3'], '2.3'],
  [['2.5', '10'], '2.5'],
  [['10', '2.2'], '10'],
  [['3'], '3'],
  [[], undefined],
])('of the versions %j the app takes %s', (keys, expected) => {
  // Integer-like keys such as "10" come first in an object, whatever their place in the row.
  expect(chooseByVersion(Object.fromEntries(keys.map((key) => [key, key])), VERSION)).toBe(expected);
});

// A slash in a value is escaped and stays within its segment; "..", an empty value or a lone
// surrogate leaves no address.
test.each([
  [LOCAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '123456', '/api/v2/scooters/123456'],
  [EXPERIMENTAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '123456', '/api/v1/vehicles/123456'],
  [EXPERIMENTAL_API_ENDPOINT, 'production', 'START_RIDING_BLE', '', '/api/v2/trips'],
  [LOCAL_API_ENDPOINT, 'test', 'GET_POSITION_INFO', '', '/test/api/v1/locations/position-info'],
  [LOCAL_API_ENDPOINT, 'pre', 'UPDATE_RIDING_POSITIONS', '', '/dev/userupdate'],
  [LOCAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '12/../', '/api/v2/scooters/12%2F..%2F'],
  [LOCAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '..', undefined],
  [LOCAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '', undefined],
  [LOCAL_API_ENDPOINT, 'production', 'GET_VEHICLE_INFO', '\ud800', undefined],
])('the address of row %#', (section, server, name, value, path) => {
  const { address } = findEndpoint(section, server, name, VERSION);
  // The guard keeps an expected undefined from becoming the host followed by "undefined".
  expect(fillAddress(address ?? '', [value])).toBe(path && HOST + path);
});

test('a server type that lacks a request takes the path of production and its own host', () => {
  const section: Partial<ApiEndpoints> = {
    production: LOCAL_API_ENDPOINT.production,
    test: { base_url: { api: 'https://test.example' } },
  };
  expect(findEndpoint(section, 'test', 'LOGOUT', VERSION).address).toBe('https://test.example/api/v1/user/logout');
  // Every plain object inherits `toString`, so a bare lookup would find something.
  expect(findEndpoint(section, 'test', 'toString', VERSION).address).toBeUndefined();
});

test.each(['@other.example/x', '//other.example/x', '/\\other.example/x', 'x', ''])(
  'an entry of a script cannot leave its host by the path %j',
  (path) => {
    const entry = { type: 'GET', base_url: 'api', end_points: { '1': path } };
    expect(findInlineEndpoint(LOCAL_API_ENDPOINT, 'production', entry, VERSION).address).toBeUndefined();
    // Differs only in its path, which shows that the path caused the refusal above.
    const good = { ...entry, end_points: { '1': '/x' } };
    expect(findInlineEndpoint(LOCAL_API_ENDPOINT, 'production', good, VERSION).address).toBe(`${HOST}/x`);
    expect(
      findInlineEndpoint(LOCAL_API_ENDPOINT, 'production', { ...good, base_url: 'none' }, VERSION).address,
    ).toBeUndefined();
  },
);
