/*
 * Checks the pairs of heights that PlaceMapButtons returns before a card, with a card, above the
 * system's bar and during a ride.
 */
import { PlaceMapButtons } from './placement';

// With the offset at 24 the floating buttons stay 24 + 8 = 32 above the sunken row: -204 becomes
// -172.
jest.mock('../../foundation/looks/styles', () => ({
  BOTTOM_SHEET_TOP_OFFSET: 24,
  ScaleSize: (size: number) => 2 * size,
}));

/**
 * Gives a row of 2 * (56 + 20) = 152 and buttons at 152 + 24 = 176.
 */
const phone = { buttonHeight: 56, bottomPadding: 20, bottomSpace: 0, cardHeight: 0, isRiding: false };
const still = [0, 0];

// Sizes count double on this screen; what was measured does not.
test.each([
  ['before any card the buttons stand above the row', {}, { floating: [176, 176], floatingOnRide: still, row: still }],
  ['they rise with the card', { cardHeight: 300 }, { floating: [176, 372], floatingOnRide: still, row: still }],
  [
    'they keep clear of the bar of the system',
    { cardHeight: 300, bottomPadding: 38, bottomSpace: 38 },
    { floating: [212, 410], floatingOnRide: still, row: still },
  ],
  [
    'during a ride the row sinks behind the riding sheet, and the others stand just above it',
    { isRiding: true, bottomPadding: 38, bottomSpace: 38 },
    { floating: [212, 212], floatingOnRide: [-172, -118], row: [-204, -150] },
  ],
])('%s', (_what, change, places) => expect(PlaceMapButtons({ ...phone, ...change })).toEqual(places));
