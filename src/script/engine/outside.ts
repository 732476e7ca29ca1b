import { ownText } from '../../../OvRNLibrary/src/common/text/ownTexts';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { isAllowedPage } from '../../foundation/pageAddress';
import {
  isPlainRecord,
  isRecord,
  isValidFunction,
  isValidNumber,
  isValidString,
  isValidUrl,
  parseJson,
  type AnyRecord,
} from '../../foundation/values';
import { GetLanguage } from '../../foundation/words/locale';
import { APP_TEXT } from '../../foundation/words/texts';
import type { Registry } from './functions';
import { ExcutePostApiAction } from './nextActions';
import { outsideBannerStay, outsideButton, outsideDelay, outsideMessage, outsideTitle } from './outsideWords';
import { ExcuteNavigateAction } from './registry';
import { isSilent, isStranger, rightsOf, type Sender } from './sender';

/** Those that our own link scripts show. Others of the app have no way out, such as the notice of a maintenance. */
const OPEN_POPUPS = ['userSurvey', 'noRidingRegion'];
const POPUP_TEMPLATES = ['MessagePopup_Hor_Buttons', 'MessagePopup_Ver_Buttons'];
/** The rider sees each of these, whatever stands on it. */
const BUTTON_STYLES = ['yes_fill', 'yes_outline', 'no_fill', 'fill', 'outline'];
const OPEN_SCREENS = ['MapScreen', 'QRCameraScreen'];
/** Deeper data than any action needs. */
const DEEPEST = 24;

/** Thrown inside this file only. */
const REFUSED = new Error('not open to calls from outside');
function allow(condition: boolean): void {
  if (!condition) throw REFUSED;
}

function pick(source: AnyRecord, keys: string[]): AnyRecord {
  return Object.fromEntries(keys.filter((key) => key in source).map((key) => [key, source[key]]));
}

export function isPlainValue(value: unknown): value is string | number | boolean {
  return isValidString(value) || isValidNumber(value) || typeof value === 'boolean';
}

export function plainValues(source: unknown): AnyRecord {
  const entries = isPlainRecord(source) ? Object.entries(source) : [];
  return Object.fromEntries(entries.filter(([key, value]) => key !== '__proto__' && isPlainValue(value)));
}

function plainFields(source: unknown, keys: string[]): AnyRecord {
  return pick(plainValues(source), keys);
}

/** What the operator may say about the banner of a ride. */
export function plainBanner(value: unknown, sender: Sender): AnyRecord {
  const { key, text, rotationDuration } = plainValues(value);
  const banner = { key, text: outsideTitle(text, sender), rotationDuration: outsideBannerStay(rotationDuration) };
  return plainValues(banner);
}

/** A text, or a text by language. */
function wordsOf(value: unknown, sender: Sender, read: typeof outsideMessage): string | undefined {
  const byLanguage = isPlainRecord(value) && isPlainRecord(value.SELECT_LOCALE) ? value.SELECT_LOCALE : undefined;
  return read(byLanguage ? byLanguage[GetLanguage()] || byLanguage.EN : value, sender);
}

const addressesIn = (value: unknown): unknown[] =>
  isRecord(value)
    ? Object.entries(value).flatMap(([key, entry]) => (key === 'url' ? [entry] : addressesIn(entry)))
    : [];

/** What follows a command, or the press of a button, has the limits of the time when it runs. */
function later(block: unknown, sender: Sender): (() => void) | undefined {
  const { delay, appFunction, navigateAction } = isPlainRecord(block) ? block : {};
  if (!appFunction && !navigateAction) return undefined;
  return () =>
    ExcutePostApiAction({
      nextActions: { delay: outsideDelay(delay), appFunction, navigateAction },
      ...OutsideRegistry(sender),
    });
}

