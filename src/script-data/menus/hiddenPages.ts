/*
 * Defines two sub menus outside the rider's ordinary pages: rows opened by key alone, and tools
 * for testers. A row is put together from a key, a title, the analytics mark and a press block,
 * which opens a screen, opens another menu row or runs an app function. The helpers build the
 * press blocks that recur, and two tester rows work as a pair through one stored value.
 */
import { OUTSIDE_PAGES } from '../../foundation/settings';
import { inEachLanguage } from '../../foundation/words/languages';
import type { ScriptRecord } from '../../script/engine/types';
import type { MenuItem, SubMenu } from '../types';
import { openMenu, run, text, webPage } from '../vocabulary';

import { guideOfCountry, MakeWebViewMenu, selected, stack, subMenuPage } from './items';

/**
 * Names both the hidden row and the page it opens. The button on the main menu's MyPage screen
 * uses the same text and opens the same sub menu, so the two ways in look alike.
 */
const settingsTitle = text('APP_MENU^MY_MENU^MyPage^rightButton^navigateAction^title');

/**
 * The title goes to the row and to the header of the opened page, so a blank one, as for
 * HiddenPage_CouponSecret, leaves both without words. The url is unknown in type because some rows
 * pass a webPage result and others a text reference.
 */
const pageRow = (menuKey: string, title: string, url: unknown): MenuItem => ({
  menuKey,
  title,
  ...selected,
  ...stack('WebViewer', { title, withoutGesture: true, properties: { url, useToken: true } }),
});

/**
 * Returns the press block alone; key, title and analytics are left to the row. Entries of
 * properties win over useToken and useCachingDate, and entries of more win over hideHeader. A
 * properties entry within more would be overwritten, so page settings must go into the second
 * argument.
 */
const fullScreen = (url: string, properties: ScriptRecord = {}, more: ScriptRecord = {}) =>
  stack('WebViewer', {
    hideHeader: true,
    ...more,
    properties: { url, useToken: true, useCachingDate: false, ...properties },
  });

/**
 * The numbered places are still open here and get filled in later. The text has no question mark
 * of its own, so each address adds it: the page draft becomes "/1?userid=%1$s&sign=%2$s". An
 * address that already has a query would need "&" instead.
 */
const USER = 'userid=%1$s&sign=%2$s';
/**
 * The language changes the lng parameter alone; the path stays under /kr for all of them. It is a
 * function so that inEachLanguage can make one address for each language.
 */
const welfare = (language: string) => webPage(`/kr/benefit/welfare-new?lng=${language}&init=true`);

/** Never listed; links, push messages and scripts open its rows by key. */
export const SUB_MENU_HIDDEN_PAGE: SubMenu = [
  {
    sectionHeader: '숨김메뉴',
    visibility: { type: 'hidden' },
    menus: [
      {
        menuKey: 'SubMenu_Setting',
        title: settingsTitle,
        ...selected,
        ...subMenuPage('SUB_MENU_SETTING', { title: settingsTitle }),
      },
      pageRow(
        'HiddenPage_NewYearsEvent',
        '키보 설맞이 이벤트',
        webPage('/webView/index.html#/newYearsEvent/%1$s/%2$s'),
      ),
      pageRow('HiddenPage_CouponSecret', ' ', text('APP_HTML_URL^HIDDEN_PAGE_COUPON_SECRET')),
      pageRow('HiddenPage_MarketingAgree', '마케팅 수신동의', text('APP_HTML_URL^HIDDEN_PAGE_MARKETING_AGREE')),
      pageRow(
        'HiddenPage_MarketingAgree_1500',
        '마케팅 수신동의',
        text('APP_HTML_URL^HIDDEN_PAGE_MARKETING_AGREE_1500'),
      ),
      pageRow(
        'HiddenPage_MarketingAgree_3000',
        '마케팅 수신동의',
        text('APP_HTML_URL^HIDDEN_PAGE_MARKETING_AGREE_3000'),
      ),
      pageRow('HiddenPage_TestPage', '테스트 페이지', text('APP_HTML_URL^HIDDEN_PAGE_TEST_PAGE_1')),
      {
        menuKey: 'Main_GreenMemberShip',
        title: text('APP_MENU^SUB_MENU_USER_GUIDE^0^menus^UserGuide_Membership^title'),
        ...selected,
        ...openMenu('UserGuide_Membership'),
      },
      {
        menuKey: 'HiddenPage_AccidentGuide',
        title: '사고대처 가이드',
        ...selected,
        ...openMenu('UserGuide_Insurance'),
      },
      {
        menuKey: 'Event_Samiljeol',
        ...selected,
        ...fullScreen(webPage(`/samiljeol?${USER}`), {
          showProgress: true,
          props: { allowsInlineMediaPlayback: true },
        }),
      },
      { menuKey: 'HiddenPage_ChatGPT', ...fullScreen(`${OUTSIDE_PAGES.chatAssistant}/?${USER}`) },
      MakeWebViewMenu({
        menuKey: 'UserGuide_Regulation',
        stackViewParams: { hideHeader: true },
        webViewParams: { url: guideOfCountry('UserGuide_Regulation') },
      }),
      MakeWebViewMenu({
        menuKey: 'Promotion_Welfare',
        stackViewParams: { hideHeader: true },
        webViewParams: { url: { SELECT_LOCALE: inEachLanguage(welfare) } },
      }),
    ],
  },
];

/**
 * Set on each section and not just on the main menu's row that leads here, so the sections keep
 * the rule even when the page is reached another way.
 */
