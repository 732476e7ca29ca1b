import { ownText } from '../../../OvRNLibrary/src/common/text/ownTexts';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { isAllowedPage } from '../../foundation/pageAddress';
import { IsCurrentRiding } from '../../foundation/rideStore';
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
import { outsideBannerStay, outsideButton, outsideDelay, outsideMessage, outsideTitle } from './outsideWords';
import { ExcuteNavigateAction } from './registry';

/** Anybody may have written a link or the code on a sticker. Push messages and own pages are the operator's. */
export type Sender = 'link' | 'push' | 'page';

const OPEN_TO_ALL = [
  'ShowStackViewer',
  'NavigationGo',
  'NavigateQRScanView',
  'ShowScriptMessagePopup',
  'HideScriptMessagePopup',
  'RegisterCoupon',
  'UpdateCurrentRiding',
  'RegisterDriverLicense',
  'SetVerifyCode',
];
/** The banners of a ride, which say what only the service knows. */
const OPEN_TO_OPERATOR = [...OPEN_TO_ALL, 'SetLocalCacheValue'];

/** The commands that they may name. */
const OPEN_COMMANDS: Record<Sender, ReadonlySet<string>> = {
  link: new Set(OPEN_TO_ALL),
  push: new Set(OPEN_TO_OPERATOR),
  // The towing guide notes that it was read.
  page: new Set([...OPEN_TO_OPERATOR, 'SetReadTowawayZone']),
};

/** Those that our own link scripts show. Others of the app have no way out, such as the notice of a maintenance. */
const OPEN_POPUPS = ['userSurvey', 'noRidingRegion'];
const POPUP_TEMPLATES = ['MessagePopup_Hor_Buttons', 'MessagePopup_Ver_Buttons'];
/** The rider sees each of these, whatever stands on it. */
const BUTTON_STYLES = ['yes_fill', 'yes_outline', 'no_fill', 'fill', 'outline'];
const OPEN_SCREENS = ['MapScreen', 'QRCameraScreen'];
/** Deeper data than any action needs. */
const DEEPEST = 24;

/** While a ride is on, a link has no words of its own: they could say that it has ended, and the rider would leave it. */
export const isSilent = (sender?: Sender): boolean => sender === 'link' && IsCurrentRiding();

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

/** What may be said from outside about the banner of a ride. */
export function plainBanner(value: unknown): AnyRecord {
  const { key, text, rotationDuration } = plainValues(value);
  const banner = { key, text: outsideTitle(text), rotationDuration: outsideBannerStay(rotationDuration) };
  return plainValues(banner);
}

/** A text, or a text by language. */
function wordsOf(value: unknown, read: typeof outsideMessage): string | undefined {
  const byLanguage = isPlainRecord(value) && isPlainRecord(value.SELECT_LOCALE) ? value.SELECT_LOCALE : undefined;
  return read(byLanguage ? byLanguage[GetLanguage()] || byLanguage.EN : value);
}

/** A block with nothing but its calls. */
const calls = (block: unknown) => (isPlainRecord(block) ? pick(block, ['appFunction', 'navigateAction']) : {});

const addressesIn = (value: unknown): unknown[] =>
  isRecord(value)
    ? Object.entries(value).flatMap(([key, entry]) => (key === 'url' ? [entry] : addressesIn(entry)))
    : [];

/** What the button of a popup runs that somebody else has written. Like the links in its words it leads to own pages only. */
function callsOfButton(block: unknown): AnyRecord {
  const pressed = calls(block);
  return addressesIn(pressed).every(isAllowedPage) ? pressed : {};
}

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
  SetLocalCacheValue: ({ key, value, update }) => {
    allow(key === 'RidingStatusBanners');
    return { key, value: Array.isArray(value) ? value.map(plainBanner) : undefined, update: update === true };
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
      title: isSilent(sender) ? ownText('WEB_PAGE') : wordsOf(title, outsideTitle),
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
    const buttons: unknown[] = Array.isArray(datas.buttons) ? datas.buttons : [];
    return {
      ...shown,
      messagePopupData: {
        scriptKey,
        datas: {
          title: wordsOf(datas.title, outsideTitle),
          message: wordsOf(datas.message, outsideMessage),
          // The first place is always drawn.
          buttons: [
            { title: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'), buttonStyleType: 'no_outline', onButtonPress: {} },
            ...buttons.filter(isPlainRecord).map((button) => ({
              ...plainFields(button, ['closePopup', 'analyticsKey']),
              ...(BUTTON_STYLES.includes(button.buttonStyleType) && { buttonStyleType: button.buttonStyleType }),
              title: wordsOf(button.title, outsideButton),
              onButtonPress: callsOfButton(button.onButtonPress),
            })),
          ],
        },
      },
    };
  },
};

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
    if (/^functionKey$|[fF]unctionName$/.test(key)) allow(OPEN_COMMANDS[sender].has(entry));
    const checked = isNavigation(entry) ? entry : limited(entry, sender, depth + 1);
    // A follow-up of this kind would run without any limits.
    if (key !== '__proto__' && key !== 'externalAction') result[key] = checked;
  }
  return isValidString(result.functionName) ? limitedCall(result, sender) : result;
}

/** No waiting for a point of the start-up: each has one place for a waiter, which is the app's own. */
function limitedCall({ functionName, props, nextActions, ...call }: AnyRecord, sender: Sender): AnyRecord {
  return {
    functionName,
    props: limitedProps(functionName, props, sender),
    ...pick(call, ['dataLoadingFunction', 'closeButton']),
    ...(isPlainRecord(nextActions) && {
      nextActions: { delay: outsideDelay(nextActions.delay), ...calls(nextActions) },
    }),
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
