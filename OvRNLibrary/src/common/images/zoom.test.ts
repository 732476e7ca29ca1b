import { boundedOffset } from './zoom';

const axis = { view: 200, content: 200, before: 0, after: 0 };

test.each([
  ['at its own size the content stays in place', { scale: 1, offset: 30 }, 0],
  ['enlarged it moves until its left edge meets the view', { scale: 2, offset: 80 }, 50],
  ['and until its right edge does', { scale: 2, offset: -80 }, -50],
  ['between them it stays where the fingers put it', { scale: 2, offset: 20 }, 20],
  ['an allowed gap widens the bounds', { scale: 2, offset: 80, before: 40 }, 70],
])('%s', (_what, change, offset) => {
  expect(boundedOffset({ ...axis, ...change })).toBe(offset);
});
