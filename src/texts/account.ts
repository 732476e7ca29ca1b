import { APP_COLOR } from '../foundation/looks/colors';
import { WEB_HOST } from '../foundation/settings';
import { t } from './leaf';

const LINK_STYLE = JSON.stringify({ color: '#212121', textDecorationLine: 'underline', fontWeight: '600' });
const link = (path: string, label: string) => `[@LINK=${WEB_HOST}${path}@JSON=${LINK_STYLE}~${label}]`;

/**
 * Holds the path alone, since `link` puts the host before it. The part after `#` names a place
 * within the page, so this opens the same privacy page as the last link of CONSENT, only further
 * in; if that page moves, both paths have to change. Nothing can be appended to this value as a
 * query, because whatever follows the `#` belongs to the fragment. MARKETING_AGREE uses it once
 * for each language, and the shared constant keeps the three from pointing to different places:
 * there only the label differs, and the English and the Thai entry even have the same one.
 */
const MARKETING = '/policy/privacy.html#marketing-term';
/**
 * Joins three finished links into one sentence: `[…], […], […] 등에 동의합니다`. The commas and the
 * closing words stand outside the brackets, so they are ordinary text and carry neither target nor
 * link style. `join` sets the separator only between entries, so a further policy needs just
 * another line in the array, and removing one leaves no stray comma. The order of the array is the
 * order in which the rider reads the links. AGREE_POLICY sets this same string into all of its
 * three language entries and changes only the word before it, so an edit here shows in each of
 * them.
 */
const CONSENT = `${[
  link('/policy/service.html', '서비스 이용약관'),
  link('/policy/location.html', '위치정보사업자 및 위치기반 서비스 이용약관'),
  link('/policy/privacy.html', '개인정보 처리방침'),
].join(', ')} 등에 동의합니다`;

