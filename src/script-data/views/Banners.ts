import { node, remote, text, view } from '../vocabulary';

const leftText = (color: string) => ({ flexGrow: 1, color, textAlign: 'left' });

/** The bar at the top of the home screen. The main view hands the server's banners to the node `banners`. */
export const Banners = {
  ...view({}, [
    node(
      'BannerScrollView',
      { backgroundColor: '#E4EBF5', borderRadius: 6 },
      {
        key: 'banners',
        props: {
          onPressBannerFunctionName: 'GetNotificationCenterItem',
          analyticsKey: 'GET_TOP_BANNER',
          banners: [
            {
              action: 'NONE',
              text: text('SCRIPT_TEXT^Banners^BannerScrollView^initialBanner^text'),
              menuKey: 'UserGuide_Price',
            },
          ],
        },
      },
    ),
  ]),
  /** How a banner with one of these keys looks, wherever it is shown. */
  StyledBanner: {
    geofence: {
      image: {
        source: remote('/in_app_notification/bell_noti_alert.png'),
        style: { width: 22, height: 22, marginLeft: 12 },
      },
      textStyle: leftText('#FDFDFD'),
      bannerViewStyle: { backgroundColor: '#0062E9', flexShrink: 0 },
    },
    no_parking_zone: {
      icon: { iconNames: { materialIconName: 'error' }, style: { marginLeft: 12 } },
      textStyle: leftText('#FFFFFF'),
      bannerViewStyle: { backgroundColor: '#FF3300', borderRadius: 6 },
    },
    no_service_area: {
      icon: { iconNames: { materialCommunityIconName: 'sync-circle' }, style: { marginLeft: 12 } },
      textStyle: leftText('#FFFFFF'),
      bannerViewStyle: { backgroundColor: '#00AAFF' },
    },
  },
};
