/*
 * Builds the main menu in its variants: base, live, staging and test. The rows are constants, and
 * one builder sets them in a fixed order, taking a replacement wherever a variant names one. The
 * web variants reuse the same rows and exchange just the action behind them, so key, title and
 * visibility stay equal in all variants.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import type { AppMenu, MenuItem } from '../types';
import { button, go, icon, run, text } from '../vocabulary';

import { DEFAULT_MENU_FONT_STYLE, DEFAULT_MENU_HEIGHT, KOREAN, loading, selected, stack, subMenuPage } from './items';
import { serviceCenterPage, SUB_MENUS } from './subMenus';
import { benefitsPage, customerCenterPage, invitePage, serviceGuidePage } from './webPages';

const title = (key: string) => text(`APP_MENU^MY_MENU^${key}^title`);

const settingsTitle = text('APP_MENU^MY_MENU^MyPage^rightButton^navigateAction^title');

/**
 * Handed to the MyPage screen as its right button, not listed as a row.
 */
const settingsButton = button(
  { analyticsKey: 'SUB_MENU_SETTING' },
  subMenuPage('SUB_MENU_SETTING', { title: settingsTitle }),
  [icon('Setting', 26)],
);

const login: MenuItem = {
  menuKey: 'Login',
  title: title('Login'),
  visibility: { type: 'LoggedOutUser' },
  ...selected,
  ...run('Login'),
};

/**
 * Counterpart of login: the two ask for opposite login states, so they never show together. During
 * a ride this row is hidden as well, and then neither is there.
 */
const myPage: MenuItem = {
  menuKey: 'MyPage',
  title: title('MyPage'),
  visibility: { type: 'LoggedInUser', hideOnRiding: true },
  ...selected,
  ...subMenuPage('SUB_MENU_MY_PAGE', { rightButtonScript: [settingsButton] }),
  forceUpdateKey: 'UserDataStore',
  redirectable: true,
  reloadable: true,
};

/**
 * Shared by the ordinary booster row and the tester's one, so both load the same products before
 * the list opens.
 */
const openBoosters = stack(
  'BoosterList',
  { properties: { showPurchasedBooster: false } },
  loading('GetBoosterList', { GetPropsName: 'GetAPIProps', type: 'products' }),
);

const booster: MenuItem = {
  menuKey: 'Main_Booster',
  title: title('Main_Booster'),
  visibility: { type: 'LoggedInUser', hideOnRiding: true, ...KOREAN },
  ...selected,
  ...openBoosters,
  redirectable: true,
  reloadable: true,
};

/**
 * The invitation link and the menu find each other by this menuKey, so it cannot be renamed here
 * alone.
 */
const inviteFriends: MenuItem = {
  menuKey: 'InviteFriends',
  title: title('InviteFriends'),
  visibility: { version: '2.040', type: 'LoggedInUser', hideOnRiding: true, ...KOREAN },
  ...selected,
  ...stack('InviteFriendsView', {}, loading('InviteFriends')),
  redirectable: true,
  reloadable: true,
};

const notices: MenuItem = {
  menuKey: 'AllNoticeList',
  title: title('AllNoticeList'),
  ...selected,
  ...stack('AllNoticeList', {}, loading('GetAllNoticeList')),
  redirectable: false,
};

const userGuide: MenuItem = {
  menuKey: 'UserGuide',
  title: title('UserGuide'),
  ...selected,
  ...subMenuPage('SUB_MENU_USER_GUIDE'),
  redirectable: true,
};

/**
 * The text key differs from the menu key: the title is read from Discounts, not from Promotions.
 */
const promotions: MenuItem = {
  menuKey: 'Promotions',
  title: title('Discounts'),
  visibility: { type: 'LoggedInUser', ...KOREAN },
  ...selected,
  ...subMenuPage('SUB_MENU_PROMOTION'),
};

const serviceCenter: MenuItem = {
  menuKey: 'ServiceCenter',
  title: title('ServiceCenter'),
  ...selected,
  ...subMenuPage('SUB_MENU_SERVICE_CENTER'),
  redirectable: true,
};

/**
 * A function and not a constant, because the test menu passes false where the other menus pass
 * true.
 */
const reportBrokenVehicle = (withoutGesture: boolean): MenuItem => ({
  menuKey: 'CS_ReportBrokenVehicle',
  title: text('CS^TITLE^REPORT_BROKEN_VEHICLE'),
  visibility: { type: 'LoggedInUser' },
  ...selected,
  ...stack('ReportBrokenVehicleView', { withoutGesture }),
});

/**
 * Never shown in the list, yet it must stay in the menu, as it is the row that leads to
 * SUB_MENU_HIDDEN_PAGE.
 */
