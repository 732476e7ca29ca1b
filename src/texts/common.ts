import { APP_COLOR } from '../foundation/looks/colors';
import { t } from './leaf';

/**
 * Read once at import and pasted into the card texts as characters, so a later change of the
 * palette object does not reach them. It has to stand above CARD_TESTED_KO and CARD_TESTED_US,
 * whose templates are evaluated at once and would otherwise hit an uninitialised constant.
 */
const GREEN = APP_COLOR.KIVOTER.GREEN[200];

/**
 * Serves alone as DESCRIPTION.KO and as the first line of the Korean text for KR. It ends without
 * a line break because the template in DESCRIPTION_GLOBAL adds the "\n" between the two sentences.
 */
const CARD_CHARGED_KO = '신용카드를 등록하면 탑승이 끝나고 자동으로 결제돼요';
/**
 * Used in three places: DESCRIPTION.EN and the English texts for both KR and TH. A change of
 * wording therefore reaches readers of English in both countries, while US riders keep the
 * separate sentence in CARD_TESTED_US.
 */
const CARD_CHARGED_EN = 'After registering a credit card, the card will be charged after each ride';
/**
 * Used for DESCRIPTION.TH and for the Thai text under the country TH. DESCRIPTION_GLOBAL has no
 * Thai text under KR or US and no Korean one under TH or US, so a lookup by country and language
 * can come back undefined.
 */
const CARD_CHARGED_TH = 'เมื่อลงทะเบียนบัตรเครดิตแล้ว ระบบจะเรียกเก็บเงินจากบัตรหลังการขับขี่ทุกครั้ง';
const CARD_TESTED_KO = `신용카드 정보 확인을 위해 [@C=${GREEN}@W=800~170원]이 결제 후 취소됩니다`;
/**
 * Names no amount, because the same sentence is shown under KR and under TH, where the currencies
 * differ. A figure added here would appear to riders of both countries.
 */
const CARD_TESTED_EN = 'To verify the card, we test a small transaction and cancel';
/**
 * Like the English sentence it speaks of a small amount without a figure, so it needs neither
 * colour nor a template. It follows CARD_CHARGED_TH after a "\n" in the Thai text for TH.
 */
const CARD_TESTED_TH = 'ระบบจะทดลองเรียกเก็บเงินจำนวนเล็กน้อยเพื่อตรวจสอบบัตร แล้วยกเลิกทันที';
/**
 * Already contains both the charge sentence and the test sentence, with its own "\n", so it is
 * used without joining. DESCRIPTION_US.EN and DESCRIPTION_GLOBAL.US.EN share it. The amount and
 * the words about cancelling are two separate styled parts, each with its own brackets. In
 * "$12.12" the dollar sign is plain text, since a template substitutes only where "${" appears.
 */
const CARD_TESTED_US = `The card will be charged after each ride\nA payment of [@C=${GREEN}@W=800~$12.12] will be made and [@C=${GREEN}@W=800~promptly canceled] to verify the card.`;

