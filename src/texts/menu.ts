/*
 * Prepares the labels for the side menu and its pages as data, with no lookup or navigation of its
 * own. Two helpers shape entries: row adds the title of the page that opens, and saleTag embeds a
 * picture in a title. The sub-menus are lists of sections, each with an object of menus keyed by
 * name, and most sections have a header. serviceMenuText is exported by itself and is also the
 * very object inside SUB_MENU_USER_GUIDE, so both routes show the same rows. Strings are put
 * together at import, so IMAGE_HOST is read once, at that moment.
 */
import { IMAGE_HOST } from '../foundation/settings';
import { t } from './leaf';

/** A small picture behind a menu title. */
const saleTag = (country: string) => {
  // Gets serialised with JSON.stringify below, so it can hold just what JSON can express: a
  // function or an undefined value would silently drop out. The width of 45 is written a second
  // time in the IMAGE attribute, and changing one does not change the other.
  const style = { width: 45, height: 22, resizeMode: 'contain', marginLeft: 16, marginBottom: 16 };
  // The country code goes into the path unchanged: saleTag('kr') points to /tags/kr/sale.png under
  // the host. A slash is added after IMAGE_HOST, so a host ending in one would produce two. In
  // Main_Booster the Korean title takes kr, the English us and the Thai th, so the picture follows
  // the language and not the rider's country.
  const source = { uri: `${IMAGE_HOST}/tags/${country}/sale.png` };
  return `[@IMAGE=45@JSON=${JSON.stringify(style)}~${JSON.stringify(source)}]`;
};

/** A row that opens a page of the same name, unless the page has a name of its own. */
const row = (title: ReturnType<typeof t>, page = title) => ({ title, navigateAction: { title: page } });

/** The rows of the user guide, by menu key. */
export const serviceMenuText = {
  UserGuide_Safe: { title: t('안전수칙', 'Safety Guide', 'คำแนะนำด้านความปลอดภัย') },
  UserGuide_Riding: row(t('이용방법', 'Ride Guide', 'วิธีขับขี่'), t('키보 이용방법', 'How to Ride', 'วิธีการขับขี่')),
  UserGuide_Parking: { title: t('주차방법', 'Parking Guide', 'วิธีจอดรถ') },
  UserGuide_Kivoter: { title: t('키보 소개', 'Vehicles', 'รุ่นรถ') },
  UserGuide_Price: { title: t('요금 및 이용시간', 'Fare and time', 'ค่าบริการและเวลาทำการ') },
  UserGuide_Membership: { title: t('멤버십', 'Membership', 'สมาชิก') },
  UserGuide_Transfer: { title: t('환승 혜택', 'Transfer benefits', 'สิทธิประโยชน์เมื่อต่อรถ') },
  UserGuide_Pause: { title: t('일시잠금 서비스', 'Temporary lock service', 'บริการล็อกชั่วคราว') },
  UserGuide_Insurance: { title: t('키보케어', 'Unlock Fee', 'ค่าปลดล็อก') },
  UserGuide_SafeMode: { title: t('안전모드', 'Safe Mode', 'โหมดปลอดภัย') },
  UserGuide_FAQ: { title: t('자주 묻는 질문', 'FAQ', 'คำถามที่พบบ่อย') },
};

/**
 * Heading, phone hours and lunch break for Korean readers. The two line breaks at the end leave an
 * empty line before the chat hours that centerHours appends, so they must stay although nothing
 * follows them here.
 */
const CALL_HOURS_KO =
  '[@S=15:@W=500~운영시간]\n\n[@S=18:@W=500~전화 : 평일 10:00 - 18:00]\n[@C=#888888~점심시간 12:30~14:00 / 주말·공휴일 휴무]\n\n';
/**
 * Not a translation of the Korean block: the phone opens at 09:30 instead of 10:00, and lunch is
 * 12:00 to 13:00 instead of 12:30 to 14:00. New hours have to be entered in both. It ends with the
 * same two line breaks for the same reason.
 */
const CALL_HOURS_EN =
  '[@S=15:@W=500~Hours]\n\n[@S=18:@W=500~Phone : weekday 09:30 - 18:00]\n[@C=#888888~Lunch break 12:00~13:00 / Off on Weekend/Holiday]\n\n';
/**
 * A complete block that gives chat hours without a phone line, so it has no line breaks at the
 * end. Both hour tables use it, which means Thai readers see the same hours whatever the country.
 * The last line is in two parts because its second half is bold, and the space after the slash
 * belongs to the first part.
 */
