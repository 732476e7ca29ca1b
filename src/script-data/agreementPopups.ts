import { APP_COLOR } from '../foundation/looks/colors';
import type { StyleRecord } from '../script/engine/types';

import { HAIRLINE, text, webPage } from './vocabulary';

const { GREY } = APP_COLOR.KIVOTER;

const AGREE_COLORS = { textColor: '#FFFFFF', backgroundColor: '#0CB950', value: true };

const insuranceTerms = (number: number, title: string, page: string) => ({
  title: `[필수] ${title}`,
  mandatory: true,
  valueKey: `hanhwa_agree_${number}`,
  detail_page: { type: 'html', title, url: webPage(`/webView/${page}.html`) },
});

/** The page of each agreement enables its own button once it has been read. */
export const hanhwa_insurance_booster_popup = {
  analyticsKey: 'HANHWA_INSURANCE_BOOSTER_POPUP',
  content_url: webPage('/webView/booster-insurance.html'),
  agree_all: {
    title: '[전체동의] 퍼스널모빌리티 상해보험\n단체상해보험 계약체결 동의(무료)',
    titleStyle: { fontWeight: '600' },
    detail_page: { type: 'expand' },
  },
  agreements: [
    insuranceTerms(1, '소비자 권익보호에 관한 사항', 'cunsumer-rights-protection'),
    insuranceTerms(2, '개인(신용)정보의 수집 이용에 관한 사항', 'use-of-collected-information'),
    insuranceTerms(3, '개인(신용)정보의 조회에 관한 사항', 'personal-information-inquiry'),
    insuranceTerms(4, '개인(신용)정보의 제공에 관한 사항', 'information-provided-by-user'),
    insuranceTerms(5, '단체보험규약 동의', 'insurance-group-agreement'),
  ],
  agree_button: { text: '신청하기' },
  detail_page_buttons: { agree: { text: '동의', ...AGREE_COLORS } },
};

interface PolicyItem {
  /** Place in the list of agreement texts. */
  index: number;
  valueKey: string;
  titleStyle?: StyleRecord;
  mandatory?: boolean;
}

/** What a rider of one country agrees to when signing up. The same text may lead to another page in each country. */
function policyAgreement(country: string, items: PolicyItem[]) {
  const path = 'POPUP_DATA^app_policy_agreement_popup';
  return {
    agree_all: {
      title: text(`${path}^agree_all^title`),
      titleStyle: { fontSize: 18, color: GREY[900], fontWeight: '700' },
      viewStyle: {
        height: 48,
        borderBottomWidth: HAIRLINE,
        borderBottomColor: APP_COLOR.normalBorder,
        marginTop: -8,
        marginBottom: 12,
      },
    },
    agreements: items.map(({ index, valueKey, titleStyle, mandatory = true }) => ({
      title: text(`${path}^agreements^${index}^title`),
      titleStyle: { color: GREY[900], ...titleStyle },
      mandatory,
      valueKey,
      detail_page: {
        type: 'html',
        title: text(`${path}^agreements^${index}^detail_page^title`),
        url: text(`${path}^agreements^${index}^detail_page^url^${country}`),
        buttons: { agree: {} },
      },
    })),
    agree_button: { text: text(`${path}^agree_button^text`) },
    detail_page_buttons: {
      deny: {
        text: text(`${path}^detail_page_buttons^deny^text`),
        textColor: '#616161',
        backgroundColor: '#E0E0E0',
        value: false,
      },
      agree: { text: text(`${path}^detail_page_buttons^agree^text`), ...AGREE_COLORS, enable: true },
    },
  };
}

const SERVICE_AND_PRIVACY = [
  { index: 0, valueKey: 'service_policy' },
  { index: 1, valueKey: 'privacy_policy' },
];

export const app_policy_agreement_popup = {
  KR: policyAgreement('KR', [
    ...SERVICE_AND_PRIVACY,
    { index: 2, valueKey: 'location_policy', titleStyle: { lineHeight: 22 } },
    { index: 3, valueKey: 'phone_privacy_policy' },
    { index: 4, valueKey: 'marketing_push', mandatory: false },
  ]),
  US: policyAgreement('US', [...SERVICE_AND_PRIVACY, { index: 5, valueKey: 'rental_agreement' }]),
  TH: policyAgreement('TH', SERVICE_AND_PRIVACY),
};
