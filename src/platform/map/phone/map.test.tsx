/*
 * Tests the phone's map by what it hands to react-native-maps. The library is replaced by
 * components that pass their props into the rendered tree, where onMap reads the features in their
 * order. The app's state, the file system and the picture editing are mocked, and the clock stands
 * still until settle moves it. Tests run as Android unless they choose another system. The list of
 * old files is shared by the tests and is not emptied between them.
 */
import { act, render, type RenderResult } from '@testing-library/react-native';
import { createRef, Fragment } from 'react';
import { Platform } from 'react-native';
import { Area, MapSurface, Pin } from '..';
import type { PinHandle, PinProps } from '../types';

jest.mock('react-native-maps', () => {
  const { createElement, Component } = jest.requireActual('react');
  return {
    __esModule: true,
    default: class extends Component {
      /**
       * The surface makes its handle only in onMapReady, which the real map calls by itself.
       */
      componentDidMount = () => (this as any).props.onMapReady();
      render = () => createElement('Map', (this as any).props);
    },
    Marker: class extends Component {
      redraw() {}
      render = () => createElement('Marker', (this as any).props);
    },
    Polygon: (props: object) => createElement('Polygon', props),
    PROVIDER_GOOGLE: 'google',
  };
});

/**
 * Jest lifts the mocks above the imports and lets them use outer variables only if the names begin
 * with mock.
 */
let mockState = 'active';
const mockListeners = new Set<() => void>();
jest.mock('../../appState', () => ({
  appState: {
    current: () => mockState,
    onChange: (listener: () => void) => {
      mockListeners.add(listener);
      return () => mockListeners.delete(listener);
    },
  },
}));

const mockOldFiles: string[] = [];
const mockDownload = jest.fn(async (_address: string) => ({ uri: 'file:///given', delete() {} }));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  Directory: class {
    create() {}
  },
  File: class {
    /**
     * The arrow looks mockDownload up at the call. The mock may be made during the imports, before
     * that constant has its value.
     */
    static downloadFileAsync = (address: string) => mockDownload(address);
    exists: boolean;
    lastModified = 0;
    uri: string;
    constructor(_folder: unknown, name = '') {
      this.exists = mockOldFiles.includes(name);
      this.uri = `file:///cache/${name}`;
    }
    moveSync() {}
  },
}));
const mockFill = jest.fn(async (uri: string, _pixels: object) => ({ uri }));
jest.mock('../../imageEdit', () => ({
  imageEdit: { fill: (uri: string, pixels: object) => mockFill(uri, pixels) },
}));

const HERE = { latitude: 37.5, longitude: 127 };
const THERE = { latitude: 37.6, longitude: 127.1 };
const REGION = { ...HERE, latitudeDelta: 0.01, longitudeDelta: 0.01 };
const CORNERS = [HERE, THERE, { latitude: 37.5, longitude: 127.2 }];
const press = () => {};

type Drawn = { type: string; props: Record<string, any>; children: Drawn[] | null };
/** What the library was given, in its order. */
const onMap = (screen: RenderResult) => (screen.toJSON() as unknown as Drawn).children![0].children ?? [];
const labels = (screen: RenderResult) => onMap(screen).map(({ props }) => props.accessibilityLabel);
/**
 * Even 0 ms lets waiting promises run, among them the microtask in which Features makes its new
 * list.
 */
const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

/**
 * A number as image counts as loaded at once on Android, so such a pin does not wait out of sight.
 */
const pin = (label: string, more: Partial<PinProps> = {}) => (
  <Pin key={label} label={label} at={HERE} image={7} onPress={press} {...more} />
);
const surface = (children: React.ReactNode, onPress?: () => void) => (
  <MapSurface initialRegion={REGION} onPress={onPress}>
    {children}
  </MapSurface>
);

async function shown(children: React.ReactNode, onPress?: () => void) {
  const screen = render(surface(children, onPress));
  await settle();
  const show = async (next: React.ReactNode) => {
    screen.rerender(surface(next, onPress));
    await settle();
  };
  return { screen, show };
}

const system = jest.replaceProperty(Platform, 'OS', 'android');
beforeEach(() => {
  jest.useFakeTimers();
  system.replaceValue('android');
  mockState = 'active';
});

test('what comes later lies last, wherever it stands among the children, and a new order makes the pin anew', async () => {
  const { screen, show } = await shown([pin('a'), pin('c')]);
  const layer = <Fragment key="layer">{pin('d')}</Fragment>;
  // The pins a and c keep their places, as a known key stays where it is in the Map; b and d are
  // new and join at the end.
  await show([pin('b'), pin('c'), layer, pin('a')]);
  expect(labels(screen)).toEqual(['a', 'c', 'b', 'd']);
  // On Android the key of a pin ends in its order. From 0 to 10 it is another key, so c leaves its
  // place and comes last.
  await show([pin('c', { zIndex: 10 }), layer, pin('a')]);
  expect(labels(screen)).toEqual(['a', 'd', 'c']);
});

