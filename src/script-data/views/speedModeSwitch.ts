import { APP_COLOR } from '../../foundation/looks/colors';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

const side = (left: number, color: string) => ({ left, color, textAlign: 'center', fontWeight: '700', fontSize: 12 });

/** The look of the switch for the safe mode, on the vehicle card and among the ride options. */
export const SPEED_MODE_SWITCH = {
  size: { width: 90, padding: 23, circleWidth: 40, circleHeight: 40, translateX: 48 },
  gradient: { colors: ['#bbee66', GREEN[200]], start: { x: 0.5, y: -1 }, end: { x: 1, y: 1 } },
  circleText: { true: 'ON', false: 'OFF' },
  switchContentStyle: {
    SELECT_LOCALE: { KO: [side(52, GREY[700]), side(15, WHITE)], EN: [side(50, GREY[700]), side(11, WHITE)] },
  },
};
