/*
 * Builds, once while the module loads, a nested constant of Korean, English and Thai texts. Titles
 * taken from the menu and the further guides are reused by reference, so a guide renamed there is
 * renamed here too. The guide titles flow through `pageNames` into
 * `APP_MENU.SUB_MENU_USER_GUIDE[0].menus`, and some of them again into `SPOKEN`. Under `CHANGE`,
 * `UNCLEAR` and `NOT_DONE` have the same keys, so one kind of request finds its text in both,
 * while `UNCONFIRMED` knows only `PAUSE_RIDING` and `END_RIDING`. The menu and common texts must
 * be evaluated before this module, because their properties are read at once.
 */
import { APP_COMMON } from './common';
import { t } from './leaf';
import { APP_MENU, serviceMenuText as GUIDES } from './menu';

/** Guides and offers that have no row in the user guide. */
const FURTHER_GUIDES = {
  UserGuide_Regulation: { title: t('이용 규정', 'Regulations', 'ข้อบังคับ') },
  Promotion_Welfare: { title: t('복지고객 요금제', 'Welfare Fares', 'ค่าบริการสำหรับผู้รับสวัสดิการ') },
  Promotion_Academy: { title: t('대학생 할인', 'Student discount', 'ส่วนลดนักศึกษา') },
};

/** Where a guide's page has no name of its own, it is called like its row. */
const pageNames = Object.fromEntries(
  Object.entries({ ...GUIDES, ...FURTHER_GUIDES }).map(([key, { title }]) => [
    key,
    { title, navigateAction: { title } },
  ]),
);

/**
 * Held in a constant because two keys of `SPOKEN`, `GET_MIDDLE_BANNER` and `ItemCardBanner`, speak
 * the same words: both pictures are called like the notice list's menu row. A new title for that
 * row therefore changes both, and a moved row breaks this line while the module loads, not when a
 * banner is first shown. In the same way `speed_mode_link` takes the title of
 * `UserGuide_SafeMode`, so the key on the left of a `SPOKEN` entry need not resemble the guide
 * that lends its title. Those keys must stay spelled as the document spells them, or the picture
 * finds no name.
 */
const notices = APP_MENU.MY_MENU.AllNoticeList.title;
/**
 * Stands in `SPOKEN` for `Promotion_HE` and `Promotion_SK`, which take this one sentence where the
 * other `Promotion_` keys there take the title of a guide. `Promotion_Academy`, for example, is
 * spoken as "Student discount", the title in `FURTHER_GUIDES`, and its page gets the same words
 * twice from `pageNames`: as `title` and as `navigateAction.title`. Both keys share one object, so
 * giving one of them words of its own means replacing its entry in `SPOKEN`, not editing this
 * text.
 */
const finished = t('종료된 프로모션', 'A promotion that has ended', 'โปรโมชันที่สิ้นสุดแล้ว');

/** Of whatever has no words of its own. */
const CHANGED = {
  UNCLEAR: t(
    '아직 응답이 없어요\n변경됐는지 확인하고 있어요',
    'No answer yet\nChecking whether the change was made',
    'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าเปลี่ยนแปลงแล้วหรือยัง',
  ),
  NOT_DONE: t(
    '변경되지 않았어요\n다시 시도해 주세요',
    'The change was not made\nPlease try again',
    'ยังไม่ได้เปลี่ยนแปลง\nกรุณาลองอีกครั้ง',
  ),
};

/**
 * Texts that no script document has to carry: what the app says of itself, and what screen readers call mere pictures. They
 * stand whichever text table is in force, so a text that only code asks for belongs here. `APP_TEXT` finds them by their
 * path like all others, once the document has no text there.
 */
