/*
 * Checks the order in which back handlers are asked, and that a removed one is left out.
 */
import { createBackHandlers } from './handlers';

test('the newest handler is asked first, a kept place counts as old as it is, and the first to take the key ends it', () => {
  const key = createBackHandlers();
  const asked: string[] = [];
  const handler =
    (name: string, takes = false) =>
    () => {
      asked.push(name);
      return takes;
    };
  // Takes order 1 before the child gets 2, so the parent is asked after it although it is added
  // later.
  const parentPlace = key.nextOrder();
  key.add(handler('child'));
  key.add(handler('parent', true), parentPlace);
  const remove = key.add(handler('popup', true));

  expect(key.press()).toBe(true);
  remove();
  expect(key.press()).toBe(true);
  expect(asked).toEqual(['popup', 'child', 'parent']);
});