const hiddenPage: MenuItem = {
  menuKey: 'HiddenPage',
  title: '숨김페이지',
  visibility: { type: 'hidden' },
  ...selected,
  ...subMenuPage('SUB_MENU_HIDDEN_PAGE'),
  redirectable: true,
};

const testerPage: MenuItem = {
  menuKey: 'TesterPage',
  title: '내부 테스터 메뉴',
  visibility: { type: 'TestServerUser' },
  ...selected,
  ...subMenuPage('SUB_MENU_TESTER_PAGE', { title: '테스터 메뉴' }),
  redirectable: true,
  style: { backgroundColor: APP_COLOR.KIVOTER.GREEN[100], borderRadius: 8 },
};

/** Everything that a script type may say differently; the order of the rows is the same for all. */
interface Choices {
  /**
   * Extra rows, placed directly behind the booster; without them nothing is inserted.
   */
  afterBooster?: MenuItem[];
  inviteFriends?: MenuItem;
  userGuide?: MenuItem;
  promotions?: MenuItem;
  serviceCenter?: MenuItem;
  /**
   * True when left out. The default is applied with ??, so an explicit false is kept.
   */
  reportWithoutGesture?: boolean;
  /**
   * Replaces the whole table. A variant that changes one page must spread SUB_MENUS first, or the
   * other pages are missing.
   */
  allSubMenus?: AppMenu['allSubMenus'];
}

const menu = (choices: Choices = {}): AppMenu => ({
  menuName: 'MainMenu',
  menuHeight: DEFAULT_MENU_HEIGHT,
  fontStyle: DEFAULT_MENU_FONT_STYLE,
  menuScript: [
    login,
    myPage,
    booster,
    ...(choices.afterBooster ?? []),
    choices.inviteFriends ?? inviteFriends,
    notices,
    choices.userGuide ?? userGuide,
    choices.promotions ?? promotions,
    choices.serviceCenter ?? serviceCenter,
    reportBrokenVehicle(choices.reportWithoutGesture ?? true),
    hiddenPage,
    'EMPTY_HOLDER',
    testerPage,
  ],
  allSubMenus: choices.allSubMenus ?? SUB_MENUS,
});

/**
 * Returns a copy, so the base row keeps its own screen. The fields of page land on those of the
 * old action, since stack and subMenuPage are built with go too; a field that page lacks keeps its
 * old value.
 */
const openedAs = (item: MenuItem, page: ReturnType<typeof go>): MenuItem => ({ ...item, ...page });

const webGuide = openedAs(userGuide, serviceGuidePage);
const webBenefits = openedAs(promotions, benefitsPage);
/**
 * Taken whole by the live and the test menu. Staging picks the guide and the benefits from it by
 * their constants, so its invitation and service centre rows still open app screens.
 */
const webPages: Choices = {
  inviteFriends: openedAs(inviteFriends, invitePage),
  userGuide: webGuide,
  promotions: webBenefits,
  serviceCenter: openedAs(serviceCenter, customerCenterPage),
};

/**
 * Has the same menuKey and action as booster, but is bound to testers instead of to Korea, so
 * testers elsewhere can reach the boosters too.
 */
const testerBooster: MenuItem = {
  menuKey: 'Main_Booster',
  title: '[@C=#ff0000~테스터 부스터]',
  visibility: { type: 'TestServerUser', hideOnRiding: true },
  ...selected,
  ...openBoosters,
  redirectable: true,
  reloadable: true,
};

/**
 * Has no visibility limit of its own; it stays out of the other menus because the test menu alone
 * lists it.
 */
const store: MenuItem = {
  menuKey: 'Main_Store',
  title: '[@C=#0000ff~스토어]',
  visibility: {},
  ...selected,
  ...stack('StoreView', { withoutGesture: true }),
  redirectable: true,
  reloadable: true,
};

/** The menu of the base document and of the experimental one. */
export const LOCAL_APP_MENU = menu();

export const liveMenu = () => menu(webPages);

export const stagingMenu = () => menu({ userGuide: webGuide, promotions: webBenefits });

/**
 * Differs from the live menu in three places: two more rows behind the booster, and withoutGesture
 * set to false for the vehicle report and for the service centre page. The service centre entry
 * must follow the spread of SUB_MENUS, or the standard page would win.
 */
export const testMenu = () =>
  menu({
    ...webPages,
    afterBooster: [testerBooster, store],
    reportWithoutGesture: false,
    allSubMenus: { ...SUB_MENUS, SUB_MENU_SERVICE_CENTER: serviceCenterPage({ withoutGesture: false }) },
  });
