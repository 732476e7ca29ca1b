/*
 * Holds the wording of the message popups, with a title for each key and, where needed, a message
 * and button labels. Which popup opens, and what its buttons do, is decided by the reader of the
 * table. Fields may be absent: needUpdate has no message, several entries have no button labels,
 * and changeSpeedMode sets just the right one. The pieces used by more than one popup are built
 * first, since the table is evaluated at import and refers to them directly. Amounts remain as
 * "%s" inside finished strings, even within coloured parts.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import { t } from './leaf';

/**
 * Wraps a phrase in colour markup when the table is built, before any amount is known. red('반납비용
 * %s') ends in "~반납비용 %s]", so an amount put in later lands inside the brackets and is coloured
 * along with its label. The phrase is inserted as it is, so a "]" in it would come before the
 * closing bracket. Korean particles such as "에서는" stay outside the call and keep the normal
 * colour.
 */
const red = (text: string) => `[@C=${APP_COLOR.KIVOTER.SUB_RED}~${text}]`;

/**
 * Left button of ignoreBatteryOptimizing and bleSwitch, the two popups that suggest a setting the
 * rider may put off. Both hold the same record, so rewording it changes both, while each has its
 * own right button that names the action.
 */
const maybeNextTime = t('다음에 하기', 'Maybe next time', 'ไว้คราวหน้า');

/**
 * The messages for a forbidden parking zone: pause goes to cantPauseOnNoParkingZone and end to
 * cantEndRidingOnNoParkingZone. In Korean the two differ, one speaking of the temporary lock and
 * the other of the return. The English and Thai sentences speak of parking and are the same in
 * both, yet they are written twice, so an edit to one has to be repeated in the other. red is
 * called separately for each language because the coloured phrase sits at a different place in
 * each sentence.
 */
const redArea = {
  pause: t(
    `${red('지도의 붉은 지역')}에서는 일시잠금할 수 없어요 \n다른 곳으로 이동해 주세요`,
    `You can't park ${red('in red area on the map')} \nmove the scooter out of this zone`,
    `จอดใน${red('พื้นที่สีแดงบนแผนที่')}ไม่ได้ \nกรุณาย้ายรถออกจากเขตนี้`,
  ),
  end: t(
    `${red('지도의 붉은 지역')}에서는 반납할 수 없어요 \n다른 곳으로 이동해 주세요`,
    `You can't park ${red('in red area on the map')} \nmove the scooter out of this zone`,
    `จอดใน${red('พื้นที่สีแดงบนแผนที่')}ไม่ได้ \nกรุณาย้ายรถออกจากเขตนี้`,
  ),
};

/**
 * The same object is stored under changeSpeedMode_high and changeSpeedMode_low. The text must
 * therefore fit a change in either direction, which is why it says that top speed or acceleration
 * will differ and not that it rises or falls. Wording for one direction needs an object of its
 * own, since an edit here shows in both. The line breaks are placed by hand for each language, two
 * lines in the title and four in the message, so a longer translation needs its breaks set again.
 * Only the right button gets a label here.
 */
const changeSpeedMode = {
  title: t('모드를\n변경할까요?', 'Are you sure you want\nto change the mode?', 'ต้องการ\nเปลี่ยนโหมดหรือไม่'),
  message: t(
    '최고속도나 가속이 달라지니\n주의해서 타 주세요.\n최고속도는 지역에 따라\n다를 수 있어요.',
    'Be cautious as the maximum speed\nor acceleration has been changed.\nThe maximum speed may vary\ndepending on the region.',
    'กรุณาระวัง ความเร็วสูงสุด\nหรืออัตราเร่งจะเปลี่ยนไป\nความเร็วสูงสุดอาจต่างกัน\nในแต่ละพื้นที่',
  ),
  rightButtonText: t('변경하기', 'OK', 'ตกลง'),
};

