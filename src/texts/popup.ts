import { APP_COLOR } from '../foundation/looks/colors';
import { IDENTITY_TERMS_HOST, IMAGE_HOST, WEB_HOST } from '../foundation/settings';
import { inEachLanguage } from '../foundation/words/languages';
import { same, t } from './leaf';

const SUB_RED = APP_COLOR.KIVOTER.SUB_RED;

/** Policy pages exist only in the languages that each country uses. */
const policyPages = (page: string | { KR: string; US: string; TH: string }) => {
  // A plain string means that the page has the same file name in each country: 'rental.html'
  // becomes KR, US and TH all with 'rental.html'. The record is for pages whose names differ, as
  // with the privacy page, which is 'privacy_use_agree.html' in KR and 'privacy.html' in the other
  // two.
  const names = typeof page === 'string' ? { KR: page, US: page, TH: page } : page;
  // Country and language are lower case in the path, although the keys of the result are upper
  // case. `address('th', 'en', 'rental.html')` gives the web host followed by
  // `/policy/th/en/rental.html`. The name is appended unencoded, which lets
  // 'privacy.html#marketing-term' keep its `#` and lead to a section of the page. The slash before
  // `policy` comes from here, so a host that ends in one would double it.
  const address = (country: string, language: string, name: string) =>
    `${WEB_HOST}/policy/${country}/${language}/${name}`;
  // Keyed by country, then by language. English is the only language found under all three
  // countries: KR adds Korean, TH adds Thai, and US has nothing else. Whoever picks an address
  // must therefore have a fallback; a rider in KR who reads Thai finds no `TH` entry under `KR`,
  // but does find `EN`.
  return {
    KR: { KO: address('kr', 'ko', names.KR), EN: address('kr', 'en', names.KR) },
    US: { EN: address('us', 'en', names.US) },
    TH: { EN: address('th', 'en', names.TH), TH: address('th', 'th', names.TH) },
  };
};

/**
 * These terms lie on a host of their own and have one address, so they bypass `policyPages`. The
 * agreement still needs its `url` keyed by country like its neighbours, which is why this value is
 * entered under KR, US and TH alike.
 */
const identityTerms = same(`${IDENTITY_TERMS_HOST}/eterms/agreement_all.jsp`);

/**
 * Gives a language its own list of three pictures, numbered 1 to 3 in the order in which they are
 * listed; the second one ends in `essential_check_2.png`. The language is put into the path just
 * as the callback receives it, so the folders on the image host must be spelled the same way. A
 * fourth picture needs a 4 in this array and a file in the folder of each language.
 */
const checkPictures = inEachLanguage((language) =>
  [1, 2, 3].map((number) => ({ image_url: `${IMAGE_HOST}/default/${language}/essential_check_${number}.png` })),
);

/**
 * The place of a text decides its picture, counted from 1: the fourth argument, 'Furniture Zone',
 * goes with `goodparking-4.png`. The three languages must therefore list the same places in the
 * same order, or a text lands beside another picture. Only the file name is built here; the
 * folder, with its closing slash, is in `image_base_url` of the same popup.
 */
const parkingGuides = (...texts: string[]) =>
  texts.map((text, index) => ({ image_url: `goodparking-${index + 1}.png`, text }));

/** Agreements that exist in Korean and English only; Thai riders read the English title. */
const agreement = (
  prefix: [ko: string, en: string],
  page: [ko: string, en: string],
  url: object,
  titleKo = page[0],
) => ({
  title: t(`${prefix[0]} ${titleKo}`, `${prefix[1]} ${page[1]}`, `${prefix[1]} ${page[1]}`),
  detail_page: { title: t(page[0], page[1], page[1]), url },
});
/**
 * The type is spelled out because an array literal would otherwise be inferred as `string[]`,
 * which `agreement` does not accept as a pair. The prefix goes only into the row's title: the
 * rental terms are listed as "[Required] Rental Agreement", but their page is headed "Rental
 * Agreement". No separate field says whether an agreement is required. The location terms also
 * pass `titleKo`, which breaks the long Korean row in two while the page keeps its title on one
 * line.
 */
const REQUIRED: [string, string] = ['[필수]', '[Required]'];

/**
 * Labels the button that leads on after something was credited: the right one once a deposit is
 * added, and those for issued coupons and issued credit after a booster purchase. The wording
 * names no destination, so it fits both the coupon box and the rider's own page.
 */