/** Sign-up, login, profile, membership and unpaid fares. */
export const ACCOUNT = {
  TITLE: {
    SIGNUP_LOGIN: t('시작하기', 'Start', 'เริ่มใช้งาน'),
    LOGOUT: t('로그아웃', 'Log Out', 'ออกจากระบบ'),
    VERIFY_PHONE: t('휴대폰 번호 인증', 'Phone number verification', 'ยืนยันหมายเลขโทรศัพท์'),
    VERIFY_EMAIL: t('이메일 인증', 'Email verification', 'ยืนยันอีเมล'),
    CONFIRM_TO_LEAVE: t('정말 탈퇴할까요?', 'Do you want to deactivate your account?', 'ต้องการลบบัญชีหรือไม่'),
    FINISHED_LEAVE: t('회원 탈퇴 완료', 'Deactivation complete', 'ลบบัญชีเรียบร้อย'),
    REGISTER_CARD: t('신용/체크카드 등록', 'Add debit/credit card', 'เพิ่มบัตรเดบิต/เครดิต'),
    PROFILE_EDIT: t('프로필 수정', 'Edit Profile', 'แก้ไขโปรไฟล์'),
    CHANGE_NICKNAME: t('닉네임 변경', 'Edit Nickname', 'แก้ไขชื่อเล่น'),
    CHANGE_PHONE: t('전화번호 변경', 'Edit Phone Number', 'แก้ไขหมายเลขโทรศัพท์'),
    REGISTER_DRIVER_LICENSE: t('운전면허 등록', 'Add Driver License', 'เพิ่มใบขับขี่'),
    EXIST_UNPAID_FEE: t('미납금이 있어요', 'You have balance due', 'มียอดค้างชำระ'),
    SIGN_OUT: t('회원 탈퇴', 'Deactivate account', 'ลบบัญชี'),
    NO_SIGN_OUT: t('계속 이용하기', 'Continue', 'ใช้งานต่อ'),
    UNPAID_FEE: t('미납금', 'Balance Due', 'ยอดค้างชำระ'),
    WITHDRAW_FEE: t('반납비용', 'Return Fee', 'ค่าคืนรถ'),
    RIDING_FEE: t('이용요금', 'Fare', 'ค่าบริการ'),
    APPLIED_NIGHT_FEE: t(' (심야 요금)', ' (Late Night Rate)', ' (อัตรากลางคืน)'),
    ORDER_ECO_POINT: t('에코포인트', 'Eco Point', 'คะแนนอีโค'),
    PAY_INFO: t('결제정보', 'Payment Information', 'ข้อมูลการชำระเงิน'),
    PAY_FAILED: t('결제 실패', 'Transaction Fail', 'ชำระเงินไม่สำเร็จ'),
    PAY_UNPAID_FEE: t('미납금 결제', 'Pay Off Balance', 'ชำระยอดค้าง'),
    MARKETING_AGREE: t(
      link(MARKETING, '마케팅 알림 수신 동의'),
      link(MARKETING, 'Marketing Agreement'),
      link(MARKETING, 'Marketing Agreement'),
    ),
    LEVEL: t('등급', 'Level', 'ระดับ'),
    NEXT_LEVEL: t('다음 등급까지', 'To Next Level', 'ระดับถัดไปอีก'),
    HIGHEST_LEVEL: t('최고등급!!', 'Top Level!!', 'ระดับสูงสุด!!'),
    CREDIT: t('크레딧', 'Credit', 'เครดิต'),
    AGREE_DATE: t('동의일자:', 'Agreed Date', 'วันที่ยินยอม'),
    LEVEL_BENEFITS: t('등급 혜택', 'Benefits', 'สิทธิประโยชน์'),
    LOADING_TEXT: t('불러오는 중...', 'Loading...', 'กำลังโหลด...'),
    CARD_INFO: t('카드정보', 'Card Info', 'ข้อมูลบัตร'),
    CELEBRATE_LEVEL: t('등급이 올랐어요!\n축하해요!', 'Level up!\nCongrats!', 'เลื่อนระดับแล้ว!\nขอแสดงความยินดี!'),
    NOTIFICATION_LIST: t('알림', 'Notice', 'การแจ้งเตือน'),
  },
  BUTTON: {
    VERIFY: t('동의하고 시작하기', 'Agree and Start', 'ยอมรับและเริ่มใช้งาน'),
    RESEND_VERIFY_NUMBER: t('인증번호 다시 받기', 'Resend Verifcation Code', 'ส่งรหัสยืนยันอีกครั้ง'),
    REGISTERED_CARD: t('등록완료', 'Completed', 'ลงทะเบียนแล้ว'),
    NOT_REGISTERED_CARD: t('등록안됨', 'Failed', 'ยังไม่ได้ลงทะเบียน'),
    REGISTERED_DRIVER_LICENSE: t('등록완료', 'Completed', 'ลงทะเบียนแล้ว'),
    NOT_REGISTERED_DRIVER_LICENSE: t('등록안됨', 'Failed', 'ยังไม่ได้ลงทะเบียน'),
    PAY_UNPAID_FEE: t('미납금 결제하기', 'Pay Off Balance', 'ชำระยอดค้าง'),
    LEAVE: t('탈퇴하기', 'Deactivate Account', 'ลบบัญชี'),
  },
  MESSAGE: {
    PHONE_NUMBER: t('휴대폰 번호', 'Phone Number', 'หมายเลขโทรศัพท์'),
    CERTIFIED_PHONE_NUMBER: t(
      '인증된 번호를 불러오는 중...',
      'Fetching Verified Number...',
      'กำลังโหลดหมายเลขที่ยืนยันแล้ว...',
    ),
    CERTIFIED_USER_NAME: t('이름을 불러오는 중...', 'Fetching Name...', 'กำลังโหลดชื่อ...'),
    VERIFY_NUMBER: t('인증번호를 입력해 주세요', 'Please enter the verification code', 'กรุณากรอกรหัสยืนยัน'),
    SENT_VERIFY_NUMBER: t(
      '아래 번호로 인증번호를 보내드려요\n인증번호를 입력해 주세요',
      'Verification code will be sent to the below number\nPlease enter the code',
      'ระบบจะส่งรหัสยืนยันไปที่หมายเลขด้านล่าง\nกรุณากรอกรหัส',
    ),
    SENT_VERIFY_MAIL: t(
      '아래 이메일로 인증번호를 보내드려요\n인증번호를 입력해 주세요',
      'Verification code will be sent to the below email\nPlease enter the code',
      'ระบบจะส่งรหัสยืนยันไปที่อีเมลด้านล่าง\nกรุณากรอกรหัส',
    ),
    RESEND_VERIFY_NUMBER: t('인증번호를 다시 보냈어요', 'The code has been resent', 'ส่งรหัสยืนยันอีกครั้งแล้ว'),
    INVALID_VERIFY_NUMBER: t('인증번호가 올바르지 않아요', 'The code is incorrect', 'รหัสยืนยันไม่ถูกต้อง'),
    EXPIRE_VERIFY_NUMBER: t('인증시간이 지났어요', 'Verification Timed Out', 'หมดเวลายืนยัน'),
    SENT_VERIFY_NUMBER_MAX_COUNT: t(
      '인증번호는 하루에 %s번까지 받을 수 있어요',
      'Verification is limited to %s times per day',
      'ขอรหัสยืนยันได้สูงสุด %s ครั้งต่อวัน',
    ),
    EXCEED_VERIFY_NUMBER_MAX_COUNT: t('인증 횟수를 초과했어요', 'Too Many Attempts', 'ขอรหัสยืนยันเกินจำนวนครั้งที่กำหนด'),
    AGREE_POLICY: t(`키보의 ${CONSENT}`, `Kivo ${CONSENT}`, `Kivo ${CONSENT}`),
    CONFIRM_TO_LEAVE: t(
      '탈퇴 후 한 달이 지나야 다시 가입할 수 있어요\n모든 이용 정보가 삭제돼요\n다시 가입하면 정보를 새로 입력해야 해요',
      'You can join again one month after deactivation\nAll your data will be deleted\nYou must enter it again when you rejoin',
      'สมัครใหม่ได้หลังลบบัญชีไปแล้วหนึ่งเดือน\nข้อมูลทั้งหมดจะถูกลบ\nต้องกรอกข้อมูลใหม่เมื่อสมัครอีกครั้ง',
    ),
    EXIST_UNPAID_FEE: t(
      '미납금을 결제하면 키보를 탈 수 있어요',
      'You can ride after pay off your balance',
      'ชำระยอดค้างก่อนจึงจะขับขี่ได้',
    ),
    LEAVE_EXIST_UNPAID_FEE: t(
      '미납금을 결제하면\n탈퇴할 수 있어요',
      'You can deactivate your account\nafter pay off your balance',
      'ลบบัญชีได้\nหลังจากชำระยอดค้างแล้ว',
    ),
    NICKNAME: t('닉네임', 'Nickname', 'ชื่อเล่น'),
    NICKNAME_PLACEHOLDER: t('닉네임을 입력해 주세요', 'Enter your nickname', 'กรอกชื่อเล่น'),
    NICKNAME_MAX_LENGTH: t('※ 최대 10자까지 쓸 수 있어요', '※ Maximum 10 characters', '※ ไม่เกิน 10 ตัวอักษร'),
    AUTO_PAY_UNPAID_FEE: t(
      '대표 결제수단으로 결제돼요',
      'Default payment method will be used',
      'ระบบจะใช้วิธีการชำระเงินหลัก',
    ),
    PAID_UNPAID_FEE: t('결제가 완료됐어요', 'Payment Successful', 'ชำระเงินเรียบร้อย'),
    FAILED_PAID_UNPAID_FEE: t(
      '결제하지 못했어요\n다시 시도해 주세요',
      'Payment Failed\nPlease try again',
      'ชำระเงินไม่สำเร็จ\nกรุณาลองอีกครั้ง',
    ),
    FINISHED_LEAVE: t(
      '탈퇴가 완료됐어요\n 다음에 또 만나요',
      'Deactivation is complete\n Hope to see you again',
      'ลบบัญชีเรียบร้อยแล้ว\n หวังว่าจะได้พบกันอีก',
    ),
    SUCCESSED_CERTIFY: t(
      '인증이 완료됐어요\n로그인해 주세요',
      'Verification Completed\nPlease log in',
      'ยืนยันเรียบร้อยแล้ว\nกรุณาเข้าสู่ระบบ',
    ),
    FAILED_CERTIFY: t(
      '인증하지 못했어요\n다시 시도해 주세요',
      'Verification Failed\nPlease try again',
      'ยืนยันไม่สำเร็จ\nกรุณาลองอีกครั้ง',
    ),
    MARKETING_AGREE: t('혜택과 이벤트 소식을 받아보세요', 'Get notified for promotions', 'รับข่าวสารโปรโมชัน'),
    FAILED_USER_INFO: t(
      '회원정보를 확인하지 못했어요.\n올바른 정보로 다시 시도해 주세요',
      'Falied User Info.\nTry again with Valid information',
      'ตรวจสอบข้อมูลผู้ใช้ไม่สำเร็จ\nกรุณาลองอีกครั้งด้วยข้อมูลที่ถูกต้อง',
    ),
    NOT_USER_CERTIFY: t(
      '회원정보가 일치하지 않아요.\n고객센터에 문의해 주세요',
      'Wrong User Info.\nContact Customer Service',
      'ข้อมูลผู้ใช้ไม่ตรงกัน\nกรุณาติดต่อศูนย์บริการลูกค้า',
    ),
    TYPE_PHONE_NUMBER: t('휴대폰 번호', 'Phone Number', 'หมายเลขโทรศัพท์'),
    NO_NOTIFICATION_LIST: t('받은 알림이 없어요', 'No notification', 'ไม่มีการแจ้งเตือน'),
    EXIST_DRIVER_LICENSE: t('이미 등록되어 있어요', 'Already registered', 'ลงทะเบียนแล้ว'),
    NOT_LOGGED_IN_DRIVER_LICENSE: t(
      '로그인되어 있지 않아요\n로그인한 뒤 운전면허를 등록해 주세요',
      "You are not logged in\nAdd driver's license after log in",
      'ยังไม่ได้เข้าสู่ระบบ\nกรุณาเข้าสู่ระบบก่อนเพิ่มใบขับขี่',
    ),
    MY_LEVEL_DESCRIPTION: t(
      `[@W=bold~%1$s 등급]까지 에코포인트 [@W=bold@C=${APP_COLOR.appText}~%2$s점] 남았습니다`,
      `To [@W=bold~%1$s level], You need [@W=bold@C=${APP_COLOR.appText}~%2$s eco points] more`,
      `อีก [@W=bold@C=${APP_COLOR.appText}~%2$s คะแนนอีโค] จะได้เลื่อนเป็น[@W=bold~ระดับ %1$s]`,
    ),
    HIGHST_LEVEL_DESCRIPTION: t(
      '현재 최고등급인 [@W=bold~%s 등급]입니다',
      '[@W=bold~%s], You are the Top level',
      'ขณะนี้อยู่ในระดับสูงสุด [@W=bold~%s]',
    ),
  },
};

