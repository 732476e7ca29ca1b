/*
 * Describes as data how a student claims a discount coupon: a form, a mailed code, its entry, and
 * a congratulation. Each action holds its follow-up inside itself, so the constants are built from
 * the last step back to the first, and the submit button finally carries the whole chain. The
 * steps share one stored value, the reply to the first request, which the code entry reads under
 * `api_response`.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import { LINK_HOST } from '../../foundation/settings';
import type { NextActions, ScriptRecord } from '../../script/engine/types';
import type { MessagePopup } from '../types';
import { bound, label, node, picture, run, view } from '../vocabulary';

import { allInvalid, below, type FormScript, INSET, OK_BUTTON } from './parts';

/**
 * Takes the bare file name: 'edu_girl-0126' becomes `/animations/edu_girl-0126.json` before
 * `picture` turns it into the address.
 */
const animation = (file: string) => ({ uri: picture(`/animations/${file}.json`) });

const shareAddress = `${LINK_HOST}/action?type=NONE&menuKey=Promotion_Academy`;

/**
 * The first button sets `closePopup` and the second, which navigates to the coupons, does not. In
 * the title, settings stand before the tilde and the text after it; the part after `JSON=` has to
 * remain valid JSON, with double quotes.
 */
const congratulation: MessagePopup = {
  scriptKey: 'MessagePopup_Ver_Buttons',
  datas: {
    title: '[@S=24@JSON={"lineHeight":32}~평생 쓰는 10% 할인쿠폰을\n쿠폰함에 넣어드렸어요]',
    child: node(
      'Lottie',
      { width: '100%', height: 200, overflow: 'visible' },
      {
        key: 'MapButton_Lottie',
        props: {
          source: animation('edu_coupon-0126'),
          overflow: 'visible',
          resizeMode: 'cover',
          speed: 2,
          autoPlay: true,
        },
      },
    ),
    buttons: [
      {
        title: '친구에게 이벤트 알려주기',
        closePopup: true,
        buttonStyleType: 'yes_fill',
        onButtonPress: run('ShareLink', {
          analyticsKey: 'SuccessedAcademyVerify_Share',
          title: '너도 학생이잖아! 키보 10% 할인받고 같이 타자 🛴',
          url: shareAddress,
        }),
      },
      {
        title: '쿠폰함 보러가기',
        buttonStyleType: 'no_outline',
        onButtonPress: run('NavigateSubPage', {
          analyticsKey: 'SuccessedAcademyVerify_MyCouponList',
          menuKey: 'MyPage_MyCouponList',
        }),
      },
    ],
  },
};

/**
 * The last step of the chain, run after the account has been fetched again and the home screen
 * opened, so the popup appears there and not over the form.
 */
export const SuccessedAcademyVerify: NextActions = run('ShowScriptMessageActionSheet', {
  analyticsKey: 'SuccessedAcademyVerify',
  style: {},
  modal: false,
  messagePopupData: congratulation,
});

/**
 * Makes an entry of the same form as those in the API list, but carried by the script itself. The
 * numeric key 1 becomes the string '1', as in the list. `more` is spread first: it can add fields
 * but cannot replace the ones fixed here.
 */
const endpoint = (path: string, more = {}) => ({
  ...more,
  base_url: 'api',
  end_points: { 1: path },
  type: 'POST',
  show_network_error: false,
});

/**
 * Used for the first mail and for sending it again, so both are logged under the same name.
 */
const SEND_CODE = endpoint('/api/v1/benefits/student', { functionName: 'SEND_ACADEMY_VERIFY_CODE' });

/**
 * `timer` goes to the indicator's properties: 10000 for the first mail, 2000 for checking the code
 * and for a resend. `more` is spread last, so it adds parameters and outcomes and would also win
 * over `useToken`.
 */
const request = (timer: number, apiEndpoint: ScriptRecord, more: ScriptRecord) =>
  run('RequestRestAPI', { ShowIndicator: { indicatorProps: { timer } }, apiEndpoint, useToken: true, ...more });

/** Name and address, as they were typed when the button was pressed. */
const typedValues = { params: bound('allFieldsValues') };

