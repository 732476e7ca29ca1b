/*
 * Holds the local set of server settings: switches, limits, addresses, and the tables for coupons,
 * companies, agreements and Bluetooth. Small builders above the export make the repeated shapes,
 * and the export puts them under the names that readers look up. Some members depend on the build
 * or the country: `service_host` is absent when `LACKS_SERVICE` is true, and `byCountry` receives
 * one value per country. `bluetoothOperations` is called twice, so the general table and the one
 * used after a parking photo are separate objects and can be changed apart.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import {
  IMAGE_HOST,
  KAKAOTALK_LINK,
  LACKS_SERVICE,
  OUTSIDE_PAGES,
  PAGE_HOSTS,
  SERVICE_ADDRESS,
  TWC_BRAND_KEY,
  TWC_LINK,
} from '../foundation/settings';
import type { ExternalAction } from '../script/engine/types';
import { SCOOTER_MODEL_DATAS } from './mapInfo';
import type { MessagePopup } from './types';
import { byCountry, picture, run, text } from './vocabulary';

/**
 * The scanner colours below add two hex digits of opacity to a palette entry: `C0` is 192 of 255,
 * about 75 percent, and `CC` is 204 of 255, or 80 percent. This works just for entries written as
 * `#` with six digits; a colour name or a short form would give an invalid colour.
 */
const { GREEN, GREY, SUB_RED } = APP_COLOR.KIVOTER;

/**
 * One consent line shown when a booster is bought. The optional members are there for the
 * insurances; the purchase policy has neither of them.
 */
interface Agreement {
  /**
   * Begins with a mark in brackets that says whether the consent is required. The mark is plain
   * text, so it has to be changed together with `mandatory`.
   */
  title: string;
  description: string;
  /**
   * A second, differently worded title, which does not carry the mark in brackets.
   */
  agreement_title?: string;
  /**
   * True for the purchase policy and false for both insurances, in line with the marks in their
   * titles.
   */
  mandatory: boolean;
  /**
   * Opens the details of the agreement. Its `popupKey` must be a key of `POPUP_VIEWS`, since it is
   * a plain string that the compiler does not compare with that table.
   */
  externalAction?: ExternalAction;
}

/**
 * The type checks the members of each entry but accepts any string as a key, so a misspelt key in
 * a lookup compiles and gives `undefined`. The insurances' viewers differ on purpose-built
 * options: the first sets `withoutGesture` and closes at the right, the second leaves the option
 * out and closes at the left.
 */
const BOOSTER_AGREEMENTS: Record<string, Agreement> = {
  purchasing_policy: {
    title: '[필수] 부스터 구매 약관에 동의합니다',
    description: '구매 후 7일이 지나거나, 1회 이상 사용시 환불 불가합니다',
    mandatory: true,
  },
  hanhwa_insurance: {
    title: '[선택] A손해보험 단체상해보험 무료 가입',
    description: '선택 사항이며, 추가 보험료는 없어요',
    agreement_title: '퍼스널모빌리티 상해보험 가입',
    mandatory: false,
    externalAction: {
      action: 'TITLE_POPUP_VIEWER',
      properties: {
        title: 'A손해보험 단체 상해보험',
        withoutGesture: true,
        popupKey: 'hanhwa_insurance_booster_popup',
        closeButton: 'right',
      },
    },
  },
  meriz_insurance: {
    title: '[선택] B손해보험 단체상해보험 무료 가입',
    description: '선택 사항이며, 추가 보험료는 없어요',
    agreement_title: 'B손해보험 모빌리티 보험 가입',
    mandatory: false,
    externalAction: {
      action: 'TITLE_POPUP_VIEWER',
      properties: {
        title: 'B손해보험 단체 상해보험',
        popupKey: 'meriz_insurance_booster_popup',
        closeButton: 'left',
      },
    },
  },
};

/**
 * Each group has one text for the products on sale and one for those already bought: `title` gives
 * `BOOSTER_LIST_DATA^title^products` and `BOOSTER_LIST_DATA^title^purchased`.
 */
const boosterTexts = (group: string) => ({
  products: text(`BOOSTER_LIST_DATA^${group}^products`),
  purchased: text(`BOOSTER_LIST_DATA^${group}^purchased`),
});

/**
 * Each key here is repeated as the argument, because the argument becomes part of the text path.
 * Renaming the key alone leaves the path as it was.
 */
const BOOSTER_LIST_DATA = {
  title: boosterTexts('title'),
  no_items: boosterTexts('no_items'),
  user_info: boosterTexts('user_info'),
};

