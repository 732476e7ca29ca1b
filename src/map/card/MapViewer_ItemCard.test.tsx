/*
 * Checks which answers to the request for vehicle details reach the map as a trace path. The
 * request is mocked and never answers by itself, so the test can answer late, after another card
 * has opened or the sheet has closed.
 */
import { act, render } from '@testing-library/react-native';
import { Animated } from 'react-native';
import { GET_MARKER_DETAILS } from '../../api/ridingRequests';
import { SetAppFunction } from '../../foundation/appFunctions';
import { scriptWorld } from '../../script/engine/fixture';
import type { LocationItem } from '../types';
import { MapViewer_ItemCard } from './MapViewer_ItemCard';

jest.mock('../../api/ridingRequests', () => ({ GET_MARKER_DETAILS: jest.fn(async () => {}) }));

scriptWorld();
// The sheet leads the screen reader to itself a moment later.
jest.useFakeTimers();

const answer = (no: string, details: object) => {
  // Finds the first request for that number, so each vehicle is shown just once in this test.
  const asked = jest.mocked(GET_MARKER_DETAILS).mock.calls.find(([request]) => request?.scooter_number === no);
  act(() => void asked?.[0]?.successed?.(details as never));
};

test('a path leaves out its damaged points, and a vehicle whose card has gone draws none', () => {
  const draw = jest.fn();
  SetAppFunction('UpdateTracePath', ({ locationItem, tracePath }) => draw(locationItem.scooter_number, tracePath));
  const extension = new MapViewer_ItemCard();
  extension.target = { props: {} } as MapViewer_ItemCard['target'];
  // Rendering hands the sheet to the extension through its ref; without it showItemCard returns at
  // once and asks for nothing.
  render(<>{extension.renderItemCard(new Animated.Value(0))}</>);
  const show = (scooter_number: string) => act(() => extension.showItemCard({ scooter_number } as LocationItem));
  const tracePath = [{ latitude: 37, longitude: 127 }];

  show('123456');
  show('123457');
  answer('123456', { last_iot_coordinates: tracePath });
  // The first vehicle's answer comes while the second one is shown, so it is dropped.
  expect(draw).not.toHaveBeenCalled();
  // Null, a string and a point without a longitude are left out, and the one usable point remains.
  answer('123457', { last_iot_coordinates: [null, ...tracePath, 'here', { latitude: '37' }] });
  expect(draw.mock.calls).toEqual([['123457', tracePath]]);
  show('123458');
  act(() => extension.closeBottomSheet());
  answer('123458', { last_iot_coordinates: tracePath });
  // The single call is the one for 123457; the answer after closing added none.
  expect(draw).toHaveBeenCalledTimes(1);
});