// The way of the student: the form, a code by mail, the code entry, the account with its new coupon, the home screen.

const welcome = run('GetAccountInfo', undefined, run('GoMain', { HideIndicator: {} }, SuccessedAcademyVerify));

/**
 * Must run after the reply is stored, because `verifyCodeData` points into it. The resend action
 * has no `successed` step; with one like that of `sendCode` it would open a second entry screen on
 * top of this one.
 */
const enterCode = run('ShowStackViewer', {
  HideIndicator: {},
  Screen: 'VerifyInputView',
  properties: {
    description: '아래 메일로 인증코드를 보냈어요\n인증번호를 입력해주세요',
    verifyCodeData: bound('api_response^data'),
    verifyCodeFn: request(2000, endpoint('/api/v1/benefits/student/verify'), { successed: welcome }),
    sendVerifyCodeFn: request(2000, SEND_CODE, typedValues),
  },
});

/**
 * On success the reply is stored first and the code entry is nested behind that step, which keeps
 * the order. Both outcomes hide the indicator that the request shows. The form spreads this action
 * after OK_BUTTON, so its keys win where the two overlap.
 */
const sendCode = request(10000, SEND_CODE, {
  ...typedValues,
  successed: {
    targetFunction: {
      functionName: 'SetDynamicValue',
      props: { type: 'TARGET_DATA_KEY', key: 'api_response' },
      nextActions: enterCode,
    },
  },
  failed: run('ShowToast', { HideIndicator: {} }),
});

/**
 * A single label shows all of it; each element becomes one line through the line break in `join`.
 */
const NOTICE = [
  '✓ 혜택은 한 사람에게 한 번, 6개월 단위로 드려요',
  '✓ 멤버십 할인과 함께 쓸 수 없어요',
  '✓ 이용 요금에만 적용되고, 키보케어 요금에는 적용되지 않아요',
  '✓ 메일 인증이 안 되면 학교 메일로 학교 정보를 적어 student@kivo.example로 보내주세요',
].join('\n');

/**
 * Holds only what both labels share. They spread it first and then set their own size and weight.
 */
const noticeText = { color: APP_COLOR.appDarkText, textAlign: 'left' };

/** A student proves it with the address of the university. */
export const AcademyVerifyView: FormScript = {
  analyticsKey: 'AcademyVerifyView',
  contentContainerStyle: INSET,
  mainTitle: {
    style: { fontSize: 22, marginTop: 8, lineHeight: 28 },
    text: '대학생 인증하고\n평생 10% 할인쿠폰 받으세요',
  },
  formField: {
    datas: [
      below(8, {
        type: 'DynamicComponent',
        props: {
          style: { flex: 1, height: { SELECT_PLATFORM: { android: 256, ios: 256 } } },
          scripts: node(
            'Lottie',
            { flex: 1 },
            { props: { source: animation('edu_girl-0126'), resizeMode: 'contain', speed: 2, autoPlay: true } },
          ),
        },
      }),
      below(0, {
        title: '이름',
        key: 'name',
        type: 'TextEditField',
        props: { placeholder: '실명을 입력하세요', nextFieldKey: 'email' },
      }),
      below(12, {
        title: '학교 이메일 (필수)',
        key: 'email',
        type: 'EmailEditField',
        props: { placeholder: '이메일' },
      }),
      {
        viewStyle: { marginTop: 24, marginBottom: 16 },
        fields: [
          {
            type: 'DynamicComponent',
            props: {
              style: { flex: 1 },
              scripts: view({}, [
                label('꼭 확인해주세요', { ...noticeText, fontSize: 12, fontWeight: '600', marginBottom: 8 }),
                label(NOTICE, { ...noticeText, fontSize: 11, fontWeight: '300', lineHeight: 16, marginBottom: 4 }),
              ]),
            },
          },
        ],
      },
    ],
    extentionProps: {
      validateInputs: allInvalid('name', 'email'),
      state: {},
      /** Keeps the field above the keyboard. */
      onFocused: { email: 'ScrollToEnd_$parentKey' },
    },
  },
  submitButton: { ...OK_BUTTON, ...sendCode },
};
