/*
 * Maps the keys of links, push messages and service answers to the actions they set off, and holds
 * the previews of invitation links. Small builders turn a command, a screen, a web page or a menu
 * key into one action shape, and ACTIONS names the results. The export then wraps each action in
 * an object whose single key is the app version it starts from.
 */
import type { ExternalAction, ScriptRecord } from '../script/engine/types';
import { bound, go, openScanner, picture, run, webPage, webViewPage } from './vocabulary';
import { MapButtonColor, QRButtonColor } from './views/buttonColors';

const MAP_ANALYTICS = '키보찾기';

const menu = (menuKey: string): ExternalAction => ({ action: 'NONE', actionType: 'WithoutMessage', menuKey });

/**
 * Takes the same arguments as run, so a command may carry a further one as its last argument.
 * HIDE_NORIDING_STATUS_BANNER_AND_POPUP uses this to change the cached banners and hide the popup
 * with one key.
 */
const command = (...call: Parameters<typeof run>): ExternalAction => ({
  action: 'APP_FUNCTION',
  actionType: 'WithoutMessage',
  ...run(...call),
});

const screen = (...call: Parameters<typeof go>): ExternalAction => ({
  action: 'NAVIGATE_ACTION',
  actionType: 'WithoutMessage',
  ...go(...call),
});

const map = (params: ScriptRecord) => screen('NavigationGo', { screenName: 'MapScreen', params });

/**
 * The order of the spreads decides who wins. Entries of properties may replace url, but not
 * zoomable, showProgress or useCachingDate, which come later. A properties entry inside more would
 * be lost, so page settings belong in the second argument and screen settings, such as title or
 * hideHeader, in the third.
 */
const page = (url: string, properties: ScriptRecord, more: ScriptRecord = {}, webViewProps: ScriptRecord = {}) =>
  screen('ShowStackViewer', {
    Screen: 'WebViewer',
    ...more,
    properties: {
      url,
      ...properties,
      zoomable: false,
      showProgress: true,
      useCachingDate: false,
      props: { allowsInlineMediaPlayback: true, ...webViewProps },
    },
  });

/** With a message, the command runs while the message opens. */
const withMessage = (action: ExternalAction): ExternalAction => ({ ...action, actionType: 'OnMessageOpen' });

const RIDING_BANNERS = 'RidingStatusBanners';
/**
 * The word names both the cache entry and the bound value. The object is shared by the plain
 * command and by the one that also shows the popup, so both write the same entry.
 */
const bannersOfLink = { key: RIDING_BANNERS, value: bound(RIDING_BANNERS), update: true };
const showBannersOfLink = command('SetLocalCacheValue', bannersOfLink);
/**
 * Null is stored as the value itself, as UPDATE_RIDING_STATUS_NO_MESSAGE does; the hiding action
 * passes no value at all.
 */
const showBanner = (value: { key: string; text: string }[] | null) =>
  withMessage(command('SetLocalCacheValue', { key: RIDING_BANNERS, value, update: true }));
const speedLimit = (words: string) => showBanner([{ key: 'geofence', text: words }]);

/**
 * Shared by showing and hiding, since both must name the same popup.
 */
const noRidingRegion = { messagePopupDataKey: 'noRidingRegion' };