const purchaseCheck = t('확인하러 가기', 'Go to check', 'ไปตรวจสอบ');
/**
 * Title for both results of registering a code, a coupon or a deposit. Only the message below it
 * tells the two apart, so this wording has to stay true of both.
 */
const registered = t('등록 완료', 'Registration Completed', 'ลงทะเบียนเรียบร้อย');
/**
 * Used by both results of the coupon registration and also as the one button of
 * `DAZAZAR_MANDATORY`. A change of wording meant for the coupons would reach that licence popup
 * too.
 */
const confirm = t('확인', 'Confirm', 'ยืนยัน');
/**
 * Asked under two keys, `withdraw_fee_not_discount_scooter` and `withdraw_fee_applied_discount`,
 * because the question is the same whether or not a discount applies. The similarly named
 * `withdraw_fee_not_applied_discount` has a different text, which points to the discount zones.
 * The question has no `%s`, since the amount stands in the popup's title `withdraw_fee`.
 */
const feeZoneQuestion = t(
  '반납비용이 부과되는 지역이에요.\n결제하고 반납할까요?',
  'You are in extra return fee parking zone.\nWant to pay and end?',
  'พื้นที่นี้มีค่าคืนรถเพิ่ม\nต้องการชำระและคืนรถหรือไม่',
);

/**
 * Used whole where a licence is mandatory in KR, and in parts where it is merely encouraged. The
 * encouraging popup has its own title, takes over the message and the right button, and copies the
 * left button with only the Korean replaced: `KO` becomes '다음에 등록하기', while English stays "Later".
 * `KO` has to come after the spread, or the spread would overwrite it. As the spread makes a new
 * object, the mandatory popup keeps '다음에 이용하기'.
 */
const licenseKorea = {
  title: t('운전면허가 없으면\n탈 수 없어요', "No ride\nWithout Driver's License", 'ขับขี่ไม่ได้\nหากไม่มีใบขับขี่'),
  message: t(
    '전동킥보드는 면허를 등록해야 탈 수 있어요\n전기자전거는 면허 없이 탈 수 있어요\n\n*무면허로 전동킥보드를 타는 것은 관련 법으로 금지되어 있으며, 보험도 적용되지 않아요.',
    'E-scooters must be licensed\nE-bikes can be ridden without a license\n\n*Driving an E-scooter without a license is prohibited by applicable laws, Insurance such as PIP/BI/PD is not applicable.',
    'สกู๊ตเตอร์ไฟฟ้าต้องมีใบขับขี่\nจักรยานไฟฟ้าไม่ต้องใช้ใบขับขี่\n\n*การขับขี่สกู๊ตเตอร์ไฟฟ้าโดยไม่มีใบขับขี่ผิดกฎหมาย และประกันไม่คุ้มครอง',
  ),
  leftButtonText: t('다음에 이용하기', 'Later', 'ภายหลัง'),
  rightButtonText: t('면허 등록하기', 'Register DL', 'ลงทะเบียนใบขับขี่'),
};
/**
 * Speaks of identification, where the Korean one speaks of a licence. The same object serves
 * `MANDATORY.US` and the first place of `ENCOURAGE.US`, so both popups change together; to let
 * them differ, copy it as is done for KR. `MANDATORY` and `ENCOURAGE` have entries for KR and US
 * only, so code that looks up a country must expect to find none.
 */
const licenseUnitedStates = {
  title: t(
    '본인확인을 해야\n키보를 탈 수 있어요',
    "You can't use Kivo\nwithout identification",
    'ใช้ Kivo ไม่ได้\nหากไม่ยืนยันตัวตน',
  ),
  message: t(
    '지금 본인확인을 하고\n안전하게 타요!',
    'Identify yourself now\nand ride safely!',
    'ยืนยันตัวตนตอนนี้\nแล้วขับขี่อย่างปลอดภัย!',
  ),
  leftButtonText: t('나중에 하기', 'Try Later', 'ไว้ภายหลัง'),
  rightButtonText: t('지금 시작하기', 'Start Now', 'เริ่มตอนนี้'),
};
/**
 * Second in the `ENCOURAGE` list of both countries, after the popup that asks for registration, so
 * place 1 means the speed limit in either. It has a message only, and code that shows it cannot
 * count on a title or buttons. The `%s` takes the speed and lies inside the bold marker: with 20,
 * the English bold part reads "Max speed 20 Km/h". The unit is already in the text, so the number
 * alone belongs there.
 */
