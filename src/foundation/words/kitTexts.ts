/** The UI toolkit's own small text table, in English and Korean. */
import type { Language } from './languages';
import { GetLanguage } from './locale';
import { getValidObject, type PathPart } from '../values';

/** Each entry: English, Korean. The message about the network is Korean in both. */
const TEXTS = {
  APP_COMMON: {
    TITLE: {
      LOGIN: ['Sign In', '로그인'],
      LOGOUT: ['Sign Out', '로그아웃'],
      SIGNIN: ['Sign Up', '회원가입'],
      SIGNOUT: ['Delete Account', '계정 삭제'],
      PHOTO: ['Photo', '사진'],
      MAP: ['Map', '지도'],
      LINK: ['Link', '링크'],
      REORDER: ['Reorder', '순서 편집'],
      REORDER_CELL_SECTION_TITLE: ['Reorder ›', '순서편집 ›'],
      IMAGE_FROM_PHOTO_ALBUM: ['from PhotoAlbum', '사진앨범에서 가져오기'],
      IMAGE_FROM_CAMERA: ['from Camera', '카메라에서 가져오기'],
      DELETE_IMAGE: ['Delete Image', '이미지 삭제'],
      MORE: ['More', '더보기'],
      LESS: ['Less', '숨기기'],
      SKIP: ['Skip', '건너뛰기'],
      DONE: ['Done', '완료'],
      NEXT: ['Next', '다음'],
      START: ['Start', '시작'],
      MANDATORY: ['Mandatory', '필수'],
      EDIT: ['Edit', '수정하기'],
      DELETE: ['Delete', '삭제하기'],
      REPORT: ['Report', '신고하기'],
      LIKE: ['❤️ Like  ', '❤️ 좋아요  '],
      UNLIKE: ['🖤 Like  ', '🖤 좋아요  '],
    },
    BUTTON: {
      OK: ['OK', '확인'],
      CANCEL: ['Cancel', '취소'],
      YES: ['Yes', '예'],
      NO: ['No', '아니오'],
      ERROR: ['Error', '오류'],
      CONTINUE: ['Continue', '계속'],
      LATER: ['Later', '나중에'],
      UPDATE: ['Update', '업데이트'],
    },
    MESSAGE: {
      DEFAULT_PLACEHOLDER: ['Please enter the contents...', '내용을 입력하세요...'],
      NETWORK_ERROR: [
        '인터넷 연결이 원활하지 않습니다\n 네트워크 환경을 확인해주세요',
        '인터넷 연결이 원활하지 않습니다\n 네트워크 환경을 확인해주세요',
      ],
    },
    UPDATE: {
      NEW_VERSION: ['You have new update.', '새로운 업데이트가 있습니다'],
      CONFIRM: ['Do you want to update now?', '지금 업데이트하시겠습니까?'],
      MANDATORY: ['Updates must be installed before you can be used.', '업데이트를 설치해야 사용할 수 있습니다'],
      ERROR: [
        'An error occurred during the update process. Please try again later.',
        '업데이트 과정에 오류가 발생했습니다. 잠시후 다시 실행해주세요',
      ],
    },
  },
  BEE: {
    DETAILS: {
      TODAY: ['Today', '오늘'],
      TOMORROW: ['Tomorrow', '내일'],
      YESTERDAY: ['Yesterday', '어제'],
    },
  },
} satisfies Pairs;

/**
 * Checked through `satisfies`, which demands exactly two texts at the third level but keeps the
 * literal keys of TEXTS. KitTexts is built from those keys, so annotating TEXTS with this type
 * would lose them.
 */
type Pairs = { [group: string]: { [part: string]: { [key: string]: [english: string, korean: string] } } };
/**
 * Mirrors the groups, parts and keys of TEXTS with a single text in place of each pair. A new
 * entry above appears here by itself.
 */
type KitTexts = {
  [Group in keyof typeof TEXTS]: {
    [Part in keyof (typeof TEXTS)[Group]]: { [Key in keyof (typeof TEXTS)[Group][Part]]: string };
  };
};

/**
 * Builds a new tree of the same shape and leaves TEXTS as it is. With language 1, { OK: ['OK',
 * '확인'] } becomes { OK: '확인' }.
 */
function inLanguage(tree: unknown, language: 0 | 1): unknown {
  // A list is a leaf and ends the descent, so groups must be records, never lists.
  if (Array.isArray(tree)) return tree[language];
  return Object.fromEntries(Object.entries(tree as object).map(([key, branch]) => [key, inLanguage(branch, language)]));
}

/** Which of the two each language reads. */
const PLACES: Record<Language, 0 | 1> = { EN: 0, KO: 1, TH: 0 };

/**
 * Worked out once, when the module loads, so a later change of language does not reach it. PLACES
 * has to be set above this line.
 */
const table = inLanguage(TEXTS, PLACES[GetLanguage()]) as KitTexts;

/** The whole table, or the value at a path of it. */
export function COMMON_TEXT(): KitTexts;
/**
 * With a path the result is untyped, since the path may end at a text, at a group or at nothing.
 */
export function COMMON_TEXT(...path: PathPart[]): any;
export function COMMON_TEXT(...path: PathPart[]): any {
  // Without parts this returns the shared table itself, not a copy, so callers must not change it.
  // An unknown path gives undefined.
  return getValidObject(table, ...path);
}
