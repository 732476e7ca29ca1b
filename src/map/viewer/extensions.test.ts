/*
 * Drives the area and marker extensions of the map without rendering anything. Layers, popup and
 * host are plain objects with mock functions, handed in the way the map would do it, and the
 * requests are mocked so that a test decides when an answer comes and what is in it. The map's
 * mode and its being open are shared state outside the extensions, so they are set anew before
 * each test.
 */
import { GET_MARKER_LIST_IN_BOUND, GET_POSITION_INFO } from '../../api/ridingRequests';
import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { ShowScriptMessagePopup } from '../../script/view/messagePopups';
import { mapOpened, SetServiceRegionPopupMode } from '../mapStore';
import { GetLocationItemInfo } from '../rules/locationItem';
import type { CameraRegion, LocationItem, MapViewerHost } from '../types';
import { GetServiceAreaRegionBounds } from '../zoneStore';
import { MapViewer_Markers } from './MapViewer_Markers';
import { MapViewer_ServiceArea } from './MapViewer_ServiceArea';

jest.mock('../../api/ridingRequests', () => ({ GET_MARKER_LIST_IN_BOUND: jest.fn(), GET_POSITION_INFO: jest.fn() }));
// A plain function, since `resetAllMocks` would take the implementation from a mock and leave no
// promise to wait for.
jest.mock('../../platform/map', () => ({ fetchPinPictures: async () => {} }));
jest.mock('../../script/view/messagePopups', () => ({ ShowScriptMessagePopup: jest.fn() }));
jest.mock('../zoneStore', () => ({ GetServiceAreaRegionBounds: jest.fn() }));
const areas = jest.mocked(GetServiceAreaRegionBounds);

const VIEW: CameraRegion = {
  latitude: 37.5,
  longitude: 127,
  zoom: 16,
  bounds: { min_lat: 37, min_lng: 126, max_lat: 38, max_lng: 128 },
};
const layer = () => ({ forceUpdate: jest.fn() });
/**
 * `setImmediate` fires after the promise callbacks that are already queued and those they queue in
 * turn, so a whole chain of answers has run by then.
 */
const settled = () => new Promise(setImmediate);

beforeEach(() => {
  // Removes implementations as well as recorded calls: each test has to say for itself what the
  // requests answer.
  jest.resetAllMocks();
  // The first test of the areas leaves this mode switched on.
  SetServiceRegionPopupMode(false);
  mapOpened();
});

describe('areas', () => {
  // Nothing is mounted, so the ref of the returned element is called by hand to hand over the
  // popup. The other two area layers stay null and are passed over.
  function open() {
    const extension = new MapViewer_ServiceArea();
    const [serviceArea, popup] = [layer(), { open: jest.fn(), tell: jest.fn(), hide: jest.fn() }];
    extension.setServiceAreaRef(serviceArea);
    const bubble = extension.renderServiceAreaPopup() as { props: { ref: (handle: typeof popup) => void } };
    bubble.props.ref(popup);
    return { extension, serviceArea, popup };
  }

  test('only the answer to the latest question is drawn, and none while one region stands alone', async () => {
    const { extension, serviceArea } = open();
    // Holds the resolver of each question by its order, which lets the test answer them in any
    // order.
    const answers: ((region: string) => void)[] = [];
    areas.mockImplementation(
      () => new Promise((resolve) => answers.push((name) => resolve({ serviceAreas: [name] as never }))),
    );
    void extension.updateServiceArea(VIEW);
    void extension.updateServiceArea(VIEW);
    // The second question is answered first and drawn. The first one then finds the counter at 2
    // instead of its own 1, and its areas are dropped.
    answers[1]('new');
    await settled();
    answers[0]('old');
    await settled();
    expect(serviceArea.forceUpdate.mock.calls).toEqual([[{ serviceAreas: ['new'] }]]);

    void extension.updateServiceArea(VIEW);
    // The third question is still the latest, so its number would let it through. Only the second
    // look at the mode, after the wait, stops it.
    SetServiceRegionPopupMode(true);
    answers[2]('late');
    await settled();
    expect(serviceArea.forceUpdate).toHaveBeenCalledTimes(1);
  });

  test('an answer that comes after its map has closed does not lift the cover of the next one', async () => {
    const loaded = jest.fn();
    SetAppFunction('CheckMapState', loaded);
    // An answer without any areas is enough here, because the map state is reported before the
    // content is looked at.
    areas.mockResolvedValue({});
    const [first, second] = [open().extension, open().extension];
    const close = first.extentionDidMount();
    const late = first.updateServiceArea(VIEW);
    // Closes between question and answer; closing before the question would not test the late
    // arrival.
    close();
    await late;
    expect(loaded).not.toHaveBeenCalled();
    await second.updateServiceArea(VIEW);
    expect(loaded).toHaveBeenCalledWith({ loadedServiceArea: true });
  });

  // The third column names the call that has to end the wait for an answer.
  test.each([
    ['a caption', { title: 'Service area' }, 'tell'],
    ['an empty caption', { title: '' }, 'hide'],
    ['a failure', undefined, 'hide'],
  ] as const)('the bubble after %s', async (_what, caption, last) => {
    const { extension, popup } = open();
    // The request settles in all three rows. A failure shows only in `successed` not being called,
    // which leaves the caption undefined.
    jest.mocked(GET_POSITION_INFO).mockImplementation(async ({ successed } = {}) => {
      if (caption) successed?.({ caption: caption as never });
    });
    extension.checkServiceArea({ location: VIEW, position: { x: 1, y: 1 } });
    // Each check begins by hiding the bubble before. That call is forgotten here, so that the
    // count below holds only what the answer caused.
    popup.hide.mockClear();
    await settled();
    expect([popup.open, popup.tell, popup.hide].map((call) => call.mock.calls.length)).toEqual([
      1,
      last === 'tell' ? 1 : 0,
      last === 'hide' ? 1 : 0,
    ]);
  });
});

