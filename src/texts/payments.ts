/*
 * Holds the texts around a rider's payment methods in three languages, together with the codes of
 * failed requests that select some of them. A code's value equals its key, so a code received as a
 * string can index `ERROR_MESSAGE` directly. Finished texts go through `t` with three wordings;
 * drafts go through `draft`, which derives two of them from the Korean: `draft('등록')` yields "등록",
 * "등록(EN)" and "등록(TH)". A draft is finished by replacing the call with `t` and real translations,
 * which leaves its path as it was.
 */
import { NO_TEXT, t } from './leaf';

/** Texts that are still drafts: the other languages say so. */
const draft = (text: string) => t(text, `${text}(EN)`, `${text}(TH)`);

/** The failures of the payment-method requests. Each code is also the key of its text below. */
export const PAYMENT_METHODS_MANAGEMENT_API_EXCEPTION_CODE = {
  UNHANDLED_EXCEPTION: 'UNHANDLED_EXCEPTION',
  NOT_VALID_PARAMS: 'NOT_VALID_PARAMS',
  EXCEED_MAX_LENGTH: 'EXCEED_MAX_LENGTH',
  END_POINT_NOT_FOUND: 'END_POINT_NOT_FOUND',
  DELETE_PRIMARY_METHOD: 'DELETE_PRIMARY_METHOD',
  DELETE_METHOD_WITH_UNPAID_FEE: 'DELETE_METHOD_WITH_UNPAID_FEE',
  IS_METHOD_ALREADY_PRIMARY: 'IS_METHOD_ALREADY_PRIMARY',
} as const;

/**
 * The `Record` type ties this table to the codes: a code added above without a text here, or a
 * text without a code, does not compile. The order of the entries has no meaning and differs from
 * that of the codes. For example, 'EXCEED_MAX_LENGTH' is at once the value of the code and the key
 * of the entry saying that a field is longer than allowed.
 */
const ERROR_MESSAGE: Record<keyof typeof PAYMENT_METHODS_MANAGEMENT_API_EXCEPTION_CODE, ReturnType<typeof t>> = {
  UNHANDLED_EXCEPTION: draft('알 수 없는 API 오류인 경우'),
  END_POINT_NOT_FOUND: draft('API 함수를 찾지 못한 경우'),
  NOT_VALID_PARAMS: draft('파라미터가 올바르지 않은 경우'),
  EXCEED_MAX_LENGTH: draft('항목의 최대 길이를 초과한 경우'),
  IS_METHOD_ALREADY_PRIMARY: draft('이미 대표 수단인 경우'),
  DELETE_PRIMARY_METHOD: draft('대표 수단을 삭제하는 경우'),
  DELETE_METHOD_WITH_UNPAID_FEE: draft('미납금을 가진 상태로 삭제하는 경우'),
};

/**
 * The tree sits under a key of its own name, so a path into this export starts with
 * `PAYMENT_METHODS_MANAGEMENT`. The entries of `DIALOG` are pairs of `TITLE` and `DESCRIPTION`;
 * `DELETE_PAYMENT_METHOD` has nothing to add and sets `NO_TEXT` to keep the pair complete. `PUSH`
 * and `ERROR` mix such pairs with single texts, so code that reads them must know which kind a key
 * has. `IS_METHOD_ALREADY_PRIMARY` exists under both `ERROR` and `ERROR_MESSAGE`, with different
 * words. The limit of 10 methods is written into the wording of each language and must be changed
 * there when the limit changes.
 */
