/*
 * Checks what the loader asks the server for, when it asks, and what it then hands on to be drawn.
 * The request is a mock that stays open until a test answers it, so a test can move the map, make
 * it busy or load again in between. Views are given in metres north of one fixed place, and what
 * the loader draws is collected in a list.
 */
import { GET_MARKER_LIST_IN_BOUND } from '../api/ridingRequests';
import { SetAppFunction } from '../foundation/appFunctions';
import { SetBuiltInScriptDocument } from '../foundation/scriptDocument';
import { LOCAL_MAP_INFO, SCOOTER_MODEL_IDS, ZONE_IDS } from '../script-data/mapInfo';
import { MarkerLoader, sortMarkers, type MarkerLists } from './markerLoader';
import type { CameraRegion } from './types';

jest.mock('../api/ridingRequests', () => ({ GET_MARKER_LIST_IN_BOUND: jest.fn() }));
const requests = jest.mocked(GET_MARKER_LIST_IN_BOUND);

/**
 * The extra fields come last, so a test can override any default, such as the place or
 * is_activated.
 */
const vehicle = (id: number, more: object = {}) => ({
  id,
  scooter_number: String(id),
  is_activated: true,
  lat: 37.5,
  lng: 127,
  model_info: { id: SCOOTER_MODEL_IDS.MAX },
  ...more,
});
const cluster = { id: 7, count: 12, lat: 37.5, lng: 127, model_info: { id: SCOOTER_MODEL_IDS.CLUSTERED } };
/**
 * Holds its place as coordinates with the longitude first, unlike the cluster above with its lat
 * and lng.
 */
const zoneGroup = { id: 9, model_info: { id: ZONE_IDS.CLUSTERED }, geometry: { coordinates: [127, 37.5] } };
const zone = { id: 8, lat: 37.5, lng: 127, zone_info: { id: ZONE_IDS.PARKING_ZONE } };

beforeEach(() => {
  SetBuiltInScriptDocument({ MAP_INFO: LOCAL_MAP_INFO });
  // Also drops the implementations and the call counts of the test before, so the counts below
  // start at zero.
  requests.mockReset();
});

test('only what a rider can use goes on the map, each once and discounts first', () => {
  const list = () => [
    vehicle(100000),
    vehicle(123456),
    vehicle(123456),
    vehicle(123457, { is_activated: false }),
    vehicle(123458, { lat: 'here' }),
    vehicle(123459, { is_discount_scooter: true }),
    cluster,
    cluster,
    zone,
    zoneGroup,
  ];
  const ids = ({ scooterLocations, zoneLocations }: MarkerLists) =>
    [scooterLocations, zoneLocations].map((items) => items.map(({ id }) => id));
  // Of the six vehicles two are left: 123456 once, and behind the discounted 123459, though that
  // came later in the list. The inactive one and the one without a numeric latitude are gone.
  // Clusters may share an id, so both stay.
  expect(ids(sortMarkers(list(), false))).toEqual([
    [123459, 123456, 7, 7],
    [8, 9],
  ]);
  // With true the single vehicles go and the clusters stay. The zones are the same either way.
  expect(ids(sortMarkers(list(), true))).toEqual([
    [7, 7],
    [8, 9],
  ]);
});

const METRE = 1 / 111_195;
/**
 * The extent halves with each step of zoom: 2 ** (7 - 16) is about 0.002 degrees at zoom 16, and 2
 * ** (7 - 12) about 0.03 at zoom 12.
 */
const view = (metresNorth: number, zoom = 16): CameraRegion => {
  const latitude = 37.5 + metresNorth * METRE;
  const extent = 2 ** (7 - zoom);
  const bounds = { min_lat: latitude - extent, min_lng: 127, max_lat: latitude + extent, max_lng: 127 + extent };
  return { latitude, longitude: 127, bounds, zoom };
};

function open(fetchPictures = async () => {}) {
  const state = { isBusy: false, drawn: [] as MarkerLists[] };
  const loader = new MarkerLoader({
    draw: (lists) => state.drawn.push(lists),
    fetchPictures,
    // Leaves a trace in the same list, as a drawing without any markers.
    drawFromAfar: () => state.drawn.push({ scooterLocations: [], zoneLocations: [] }),
    isAway: () => false,
    isBusy: () => state.isBusy,
  });
  /** Answers the oldest open request. */
  const answers: ((list: object[]) => void)[] = [];
  requests.mockImplementation(
    ({ successed } = {}) =>
      new Promise((resolve) => {
        answers.push((list) => {
          // The detour through JSON makes new objects, as a real answer would. Records that are
          // the same in two answers can then only come from the loader.
          successed?.(JSON.parse(JSON.stringify({ list, type: 'vehicles' })));
          resolve(undefined);
        });
      }),
  );
  const answer = async (list: object[] = []) => {
    answers.shift()?.(list);
    // Lets the promises that wait for the answer run on, so that the loader has finished its work
    // before the test looks.
    await new Promise(setImmediate);
  };
  return { loader, state, answer };
}

