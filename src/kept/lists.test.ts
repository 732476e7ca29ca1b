/*
 * Checks that an id already held is refused, that number lists can match in any order, and that
 * sorting with removal takes the found items out of the given list.
 */
import { arraysEqualByNumber, insertIdToArray, sortArrayByIDArray } from './lists';

test('ids go in once, orders follow ids', () => {
  expect(insertIdToArray([0], 0)).toBe(false);
  expect(arraysEqualByNumber([10, 9], [9, 10])).toBe(true);
  const items = [{ id: 1 }, { id: 2 }, { id: 3 }];
  expect(sortArrayByIDArray(items, [3, 1], true)).toEqual([{ id: 3 }, { id: 1 }]);
  expect(items).toEqual([{ id: 2 }]);
});
