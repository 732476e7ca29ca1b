import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, ScriptRecord } from '../../script/engine/types';
import {
  appFunction,
  bound,
  button,
  byCountry,
  go,
  icon,
  image,
  label,
  node,
  openMenu,
  remote,
  run,
  runByCountry,
  text,
  view,
} from '../vocabulary';

import { SPEED_MODE_SWITCH } from './speedModeSwitch';

const { GREEN, GREY, SUB_ORANGE, WHITE } = APP_COLOR.KIVOTER;

/** What the tag row makes a node of. With an `action` the tag can be pressed. */
interface Tag {
  text: { SELECT_LOCALE: string };
  tagColor: string;
  textColor: string;
  preImage?: ScriptRecord;
  icon?: ScriptRecord;
  action?: FunctionBlock & { key?: string };
}

type Tags = Record<string, Tag>;
type Look = Omit<Tag, 'text'>;

const withTexts = (table: string, looks: Record<string, Look>): Tags =>
  Object.fromEntries(
    Object.entries(looks).map(([key, look]) => [
      key,
      { text: text(`SCRIPT_TEXT^ItemCard^${table}^${key}^text`), ...look },
    ]),
  );

const plain: Look = { tagColor: GREY[400], textColor: GREY[1100] };
const preImage = (source: string) => ({ source, style: { width: 16, height: 16 } });

const discount: Look = {
  tagColor: '#FEEEA0',
  textColor: GREY[1100],
  preImage: preImage('ITEM_CARD_TAG_DISCOUNT'),
  action: { key: 'ShowDiscountArea', ...run('ShowDiscountArea') },
};

const transfer: Look = {
  tagColor: '#C1EDC1',
  textColor: GREY[1100],
  preImage: preImage('ITEM_CARD_TAG_TRANSFER'),
  action: go('ShowStackViewer', {
    Screen: 'WebViewer',
    showOtherNavigation: true,
    hideHeader: true,
    title: text('APP_MENU^SUB_MENU_USER_GUIDE^0^menus^UserGuide_Transfer^title'),
    properties: { url: text('APP_HTML_URL^UserGuide_Transfer'), zoomable: false, showProgress: true },
  }),
};

const lateNight: Look = {
  tagColor: GREY[1200],
  textColor: WHITE,
  preImage: preImage('ITEM_CARD_TAG_LATE_NIGHT'),
  action: openMenu('UserGuide_Price'),
};

const coupon: Look = {
  tagColor: '#D0DDFF',
  textColor: GREY[1100],
  preImage: preImage('ITEM_CARD_TAG_COUPON'),
  icon: { iconNames: { fontAwesome5Name: 'caret-right' }, style: { marginRight: 6 } },
  action: run('ChangeCurCoupon', {}),
};

const operatingTypeTags = withTexts('operatingTypeTags', {
  feeForMinutes: plain,
  feeForDistance: plain,
  feeForRiding: plain,
  kivoterCare: plain,
  unlockFee: plain,
  discountScooter: discount,
  appliedCoupon: coupon,
  applyCoupon: coupon,
  showNearScooter: {
    tagColor: SUB_ORANGE[200],
    textColor: WHITE,
    icon: { iconNames: { materialCommunityIconName: 'sync-circle' } },
    action: run('ToggleShowNearScooter', {}),
  },
  transferScooter: transfer,
  isLateNight: lateNight,
});

const notOperatingTypeTags = withTexts('notOperatingTypeTags', {
  defaultTag: { tagColor: GREY[400], textColor: GREY[900] },
  kivoterCare: { tagColor: GREEN[200], textColor: WHITE, action: openMenu('UserGuide_Insurance') },
  odometerScooter: {
    tagColor: GREEN[200],
    textColor: WHITE,
    icon: { iconNames: { fontAwesome5Name: 'question-circle' } },
    action: run('ShowOdoMeterScooter', {}),
  },
  feeForRiding: plain,
  discountScooter: discount,
  transferScooter: transfer,
  isLateNight: lateNight,
});

const locationItem = bound('props^locationItem');

const reportText = text('SCRIPT_TEXT^ItemCard^buttonScripts^ReportLocationItem^text');

const row = { flexDirection: 'row', alignItems: 'center' };

