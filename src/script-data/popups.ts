/*
 * Collects the texts, colours, styles and button actions of the app's popups in one table,
 * `POPUP_VIEWS`, whose keys are the names used to find a popup. Most records are built from lists
 * of names: `texts` turns each name into a text path and `empty` gives the same names an empty
 * style, so a text and its style are found under one key. The ride sheets add buttons and pages
 * through their own small builders. Renaming a popup or a name also changes the path of its text,
 * so the text table has to change with it.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import type { ScriptRecord, StyleRecord } from '../script/engine/types';

import { app_policy_agreement_popup, hanhwa_insurance_booster_popup } from './agreementPopups';
import { no_driver_license_popup, no_driver_license_popup_global } from './licensePopups';
import { picture, raised, text } from './vocabulary';

const { GREEN, GREY } = APP_COLOR.KIVOTER;

/** One text per name, at the path of the popup and group that hold it. */
const texts = (popup: string, group: string, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, text(`POPUP_DATA^${popup}^${group}^${name}`)]));

/**
 * Makes a new empty object for each name, so `empty(['a', 'b'])` gives `{ a: {}, b: {} }`. Looking
 * up a listed name then yields an object that can be spread or filled, not `undefined`.
 */
const empty = (names: string[]) => Object.fromEntries(names.map((name) => [name, {}]));

/**
 * These paths are written out because the texts lie directly under the popup, while `texts` puts a
 * group between the popup and the name.
 */
const good_parking_popup = {
  analyticsKey: 'GOOD_PARKING_POPUP',
  popupTitle: { main: text('POPUP_DATA^good_parking_popup^popupTitle') },
  image_base_url: text('POPUP_DATA^good_parking_popup^image_base_url'),
  guide_list: text('POPUP_DATA^good_parking_popup^guide_list'),
};

/**
 * The group is part of every path built here: `no_good` in `button` becomes
 * `POPUP_DATA^helpful_parking_image_popup^button^no_good`. Moving a name to another group makes it
 * point at another text.
 */
const helpful_parking_image_popup = {
  analyticsKey: 'HELPFUL_PARKING_IMAGE_POPUP',
  title: texts('helpful_parking_image_popup', 'title', ['helpful_to_find']),
  message: texts('helpful_parking_image_popup', 'message', ['get_echo_point']),
  button: texts('helpful_parking_image_popup', 'button', ['no_good', 'yes_good', 'start_scan', 'start_ride']),
};

/**
 * The description and the button's caption are in the `title` group too, so their paths run
 * through `title` and not through `message` or `button`.
 */
const parking_photo_popup = {
  analyticsKey: 'PARKING_PHOTO_POPUP',
  title: texts('parking_photo_popup', 'title', ['riding_finished', 'description', 'button_title']),
};

/**
 * Feeds both `message` and `messageStyle`, which keeps their keys equal. A name added here also
 * needs a text under `POPUP_DATA^additional_fees_popup^message`.
 */
const FEE_MESSAGES = [
  'withdraw_fee_not_discount_scooter',
  'withdraw_fee_applied_discount',
  'withdraw_fee_not_applied_discount',
  'finish_without_discount',
  'discount_region_popup',
];
/**
 * Gives `button` and `buttonStyle` the same keys, as the list above does for the messages.
 */
const FEE_BUTTONS = ['show_discount_region', 'end_riding', 'keep_riding'];

/**
 * `discount_region_popup` is a title as well as a message. The two do not collide, because the
 * group in the path and the member of this record keep them apart.
 */
const additional_fees_popup = {
  analyticsKey: 'ADDITIONAL_FEES_POPUP',
  title: texts('additional_fees_popup', 'title', ['withdraw_fee', 'total_fee', 'discount_region_popup']),
  message: texts('additional_fees_popup', 'message', FEE_MESSAGES),
  messageStyle: empty(FEE_MESSAGES),
  button: texts('additional_fees_popup', 'button', FEE_BUTTONS),
  buttonStyle: empty(FEE_BUTTONS),
};

