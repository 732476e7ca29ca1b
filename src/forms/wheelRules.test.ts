import { labelsOf, turned, valueOf } from './wheelRules';

test('a wheel follows the one before it, and a turn sends those after it back to their beginning', () => {
  const following = [
    ['a', 'b'],
    [
      ['1', '2'],
      ['x', 'y'],
    ],
  ];
  const both = { options: following, valueKeyIndex: [0, 1] };
  expect(valueOf(both, [0, 0])).toBe('a,1');
  expect(valueOf(both, turned([0, 1], 0, 1))).toBe('b,x');
  expect(valueOf({ options: following, valueKeyIndex: [1] }, [1, 1])).toBe('y');
  expect(valueOf({ options: following }, [1, 1])).toBe('');

  const flat = {
    options: [
      ['a', 'b'],
      ['1', '2'],
    ],
    valueKeyIndex: [1],
  };
  expect([labelsOf(flat, 1, [0, 0]), valueOf(flat, [1, 1])]).toEqual([['1', '2'], '2']);
  expect(valueOf({ options: [['a'], []], valueKeyIndex: [0, 1] }, [0, 0])).toBe('a');
});