const TESTERS = { type: 'TestServerUser' };

/** Stores when the parking photo is taken, goes home and says so. */
const takePhoto = (beforeTheEnd: boolean, message: string) =>
  run(
    'SetLocalStorageValue',
    { key: 'after_taking_parking_photo', value: beforeTheEnd },
    run('GoMain', { ShowMenu: false }, run('ShowToast', { message })),
  );

/**
 * Both rows read the same stored value with opposite tests, so exactly one of them shows. The
 * title names the mode in force, and a press stores the other one: with true stored,
 * TesterPage_PhotoFirst shows, its press stores false, and TesterPage_PhotoLater takes its place.
 * The tests are strict, so with nothing stored yet the second row shows, which is the default
 * mode. A change to one test needs the matching change to the other.
 */
const photoRow = (menuKey: string, title: string, functionString: string, press: ReturnType<typeof run>): MenuItem => ({
  menuKey,
  title,
  visibility: { LOCAL_STORAGE_KEY: 'after_taking_parking_photo', functionString },
  ...selected,
  ...press,
});

/**
 * Goes into the third argument of fullScreen, as these settings belong to the screen and not to
 * the page's properties. The light status bar text is needed to stay readable on black.
 */
const DARK = { statusbarStyle: 'light-content', headerBackgroundColor: '#000000' };

/** Tools of the service's own staff. */
export const SUB_MENU_TESTER_PAGE: SubMenu = [
  {
    sectionHeader: '테스터 메뉴',
    visibility: TESTERS,
    menus: [
      {
        menuKey: 'TesterPage_UseTestServer',
        title: '서버 전환',
        detailFieldName: 'isUsingTestServer',
        ...selected,
        ...run('SelectServerType'),
      },
      {
        menuKey: 'TesterPage_UseTestScript',
        title: '스크립트 전환',
        detailFieldName: 'isUsingTestScript',
        isVariableCellHeight: true,
        ...selected,
        ...run('SelectScriptType'),
      },
      { title: '로그뷰어~ !!!', ...stack('DevLogViewer', { title: '로그뷰어~ !!!', withoutGesture: true }) },
      { menuKey: 'TesterPage_FcmToken', title: 'FcmToken 복사하기', ...selected, ...run('CopyFcmToken') },
      { menuKey: 'TesterPage_FBIID', title: 'FBIID 복사하기', ...selected, ...run('CopyFBIID') },
      {
        menuKey: 'TesterPage_ShowRidingGuide',
        title: '요금제 코치마크',
        detailFieldName: 'ShowRidingGuide',
        ...selected,
        ...run('ToggleLocalCacheValue', { key: 'ShowRidingGuide' }),
      },
    ],
  },
  {
    sectionHeader: '실험실',
    visibility: TESTERS,
    menus: [
      { title: '사용자 로그보기~ !!!', ...stack('UserDevLogSearchView', { title: '사용자 로그뷰어~ !!!' }) },
      {
        menuKey: 'TesterPage_ToggleMapType',
        title: '지도 변경',
        detailFieldName: 'isUsingGoogleMap',
        ...selected,
        ...run('ToggleMapType'),
      },
      photoRow(
        'TesterPage_PhotoFirst',
        '주차사진 찍고 종료하기 (테스트 모드)',
        'return value === true',
        takePhoto(false, '종료하고 주차사진을 찍습니다'),
      ),
      photoRow(
        'TesterPage_PhotoLater',
        '종료하고 주차사진 찍기 (기본 모드)',
        'return value !== true',
        takePhoto(true, '주차사진을 찍고 종료합니다'),
      ),
      {
        menuKey: 'TesterPage_ToggleUsingCompressedScriptData',
        title: '압축 스크립트 다운받기',
        detailFieldName: 'isUsingCompressedScriptData',
        ...selected,
        ...run('CDSF__TOGGLE_USING_COMPRESSION_SCRIPT_DATA'),
      },
    ],
  },
  {
    sectionHeader: '테스트페이지 for 프론트팀',
    visibility: TESTERS,
    menus: [
      {
        menuKey: 'TesterPage_TestPage_1',
        title: '테스트 페이지 1/userId/token',
        ...selected,
        ...stack('WebViewer', {
          properties: { url: text('APP_HTML_URL^HIDDEN_PAGE_TEST_PAGE_1'), useToken: true, showProgress: true },
        }),
      },
      {
        menuKey: 'TesterPage_TestPage_2',
        title: '테스트 페이지 2',
        ...selected,
        ...stack('WebViewer', {
          properties: { url: text('APP_HTML_URL^HIDDEN_PAGE_TEST_PAGE_2'), useToken: true, showProgress: true },
        }),
      },
      {
        menuKey: 'TesterPage_TAWNY_Short',
        title: '숏폼',
        ...selected,
        ...fullScreen(`${OUTSIDE_PAGES.shortVideos}/?${USER}`, {}, DARK),
      },
      {
        menuKey: 'K2_Description',
        title: 'K2 소개',
        ...selected,
        ...fullScreen(webPage('/webView/k2-introduction.html'), {}, DARK),
      },
      {
        menuKey: 'TesterPage_TAWNY',
        title: '페이지 시안 1',
        ...selected,
        ...fullScreen(`${OUTSIDE_PAGES.pageDrafts}/1?${USER}`),
      },
      {
        menuKey: 'TesterPage_TAWNY_2',
        title: '페이지 시안 2',
        ...selected,
        ...fullScreen(`${OUTSIDE_PAGES.pageDrafts}/2`),
      },
    ],
  },
];