/**
 * `icon` repeats the two keys of `title` by hand, so a title added here needs its own entry there
 * to keep the two in step.
 */
const kivoplace_popup = {
  analyticsKey: 'KIVOPLACE_POPUP',
  title: texts('kivoplace_popup', 'title', ['main', 'parking_zone']),
  icon: { main: '', parking_zone: '' },
  message: texts('kivoplace_popup', 'message', [
    'parking_type_start',
    'parking_type_end',
    'parking_type_all',
    'guide_1',
    'guide_2',
    'guide_3',
  ]),
  button: {},
};

/**
 * The numbered names are plain keys: nothing counts them or fills a gap, so another guide line has
 * to be added both to this list and to the text table.
 */
const kivoplace_coupon_popup = {
  analyticsKey: 'KIVOPLACE_COUPON_POPUP',
  title: texts('kivoplace_coupon_popup', 'title', ['kivoplace_coupon', 'expired_date']),
  message: texts('kivoplace_coupon_popup', 'message', [
    'ask_guide_1',
    'ask_guide_2',
    'use_guide_1',
    'use_guide_2',
    'use_guide_3',
    'use_toast_1',
  ]),
  button: texts('kivoplace_coupon_popup', 'button', ['use_coupon', 'confirm_coupon']),
};

/**
 * The two outcomes of registering a coupon. They name both the title and the message, and the
 * button names below are these names with `_left` or `_right` added.
 */
const REGISTERED = ['completed_register_coupon', 'completed_add_deposit'];

/**
 * The outcomes differ in their parts. `completed_register_coupon` has a left button and a close
 * timer, while `completed_add_deposit` has two buttons and no timer, and its right button goes
 * back. The keys of `button_color` have to follow the button list by hand; `button_style` covers
 * just the deposit buttons.
 */
const register_coupon_popup = {
  analyticsKey: 'REGISTER_COUPON_POPUP',
  title: texts('register_coupon_popup', 'title', REGISTERED),
  message: texts('register_coupon_popup', 'message', REGISTERED),
  button: texts('register_coupon_popup', 'button', [
    'completed_register_coupon_left',
    'completed_add_deposit_left',
    'completed_add_deposit_right',
  ]),
  button_color: {
    completed_register_coupon_left: APP_COLOR.buttonOK,
    completed_add_deposit_left: APP_COLOR.buttonDefault,
    completed_add_deposit_right: APP_COLOR.buttonOK,
  },
  button_style: empty(['completed_add_deposit_left', 'completed_add_deposit_right']),
  button_action: { completed_add_deposit_right: { action: 'GO_BACK' } },
  close_timer: { completed_register_coupon: 3000 },
};

/**
 * `issued_coupon` and `issued_credit` each name a message, a button, a colour and an action, so
 * these four members must be renamed together. Both actions go back, but the coupon's also carries
 * the menu key of the coupon list. The other two buttons have a text and a colour but no action
 * here.
 */
const purchase_booster_popup = {
  analyticsKey: 'PURCHASE_BOOSTER_POPUP',
  title: texts('purchase_booster_popup', 'title', ['purchased', 'vat_include']),
  message: texts('purchase_booster_popup', 'message', ['issued_coupon', 'issued_credit']),
  button: texts('purchase_booster_popup', 'button', [
    'purchase_booster',
    'purchased_booster_left',
    'issued_coupon',
    'issued_credit',
  ]),
  button_color: {
    purchase_booster: APP_COLOR.buttonOK,
    purchased_booster_left: APP_COLOR.buttonDefault,
    issued_coupon: APP_COLOR.buttonOK,
    issued_credit: APP_COLOR.buttonOK,
  },
  button_style: {},
  button_action: {
    issued_coupon: { action: 'GO_BACK', menuKey: 'MyPage_MyCouponList' },
    issued_credit: { action: 'GO_BACK' },
  },
};

