import type { AppMenu, MenuItem, SubMenu } from '../types';
import { byCountry, run, text, webPage } from '../vocabulary';
import { PUSH_MESSAGE_DATA } from '../push';

import { SUB_MENU_HIDDEN_PAGE, SUB_MENU_TESTER_PAGE } from './hiddenPages';
import { disclosed, guideOfCountry, loading, MakeBannerMenu, MakeWebViewMenu, selected, stack, textsOf } from './items';
import { SUB_MENU_MY_PAGE } from './myPage';
import { SUB_MENU_SETTING } from './settings';

const noHeader = { stackViewParams: { hideHeader: true } };

const guide = (menuKey: string, countries?: string[]) =>
  MakeWebViewMenu({ menuKey, ...(countries && { ...noHeader, visibility: { countries } }) });

const guideByCountry = (menuKey: string) =>
  MakeWebViewMenu({ menuKey, ...noHeader, webViewParams: { url: guideOfCountry(menuKey) } });

const SUB_MENU_USER_GUIDE: SubMenu = [
  {
    sectionHeader: '',
    menus: [
      guide('UserGuide_Safe'),
      guideByCountry('UserGuide_Riding'),
      guideByCountry('UserGuide_Parking'),
      guide('UserGuide_Kivoter'),
      guideByCountry('UserGuide_Price'),
      guideByCountry('UserGuide_Membership'),
      guide('UserGuide_Transfer', ['KR']),
      guide('UserGuide_Pause'),
      guide('UserGuide_Insurance', ['KR']),
      guideByCountry('UserGuide_SafeMode'),
      guide('UserGuide_FAQ'),
    ],
  },
];

/** Reports, their answers and the ways to reach the customer centre. */
export function serviceCenterPage({ withoutGesture }: { withoutGesture: boolean }): SubMenu {
  const { header, title, pageTitle } = textsOf('SUB_MENU_SERVICE_CENTER');
  const contactTitle = (country: string) =>
    text(`APP_MENU^SUB_MENU_SERVICE_CENTER^2^menus^CS_Center^county_title^${country}`);

  const row = (section: number, menuKey: string, page: ReturnType<typeof stack>): MenuItem => ({
    menuKey,
    title: title(section, menuKey),
    ...selected,
    ...disclosed,
    ...page,
    redirectable: true,
  });
  const results = (section: number, menuKey: string, Screen: string, loader: string) =>
    row(section, menuKey, stack(Screen, { title: pageTitle(section, menuKey), withoutBorder: false }, loading(loader)));

  return [
    {
      sectionHeader: header(0),
      visibility: { type: 'LoggedInUser' },
      menus: [
        row(0, 'CS_ReportBrokenVehicle', stack('ReportBrokenVehicleView', { withoutGesture })),
        row(0, 'CS_ReportRentProblem', stack('ReportRentProblemView', { withoutGesture })),
        results(0, 'CS_ReportProblemResult', 'ReportProblemResultListView', 'GetReportProblemResultList'),
      ],
    },
    {
      sectionHeader: header(1),
      visibility: { type: 'LoggedInUser' },
      menus: [
        row(1, 'CS_ReportIllegalPark', stack('ReportIllegalParkView', { withoutGesture })),
        results(1, 'CS_ReportParkingResult', 'ReportParkingResultListView', 'GetReportParkingResultList'),
      ],
    },
    {
      sectionHeader: header(2),
      hideSeparator: true,
      menus: [
        {
          menuKey: 'CS_Center',
          title: byCountry({ KR: contactTitle('KR'), US: contactTitle('US'), TH: contactTitle('TH') }),
          detailFieldName: 'cs_center',
          ...selected,
          isVariableCellHeight: true,
          cellStyle: { flex: 1, flexDirection: 'column' },
          cellTitleStyle: {
            marginTop: 6,
            marginBottom: 24,
            fontSize: 11,
            textAlign: 'left',
            lineHeight: 16,
            alignSelf: 'flex-start',
          },
          redirectable: false,
        },
      ],
    },
  ];
}

const guideTitle = (menuKey: string) => text(`APP_MENU^SUB_MENU_USER_GUIDE^0^menus^${menuKey}^title`);

const guideBanner = (menuKey: string, guideKey: string) =>
  MakeBannerMenu({
    menuKey,
    stackViewParams: { title: guideTitle(guideKey) },
    webViewParams: { url: text(`APP_HTML_URL^${guideKey}`), title: guideTitle(guideKey) },
  });

const finishedBanner = (menuKey: string) =>
  MakeBannerMenu({
    menuKey,
    disable: true,
    otherAction: run('ShowPushMessage', { externalAction: PUSH_MESSAGE_DATA.FINISHED_PROMOTION }),
  });

const SUB_MENU_PROMOTION: SubMenu = [
  {
    sectionHeader: '상시적용',
    hideSeparator: true,
    menus: [
      guideBanner('Promotion_Membership', 'UserGuide_Membership'),
      guideBanner('Promotion_Transfer', 'UserGuide_Transfer'),
    ],
  },
  {
    sectionHeader: '진행중',
    hideSeparator: true,
    menus: [
      MakeBannerMenu({
        menuKey: 'Promotion_Academy',
        visibility: { minVersion: '2.25' },
        otherAction: run('ShowFormFieldScriptStack', { formFieldScriptKey: 'AcademyVerifyView' }),
      }),
      MakeBannerMenu({
        menuKey: 'Promotion_Academy',
        visibility: { maxVersion: '2.249' },
        otherAction: run('HandleExternalAction', { externalAction: PUSH_MESSAGE_DATA.UPDATE_RECENT_VERSION }),
      }),
      MakeBannerMenu({
        menuKey: 'Promotion_Welfare',
        stackViewParams: { title: '복지고객 요금제' },
        webViewParams: { url: webPage('/kr/benefit/welfare'), title: '복지고객 요금제' },
      }),
    ],
  },
  {
    sectionHeader: '종료',
    hideSeparator: true,
    menus: [finishedBanner('Promotion_HE'), finishedBanner('Promotion_SK')],
  },
];

/** A page is searched for a menu key in this order, and the first row with the key counts even if it is hidden. */
export const SUB_MENUS: AppMenu['allSubMenus'] = {
  SUB_MENU_USER_GUIDE,
  SUB_MENU_SERVICE_CENTER: serviceCenterPage({ withoutGesture: true }),
  SUB_MENU_MY_PAGE,
  SUB_MENU_HIDDEN_PAGE,
  SUB_MENU_TESTER_PAGE,
  SUB_MENU_SETTING,
  SUB_MENU_PROMOTION,
};