/**
 * The third argument is stored as `text` but called `color`, as `text` is already the imported
 * function. Without an icon the key is left out, so most cards have three members and the
 * `kivo-station` cards have four. The arguments are three strings in a row, which the compiler
 * cannot tell apart if they are swapped.
 */
const card = (background: string, border: string, color: string, icon?: string) => ({
  background,
  border,
  text: color,
  ...(icon && { icon }),
});

/** How a coupon card looks, by the kind of coupon. */
const COUPON_INFOS = {
  business: {
    normal: card('#00C6DE', '#FFFFFF', '#FFFFFF'),
    expired: card('#CFEEF2', '#FFFFFF', '#FFFFFF'),
    title: '기업제휴',
  },
  default: { normal: card('#4487F3', '#FFFFFF', '#FFFFFF'), expired: card('#8FB7F8', '#FFFFFF', '#FFFFFF') },
  event: {
    normal: card('#8147D8', '#FFFFFF', '#FFFFFF'),
    expired: card('#DED2F1', '#FFFFFF', '#FFFFFF'),
    title: '이벤트',
  },
  'kivo-station': {
    normal: card('#009F12', '#FFFFFF', '#FFFFFF', 'KIVO_STATION'),
    expired: card('#ACD2B0', '#FFFFFF', '#FFFFFF', 'KIVO_STATION'),
    title: '멤버쉽',
  },
  gift: {
    normal: card('#FFA000', '#040404', '#040404'),
    expired: card('#FFDEA7', '#ADADAD', '#ADADAD'),
    title: '선물쿠폰',
  },
  invite: {
    normal: card('#FFDD25', '#040404', '#040404'),
    expired: card('#FFF09D', '#ADADAD', '#ADADAD'),
    title: '초대쿠폰',
  },
  membership_gold: {
    normal: card('#006E0C', '#FFB600', '#FFB600'),
    expired: card('#87AB8B', '#F9D884', '#F9D884'),
    title: '멤버쉽',
  },
  membership_vip: {
    normal: card('#00D137', '#FFFFFF', '#FFFFFF'),
    expired: card('#BEEACA', '#FFFFFF', '#FFFFFF'),
    title: '멤버쉽',
  },
  membership_vvip: {
    normal: card('#009F12', '#FFFFFF', '#FFFFFF'),
    expired: card('#ACD2B0', '#FFFFFF', '#FFFFFF'),
    title: '멤버쉽',
  },
  welcome: {
    normal: card('#4487F3', '#FFFFFF', '#FFFFFF'),
    expired: card('#CADCF9', '#FFFFFF', '#FFFFFF'),
    title: '웰컴쿠폰',
  },
};

/**
 * The country is a step in the path: `KR` gives `SERVER_DATA^company_info^KR^title`. In the export
 * the Korean pair is also spread at the top of `company_info`, so a reader that names no country
 * still finds a title and a description.
 */
const companyTexts = (country: string) => ({
  title: text(`SERVER_DATA^company_info^${country}^title`),
  description: text(`SERVER_DATA^company_info^${country}^description`),
});
/**
 * Adds the two style objects that the top-level pair does not have. They are made anew for each
 * country, so styling one leaves the others alone.
 */
const companyOf = (country: string) => ({ ...companyTexts(country), titleStyle: {}, descriptionStyle: {} });

/** Whether an operation goes over Bluetooth first, and for how many milliseconds it tries. */
const bluetoothOperations = () => ({
  START_RIDING: { use_ble: true, timeout: 5000 },
  END_RIDING: { use_ble: true, timeout: 5000 },
  PAUSE_RIDING: { use_ble: false, timeout: 5000 },
  RESUME_RIDING: { use_ble: false, timeout: 5000 },
});

/**
 * The type drops `buttons` from what a message popup normally holds, so this notice can consist of
 * a picture alone while its other members are still checked. It is handed over as `datas` in the
 * arguments of `ShowScriptMessagePopup`, which are spread next to `doing`; that switch is false
 * here.
 */
const maintenanceNotice: Omit<MessagePopup['datas'], 'buttons'> = {
  image: {
    source: { uri: picture('/default/maintenance.png') },
    style: { width: 400, height: 440, marginTop: -24, marginBottom: 0 },
  },
};

/**
 * Korea and the United States share this one object, so a change made to it in place reaches both.
 * Thailand has its own record with `show` set to false and no `onClose`.
 */
