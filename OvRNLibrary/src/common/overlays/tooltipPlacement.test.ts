/*
 * Checks the placement of the bubble and the growing of a rectangle with numbers that can be
 * worked out by hand.
 */
import { GetTooltipPlacement, InflateRect } from './tooltipPlacement';

/**
 * Half the height, 320, is the border: an anchor whose centre lies lower gets its bubble above.
 */
const screen = { width: 360, height: 640 };
/**
 * With xOffset 160 the centre is 180, so a bubble 100 wide starts at 130; its top is 100 + 40 + 8
 * for the pointer, 148.
 */
const anchor = { yOffset: 100, elementWidth: 40, elementHeight: 40 };

test.each([
  ['centred under its anchor', { xOffset: 160, tooltipWidth: 100, tooltipHeight: 50 }, {}, [130, 148, false]],
  ['kept from the left edge', { xOffset: 20, tooltipWidth: 300, tooltipHeight: 50 }, {}, [16, 148, false]],
  ['kept from the right edge', { xOffset: 330, tooltipWidth: 300, tooltipHeight: 50 }, {}, [44, 148, false]],
  [
    'above in the lower half',
    { xOffset: 160, yOffset: 400, tooltipWidth: 100, tooltipHeight: 50 },
    {},
    [130, 342, true],
  ],
  ['above when forced', { xOffset: 160, tooltipWidth: 100, tooltipHeight: 50 }, { forceTop: true }, [130, 42, true]],
  [
    'below when forced, without pointer, with a gap',
    { xOffset: 160, yOffset: 400, tooltipWidth: 100, tooltipHeight: 50 },
    { forceBottom: true, withPointer: false, offset: 5 },
    [130, 445, false],
  ],
  ['height as a share', { xOffset: 160, yOffset: 400, tooltipWidth: 200, tooltipHeight: '25%' }, {}, [80, 232, true]],
])('the bubble is %s', (_, layout, options, [left, top, pointsDown]) => {
  // A row's layout overrides the common anchor: yOffset 400 puts the centre at 420, and the top
  // becomes 400 - 50 - 8 = 342.
  const placement = GetTooltipPlacement({ ...anchor, ...layout }, options, screen);
  expect([placement.bubble.left, placement.bubble.top, placement.pointsDown]).toEqual([left, top, pointsDown]);
});

test('a rectangle grows on both sides and moves', () => {
  const rect = { left: 10, top: 20, width: 100, height: 40 };
  // Left is 10 - 12 + 2, top 20 - 8 + 2; the sizes grow by twice the inset.
  expect(InflateRect({ rect, inset: { width: 12, height: 8 }, offset: 2 })).toEqual({
    left: 0,
    top: 14,
    width: 124,
    height: 56,
  });
});