/** The permission prompts. Most of them are addresses for script data. */
export const PERMISSION = {
  TITLE: {
    CAMERA: required('카메라', 'Camera', 'กล้อง'),
    LOCATION: required('위치', 'Location', 'ตำแหน่ง'),
    BACKGROUND_LOCATION: required('백그라운드 위치', 'Background Location', 'ตำแหน่งในพื้นหลัง'),
    FILE_SAVE: required('저장', 'Save', 'บันทึก'),
  },
  MESSAGE: {
    PERMISSION_DESCRIPTION: t(
      '서비스를 이용하려면\n모든 항목에 동의해 주세요\n\n',
      'Please check all the agreement\nfor the service\n\n',
      'กรุณายอมรับทุกรายการ\nเพื่อใช้บริการ\n\n',
    ),
    CAMERA: t(
      'QR 코드를 스캔하고 주차 사진을 찍을 수 있도록\n 카메라 권한을 허용해 주세요\n',
      'Please allow Camera permission\n to verify QR code and parking photo\n',
      'กรุณาอนุญาตให้ใช้กล้อง\n เพื่อสแกน QR และถ่ายรูปการจอดรถ\n',
    ),
    LOCATION: t(
      '주변의 키보를 찾으려면\n 위치 권한이 필요해요\n\n',
      'GPS permission is needed\n to find vehicles around you\n\n',
      'จำเป็นต้องใช้ตำแหน่ง\n เพื่อค้นหารถใกล้เคียง\n\n',
    ),
    BACKGROUND_LOCATION: t(
      '화면이 꺼져 있어도\n 주차 할인과 혜택을 받으려면\n 위치 권한이 필요해요\n',
      'Location permission is required\n for parking discount or any other promotion\n even when your app screen is off\n',
      'จำเป็นต้องใช้ตำแหน่ง\n เพื่อรับส่วนลดการจอดและโปรโมชันอื่น\n แม้ขณะปิดหน้าจอ\n',
    ),
    FILE_SAVE: t(
      '고장과 불법 주차를 신고하려면\n 사진첩 권한이 필요해요\n',
      'Photo album permission is needed\n to report malfunction issue and illegal parking report\n',
      'จำเป็นต้องเข้าถึงอัลบั้มรูป\n เพื่อรายงานรถเสียและการจอดผิดกฎ\n',
    ),
    NOT_PUSH_SERVICE: t('키보 앱 알림이 OFF상태네요!', 'Your app notification is off!', 'การแจ้งเตือนของแอปปิดอยู่!'),
    NOT_ANY_PERMISSION: t('권한이 필요해요', 'Permission is required', 'จำเป็นต้องได้รับอนุญาต'),
  },
  TITLE_AND_MESSAGE: {
    CAMERA: t(
      '[@W=bold@C=#111111~카메라] 권한이 필요해요',
      '[@W=bold@C=#111111~Camera] permission is required',
      'จำเป็นต้องอนุญาตให้ใช้[@W=bold@C=#111111~กล้อง]',
    ),
    ALBUM: t(
      '[@W=bold@C=#111111~사진첩] 권한이 필요해요',
      '[@W=bold@C=#111111~Photo Album] permission is required',
      'จำเป็นต้องอนุญาตให้ใช้[@W=bold@C=#111111~อัลบั้มรูป]',
    ),
    STORAGE: t(
      '[@W=bold@C=#111111~저장공간] 권한이 필요해요.',
      '[@W=bold@C=#111111~Memory] permission is required.',
      'จำเป็นต้องอนุญาตให้ใช้[@W=bold@C=#111111~หน่วยความจำ]',
    ),
    ANDROID_UP_VERSION_CAMERA: t(
      '[@W=bold@C=#111111~카메라와 저장공간] 권한을 허용하면 서비스를 이용할 수 있어요.',
      '[@W=bold@C=#111111~Camera and Memory] Service will be available after permissions are granted.',
      '[@W=bold@C=#111111~กล้องและหน่วยความจำ] ใช้บริการได้หลังจากอนุญาตแล้ว',
    ),
    LOCATION: t(
      '[@W=bold@C=#111111~위치(GPS)] 권한이 허용됐어요\n 감사합니다',
      '[@W=bold@C=#111111~Location(GPS)] is granted\n Thank you',
      '[@W=bold@C=#111111~ตำแหน่ง (GPS)] ได้รับอนุญาตแล้ว\n ขอบคุณ',
    ),
    NOTIFICATION: t(
      '혜택 PUSH를 받기 위해\n[@W=bold@C=#111111~앱 알림]을 허용해주세요.',
      'Turn on Push\n[@W=bold@C=#111111~Notification]',
      'เปิด[@W=bold@C=#111111~การแจ้งเตือน]\nเพื่อรับข่าวสารและโปรโมชัน',
    ),
    NOT_ANY_PERMISSION: t(
      `위치, 카메라, 블루투스, 저장공간\n권한 [@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~항목]을 허용해 주세요`,
      `Location, Camera and Memory\npermission [@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~ items] is required`,
      `กรุณาอนุญาต [@W=bold@C=${APP_COLOR.KIVOTER.SUB_RED}~รายการต่อไปนี้]\nตำแหน่ง กล้อง และหน่วยความจำ`,
    ),
  },
};