export const PAYMENT_METHODS_MANAGEMENT = {
  PAYMENT_METHODS_MANAGEMENT: {
    MENU: {
      TITLE: t('결제수단', 'Payment Method', 'วิธีการชำระเงิน'),
      PLACEHOLDER__HAS_NO_METHOD: t('등록안됨', 'ADD', 'เพิ่ม'),
    },
    SCREEN_TITLE: t('결제수단', 'Payment Method', 'วิธีการชำระเงิน'),
    NAVIGATION: {
      BUTTON_TOGGLE__EDIT: t('편집', 'Edit', 'แก้ไข'),
      BUTTON_TOGGLE__DONE: t('완료', 'Exit', 'เสร็จสิ้น'),
    },
    LIST: {
      REGISTERED_METHODS__TITLE: t('나의 결제수단', 'My Payment Methods', 'วิธีการชำระเงินของฉัน'),
      REGISTERED_METHODS__DESCRIPTION: t(
        '선택한 결제수단으로 먼저 결제돼요.',
        'Selected payment method will be used first.',
        'ระบบจะใช้วิธีการชำระเงินที่เลือกเป็นลำดับแรก',
      ),
      AVAILABLE_TO_REGISTER_METHODS__TITLE: t(
        '등록할 수 있는 결제수단',
        'Available Payment Methods',
        'วิธีการชำระเงินที่เพิ่มได้',
      ),
    },
    INSTRUCTIONS: {
      ADD_NEW_CREDIT_CARD: {
        TITLE: t('새 카드 등록하기', 'Add New Card', 'เพิ่มบัตรใหม่'),
        DESCRIPTION: t('신용카드 또는 체크카드', 'Credit or Debit Card', 'บัตรเครดิตหรือเดบิต'),
      },
    },
    DETAILS: {
      NICKNAME_FIELD_TITLE: draft('결제수단 별명'),
      NICKNAME_FIELD_PLACEHOLDER: draft('별명을 입력해 주세요'),
      NICKNAME_FIELD_SUBMIT__BUTTON_TEXT: draft('등록'),
      SET_TO_PRIMARY_METHOD__BUTTON_TEXT: draft('대표 결제수단으로 변경'),
      DELETE_METHOD__BUTTON_TEXT: draft('결제수단 삭제'),
    },
    DIALOG: {
      SET_TO_PRIMARY_METHOD: {
        TITLE: t(
          '대표 결제수단으로 변경할까요?',
          'Would you like to set default payment method?',
          'ตั้งเป็นวิธีการชำระเงินหลักหรือไม่',
        ),
        DESCRIPTION: t(
          '대표 결제수단으로 먼저 결제돼요.',
          'The payments will be charged through the default payment method first.',
          'ระบบจะเรียกเก็บเงินจากวิธีการชำระเงินหลักก่อน',
        ),
      },
      DELETE_PRIMARY_PAYMENT_METHOD: {
        TITLE: t(
          '대표 결제수단을 변경해 주세요.',
          'Please change the default payment method.',
          'กรุณาเปลี่ยนวิธีการชำระเงินหลัก',
        ),
        DESCRIPTION: t(
          '다른 결제수단을 대표 결제수단으로 변경한 후에 삭제할 수 있습니다.',
          'Cannot perform action before having a default payment method.',
          'ตั้งวิธีการชำระเงินอื่นเป็นหลักก่อนจึงจะลบได้',
        ),
      },
      DELETE_PAYMENT_METHOD: {
        TITLE: t('결제수단을 삭제할까요?', 'Do you want to delete your payment method?', 'ต้องการลบวิธีการชำระเงินหรือไม่'),
        DESCRIPTION: NO_TEXT,
      },
      CHANGE_NICK_NAME: {
        TITLE: draft('별명을 변경할까요?'),
        DESCRIPTION: draft('변경한 별명은 나에게만 보여요'),
      },
      HAS_UNPAID_FEE: {
        TITLE: t('앗, 미납금이 남아 있어요!', "Oh, there's a remaining balance!", 'ยังมียอดค้างชำระอยู่!'),
        DESCRIPTION: t(
          '미납금을 결제한 뒤 결제수단을 삭제할 수 있어요.',
          'Remaining balance must be paid off before removing payment method.',
          'ต้องชำระยอดค้างก่อนลบวิธีการชำระเงิน',
        ),
      },
    },
    PUSH: {
      SUCCESS_TO_SET_PRIMARY_METHOD: t(
        '대표 결제수단이 변경되었습니다.',
        'Default payment method has changed.',
        'เปลี่ยนวิธีการชำระเงินหลักแล้ว',
      ),
      SUCCESS_TO_DELETE_METHOD: t(
        '결제수단이 삭제되었습니다.',
        'Payment method has been deleted.',
        'วิธีการชำระเงินถูกลบแล้ว',
      ),
      SUCCESS_TO_CHANGE_NICKNAME: draft('별명이 변경되었습니다.'),
      SUCCESS_TO_ADD_PAYMENT_METHOD: {
        TITLE: t('등록 완료!', 'Success!', 'สำเร็จ!'),
        DESCRIPTION: t(
          '새로운 결제수단이 추가되었습니다.',
          'A new payment method has been added.',
          'เพิ่มวิธีการชำระเงินใหม่แล้ว',
        ),
      },
    },
    ERROR: {
      EXCEEDED_COUNT_OF_REGISTERED_PAYMENT_METHOD: {
        TITLE: t(
          '등록 가능한 결제수단은 최대 10개입니다.',
          'Maximum number (10) of payment methods exceeded.',
          'เพิ่มวิธีการชำระเงินได้สูงสุด 10 รายการ',
        ),
        DESCRIPTION: t(
          '등록된 결제수단을 삭제한 후 \n새로운 결제수단을 추가할 수 있습니다.',
          'You must first delete.',
          'กรุณาลบรายการเดิมก่อน \nจึงจะเพิ่มใหม่ได้',
        ),
      },
      IS_METHOD_ALREADY_PRIMARY: draft('이미 대표 결제수단입니다'),
      FAILED_TO_REGISTER_PAYMENT_METHOD: {
        TITLE: t('등록이 완료되지 않았습니다.', 'Registration is not completed.', 'ลงทะเบียนไม่สำเร็จ'),
        DESCRIPTION: t(
          '이전 화면에서 다시 시도해 주세요.',
          'Please try again on the previous screen.',
          'กรุณาลองอีกครั้งในหน้าก่อนหน้า',
        ),
      },
    },
    ERROR_MESSAGE,
  },
};
