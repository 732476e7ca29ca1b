import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, Visibility } from '../../script/engine/types';
import { button, go, icon, label, run, text, view } from '../vocabulary';

const { GREY } = APP_COLOR.KIVOTER;

const guide = (
  glyph: string,
  textPath: string,
  press: FunctionBlock,
  members: { analyticsKey?: string; visibility?: Visibility },
  marginLeft = 16,
) =>
  button(
    {
      ...members,
      style: { flex: 1, marginLeft },
      props: {
        buttonStyle: {
          flexDirection: 'column',
          alignItems: 'stretch',
          justifyContent: 'space-between',
          padding: 12,
          borderRadius: 8,
          backgroundColor: '#3C434D',
        },
      },
    },
    press,
    [
      icon(glyph, 24, { color: GREY[300], alignSelf: 'flex-start' }),
      label(text(textPath), { fontSize: 14, fontWeight: '600', color: GREY[300], alignSelf: 'flex-end' }),
    ],
  );

const openGuide = (menuKey: string) => run('NavigateSubPage', { showOtherNavigation: true, menuKey });

/** In Korea exactly one of the two towing guides shows: which one, the last answer about this place has said. */
const towingGuide = (key: 'UserGuide_TowGuide' | 'UserGuide_TowGuide_WOS', functionString: string) =>
  guide(
    'accident',
    `SCRIPT_TEXT^RidingGuideButtons^${key}^text`,
    go('ShowStackViewer', {
      showOtherNavigation: true,
      Screen: 'WebViewer',
      title: text(`SCRIPT_TEXT^RidingGuideButtons^${key}^navigateAction^title`),
      properties: { url: text(`APP_HTML_URL^${key}`), zoomable: false, showProgress: true },
    }),
    {
      analyticsKey: key.replace('UserGuide', 'RidingMain_RidingGuideButtons'),
      visibility: { countries: ['KR'], LOCAL_CACHE_KEY: 'SHOW_TOWAWAY_ZONE_POPUP', functionString },
    },
  );

export const RidingGuideButtons = view(
  { flexDirection: 'row', height: 72, marginTop: 24, marginBottom: 8 },
  [
    guide(
      'parking',
      'SCRIPT_TEXT^RidingGuideButtons^HiddenPage_ParkingGuide^text',
      openGuide('UserGuide_Parking'),
      { analyticsKey: 'RidingMain_RidingGuideButtons_ParkingGuide' },
      0,
    ),
    towingGuide('UserGuide_TowGuide_WOS', 'return value !== true'),
    towingGuide('UserGuide_TowGuide', 'return value === true'),
    guide('accident', 'APP_MENU^SUB_MENU_USER_GUIDE^0^menus^UserGuide_Riding^title', openGuide('UserGuide_Riding'), {
      visibility: { countries: ['US', 'TH'] },
    }),
  ],
  { key: 'RidingGuideButtons' },
);
