/** Every page of the app, and how riders or scripts open it, on a phone or in a browser. */
import { expect } from '@playwright/test';
import type { Phone } from './phone';
import { translations, type Language } from './words';

/** What stands before a phone or a browser. Words are given in English, whatever language it speaks. */
export type Opener = {
  command: (name: string, props?: unknown) => unknown;
  press: (text: string) => Promise<void>;
  type: (text: string) => Promise<void>;
  /** Presses what the map shows at a place. */
  pressPin: (label: string) => Promise<void>;
  closeKeyboard?: () => Promise<void>;
  /** What the app's modules export under that name, which only a phone can tell. */
  take?: (name: string) => any;
};
export type Page = {
  name: string;
  /** The component that draws it. */
  screen: string;
  open: (opener: Opener) => unknown;
};

const PINS = { android: 'RNMapsMarker', ios: 'AIRGoogleMapMarker' };

export const openerOf = (phone: Phone, language: Language = 'en'): Opener => ({
  // What it gives may take its time, which goes on only for what is waited for on the phone.
  command: (name, props) => void phone.command(name, props),
  press: (text) => phone.tap(translations(text, language)),
  type: (text) => phone.type(text),
  take: phone.take,
  async closeKeyboard() {
    await phone.rest();
    if (phone.keyboard()) phone.back();
  },
  async pressPin(label) {
    const pin = () =>
      phone.all(PINS[phone.device.os]).find(({ props }) => props.accessibilityLabel === label && props.opacity === 1);
    await phone.until(() => expect(pin(), `The map shows "${label}"`).toBeDefined());
    phone.send(pin()!, 'topPress', { action: 'marker-press' });
  },
});

const page = (name: string, screen: string, open: Page['open']): Page => ({ name, screen, open });
const run =
  (name: string, props?: object): Page['open'] =>
  ({ command }) =>
    command(name, props);
const menu = (menuKey: string) => run('NavigateSubPage', { menuKey });
const screen = (Screen: string, properties: object = {}) => run('ShowStackViewer', { Screen, properties });
const popup = (Element: string) => run('ShowPopupViewer', { Element });
const form = (formFieldScriptKey: string) => run('ShowFormFieldScriptStack', { formFieldScriptKey });
const message = (messagePopupDataKey: string) => run('ShowScriptMessagePopup', { messagePopupDataKey });
/** What a press on the page before opens. */
const behind =
  (open: Page['open'], ...buttons: string[]): Page['open'] =>
  async (opener) => {
    await open(opener);
    for (const button of buttons) await opener.press(button);
  };

const VEHICLE = {
  scooter_number: '123456',
  region_id: 1,
  battery: 80,
  parking_image: 'https://localhost/parked.png',
};
const SHOP = {
  title: 'Han Cafe',
  kivostation_id: 2,
  coupons: [
    {
      id: 71,
      title: 'Free americano',
      description: 'One cup for everyone who arrives on a Kivo',
      issue_ended_time: Date.UTC(2100, 0) / 1000,
    },
  ],
  zone_info: { popupComponent: 'KivostoreSpotPopup' },
};
const REPORTS = { data: [{ id: 1, add_time: 1 }], pagination: { total: 1, total_page: 1, current_page: 1 } };
const QUESTIONS = { category: [{ title: 'Riding', data: [{ id: 1, question: 'How do I start a ride?' }] }] };
const scanned = run('NavigateQRScanView');
const licence = form('DriverLicenseEditor^kr');

const VISITOR = [
  page('login', 'PhoneInputView', run('Login')),
  page('countries', 'PhoneInputView', behind(run('Login'), '+')),
  page('signUpEmail', 'EmailInputView', screen('EmailInputView')),
  page('signUpPersonal', 'PersonalInputView', screen('PersonalInputView')),
  page('verify', 'VerifyInputView', run('ShowVerifyInputPopup')),
  page('verifyPage', 'VerifyInputView', run('ShowVerifyInputStack')),
  page('terms', 'AgreementView', ({ take }) => void take?.('showTerms')(take('GetCurNavigation')(), () => {})),
  page('intro', 'AppIntroView', run('ShowPopupViewer', { Screen: 'AppIntroView' })),
  page('menu', 'MenuView', run('ShowMenu')),
];