function required(ko: string, en: string, th: string) {
  const mark = (text: string) => `[@S=15@C=${APP_COLOR.appLightText}~(${text})]`;
  // The space stands between the name and the mark, outside the brackets, so the name keeps
  // whatever style surrounds the text and only the mark gets its own. Each language is paired with
  // its own word for the mark; for '위치', 'Location' and 'ตำแหน่ง' these are '필수', 'Required' and
  // 'จำเป็น'. A new language would need a parameter, a word here and an argument in each call
  // within PERMISSION.TITLE. The result comes from `t` like the entries written out by hand, so
  // whoever reads a title need not know that it was composed.
  return t(`${ko} ${mark('필수')}`, `${en} ${mark('Required')}`, `${th} ${mark('จำเป็น')}`);
}

/** Four slides that only script data can show. */
export const ON_BOARD_MESSAGE = [
  {
    title: t('안전하게 타요', 'Ride safely', 'ขับขี่อย่างปลอดภัย'),
    description: t(
      '헬멧을 쓰고 한 명만 타요\n술을 마셨다면 타지 않아요',
      'Wear a helmet and ride alone\nNever ride after drinking',
      'สวมหมวกกันน็อกและขับขี่คนเดียว\nห้ามขับขี่หลังดื่มแอลกอฮอล์',
    ),
  },
  {
    title: t('QR로 잠금해제', 'Unlock by QR', 'ปลดล็อกด้วย QR'),
    description: t(
      '핸들의 QR 코드를 스캔하면\n잠금이 풀려요',
      'Scan the code on the handlebar\nto unlock the vehicle',
      'สแกนรหัสที่แฮนด์\nเพื่อปลดล็อกรถ',
    ),
  },
  {
    title: t('출발과 정지', 'Start and stop', 'ออกตัวและหยุด'),
    description: t(
      '발로 두세 번 민 뒤 가속 레버를 눌러요\n멈출 때는 양쪽 브레이크를 함께 잡아요',
      'Kick off twice, then press the accelerator\nUse both brakes to stop',
      'ใช้เท้าดันสองสามครั้งแล้วกดคันเร่ง\nใช้เบรกทั้งสองข้างเพื่อหยุด',
    ),
  },
  {
    title: t('올바르게 주차해요', 'Park well', 'จอดให้เรียบร้อย'),
    description: t(
      '보행자를 막지 않는 곳에 세우고\n사진을 찍어 주세요',
      'Keep the way clear for others\nand take a photo',
      'จอดโดยไม่กีดขวางทางเดิน\nแล้วถ่ายรูป',
    ),
  },
];

