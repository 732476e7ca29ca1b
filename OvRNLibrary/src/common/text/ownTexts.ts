import { inDeviceLanguage } from '../../../../src/foundation/words/locale';

/** What the toolkit says by itself; the app's tables hold none of it. Screen readers read most of these. */
const TEXTS = {
  SEARCH_COUNTRY: { EN: 'Search country', KO: '국가 검색', TH: 'ค้นหาประเทศ' },
  NO_COUNTRY_FOUND: { EN: 'No country found', KO: '검색된 국가가 없어요', TH: 'ไม่พบประเทศ' },
  LINK_COPIED: { EN: 'Link copied', KO: '링크를 복사했습니다', TH: 'คัดลอกลิงก์แล้ว' },
  REFRESH: { EN: 'Refresh', KO: '새로고침', TH: 'รีเฟรช' },
  DELETE: { EN: 'Delete', KO: '삭제', TH: 'ลบ' },
  CAMERA: { EN: 'Camera', KO: '카메라', TH: 'กล้อง' },
  GOT_IT: { EN: 'Got it', KO: '알겠어요', TH: 'เข้าใจแล้ว' },
  WEB_PAGE: { EN: 'Web page', KO: '웹 페이지', TH: 'หน้าเว็บ' },
  PHOTOS: { EN: 'Photos', KO: '사진', TH: 'รูปภาพ' },
} satisfies Record<string, Parameters<typeof inDeviceLanguage>[0]>;

export const ownText = (key: keyof typeof TEXTS): string => inDeviceLanguage(TEXTS[key]);