/** What runs later, by its key. Like the links in his words, the buttons of a stranger lead to own pages only. */
const LATER: Record<string, typeof later> = {
  nextActions: later,
  onButtonPress: (block, sender) =>
    isStranger(sender) && !addressesIn(block).every(isAllowedPage) ? undefined : later(block, sender),
};

type Limit = (props: AnyRecord, sender: Sender) => AnyRecord;
const only =
  (...keys: string[]): Limit =>
  (props) =>
    plainFields(props, keys);

/** What each command is told by a stranger; a command that is missing here is told nothing. */
const LIMITS: Record<string, Limit> = {
  HideScriptMessagePopup: ({ messagePopupDataKey }) => {
    allow(OPEN_POPUPS.includes(messagePopupDataKey));
    return { messagePopupDataKey };
  },
  RegisterCoupon: only('code'),
  RegisterDriverLicense: only('countryCode'),
  SetVerifyCode: only('value'),
  SetLocalCacheValue: ({ key, value, update }, sender) => {
    allow(key === 'RidingStatusBanners');
    const banners = Array.isArray(value) ? value.map((banner) => plainBanner(banner, sender)) : undefined;
    return { key, value: banners, update: update === true };
  },
  NavigationGo: ({ screenName, params }) => {
    allow(OPEN_SCREENS.includes(screenName));
    // Each one becomes a prop of the screen.
    return { screenName, params: plainFields(params, ['backgroundColor', 'analyticsKey']) };
  },
  ShowStackViewer: ({ Screen, title, properties, withoutBorder }, sender) => {
    allow(Screen === 'WebViewer');
    const page = plainFields(properties, ['url', 'title', 'useToken', 'useCachingDate', 'showProgress', 'zoomable']);
    allow(isValidUrl(page.url));
    // With its back button and the swipe: an iPhone has no other way out.
    return {
      Screen,
      ...plainFields({ withoutBorder }, ['withoutBorder']),
      title: isSilent(sender) ? ownText('WEB_PAGE') : wordsOf(title, sender, outsideTitle),
      properties: page,
    };
  },
  ShowScriptMessagePopup: ({ messagePopupDataKey, messagePopupData, ...options }, sender) => {
    const shown = plainFields(options, ['modal', 'showOtherNavigation']);
    if (isValidString(messagePopupDataKey)) {
      allow(OPEN_POPUPS.includes(messagePopupDataKey));
      return { ...shown, messagePopupDataKey };
    }
    const { scriptKey, datas } = isPlainRecord(messagePopupData) ? messagePopupData : {};
    allow(!isSilent(sender));
    allow(POPUP_TEMPLATES.includes(scriptKey) && isPlainRecord(datas));
    return { ...shown, messagePopupData: popupOf(scriptKey, datas, sender) };
  },
};

