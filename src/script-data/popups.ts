import { APP_COLOR } from '../foundation/colors';
import type { ScriptRecord, StyleRecord } from '../script/engine/types';

import { byCountry, HAIRLINE, picture, text, webPage } from './vocabulary';

const { GREEN, GREY } = APP_COLOR.KIVOTER;

/** One text per name, at the path of the popup and group that hold it. */
const texts = (popup: string, group: string, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, text(`POPUP_DATA^${popup}^${group}^${name}`)]));

const empty = (names: string[]) => Object.fromEntries(names.map((name) => [name, {}]));

const good_parking_popup = {
  analyticsKey: 'GOOD_PARKING_POPUP',
  popupTitle: { main: text('POPUP_DATA^good_parking_popup^popupTitle') },
  image_base_url: text('POPUP_DATA^good_parking_popup^image_base_url'),
  guide_list: text('POPUP_DATA^good_parking_popup^guide_list'),
};

const helpful_parking_image_popup = {
  analyticsKey: 'HELPFUL_PARKING_IMAGE_POPUP',
  title: texts('helpful_parking_image_popup', 'title', ['helpful_to_find']),
  message: texts('helpful_parking_image_popup', 'message', ['get_echo_point']),
  button: texts('helpful_parking_image_popup', 'button', ['no_good', 'yes_good', 'start_scan', 'start_ride']),
};

const parking_photo_popup = {
  analyticsKey: 'PARKING_PHOTO_POPUP',
  title: texts('parking_photo_popup', 'title', ['riding_finished', 'description', 'button_title']),
};

const FEE_MESSAGES = [
  'withdraw_fee_not_discount_scooter',
  'withdraw_fee_applied_discount',
  'withdraw_fee_not_applied_discount',
  'finish_without_discount',
  'discount_region_popup',
];
const FEE_BUTTONS = ['show_discount_region', 'end_riding', 'keep_riding'];

const additional_fees_popup = {
  analyticsKey: 'ADDITIONAL_FEES_POPUP',
  title: texts('additional_fees_popup', 'title', ['withdraw_fee', 'total_fee', 'discount_region_popup']),
  message: texts('additional_fees_popup', 'message', FEE_MESSAGES),
  messageStyle: empty(FEE_MESSAGES),
  button: texts('additional_fees_popup', 'button', FEE_BUTTONS),
  buttonStyle: empty(FEE_BUTTONS),
};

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

const REGISTERED = ['completed_register_coupon', 'completed_add_deposit'];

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

const AGREE_COLORS = { textColor: '#FFFFFF', backgroundColor: '#0CB950', value: true };

const insuranceTerms = (number: number, title: string, page: string) => ({
  title: `[필수] ${title}`,
  mandatory: true,
  valueKey: `hanhwa_agree_${number}`,
  detail_page: { type: 'html', title, url: webPage(`/webView/${page}.html`) },
});

/** The page of each agreement enables its own button once it has been read. */
const hanhwa_insurance_booster_popup = {
  analyticsKey: 'HANHWA_INSURANCE_BOOSTER_POPUP',
  content_url: webPage('/webView/booster-insurance.html'),
  agree_all: {
    title: '[전체동의] 퍼스널모빌리티 상해보험\n단체상해보험 계약체결 동의(무료)',
    titleStyle: { fontWeight: '600' },
    detail_page: { type: 'expand' },
  },
  agreements: [
    insuranceTerms(1, '소비자 권익보호에 관한 사항', 'cunsumer-rights-protection'),
    insuranceTerms(2, '개인(신용)정보의 수집 이용에 관한 사항', 'use-of-collected-information'),
    insuranceTerms(3, '개인(신용)정보의 조회에 관한 사항', 'personal-information-inquiry'),
    insuranceTerms(4, '개인(신용)정보의 제공에 관한 사항', 'information-provided-by-user'),
    insuranceTerms(5, '단체보험규약 동의', 'insurance-group-agreement'),
  ],
  agree_button: { text: '신청하기' },
  detail_page_buttons: { agree: { text: '동의', ...AGREE_COLORS } },
};

const rideButton = (analyticsKey: string, textPath: string, action: string, look: ScriptRecord, color?: string) => ({
  buttonProps: {
    analyticsKey,
    text: text(textPath),
    ...look,
    textStyle: { fontSize: 16, fontWeight: '700', ...(color && { color }) },
  },
  action,
});

const RIDE_BUTTONS = [
  rideButton(
    'KIVOTER_RIDING_POPUP_RETURN',
    'APP_COMMON^BUTTON^RETURN',
    'CANCEL_RIDING',
    {
      buttonColor: APP_COLOR.appWhite,
      buttonStyle: { borderRadius: 6, borderWidth: 1, borderColor: GREY[700] },
      viewStyle: { marginRight: 12 },
    },
    GREY[700],
  ),
  rideButton('KIVOTER_RIDING_POPUP_START_RIDING', 'RIDING^VEHICLE_CARD^START_RIDING', 'START_RIDING', {
    buttonColor: GREEN[200],
    buttonStyle: { borderRadius: 6 },
  }),
];

const ridingText = (path: string) => text(`POPUP_DATA^kivoter_riding_popup^${path}`);
const APPLY = { title: text('APP_COMMON^BUTTON^APPLY') };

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

interface PolicyItem {
  /** Place in the list of agreement texts. */
  index: number;
  valueKey: string;
  titleStyle?: StyleRecord;
  mandatory?: boolean;
}