test('nothing comes onto the map while a question of the system lies over the app', async () => {
  mockState = 'background';
  const { screen, show } = await shown([pin('a')]);
  await show([pin('a'), pin('b')]);
  expect(labels(screen)).toEqual([]);
  mockState = 'active';
  // The state alone moves nothing: FeatureLayer reads it again when its listener is called, and
  // then lets both waiting pins onto the map.
  mockListeners.forEach((tell) => tell());
  await settle();
  expect(labels(screen)).toEqual(['a', 'b']);
});

test('an area fades before it goes, and one with a broken corner is not drawn', async () => {
  const { screen, show } = await shown([
    <Area key="zone" points={CORNERS} fill="red" />,
    <Area key="broken" points={[...CORNERS, {} as never]} />,
  ]);
  const fills = () => onMap(screen).map(({ props }) => props.fillColor);
  expect(fills()).toEqual(['red']);
  await show(null);
  expect(fills()).toEqual(['transparent']);
  await settle(1_000);
  expect(fills()).toEqual([]);
});

test.each([
  ['android', 'image', 'icon'],
  ['ios', 'icon', 'image'],
] as const)('the map of %s gets the picture as %s', async (os, known, unknown) => {
  system.replaceValue(os);
  const { screen } = await shown(pin('a'));
  expect(onMap(screen)[0].props).toHaveProperty(known, 7);
  expect(onMap(screen)[0].props).not.toHaveProperty(unknown);
});

test('a picture is fetched once for all pins, tried again after a failure, and drawn in the pixels of the screen', async () => {
  mockDownload.mockRejectedValueOnce(new Error('no network'));
  const image = { uri: 'https://images.example/sct/marker.png' };
  const size = { width: 38, height: 46 };
  const { screen } = await shown([pin('a', { image, size }), pin('b', { image: image.uri, size })]);
  expect(labels(screen)).toEqual([]);
  await settle(5_000);
  await settle();
  const file = { uri: expect.stringMatching(/^file:.*sct_marker_png\.png$/) };
  expect(onMap(screen).map(({ props }) => props.image)).toEqual([file, file]);
  // One failed try and one good one, for both pins together, although one names its image by an
  // object and the other by the bare address.
  expect(mockDownload).toHaveBeenCalledTimes(2);
  // Twice the 38 by 46 of the layout, as the pixel ratio is 2 in these tests.
  expect(mockFill.mock.calls).toEqual([['file:///given', { width: 76, height: 92 }]]);
});

test('a picture of an earlier day shows at once, also on a network that never answers, and is renewed behind', async () => {
  // The name in the cache is made of the size and the address, in which each run of other signs
  // becomes one underscore.
  mockOldFiles.push('38x46_https_images_example_old_png.png');
  // Forgets the downloads of the test before, then gives a promise that never settles.
  mockDownload.mockClear().mockReturnValueOnce(new Promise(() => {}));
  const { screen } = await shown(
    pin('a', { image: 'https://images.example/old.png', size: { width: 38, height: 46 } }),
  );
  await settle();
  expect(labels(screen)).toEqual(['a']);
  expect(mockDownload).toHaveBeenCalledTimes(1);
});

test('a pin without a press lies below the others, and its press belongs to the ground', async () => {
  const onPress = jest.fn();
  const { screen } = await shown([pin('rider', { onPress: undefined, zIndex: 1_000 }), pin('scooter')], onPress);
  const [rider, scooter] = onMap(screen);
  // The rider's 1000 becomes -999000 by OUT_OF_THE_WAY, while the scooter stays at 0.
  expect(rider.props.zIndex).toBeLessThan(scooter.props.zIndex);
  const map = (screen.toJSON() as unknown as Drawn).children![0];
  const pressed = ({ props }: Drawn) =>
    map.props.onPress({
      nativeEvent: { action: 'marker-press', id: props.identifier, coordinate: HERE, position: { x: 20, y: 40 } },
    });
  pressed(scooter);
  expect(onPress).not.toHaveBeenCalled();
  pressed(rider);
  expect(onPress).toHaveBeenCalledWith({ position: HERE, point: expect.anything() });
});

test('a pin walks to its new place and stays there when it is made anew; its next place in the props counts again', async () => {
  const ref = createRef<PinHandle>();
  const { screen, show } = await shown(pin('rider', { ref }));
  const at = () => onMap(screen)[0].props.coordinate;
  act(() => ref.current!.moveTo(THERE, 100));
  await settle(50);
  expect(at().latitude).toBeGreaterThan(HERE.latitude);
  expect(at().latitude).toBeLessThan(THERE.latitude);
  await settle(100);
  await show(pin('rider', { ref, zIndex: 5 }));
  // The place outlives the marker. The at in the props is still HERE, but its numbers have not
  // changed, so it does not pull the pin back.
  expect(at()).toEqual(THERE);
  await show(pin('rider', { ref, zIndex: 5, at: CORNERS[2] }));
  expect(at()).toEqual(CORNERS[2]);
});
