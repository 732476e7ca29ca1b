import { BOTTOM_SHEET_TOP_OFFSET, ScaleSize } from '../../foundation/looks/styles';

interface Surroundings {
  /** Of the row of buttons at the foot of the map. */
  buttonHeight: number;
  /** Space below that row. */
  bottomPadding: number;
  /** What the system's own bar takes of it. */
  bottomSpace: number;
  /** Of the card of the selected vehicle; 0 before there was one. */
  cardHeight: number;
  isRiding: boolean;
}

/** What the buttons keep from whatever lies below them. */
const GAP = 12;
/** The riding sheet lies a little over the screen. */
const OVER_RIDING_SHEET = BOTTOM_SHEET_TOP_OFFSET + 8;

/**
 * Heights above the lower edge of the map, in points. Each pair is for a sheet that is closed and one that is open; between
 * them everything follows the sheet.
 */
export function PlaceMapButtons({ buttonHeight, bottomPadding, bottomSpace, cardHeight, isRiding }: Surroundings): {
  /** Of the floating buttons, by the card of the selected vehicle. */
  floating: [closed: number, open: number];
  /** Added to those, by the riding sheet. */
  floatingOnRide: [closed: number, open: number];
  /** Of the row, which is behind the riding sheet during a ride. */
  row: [closed: number, open: number];
} {
  const row = ScaleSize(buttonHeight + bottomPadding);
  const resting = row + ScaleSize(GAP);
  const overCard = cardHeight + ScaleSize(BOTTOM_SHEET_TOP_OFFSET + GAP) + bottomSpace;
  const hidden: [number, number] = isRiding ? [-row - ScaleSize(8), bottomSpace - row] : [0, 0];
  return {
    floating: [resting, cardHeight > 0 ? overCard : resting],
    floatingOnRide: isRiding ? [hidden[0] + OVER_RIDING_SHEET, hidden[1] + OVER_RIDING_SHEET] : [0, 0],
    row: hidden,
  };
}