/** Words that many screens share. */
export const APP_COMMON = {
  CURRENCY: t('원', 'USD', 'บาท'),
  COUPON_NUM: t(' 개', '', ''),
  POINT: t('포인트', 'Point', 'คะแนน'),
  CREDIT: t('크레딧', 'Credit', 'เครดิต'),
  UNPAID_FEE: t('미납금', 'Balance Due', 'ยอดค้างชำระ'),
  USER_POSTPIX: t('님', ' ', ' '),
  PAYMENT_TYPE: t('결제수단', 'Payment Type', 'วิธีการชำระเงิน'),
  PAYMENT_FEE: t('총 결제금액', 'Total amount', 'ยอดชำระทั้งหมด'),
  TITLE: {
    DONE: t('완료', 'Done', 'เสร็จสิ้น'),
    NEXT: t('다음', 'Next', 'ถัดไป'),
    START: t('시작', 'Start', 'เริ่ม'),
    NEXT_EN: t('NEXT', 'NEXT', 'ถัดไป'),
    START_EN: t('START', 'START', 'เริ่มใช้งาน'),
    APP_NAME: t('키보', 'Kivo', 'Kivo'),
    NOTICE: t('공지', 'Notice', 'ประกาศ'),
    BANNER_NOTICE: t('공지', 'Notice', 'ประกาศ'),
    INPUT_VEHICLE_SERIAL: t('키보 번호 입력', 'Enter Vehicle Number', 'กรอกหมายเลขรถ'),
    UNAVAIABLE_LOCATION: t('위치 정보가 필요해요', 'GPS is required', 'จำเป็นต้องใช้ GPS'),
    UNAVAIABLE_CAMERA: t('카메라가 필요해요', 'Camera is required', 'จำเป็นต้องใช้กล้อง'),
    CANT_CHANGE_EMAIL: t(
      '미납금이 있어 이메일을 변경할 수 없어요',
      'Cannot change (email address) due to an unpaid balance',
      'เปลี่ยนอีเมลไม่ได้\nเนื่องจากมียอดค้างชำระ',
    ),
  },
  BUTTON: {
    OK: t('확인', 'OK', 'ตกลง'),
    CANCEL: t('취소', 'Cancel', 'ยกเลิก'),
    YES: t('예', 'Yes', 'ใช่'),
    NO: t('아니오', 'No', 'ไม่ใช่'),
    SAVE: t('저장하기', 'Save', 'บันทึก'),
    ERROR: t('오류', 'Error', 'ข้อผิดพลาด'),
    CONTINUE: t('계속하기', 'Continue', 'ดำเนินการต่อ'),
    LATER: t('나중에', 'Later', 'ภายหลัง'),
    UPDATE: t('업데이트', 'Update', 'อัปเดต'),
    DELETE: t('삭제하기', 'Delete', 'ลบ'),
    SUBMIT: t('제출하기', 'Submit', 'ส่ง'),
    REPORT: t('신고하기', 'Report', 'รายงาน'),
    RING_BELL: t('벨 울리기', 'Bell', 'ส่งเสียง'),
    REGISTER: t('등록하기', 'Register', 'ลงทะเบียน'),
    REGISTER_CARD: t('카드 등록하기', 'Register Card', 'ลงทะเบียนบัตร'),
    RETURN: t('돌아가기', 'Back', 'ย้อนกลับ'),
    PAY: t('결제하기', 'Pay', 'ชำระเงิน'),
    DETAIL: t('자세히 보기', 'Detail', 'ดูรายละเอียด'),
    CLOSE: t('닫기', 'Close', 'ปิด'),
    NOT_TODAY: t('오늘 하루 보지 않기', "Don't show again today", 'ไม่ต้องแสดงอีกในวันนี้'),
    ACCEPT: t('수락하기', 'Accept', 'ยอมรับ'),
    APPLY: t('적용하기', 'Apply', 'ใช้'),
    SETTING: t('설정', 'Setting', 'ตั้งค่า'),
    GO_SETTING: t('설정하러 가기', 'Go to Setting', 'ไปที่การตั้งค่า'),
    SHOW: t('보기', 'Show', 'แสดง'),
    GO_UPDATE: t('업데이트하기', 'Go to Update', 'ไปอัปเดต'),
    FIND_KIVOTER: t('키보 찾기', 'Refresh', 'ค้นหารถ'),
    RENT_KIVOTER: t('대여하기', 'Ride', 'ขับขี่'),
    AGREE: t('동의하기', 'Agree', 'ยอมรับ'),
    OFF: t('끄기', 'Turn Off', 'ปิด'),
    TAKE_PHOTO: t('사진 찍기', 'Take Photo', 'ถ่ายรูป'),
    SELECT_FROM_ALBUM: t('앨범에서 선택하기', 'Select from album', 'เลือกจากอัลบั้ม'),
    GO_CS_CENTER: t('고객센터', 'customer center', 'ศูนย์บริการลูกค้า'),
  },
  MESSAGE: {
    NO_NOTICE: t('등록된 공지가 없어요', 'No Annoucement', 'ไม่มีประกาศ'),
    AUTO_PAY_WHEN_END_RIDING: t(
      '탑승이 끝나면 대표 결제수단으로 결제돼요',
      'Default payment method will be used after the ride',
      'ระบบจะใช้วิธีการชำระเงินหลักหลังจบการขับขี่',
    ),
    INVALID_VEHICLE_SERIAL: t(
      '키보 번호가 올바르지 않아요\n 다시 입력해 주세요',
      'Wrong number\n Please try again',
      'หมายเลขไม่ถูกต้อง\n กรุณาลองอีกครั้ง',
    ),
    UNAVAIABLE_LOCATION: t(
      '서비스를 이용하려면\n 위치 권한을 허용해 주세요',
      'Please enable GPS permission\n to use the service',
      'กรุณาอนุญาตให้เข้าถึงตำแหน่ง\n เพื่อใช้บริการ',
    ),
    UNAVAIABLE_CAMERA: t(
      '서비스를 이용하려면\n 카메라 권한을 허용해 주세요',
      'Please enable Camera permission\n to use the service',
      'กรุณาอนุญาตให้ใช้กล้อง\n เพื่อใช้บริการ',
    ),
    NETWORK_ERROR: t(
      '인터넷 연결이 원활하지 않습니다\n 네트워크 환경을 확인해주세요',
      'Pleaes check your network',
      'กรุณาตรวจสอบการเชื่อมต่ออินเทอร์เน็ตของคุณ',
    ),
    NO_END_POINT: t(
      '올바른 서버주소를 확인할 수 없습니다\n 잠시후 다시 실행해주세요',
      'Could not find server address\n Please try again later',
      'ไม่พบที่อยู่ของเซิร์ฟเวอร์\nกรุณาลองใหม่อีกครั้งในภายหลัง',
    ),
    SELECT_YOUR_COUNTRY: t(
      '국가를 선택해주세요\n[@S=14@C=#808080@W=300~아래 국가에서 서비스를 이용할 수 있어요]',
      'Select your country',
      'เลือกประเทศ',
    ),
    FAILED_INVITE_FRIENDS: t('친구를 초대하지 못했어요', 'Failed to Invite', 'ชวนเพื่อนไม่สำเร็จ'),
    INVITE_ANNOUNCEMENT_TITLE: t('유의사항', 'Notice', 'ข้อควรทราบ'),
    LOADING_KIVOTERS: t(
      '지도에서 키보들을 불러오고있어요',
      'Looking for vehicles on the map',
      'กำลังค้นหายานพาหนะบนแผนที่',
    ),
    CANT_CHANGE_EMAIL: t(
      '입력한 전화번호에 미납금이 있어 이메일을 변경할 수 없어요. 미납금을 결제하거나 고객센터에 문의해 주세요.',
      'The email address cannot be changed because this phone number has an unpaid balance. Please pay the balance or contact the customer center.',
      'เปลี่ยนอีเมลไม่ได้เนื่องจากหมายเลขโทรศัพท์นี้มียอดค้างชำระ กรุณาชำระยอดค้างหรือติดต่อศูนย์บริการลูกค้า',
    ),
  },
  DATE: {
    HOUR: t('시간', 'hour', 'ชั่วโมง'),
    MIN: t('분', 'min', 'นาที'),
    SEC: t('초', 'sec', 'วินาที'),
    HOURS: t('시간', 'hours', 'ชั่วโมง'),
    ADD_TIME: t('등록일', 'Registered date', 'วันที่ลงประกาศ'),
  },
  CREDIT_CARD: {
    NUMBER: t('카드번호', 'Card Number', 'หมายเลขบัตร'),
    CARD_DATE: t('유효기간', 'Exp. Date', 'วันหมดอายุ'),
    PASSWORD: t('비밀번호', 'Password', 'รหัสผ่าน'),
    PASSWORD_PLACEHOLDER: t('앞 2자리', 'First 2 Digits', 'ตัวเลข 2 หลักแรก'),
    BIRTHDAY: t('생년월일', 'Birthdate', 'วันเกิด'),
    CVC: t('CVC', 'CVC', 'CVC'),
    REGISTER: t('등록하기', 'Register', 'ลงทะเบียน'),
    DESCRIPTION: t(CARD_CHARGED_KO, CARD_CHARGED_EN, CARD_CHARGED_TH),
    DESCRIPTION_TEST: t(CARD_TESTED_KO, CARD_TESTED_EN, CARD_TESTED_TH),
    DESCRIPTION_US: { EN: CARD_TESTED_US },
    /** By the rider's country, then by language. */
    DESCRIPTION_GLOBAL: {
      KR: { KO: `${CARD_CHARGED_KO}\n${CARD_TESTED_KO}`, EN: `${CARD_CHARGED_EN}\n${CARD_TESTED_EN}` },
      US: { EN: CARD_TESTED_US },
      TH: { TH: `${CARD_CHARGED_TH}\n${CARD_TESTED_TH}`, EN: `${CARD_CHARGED_EN}\n${CARD_TESTED_EN}` },
    },
    DELETE_CARD_TITLE: t('카드를 삭제할까요?', 'Do you want to delete the card?', 'ต้องการลบบัตรนี้หรือไม่'),
    DELETE_CARD_DESCRIPTION: t(
      '키보를 타려면 신용카드를 등록해야 해요',
      'To ride, you must register a credit card',
      'ต้องลงทะเบียนบัตรเครดิตก่อนขับขี่',
    ),
    NOT_REGISTERED_CREDIT_CARD_TITLE: t('등록된 카드가 없어요', 'No registered card', 'ยังไม่มีบัตรที่ลงทะเบียน'),
    NOT_REGISTERED_CREDIT_CARD_DESCRIPTION: t(
      '키보를 타려면\n신용카드를 등록해야 해요\n지금 등록할까요?',
      'To ride,\nyou must register a credit card\nDo you want to add?',
      'ต้องลงทะเบียนบัตรเครดิต\nก่อนขับขี่\nต้องการเพิ่มบัตรหรือไม่',
    ),
  },
  DRIVER_LICENSE: {
    NAME: t('이름', 'Name', 'ชื่อ'),
    NAME_PLACEHOLDER: t('이름을 입력해 주세요', 'Please enter you name', 'กรุณากรอกชื่อ'),
    BIRTHDAY: t('생년월일', 'Birthdate', 'วันเกิด'),
    SOCIAL_ID: t('주민등록번호', 'SSN number', 'เลขประจำตัวประชาชน'),
    NUMBER: t('면허번호', 'License Number', 'เลขที่ใบขับขี่'),
    DESCRIPTION_01: t(
      '도로교통법에 따라 전동킥보드를 타려면 운전면허가 필요해요',
      'Driver license is required',
      'จำเป็นต้องมีใบขับขี่',
    ),
    DESCRIPTION_02: t('v', 'v', 'วี'),
    REGISTER: t('등록하기', 'Register', 'ลงทะเบียน'),
    NOT_REGISTERED_DRIVER_LICENSE_TITLE: t('운전면허가 필요해요', 'Driver license is required', 'จำเป็นต้องมีใบขับขี่'),
    NOT_REGISTERED_DRIVER_LICENSE_DESCRIPTION: t(
      '키보를 타려면 운전면허가 필요해요\n지금 등록할까요?',
      'Driver license is required to ride\nWant to add driver license?',
      'ต้องมีใบขับขี่จึงจะขับขี่ได้\nต้องการเพิ่มใบขับขี่หรือไม่',
    ),
  },
  PHONE_INPUT_MASK: { KR: 'XXX-XXXX-XXXX', US: 'XXX-XXX-XXXX', TH: 'XXX-XXX-XXXX' },
  /** Numbers that nobody owns. */
  PHONE_INPUT_PLACEHOLDER: { KR: '01000000000', US: '2025550100', TH: '0800000000' },
};