const speedLimited = {
  message: t(
    '운전면허가 등록되지 않아서\n[@W=bold~최대속도 %s Km/h] 로 제한됩니다',
    "Driver's License is not registered.\n Speed is limited to [@W=bold~Max speed %s Km/h]",
    'ยังไม่ได้ลงทะเบียนใบขับขี่\n จำกัด[@W=bold~ความเร็วสูงสุด %s กม./ชม.]',
  ),
};

/** Texts, picture lists and page addresses of the named popups. The places in the lists are part of the address. */
export const POPUP_DATA = {
  good_parking_popup: {
    popupTitle: t('VIVozov 위치', 'Parking Guide', 'วิธีจอดรถ'),
    image_base_url: same(`${IMAGE_HOST}/goodparking/`),
    guide_list: {
      KO: parkingGuides(
        '자전거 거치대 옆',
        '통행에 방해되지 않는 벽 옆',
        '차도와 인도 사이 울타리 옆',
        '가로수와 벤치가 있는 구역',
      ),
      EN: parkingGuides(
        'Near Bicycle Rack',
        "Next to the wall that doesn't interfere others",
        'Along with fence between road and side walk',
        'Furniture Zone',
      ),
      TH: parkingGuides('ใกล้ที่จอดจักรยาน', 'ข้างกำแพงที่ไม่กีดขวางผู้อื่น', 'ตามแนวรั้วระหว่างถนนกับทางเท้า', 'บริเวณม้านั่งและต้นไม้'),
    },
  },
  helpful_parking_image_popup: {
    title: { helpful_to_find: t('찾는 데 도움이 됐나요?', 'Helpful to find?', 'ช่วยให้หารถเจอไหม') },
    message: {
      get_echo_point: t(
        '도움이 됐는지 알려 주시면\n[@C=#00E35B~에코포인트(+2)]를 드려요',
        'Take a survey\nif it helped and get [@C=#00E35B~eco point(+2)]',
        'บอกว่ารูปนี้ช่วยได้ไหม\nแล้วรับ[@C=#00E35B~คะแนนอีโค (+2)]',
      ),
    },
    button: {
      no_good: t('아니요, 아쉬워요 :(', 'Need to improve :(', 'ควรปรับปรุง :('),
      yes_good: t(
        '네, 도움 됐어요 [@ICOMOON=15~thumbs_big]',
        'Yes, Good [@ICOMOON=15~thumbs_big]',
        'ช่วยได้ดี [@ICOMOON=15~thumbs_big]',
      ),
      start_scan: t('포인트 받고 스캔하기', 'Check point and scan', 'รับคะแนนแล้วสแกน'),
      start_ride: t('포인트 받고 대여하기', 'Check point and ride', 'รับคะแนนแล้วขับขี่'),
    },
  },
  parking_photo_popup: {
    title: {
      riding_finished: t('결제 완료', 'Payment Completed', 'ชำระเงินเรียบร้อย'),
      description: t(
        `주차한 모습을 찍어 주세요!\n사진은 [@C=${SUB_RED}~과태료 취소] 증빙으로 쓸 수 있어요`,
        `Take a picture of your parking!\nThe photo will be a proof of [@C=${SUB_RED}~your parking]`,
        `ถ่ายรูปรถที่จอดไว้!\nรูปนี้ใช้เป็นหลักฐาน[@C=${SUB_RED}~การจอดรถ]`,
      ),
      button_title: t(
        '[@C=#008F38~주차방법][@ICOMOON=12@C=#008F38~arrow_next]',
        '[@C=#008F38~Parking Guide][@ICOMOON=12@C=#008F38~arrow_next]',
        '[@C=#008F38~วิธีจอดรถ][@ICOMOON=12@C=#008F38~arrow_next]',
      ),
    },
  },
  additional_fees_popup: {
    title: {
      withdraw_fee: t('반납비용  [@C=#E35141~%s] 원', 'Return Fee $[@C=#E35141~%s]', 'ค่าคืนรถ ฿[@C=#E35141~%s]'),
      total_fee: t(
        '총 예상 결제 금액  [@C=#E35141~%s] 원',
        'Total est. amounts $[@C=#E35141~%s]',
        'ยอดชำระโดยประมาณ ฿[@C=#E35141~%s]',
      ),
      discount_region_popup: t('주차지역을 확인해주세요!', 'Check your parking zone', 'ตรวจสอบพื้นที่จอดรถของคุณ'),
    },
    message: {
      withdraw_fee_not_discount_scooter: feeZoneQuestion,
      withdraw_fee_applied_discount: feeZoneQuestion,
      withdraw_fee_not_applied_discount: t(
        '할인지역에 주차하면 할인받을 수 있어요',
        'Get a parking discount in specified zones',
        'รับส่วนลดเมื่อจอดในพื้นที่ที่กำหนด',
      ),
      finish_without_discount: t(
        '이 지역에서는 주차 할인을 받을 수 없어요 \n그래도 반납할까요?',
        "You can't get aparking discount in this zone \nEnd anyway?",
        'พื้นที่นี้ไม่มีส่วนลดการจอด \nต้องการคืนรถหรือไม่',
      ),
      discount_region_popup: t(
        '[@C=#000000@W=bold~할인키보]를 지도 내 밝은 지역에 주차하면\n[@C=#00A843@W=bold~%s] 할인이 적용돼요!',
        '[@C=#000000@W=bold~Discounted Scooter] park in light zone \n[@C=#00A843@W=bold~%s] and get parking',
        'จอด[@C=#000000@W=bold~รถที่มีส่วนลด]ในพื้นที่สีอ่อนบนแผนที่\nรับส่วนลด [@C=#00A843@W=bold~%s]',
      ),
    },
    button: {
      show_discount_region: t('할인지역 찾기', 'Find parking discount zone', 'หาพื้นที่ส่วนลด'),
      end_riding: t('반납하기', 'End', 'คืนรถ'),
      keep_riding: t('계속 타기', 'Continue', 'ขับขี่ต่อ'),
    },
  },
  kivoplace_popup: {
    title: {
      main: t('키보고 키보스팟', 'Kivo Go Kivoplace', 'Kivo Go Kivoplace'),
      parking_zone: t('키보고 키보스팟 파킹존', 'Kivo go Kivoplace parking zone', 'พื้นที่จอด Kivo go Kivoplace'),
    },
    message: {
      parking_type_start: t('출발', 'Start', 'เริ่มขับขี่'),
      parking_type_end: t('도착', 'End', 'คืนรถ'),
      parking_type_all: t('출발/도착', 'Start/End', 'เริ่มขับขี่/คืนรถ'),
      guide_1: t('파킹존에서 %s 시 할인 적용', '%s Discount In Parking Zone', 'รับส่วนลดเมื่อ%sในพื้นที่จอดรถ'),
      guide_2: t(
        '지도에서 파킹존 안인지 확인한 뒤 주차해 주세요',
        'Park after checking your location in available parking zone on the map',
        'กรุณาตรวจสอบบนแผนที่ว่าอยู่ในพื้นที่จอดรถก่อนจอด',
      ),
      guide_3: t('파킹존은 지도에서 확인할 수 있어요', 'You can check parking zone on the map', 'ดูพื้นที่จอดรถได้บนแผนที่'),
    },
  },
  kivoplace_coupon_popup: {
    title: {
      kivoplace_coupon: t('키보 상점 쿠폰', 'Store coupon', 'คูปองร้านค้า'),
      expired_date: t('유효기간', 'Expiration', 'วันหมดอายุ'),
    },
    message: {
      ask_guide_1: t('쿠폰이 발급됐어요', 'Coupon Issued', 'ออกคูปองแล้ว'),
      ask_guide_2: t('받은 쿠폰은 쿠폰함에서 쓸 수 있어요', 'Available Coupons in Coupon Box', 'ใช้คูปองได้จากกล่องคูปอง'),
      use_guide_1: t('주문할 때 쿠폰을 보여 주세요', 'Show your coupon when you order', 'แสดงคูปองเมื่อสั่งซื้อ'),
      use_guide_2: t('직원 확인 버튼은 직원만 눌러 주세요', 'Press confirm only staff use', 'ให้พนักงานกดยืนยันเท่านั้น'),
      use_guide_3: t(
        '(직접 누르면 쿠폰을 쓸 수 없어요)',
        "(If you press without permission, You can't use it)",
        '(หากกดเองจะใช้คูปองไม่ได้)',
      ),
      use_toast_1: t(
        '[@S=27@W=bold~사용 완료]\n[@S=16~쿠폰함에서 확인할 수 있어요]',
        '[@S=27@W=bold~Confirmed]\n[@S=16~You can check in coupon box]',
        '[@S=27@W=bold~ยืนยันแล้ว]\n[@S=16~ตรวจสอบได้ในกล่องคูปอง]',
      ),
    },
    button: {
      use_coupon: t('사용하기', 'Redeem', 'ใช้คูปอง'),
      confirm_coupon: t('직원 확인', 'Confirm staff', 'พนักงานยืนยัน'),
    },
  },
  register_coupon_popup: {
    title: { completed_register_coupon: registered, completed_add_deposit: registered },
    message: {
      completed_register_coupon: t('쿠폰 등록이 완료되었어요', 'Registration Completed', 'ลงทะเบียนคูปองเรียบร้อย'),
      completed_add_deposit: t(
        '키보 크레딧 [@W=bold@C=#00A843~%s]\n충전됐어요\n\n내 정보에서 확인해 주세요',
        'Kivo credit [@W=bold@C=#00A843~%s]\ncharged\n\ncheck my page',
        'เติมเครดิต Kivo [@W=bold@C=#00A843~%s]\nเรียบร้อย\n\nตรวจสอบได้ในข้อมูลของฉัน',
      ),
    },
    button: {
      completed_register_coupon_left: confirm,
      completed_add_deposit_left: confirm,
      completed_add_deposit_right: purchaseCheck,
    },
  },
  purchase_booster_popup: {
    title: {
      purchased: t('결제 완료', 'Payment Completed', 'ชำระเงินเรียบร้อย'),
      vat_include: t(
        '[@C=#9E9E9E@W=200~부가세 포함]',
        '[@C=#9E9E9E@W=200~vat included]',
        '[@C=#9E9E9E@W=200~รวมภาษีแล้ว]',
      ),
    },
    message: {
      issued_coupon: t(
        '쿠폰 %d장이 지급되었어요\n쿠폰함에서 확인해주세요',
        'Coupon %dea issued\nCheck in coupon box',
        'ได้รับคูปอง %d ใบ\nตรวจสอบได้ในกล่องคูปอง',
      ),
      issued_credit: t(
        '키보 크레딧 %s 충전됐어요\n내 정보에서 확인해 주세요',
        'Kivo credit %s charged\nCheck my page',
        'เติมเครดิต Kivo %s เรียบร้อย\nตรวจสอบได้ในข้อมูลของฉัน',
      ),
    },
    button: {
      purchase_booster: t('구매하기', 'Purchase', 'ซื้อ'),
      purchased_booster_left: t('닫기', 'Close', 'ปิด'),
      issued_coupon: purchaseCheck,
      issued_credit: purchaseCheck,
    },
  },
  // The agreement popups of the two insurers bring their own texts.
  hanhwa_insurance_booster_popup: {},
  meriz_insurance_booster_popup: {},
  kivoter_riding_popup: {
    insurance_plan: {
      button: {
        title: t('키보케어 선택', 'Unlock Fee', 'ค่าปลดล็อก'),
        no_item_description: t('적용할 플랜이 없어요', 'No plan to apply', 'ไม่มีแผนที่ใช้ได้'),
      },
      page: {
        title: t('키보케어를 선택해주세요', 'Unlock Fee', 'ค่าปลดล็อก'),
        description: {
          KO: '탑승 중 사고와 파손을 보장하는 플랜이에요.\n본인과 상대방에 대한 보장은 모든 플랜이 같아요.',
          EN: 'Insurance & Loss damage waiver plan for ride.\nLiability coverages(Self injuary/Third-party) are same per plans.',
        },
        additionalText: {
          KO: '* 음주운전이나 2인 탑승처럼 법을 어긴 탑승에는 보험이 적용되지 않아요.',
          EN: '* Insurance is not applied for Illigal ride such as DUI and tendom ride.',
        },
      },
    },
    available_coupon: {
      button: {
        title: t('쿠폰 선택', 'Select coupon', 'เลือกคูปอง'),
        no_item_description: t('쓸 수 있는 쿠폰이 없어요', 'No available coupon', 'ไม่มีคูปองที่ใช้ได้'),
      },
      page: {
        title: t('쿠폰을 선택해 주세요', 'Select coupon', 'เลือกคูปอง'),
        addtional_data: {
          couponTitle: t('쿠폰 없이 타기', 'Ride without coupon', 'ขับขี่โดยไม่ใช้คูปอง'),
          couponDescription: t('할인이 적용되지 않아요', 'Discount Not Applied', 'ไม่ได้ใช้ส่วนลด'),
        },
      },
    },
    kivoter_essential_check: {
      checker: { title: t('탑승 전 안전 확인', 'Safety Check Before Ride', 'ตรวจสอบความปลอดภัยก่อนขับขี่') },
      page: { title: t('타기 전에 확인해요 ✋', 'Safety Before Ride ✋', 'ปลอดภัยก่อนขับขี่ ✋') },
      data: checkPictures,
    },
  },
  push_notification_off_popup: {
    marketing_push: {
      message: t(
        '알림을 끄면\n할인 소식을 놓칠 수 있어요 😥\n그래도 끌까요?',
        'You will miss out promotions\nTurn off anyway?',
        'หากปิดจะพลาดโปรโมชัน\nต้องการปิดหรือไม่',
      ),
    },
    riding_push: {
      message: t(
        '알림을 끄면\n반납 알림을 받을 수 없어요 😥\n그래도 끌까요?',
        "You can't receive end ride notification\nTurn off anyway?",
        'หากปิดจะไม่ได้รับการแจ้งเตือนคืนรถ\nต้องการปิดหรือไม่',
      ),
    },
  },
  app_policy_agreement_popup: {
    agree_all: { title: t('키보 약관 모두 동의하기', 'Agree all', 'ยอมรับทั้งหมด') },
    agree_button: { text: t('동의하고 계속하기', 'Agree and continue', 'ยอมรับและดำเนินการต่อ') },
    detail_page_buttons: {
      deny: { text: t('동의하지 않기', 'Disagree', 'ไม่ยอมรับ') },
      agree: { text: t('동의하기', 'Agree', 'ยอมรับ') },
    },
    agreements: [
      {
        title: t('[필수] 서비스 이용약관', '[Required] Terms of Service', '[จำเป็น] ข้อกำหนดการใช้บริการ'),
        detail_page: {
          title: t('서비스 이용약관', 'Terms of Service', 'ข้อกำหนดการใช้บริการ'),
          url: policyPages('service.html'),
        },
      },
      {
        title: t('[필수] 개인정보 수집 및 이용 동의', '[Required] Privacy Policy', '[จำเป็น] นโยบายความเป็นส่วนตัว'),
        detail_page: {
          title: t('개인정보 수집 및 이용 동의', 'Privacy Policy', 'นโยบายความเป็นส่วนตัว'),
          url: policyPages({ KR: 'privacy_use_agree.html', US: 'privacy.html', TH: 'privacy.html' }),
        },
      },
      agreement(
        REQUIRED,
        ['위치정보사업자 및 위치기반 서비스 이용약관', 'LBS terms and conditions'],
        policyPages('location.html'),
        '위치정보사업자 및\n          위치기반 서비스 이용약관',
      ),
      agreement(REQUIRED, ['휴대폰 본인인증 이용약관', 'Mobile verification terms and conditions'], {
        KR: identityTerms,
        US: identityTerms,
        TH: identityTerms,
      }),
      agreement(
        ['[선택]', '[Optional]'],
        ['마케팅 정보 활용 동의', 'Terms of marketing use'],
        policyPages('privacy.html#marketing-term'),
      ),
      agreement(REQUIRED, ['대여 약관', 'Rental Agreement'], policyPages('rental.html')),
    ],
  },
  fake_gps_popup: {
    title: t('위치 변경이 감지되었어요', 'Location Change Detected', 'ตรวจพบการเปลี่ยนตำแหน่ง'),
    message: t(
      '키보 사용시에는 사용자의 현재위치를\n임의로 변경하시면 안됩니다',
      'When you are riding\nDo not manipulate your current location',
      'ขณะขับขี่\nห้ามเปลี่ยนตำแหน่งปัจจุบัน',
    ),
    rightButtonText: t(
      '위치 변경 앱을 끄고 다시 실행하기',
      'Turn off simulated location app and restart',
      'ปิดแอปจำลองตำแหน่งแล้วเริ่มใหม่',
    ),
  },
  no_driver_license_popup: {
    MANDATORY: { KR: licenseKorea, US: licenseUnitedStates },
    ENCOURAGE: {
      KR: [
        {
          title: t('운전면허가\n등록되지 않았어요', "Driver's License\nnot registered", 'ยังไม่ได้ลงทะเบียน\nใบขับขี่'),
          message: licenseKorea.message,
          leftButtonText: { ...licenseKorea.leftButtonText, KO: '다음에 등록하기' },
          rightButtonText: licenseKorea.rightButtonText,
        },
        speedLimited,
      ],
      US: [licenseUnitedStates, speedLimited],
    },
    DAZAZAR_MANDATORY: {
      KR: {
        message: same(
          '만 16세 미만은 관련 법상\n전동킥보드 탑승이 금지되어 있어요\n[@W=800~전기자전거를 이용해보세요]',
        ),
        leftButtonText: confirm,
      },
    },
  },
};
