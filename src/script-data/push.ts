/*
 * Gathers what the app can show for a push message: short notices, message boxes, and the screens
 * or elements opened by a popup key. `LOCAL_PUSH_NOTIFICATION` joins the three tables, and the
 * notices are also exported alone, as the same object. Texts are either paths into the text table
 * or written here in full, with `%s` marking a place for a parameter. Parameters are listed in
 * reading order: the message of `NIGHT_SCOOTER_INFO` has three marks and three values, 10, 200 and
 * the currency word. An edit that moves or removes a mark has to do the same to its list.
 */
import { OUTSIDE_PAGES } from '../foundation/settings';

import { openMenu, picture, run, text } from './vocabulary';

/**
 * Worked out once when the module loads and shared by the notices that use it.
 */
const OK_ICON = picture('/in_app_notification/bell_noti_ok.png');
/**
 * Goes with notices that tell of something refused, ended or out of date.
 */
const ALERT_ICON = picture('/in_app_notification/bell_noti_alert.png');

/**
 * Takes a path and not just a name, so nested notices work as well: `TRANSFER_DISCOUNT^START`
 * reads `PUSH_MESSAGE_DATA^TRANSFER_DISCOUNT^START^pushTitle` and the `message` beside it. It sets
 * no duration; the two notices that want one add it after the spread.
 */
const message = (icon: string, path: string) => ({
  icon,
  pushTitle: text(`PUSH_MESSAGE_DATA^${path}^pushTitle`),
  message: text(`PUSH_MESSAGE_DATA^${path}^message`),
});

/** Short messages that the app shows at its upper edge, by name. */
export const PUSH_MESSAGE_DATA = {
  INVITED_USER: { ...message(OK_ICON, 'INVITED_USER'), duration: 5000 },
  NOT_NEW_USER: { ...message(ALERT_ICON, 'NOT_NEW_USER'), duration: 5000 },
  MARKETING_NOTIFICATION_AGREE: message(OK_ICON, 'MARKETING_NOTIFICATION_AGREE'),
  MARKETING_NOTIFICATION_DISAGREE: message(OK_ICON, 'MARKETING_NOTIFICATION_DISAGREE'),
  TRANSFER_DISCOUNT: {
    START: message(OK_ICON, 'TRANSFER_DISCOUNT^START'),
    END: message(ALERT_ICON, 'TRANSFER_DISCOUNT^END'),
  },
  UPDATE_RECENT_VERSION: {
    icon: ALERT_ICON,
    pushTitle: '최신버젼으로 앱을 업데이트 해주세요',
    message:
      '[@JSON={"lineHeight":28}~해당 기능은 최신 버전부터 이용할 수 있어요]\n' +
      '[@JSON={"textAlign":"right","fontWeight":"800","paddingHorizontal":12,"borderRadius":8,"color":"#0CB950"}~업데이트하기]',
    action: 'APP_FUNCTION',
    actionType: 'OnMessagePushed',
    ...run('AppUpdate'),
  },
  FINISHED_PROMOTION: {
    icon: ALERT_ICON,
    pushTitle: '종료된 혜택입니다',
    message:
      '추가적인 [@C=#00ff00~기업제휴]를 원하시는 기업고객은,\n사내 담당자를 통해 [@C=#00ff00~고객센터]로 문의 부탁드립니다',
    action: 'NONE',
    actionType: 'OnMessagePushed',
  },
};

/**
 * Spread first in the boxes that use it, so a box can still replace one of these members by naming
 * it afterwards. `NIGHT_SCOOTER_INFO` does not use it and sets `modal` alone, which leaves it
 * without vibration and sound.
 */
const attention = { modal: true, vibrate: true, sound: 'notification' };

/** The ride has ended elsewhere: closing the box brings the app up to date. */
const endedElsewhere = {
  rightButtonText: '확인',
  rightButtonFnValue: true,
  rightButtonExternalAction: {
    action: 'DYNAMIC_FUNCTIONS',
    properties: { functionKey: 'UpdateCurrentRiding' },
  },
};