/** What a rider of one country agrees to when signing up. The same text may lead to another page in each country. */
function policyAgreement(country: string, items: PolicyItem[]) {
  const path = 'POPUP_DATA^app_policy_agreement_popup';
  return {
    agree_all: {
      title: text(`${path}^agree_all^title`),
      titleStyle: { fontSize: 18, color: GREY[900], fontWeight: '700' },
      viewStyle: {
        height: 48,
        borderBottomWidth: HAIRLINE,
        borderBottomColor: APP_COLOR.normalBorder,
        marginTop: -8,
        marginBottom: 12,
      },
    },
    agreements: items.map(({ index, valueKey, titleStyle, mandatory = true }) => ({
      title: text(`${path}^agreements^${index}^title`),
      titleStyle: { color: GREY[900], ...titleStyle },
      mandatory,
      valueKey,
      detail_page: {
        type: 'html',
        title: text(`${path}^agreements^${index}^detail_page^title`),
        url: text(`${path}^agreements^${index}^detail_page^url^${country}`),
        buttons: { agree: {} },
      },
    })),
    agree_button: { text: text(`${path}^agree_button^text`) },
    detail_page_buttons: {
      deny: {
        text: text(`${path}^detail_page_buttons^deny^text`),
        textColor: '#616161',
        backgroundColor: '#E0E0E0',
        value: false,
      },
      agree: { text: text(`${path}^detail_page_buttons^agree^text`), ...AGREE_COLORS, enable: true },
    },
  };
}

const SERVICE_AND_PRIVACY = [
  { index: 0, valueKey: 'service_policy' },
  { index: 1, valueKey: 'privacy_policy' },
];

const app_policy_agreement_popup = {
  KR: policyAgreement('KR', [
    ...SERVICE_AND_PRIVACY,
    { index: 2, valueKey: 'location_policy', titleStyle: { lineHeight: 22 } },
    { index: 3, valueKey: 'phone_privacy_policy' },
    { index: 4, valueKey: 'marketing_push', mandatory: false },
  ]),
  US: policyAgreement('US', [...SERVICE_AND_PRIVACY, { index: 5, valueKey: 'rental_agreement' }]),
  TH: policyAgreement('TH', SERVICE_AND_PRIVACY),
};

const fake_gps_popup = {
  customIcon: 'close_circle',
  iconStyle: { color: '#FF3A36' },
  title: text('POPUP_DATA^fake_gps_popup^title'),
  tltleStyle: { color: '#FF3A36' },
  message: text('POPUP_DATA^fake_gps_popup^message'),
  rightButtonText: text('POPUP_DATA^fake_gps_popup^rightButtonText'),
};

// All driver-licence boxes share one group of texts, also the ones chosen by country.

const licenseTexts = (path: string, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, text(`POPUP_DATA^no_driver_license_popup^${path}^${name}`)]));

const QUESTION = ['title', 'message', 'leftButtonText', 'rightButtonText'];
const LICENSE_ICON = { customIcon: 'accident' };

const mandatoryLicense = (country: string, icon = {}) => ({
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_MANDATORY',
  ...icon,
  ...licenseTexts(`MANDATORY^${country}`, QUESTION),
});

const encouragedLicense = (country: string, icon = {}) => [
  {
    analyticsKey: 'NO_DRIVER_LICENSE_POPUP_ENCOURAGE_0',
    ...icon,
    ...licenseTexts(`ENCOURAGE^${country}^0`, QUESTION),
    leftButtonKey: 'NEXT_REGISTER',
    rightButtonKey: 'REGISTER',
  },
  {
    analyticsKey: 'NO_DRIVER_LICENSE_POPUP_ENCOURAGE_1',
    ...LICENSE_ICON,
    ...licenseTexts(`ENCOURAGE^${country}^1`, ['message']),
    rightButtonText: text('APP_COMMON^BUTTON^OK'),
  },
];

const youngRider = (button: 'leftButtonText' | 'rightButtonText') => ({
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_DAZAZAR_MANDATORY',
  ...LICENSE_ICON,
  ...licenseTexts('DAZAZAR_MANDATORY^KR', ['message']),
  [button]: text('POPUP_DATA^no_driver_license_popup^DAZAZAR_MANDATORY^KR^leftButtonText'),
});

const LICENSE_BOX = {
  modal: true,
  analyticsKey: 'NO_DRIVER_LICENSE_POPUP_DEFAULT',
  iconStyle: { color: '#C3EDC4' },
  tltleStyle: { fontSize: 25, lineHeight: 32, marginTop: 4, marginBottom: 8 },
  messageStyle: { fontSize: 17 },
  leftButtonTextStyle: { color: '#00A843' },
  leftButtonColor: '#FFFFFF',
  leftButtonStyle: { borderWidth: 1, borderColor: '#00A843' },
  rightButtonColor: '#00A843',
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
  no_driver_license_popup: {
    DEFAULT: LICENSE_BOX,
    MANDATORY: mandatoryLicense('KR', LICENSE_ICON),
    ENCOURAGE: encouragedLicense('KR', LICENSE_ICON),
    DAZAZAR_MANDATORY: youngRider('leftButtonText'),
  },
  no_driver_license_popup_global: {
    DEFAULT: LICENSE_BOX,
    MANDATORY: byCountry({ KR: mandatoryLicense('KR', LICENSE_ICON), US: mandatoryLicense('US') }),
    ENCOURAGE: byCountry({ KR: encouragedLicense('KR', LICENSE_ICON), US: encouragedLicense('US') }),
    DAZAZAR_MANDATORY: youngRider('rightButtonText'),
  },
};