/** The slides of the onboarding intro, in their order. */
export const ON_BOARD_MESSAGE_V2 = [
  {
    title: t('안전수칙', 'Safety Guides', 'คำแนะนำด้านความปลอดภัย'),
    description: t(
      '헬멧을 꼭 쓰고, 한 명만 타요.\n술을 마신 날에는 타지 않아요.',
      'Always wear a helmet and ride alone.\nNever ride after drinking.',
      'สวมหมวกกันน็อกทุกครั้งและขับขี่คนเดียว\nห้ามขับขี่หลังดื่มแอลกอฮอล์',
    ),
  },
  {
    title: t(
      '지도에서 가까운 키보를 찾아\n QR 코드를 스캔해 주세요',
      'Find a nearby vehicle on the map\n and scan QR code',
      'ค้นหารถใกล้เคียงบนแผนที่\n แล้วสแกน QR',
    ),
  },
  {
    title: t(
      '걸려 있는 헬멧을 빼서\n 머리에 맞게 써 주세요',
      'Unhook the helmet\n and put it on',
      'หยิบหมวกกันน็อกจากที่แขวน\n แล้วสวมให้พอดี',
    ),
  },
  {
    title: t(
      '발로 두세 번 민 뒤\n 가속 레버를 눌러 출발해요',
      'Kick off, then press\n the accelerator',
      'ใช้เท้าดันสองสามครั้ง\n แล้วกดคันเร่งเพื่อออกตัว',
    ),
  },
  {
    title: t(
      '안전한 곳에 주차하고\n 헬멧을 다시 걸어 주세요',
      'Park safely and hang\n the helmet back',
      'จอดในที่ปลอดภัย\n แล้วแขวนหมวกกันน็อกคืน',
    ),
  },
  {
    title: t(
      '주차 사진을 찍으면\n 반납이 끝나요',
      'Take a parking photo\n to end your ride',
      'ถ่ายรูปการจอดรถ\n เพื่อจบการขับขี่',
    ),
  },
];

