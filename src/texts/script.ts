/*
 * Defines the texts of single screens and cards as small tables and joins them, with two imported
 * ones, into one tree under SCRIPT_TEXT. A text is found by its path, for example
 * SCRIPT_TEXT.OperatingButtons.EndRiding.text, so renaming a key or moving an array entry changes
 * an address. Most leaves come from t in the order Korean, English, Thai, and t also picks layout
 * values, image sizes and image sources per language. Some records are reused under several keys
 * as the same object, so writing to one of them changes it everywhere it appears.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import { IMAGE_HOST } from '../foundation/settings';
import { same, t } from './leaf';
import { MESSAGE_POPUP_DATAS } from './messagePopups';
import { PAYMENT_METHODS_MANAGEMENT } from './payments';

/**
 * Highlights words in the ride mode and fee type hints of ITEM_CARD. A sentence can hold several
 * spans, and each repeats the colour because a span ends at its bracket.
 */
const GREEN_100 = APP_COLOR.KIVOTER.GREEN[100];
/**
 * Serves two tables: the eco point wording in PROFILE, in all three languages, and the name of the
 * return button in the Korean DESCRIPTION_1 of the waiting popup.
 */
const GREEN_200 = APP_COLOR.KIVOTER.GREEN[200];

/**
 * Wraps the three wordings in a fresh object with the single field text. Being an object, it can
 * be spread beside other fields, as in { ...text(…), navigateAction }. Use t directly where the
 * field has another name, such as title.
 */
const text = (ko: string, en: string, th: string) => ({ text: t(ko, en, th) });

/** Each table has one member, named like the script that it belongs to. */
export const BANNERS = {
  Banners: {
    BannerScrollView: {
      initialBanner: text('키보 요금 및 이용시간', 'Fare and time', 'ค่าบริการและเวลาทำการ'),
    },
  },
};

/**
 * Kept as a record of its own so that it can be spread next to the label in both transferScooter
 * tags. The spread is shallow: both tags hold the same navigateAction object. Its title is worded
 * apart from the tag, 키보 환승 against 환승 혜택.
 */
const transferPage = { navigateAction: { title: t('키보 환승', 'Transfer', 'ต่อรถ') } };

/**
 * The two tag groups share key names but not wording, so the group must be chosen first:
 * feeForRiding is a fixed label in operatingTypeTags and a bare %s in notOperatingTypeTags, while
 * kivoterCare is the other way round. appliedCoupon brings its own minus sign, so 500 becomes -500
 * and the value must be passed without one.
 */
export const ITEM_CARD = {
  ItemCard: {
    operatingTypeTags: {
      feeForMinutes: text('시간 요금', 'Time Charge', 'คิดตามเวลา'),
      feeForDistance: text('거리우선 요금', 'Distance Charge', 'คิดตามระยะทาง'),
      feeForRiding: text('이용요금', 'Riding Fee', 'ค่าบริการ'),
      isLateNight: text('심야', 'LateNight', 'กลางคืน'),
      kivoterCare: { text: same('%s') },
      unlockFee: text('잠금해제', 'unlockFee', 'ค่าปลดล็อก'),
      discountScooter: text('#할인키보', '#Discounted', '#มีส่วนลด'),
      appliedCoupon: { text: same('-%s') },
      applyCoupon: text('쿠폰', 'Coupon', 'คูปอง'),
      transferScooter: { ...text('환승 혜택', 'Transfer Benefit', 'ส่วนลดต่อรถ'), ...transferPage },
    },
    notOperatingTypeTags: {
      defaultTag: text('불러오는 중...', 'Searching...', 'กำลังค้นหา...'),
      kivoterCare: text('키보케어', '#Unlock Fee', '#ค่าปลดล็อก'),
      odometerScooter: text('#거리우선요금', 'Distance Charge', 'คิดตามระยะทาง'),
      feeForRiding: { text: same('%s') },
      discountScooter: text('할인키보', 'Discounted', 'มีส่วนลด'),
      transferScooter: { ...text('환승 혜택', 'Transfer Benefit', 'ส่วนลดต่อรถ'), ...transferPage },
      isLateNight: { text: same('심야') },
    },
    buttonScripts: {
      RingScooter: text('벨 울리기', 'Ring', 'ส่งเสียง'),
      ReportLocationItem: text('신고하기', 'Report', 'รายงาน'),
    },
    RidingFeeSelectView: {
      riding_speed_mode: {
        tooltip: {
          message: t(
            `킥보드는 최고속도가 [@C=${GREEN_100}~13km/h]로 바뀌고\n전기자전거는 [@C=${GREEN_100}~천천히] 가속돼요.`,
            `E-scooter's max speed is changed to [@C=${GREEN_100}~13km/h].\nE-bike accelerates [@C=${GREEN_100}~slowly].`,
            `สกู๊ตเตอร์จะจำกัดความเร็วที่ [@C=${GREEN_100}~13 กม./ชม.]\nจักรยานไฟฟ้าจะเร่ง[@C=${GREEN_100}~ช้าลง]`,
          ),
        },
        coachmarks: { text: same(`처음이라면 [@C=${GREEN_100}~안전모드]로\n천천히 타보세요`) },
      },
      riding_fee_type: {
        coachmarks: {
          text: same(`나에게 맞는\n[@C=${GREEN_100}~요금제]를 골라보세요`),
          tip: same(
            `안전모드가 [@C=${GREEN_100}~ON]인 상태에서는\n[@C=${GREEN_100}~거리우선 요금제]가 [@C=${GREEN_100}~유리]할수 있어요`,
          ),
        },
      },
    },
  },
};