/** The card of a vehicle that is selected on the map. */
const DefaultItemCard = view(
  { paddingTop: 6, marginBottom: 14 },
  [
    view(
      row,
      [
        node(
          'LocationItemTitle',
          {},
          {
            props: {
              style: { marginTop: -4 },
              showAvailableDistance: true,
              locationItem,
              childScripts: [
                button(
                  {
                    key: 'ReportLocationItem',
                    analyticsKey: 'ReportLocationItem',
                    style: { width: 100, height: 40 },
                    props: {
                      buttonStyle: {
                        paddingLeft: 16,
                        paddingTop: 4,
                        alignItems: 'flex-start',
                        justifyContent: 'flex-start',
                      },
                    },
                  },
                  run('ReportLocationItem', { locationItem }),
                  [
                    image('ICON_REPORT', { width: 16, height: 16, marginRight: 3 }),
                    label(reportText, {
                      fontSize: 13,
                      fontWeight: '600',
                      textDecorationLine: 'underline',
                      color: GREY[900],
                    }),
                  ],
                ),
              ],
            },
          },
        ),
        node(
          'LocationItemPhoto',
          {},
          { props: { locationItem, onPressInParkingPhotoView: run('ReportLocationItem', {}) } },
        ),
      ],
      { analyticsKey: 'DefaultItemCard' },
    ),
    node('LocationItemTags', {}, { props: { locationItem, tagStyle: { marginTop: 18 } } }),
    button(
      {
        analyticsKey: 'ItemCardBanner',
        visibility: { countries: ['KR', 'US'] },
        style: { flexGrow: 1 },
      },
      runByCountry({
        US: appFunction('GetNotice', { id: 321 }),
        KR: appFunction('GetNotificationCenterItem', { id: 442, noticeType: 'announcements' }),
      }),
      [
        image(
          byCountry({ US: remote('/banners/us/20231026.png'), KR: remote('/banners/kr/20230524.png') }),
          { width: '100%', height: 40, marginTop: 18 },
          { resizeMode: 'contain' },
          { visibility: { countries: ['KR', 'US'] } },
        ),
      ],
    ),
  ],
  { analyticsKey: 'DefaultItemCard' },
);

/** The card of the rented vehicle. */
const RidingItemCard = view(
  {},
  [
    view(
      row,
      [
        node('LocationItemTitle', {}, { props: { showAvailableDistance: false, locationItem } }),
        node(
          'SwitchField',
          {},
          {
            key: 'riding_speed_mode',
            // Some vehicles know one speed only.
            visibility: bound('props^locationItem^riding_selector^riding_speed_mode', {
              functionString: 'return value !== undefined',
            }),
            props: {
              selector: bound('props^locationItem^riding_selector^riding_speed_mode'),
              willChange: run('WillChangeSpeedMode'),
              ...SPEED_MODE_SWITCH,
            },
          },
        ),
      ],
      { analyticsKey: 'RidingItemCard' },
    ),
    node('LocationItemTags', {}, { props: { locationItem, tagStyle: { marginTop: 16, marginBottom: 16 } } }),
    node(
      'LocationItemDistance',
      {},
      { props: { itemStyle: { flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: 16 } } },
    ),
  ],
  { analyticsKey: 'RidingItemCard' },
);

const action = (key: string, glyph: string, buttonStyle: ScriptRecord) =>
  button({ key, analyticsKey: key, style: { flex: 1 }, props: { buttonStyle } }, run(key, {}), [
    icon(glyph, 22, { color: GREY[900] }),
    label(text(`SCRIPT_TEXT^ItemCard^buttonScripts^${key}^text`), {
      fontSize: 14,
      fontWeight: '600',
      color: GREY[900],
      marginLeft: 8,
    }),
  ]);

const buttonScripts = [
  action('RingScooter', 'kivoter_ring', { paddingLeft: 16, borderRightWidth: 1, borderRightColor: GREY[500] }),
  action('ReportLocationItem', 'kivoter_cs_call', {}),
];

export const ItemCard = {
  operatingTypeTags,
  notOperatingTypeTags,
  DefaultItemCard,
  RidingItemCard,
  buttonScripts,
};