export const OWN_TEXTS = {
  APP_COMMON: {
    BUTTON: {
      MENU: t('메뉴', 'Menu', 'เมนู'),
      MORE: t('더보기', 'More', 'ดูเพิ่มเติม'),
    },
    MESSAGE: {
      /** Of a press or a question that has failed without a reason. */
      NOT_DONE: t(
        '요청을 처리하지 못했어요\n잠시 후 다시 시도해 주세요',
        'That did not work\nPlease try again in a moment',
        'ดำเนินการไม่สำเร็จ\nกรุณาลองอีกครั้งในอีกสักครู่',
      ),
      LOGIN_ENDED: t('다시 로그인해 주세요', 'Please log in again', 'กรุณาเข้าสู่ระบบอีกครั้ง'),
      NO_MAP: t(
        '이 브라우저에서는 지도를 볼 수 없어요.\n다른 브라우저로 열어 주세요.',
        "This browser can't show the map.\nPlease try another one.",
        'เบราว์เซอร์นี้แสดงแผนที่ไม่ได้\nโปรดลองใช้เบราว์เซอร์อื่น',
      ),
    },
  },
  /** What a rider reads of something that he has asked for, by what it is. */
  CHANGE: {
    /** It got no answer, and the service is still asked about it. */
    UNCLEAR: {
      PAYMENT: t(
        '아직 응답이 없어요\n결제됐는지 확인하고 있어요',
        'No answer yet\nChecking whether your payment went through',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าชำระเงินแล้วหรือยัง',
      ),
      CARD: t(
        '아직 응답이 없어요\n카드가 등록됐는지 확인하고 있어요',
        'No answer yet\nChecking whether your card is registered',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าลงทะเบียนบัตรแล้วหรือยัง',
      ),
      REPORT: t(
        '아직 응답이 없어요\n접수됐는지 확인하고 있어요',
        'No answer yet\nChecking whether your report has arrived',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าได้รับรายงานแล้วหรือยัง',
      ),
      CHANGE: CHANGED.UNCLEAR,
      // Without a login nobody can ask.
      DELETION: t(
        '응답이 없어요\n계정이 삭제됐는지는 다시 로그인하면 알 수 있어요',
        'No answer\nLog in again to see whether your account was deleted',
        'ไม่ได้รับคำตอบ\nเข้าสู่ระบบอีกครั้งเพื่อดูว่าบัญชีถูกลบแล้วหรือยัง',
      ),
      START_RIDING: t(
        '아직 응답이 없어요\n이용이 시작됐는지 확인하고 있어요',
        'No answer yet\nChecking whether your ride has begun',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าเริ่มขับขี่แล้วหรือยัง',
      ),
      PAUSE_RIDING: t(
        '아직 응답이 없어요\n키보가 잠겼는지 확인하고 있어요',
        'No answer yet\nChecking whether the vehicle is locked',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าล็อกรถแล้วหรือยัง',
      ),
      RESUME_RIDING: t(
        '아직 응답이 없어요\n잠금이 해제됐는지 확인하고 있어요',
        'No answer yet\nChecking whether the vehicle is unlocked',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าปลดล็อกรถแล้วหรือยัง',
      ),
      END_RIDING: t(
        '아직 응답이 없어요\n반납됐는지 확인하고 있어요',
        'No answer yet\nChecking whether your ride has ended',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าคืนรถแล้วหรือยัง',
      ),
      CHANGE_SPEED_MODE: CHANGED.UNCLEAR,
    },
    /** The same for a rider who has put the phone away. */
    UNCONFIRMED: {
      PAUSE_RIDING: t(
        '키보가 잠기지 않았을 수 있어요\n잠금이 아직 확인되지 않았으니 앱에서 확인해 주세요',
        'The vehicle may not be locked\nIts lock is not confirmed yet. Please check in the app',
        'รถอาจยังไม่ถูกล็อก\nยังไม่ได้รับการยืนยันการล็อก กรุณาตรวจสอบในแอป',
      ),
      END_RIDING: t(
        '이용이 계속되고 있을 수 있어요\n반납이 아직 확인되지 않았으니 앱에서 확인해 주세요',
        'Your ride may still be going on\nIts end is not confirmed yet. Please check in the app',
        'การขับขี่อาจยังดำเนินอยู่\nยังไม่ได้รับการยืนยันการคืนรถ กรุณาตรวจสอบในแอป',
      ),
    },
    /** It has not happened, and nobody has told why. */
    NOT_DONE: {
      PAYMENT: t('결제된 금액이 없어요', 'Nothing was charged', 'ไม่มีการเรียกเก็บเงิน'),
      CARD: t(
        '카드가 등록되지 않았어요\n다시 시도해 주세요',
        'Your card was not registered\nPlease try again',
        'บัตรยังไม่ได้ลงทะเบียน\nกรุณาลองอีกครั้ง',
      ),
      REPORT: t(
        '접수되지 않았어요\n다시 시도해 주세요',
        'Your report has not arrived\nPlease try again',
        'ยังไม่ได้รับรายงาน\nกรุณาลองอีกครั้ง',
      ),
      CHANGE: CHANGED.NOT_DONE,
      DELETION: t(
        '계정이 삭제되지 않았어요\n다시 시도해 주세요',
        'Your account was not deleted\nPlease try again',
        'บัญชียังไม่ถูกลบ\nกรุณาลองอีกครั้ง',
      ),
      START_RIDING: t(
        '이용이 시작되지 않았어요\n다시 시도해 주세요',
        'Your ride has not begun\nPlease try again',
        'การขับขี่ยังไม่เริ่ม\nกรุณาลองอีกครั้ง',
      ),
      PAUSE_RIDING: t(
        '키보가 잠기지 않았어요\n다시 시도해 주세요',
        'The vehicle is not locked\nPlease try again',
        'ล็อกรถไม่สำเร็จ\nกรุณาลองอีกครั้ง',
      ),
      RESUME_RIDING: t(
        '잠금이 해제되지 않았어요\n다시 시도해 주세요',
        'The vehicle is still locked\nPlease try again',
        'รถยังล็อกอยู่\nกรุณาลองอีกครั้ง',
      ),
      END_RIDING: t(
        '이용이 계속되고 있어요\n다시 반납해 주세요',
        'Your ride goes on\nPlease end it again',
        'การขับขี่ยังดำเนินอยู่\nกรุณาคืนรถอีกครั้ง',
      ),
      CHANGE_SPEED_MODE: CHANGED.NOT_DONE,
    },
  },
  RIDING: {
    /** Nobody has told yet. */
    UNCLEAR: {
      RIDE: t(
        '아직 응답이 없어요\n이용이 계속되고 있는지 확인하고 있어요',
        'No answer yet\nChecking whether your ride goes on',
        'ยังไม่ได้รับคำตอบ\nกำลังตรวจสอบว่าการขับขี่ยังดำเนินอยู่หรือไม่',
      ),
      RECEIPT: t(
        '반납이 완료됐어요\n영수증을 가져오고 있어요',
        'Your ride has ended\nThe receipt is on its way',
        'คืนรถเรียบร้อยแล้ว\nกำลังโหลดใบเสร็จ',
      ),
    },
    COUPON: {
      EMPTY_LIST: t('쿠폰이 없어요', 'No coupon', 'ไม่มีคูปอง'),
    },
    MESSAGE: {
      RIDE_NEEDS_LOGIN: t(
        '이용이 계속되고 있어요\n로그인하면 잠그거나 반납할 수 있어요',
        'Your ride goes on\nLog in to lock or end it',
        'การขับขี่ยังดำเนินอยู่\nเข้าสู่ระบบเพื่อล็อกหรือคืนรถ',
      ),
      PHONE_IS_LOST: t(
        '지금 위치를 찾을 수 없어요\n위치 기능을 켜거나 밖으로 나가 주세요',
        'Your phone cannot find you\nTurn on its location or go outside',
        'โทรศัพท์หาตำแหน่งของคุณไม่พบ\nเปิดตำแหน่งหรือออกไปที่โล่ง',
      ),
      RIDE_OF_ANOTHER: t(
        '이 휴대폰에서 다른 계정의 이용이 계속되고 있어요\n그 계정으로 로그인하면 반납할 수 있어요',
        'A ride of another account goes on\nLog in with that account to end it',
        'การขับขี่ของอีกบัญชีหนึ่งยังดำเนินอยู่\nเข้าสู่ระบบด้วยบัญชีนั้นเพื่อคืนรถ',
      ),
      RECEIPT_IN_HISTORY: t(
        '지난 이용의 영수증은\n이용내역에서 볼 수 있어요',
        'The receipt of your last ride\nis in Ride History',
        'ใบเสร็จของการขับขี่ครั้งก่อน\nอยู่ในประวัติการขับขี่',
      ),
      /** In place of a guide that does not come. */
      TOWING: t(
        '이곳에 세우면 견인될 수 있어요\n다른 사람이 지나갈 수 있게 주차해 주세요',
        'Vehicles may be towed away here\nPlease park where others can pass',
        'รถที่จอดที่นี่อาจถูกลากไป\nกรุณาจอดในที่ที่คนอื่นผ่านได้',
      ),
      PHOTO_IS_LOST: t(
        '주차 사진을 보내지 못했어요\n휴대폰의 저장 공간을 확인해 주세요',
        'Your parking photo was not sent\nPlease check the free space on your phone',
        'ไม่ได้ส่งรูปถ่ายการจอดรถ\nกรุณาตรวจสอบพื้นที่ว่างในโทรศัพท์',
      ),
    },
  },
  CS: {
    BUTTON: { SUBMIT: APP_COMMON.BUTTON.SUBMIT },
  },
  PERMISSION: {
    TITLE: {
      IN_BROWSER: t('브라우저에서 허용해 주세요', 'Allow it in your browser', 'อนุญาตในเบราว์เซอร์ของคุณ'),
    },
    MESSAGE: {
      ONLY_ROUGH: t(
        '설정의 위치 권한에서\n[@W=bold~정확한 위치]를 켜 주세요',
        'Turn on the [@W=bold~precise location]\nin the settings',
        'กรุณาเปิด [@W=bold~ตำแหน่งที่แม่นยำ]\nในการตั้งค่า',
      ),
      IN_BROWSER: t(
        '주소 옆의 아이콘을 눌러 이 페이지에\n[@W=bold~위치와 카메라]를 허용해 주세요.\n허용하면 바로 시작돼요.',
        'Press the icon beside the page address and\nallow [@W=bold~location and camera] for this page.\nKivo continues as soon as you do.',
        'แตะไอคอนข้างที่อยู่ของหน้าเว็บ\nแล้วอนุญาต [@W=bold~ตำแหน่งและกล้อง] สำหรับหน้านี้\nเมื่ออนุญาตแล้ว Kivo จะทำงานต่อทันที',
      ),
    },
  },
  APP_MENU: { SUB_MENU_USER_GUIDE: [{ menus: pageNames }] },
  SCRIPT_TEXT: {
    ItemCard: {
      operatingTypeTags: {
        showNearScooter: { text: t('주변 키보 보기', 'Nearby vehicles', 'ดูรถใกล้เคียง') },
      },
    },
    MessagePopupDatas: {
      blePermission: {
        title: t('블루투스 권한이 필요해요', 'Bluetooth permission is required', 'จำเป็นต้องอนุญาตให้ใช้บลูทูธ'),
        message: t(
          '블루투스로 연결하면\n키보를 빠르게 대여하고 반납할 수 있어요',
          'With bluetooth you can start and return a vehicle quickly',
          'เมื่อเชื่อมต่อบลูทูธ จะเริ่มใช้และคืนรถได้เร็วขึ้น',
        ),
      },
    },
  },
  SERVER_DATA: {
    driver_license: {
      warning_box: {
        message: t(
          '운전면허 없이 전동킥보드를 타는 것은 불법이에요',
          'Riding an e-scooter without a driver license is against the law',
          'การขับขี่สกู๊ตเตอร์ไฟฟ้าโดยไม่มีใบขับขี่ผิดกฎหมาย',
        ),
      },
    },
  },
  /** What a screen reader calls the app's own pictures. */
  PICTURE: {
    MAP: t('지도', 'Map', 'แผนที่'),
    BATTERY: t('배터리', 'Battery', 'แบตเตอรี่'),
    PARKING_PHOTO: t('주차 사진', 'Parking photo', 'รูปการจอด'),
    MY_LOCATION: t('내 위치', 'My location', 'ตำแหน่งของฉัน'),
    PAUSED_LOCATION: t('일시잠금 위치', 'Where you locked it', 'จุดที่คุณล็อกรถไว้'),
    NORTH_UP: t('북쪽이 위로', 'North up', 'ให้ทิศเหนืออยู่ด้านบน'),
    RING: t('벨 울리기', 'Ring', 'ส่งเสียง'),
    FILTER: t('차종 선택', 'Vehicle type', 'ประเภทรถ'),
    all: t('모든 차종', 'All vehicles', 'รถทุกประเภท'),
    sct: t('킥보드', 'Scooters', 'สกู๊ตเตอร์'),
    byc: t('자전거', 'Bikes', 'จักรยาน'),
    PRIMARY_METHOD: t('대표 결제수단', 'Default payment method', 'วิธีการชำระเงินหลัก'),
  },
  /** The same for a document's: by the key that it gives the button, the menu row or the card with the picture. */
  SPOKEN: {
    SUB_MENU_SETTING: APP_MENU.MY_MENU.MyPage.rightButton.navigateAction.title,
    GET_MIDDLE_BANNER: notices,
    ItemCardBanner: notices,
    speed_mode_link: GUIDES.UserGuide_SafeMode.title,
    unlock_fee_link: GUIDES.UserGuide_Price.title,
    Promotion_Membership: GUIDES.UserGuide_Membership.title,
    Promotion_Transfer: GUIDES.UserGuide_Transfer.title,
    Promotion_Academy: FURTHER_GUIDES.Promotion_Academy.title,
    Promotion_Welfare: FURTHER_GUIDES.Promotion_Welfare.title,
    Promotion_HE: finished,
    Promotion_SK: finished,
    RequestAllPermissions: t(
      '키보에 필요한 권한: 위치, 카메라, 블루투스, 저장공간',
      'Kivo needs a few permissions: location, camera, Bluetooth and memory',
      'Kivo ขอสิทธิ์เข้าถึงตำแหน่ง กล้อง บลูทูธ และหน่วยความจำ',
    ),
  },
};