/**
 * Both labels have a plain first line and a marked second line. The break stands outside the
 * bracket, so S=18 and W=bold leave the first line alone.
 */
export const MAIN_BUTTONS = {
  MainButtons: {
    MapButton: text(
      '주차구역 확인하고\n[@S=18@W=bold~키보 찾기]',
      'Check on Map\n[@S=18@W=bold~Find]',
      'ดูบนแผนที่\n[@S=18@W=bold~ค้นหารถ]',
    ),
    QRCameraView: text(
      'QR 스캔하고\n[@S=18@W=bold~대여하기]',
      'QR Scan\n[@S=18@W=bold~Ride]',
      'สแกน QR\n[@S=18@W=bold~ขับขี่]',
    ),
  },
};

/**
 * CloseMapViewer has the same wording in OPERATING_BUTTONS but is a separate record, so a new
 * label has to be entered in both.
 */
export const MAP_BUTTONS = {
  MapButtons: {
    CloseMapViewer: text('지도닫기', 'Close Map', 'ปิดแผนที่'),
    ShowQRScanView: text('대여하기', 'Ride', 'ขับขี่'),
  },
};

/**
 * Shared by PROFILE and RIDING_PROFILE as one object. The tables take it in by shorthand, so this
 * constant's name is also the key in the address and renaming it moves the text. The Korean adds
 * 님이 right after %s, so the name goes in bare: ABC gives ABC님이.
 */
const loggedInUserProfileText = text('%s님이\n지구를 아껴준 시간 🌱', "%s\nLet's save the earth", '%s\nมาช่วยโลกกันเถอะ');

/**
 * The greeting depends on login: loggedInUserProfileText needs a name for its %s, while
 * loggedOutUserScript has no placeholder and can be shown as it is.
 */
export const PROFILE = {
  Profile: {
    loggedInUserProfileText,
    loggedOutUserScript: text('로그인하고\n키보 타기 🛴', 'Log in\nto ride 🛴', 'เข้าสู่ระบบ\nเพื่อขับขี่ 🛴'),
    Coupon: text('쿠폰', 'Coupon', 'คูปอง'),
    Start: text('시작하기', 'Start', 'เริ่ม'),
    CheckLoginUser: text(
      `로그인하고 [@C=${GREEN_200}~에코포인트]를 모아보세요`,
      `Log in and collect [@C=${GREEN_200}~eco point]`,
      `เข้าสู่ระบบเพื่อสะสม[@C=${GREEN_200}~คะแนนอีโค]`,
    ),
  },
};

/**
 * The Korean DESCRIPTION_1 in WAITING_MESSAGE_POPUP_DATAS quotes the label of EndRiding, 반납하기, as
 * the button that was pressed. Change the two together, or the popup names a button the rider
 * never saw.
 */