const CHAT_TH =
  '[@S=15:@W=500~เวลาทำการ]\n\n[@S=18:@W=500~แชท 1:1 : 09:00 - 18:00]\n[@C=#888888~พักกลางวัน 12:00~13:00 / ][@W=bold@C=#888888~ทุกวัน]';

/**
 * Adds the chat hours to the phone block. A Korean reader gets the phone from 10:00 to 18:00, an
 * empty line, then chat from 09:30 until 03:00 the next day, while the English chat line ends at
 * 18:00. CS_Center uses this table as its title and again for KR and US in county_title.
 */
const centerHours = t(
  `${CALL_HOURS_KO}[@S=18:@W=500~1:1 채팅 : 09:30 - 익일 03:00]\n[@W=bold@C=#888888~연중무휴]`,
  `${CALL_HOURS_EN}[@S=18:@W=500~1:1Chat : 09:30 - 18:00]\n[@C=#888888~Lunch Break 12:00~13:00 / ][@W=bold@C=#888888~Every day]`,
  CHAT_TH,
);
/**
 * Taken for TH in county_title. It leaves out the phone block and starts the chat at 09:00 instead
 * of 09:30, so the Korean and English texts are written out in full and do not follow edits to
 * CALL_HOURS_KO or CALL_HOURS_EN.
 */
const centerHoursThailand = t(
  '[@S=15:@W=500~운영시간]\n\n[@S=18:@W=500~1:1 채팅 : 09:00 - 익일 03:00]\n[@W=bold@C=#888888~연중무휴]',
  '[@S=15:@W=500~Hours]\n\n[@S=18:@W=500~1:1Chat : 09:00 - 18:00]\n[@C=#888888~Lunch Break 12:00~13:00 / ][@W=bold@C=#888888~Every day]',
  CHAT_TH,
);

/**
 * Short label shared by the two result rows of the service centre. Both pass row a second title,
 * because without it the page would take this label too and the two histories could not be told
 * apart by their headings.
 */
const history = t('신고 내역', 'History', 'ประวัติ');
/**
 * One record stands behind both title and menuTitle of MyPage_MyCouponList, so the two cannot
 * drift apart.
 */
const chargeCoupon = t('쿠폰', 'Coupon', 'คูปอง');

