/*
 * Builds the fixed table of texts for the ride, from scanning a code to the receipt and coupons,
 * grouped by where a text appears or by the outcome it reports. A leaf is made by handing t the
 * Korean, English and Thai wording in that order; nothing else in a call names the language, so
 * swapped arguments put the wrong language on screen. The colour constants below are written into
 * the strings while the module loads, so the colours must be loaded first and a later change to
 * them does not reach these texts. Some key names recur across groups with different wording, so
 * the group is part of the choice.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import { t } from './leaf';

const RED = APP_COLOR.appRed;
/**
 * Used for the short NO_PARKING_REGION_POPUP alone, where the whole text is one coloured span in
 * all three languages. The longer MESSAGE.NO_PARKING_REGION, about the same kind of zone, takes
 * RED instead, so recolouring the no-parking wording means changing both constants.
 * TITLE.NO_PARKING_REGION holds the same Korean and English words without markup; keep it plain if
 * it is drawn somewhere that does not read the bracket form, since the brackets and options would
 * then show as text.
 */
const SUB_RED = APP_COLOR.KIVOTER.SUB_RED;
/**
 * Marks the range in VEHICLE_CARD.AVAIABLE_DISTANCE and the return fee in
 * WITHDRAW_FEE_REGION_POPUP. The range text already holds the unit next to its %s, so the value
 * must come without one: 12 gives 약 12km 주행할 수 있어요! in Korean and 12km Range in English, while
 * "12km" would show the unit twice. The placeholder sits inside the coloured span, so number and
 * unit take the colour together; a translation that moves %s behind the bracket would leave the
 * number uncoloured.
 */
const GREEN = APP_COLOR.KIVOTER.GREEN[200];
/**
 * Needed only by the Korean VEHICLE_CARD.EXCEED_PAUSING, where the first line stays plain and the
 * second is one span with this colour, S=22 and W=800. The line break stands before the opening
 * bracket, so the options touch the second line alone. The ride states are separate keys here:
 * RIDING while in use, PAUSING while locked and EXCEED_PAUSING once the lock has lasted too long.
 * The waiting and failure texts for locking and unlocking are kept apart from these, under UNCLEAR
 * and NOT_DONE.
 */
const YELLOW = APP_COLOR.KIVOTER.SUB_YELLOW[100];