export const OPERATING_BUTTONS = {
  OperatingButtons: {
    CloseMapViewer: text('지도닫기', 'Close Map', 'ปิดแผนที่'),
    EndRiding: text('반납하기', 'End', 'คืนรถ'),
    ShowMapViewer: text('지도보기', 'Open Map', 'เปิดแผนที่'),
    KeepRiding: text('계속 타기', 'Continue', 'ขับขี่ต่อ'),
    EndRidingWithPhoto: text('주차 사진 찍고 반납하기', 'Take parking picture and end the trip', 'ถ่ายรูปการจอดแล้วคืนรถ'),
  },
};

/**
 * The chat, call and insurance labels match those under CS.BUTTON in the service texts word for
 * word but are not linked to them, so a change here leaves the report screens as they were.
 */
export const RIDING_CS_BUTTONS = {
  RidingCSButtons: {
    CallCSCenter: text('전화문의', 'Call', 'โทร'),
    ShowChatScreen: text('1:1 채팅', '1:1 Chat', 'แชท 1:1'),
    ContactByLine: text('LINE으로 문의하기', 'Contact us on LINE', 'ติดต่อทาง LINE'),
    ContactByEmail: text('문의하기', 'Contact Us', 'ติดต่อเรา'),
    ShowInsuranceGuidePopup: text('보험문의', 'Insurance Inquiry', 'สอบถามเรื่องประกัน'),
  },
};

/**
 * UserGuide has the same Korean as RIDING.VEHICLE_CARD.RIDING_GUIDE_TITLE but other English and
 * Thai wording, so the two cannot be merged by comparing the Korean alone.
 */
export const SUB_BUTTONS = {
  SubButtons: {
    UserGuide: text('이용 안내', 'Service Guide', 'คู่มือการใช้งาน'),
    ServiceCenter: text('고객센터', 'Customer Center', 'ศูนย์บริการลูกค้า'),
  },
};

/**
 * Joins the button label with the title for the page it opens. Only the Korean tells them apart,
 * adding 안내 to the title.
 */
const towGuide = {
  ...text('견인구역', 'Tow Away Zone', 'เขตลากรถ'),
  navigateAction: { title: t('견인구역 안내', 'Tow Away Zone', 'เขตลากรถ') },
};

/**
 * Both tow guide keys point to the one towGuide object, so giving either its own wording takes a
 * separate record. The parking and accident entries hold only text; reading navigateAction on them
 * gives undefined.
 */
export const RIDING_GUIDE_BUTTONS = {
  RidingGuideButtons: {
    HiddenPage_ParkingGuide: text('주차방법', 'Parking Guide', 'วิธีจอดรถ'),
    HiddenPage_AccidentGuide: text('사고 대처방법', 'Accident Guide', 'เมื่อเกิดอุบัติเหตุ'),
    UserGuide_TowGuide: towGuide,
    UserGuide_TowGuide_WOS: towGuide,
  },
};

/** The transfer card lays title and remaining time side by side in Korean, one above the other elsewhere. */
export const TRANSFER_INFO_CARD = {
  TransferInfoCard: {
    viewStyle: { flexDirection: t('row', 'column', 'column'), paddingHorizontal: t(0, 8, 8) },
    Title: {
      ...text('환승 시 키보케어 무료', 'Free Kivo Care for Transfer', 'ปลดล็อกฟรีเมื่อต่อรถ'),
      alignSelf: t('center', 'flex-start', 'flex-start'),
    },
    RemainTime: {
      alignSelf: t('center', 'flex-end', 'flex-end'),
      ...text('남은 시간:', 'Remaining:', 'เหลือเวลา:'),
    },
  },
};

/**
 * Carries just the greeting and the coupon label, so the other PROFILE keys, such as Start, are
 * not found under RidingProfile. Coupon is a second record here, unlike the shared greeting.
 */
export const RIDING_PROFILE = {
  RidingProfile: { loggedInUserProfileText, Coupon: text('쿠폰', 'Coupon', 'คูปอง') },
};

