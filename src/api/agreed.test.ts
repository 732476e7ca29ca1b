/*
 * Reads the operator's guide and fails with a list of those reason and licence codes that it does
 * not name in backticks.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DRIVER_LICENSE_LEVEL, REASON } from './agreed';

test('whoever builds another service reads of every code that steers the app', () => {
  const paper = readFileSync(join(__dirname, '../../docs/operator.md'), 'utf8');
  const codes = [...Object.values(REASON), ...Object.values(DRIVER_LICENSE_LEVEL)];
  expect(codes.filter((code) => !paper.includes(`\`${code}\``))).toEqual([]);
});
