/*
 * Gathers the remaining wording: company details, model names, push messages, and the booster
 * list. The company blocks are computed at import, when company joins translated labels, the given
 * lines and a phone number from the settings into one description per language. The rest is
 * literal text, with "%s" left in some push messages for the reader to fill.
 */
import { PHONE_NUMBERS } from '../foundation/settings';
import type { Language } from '../foundation/words/languages';
import { t } from './leaf';

/**
 * Derived from the phone table, so calling company with a country that has no customer centre
 * number does not compile. Adding a number there widens this type but creates no entry in
 * company_info.
 */
type Country = keyof typeof PHONE_NUMBERS.customerCenter;

/** Four lines about the company, the last one ending with the phone number of its customer centre. */
function company(country: Country, title: ReturnType<typeof t>, lines: ReturnType<typeof t<string[]>>) {
  // Labels and values meet by position, and the phone number comes last. The lines must therefore
  // hold exactly three values, in the order of the first three labels. The type string[] does not
  // check this: with two values the phone number would move to index 2 and appear as the address.
  const labels = t(
    ['사업자 등록번호', '대표', '주소', '고객센터'],
    ['EIN', 'GM', 'Address', 'Customer Center'],
    ['เลขทะเบียนบริษัท', 'กรรมการผู้จัดการ', 'ที่อยู่', 'ศูนย์บริการลูกค้า'],
  );
  // Spreading into a new array leaves the caller's lines untouched. For KR in English, index 0
  // gives "EIN : 000-00-00000" and index 3 gives "Customer Center : " with the number. The Thai
  // address contains breaks of its own but is one value, so it gets one label.
  const describe = (language: Language) =>
    [...lines[language], PHONE_NUMBERS.customerCenter[country]]
      .map((value, index) => `${labels[language][index]} : ${value}`)
      .join('\n');
  // The three calls must follow the parameter order of t. As they are all strings, swapped
  // languages would still compile.
  return { title, description: t(describe('KO'), describe('EN'), describe('TH')) };
}

/** Keeps a line of the Thai address from joining the next one. */
const END = '\u200b\n';

/**
 * Gives just KO and EN, unlike the records from t, so looking up TH in a model name yields
 * undefined.
 */
const modelName = (ko: string, en: string) => ({ KO: ko, EN: en });
/**
 * Shared by MAX, MAXPro and MAXPlus, which riders see under one name. MAXPlusX has its own.
 */
const kivoMax = modelName('키보 맥스', 'Kivo Max');
/**
 * Both bicycle keys show this name, so the maker does not appear in the text.
 */
const kivoBike = modelName('키보 바이크', 'Kivo Bike');

/**
 * In BOOSTER_LIST_DATA the three groups repeat the keys products and purchased, so one key finds
 * the label, the heading and the text for an empty list.
 */