/** Labels of the side menu and of the pages below it. The places in the lists are part of each text's address. */
export const APP_MENU = {
  MY_MENU: {
    Login: { title: t('로그인/회원가입', 'Sign Up/In', 'สมัคร/เข้าสู่ระบบ') },
    MyPage: {
      title: t('내 정보', 'My Info', 'ข้อมูลของฉัน'),
      rightButton: { navigateAction: { title: t('설정', 'Setting', 'ตั้งค่า') } },
    },
    Main_Booster: {
      title: t(`키보 부스터 ${saleTag('kr')}`, `Booster ${saleTag('us')}`, `บูสเตอร์ ${saleTag('th')}`),
    },
    InviteFriends: { title: t('친구초대', 'Invite', 'ชวนเพื่อน') },
    AllNoticeList: { title: t('공지/이벤트', 'Notice/Event', 'ประกาศ/กิจกรรม') },
    UserGuide: { title: t('이용 안내', 'Service Guide', 'คู่มือการใช้งาน') },
    Discounts: { title: t('할인혜택', 'Discounts', 'ส่วนลด') },
    ServiceCenter: { title: t('고객센터', 'Customer Center', 'ศูนย์บริการลูกค้า') },
  },
  SUB_MENU_MY_PAGE: [
    {
      sectionHeader: { title: t('프로필', 'Profile', 'โปรไฟล์') },
      menus: {
        MyPage_changeAvatar: { title: t('프로필 사진', 'Image', 'รูปโปรไฟล์') },
        MyPage_changeNickname: { title: t('닉네임', 'Nickname', 'ชื่อเล่น') },
        MyPage_changeMobile: { title: t('전화번호', 'Phone', 'โทรศัพท์') },
      },
    },
    {
      sectionHeader: { title: t('지갑', 'Wallet', 'กระเป๋าเงิน') },
      menus: {
        MyPage_Deposit: { title: t('크레딧', 'Credit', 'เครดิต') },
        MyPage_PayUnpaidAmount: { title: t('미납금', 'Balance Due', 'ยอดค้างชำระ') },
        MyPage_MyCouponList: { title: chargeCoupon, menuTitle: chargeCoupon },
        MyPage_MyCreditCardInfo: { title: t('카드정보', 'Card Info', 'ข้อมูลบัตร') },
        MyPage_changeDriverLicense: { title: t('운전면허', "Driver's License", 'ใบขับขี่') },
        MyPage_changeIdentification: { title: t('본인확인', 'Identification', 'ยืนยันตัวตน') },
      },
    },
    {
      sectionHeader: { title: t('키보 부스터', 'Booster', 'บูสเตอร์') },
      menus: {
        MyPage_BoosterList: row(t('나의 부스터', 'My Booster', 'บูสเตอร์ของฉัน'), t('키보 부스터', 'Booster', 'บูสเตอร์')),
      },
    },
    {
      sectionHeader: { title: t('이용내역', 'History', 'ประวัติ') },
      menus: { MyPage_MyRidingList: row(t('이용내역', 'Ride History', 'ประวัติการขับขี่')) },
    },
  ],
  SUB_MENU_USER_GUIDE: [{ menus: serviceMenuText }],
  SUB_MENU_SERVICE_CENTER: [
    {
      sectionHeader: { title: t('고장 신고', 'Report Malfunction', 'แจ้งรถเสีย') },
      menus: {
        CS_ReportBrokenVehicle: { title: t('키보 고장 신고', 'Report Vehicle', 'แจ้งปัญหารถ') },
        CS_ReportRentProblem: { title: t('대여/반납 신고', 'Report Ride/Return', 'แจ้งปัญหาการขับขี่/คืนรถ') },
        CS_ReportProblemResult: row(history, t('신고/문의 내역', 'Report/Inquiry History', 'ประวัติการแจ้ง/สอบถาม')),
      },
    },
    {
      sectionHeader: { title: t('불법 주차 신고', 'Report Illegal Parking', 'แจ้งจอดผิดกฎ') },
      menus: {
        CS_ReportIllegalPark: { title: t('불법 주차 신고', 'Report Illegal Parking', 'แจ้งจอดผิดกฎ') },
        CS_ReportParkingResult: row(
          history,
          t('불법 주차 신고 내역', 'Illegal Parking Report History', 'ประวัติแจ้งจอดผิดกฎ'),
        ),
      },
    },
    {
      sectionHeader: { title: t('고객센터', 'Customer Service', 'บริการลูกค้า') },
      menus: {
        CS_Center: {
          title: centerHours,
          county_title: { KR: centerHours, US: centerHours, TH: centerHoursThailand },
        },
      },
    },
  ],
  SUB_MENU_SETTING: [
    {
      sectionHeader: { title: t('푸시 알림 설정', 'Push Alarm Setting', 'ตั้งค่าการแจ้งเตือน') },
      menus: {
        MyPage_toggleMarketingPush: {
          title: t(
            '[@S=14:@W=400~마케팅 알림 수신 동의]\n\n[@S=12:@W=200~이벤트와 혜택 소식 받기]',
            '[@S=14:@W=400~Marketing Agreement]\n\n[@S=12:@W=200~Stay updated on Events and Promotions]',
            '[@S=14:@W=400~รับข่าวสารการตลาด]\n\n[@S=12:@W=200~ไม่พลาดกิจกรรมและโปรโมชัน]',
          ),
        },
      },
    },
    {
      sectionHeader: { title: t('약관 및 정책', 'Policy', 'นโยบาย') },
      menus: {
        UserGuide_Web_SvcPolicy: { title: t('서비스 이용약관', 'Terms of Service', 'ข้อกำหนดการใช้บริการ') },
        UserGuide_Web_LocPolicy: row(
          t('위치정보사업자 및 위치기반 서비스 이용약관', 'Terms of LBS', 'ข้อกำหนดบริการตามตำแหน่ง'),
          t('위치기반 서비스 이용약관', 'Terms of LBS', 'ข้อกำหนดบริการตามตำแหน่ง'),
        ),
        UserGuide_Web_PrvPolicy: { title: t('개인정보 처리방침', 'Privacy Policy', 'นโยบายความเป็นส่วนตัว') },
      },
    },
    {
      sectionHeader: { title: t('계정 관리', 'Manage Account', 'จัดการบัญชี') },
      menus: { UserGuide_SignOut: { title: t('회원 탈퇴', 'Deactivate Account', 'ลบบัญชี') } },
    },
    {
      sectionHeader: { title: t('앱 버전', 'App Version', 'เวอร์ชันแอป') },
      menus: { UserGuide_App_Version: { title: t('현재 버전', 'Program Version', 'เวอร์ชันปัจจุบัน') } },
    },
  ],
};