/** Message boxes that a push message opens by name. */
const PUSH_POPUP_DATA = {
  NIGHT_SCOOTER_INFO: {
    modal: true,
    customIcon: 'parking',
    title: '팝업 타이틀 %s',
    titleParams: ['뿅'],
    message:
      '[@S=16@W=bold~할인키보 발견!] [@S=16@W=bold@C=#00A843~ %s 할인]\n' +
      '[@S=13~서비스 지역 내 반납 시 %s %s할인이 적용됩니다!]',
    messageParams: [10, 200, '원'],
    leftButtonText: '닫기',
    leftButtonFnValue: true,
    rightButtonText: '열기',
    rightButtonFnValue: true,
    rightButtonExternalAction: { action: 'NONE', text: '키보 요금 및 이용시간', menuKey: 'UserGuide_Price' },
  },
  END_RIDING_POPUP: {
    ...attention,
    customIcon: 'parking',
    title: '팝업 타이틀 %s',
    titleParams: ['뿅'],
    message: '%s분간 미운행중입니다\n\n종료하시겠습니까?',
    messageParams: [10],
    leftButtonText: '계속운행',
    leftButtonFnValue: true,
    rightButtonText: '운행종료',
    rightButtonFnValue: true,
    rightButtonExternalAction: { action: 'DYNAMIC_FUNCTIONS', properties: { functionKey: 'EndRiding' } },
  },
  QUIT_RIDING_POPUP: {
    ...attention,
    customIcon: 'parking',
    title: '운행종료',
    message: '%s분간 미운행하여 강제종료 처리 되었습니다',
    ...endedElsewhere,
  },
  QUIT_LIFE_POPUP: {
    ...attention,
    customIcon: 'parking',
    title: '에어드레서 종료',
    message: '에어드레서가 종료처리 되었습니다',
    ...endedElsewhere,
  },
  SURVEY_POPUP: {
    ...attention,
    title: '설문조사',
    message: '키보 탑승이 마음에 드셨나요?\n설문조사에 응해주신분들중 %s명을 추첨하여\n%s을 드립니다',
    messageParams: [10, '모바일 상품권'],
    leftButtonText: '참여하지 않아요',
    leftButtonColor: '#E0E0E0',
    leftButtonTextStyle: { color: '#616161' },
    leftButtonFnValue: true,
    rightButtonText: '참여할께요',
    rightButtonFnValue: true,
    rightButtonExternalAction: { action: 'NONE', url: OUTSIDE_PAGES.survey },
  },
  NEW_COUPON_POPUP: {
    ...attention,
    customIcon: 'parking',
    title: '제휴 매장 쿠폰이 도착했어요',
    message: '제휴 매장에서 %s분 동안 쓸 수 있는 쿠폰이에요\n지금 등록하시겠어요?',
    messageParams: [10],
    leftButtonText: '다음에 등록',
    leftButtonFnValue: true,
    rightButtonText: '등록하기',
    rightButtonFnValue: true,
    rightButtonExternalAction: { action: 'APP_FUNCTION', ...run('RegisterCoupon', { code: '000000' }) },
  },
  NOT_REGISTERED_PAYMENT: {
    ...attention,
    title: text('PUSH_POPUP_DATA^NOT_REGISTERED_PAYMENT^title'),
    message: text('PUSH_POPUP_DATA^NOT_REGISTERED_PAYMENT^message'),
    rightButtonText: text('APP_COMMON^BUTTON^OK'),
    rightButtonFnValue: true,
    rightButtonExternalAction: { action: 'APP_FUNCTION', ...openMenu('MyPage_PaymentMethodsManagement') },
  },
};

/**
 * Sends different agreements to one screen, which tells them apart by `popupKey`. The key is in
 * small letters because it has to equal a key of `POPUP_VIEWS`, while the viewer that carries it
 * is named in capitals.
 */
const agreement = (popupKey: string) => ({ Screen: 'CommonAgreementContainer', properties: { popupKey } });

/**
 * A viewer holds either `Element` or `Screen`, and here just those with `Screen` carry properties.
 */
export const LOCAL_PUSH_NOTIFICATION = {
  push_message_datas: PUSH_MESSAGE_DATA,
  push_popup_datas: PUSH_POPUP_DATA,
  /** Screens and popups that an outside action opens by a popup key, always written in capitals. */
  push_popup_viewers: {
    INSURANCE_GUIDE_POPUP: { Element: 'InsuranceGuidePopup' },
    GOOD_PARKING_POPUP: { Element: 'GoodParkingPopupContainer' },
    HANHWA_INSURANCE_BOOSTER_POPUP: agreement('hanhwa_insurance_booster_popup'),
    MERIZ_INSURANCE_BOOSTER_POPUP: agreement('meriz_insurance_booster_popup'),
  },
};
