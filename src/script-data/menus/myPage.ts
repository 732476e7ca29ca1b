import type { MenuItem, SubMenu } from '../types';
import { run, text } from '../vocabulary';

import { disclosed, KOREAN, loading, selected, stack, textsOf } from './items';

const { header, title, pageTitle } = textsOf('SUB_MENU_MY_PAGE');

const DEPOSIT = 'available_deposit^value';

const pressable = { ...selected, ...disclosed };

const license = (menuKey: string, visibility: MenuItem['visibility']): MenuItem => ({
  menuKey,
  title: title(1, menuKey),
  detailFieldName: 'driver_license_verification_state',
  visibility,
  ...pressable,
  ...run('ChangeDriverLicense'),
});

/** The rider's own page. */
export const SUB_MENU_MY_PAGE: SubMenu = [
  {
    sectionHeader: header(0),
    menus: [
      {
        menuKey: 'MyPage_changeAvatar',
        title: title(0, 'MyPage_changeAvatar'),
        detailFieldName: 'avatar',
        ...pressable,
        ...run('ChangeAvatar'),
      },
      {
        menuKey: 'MyPage_changeNickname',
        title: title(0, 'MyPage_changeNickname'),
        detailFieldName: 'nickname',
        ...pressable,
        ...run('ChangeNickname'),
      },
      { menuKey: 'MyPage_changeMobile', title: title(0, 'MyPage_changeMobile'), detailFieldName: 'mobile' },
    ],
  },
  {
    sectionHeader: header(1),
    menus: [
      {
        menuKey: 'MyPage_Deposit',
        title: title(1, 'MyPage_Deposit'),
        detailFieldName: 'available_deposit_plus',
        visibility: { USER_DATA_KEY: DEPOSIT, functionString: 'return value > 0' },
      },
      {
        menuKey: 'MyPage_PayUnpaidAmount',
        title: title(1, 'MyPage_PayUnpaidAmount'),
        detailFieldName: 'available_deposit_minus',
        visibility: { USER_DATA_KEY: DEPOSIT, functionString: 'return value < 0' },
        ...pressable,
        ...run('PayUnpaidAmount'),
      },
      {
        menuKey: 'MyPage_MyCouponList',
        title: title(1, 'MyPage_MyCouponList'),
        menuTitle: title(1, 'MyPage_MyCouponList'),
        detailFieldName: 'new_coupon',
        ...pressable,
        ...stack(
          'MyCouponList',
          {},
          loading('GetCouponList', { GetPropsName: 'GetAPIProps', type: 'available', include_others: 1 }),
        ),
      },
      {
        menuKey: 'MyPage_MyCreditCardInfo',
        title: title(1, 'MyPage_MyCreditCardInfo'),
        detailFieldName: 'card_num',
        visibility: { maxVersion: '2.399' },
        ...pressable,
        ...stack('MyCreditCardInfo'),
      },
      {
        menuKey: 'MyPage_PaymentMethodsManagement',
        title: text('SCRIPT_TEXT^PAYMENT_METHODS_MANAGEMENT^SCREEN_TITLE'),
        detailFieldName: 'primary_pay_method_info^title',
        visibility: { version: '2.400' },
        ...pressable,
        ...stack(
          'PaymentMethodsManagementScreen',
          { rightButtonScript: [{ component: 'NavigationButtonForTogglePaymentMethodsEditMode' }] },
          loading('PaymentMethodsManagement__FetchRegisteredMethods'),
        ),
      },
      license('MyPage_changeDriverLicense', { countries: ['KR'] }),
      license('MyPage_changeIdentification', { countries: ['US'], minVersion: '2.32' }),
    ],
  },
  {
    sectionHeader: header(2),
    visibility: { type: 'LoggedInUser', hideOnRiding: true, ...KOREAN },
    menus: [
      {
        menuKey: 'MyPage_BoosterList',
        title: title(2, 'MyPage_BoosterList'),
        detailFieldName: 'my_booster',
        ...pressable,
        ...stack(
          'BoosterList',
          { title: pageTitle(2, 'MyPage_BoosterList'), properties: { showPurchasedBooster: false } },
          loading('GetBoosterList', { GetPropsName: 'GetAPIProps', type: 'products' }),
        ),
      },
    ],
  },
  {
    sectionHeader: header(3),
    menus: [
      {
        menuKey: 'MyPage_MyRidingList',
        title: title(3, 'MyPage_MyRidingList'),
        ...pressable,
        ...stack(
          'MyRidingList',
          { title: pageTitle(3, 'MyPage_MyRidingList'), withoutBorder: false },
          loading('GetMyRidingList'),
        ),
      },
    ],
  },
  { sectionHeader: '', logoutMenu: true, menus: [] },
];