/**
 * The order of the spreads matters: `look` comes after the key and the text and could replace
 * them, while `textStyle` comes last and would replace one given in `look`. Without a `color` the
 * spread adds nothing, so the start button's text style has just a size and a weight, with no
 * `color` key set to `undefined`.
 */
const rideButton = (analyticsKey: string, textPath: string, action: string, look: ScriptRecord, color?: string) => ({
  buttonProps: {
    analyticsKey,
    text: text(textPath),
    ...look,
    textStyle: { fontSize: 16, fontWeight: '700', ...(color && { color }) },
  },
  action,
});

/**
 * Both ride sheets hold this same array, not copies of it, so a change made to it in place shows
 * in both. The right margin of 12 on the first button makes the gap to the second.
 */
const RIDE_BUTTONS = [
  rideButton(
    'KIVOTER_RIDING_POPUP_RETURN',
    'APP_COMMON^BUTTON^RETURN',
    'CANCEL_RIDING',
    {
      buttonColor: APP_COLOR.appWhite,
      buttonStyle: { borderRadius: 6, borderWidth: 1, borderColor: GREY[700] },
      viewStyle: { marginRight: 12 },
      shadow: raised,
    },
    GREY[700],
  ),
  rideButton('KIVOTER_RIDING_POPUP_START_RIDING', 'RIDING^VEHICLE_CARD^START_RIDING', 'START_RIDING', {
    buttonColor: GREEN[200],
    buttonStyle: { borderRadius: 6 },
  }),
];

/**
 * Shortens the long paths below: `insurance_plan^page^title` becomes
 * `POPUP_DATA^kivoter_riding_popup^insurance_plan^page^title`.
 */
const ridingText = (path: string) => text(`POPUP_DATA^kivoter_riding_popup^${path}`);
/**
 * One object shared by the insurance page and the coupon page.
 */
const APPLY = { title: text('APP_COMMON^BUTTON^APPLY') };

/**
 * The caller's style is spread after the radius of 4 and so can add to it or replace it. The
 * button for the previous page adds a border this way; the one for the next page passes an empty
 * object and keeps the radius alone.
 */
const pageButton = (textPath: string, action: string, buttonColor: string, buttonStyle: StyleRecord) => ({
  buttonProps: { text: text(textPath), buttonColor, buttonStyle: { borderRadius: 4, ...buttonStyle } },
  action,
});

/** An older sheet made of pages. Nothing opens it; the sheet in use is the next one. */
const kivoter_riding_popup = {
  style: { padding: 24 },
  page_setting: { main_button_height: 88, selector_button_height: 88, bottom_button_height: 56 },
  main_page: { buttons: RIDE_BUTTONS },
  insurance_plan: {
    render_type: 'SELECTOR',
    button: {
      analyticsKey: 'insurance_plan_SELECT',
      title: ridingText('insurance_plan^button^title'),
      iconUrl: picture('/default/selector_care.png'),
      no_item_description: ridingText('insurance_plan^button^no_item_description'),
    },
    page: {
      render_type: 'SELECTOR',
      title: ridingText('insurance_plan^page^title'),
      description: ridingText('insurance_plan^page^description'),
      button: APPLY,
      buttons: [
        {
          buttonProps: {
            enable: false,
            buttonColor: 'transparent',
            text: ridingText('insurance_plan^page^additionalText'),
            textStyle: { fontSize: 12, fontWeight: '300', color: GREY[800], textAlign: 'left', lineHeight: 20 },
            textProps: { numberOfLines: 0 },
          },
        },
      ],
    },
  },
  available_coupon: {
    render_type: 'SELECTOR',
    button: {
      analyticsKey: 'available_coupon_SELECT',
      title: ridingText('available_coupon^button^title'),
      iconUrl: picture('/default/selector_coupon.png'),
      no_item_description: ridingText('available_coupon^button^no_item_description'),
      loadingFunction: 'GetCouponList',
      loadingParams: { page: -1, type: 'available', include_others: 0 },
    },
    page: {
      render_type: 'SELECTOR',
      title: ridingText('available_coupon^page^title'),
      description: '',
      button: APPLY,
      addtional_data: {
        id: 0,
        couponTitle: ridingText('available_coupon^page^addtional_data^couponTitle'),
        couponDescription: ridingText('available_coupon^page^addtional_data^couponDescription'),
      },
    },
  },
  kivoter_essential_check: {
    render_type: 'CHECKER',
    key: 'kivoter_essential_check',
    checker: {
      title: ridingText('kivoter_essential_check^checker^title'),
      iconUrl: '',
      detail: text('APP_COMMON^BUTTON^SHOW'),
    },
    page: {
      render_type: 'IMAGE',
      title: ridingText('kivoter_essential_check^page^title'),
      description: '',
      buttons: [
        pageButton('RIDING^VEHICLE_CARD^PREV', 'PREV_PAGE', APP_COLOR.appWhite, {
          borderWidth: 1,
          borderColor: GREY[700],
        }),
        pageButton('RIDING^VEHICLE_CARD^NEXT', 'NEXT_PAGE', GREEN[200], {}),
      ],
      image: { height: 264 },
    },
    data: ridingText('kivoter_essential_check^data'),
  },
};