/** What each key of a link, push message or service answer does. */
const ACTIONS: Record<string, ExternalAction> = {
  CHANNELING: page(webPage('/please/%1$s/%2$s'), {}, { title: '해주세요' }, { otherParams: bound('this') }),
  OPEN_IN_MAP: map({ backgroundColor: MapButtonColor, analyticsKey: MAP_ANALYTICS }),
  OPEN_IN_QRCODE: {
    action: 'APP_FUNCTION',
    actionType: 'WithoutMessage',
    ...openScanner({ backgroundColor: QRButtonColor }),
  },
  INVITE_FRIENDS: menu('InviteFriends'),
  USER_SURVEY_POPUP: command('ShowScriptMessagePopup', { messagePopupDataKey: 'userSurvey' }),
  USER_SURVEY: page(webPage('/mail/consumer-end.html?userid=%1$s&sign=%2$s'), { useToken: true }),
  BOOSTER_LIST: menu('MyPage_BoosterList'),
  REGISTER_COUPON_KIVO20: command('RegisterCoupon', { code: 'KIVO20' }),
  UPDATE_RIDING: withMessage(command('UpdateCurrentRiding')),
  PROMO_ACADEMY: menu('Promotion_Academy'),
  SURVEY_TAWNY: page(webViewPage('/samiljeol?userid=%1$s&sign=%2$s'), { useToken: true }, { hideHeader: true }),
  DRIVER_LICENSE: command('RegisterDriverLicense'),
  MAP: map({ analyticsKey: MAP_ANALYTICS }),
  QRSCAN: command('NavigateQRScanView', go('NavigationGo', { screenName: 'QRCameraScreen' })),
  UPDATE_RIDING_STATUS: withMessage(showBannersOfLink),
  VERIFY_CODE: command('SetVerifyCode', { value: bound('code') }),
  UPDATE_RIDING_STATUS_BANNER: showBannersOfLink,
  HIDE_NORIDING_STATUS_BANNER_AND_POPUP: command(
    'SetLocalCacheValue',
    { key: RIDING_BANNERS, update: true },
    run('HideScriptMessagePopup', noRidingRegion),
  ),
  SHOW_NORIDING_STATUS_BANNER_AND_POPUP: command(
    'ShowScriptMessagePopup',
    noRidingRegion,
    run('SetLocalCacheValue', bannersOfLink),
  ),
  SHOW_NORIDING_STATUS_POPUP: command('ShowScriptMessagePopup', noRidingRegion),
  HIDE_NORIDING_STATUS_POPUP: command('HideScriptMessagePopup', noRidingRegion),
  UPDATE_RIDING_STATUS_10_KO: speedLimit('10 km 속도제한 구역입니다'),
  UPDATE_RIDING_STATUS_15_KO: speedLimit('15 km 속도제한 구역입니다'),
  UPDATE_RIDING_STATUS_10_EN: speedLimit('10 km speed limit'),
  UPDATE_RIDING_STATUS_15_EN: speedLimit('15 km speed limit'),
  UPDATE_RIDING_STATUS_NO_MESSAGE: showBanner(null),
  UPDATE_PAYMENT_METHOD_MANAGEMENT: menu('MyPage_PaymentMethodsManagement'),
};

/** The app version from which an action applies. A single version applies to every app. */
const FIRST_VERSION = '2.24';
/**
 * The keys must be spelled as in ACTIONS. The type accepts any string, so a misspelled key raises
 * no error and its action falls back to FIRST_VERSION.
 */
const OTHER_FIRST_VERSIONS: Record<string, string> = { CHANNELING: '2.3', UPDATE_PAYMENT_METHOD_MANAGEMENT: '2.4' };

/**
 * 1000 gives the picture credit_1000.png and the amount "1,000". The fixed locale keeps the comma
 * the same whatever the language of the device.
 */
const linkPreview = (credit: number) => ({
  imageUrl: picture(`/invite_friends/credit_${credit}.png`),
  title: '친구로부터 초대 받았어요!',
  descriptionText: `지금 가입하면 ${credit.toLocaleString('en-US')}원을 지급해드려요`,
});

/**
 * SOCIAL has an entry for the listed amounts alone; another amount finds no preview until it is
 * added to the list. In SCRIPT_KEYS, MAP becomes { '2.24': action } and CHANNELING { '2.3': action
 * }.
 */
export const DEEP_LINKING_INFO = {
  DYNAMIC_LINKS: {
    INVITE_FRIENDS: {
      SOCIAL: Object.fromEntries([1000, 1500, 2000, 2500, 3000, 5000].map((credit) => [credit, linkPreview(credit)])),
    },
  },
  SCRIPT_KEYS: Object.fromEntries(
    Object.entries(ACTIONS).map(([key, action]) => [key, { [OTHER_FIRST_VERSIONS[key] ?? FIRST_VERSION]: action }]),
  ),
};
