/*
 * Checks the small expression language from its text to its result: a table of values, then texts
 * that must be refused. Refusal and failed evaluation look the same from outside, as both give
 * undefined and neither throws. The forms are kept by text, so rows with the same text also check
 * that one form serves different values.
 */
import { evaluateExpression } from './expression';

const own = { width: 560, height: 300 };

// A text against a number is compared as a number, so '10' > 9 holds; two texts are compared by
// character, so '10' > "9" does not. A width of 0 makes the division infinite, which counts as
// absent.
test.each<[string, unknown, unknown]>([
  ['return value > 0', undefined, false],
  ['return value > 0', 120, true],
  ['return value < 0', -1, true],
  ['return value >= 0', null, true],
  ['return value > 9', '10', true],
  ['return value > "9"', '10', false],
  ['return value === "PAUSE_RIDING"', 'PAUSE_RIDING', true],
  ['return value === "PAUSE_RIDING";', 'RIDING', false],
  ['return value !== undefined', undefined, false],
  ['return value !== undefined', null, true],
  ['return value === 0', '0', false],
  ['return (280 * value.height) / value.width', own, 150],
  ['return (280 * value.height) / value.width', { width: 0, height: 300 }, undefined],
  ['return (280 * value.height) / value.width', undefined, undefined],
  ['10 - 2 - 3 * 2', undefined, 2],
  ['-value.height + 1', own, -299],
  ["'a\\'b' + value", 'c', "a'bc"],
  ['value + 1', 'c', undefined],
  ['value', own, own],
  ['value.depth', own, undefined],
  ['value.length', [1], undefined],
])('%s on %j gives %j', (text, value, result) => {
  expect(evaluateExpression(text, value)).toBe(result);
});

test('nothing but the small language is understood, and nothing is thrown', () => {
  for (const text of [
    "return fetch('x')",
    'value.constructor.constructor("x")()',
    'value[0]',
    'return 1 < 2 < 3',
    'returnvalue',
    'return',
    '',
    '1 2',
    '"open',
    '--1',
    '('.repeat(50000),
    '('.repeat(5000) + '1' + ')'.repeat(5000),
  ])
    expect(evaluateExpression(text, own)).toBeUndefined();
  expect(evaluateExpression('value.constructor', own)).toBeUndefined();
  expect(evaluateExpression('value.__proto__', own)).toBeUndefined();
  // A long sum is no deep nesting: 20000 additions on one level must work, while 5000 nested
  // brackets above are refused.
  expect(evaluateExpression(`0${' + 1'.repeat(20000)}`, own)).toBe(20000);
});