/** The sheet with the ride options. */
const kivoter_riding_fee_popup = {
  style: { padding: 24 },
  page_setting: { bottom_button_height: 56, enable_speed_level_switch: true },
  main_page: { buttons: RIDE_BUTTONS },
  render_scripts: [
    { key: 'insurance_plan', render_type: 'SliderSelectButton', title: '키보케어' },
    { key: 'riding_fee_type', render_type: 'SliderSelectButton', title: '요금제' },
    { render_type: 'DynamicComponent', scripts: {} },
    { key: 'available_coupon', render_type: 'DropDownPopup', title: '쿠폰' },
  ],
};

/**
 * Builds the question asked before one kind of notification is turned off. The argument is a step
 * in the message path, so `marketing_push` reads
 * `POPUP_DATA^push_notification_off_popup^marketing_push^message`. Everything else is the same for
 * both kinds, and the button texts come from the common group.
 */
const askBeforeOff = (notification: string) => ({
  title: '',
  titleStyle: {},
  message: text(`POPUP_DATA^push_notification_off_popup^${notification}^message`),
  messageStyle: { fontSize: 18 },
  leftButtonText: text('APP_COMMON^BUTTON^NO'),
  leftButtonTextStyle: { color: '#616161' },
  leftButtonColor: '#E0E0E0',
  rightButtonText: text('APP_COMMON^BUTTON^OFF'),
});

/**
 * Unlike the question above it has a text for the right button alone, and that text lies in the
 * popup's own group instead of the common one.
 */
const fake_gps_popup = {
  customIcon: 'close_circle',
  iconStyle: { color: '#FF3A36' },
  title: text('POPUP_DATA^fake_gps_popup^title'),
  tltleStyle: { color: '#FF3A36' },
  message: text('POPUP_DATA^fake_gps_popup^message'),
  rightButtonText: text('POPUP_DATA^fake_gps_popup^rightButtonText'),
};

/** Texts, looks and pages of the popups that screens show by name. */
export const POPUP_VIEWS = {
  good_parking_popup,
  helpful_parking_image_popup,
  parking_photo_popup,
  additional_fees_popup,
  kivoplace_popup,
  kivoplace_coupon_popup,
  register_coupon_popup,
  purchase_booster_popup,
  hanhwa_insurance_booster_popup,
  meriz_insurance_booster_popup: { popupTitle: '메리츠 단체 상해보험' },
  kivoter_riding_popup,
  kivoter_riding_fee_popup,
  push_notification_off_popup: {
    marketing_push: askBeforeOff('marketing_push'),
    riding_push: askBeforeOff('riding_push'),
  },
  app_policy_agreement_popup,
  fake_gps_popup,
  no_driver_license_popup,
  no_driver_license_popup_global,
};