const RIDER = [
  page('mapScreen', 'MapScreen', run('NavigationGo', { screenName: 'MapScreen' })),
  page('map', 'MapViewer', run('ShowMapViewer')),
  page('mapCard', 'MapViewer', async ({ command, pressPin }) => {
    command('ShowMapViewer');
    await pressPin('123456');
  }),
  page('discountArea', 'DiscountAreaPopup', run('ShowDiscountArea', { locationItem: VEHICLE })),
  page('shop', 'KivostoreSpotPopup', run('ShowZonePopup', { locationItem: SHOP })),
  page('offer', 'KivostoreSpotPopup', behind(run('ShowZonePopup', { locationItem: SHOP }), 'Free americano')),
  page('parkingSpot', 'ParkingSpotPopup', run('ShowZonePopup', { locationItem: { region_name: 'Park' } })),

  page('scanner', 'QRCodeScanner', scanned),
  page('pinInput', 'PinInputView', behind(scanned, 'Enter Number')),
  page('rentalOptions', 'OptionSelector', async (opener) => {
    await behind(scanned, 'Enter Number')(opener);
    await opener.type('123456');
  }),
  page('options', 'OptionSelector', run('ShowOptionSelectorPopup')),
  page('optionCoupons', 'OptionSelector', behind(run('ShowOptionSelectorPopup'), 'Ride Without Coupon')),
  page('operatingCard', 'OperatingCard', run('ShowOperatingCard', { locationItem: VEHICLE })),
  page('photo', 'ParkingPhotoCamera', run('ShowPopupViewer', { Screen: 'ParkingPhotoCamera' })),
  page('ridingList', 'MyRidingList', menu('MyPage_MyRidingList')),
  page('receipt', 'RidingItemView', behind(menu('MyPage_MyRidingList'), 'Detail')),
  page(
    'photoViewer',
    'ParkingPhotoViewer',
    run('NavigationGo', { screenName: 'ParkingPhotoViewer', params: { locationItem: VEHICLE } }),
  ),
  page('towing', 'TowawayZonePopup', run('ShowTitlePopupViewer', { Screen: 'TowawayZonePopup', title: 'Towing' })),
  page('goodParking', 'GoodParkingPopupContainer', popup('GoodParkingPopupContainer')),
  page('insurance', 'InsuranceGuidePopup', popup('InsuranceGuidePopup')),

  page('nickname', 'NicknameInputView', run('ChangeNickname')),
  page('coupons', 'MyCouponList', menu('MyPage_MyCouponList')),
  page('coupon', 'MyCouponList', behind(menu('MyPage_MyCouponList'), 'Free americano')),
  page('passes', 'BoosterList', menu('MyPage_BoosterList')),
  page('pass', 'BoosterList', behind(menu('MyPage_BoosterList'), 'Credit pack')),
  page('store', 'StoreView', screen('StoreView')),
  page('invite', 'InviteFriendsView', screen('InviteFriendsView', { data: { message: { title: 'Invite' } } })),
  page('reportBroken', 'ReportBrokenVehicleView', menu('CS_ReportBrokenVehicle')),
  page('reportRide', 'ReportBrokenVehicleView', behind(menu('CS_ReportBrokenVehicle'), 'Select ride history')),
  page('reportRent', 'ReportRentProblemView', menu('CS_ReportRentProblem')),
  page('reportPark', 'ReportIllegalParkView', menu('CS_ReportIllegalPark')),
  page('reportResults', 'ReportProblemResultListView', menu('CS_ReportProblemResult')),
  page('reportParkingResults', 'ReportParkingResultListView', screen('ReportParkingResultListView', { data: REPORTS })),
  page('chat', 'KivoterTWCComponent', run('ShowChatScreen')),

  page('cardKorea', 'FormFieldScriptView', form('CreditCardEditor^settlebank')),
  page('cardUsa', 'FormFieldScriptView', form('CreditCardEditor^stripe')),
  page('cardThai', 'FormFieldScriptView', form('CreditCardEditor^gb_prime_pay')),
  page(
    'cardPopup',
    'FormFieldScriptView',
    run('ShowFormFieldScriptPopup', { formFieldScriptKey: 'CreditCardEditor^stripe', modal: false }),
  ),
  page('licenceKorea', 'FormFieldScriptView', licence),
  page('licenceWheel', 'FormFieldScriptView', behind(licence, 'X')),
  page('licenceUsa', 'FormFieldScriptView', form('DriverLicenseEditor^us')),
  page('academy', 'FormFieldScriptView', form('AcademyVerifyView')),
  page('illegalParking', 'FormFieldScriptView', form('ReportIllegalParking')),
  page(
    'agreement',
    'CommonAgreementContainer',
    screen('CommonAgreementContainer', { popupKey: 'hanhwa_insurance_booster_popup' }),
  ),

  page('payments', 'PaymentMethodsManagementScreen', menu('MyPage_PaymentMethodsManagement')),
  page('paymentsEdit', 'PaymentMethodsManagementScreen', behind(menu('MyPage_PaymentMethodsManagement'), 'Edit')),
  page('myCard', 'MyCreditCardInfo', screen('MyCreditCardInfo')),
  page('oldCard', 'OldCreditCardEditor', screen('CreditCardEditor')),

  page('riderMenu', 'MenuView', run('ShowMenu')),
  page('settings', 'SubMenuView', menu('SubMenu_Setting')),
  page('myPage', 'SubMenuView', menu('MyPage')),
  page('guides', 'StackViewer', menu('UserGuide')),
  page('helpMenu', 'StackViewer', menu('ServiceCenter')),
  page('bell', 'BellNotificationCard', run('ShowBellNotigicationList')),
  page('notices', 'ListCell', menu('AllNoticeList')),
  page('questions', 'FAQListView', screen('FAQListView', { data: QUESTIONS })),

  page(
    'messageBox',
    'MessageBox',
    run('ShowPopupMessageBox', {
      title: 'Could not pay',
      message: 'The card was refused. Choose another payment method, or try again in a moment.',
      leftButtonText: 'Cancel',
      rightButtonText: 'Choose another card',
    }),
  ),
  page(
    'popupMenu',
    'PopupMenu',
    run('ShowPopupMenu', {
      popupMenuItemBlocks: [[{ text: 'Take Photo' }, { text: 'Select from album' }], [{ text: 'Cancel' }]],
    }),
  ),
  page('toast', 'Toast', run('ShowToast', { message: 'The service does not answer. Please try again in a moment.' })),
  page('failure', 'Toast', run('ShowToast', { errCode: 1 })),
  ...[
    'pause',
    'endRidingWithReturnCost',
    'endRidingWithoutDiscount',
    'transferInfo',
    'needUpdate',
    'confirmUnpaidAmount',
    'confirmSignOut',
    'cardNotRegistered',
    'userSurvey',
    'noRidingRegion',
    'towawayZoneInfo',
  ].map((key) => page(`${key}Message`, 'ScriptMessagePopup', message(key))),
];