/** Nothing but its buttons leads out of a popup, so a stranger's has one of ours, in the place that is always drawn. */
function popupOf(scriptKey: string, datas: AnyRecord, sender: Sender): AnyRecord {
  const given: unknown[] = Array.isArray(datas.buttons) ? datas.buttons : [];
  const looks = isStranger(sender) ? BUTTON_STYLES : [...BUTTON_STYLES, 'no_outline'];
  const buttons = given.filter(isPlainRecord).map((button): AnyRecord => ({
    ...plainFields(button, ['closePopup', 'analyticsKey']),
    ...(looks.includes(button.buttonStyleType) && { buttonStyleType: button.buttonStyleType }),
    title: wordsOf(button.title, sender, outsideButton),
    onButtonPress: button.onButtonPress,
  }));
  const isWhole = !isStranger(sender) && buttons.some(({ closePopup }) => closePopup !== false);
  const close = { title: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'), buttonStyleType: 'no_outline' };
  return {
    // Side by side there is room for two.
    scriptKey: isWhole || buttons.length < 2 ? scriptKey : 'MessagePopup_Ver_Buttons',
    datas: {
      ...(!isStranger(sender) && pick(datas, ['icon', 'image'])),
      title: wordsOf(datas.title, sender, outsideTitle),
      message: wordsOf(datas.message, sender, outsideMessage),
      buttons: isWhole ? buttons : [close, ...buttons],
    },
  };
}

const CALL_KEYS = ['appFunction', 'navigateAction', 'dataLoadingFunction'];

/** A call that names no command is a block, which would be looked up later: in the app's own scripts, too. */
const isNamedCall = (value: unknown) => !isRecord(value) || isValidString(value.functionName);

const isNavigation = (value: unknown) => isRecord(value) && isValidFunction(value.navigate);

/**
 * Goes through data from outside and checks each command that it names, at any depth and also inside JSON texts. What
 * remains is safe to hand to the app, which may bind and run it later.
 */
function limited(value: any, sender: Sender, depth = 0): any {
  allow(depth < DEEPEST);
  if (isValidString(value) && /^\s*[[{]/.test(value)) limited(parseJson(value), sender, depth + 1);
  if (Array.isArray(value)) return value.map((entry) => limited(entry, sender, depth + 1));
  if (!isPlainRecord(value)) return value;
  const result: AnyRecord = {};
  for (const [key, entry] of Object.entries(value)) {
    allow(!['functionString', 'targetFunction', 'GetPropsName'].includes(key));
    if (CALL_KEYS.includes(key)) allow(isNamedCall(entry));
    if (/^functionKey$|[fF]unctionName$/.test(key)) allow(rightsOf(sender).commands.has(entry));
    const checked = isNavigation(entry) ? entry : limited(entry, sender, depth + 1);
    // A follow-up of this kind would run without any limits.
    if (key === '__proto__' || key === 'externalAction') continue;
    result[key] = Object.hasOwn(LATER, key) ? LATER[key](entry, sender) : checked;
  }
  return isValidString(result.functionName) ? limitedCall(result, sender) : result;
}

/** No waiting for a point of the start-up: each has one place for a waiter, which is the app's own. */
function limitedCall({ functionName, props, ...call }: AnyRecord, sender: Sender): AnyRecord {
  return {
    functionName,
    props: limitedProps(functionName, props, sender),
    ...pick(call, ['dataLoadingFunction', 'closeButton', 'nextActions']),
  };
}

function limitedProps(name: string, props: unknown, sender: Sender): unknown {
  if (name === 'SetReadTowawayZone') return props === true;
  const given = isPlainRecord(props) ? props : {};
  const limit = Object.hasOwn(LIMITS, name) ? LIMITS[name] : only();
  const callbacks = ['onFinished', 'nextFn', 'failedFn'].filter((key) => isValidFunction(given[key]));
  return {
    ...limit(given, sender),
    ...pick(given, callbacks),
    ...plainFields(given, ['analyticsKey']),
    ...(isNavigation(given.navigation) && { navigation: given.navigation }),
  };
}

/** Whether all commands that some data from outside names are open to it. */
export function namesOnlyOpenCommands(value: unknown, sender: Sender): boolean {
  try {
    limited(value, sender);
    return true;
  } catch {
    return false;
  }
}

/** The registry as calls from outside reach it. A refused call is answered like an unknown name. */
export function OutsideRegistry(sender: Sender): Registry {
  return {
    ExcuteAppFunction: (name, props, nextActions) => {
      let call: AnyRecord;
      try {
        call = limited({ functionName: name, props: isValidFunction(props) ? {} : props, nextActions }, sender);
      } catch {
        ExcuteFunction(props?.failedFn ?? props?.nextFn);
        return undefined;
      }
      return ExcuteAppFunction(name, call.props, call.nextActions);
    },
    ExcuteNavigateAction: ({ navigation, navigateAction }) => {
      let action: AnyRecord;
      try {
        allow(isPlainRecord(navigateAction) && isNamedCall(navigateAction));
        action = limited(navigateAction, sender);
      } catch {
        return undefined;
      }
      return ExcuteNavigateAction({ navigation, navigateAction: action });
    },
  };
}