// The first view is answered before the second comes, so the number of requests shows whether the
// step was large enough. The last row changes the zoom by 4 and still asks nothing.
test.each([
  ['90 m further', view(90), 0],
  ['110 m further', view(110), 1],
  ['zoomed by 0.05', view(0, 16.05), 0],
  ['zoomed by 0.2', view(0, 16.2), 1],
  ['zoomed out to the limit', view(0, 12), 0],
])('a view %s', async (_how, next, asked) => {
  const { loader, answer } = open();
  loader.look(view(0));
  await answer();
  loader.look(next);
  expect(requests).toHaveBeenCalledTimes(1 + asked);
});

test('where the map came to rest during a request or an operation, it asks afterwards, and only for the last place', async () => {
  const { loader, state, answer } = open();
  loader.look(view(0));
  loader.look(view(500));
  loader.look(view(1000));
  expect(requests).toHaveBeenCalledTimes(1);
  // The answer frees the loader, which skips 500 m and asks for 1000 m straight away.
  await answer();
  expect(requests.mock.lastCall?.[0]).toMatchObject({ bounds: view(1000).bounds });
  // Closes that second request, so that being busy is the sole reason for the silence below.
  await answer();

  state.isBusy = true;
  loader.look(view(2000));
  expect(requests).toHaveBeenCalledTimes(2);
  state.isBusy = false;
  loader.lookAgain();
  expect(requests).toHaveBeenCalledTimes(3);
});

test('an unchanged vehicle stays the same record from answer to answer, a changed one becomes another', async () => {
  const { loader, state, answer } = open();
  loader.look(view(0));
  await answer([vehicle(123456), vehicle(123457, { battery: 80 })]);
  loader.load();
  await answer([vehicle(123456), vehicle(123457, { battery: 79 })]);
  // Takes the two drawings apart by position, which works because both answers list the vehicles
  // in the same order.
  const [[same, changed], [sameThen, changedThen]] = state.drawn.map(({ scooterLocations }) => scooterLocations);
  expect(sameThen).toBe(same);
  expect(changedThen).not.toBe(changed);
});

test('the cover of a new map goes once the first vehicles have their pictures, or those are long in coming', async () => {
  // setImmediate stays real because the helper and the test wait on it. A fake one would never
  // fire by itself.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const uncover = jest.fn();
  SetAppFunction('CheckMapState', uncover);
  let arrive = () => {};
  // The first end lets the pictures arrive, the second lets 3 seconds pass without them. arrive is
  // called through a function because fetching the pictures replaces it later.
  for (const end of [() => arrive(), () => jest.advanceTimersByTime(3000)]) {
    uncover.mockClear();
    const { loader, answer } = open(() => new Promise((resolve) => (arrive = resolve)));
    loader.look(view(0));
    await answer([vehicle(123456)]);
    expect(uncover).not.toHaveBeenCalled();
    end();
    await new Promise(setImmediate);
    expect(uncover).toHaveBeenCalledWith({ loadedAllMarker: true });
  }
  jest.useRealTimers();
});

test('a failed request leaves the markers, and the slightest move asks again', async () => {
  const { loader, state } = open();
  // Resolves without calling successed, which is how a failed request looks to the loader.
  requests.mockResolvedValueOnce(undefined);
  loader.look(view(0));
  await new Promise(setImmediate);
  expect(state.drawn).toEqual([]);
  // 20 m are less than the 90 m that ask for nothing after a good answer.
  loader.look(view(20));
  expect(requests).toHaveBeenCalledTimes(2);
});

test('who comes back to the app during a request gets another one after it, whether that has failed or not', async () => {
  const { loader, answer } = open();
  // The first request ends by itself without success. The later ones fall back to those of open(),
  // which wait for an answer.
  requests.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 0)));
  loader.look(view(0));
  loader.load();
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(requests).toHaveBeenCalledTimes(2);
  // The second request is open now. Its answer brings the third, and the answer to that brings no
  // fourth.
  loader.load();
  await answer();
  await answer();
  expect(requests).toHaveBeenCalledTimes(3);
});