/** The message popups by their keys. Whoever opens one fills its "%s". */
export const MESSAGE_POPUP_DATAS = {
  MessagePopupDatas: {
    pausedKivoterPopup: {
      title: t('다른 분이 일시잠금한 키보예요', 'Temporarily locked by someone', 'มีผู้ใช้อื่นล็อกรถคันนี้ชั่วคราว'),
      message: t('다른 키보를 스캔해 주세요', 'Scan for another vehicle', 'กรุณาสแกนรถคันอื่น'),
    },
    pause: {
      title: t('일시잠금할까요?', 'Want to Lock temporarily?', 'ต้องการล็อกชั่วคราวหรือไม่'),
      message: t(
        '키보는 일시잠금 상태로 전환되며\n분당 %s 요금이 발생됩니다',
        'Temporary lock is %s per minute',
        'การล็อกชั่วคราวมีค่าบริการนาทีละ %s',
      ),
    },
    resume: {
      title: t('잠금을 해제할까요?', 'Want to unlock?', 'ต้องการปลดล็อกหรือไม่'),
      message: t('잠금을 해제하면 다시 탈 수 있어요', 'Unlock to ride again', 'ปลดล็อกเพื่อขับขี่ต่อ'),
    },
    endRidingOnPause: {
      title: t('일시잠금 중이에요', 'Temporarily locked', 'ล็อกชั่วคราวอยู่'),
      message: t(
        '반납하면 다른 분이 이 키보를 이용할 수 있어요 \n 반납할까요?',
        'If you end ride, the vehicle will be available for others to use \n Want to end?',
        'หากคืนรถ ผู้อื่นจะใช้รถคันนี้ได้ \n ต้องการคืนรถหรือไม่',
      ),
    },
    cantPauseOnNoParkingZone: {
      title: t(
        '주차금지구역에서는 일시잠금할 수 없어요',
        'Temporarily lock not allowed in no parking zone',
        'ล็อกชั่วคราวในเขตห้ามจอดไม่ได้',
      ),
      message: redArea.pause,
    },
    cantEndRidingOnNoParkingZone: {
      title: t('주차금지구역에서는 반납할 수 없어요', 'End ride not allowed in no parking zone', 'คืนรถในเขตห้ามจอดไม่ได้'),
      message: redArea.end,
    },
    endRidingWithReturnCost: {
      title: t('반납비용이 부과되는 지역이에요', 'You are in extra return fee parking zone', 'พื้นที่นี้มีค่าคืนรถเพิ่ม'),
      message: t(
        `지금 반납하면 ${red('반납비용 %s')}도 함께 결제돼요. \n 이동해서 반납할까요?`,
        `You will be charged ${red('return fee %s')} if you end ride here. \n Move to end ride?`,
        `หากคืนรถที่นี่จะมี${red('ค่าคืนรถ %s')} \n ต้องการย้ายไปคืนที่อื่นหรือไม่`,
      ),
    },
    endRidingWithoutDiscount: {
      title: t('할인되지 않는 지역이에요', 'No discount area', 'พื้นที่นี้ไม่มีส่วนลด'),
      message: t(
        '할인지역에 주차하면 할인받을 수 있어요',
        'Get a parking discount in specified zones',
        'รับส่วนลดเมื่อจอดในพื้นที่ที่กำหนด',
      ),
    },
    endRidingWithReturnCostWithoutDiscount: {
      title: t('주차 할인을 받을 수 없는 지역이에요', ' You can’t get a parking discount in ', 'พื้นที่นี้ไม่มีส่วนลดการจอด'),
      message: t(
        `지금 반납하면 ${red('반납비용 %s')}도 함께 결제돼요.\n이동해서 반납할까요?`,
        `Also, you will be charged ${red('return fee %s')} if you end ride here. Move to end ride?`,
        `และหากคืนรถที่นี่จะมี${red('ค่าคืนรถ %s')}ด้วย\nต้องการย้ายไปคืนที่อื่นหรือไม่`,
      ),
    },
    transferInfo: {
      title: t('지금 탑승 시 키보케어가 무료!', 'Ride now and get one free Unlock', 'ขับขี่ตอนนี้ รับปลดล็อกฟรีหนึ่งครั้ง'),
      message: t(
        '12시간 안에 환승하면\n다음 키보케어가 무료예요',
        'If you transfer within 12hr\nYour next unlock is free',
        'ต่อรถภายใน 12 ชั่วโมง\nปลดล็อกครั้งถัดไปฟรี',
      ),
    },
    needUpdate: {
      title: t('최신 버전으로 \n업데이트해 주세요', 'Need to update \nthe latest version', 'กรุณาอัปเดต \nเป็นเวอร์ชันล่าสุด'),
    },
    confirmUnpaidAmount: {
      title: t(
        '미납금이 있어 탈퇴할 수 없어요',
        "You can't deactivate due to balance due",
        'ลบบัญชีไม่ได้เพราะมียอดค้างชำระ',
      ),
      message: t(
        `${red('미납금 %s')} 먼저 결제해 주세요`,
        `Pay off ${red('balance due %s')}`,
        `กรุณาชำระ${red('ยอดค้างชำระ %s')}`,
      ),
    },
    confirmSignOut: {
      title: t('정말 탈퇴할까요?', 'Really want to deactivate?', 'ต้องการลบบัญชีจริงหรือไม่'),
      message: t(
        '등급, 쿠폰, 크레딧, 에코포인트, 부스터 \n남은 기간이 모두 사라져요',
        'Membership grade, coupon, reserve, eco point, booster \nremaining period will be deleted',
        'ระดับสมาชิก คูปอง เครดิต คะแนนอีโค และบูสเตอร์ \nที่เหลืออยู่จะถูกลบ',
      ),
    },
    ignoreBatteryOptimizing: {
      title: t(
        '배터리 최적화 목록에서 제외해 주세요',
        'Please turn off in battery optimization list',
        'กรุณานำแอปออกจากรายการประหยัดแบตเตอรี่',
      ),
      message: t(
        '탑승 정보를 더 빨리 받아 빠르게 반납할 수 있어요',
        'Then, we can fetch ride information faster and you can return quickly',
        'แอปจะได้รับข้อมูลการขับขี่เร็วขึ้น และคืนรถได้ไวขึ้น',
      ),
      leftButtonText: maybeNextTime,
      rightButtonText: t('제외하기', 'Remove', 'นำออก'),
    },
    bleSwitch: {
      title: t('블루투스가 꺼져 있어요', 'Bluetooth is off', 'บลูทูธปิดอยู่'),
      message: t(
        '블루투스를 켜면 빠르게 반납할 수 있어요',
        'You can return quickly if bluetooth is on',
        'เปิดบลูทูธเพื่อคืนรถได้เร็วขึ้น',
      ),
      leftButtonText: maybeNextTime,
      rightButtonText: t('켜기', 'Use', 'เปิด'),
    },
    changeSpeedMode_high: changeSpeedMode,
    changeSpeedMode_low: changeSpeedMode,
    noRidingRegion: {
      title: t('운행이 종료된 지역(시간)이에요', 'The area (or time) is closed', 'พื้นที่ (หรือเวลา) นี้ปิดให้บริการ'),
      message: t(
        '1. 통행에 방해되지 않는 곳에 반납해 주세요.\n2. 이 지역에서는 키보를 손으로 밀어 이동해 주세요.\n3. 지도의 붉은 주차금지구역이라면 밝은 지역으로 이동한 뒤 반납해 주세요.',
        '1. Return the vehicle where it is out of the way of traffic.\n2. Push it by hand in these areas.\n3. In a red no parking zone on the map, move to a light parking area before you return it.',
        '1. กรุณาคืนรถในที่ที่ไม่กีดขวางการจราจร\n2. ในพื้นที่นี้กรุณาเข็นรถด้วยมือ\n3. หากอยู่ในเขตห้ามจอดสีแดงบนแผนที่ กรุณาย้ายไปพื้นที่จอดสีอ่อนก่อนคืนรถ',
      ),
      buttonText: t('이동 후 반납하기', 'Moving and return', 'ย้ายแล้วคืนรถ'),
    },
  },
};
