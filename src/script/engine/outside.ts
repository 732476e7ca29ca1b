import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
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
import { APP_TEXT } from '../../foundation/words/texts';
import type { Registry } from './functions';
import { ExcuteNavigateAction } from './registry';

/** Commands that links and push messages may name. */
export const OUTSIDE_APP_FUNCTIONS: ReadonlySet<string> = new Set([
  'ShowStackViewer',
  'NavigationGo',
  'NavigateQRScanView',
  'ShowScriptMessagePopup',
  'HideScriptMessagePopup',
  'RegisterCoupon',
  'UpdateCurrentRiding',
  'RegisterDriverLicense',
  'SetLocalCacheValue',
  'SetVerifyCode',
]);

/** The service's own pages may also note that the towing guide was read. */
export const PAGE_APP_FUNCTIONS: ReadonlySet<string> = new Set([...OUTSIDE_APP_FUNCTIONS, 'SetReadTowawayZone']);

/** Those that our own link scripts show. Others of the app have no way out, such as the notice of a maintenance. */
const OPEN_POPUPS = ['userSurvey', 'noRidingRegion'];
const POPUP_TEMPLATES = ['MessagePopup_Hor_Buttons', 'MessagePopup_Ver_Buttons'];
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

/** What a stranger may say about the banner of a ride. */
export const plainBanner = (value: unknown) => plainFields(value, ['key', 'text', 'rotationDuration']);

/** A text, or a text by language. */
function text(value: unknown): unknown {
  if (isValidString(value)) return value;
  const byLanguage = isPlainRecord(value) && isPlainRecord(value.SELECT_LOCALE) ? value.SELECT_LOCALE : undefined;
  return byLanguage && { SELECT_LOCALE: plainFields(byLanguage, ['KO', 'EN', 'TH']) };
}

/** A block with nothing but its calls. */
const calls = (block: unknown) => (isPlainRecord(block) ? pick(block, ['appFunction', 'navigateAction']) : {});

type Limit = (props: AnyRecord) => AnyRecord;
const only =
  (...keys: string[]): Limit =>
  (props) =>
    plainFields(props, keys);

/** What each command is told by a stranger; a command that is missing here is told nothing. */
const LIMITS: Record<string, Limit> = {
  HideScriptMessagePopup: only('messagePopupDataKey'),
  RegisterCoupon: only('code'),
  RegisterDriverLicense: only('countryCode'),
  SetVerifyCode: only('value'),
  SetLocalCacheValue: ({ key, value, update }) => {
    allow(key === 'RidingStatusBanners');
    return { key, value: Array.isArray(value) ? value.map(plainBanner) : undefined, update: update === true };
  },
  NavigationGo: ({ screenName, params }) => {
    allow(OPEN_SCREENS.includes(screenName));
    return { screenName, params: plainValues(params) };
  },
  ShowStackViewer: ({ Screen, title, properties, withoutGesture, withoutBorder, backButton }) => {
    allow(Screen === 'WebViewer');
    const page = plainFields(properties, ['url', 'title', 'useToken', 'useCachingDate', 'showProgress', 'zoomable']);
    allow(isValidUrl(page.url));
    return {
      Screen,
      ...plainFields({ withoutGesture, withoutBorder, backButton }, ['withoutGesture', 'withoutBorder', 'backButton']),
      title: text(title),
      properties: page,
    };
  },
  ShowScriptMessagePopup: ({ messagePopupDataKey, messagePopupData, ...options }) => {
    const shown = plainFields(options, ['modal', 'showOtherNavigation']);
    if (isValidString(messagePopupDataKey)) {
      allow(OPEN_POPUPS.includes(messagePopupDataKey));
      return { ...shown, messagePopupDataKey };
    }
    const { scriptKey, datas } = isPlainRecord(messagePopupData) ? messagePopupData : {};
    allow(POPUP_TEMPLATES.includes(scriptKey) && isPlainRecord(datas));
    const buttons: unknown[] = Array.isArray(datas.buttons) ? datas.buttons : [];
    return {
      ...shown,
      messagePopupData: {
        scriptKey,
        datas: {
          title: text(datas.title),
          message: text(datas.message),
          // The first place is always drawn.
          buttons: [
            { title: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'), buttonStyleType: 'no_outline', onButtonPress: {} },
            ...buttons.filter(isPlainRecord).map((button) => ({
              ...plainFields(button, ['buttonStyleType', 'closePopup', 'analyticsKey']),
              title: text(button.title),
              onButtonPress: calls(button.onButtonPress),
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
function limited(value: any, names: ReadonlySet<string>, depth = 0): any {
  allow(depth < DEEPEST);
  if (isValidString(value) && /^\s*[[{]/.test(value)) limited(parseJson(value), names, depth + 1);
  if (Array.isArray(value)) return value.map((entry) => limited(entry, names, depth + 1));
  if (!isPlainRecord(value)) return value;
  const result: AnyRecord = {};
  for (const [key, entry] of Object.entries(value)) {
    allow(!['functionString', 'targetFunction', 'GetPropsName'].includes(key));
    if (CALL_KEYS.includes(key)) allow(isNamedCall(entry));
    if (/^functionKey$|[fF]unctionName$/.test(key)) allow(names.has(entry));
    const checked = isNavigation(entry) ? entry : limited(entry, names, depth + 1);
    // A follow-up of this kind would run without any limits.
    if (key !== '__proto__' && key !== 'externalAction') result[key] = checked;
  }
  return isValidString(result.functionName) ? limitedCall(result) : result;
}

/** No waiting for a point of the start-up: each has one place for a waiter, which is the app's own. */
function limitedCall({ functionName, props, nextActions, ...call }: AnyRecord): AnyRecord {
  return {
    functionName,
    props: limitedProps(functionName, props),
    ...pick(call, ['dataLoadingFunction', 'closeButton']),
    ...(isPlainRecord(nextActions) && {
      nextActions: { ...plainFields(nextActions, ['delay']), ...calls(nextActions) },
    }),
  };
}

function limitedProps(name: string, props: unknown): unknown {
  if (name === 'SetReadTowawayZone') return props === true;
  const given = isPlainRecord(props) ? props : {};
  const limit = Object.prototype.hasOwnProperty.call(LIMITS, name) ? LIMITS[name] : only();
  const callbacks = ['onFinished', 'nextFn', 'failedFn'].filter((key) => isValidFunction(given[key]));
  return {
    ...limit(given),
    ...pick(given, callbacks),
    ...plainFields(given, ['analyticsKey']),
    ...(isNavigation(given.navigation) && { navigation: given.navigation }),
  };
}

/** Whether all commands that some data from outside names are open to it. */
export function namesOnlyOpenCommands(value: unknown, names: ReadonlySet<string>): boolean {
  try {
    limited(value, names);
    return true;
  } catch {
    return false;
  }
}

/** The registry as calls from outside reach it. A refused call is answered like an unknown name. */
export function OutsideRegistry(names: ReadonlySet<string> = OUTSIDE_APP_FUNCTIONS): Registry {
  return {
    ExcuteAppFunction: (name, props, nextActions) => {
      let call: AnyRecord;
      try {
        call = limited({ functionName: name, props: isValidFunction(props) ? {} : props, nextActions }, names);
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
        action = limited(navigateAction, names);
      } catch {
        return undefined;
      }
      return ExcuteNavigateAction({ navigation, navigateAction: action });
    },
  };
}