/** Scanning, riding, returning, and the list of past rides. */
export const RIDING = {
  TITLE: {
    END_RIDING: t('반납완료', 'Ride Result', 'ผลการขับขี่'),
    END_RIDING_ERROR: t('반납 실패', 'End Riding Failed', 'คืนรถไม่สำเร็จ'),
    WITHDRAW_FEE_REGION: t('반납비용 부과지역', 'Return Fee Charging Area', 'พื้นที่คิดค่าคืนรถ'),
    NO_PARKING_REGION: t('주차금지구역', 'No Parking Zone', 'เขตห้ามจอด'),
    CONFIRM_TO_END: t('반납할까요?', 'Do you want to end your ride?', 'ต้องการคืนรถหรือไม่'),
    RIDING_ITEM: t('이용내역', 'History', 'ประวัติ'),
    RIDING_VEHICLE: t('탑승 중', 'Riding', 'กำลังขับขี่'),
    VEHICLE_NAME: t('키보', 'Kivo', 'Kivo'),
    END_RIDING_MOVE_ERROR: t('키보가 움직이고 있어요!', 'The vehicle is moving!', 'รถกำลังเคลื่อนที่!'),
  },
  /** A change of the ride got no answer, and the service is still asked about it. */
  UNCLEAR: {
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
  /** What the service has told of such a change in the end. */
  NOT_DONE: {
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
  },
  BUTTON: {
    END_RIDING: t('반납하기', 'End', 'คืนรถ'),
    PAUSE_RIDING: t('일시잠금', 'Lock', 'ล็อกชั่วคราว'),
    RESUME_RIDING: t('잠금해제', 'Unlock', 'ปลดล็อก'),
    KEEP_RIDING: t('계속 타기', 'Continue', 'ขับขี่ต่อ'),
    TYPE_PIN_CODE: t('번호 입력하기', 'Enter Number', 'กรอกหมายเลข'),
    TURN_ON_FLASE: t('조명 켜기', 'Light On', 'เปิดไฟ'),
    SHOW_DISCOUNT_AREA: t('할인지역 보기', 'Show Discounted Area', 'ดูพื้นที่ส่วนลด'),
    CANCEL_END: t('계속 타기', 'Continue', 'ขับขี่ต่อ'),
  },
  ITEM: {
    RIDING_ITEM: t('이용정보', 'Ride Information', 'ข้อมูลการขับขี่'),
    RIDING_PAY_INFO: t('결제정보', 'Payment Information', 'ข้อมูลการชำระเงิน'),
    VEHICLE_ID: t('키보 번호', 'Vehicle Number', 'หมายเลขรถ'),
    START_DATE: t('이용날짜', 'Date', 'วันที่'),
    START_TIME: t('이용시각', 'Time', 'เวลา'),
    RIDING_TIME: t('이용시간', 'Duration', 'ระยะเวลา'),
    RIDING_DISTANCE: t('이동거리', 'Distance', 'ระยะทาง'),
    PAUSED_TIME: t('일시잠금 시간', 'Pause Time', 'เวลาที่ล็อกชั่วคราว'),
    APPLIED_COUPON: t('쿠폰 할인', 'Discount amount', 'ส่วนลดคูปอง'),
    TOTAL_FEE: t('총 이용요금', 'Total Amount', 'ยอดรวมทั้งหมด'),
    PAY_FEE: t('총 결제금액', 'Total Fare', 'ยอดชำระทั้งหมด'),
    GOTO_HOME: t('홈으로', 'Home', 'หน้าหลัก'),
    ORDER_AMOUNT: t('이용금액', 'Subtotal', 'ยอดก่อนส่วนลด'),
    DISCOUNT_AMOUNT: t('할인금액', 'Discount', 'ส่วนลด'),
    DEPOSIT_PAYMENT: t('크레딧', 'Credit', 'เครดิต'),
  },
  VEHICLE_CARD: {
    RIDING_TIME: t('이용시간', 'Time', 'เวลา'),
    OPERATION_TIME: t('이용시간', 'Time', 'เวลาใช้งาน'),
    ECO_POINT: t('에코포인트', 'Eco Point', 'คะแนนอีโค'),
    POINT: t('점', 'Point', 'คะแนน'),
    REMAIN_BATTERY: t('배터리', 'Battery', 'แบตเตอรี่'),
    REMAIN_DISTANCE: t('주행가능거리', 'Range', 'ระยะที่วิ่งได้'),
    RIDING_GUIDE_TITLE: t('이용 안내', 'Service Rules', 'กฎการใช้บริการ'),
    RIDING_GUIDE_1: t(
      '※밝은 지역(=서비스 지역): 반납할 수 있어요',
      '※Light Area(=Service Area): You can end your ride',
      '※พื้นที่สีอ่อน (=พื้นที่ให้บริการ): คืนรถได้',
    ),
    RIDING_GUIDE_2: t(
      '※붉은 지역(=주차금지구역): 주차할 수 없어요',
      "※Red Area(=No Parking Area): You can't park here",
      '※พื้นที่สีแดง (=เขตห้ามจอด): จอดไม่ได้',
    ),
    RIDING_GUIDE_3: t(
      '※어두운 지역(=서비스 외 지역): 반납할 수 있지만',
      '※Dark Area (=No Service Area): You can end your ride but',
      '※พื้นที่สีเข้ม (=นอกพื้นที่ให้บริการ): คืนรถได้แต่',
    ),
    RIDING_GUIDE_4: t(
      `[@C=${RED}@W=bold~반납비용]이 부과돼요.`,
      `[@C=${RED}@W=bold~Return fee] will be charged.`,
      `จะมี[@C=${RED}@W=bold~ค่าคืนรถ]`,
    ),
    RIDING_GUIDE_5: t(
      `[@C=${RED}@W=bold~<위 그림은 예시예요>]`,
      `[@C=${RED}@W=bold~<The abnove is an example>]`,
      `[@C=${RED}@W=bold~<ภาพด้านบนเป็นตัวอย่าง>]`,
    ),
    RIDING_GUIDE_6: t(
      '※키보 맥스 모델은 왼손 브레이크만 있어요',
      '※The Kivo MAX brakes with the left hand only',
      '※รุ่น Kivo MAX ใช้เบรกมือซ้ายเท่านั้น',
    ),
    RIDING_GUIDE_7: t(
      '보행자와 차량에 방해되지 않는 곳에\n주차해 주세요',
      'Please park without blocking\npeople or cars',
      'กรุณาจอดในที่ที่ไม่กีดขวาง\nทั้งคนเดินและรถ',
    ),
    RIDING_GUIDE_8: t(
      '헬멧은 선택이 아니라\n안전을 위한 필수예요',
      'Wearing helmet is not optional\nbut mandatory for your own safety',
      'หมวกกันน็อกไม่ใช่ทางเลือก\nแต่จำเป็นเพื่อความปลอดภัย',
    ),
    RIDING_GUIDE_9: t(
      '키보를 타려면\n운전면허가 필요해요',
      'Driver license is required\nto ride',
      'ต้องมีใบขับขี่\nจึงจะขับขี่ได้',
    ),
    RIDING_GUIDE_10: t(
      '안전을 위해\n음주 후에는 탈 수 없어요',
      'For Safty\nRiding under the influence is prohibited',
      'เพื่อความปลอดภัย\nห้ามขับขี่ขณะมึนเมา',
    ),
    BREAK_GUIDE_TITLE: t('브레이크 안내', 'Brake Guide', 'วิธีใช้เบรก'),
    BREAK_GUIDE: t(
      `왼쪽 브레이크 레버와 [@C=${RED}@W=bold~뒷바퀴 덮개 브레이크]를 함께 사용해 주세요.`,
      `Please use both left brake lever [@C=${RED}@W=bold~rear wheel cover brake]together.`,
      `กรุณาใช้ก้านเบรกซ้ายพร้อมกับ[@C=${RED}@W=bold~เบรกที่บังโคลนล้อหลัง]`,
    ),
    START_RIDING: t('탑승하기', 'Start Ride', 'เริ่มขับขี่'),
    START_OPERATION: t('이용하기', 'Start Riding', 'เริ่มใช้งาน'),
    RIDING_DISTANCE: t('이동거리', 'Distance', 'ระยะทาง'),
    AVAIABLE_DISTANCE: t(
      `약 [@C=${GREEN}~%skm] 주행할 수 있어요!`,
      `[@C=${GREEN}~%skm] Range`,
      `วิ่งได้ประมาณ [@C=${GREEN}~%s กม.]`,
    ),
    ODOMETER_PRICE: t('거리우선 요금', 'Distance-Based Fare', 'คิดค่าบริการตามระยะทาง'),
    KIVOTER_CARE: t('키보케어', 'Kivo Care', 'Kivo Care (เพิ่มจากค่าปลดล็อก)'),
    UNLOCK_FEE: t('잠금해제 요금', 'Unlock Fee', 'ค่าปลดล็อก'),
    FEE: t('요금', 'Fee', 'ค่าบริการ'),
    RIDING: t('이용 중', 'Using', 'กำลังใช้งาน'),
    PAUSING: t('일시잠금 중', 'Pausing', 'ล็อกชั่วคราวอยู่'),
    EXCEED_PAUSING: t(`잠금 시간 초과로\n[@C=${YELLOW}@S=22@W=800~탑승이 종료됩니다]`, 'Pausing', 'ล็อกชั่วคราวอยู่'),
    PREV: t('이전', 'Prev', 'ก่อนหน้า'),
    NEXT: t('다음', 'Next', 'ถัดไป'),
    APPLIED: t('적용 중', 'Applying', 'กำลังใช้'),
  },
  COUPON: {
    OWNED_LIST: t('보유 쿠폰', 'My coupon', 'คูปองของฉัน'),
    PASSED_LIST: t('지난 쿠폰', 'Expired Coupon', 'คูปองที่หมดอายุ'),
    ISSUED_DATE: t('발급일', 'Issued Date', 'วันที่ออก'),
    USED: t('사용완료', 'Used', 'ใช้แล้ว'),
    USED_DATE: t('사용일', 'Used Date', 'วันที่ใช้'),
    UNUSED: t('미사용', 'Unused', 'ยังไม่ได้ใช้'),
    TILL: t('까지', 'Until', 'จนถึง'),
    NO_COUPON_TITLE: t('쿠폰 없이 타기', 'Ride Without Coupon', 'ขับขี่โดยไม่ใช้คูปอง'),
    NO_COUPON_DISPLAY: t('할인 없음', 'No discount', 'ไม่มีส่วนลด'),
    EMPTY_LIST: t('쿠폰이 없어요', 'No coupon', 'ไม่มีคูปอง'),
    NO_COUPON_DESCRIPTION: t('할인이 적용되지 않아요', 'Discount Not Applied', 'ไม่ได้ใช้ส่วนลด'),
    DISCOUNT: t('할인', 'Discount', 'ส่วนลด'),
    DISCOUNTED: t('할인쿠폰', 'Discount Coupon', 'คูปองส่วนลด'),
    APPLIED: t('적용 중', 'Applying', 'กำลังใช้'),
    ISSUE_AVAILABEL_COUPON: t('받을 수 있는 쿠폰', 'Available Coupon', 'คูปองที่รับได้'),
    AVAILABLE_CHANGE_COUPON: t(
      '쿠폰은 언제든\n바꿀 수 있어요.',
      'You can change\nthe coupon at any time.',
      'เปลี่ยนคูปอง\nได้ตลอดเวลา',
    ),
  },
  MESSAGE: {
    WITHDRAW_FEE_REGION_POPUP: t(
      `[@C=${GREEN}~반납비용]이 부과돼요`,
      `[@C=${GREEN}~Return fee] will be charged`,
      `จะมี[@C=${GREEN}~ค่าคืนรถ]`,
    ),
    NO_PARKING_REGION_POPUP: t(
      `[@C=${SUB_RED}~주차금지구역]`,
      `[@C=${SUB_RED}~No Parking Zone]`,
      `[@C=${SUB_RED}~เขตห้ามจอด]`,
    ),
    WITHDRAW_FEE_REGION: t(
      `서비스지역 밖에서 종료하시면\n[@W=bold@C=${RED}~반납비용(%d원)이 부과]됩니다`,
      `If you end riding outside of service area\n[@W=bold@C=${RED}~return fee(%d)will be]charged`,
      `หากคืนรถนอกพื้นที่ให้บริการ\n[@W=bold@C=${RED}~จะมีค่าคืนรถ (%d)]`,
    ),
    NO_PARKING_REGION: t(
      `지도의 [@W=bold@C=${RED}~붉은 지역]에서는 반납할 수 없어요. \n 다른 곳으로 이동한 뒤 반납해 주세요`,
      `In map [@W=bold@C=${RED}~red area]You can't end ride here. \n Please move to another area to end`,
      `คืนรถใน[@W=bold@C=${RED}~พื้นที่สีแดง]บนแผนที่ไม่ได้ \n กรุณาย้ายไปพื้นที่อื่นก่อนคืนรถ`,
    ),
    NOT_SERVICE_AREA_WARNING: t(
      '앗! 지금 있는 곳은\n 서비스 지역이 아니에요',
      'Oh no! Current location\n is a no service area',
      'ตำแหน่งปัจจุบัน\n อยู่นอกพื้นที่ให้บริการ',
    ),
    CONFIRM_TO_END: t(
      '키보가 움직이거나 가속 레버나 브레이크를 잡고 있으면 반납할 수 없어요',
      'You cannot end the ride while the vehicle moves or its start or stop lever is pressed',
      'คืนรถไม่ได้ขณะรถเคลื่อนที่ หรือขณะกดคันเร่งหรือเบรก',
    ),
    WITHDRAW_FEE_WARNING: t(
      '서비스 지역 밖에 주차하면 [@W=800~반납비용]이 부과돼요',
      'Parking outside of service area [@W=800~Return fee]will be charged',
      'จอดนอกพื้นที่ให้บริการจะมี[@W=800~ค่าคืนรถ]',
    ),
    WITHDRAW_FEE_WARNING_BAR: t(
      '이 지역에서는 반납비용이 부과돼요!',
      'Return fee will be charged in this area!',
      'พื้นที่นี้มีค่าคืนรถ!',
    ),
    NO_PARKING_WARNING_BAR: t(
      '이곳에서는 반납할 수 없어요!',
      "Sorry but you can't end ride here!",
      'ขออภัย คืนรถที่นี่ไม่ได้!',
    ),
    END_RIDING_ERROR: t(
      '반납하지 못했어요\n다시 시도해 주세요',
      'End ride failed\nPlease try again',
      'คืนรถไม่สำเร็จ\nกรุณาลองอีกครั้ง',
    ),
    END_RIDING_MOVE_ERROR: t(
      '키보가 움직이는 동안에는 반납할 수 없어요.\n주차한 뒤 반납해 주세요.',
      'End ride is not allowed while the vehicle is moving.\nPlease park before you end ride.',
      'คืนรถไม่ได้ขณะรถเคลื่อนที่\nกรุณาจอดก่อนคืนรถ',
    ),
    FINISHED_CACULATE_FEE: t(
      '결제가 완료됐어요 \n 추가 비용이 생기지 않도록 주차한 키보를 찍어 주세요',
      'Payment Complete \n Please take a photo of the parked vehicle to avoid extra fees',
      'ชำระเงินเรียบร้อย \n กรุณาถ่ายรูปรถที่จอดเพื่อเลี่ยงค่าใช้จ่ายเพิ่ม',
    ),
    RIDE_NEEDS_LOGIN: t(
      '이용이 계속되고 있어요\n로그인하면 잠그거나 반납할 수 있어요',
      'Your ride goes on\nLog in to lock or end it',
      'การขับขี่ยังดำเนินอยู่\nเข้าสู่ระบบเพื่อล็อกหรือคืนรถ',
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
    GUIDE_PARKING_PHOTO: t(
      '네모 안에 키보가 들어오도록 찍어 주세요',
      'Please take a photo of the vehicle inside the square',
      'กรุณาถ่ายรูปรถให้อยู่ในกรอบ',
    ),
    FOUND_VEHICLE: t(
      '키보가 벨을 울리고 있어요\n주변을 둘러보세요',
      'The vehicle is now ringing\nPlease look for the vehicle around you',
      'รถกำลังส่งเสียง\nกรุณามองหารถรอบตัว',
    ),
    PROCESSING_RIDE: t('서버에 연결하는 중...', 'Connecting to Server...', 'กำลังเชื่อมต่อเซิร์ฟเวอร์...'),
    SCAN_QRCODE: t('QR 코드를 스캔해 대여하세요', 'Scan QR code to Ride', 'สแกน QR เพื่อขับขี่'),
    SUCCEDD_SCAN_QRCODE: t('QR 코드를 읽었어요', 'QR Code Scan Successful', 'สแกน QR สำเร็จ'),
    SUCCEDD_SCAN_QRCODE_GOOD_BATTERY: t(
      'QR 코드를 읽었어요\n지금 바로 탈 수 있어요',
      'QR Code Scan Successful\nYou can ride now',
      'สแกน QR สำเร็จ\nขับขี่ได้เลย',
    ),
    SUCCEDD_SCAN_QRCODE_LOW_BATTERY: t(
      '배터리가 부족해 보여요. 다른 키보는 어떠세요?',
      'Hmm... The battery looks low, How about trying another vehicle?',
      'แบตเตอรี่เหลือน้อย ลองใช้รถคันอื่นไหม',
    ),
    NOT_VALID_SCOOTER: t(
      '수거 예정인 키보예요\n다른 키보를 이용해 주세요',
      'Waiting to be collected\nPlease use another vehicle',
      'รถคันนี้รอเจ้าหน้าที่มารับ\nกรุณาใช้รถคันอื่น',
    ),
    INVALID_SCOOTER_NUMBER: t(
      '키보 번호가 올바르지 않아요\n다시 입력해 주세요 ',
      'This vehicle number is not valid\nPlease re-enter the number ',
      'หมายเลขรถไม่ถูกต้อง\nกรุณากรอกหมายเลขอีกครั้ง ',
    ),
    NOT_VALID_QRCODE: t('올바르지 않은 코드예요', 'This code is not valid', 'รหัสนี้ไม่ถูกต้อง'),
    NOT_SCANNED_QRCODE: t(
      'QR 코드가 잘 보이는지 확인해 주세요\n번호를 직접 입력해도 돼요',
      'Please make sure the QR image is clear\nOr enter the QR number',
      'กรุณาตรวจสอบว่า QR ชัดเจน\nหรือกรอกหมายเลขแทน',
    ),
    TYPE_COUPON_NUMBER: t('쿠폰번호를 입력해 주세요', 'Please enter coupon code', 'กรุณากรอกรหัสคูปอง'),
    CONFIRM_PREV_STEP: t('이전 단계를 먼저 확인해 주세요', 'Please check the previous step', 'กรุณาตรวจสอบขั้นตอนก่อนหน้า'),
  },
};