const showGuide = { show: true, onClose: run('CheckSafeModeTooltip') };

/** Switches, limits and small tables that the operator can change without a new release of the app. */
export const LOCAL_SERVER_INFO = {
  app_store_url: OUTSIDE_PAGES.appStore,
  server_maintenance: {
    doing: false,
    ...run('ShowScriptMessagePopup', {
      style: { overflow: 'hidden' },
      messagePopupData: { scriptKey: 'MessagePopup_Hor_Buttons', datas: maintenanceNotice },
      messagePopupDataKey: 'server_maintenance',
    }),
  },
  battery_info: {
    km_per_max: 30,
    not_recommand_level: 20,
    color_level: {
      HIGH: 30,
      MID: 10,
      LEVEL_4: { value: 85, color: '#66D1FF' },
      LEVEL_3: { value: 50, color: '#66D1FF' },
      LEVEL_2: { value: 30, color: '#66D1FF' },
      LEVEL_1: { value: 0, color: '#D8FF99' },
    },
  },
  qrscanner_info: {
    maskStyle: {
      maskWithRatio: 0.6,
      imageSizeRatio: 5,
      fillColor: `${GREY[1200]}C0`,
      scanLineColor: SUB_RED,
      comletedLineColor: `${GREEN[200]}CC`,
    },
    animationStyle: { loopDelay: 100, scanSpeed: 1000 },
    imageInfo: { style: { opacity: 0.5 } },
  },
  booster_info: { agreements: BOOSTER_AGREEMENTS, list_data: BOOSTER_LIST_DATA },
  batteryOptimizeDisableCheckDay: 7,
  check_end_riding: false,
  check_parking_photo: true,
  check_parking_photo_delay_in_minute: 300,
  check_section_amount_anytime: true,
  check_section_amount_zero: false,
  towaway_zone: {
    popup_title: text('SERVER_DATA^towaway_zone^popup_title'),
    check_type: 'storage',
    isReadTowawayZone: true,
  },
  coupon_infos: COUPON_INFOS,
  company_info: { ...companyTexts('KR'), KR: companyOf('KR'), US: companyOf('US'), TH: companyOf('TH') },
  driver_license: {
    default_check_level: 3,
    no_license_speed_limit: 17,
    warning_box: {
      boxStyle: { backgroundColor: '#F5F5F5', marginTop: 16, padding: 12 },
      icon: {},
      iconStyle: { marginRight: 6, color: '#E53935' },
      title: '',
      titleStyle: {},
      message: text('SERVER_DATA^driver_license^warning_box^message'),
      messageStyle: { color: '#757575', paddingRight: 2, fontWeight: '700' },
    },
  },
  image_base_url: IMAGE_HOST,
  kakaotalk_link: KAKAOTALK_LINK,
  page_hosts: PAGE_HOSTS,
  ...(!LACKS_SERVICE && { service_host: SERVICE_ADDRESS }),
  minimum_version: { android: '2.000', ios: '2.000' },
  notification_center: {
    timer_duration: 4000,
    default_banner: {
      action: 'NONE',
      text: text('SERVER_DATA^notification_center^default_banner^text'),
      menuKey: 'UserGuide_Price',
    },
  },
  recent_version: { android: '1.86', ios: '1.86' },
  riding_log: {
    logging_delay: 120,
    RIDING: { accumulate_period_in_sec: 5, update_period_in_sec: 60 },
    PAUSE: { accumulate_period_in_sec: 5, update_period_in_sec: 60 },
    failed_riding_only: true,
    update_position_duration: 10,
  },
  scooter_model_datas: SCOOTER_MODEL_DATAS,
  twc_brand_key: TWC_BRAND_KEY,
  twc_link: TWC_LINK,
  ble_connect: {
    ...bluetoothOperations(),
    after_taking_parking_photo: { use: false, ...bluetoothOperations() },
    timeout: 5000,
    show_ble_icon: false,
  },
  broken_part_keys: byCountry({
    KR: [10, 3, 4, 1, 13, 2, 11, 12, 18],
    US: [10, 3, 4, 1, 13, 2, 11, 12],
    TH: [10, 3, 4, 1, 13, 2, 11, 12],
  }),
  show_riding_guide: byCountry<object>({
    KR: showGuide,
    US: showGuide,
    TH: { show: false, image: { width: 393, height: 560, source: { uri: '' } } },
  }),
  /** Only the backend knows the identity vendor's values; the members stay for the shape of the document. */
  onfido_verify: { apiToken: '', workflowId: '' },
};
