/*
 * Checks `movedOrder` with rows of unequal height, dragged both up and down, once past the last
 * middle.
 */
import { movedOrder } from './ItemOrderEditor';

test('a dragged row takes the place that its middle has reached', () => {
  const heights = [60, 60, 100];
  expect(movedOrder([0, 1, 2], 1, 20, heights)).toEqual([1, 0, 2]);
  expect(movedOrder([0, 1, 2], 0, 130, heights)).toEqual([1, 2, 0]);
  expect(movedOrder([0, 1, 2], 0, 70, heights)).toEqual([1, 0, 2]);
});
