import { APP_COLOR } from '../../foundation/looks/colors';
import { bound, button, image, node, run } from '../vocabulary';

/** The main view hands the announcements to the node `announcements` when they have loaded. */
export const Announcements = {
  ...node(
    'PagingViewer',
    { height: 86, marginHorizontal: -6, marginBottom: 24 },
    {
      key: 'announcements',
      visibility: { LOCAL_CACHE_KEY: 'ANNOUNCEMENTS_COUNT', functionString: 'return value > 0' },
      props: {
        pageInset: 6,
        hideIndicator: false,
        indicatorColor: APP_COLOR.KIVOTER.GREY[800],
        activeDotRatio: 2,
        indicatorHeight: 16,
        // Below the pictures, which keep the whole height.
        indicatorBoxStyle: { position: 'absolute', left: 0, right: 0, bottom: -24, margin: 5, marginTop: 20 },
        feedback: false,
        autoScrollDuration: 5000,
        renderPager: false,
        pagerStyle: { top: 6, right: 12 },
        pagetTextStyle: { fontSize: 10 },
      },
    },
    { SCRIPT_FROM_KEY: 'Announcements^Announcement' },
  ),
  subScripts: {
    Announcement: button(
      {
        analyticsKey: 'GET_MIDDLE_BANNER',
        props: {
          buttonColor: '#E4EBF5',
          buttonStyle: { borderRadius: 4 },
        },
      },
      run('GetNotificationCenterItem', bound('this')),
      [image({ uri: bound('image_url') }, { width: '100%', height: '100%' }, { resizeMode: 'cover' })],
    ),
  },
};
