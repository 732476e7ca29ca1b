import { APP_COLOR } from '../../foundation/looks/colors';
import { button, image, label, node, run, text, view } from '../vocabulary';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

/** Warnings of the zone that the rider is in. The map draws them too, with another key and `styleForMap`. */
export const RidingStatusBanners = {
  ...view(
    { minHeight: 48, marginBottom: 12 },
    [
      node(
        'BannerScrollView',
        { overflow: 'hidden', width: '100%', borderRadius: 6 },
        {
          props: {
            banners: { LOCAL_CACHE_KEY: 'RidingStatusBanners' },
            analyticsKey: 'RIDING_STATUS_BANNER',
            showArrow: false,
            horizontal: false,
            animationDuration: 150,
            bannerViewStyle: { flexGrow: 1 },
            textProps: { ellipsizeMode: 'tail' },
            textStyle: {
              textAlign: 'center',
              fontSize: 16,
              fontWeight: '700',
              color: GREY[1200],
              lineHeight: 24,
            },
            iconStyle: { color: WHITE, fontSize: 20 },
            imageStyle: { width: 40, height: 22 },
          },
        },
      ),
    ],
    {
      key: 'RidingStatusBanners',
      visibility: {
        version: '2.233',
        minVersion: '2.233',
        LOCAL_CACHE_KEY: 'RidingStatusBanners^length',
        functionString: 'return value > 0',
      },
    },
  ),
  styleForMap: { marginBottom: 0 },
};

/** Stands under the receipt of a ride that has just ended. */
export const RidingItemViewButtons = view(
  { flexDirection: 'row', height: 56 },
  [
    button(
      {
        style: { width: '100%' },
        props: {
          buttonColor: APP_COLOR.appNewGreen,
          text: text('RIDING^ITEM^GOTO_HOME'),
          textStyle: { fontSize: 16, fontWeight: '700', color: WHITE },
        },
      },
      run('GoMain'),
    ),
  ],
  { key: 'RidingItemView' },
);

const couponText = (content: Parameters<typeof label>[0], fontSize: number, style: object) =>
  label(content, { fontSize, ...style });

/** The card that shows the list highlights the chosen coupon and gives each its picture. */
export const CouponSelector = {
  ...view(
    { flexDirection: 'column-reverse', paddingHorizontal: 24, paddingTop: 4 },
    [
      node(
        'ScrollView',
        { maxHeight: 364 },
        { props: { showsVerticalScrollIndicator: false } },
        { DATA_FROM_KEY: 'data', SCRIPT_FROM_KEY: 'CouponSelector^CouponItem' },
      ),
      view(
        {
          flexDirection: 'row',
          justifyContent: 'space-between',
          alignItems: 'center',
          paddingBottom: 16,
          backgroundColor: WHITE,
        },
        [
          label(text('RIDING^COUPON^AVAILABLE_CHANGE_COUPON'), {
            flexShrink: 1,
            fontSize: 20,
            fontWeight: '700',
            lineHeight: 26,
          }),
          image('COUPON_TITLE', { width: 72, height: 56 }),
        ],
        // The coupons fade out as they scroll below the header.
        { shadow: { props: { distance: 16, startColor: WHITE } } },
      ),
    ],
    { key: 'CouponSelector' },
  ),
  subScripts: {
    CouponItem: button(
      {
        key: 'CouponItem',
        style: { height: 94, marginTop: 10 },
        props: {
          buttonStyle: { borderWidth: 1, borderColor: GREY[400], borderRadius: 6, padding: 12 },
          highlightStyle: { buttonStyle: { backgroundColor: `${GREEN[300]}33`, borderColor: GREEN[100] } },
        },
      },
      {},
      [
        image('RADIO_DEF', { width: 24, height: 24, alignSelf: 'flex-start' }, {}, { key: 'CouponItem_Radio' }),
        view({ flex: 1, marginHorizontal: 8 }, [
          couponText({ TARGET_DATA_KEY: 'title' }, 13, { fontWeight: '800' }),
          couponText({ TARGET_DATA_KEY: 'display_value' }, 18, { fontWeight: '600', color: GREEN[200] }),
          couponText({ TARGET_DATA_KEY: 'description' }, 12, { color: GREY[900] }),
        ]),
        view({ alignItems: 'flex-end', justifyContent: 'space-between', alignSelf: 'stretch' }, [
          node(
            'Badge',
            {},
            {
              props: {
                count: { TARGET_DATA_KEY: 'bunch_count' },
                format: '× %d',
                minCount: 1,
                badgeSize: 20,
                badgeColor: GREY[1000],
              },
            },
            [node('Image', { width: 64, height: 40 }, { key: 'coupon_image' })],
          ),
          couponText({ TARGET_DATA_KEY: 'end_time', timeFormatText: '~ MMM Do' }, 13, { color: GREY[900] }),
        ]),
      ],
    ),
  },
};
