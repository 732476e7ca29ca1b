import { nextStep } from './rideOver';

const MINUTE = 60_000;
const order = { order_id: 7 };

test.each([
  ['that has just ended', 5, {}, true, 'photo'],
  ['that ended before the app was closed for hours', 31, {}, true, 'nothing'],
  ['whose photo has gone ahead', 5, { hasPhoto: true }, true, 'receipt'],
  ['of a service that wants no photo', 5, {}, false, 'receipt'],
  ['whose bill came hours later', 31, { awaited: [7] }, true, 'receipt'],
  ['that ended hours ago, while the bill of one before is still due', 31, { awaited: [6] }, true, 'nothing'],
])('after a ride %s', (_, age, due, wantsPhoto, step) => {
  const end = { order, tickCount: Date.now() - age * MINUTE, ...due };
  expect(nextStep(end, { wantsPhoto, minutes: 30 })).toBe(step);
});
