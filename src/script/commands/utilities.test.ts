import { storedValue } from './utilities';

test('a value given as text is read as JSON when nothing of it is lost', () => {
  const cases: [unknown, unknown][] = [
    ['true', true],
    ['12', 12],
    ['[1,"a"]', [1, 'a']],
    ['0012', '0012'],
    ['12345678901234567890', '12345678901234567890'],
    ['1.50', '1.50'],
    ['hello', 'hello'],
    ['', ''],
    [false, false],
  ];
  expect(cases.map(([value]) => [value, storedValue(value)])).toEqual(cases);
});