const RIDING = [
  page('riding', 'OperatingCard', () => {}),
  page('ridingMap', 'MapViewer', ({ press }) => press('Open Map')),
  page(
    'returnFee',
    'ScriptMessagePopup',
    run('ShowAmountBySectionPopup', {
      operation: 'END_RIDING',
      response: { return_cost: { value: 2000, display_value: '₩2,000' } },
    }),
  ),
  page('pausing', 'ScriptMessagePopup', run('PauseRiding')),
  page('rideCoupons', 'OperatingCard', ({ press }) => press('Coupon')),
  page('ending', 'ParkingPhotoCamera', run('EndRiding')),
];

const DEBTOR = [page('debt', 'UnpaidRidingItemView', run('PayUnpaidAmount'))];

/** By who looks at them, in this order. */
export const PAGES = { visitor: VISITOR, rider: RIDER, riding: RIDING, debtor: DEBTOR };
export type Visitor = keyof typeof PAGES;
export const NUMBERS: Partial<Record<Visitor, string>> = { rider: '01012345678', debtor: '01000000002' };

/** Logs a phone in as that rider, or has its rider start a ride. */
export async function become(phone: Phone, visitor: Visitor): Promise<void> {
  if (NUMBERS[visitor]) await phone.logIn(NUMBERS[visitor]);
  if (visitor !== 'riding') return;
  phone.startRide();
  await phone.until(() => phone.shows('OperatingCard'));
}

/** Puts away what a page may have opened over the home or over others. */
export async function leave({ command, closeKeyboard }: Opener, visitor: Visitor): Promise<void> {
  await closeKeyboard?.();
  command('HideScriptMessagePopup');
  command('ShowTopMostPopup');
  command('ShowMenu', false);
  if (visitor !== 'riding') command('ShowOperatingCard');
  command('ShowOtherNavigation');
  command('GoMain');
}