export const _OTHER_TEXT = {
  SERVER_DATA: {
    towaway_zone: {
      popup_title: t('반납 전 필수 체크!', 'Check list Before Return', 'สิ่งที่ต้องตรวจสอบก่อนคืนรถ'),
    },
    company_info: {
      KR: company(
        'KR',
        t('토반 주식회사', 'Torvan Co., Ltd.', 'Torvan Co., Ltd.'),
        t(
          ['000-00-00000', '홍길동', '서울특별시 서초구 서초대로 1'],
          ['000-00-00000', 'Gildong Hong', '1 Seocho-daero, Seocho-gu, Seoul'],
          ['000-00-00000', 'Gildong Hong', '1 Seocho-daero, Seocho-gu, Seoul'],
        ),
      ),
      US: company(
        'US',
        t('Torvan USA Inc.', 'Torvan USA Inc.', 'Torvan USA Inc.'),
        t(
          ['00-0000000', 'Jane Doe', '1 Main Street, Dallas, TX'],
          ['00-0000000', 'Jane Doe', '1 Main Street, Dallas, TX'],
          ['00-0000000', 'Jane Doe', '1 Main Street, Dallas, TX'],
        ),
      ),
      TH: company(
        'TH',
        t('Torvan (Thailand) Co., Ltd.', 'Torvan (Thailand) Co., Ltd.', 'บริษัท ทอร์แวน (ประเทศไทย) จำกัด'),
        t(
          ['0000000000000', 'Somchai Jaidee', '1 Sukhumvit Road, Bangkok'],
          ['0000000000000', 'Somchai Jaidee', '1 Sukhumvit Road, Bangkok'],
          [
            '0000000000000\u200b',
            'สมชาย ใจดี',
            `เลขที่ 1 ถนนสุขุมวิท${END}แขวงคลองเตย เขตคลองเตย${END}กรุงเทพมหานคร 10110\u200b`,
          ],
        ),
      ),
    },
    notification_center: {
      default_banner: { text: t('키보 요금 및 이용시간', 'Fare and Time', 'ค่าบริการและเวลาทำการ') },
    },
    model_info: {
      ES4: modelName('키보', 'Kivo'),
      MAX: kivoMax,
      MAXPro: kivoMax,
      K: modelName('키보 K', 'Kivo K'),
      K2: modelName('키보 K2', 'Kivo K2'),
      MAXPlus: kivoMax,
      MAXPlusX: modelName('키보 맥스 플러스', 'Kivo Max Plus'),
      BICYCLE_KIVO: kivoBike,
      BICYCLE_SEGWAY: kivoBike,
    },
  },
  PUSH_MESSAGE_DATA: {
    INVITED_USER: {
      pushTitle: t('친구로부터 초대 받았어요!', 'Invited by Friend!', 'มีคำเชิญจากเพื่อน!'),
      message: t('지금 가입하면 %s 크레딧을 드려요~ 😀', 'Sign up now, Get %s Credit', 'สมัครตอนนี้ รับ %s เครดิต'),
    },
    NOT_NEW_USER: {
      pushTitle: t('크레딧을 받을 수 없어요', 'Credit Not Issued', 'ไม่ได้รับเครดิต'),
      message: t(
        '아쉽지만 초대 크레딧은 \n 새로 가입한 분만 받을 수 있어요',
        'Unfortunately, only new users get \n a credit by invitation',
        'ขออภัย เฉพาะผู้ใช้ใหม่เท่านั้น \n ที่ได้รับเครดิตจากการเชิญ',
      ),
    },
    MARKETING_NOTIFICATION_AGREE: {
      pushTitle: t('마케팅 알림 받기 완료', 'Turn on Push Notification Alarm', 'เปิดรับข่าวสารการตลาดแล้ว'),
      message: t('동의일자: %s', 'Agreed date: %s', 'วันที่ยินยอม: %s'),
    },
    MARKETING_NOTIFICATION_DISAGREE: {
      pushTitle: t('마케팅 알림 끄기 완료', 'Turn Off Push Notification Alarm', 'ปิดรับข่าวสารการตลาดแล้ว'),
      message: t('거부일자: %s', 'Disagreed date: %s', 'วันที่ปฏิเสธ: %s'),
    },
    TRANSFER_DISCOUNT: {
      START: {
        pushTitle: t('환승 혜택 시작', 'Start Transfer Discount', 'เริ่มส่วนลดต่อรถ'),
        message: t('12시간 동안 키보케어 무료 혜택이 제공됩니다', 'Free unlock For 12hr', 'ปลดล็อกฟรีภายใน 12 ชั่วโมง'),
      },
      END: {
        pushTitle: t('환승 혜택 종료', 'Ended Transfer discount', 'สิ้นสุดส่วนลดต่อรถ'),
        message: t('환승할 수 있는 시간이 지났어요', 'Expired the time for Transfer', 'หมดเวลาต่อรถ'),
      },
    },
  },
  PUSH_POPUP_DATA: {
    NOT_REGISTERED_PAYMENT: {
      title: t('등록이 완료되지 않았어요', 'Registration is not completed', 'ลงทะเบียนไม่สำเร็จ'),
      message: t(
        '이전 화면에서 다시 시도해 주세요',
        'Please try again on the previous screen',
        'กรุณาลองอีกครั้งในหน้าก่อนหน้า',
      ),
    },
  },
  BOOSTER_LIST_DATA: {
    user_info: {
      products: t('[@C=#00A843~구매하기]', '[@C=#00A843~Purchase]', '[@C=#00A843~ซื้อ]'),
      purchased: t('[@C=#00A843~구매완료]', '[@C=#00A843~purchased]', '[@C=#00A843~ซื้อแล้ว]'),
    },
    title: {
      products: t('구매 가능', 'Available', 'ซื้อได้'),
      purchased: t('구매내역', 'History', 'ประวัติ'),
    },
    no_items: {
      products: t('곧 만나요', 'Coming Soon', 'เร็วๆ นี้'),
      purchased: t('구매한 부스터가 없어요', 'No Booster Purchased', 'ยังไม่มีบูสเตอร์ที่ซื้อ'),
    },
  },
};
