/*
 * Checks with plain numbers how the guide's words are placed and how presses on the parking rules
 * are answered.
 */
import { pressStep } from './parkingSteps';
import { placeCoachMark } from './ridingGuideRules';

test('marks stand beside the window that the guide leaves clear', () => {
  const place = { mask: { left: 100, top: 200, width: 40, height: 20 }, width: 400, height: 800 };
  // Left becomes 100 + 40 + 4 = 144. Bottom is counted from the lower edge: 800 - (200 + 10) =
  // 590. A plain number stays as it is.
  const mark = {
    style: { left: 'mask_rect_right^4', bottom: 'mask_rect_center_y^0', top: 3 },
    scripts: [{ right: 'x^1' }],
  };
  expect(placeCoachMark(mark, place)).toEqual({
    style: { left: 144, bottom: 590, top: 3 },
    scripts: [{ right: 400 }],
  });
});

test('parking rules are ticked one after the other, and the last one closes the guide', () => {
  // Each pair is the rule pressed and the number already ticked, out of four.
  const presses = [
    [0, 0],
    [2, 1],
    [0, 1],
    [0, 2],
    [3, 3],
  ].map(([step, current]) => pressStep(step, current, 4));
  expect(presses).toEqual([
    { next: 1, page: 1, closes: false },
    'tooEarly',
    { next: 0, page: -1, closes: false },
    undefined,
    { next: 4, page: 0, closes: true },
  ]);
});
