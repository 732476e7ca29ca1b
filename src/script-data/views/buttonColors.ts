import { APP_COLOR } from '../../foundation/looks/colors';

// The map and the scanner open in the colour of the button that leads there.
export const MapButtonColor = APP_COLOR.KIVOTER.BLACK;
export const QRButtonColor = APP_COLOR.KIVOTER.GREEN[200];
