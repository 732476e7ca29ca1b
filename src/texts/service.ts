import { APP_COLOR } from '../foundation/looks/colors';
import { APP_COMMON } from './common';
import { t } from './leaf';

/** Reports, their history, and the ways to reach the customer centre. */
export const CS = {
  TITLE: {
    REPORT_BROKEN_VEHICLE: t('고장 신고', 'Report Malfunction', 'แจ้งรถเสีย'),
    REPORT_ILLEGAL_PARK: t('불법 주차 신고', 'Report Illegal Parking', 'แจ้งจอดผิดกฎ'),
    REPORT_RENT_PROBLEM: t('대여/반납 문제 신고', 'Report Ride/Return issue', 'แจ้งปัญหาการขับขี่/คืนรถ'),
    SELECT_RIDING_ITEM: t('이용내역 선택', 'Select Ride History', 'เลือกประวัติการขับขี่'),
    FINISHED_REPORT_BROKEN_VEHICLE: t('고장 신고가 접수됐어요', 'Malfuntion report submitted', 'แจ้งรถเสียแล้ว'),
    LIST_REPORT_BROKEN_VEHICLE: t('고장 신고 내역', 'Malfunction Report History', 'ประวัติแจ้งรถเสีย'),
    FINISHED_REPORT_RENT_PROBLEM: t(
      '대여/반납 문제가 접수됐어요',
      'Ride/Return Problem Submitted',
      'แจ้งปัญหาการขับขี่/คืนรถแล้ว',
    ),
    LIST_REPORT_RENT_PROBLEM: t('대여/반납 신고 내역', 'Ride/Return Report History', 'ประวัติแจ้งปัญหาการขับขี่/คืนรถ'),
    FINISHED_REPORT_ILLEGAL_PARK: t(
      '불법 주차 신고가 접수됐어요!',
      'Illegal parking report submitted!',
      'แจ้งจอดผิดกฎแล้ว!',
    ),
    LIST_REPORT_ILLEGAL_PARK: t('불법 주차 신고 내역', 'Illegal Parking Report History', 'ประวัติแจ้งจอดผิดกฎ'),
  },
  BUTTON: {
    SELECT_FROM_RIDING_ITEM: t('이용내역에서 선택하기', 'Select ride history', 'เลือกจากประวัติ'),
    SCAN_FROM_QR_CODE: t('QR 코드 스캔하기', 'Scan QR Code', 'สแกน QR'),
    RESCAN_FROM_QR_CODE: t('QR 코드 다시 스캔하기', 'Rescan QR Code', 'สแกน QR อีกครั้ง'),
    BEFORE_RIDING: t('탑승 전', 'Before ride', 'ก่อนขับขี่'),
    MID_RIDING: t('탑승 중', 'While Riding', 'ขณะขับขี่'),
    AFTER_RIDING: t('탑승 후', 'After ride', 'หลังขับขี่'),
    SHOW_LIST: t('이용내역', 'Ride History', 'ประวัติการขับขี่'),
    CANT_RENT: t('대여가 안 돼요', 'Ride Denied', 'ขับขี่ไม่ได้'),
    CANT_RETURN: t('반납이 안 돼요', 'Return Denied', 'คืนรถไม่ได้'),
    BROKEN_PART: t('고장 부위', 'Malfunction part', 'ส่วนที่เสีย'),
    REQUEST_KAKAO_TALK: t('카카오톡 문의', 'KakaoTalk Inquiry', 'สอบถามทาง KakaoTalk'),
    REQUEST_CHAT: t('1:1 채팅', '1:1 Chat', 'แชท 1:1'),
    REQUEST_PHONE_CALL: t('전화문의', 'Call', 'โทร'),
    REQUEST_INSURANCE: t('보험문의', 'Insurance Inquiry', 'สอบถามเรื่องประกัน'),
    SELECT_CURRENT_LOCATION: t('현재 위치 선택하기', 'Select current location', 'เลือกตำแหน่งปัจจุบัน'),
    UPLOAD_DEVLOG: t('오류로그 전송하기', 'UPLOAD_DEVLOG', 'UPLOAD_DEVLOG'),
    SUBMIT: APP_COMMON.BUTTON.SUBMIT,
  },
  /** By the id of the part, as the settings list them for each country. */
  BROKEN_PART: {
    1: t('QR 코드', 'QR code', 'QR'),
    2: t('벨', 'Bell', 'กระดิ่ง'),
    3: t('브레이크', 'Brake', 'เบรก'),
    4: t('핸들', 'Handle Bar', 'แฮนด์'),
    10: t('가속 레버/페달', 'Accelerator/Pedals', 'คันเร่ง/บันไดปั่น'),
    11: t('타이어/체인', 'Tire/Chain', 'ยาง/โซ่'),
    12: t('(앞/뒤) 흙받이', '(Front/Rear) Fender', 'บังโคลน (หน้า/หลัง)'),
    13: t('발판/안장', 'Foothold/Saddle', 'ที่วางเท้า/เบาะ'),
    15: t('대여가 시작되지 않아요', "I can't start my ride", 'เริ่มขับขี่ไม่ได้'),
    16: t(
      '앱에서는 대여됐는데\n브레이크가 풀리지 않아요',
      'The app started my ride,\nBut brake is still on',
      'แอปเริ่มขับขี่แล้ว\nแต่เบรกยังล็อกอยู่',
    ),
    17: t('타는 중에 키보가 멈췄어요', 'The vehicle stopped moving', 'รถหยุดขณะขับขี่'),
    18: t('헬멧/받침대\n/바구니', 'Helmet/Kickstand\n/Basket', 'หมวกกันน็อก/ขาตั้ง\n/ตะกร้า'),
  },
  MESSAGE: {
    NO_RIDING_ITEM: t('이용내역이 없어요', 'No ride history', 'ไม่มีประวัติการขับขี่'),
    SELECT_ORDER_OR_VIHICLE: t('신고할 키보를 선택해 주세요', 'Select vehicle for report', 'เลือกรถที่ต้องการแจ้ง'),
    CHECK_REFUND: t('환불 요청(선택)', 'Request Refund(Optional)', 'ขอคืนเงิน (ไม่บังคับ)'),
    SELECT_BROKEN_TIME: t('언제 고장을 발견했나요?', 'When did you find out the issue?', 'พบปัญหาเมื่อใด'),
    SELECT_BROKEN_PARTS: t(
      `고장 난 부위를 선택해 주세요 [@S=14@C=${APP_COLOR.appLightText}~(여러 개 선택할 수 있어요)]`,
      `Please select malfunction parts [@S=14@C=${APP_COLOR.appLightText}~(You can choose more than one)]`,
      `กรุณาเลือกส่วนที่เสีย [@S=14@C=${APP_COLOR.appLightText}~(เลือกได้มากกว่าหนึ่ง)]`,
    ),
    SELECT_BROKEN_PART_PHOTO: t(
      '빠르게 고칠 수 있도록 고장 난 부위의 사진을 올려 주세요(필수)',
      'Please upload photos of malfunction for quick repair(Required)',
      'กรุณาแนบรูปส่วนที่เสียเพื่อให้ซ่อมได้เร็วขึ้น (จำเป็น)',
    ),
    TYPE_BROKEN_REASON: t(
      '빠르게 고칠 수 있도록 자세히 알려 주세요(선택)',
      'Please give us more details of malfunction for quick repair.(Optional)',
      'กรุณาแจ้งรายละเอียดเพื่อให้ซ่อมได้เร็วขึ้น (ไม่บังคับ)',
    ),
    TYPE_BROKEN_REASON_PLACEHOLDER: t(
      '예) 가속 레버가 고장 나서 움직이지 않아요',
      'ex) The vehicle is out of service due to accelerator issue',
      'เช่น รถใช้งานไม่ได้เพราะคันเร่งเสีย',
    ),
    FINISHED_REPORT_BROKEN_VEHICLE: t(
      '빠르게 고쳐서 돌아올게요',
      'We will be back soon after repair',
      'จะรีบซ่อมและกลับมาให้บริการ',
    ),
    SELECT_RENT_PROBLEM_DETAIL_TYPE: t('문제를 선택해 주세요', 'Select Issue', 'เลือกปัญหา'),
    TYPE_RENT_PROBLEM_REAL_RIDING_TIME: t(
      '실제로 탄 시간을 입력해 주세요',
      'Please enter your riding time',
      'กรุณากรอกเวลาที่ขับขี่จริง',
    ),
    TYPE_RENT_PROBLEM_REAL_RIDING_TIME_DESCRIPTION: t(
      '※입력한 시간과 신고 시각, GPS와 속도 정보로 요금을 확인해요',
      '※Payment will be determined by your given ride time, report time, GPS and speed data',
      '※ค่าบริการจะคำนวณจากเวลาขับขี่ที่กรอก เวลาที่แจ้งปัญหา ข้อมูล GPS และความเร็ว',
    ),
    TYPE_RENT_PROBLEM_REASON: t(
      '자세한 내용을 알려 주세요(선택)',
      'Please give us more details(optional)',
      'กรุณาแจ้งรายละเอียดเพิ่มเติม (ไม่บังคับ)',
    ),
    TYPE_RENT_PROBLEM_REASON_PLACEHOLDER: t(
      '예) 키보가 멈췄는데 앱의 이용시간은 계속 늘어나요',
      'ex) The vehicle stopped working, but the app riding time is still going',
      'เช่น รถหยุดทำงานแล้ว แต่เวลาในแอปยังเดินอยู่',
    ),
    TYPE_RETURN_PROBLEM_REASON_PLACEHOLDER: t(
      '예) 결제는 됐는데 키보가 잠기지 않아요',
      "ex) I paid total amount, but the vehicle won't lock",
      'เช่น ชำระเงินแล้ว แต่รถไม่ล็อก',
    ),
    FINISHED_REPORT_RENT_PROBLEM: t(
      '확인한 뒤 빠르게 알려 드릴게요',
      'We will be back soon after check-up',
      'จะตรวจสอบและรีบแจ้งกลับ',
    ),
    SELECT_VIHICLE: t('신고할 키보를 선택해 주세요', 'Select vehicle for report', 'เลือกรถที่ต้องการแจ้ง'),
    SELECT_ILLEGAL_PARK_PHOTO: t(
      '주변 건물이나 길 건너편이 함께 보이도록 키보를 찍어 올려 주세요(필수)',
      'Please upload photos of the vehicle you would like to report\nwith around structure or opposite side of road(required)',
      'กรุณาแนบรูปรถที่เห็นอาคารใกล้เคียงหรือถนนฝั่งตรงข้าม (จำเป็น)',
    ),
    SELECT_ILLEGAL_PARK_LOCATION: t('키보가 있는 위치', 'Current Vehicle Location', 'ตำแหน่งปัจจุบันของรถ'),
    SELECT_ILLEGAL_PARK_LOCATION_PLACEHOLDER: t(
      '오른쪽 아이콘을 눌러 주세요',
      'Please click the right icon',
      'กรุณากดไอคอนด้านขวา',
    ),
    TYPE_ILLEGAL_PARK_REASON: t(
      '자세한 내용을 알려 주세요(선택)',
      'Please give us more details(Optional)',
      'กรุณาแจ้งรายละเอียดเพิ่มเติม (ไม่บังคับ)',
    ),
    TYPE_ILLEGAL_PARK_REASON_PLACEHOLDER: t(
      '예) 키보가 인도를 막고 있어요',
      'ex) The vehicle is out of service due to accelerator issue',
      'เช่น รถกีดขวางทางเท้า',
    ),
    FINISHED_REPORT_ILLEGAL_PARK: t('빠르게 확인할게요', 'We will check promptly', 'จะรีบตรวจสอบ'),
    CS_REQUEST_POLICY: t(
      '산업안전보건법에 따라 고객센터 직원에게 폭언을 하면 상담이 중단될 수 있어요.',
      'Please respect our staffs who are here to help.',
      'กรุณาใช้ถ้อยคำสุภาพกับเจ้าหน้าที่',
    ),
    CS_RESPONSE_FINISHED: t('답변이 완료됐어요', 'Request has been responded', 'ตอบกลับแล้ว'),
    CS_RESPONSE_PREPARERING: t('문의를 확인하고 있어요', 'Checking your inquiry', 'กำลังตรวจสอบเรื่องที่สอบถาม'),
    CS_RESPONSE_DEFAULT: t(
      '접수된 순서대로 답변하고 있어요. 답변까지 최대 48시간이 걸릴 수 있어요',
      'We respond to inquiries in the order they are received. Please allow up to 48 hours for a reply',
      'ตอบกลับตามลำดับที่ได้รับ กรุณารอไม่เกิน 48 ชั่วโมง',
    ),
  },
};