/** Partner places and partner coupons: what the popups show where their own record has no text. */
export const KIVOSTORE = {
  MAIN_POPUP: {
    MESSAGE: {
      PARKING_TYPE_START: t('출발', 'Start', 'เริ่มขับขี่'),
      PARKING_TYPE_END: t('도착', 'Arrive', 'คืนรถ'),
      PARKING_TYPE_ALL: t('출발/도착', 'Start/Arrive', 'เริ่มขับขี่/คืนรถ'),
      TITLE: t('키보고 키보스팟', 'KivoGO Kivoplace', 'KivoGO Kivoplace'),
      GUIDE1: t(
        '현재 위치가 파킹존 안인지 확인해 주세요',
        'Please check if current location is within the parking zone',
        'กรุณาตรวจสอบว่าตำแหน่งปัจจุบันอยู่ในพื้นที่จอดรถ',
      ),
      GUIDE2: t('파킹존은 지도에서 확인할 수 있어요', 'You can check parking zone on the map', 'ดูพื้นที่จอดรถได้บนแผนที่'),
    },
    BUTTON: {},
  },
  ASK_COUPON_POPUP: {
    MESSAGE: {
      GUIDE1: t('쿠폰을 받았어요', "You've got a coupon", 'ได้รับคูปองแล้ว'),
      GUIDE2: t(
        '받은 쿠폰은 쿠폰함에서 확인할 수 있어요',
        'You can check your coupon in the Coupon Box',
        'ดูคูปองได้ในกล่องคูปอง',
      ),
    },
    BUTTON: { USE_COUPON: t('쿠폰 사용하기', 'Use Coupon', 'ใช้คูปอง') },
  },
  SERVICE_COUPON_POPUP: {
    MESSAGE: {
      TITLE: t('키보 상점 쿠폰', 'Store Coupon', 'คูปองร้านค้า'),
      HEADER_DATE_TITLE: t('유효기간', 'Expiration', 'วันหมดอายุ'),
      EXPIRED_COUPON: t('유효기간이 지난 쿠폰이에요', 'The coupon is expired', 'คูปองหมดอายุแล้ว'),
      HEADER_GUIDE: t('주문할 때 쿠폰을 보여 주세요', 'Show your coupon when order', 'แสดงคูปองเมื่อสั่งซื้อ'),
      GUIDE1: t('직원만 누를 수 있는 버튼이에요', 'This button is for staff use only', 'ปุ่มนี้สำหรับพนักงานเท่านั้น'),
      GUIDE2: t(
        '(버튼을 누르면 쿠폰을 다시 받을 수 없어요)',
        "(Once the button is pushed, coupon can't be reissued)",
        '(เมื่อกดปุ่มแล้วจะออกคูปองใหม่ไม่ได้)',
      ),
      TOAST_MESSAGE: t(
        '[@S=27@W=bold~사용 완료]\n[@S=16~쿠폰함에서 확인할 수 있어요.]',
        '[@S=27@W=bold~Confirmed.]\n[@S=16~You can check in the coupon box.]',
        '[@S=27@W=bold~ยืนยันแล้ว]\n[@S=16~ตรวจสอบได้ในกล่องคูปอง]',
      ),
    },
    BUTTON: { CONFIRM: t('직원 확인', 'Confirmed by staff', 'พนักงานยืนยัน') },
  },
};
