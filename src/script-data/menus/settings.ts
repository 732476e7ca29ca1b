import type { SubMenu } from '../types';
import { run, text } from '../vocabulary';

import { disclosed, selected, stack, textsOf } from './items';

const { header, title, pageTitle } = textsOf('SUB_MENU_SETTING');

const policy = (menuKey: string, stackParams = {}) => ({
  menuKey,
  title: title(1, menuKey),
  ...selected,
  ...disclosed,
  ...stack('WebViewer', {
    ...stackParams,
    properties: { url: text(`APP_HTML_URL^${menuKey}`), zoomable: false, showProgress: false },
  }),
});

/** Ends with the company's data at the foot of the page. */
export const SUB_MENU_SETTING: SubMenu = [
  {
    sectionHeader: header(0),
    visibility: { version: '1.860' },
    menus: [
      {
        menuKey: 'MyPage_toggleMarketingPush',
        title: title(0, 'MyPage_toggleMarketingPush'),
        detailFieldName: 'notifications^sub_list^marketing_push',
        ...selected,
        ...run('TogglePushNotification', {
          GetPropsName: 'GetAPIProps',
          notificationKeys: ['sub_list', 'marketing_push'],
        }),
        isVariableCellHeight: true,
        cellStyle: { flexDirection: 'row', alignItems: 'center' },
        cellTitleStyle: { paddingTop: 10, textAlign: 'left', lineHeight: 12, marginBottom: 4 },
      },
    ],
  },
  {
    sectionHeader: header(1),
    menus: [
      policy('UserGuide_Web_SvcPolicy'),
      {
        ...policy('UserGuide_Web_LocPolicy', { title: pageTitle(1, 'UserGuide_Web_LocPolicy') }),
        visibility: { countries: ['KR', 'US'] },
      },
      policy('UserGuide_Web_PrvPolicy'),
    ],
  },
  {
    sectionHeader: header(2),
    visibility: { version: '2.130' },
    menus: [
      {
        menuKey: 'UserGuide_SignOut',
        title: title(2, 'UserGuide_SignOut'),
        ...disclosed,
        ...run('ShowDynamicComponentStackView', {
          navigationProps: { withoutGesture: true },
          style: {},
          dynamicComponentData: { scriptKey: 'SignOutView', datas: {} },
        }),
      },
    ],
  },
  {
    sectionHeader: header(3),
    menus: [
      {
        menuKey: 'UserGuide_App_Version',
        title: title(3, 'UserGuide_App_Version'),
        detailFieldName: 'app_version',
      },
    ],
  },
  'EMPTY_HOLDER',
  {
    sectionHeader: '',
    hideSeparator: true,
    menus: [
      {
        title: '',
        detailFieldName: 'company_info',
        isVariableCellHeight: true,
        cellStyle: { flexDirection: 'column' },
      },
    ],
  },
];