/** The permission script carries these records themselves, so a downloaded text table does not change them. */
export const REQUEST_ALL_PERMISSIONS = {
  RequestAllPermissions: {
    messagePopupData: {
      title: t('앱 권한을 설정해 주세요', 'Need to set up App permissions', 'กรุณาตั้งค่าสิทธิ์ของแอป'),
      message: t(
        `위치, 카메라, 블루투스, 저장공간\n권한이 [@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~꼭 필요해요]`,
        `App permissions of location, camera, bluetooth\nand memory are [@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~necessary]`,
        `[@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~จำเป็นต้องอนุญาต] ตำแหน่ง กล้อง\nบลูทูธ และหน่วยความจำ`,
      ),
      buttons: {
        close: t('닫기', 'Close', 'ปิด'),
        go_setting: t('설정하러가기', 'Go to Setting', 'ไปที่การตั้งค่า'),
      },
    },
    agree: t('동의하기', 'Agree', 'เห็นด้วย'),
    image: {
      size: t({ width: 1060, height: 1644 }, { width: 1060, height: 1792 }, { width: 1060, height: 1746 }),
      source: t(
        `${IMAGE_HOST}/default/ko/permissions_ble.png`,
        `${IMAGE_HOST}/default/en/permissions_ble.png`,
        `${IMAGE_HOST}/default/th/permissions_ble.png`,
      ),
    },
  },
};

/** Shown one after the other while a ride is being ended. */
export const WAITING_MESSAGE_POPUP_DATAS = {
  WaitingMessagePopupDatas: {
    EndRiding: {
      banners: {
        DESCRIPTION_1: t(
          `요금은 [@C=${GREEN_200}~반납하기]를 누른 시점으로\n계산돼요 👍`,
          "Don't worry \n The ride fee is already calculated 👍",
          'ไม่ต้องกังวล \n คำนวณค่าบริการเรียบร้อยแล้ว 👍',
        ),
        DESCRIPTION_2: t('키보를 잠그고 있어요 🔓', 'Locking the vehicle now 🔓', 'กำลังล็อกรถ 🔓'),
        DESCRIPTION_3: t('탑승이 끝나면 사진을 찍어 주세요 📷', 'Take a picture after riding 📷', 'ถ่ายรูปหลังขับขี่ 📷'),
        DESCRIPTION_4: t('에코포인트를 모으고 있어요 🍀', 'Collecting eco point 🍀', 'กำลังสะสมคะแนนอีโค 🍀'),
        DESCRIPTION_5: t('거의 다 됐어요...', 'Almost done...', 'ใกล้เสร็จแล้ว...'),
        DESCRIPTION_6: t('좋은 하루 보내세요 ☺️', 'Have a nice day ☺️', 'ขอให้เป็นวันที่ดี ☺️'),
      },
    },
  },
};

/**
 * No language adds a currency to %s, so the amount must bring its own: 100원 gives 분당 100원의 요금이 in
 * Korean. This differs from the return fee text in RIDING, whose Korean already has 원 after the
 * number.
 */
export const TOWAWAY_ZONE_POPUP = {
  TowawayZonePopup: {
    description_text: t(
      '키보는 일시잠금 상태로 전환되며\n분당 %s의 요금이 발생됩니다',
      'Temporary lock is %s per minute',
      'การล็อกชั่วคราวมีค่าบริการนาทีละ %s',
    ),
  },
};

/**
 * One object for the four form views below, so a change to its title reaches all of them; a form
 * that needs another label must get its own record. The shorthand makes this name the key in each
 * view.
 */
const submitButton = { title: t('확인', 'OK', 'ตกลง') };

