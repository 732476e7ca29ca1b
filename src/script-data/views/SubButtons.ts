import { APP_COLOR } from '../../foundation/looks/colors';
import { button, HAIRLINE, icon, label, openMenu, text, view } from '../vocabulary';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

const entry = (menuKey: string, glyph: string, marginRight = 0) =>
  button(
    {
      analyticsKey: `Main_SubButtons_${menuKey}`,
      style: { flex: 1, marginRight },
      props: {
        buttonStyle: {
          justifyContent: 'space-between',
          alignItems: 'stretch',
          paddingLeft: 16,
          paddingVertical: 14,
          borderRadius: 6,
          borderWidth: HAIRLINE,
          borderColor: GREY[400],
          backgroundColor: GREY[300],
        },
      },
    },
    openMenu(menuKey),
    [
      // Stands above the text, which may be as wide as the button.
      icon(glyph, 24, { color: GREEN[300], alignSelf: 'flex-start', marginRight: -24 }),
      label(text(`SCRIPT_TEXT^SubButtons^${menuKey}^text`), {
        flex: 1,
        alignSelf: 'flex-end',
        marginRight: 12,
        fontSize: 14,
        fontWeight: '600',
        textAlign: 'right',
        color: GREY[1000],
      }),
    ],
  );

export const SubButtons = view(
  { flexDirection: 'row', height: 72, marginBottom: 8, backgroundColor: WHITE },
  [entry('UserGuide', 'ServiceInfo', 16), entry('ServiceCenter', 'call')],
  { key: 'SubButtons' },
);