describe('markers', () => {
  // The result of `GetLocationItemInfo` is dropped: it is called for its effect alone, before the
  // item reaches the extension.
  const vehicle = (id: number, kivoter_status?: string): LocationItem => {
    const item = { id, scooter_number: String(id), kivoter_status, lat: 37.5, lng: 127, model_info: { id: 10 } };
    GetLocationItemInfo(item);
    return item;
  };

  // The host has just the two methods that these tests need, hence the cast. Host and layer are in
  // place before the extension is mounted.
  function open() {
    const extension = new MapViewer_Markers();
    const host = { showItemCard: jest.fn(), closeBottomSheet: jest.fn() };
    extension.registerFunction(host as unknown as MapViewerHost);
    const markers = layer();
    extension.setMarkerRendererRef(markers);
    return { extension, host, markers, close: extension.extentionDidMount() };
  }

  test('a new filter dims the vehicles at once, also while a request runs', () => {
    // Starts from another filter, so that `byc` below is a real change.
    void SetLocalStorageValue('curFilterType', 'all');
    // Never settles, which keeps the request running to the end of the test. The one redraw
    // counted below can therefore not come from an answer.
    jest.mocked(GET_MARKER_LIST_IN_BOUND).mockReturnValue(new Promise(() => {}));
    const { extension, markers, close } = open();
    extension.updateAllMarkers(VIEW);
    ExcuteAppFunction('SetFilterType', { filterType: 'byc' });
    expect(markers.forceUpdate).toHaveBeenCalledTimes(1);
    expect(GET_MARKER_LIST_IN_BOUND).toHaveBeenCalledTimes(1);
    close();
  });

  test('a selected vehicle stays on the map when the answer lacks it', () => {
    const { extension, host, markers, close } = open();
    const [first, second] = [vehicle(123456), vehicle(123457)];
    extension.selectMarker(first);
    expect(host.showItemCard).toHaveBeenCalledWith(first);
    extension.forceUpdateMarker({ scooterLocations: [second], zoneLocations: [] });
    // The answer held only `second`; the selected `first` is put in front of it.
    expect(markers.forceUpdate.mock.lastCall[0].scooterLocations).toEqual([first, second]);
    // The return value tells whether something was selected: the first call clears it, so the
    // second has nothing left to do.
    expect([extension.unselectMarker(), extension.unselectMarker()]).toEqual([true, false]);
    close();
  });

  // The number is how many message popups are expected: only the locked vehicle brings one.
  test.each([
    ['ridden', 'RIDING', 0],
    ['locked', 'PAUSE', 1],
    ['under repair', 'REPAIR', 0],
  ])('a vehicle that is %s opens no card', (_what, status, notices) => {
    const { extension, host, close } = open();
    extension.selectMarker(vehicle(123460, status));
    expect(host.showItemCard).not.toHaveBeenCalled();
    expect(ShowScriptMessagePopup).toHaveBeenCalledTimes(notices);
    // The two differ in these cases: the extension has no selected marker while the cached value
    // is true, so neither can be read in place of the other.
    expect([extension.hasSelectedMarker(), GetLocalCacheValue('HasSelectedMarker')]).toEqual([false, true]);
    close();
  });
});