/** The places in `datas` are part of each text's address. */
export const FORM_FIELDS = {
  FormFields: {
    PhoneInputView: {
      mainTitle: t('휴대폰 번호를 입력해 주세요', 'Enter your phone number', 'กรอกหมายเลขโทรศัพท์'),
      formField: { datas: [{ title: t('휴대폰 번호', 'Phone Number', 'หมายเลขโทรศัพท์') }] },
      submitButton,
    },
    EmailInputView: {
      mainTitle: t('이메일을 입력해 주세요', 'Enter your mail-address', 'กรอกอีเมล'),
      formField: { datas: [{ title: t('이메일', 'mail-address', 'อีเมล'), placeholder: t('이메일', 'email', 'อีเมล') }] },
      changeEmail: {
        description: t(
          '가입할 때 인증한 이메일로 인증번호를 보내드려요. 본인의 이메일이 아니라면 아래에서 새 이메일을 입력하고 가입해 주세요.',
          "When you sign up, the vertification number will be sent to the authenticated email.\nIf it's not your email address, tap the new email address below and sign up.",
          'ระบบจะส่งรหัสไปที่อีเมลที่ยืนยันไว้ตอนสมัคร หากไม่ใช่อีเมลของตนเอง กรุณากดด้านล่างเพื่อกรอกอีเมลใหม่และสมัคร',
        ),
        newEmail: t('새 이메일 입력하기', 'Enter a new email address', 'กรอกอีเมลใหม่'),
      },
      submitButton,
    },
    PersonalInputView: {
      mainTitle: t(
        '본인인증 정보를 입력해 주세요',
        'Please Enter Verification Information',
        'กรุณากรอกข้อมูล\nเพื่อยืนยันตัวตน',
      ),
      formField: {
        viewStyle: { padding: 8 },
        datas: [
          {
            title: t('통신사', 'Carrier', 'เครือข่าย'),
            placeholder: t('통신사 선택', 'Select Carrier', 'เลือกเครือข่าย'),
            valueSelector: { title: t('통신사 선택', 'Select Carrier', 'เลือกเครือข่าย') },
          },
          { title: t('이름', 'Name', 'ชื่อ') },
          { title: t('주민등록번호', 'SSN Number', 'เลขประจำตัวประชาชน') },
        ],
      },
      submitButton,
    },
    DriverLicenseEditor: {
      mainTitle: t('운전면허 정보를 입력해 주세요', "Please Enter Driver's License", 'กรุณากรอกข้อมูลใบขับขี่'),
      formField: {
        viewStyle: { padding: 8 },
        datas: [
          { title: t('이름', 'Name', 'ชื่อ'), placeholder: t('이름', 'Full Name', 'ชื่อและนามสกุล') },
          { title: t('면허번호', "Driver's License Number", 'เลขที่ใบขับขี่'), placeholder: t('번호', 'No', 'เลขที่') },
          { title: t('생년월일', 'Birth Date', 'วันเกิด') },
          { title: t('유효기간', 'Expiration Date', 'วันหมดอายุ') },
          { title: t('국가', 'Country', 'ประเทศ') },
          {
            title: t('주', 'State', 'รัฐ'),
            placeholder: t('선택', 'Select', 'เลือก'),
            valueSelector: { title: t('주 선택', 'Select State', 'เลือกรัฐ') },
          },
        ],
      },
      submitButton,
    },
  },
};

/**
 * Keys count exactly as spelled, LigntOn included, because they are part of the address. RingBell
 * and ItemCard's RingScooter agree in Korean and Thai but differ in English, Bell against Ring.
 */
export const SCOOTER_OPERATION_BUTTONS = {
  ScooterOperationButtons: {
    Accelerator: text('가속 레버 켜기', 'Accelerator On', 'เปิดคันเร่ง'),
    RingBell: text('벨 울리기', 'Bell', 'ส่งเสียง'),
    LigntOn: text('라이트 켜기', 'Light On', 'เปิดไฟ'),
  },
};

/**
 * A new table is reachable under SCRIPT_TEXT only once it is spread here. The spreads put all
 * members on one level, and if two tables use the same member name the later one replaces the
 * earlier whole, without merging. The imported payment table comes last and so would win over any
 * other. The copy is shallow: the nested records are the very objects of the tables above.
 */
export const _SCRIPT_TEXT = {
  SCRIPT_TEXT: {
    ...BANNERS,
    ...ITEM_CARD,
    ...MAIN_BUTTONS,
    ...MAP_BUTTONS,
    ...MESSAGE_POPUP_DATAS,
    ...PROFILE,
    ...OPERATING_BUTTONS,
    ...RIDING_CS_BUTTONS,
    ...SUB_BUTTONS,
    ...RIDING_GUIDE_BUTTONS,
    ...TRANSFER_INFO_CARD,
    ...RIDING_PROFILE,
    ...REQUEST_ALL_PERMISSIONS,
    ...WAITING_MESSAGE_POPUP_DATAS,
    ...TOWAWAY_ZONE_POPUP,
    ...FORM_FIELDS,
    ...SCOOTER_OPERATION_BUTTONS,
    ...PAYMENT_METHODS_MANAGEMENT,
  },
};
