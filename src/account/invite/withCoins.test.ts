/*
 * Checks which capital Cs withCoins replaces.
 */
import { withCoins } from './withCoins';

/**
 * Cuts each picture, with the space before it, down to '*', so that the expected texts stay
 * readable.
 */
const coins = (text: string, options = {}) =>
  withCoins(text, { size: 19, most: 2, ...options }).replace(/ \[@IMAGE=.*?~(\[object Object\]|[^\]]*)\]/g, '*');

test('only the letters that stand for credit become coins', () => {
  expect([
    coins('1,000C and 2,000C, Code'),
    coins('3,000C', { most: 1, from: 1 }),
    coins('Coins', { from: 1 }),
  ]).toEqual(['1,000* and 2,000*, Code', '3,000*', 'Coins']);
});
