import { APP_COLOR } from '../../foundation/looks/colors';
import type { ScriptNode } from '../../script/engine/types';
import { button, image, label, node, text, view } from '../vocabulary';

const { WHITE } = APP_COLOR.KIVOTER;

const BUTTON_HEIGHT = 60;

/** The popup gives both buttons their presses. */
const choice = (side: 'left' | 'right', analyticsKey: string, textPath: string, members: ScriptNode) =>
  button(
    {
      ...members,
      key: `towaway_zone_view_${side}_button`,
      analyticsKey,
      style: { flex: 1, height: BUTTON_HEIGHT, ...members.style },
      props: { ...members.props, text: text(textPath) },
    },
    {},
  );

/** The notice before a ride is paused or ended where vehicles are towed away. */
export const TowawayZonePopup = [
  node('WebViewer', { flexGrow: 1 }, { props: { url: text('APP_HTML_URL^UserGuide_TowGuide') } }),
  view({ backgroundColor: WHITE }, [
    view(
      { position: 'absolute', top: -BUTTON_HEIGHT, width: '100%', paddingHorizontal: 16 },
      [
        view(
          {
            flexDirection: 'row',
            alignItems: 'center',
            height: 60,
            borderRadius: 8,
            backgroundColor: '#29313B',
            opacity: 0.85,
          },
          [
            image('NOTI_ICON_OK', { width: 20, height: 20, marginHorizontal: 16 }),
            label(
              text('SCRIPT_TEXT^TowawayZonePopup^description_text'),
              { flexGrow: 1, flexShrink: 1, color: WHITE, fontSize: 14, fontWeight: '600' },
              { key: 'towaway_zone_view_pause_price_text' },
            ),
          ],
        ),
      ],
      {
        visibility: {
          version: '2.100',
          TARGET_DATA_KEY: 'props^operation',
          functionString: 'return value === "PAUSE_RIDING"',
        },
        props: { pointerEvents: 'none' },
      },
    ),
    view(
      {
        flexDirection: 'row',
        alignItems: 'center',
        paddingHorizontal: 16,
        paddingTop: 16,
        backgroundColor: WHITE,
      },
      [
        choice('left', 'TOWAWAY_ZONE_KEEP_RIDING', 'RIDING^BUTTON^CANCEL_END', {
          buttonStyleType: 'yes_outline',
          style: { marginRight: 16 },
        }),
        choice('right', 'TOWAWAY_ZONE_END_RIDING', 'RIDING^BUTTON^END_RIDING', {
          buttonStyleType: 'yes_fill',
          props: { enable: false },
        }),
      ],
    ),
  ]),
];
