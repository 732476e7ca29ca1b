import { SHOP_OFFERS } from '../service/shops';
import { expect, test } from './journey';
import { startPhone } from './phone/phone';

type Phone = ReturnType<typeof startPhone>;
/** Name of the screen, how a rider or a script opens it, and which of several. */
type Page = [screen: string, open: (phone: Phone) => unknown, which?: string];

/** Tells of every page that does not draw, not of the first alone. */
const expectEach = expect.configure({ soft: true });

const run =
  (name: string, props?: object) =>
  ({ command }: Phone) =>
    command(name, props);
const menu = (menuKey: string) => run('NavigateSubPage', { menuKey });
const stack = (Screen: string, properties: object = {}): Page => [
  Screen,
  run('ShowStackViewer', { Screen, properties }),
];
const popup = (Element: string): Page => [Element, run('ShowPopupViewer', { Element })];
const form = (key: string): Page => [
  'FormFieldScriptView',
  run('ShowFormFieldScriptStack', { formFieldScriptKey: key }),
  key,
];
/** What a press on the page before opens. */
const behind =
  (open: (phone: Phone) => unknown, button: string) =>
  async (phone: Phone): Promise<void> => {
    open(phone);
    await expect.poll(() => phone.texts(), { intervals: [20] }).toContain(button);
    phone.press(button);
  };

const VEHICLE = { scooter_number: '123456', region_id: 1, battery: 80, parking_image: 'https://localhost/parked.png' };
const SHOP = { title: 'Han Cafe', coupons: SHOP_OFFERS(Date.now() / 1000) };
const REPORTS = { data: [{ id: 1, add_time: 1 }], pagination: { total: 1, total_page: 1, current_page: 1 } };

const LOGIN: Page[] = [
  ['PhoneInputView', run('Login')],
  stack('EmailInputView'),
  stack('PersonalInputView'),
  ['VerifyInputView', run('ShowVerifyInputPopup')],
  ['AgreementView', ({ take }) => take('showTerms')(take('GetCurNavigation')(), () => {})],
];

const PAGES: Page[] = [
  ['MapScreen', run('NavigationGo', { screenName: 'MapScreen' })],
  ['MapViewer', run('ShowMapViewer')],
  ['DiscountAreaPopup', run('ShowDiscountArea', { locationItem: VEHICLE })],
  [
    'KivostoreSpotPopup',
    run('ShowZonePopup', { locationItem: { ...SHOP, zone_info: { popupComponent: 'KivostoreSpotPopup' } } }),
  ],
  ['ParkingSpotPopup', run('ShowZonePopup', { locationItem: { region_name: 'Park' } })],

  ['QRCodeScanner', run('NavigateQRScanView')],
  ['PinInputView', behind(run('NavigateQRScanView'), 'Enter Number')],
  ['OptionSelector', run('ShowOptionSelectorPopup')],
  ['OperatingCard', run('ShowOperatingCard', { locationItem: VEHICLE })],
  ['ParkingPhotoCamera', run('ShowPopupViewer', { Screen: 'ParkingPhotoCamera' })],
  ['MyRidingList', menu('MyPage_MyRidingList')],
  ['RidingItemView', behind(menu('MyPage_MyRidingList'), 'Detail')],
  ['ParkingPhotoViewer', run('NavigationGo', { screenName: 'ParkingPhotoViewer', params: { locationItem: VEHICLE } })],
  ['TowawayZonePopup', run('ShowTitlePopupViewer', { Screen: 'TowawayZonePopup', title: 'Towing' })],
  popup('GoodParkingPopupContainer'),
  popup('InsuranceGuidePopup'),

  ['NicknameInputView', run('ChangeNickname')],
  ['MyCouponList', menu('MyPage_MyCouponList')],
  ['BoosterList', menu('MyPage_BoosterList')],
  stack('StoreView'),
  stack('InviteFriendsView', { data: { message: { title: 'Invite' } } }),
  ['ReportBrokenVehicleView', menu('CS_ReportBrokenVehicle')],
  ['ReportRentProblemView', menu('CS_ReportRentProblem')],
  ['ReportIllegalParkView', menu('CS_ReportIllegalPark')],
  ['ReportProblemResultListView', menu('CS_ReportProblemResult')],
  stack('ReportParkingResultListView', { data: REPORTS }),
  ['KivoterTWCComponent', run('ShowChatScreen')],

  ...[
    'CreditCardEditor^settlebank',
    'CreditCardEditor^stripe',
    'CreditCardEditor^gb_prime_pay',
    'DriverLicenseEditor^kr',
    'DriverLicenseEditor^us',
    'AcademyVerifyView',
    'ReportIllegalParking',
  ].map(form),
  stack('CommonAgreementContainer', { popupKey: 'hanhwa_insurance_booster_popup' }),

  ['PaymentMethodsManagementScreen', menu('MyPage_PaymentMethodsManagement')],
  stack('MyCreditCardInfo'),
  ['OldCreditCardEditor', run('ShowStackViewer', { Screen: 'CreditCardEditor' })],
];

const DEBT: Page[] = [['UnpaidRidingItemView', run('PayUnpaidAmount')]];

/** Puts away what a page may have opened over the home or over others. */
function leave({ command }: Phone) {
  command('ShowTopMostPopup');
  command('ShowOperatingCard');
  command('ShowOtherNavigation');
  command('GoMain');
}

// Journeys before may have left this worker's service another world.
test.beforeEach(async ({ request, site }) => {
  await request.post(`${site.service}/tester/reset`, { data: {} });
});

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} every page of the features draws`, async ({ site }) => {
    const phone = startPhone(os, site.service);
    const openEach = async (pages: Page[]) => {
      for (const [screen, open, which = ''] of pages) {
        const isShown = () => phone.shows(screen);
        const name = `${screen} ${which}`;
        // The app takes no new page while the one before is still on its way out.
        const opened = async () => {
          await open(phone);
          await expect.poll(isShown, { intervals: [20], timeout: 4000 }).toBe(true);
        };
        await expectEach(opened, `${name} shows something`).toPass({ timeout: 30_000 });
        expectEach(phone.faults.splice(0), `faults of ${name}`).toEqual([]);
        leave(phone);
        await expectEach.poll(isShown, { intervals: [20], message: `${name} is still open` }).toBe(false);
      }
    };
    try {
      await expect.poll(() => phone.texts()).toContain('Start');
      const registered = Object.values<{ name: string; componentName: string }>(phone.take('DynamicComponents'));
      const listed = [...LOGIN, ...PAGES, ...DEBT].map(([screen]) => screen);
      const missing = registered
        .filter(({ name, componentName }) => name === 'WhenOpened' && !/Field|Button|Mask/.test(componentName))
        .map(({ componentName }) => componentName)
        .filter((name) => !listed.includes(name));
      expectEach(missing, 'pages that the lists above lack').toEqual([]);

      await openEach(LOGIN);
      await phone.logIn('01012345678');
      await openEach(PAGES);
      await phone.logIn('01000000002');
      await openEach(DEBT);
    } finally {
      phone.stop();
    }
  });
}
