import { APP_COLOR } from '../../foundation/looks/colors';
import { button, FILL, go, HAIRLINE, image, label, node, openScanner, text, view } from '../vocabulary';

import { MapButtonColor, QRButtonColor } from './buttonColors';

const { BLACK, GREY, WHITE } = APP_COLOR.KIVOTER;

const panel = {
  ...FILL,
  borderRadius: 16,
  borderWidth: HAIRLINE,
  borderColor: APP_COLOR.normalBorder,
  overflow: 'hidden',
  justifyContent: 'flex-end',
};

const caption = (color: string) => ({
  color,
  fontSize: 14,
  fontWeight: '700',
  lineHeight: 26,
  textAlign: 'center',
  marginBottom: 20,
});

export const MainButtons = view(
  { flexDirection: 'row', height: 186, marginTop: 8, marginBottom: 16 },
  [
    button(
      {
        analyticsKey: 'Main_MainButtons_MapButton',
        style: { flex: 1, marginRight: 16 },
        props: { buttonStyle: { borderRadius: 16 }, indicatorColor: WHITE },
      },
      go('NavigationGo', {
        screenName: 'MapScreen',
        params: { backgroundColor: MapButtonColor, analyticsKey: '키보찾기' },
      }),
      [
        view(panel, [
          image('MAP_BUTTON_BACKGROUND', { ...FILL, width: '100%', height: '100%' }, { resizeMode: 'cover' }),
          node('Lottie', FILL, {
            key: 'MapButton_Lottie',
            props: { source: 'mapButton', resizeMode: 'cover', speed: 2, autoPlay: true },
          }),
          label(text('SCRIPT_TEXT^MainButtons^MapButton^text'), caption(BLACK)),
        ]),
      ],
    ),
    button(
      {
        analyticsKey: 'Main_MainButtons_QRCameraView',
        style: { flex: 1 },
        props: { buttonColor: QRButtonColor, buttonStyle: { borderRadius: 16 } },
      },
      openScanner({ backgroundColor: QRButtonColor }),
      [
        node(
          'QRScanButton',
          { ...panel, backgroundColor: QRButtonColor },
          {
            props: {
              buttonImage: { imageSize: { width: 316, height: 372 } },
              maskStyle: { maskWithRatio: 0.36, fillColor: `${GREY[1200]}AA` },
            },
          },
          [label(text('SCRIPT_TEXT^MainButtons^QRCameraView^text'), caption(WHITE))],
        ),
      ],
    ),
  ],
  { key: 'MainButtons' },
);
