/*
 * Checks where added pictures land in a field's list and which values hold none.
 */
import { imagesOf, withImages } from './formField';

test('picked pictures follow the one that is shown, and no more than five stay', () => {
  expect(withImages(['a', 'b'], ['1', '2'], 0)).toEqual(['a', '1', '2', 'b']);
  expect(withImages([], ['1'], 0)).toEqual(['1']);
  // The place is min(3 + 1, 4) = 4, and the cut to five drops '2'.
  expect(withImages(['a', 'b', 'c', 'd'], ['1', '2'], 3)).toEqual(['a', 'b', 'c', 'd', '1']);
});

test.each([undefined, '', 'no list', '{"a":1}', true])('a value without a list of pictures: %j', (value) => {
  expect(imagesOf({ type: 'IMAGE', key: 'Photos', value })).toEqual([]);
});
