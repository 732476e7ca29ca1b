import { clockText, countdownAfterResend, countdownOf, isComplete, secondsLeft, sendsUsed } from './countdown';

const NOW = 1_000_000;

test.each([
  [undefined, '3:00', 4, '(1/5)'],
  [{ certify_code_count: 6 }, '3:00', 6, '(1/5)'],
  [{ expire_second: 65, remaining_count: 3 }, '1:05', 4, '(2/5)'],
  [{ expire_second: 0, remaining_count: 0 }, '3:00', 4, '(5/5)'],
])('a code of %j begins with %s, %i boxes and %s sends', (data, clock, boxes, sends) => {
  const countdown = countdownOf(data, NOW);
  expect([clockText(secondsLeft(countdown, NOW)), countdown.boxes, sendsUsed(countdown)]).toEqual([
    clock,
    boxes,
    sends,
  ]);
});

test('the clock follows the time, however late it is looked at', () => {
  const countdown = countdownOf({ expire_second: 65 }, NOW);
  expect([1000, 61_000, 65_000, 400_000].map((later) => secondsLeft(countdown, NOW + later))).toEqual([64, 4, 0, 0]);
});

test('a further code keeps the boxes of the first one when its answer says nothing of them', () => {
  const carrier = countdownOf({ certify_code_count: 6 }, NOW);
  const again = countdownAfterResend(carrier, { remaining_count: 3 }, NOW);
  expect([again.boxes, sendsUsed(again), isComplete('1234', again), isComplete('123456', again)]).toEqual([
    6,
    '(2/5)',
    false,
    true,
  ]);
  expect(countdownAfterResend(carrier, { data: { certify_code_count: 4 } }, NOW).boxes).toBe(4);
});
