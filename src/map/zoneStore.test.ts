/*
 * Runs the zone store on fake time, with the download of a whole country and the query for one
 * view both mocked. The tests follow what happens when a download gives nothing, breaks off, or is
 * overtaken by a change of country. The store keeps its state in the module, so a change of
 * country before each test empties it.
 */
import { FETCH_CLOUD_ALL_SERVICE_ZONE, GET_ALL_SERVICE_ZONE_WITH_BOUNDS } from '../api/ridingRequests';
import { SetServiceCountryHandlers, SetServiceRootArea } from '../foundation/place/serviceCountry';
import {
  FindServiceAreaRegion,
  GetServiceAreaRegionBounds,
  IsLoadedAllServiceArea,
  LoadAllServiceZone,
  ResetServiceArea,
} from './zoneStore';

jest.mock('../api/ridingRequests', () => ({
  FETCH_CLOUD_ALL_SERVICE_ZONE: jest.fn(),
  GET_ALL_SERVICE_ZONE_WITH_BOUNDS: jest.fn(),
}));
// Runs the work at once and hands back its result.
jest.mock('../platform/background', () => ({ background: { run: (_text: object, work: () => unknown) => work() } }));

const downloads = jest.mocked(FETCH_CLOUD_ALL_SERVICE_ZONE);
const queries = jest.mocked(GET_ALL_SERVICE_ZONE_WITH_BOUNDS);

/**
 * Coordinates are longitude first. The triangle lies within the bounds of `VIEW`, so the region
 * belongs to that view.
 */
const documentOf = (id: number) => ({
  service_regions: [
    {
      id,
      paths: [
        {
          outer_coords: [
            [127, 37],
            [128, 37],
            [128, 38],
          ],
        },
      ],
    },
  ],
});
const VIEW = { bounds: { min_lat: 37, min_lng: 127, max_lat: 38, max_lng: 128 }, zoom: 16 };

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  // Queries fail unless a test says otherwise, so areas can only come from a download. This has to
  // follow the reset, which would remove it.
  queries.mockImplementation(async ({ failed } = {}) => failed?.({ errCode: 10000 } as never));
  SetServiceCountryHandlers({ emptyZones: ResetServiceArea });
  // The detour makes `KR` a change whatever country the last test ended with. The handler must be
  // set before it.
  SetServiceRootArea({ countryCode: 'XX' });
  SetServiceRootArea({ countryCode: 'KR' });
});
// 100 seconds outlast the longest pause of 60, so a repeat still waiting runs out here and does
// not reach into the next test.
afterEach(async () => {
  downloads.mockResolvedValue(null);
  await jest.advanceTimersByTimeAsync(100_000);
  jest.useRealTimers();
});

/**
 * Even with 0 it lets pending promises go on.
 */
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

test('a view without an answer leaves its areas open, and the next view asks for the whole country again', async () => {
  downloads.mockResolvedValueOnce(null).mockResolvedValueOnce(documentOf(1));
  expect(await GetServiceAreaRegionBounds(VIEW)).toEqual({});
  await pass();
  expect(IsLoadedAllServiceArea()).toBe(false);
  await GetServiceAreaRegionBounds(VIEW);
  await pass();
  expect((await GetServiceAreaRegionBounds(VIEW)).serviceAreas).toHaveLength(1);
  // Three views but two queries: the last was answered from the downloaded document.
  expect(queries).toHaveBeenCalledTimes(2);
});

test('a download that breaks off is repeated after longer and longer pauses', async () => {
  downloads.mockRejectedValue(new Error('cut'));
  LoadAllServiceZone();
  // The second call joins the running download, so the first count is 1.
  LoadAllServiceZone();
  const counts = [];
  // The pauses are 1, 2, 4, 8, 16, 32 and then 60 seconds. The 2 are waited for in two steps,
  // which is why the count stands at 2 twice.
  for (const seconds of [0, 1, 1, 1, 4, 8, 16, 32, 60, 60]) {
    await pass(seconds * 1000);
    counts.push(downloads.mock.calls.length);
  }
  expect(counts).toEqual([1, 2, 2, 3, 4, 5, 6, 7, 8, 9]);
});

test('areas of the old country that arrive after the change are thrown away, and those of the new one are loaded', async () => {
  let answer = (_document: object) => {};
  // Stays open until `answer` is called, so the country can change while the download runs.
  downloads.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  downloads.mockResolvedValueOnce(documentOf(2));
  LoadAllServiceZone();
  SetServiceRootArea({ countryCode: 'TH' });
  await pass();
  answer(documentOf(1));
  await pass();
  expect(downloads.mock.calls).toEqual([['kr'], ['th']]);
  expect([FindServiceAreaRegion(1)?.region_id, FindServiceAreaRegion(2)?.region_id]).toEqual([undefined, 2]);
});
