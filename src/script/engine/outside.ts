import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { isPlainRecord, isValidFunction, isValidNumber, isValidString, type AnyRecord } from '../../foundation/values';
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

const OPEN_SCREENS = ['MapScreen', 'QRCameraScreen'];
const CALLBACKS = ['onFinished', 'nextFn', 'failedFn', 'navigation', 'ShowIndicator', 'HideIndicator', 'analyticsKey'];

/** Thrown inside this file only. */
const REFUSED = new Error('not open to calls from outside');
function allow(condition: boolean): void {
  if (!condition) throw REFUSED;
}

function pick(source: AnyRecord, keys: string[]): AnyRecord {
  return Object.fromEntries(keys.filter((key) => key in source).map((key) => [key, source[key]]));
}

function plain(value: unknown): boolean {
  return isValidString(value) || isValidNumber(value) || typeof value === 'boolean';
}

function plainFields(source: unknown, keys: string[]): AnyRecord {
  const fields = isPlainRecord(source) ? pick(source, keys) : {};
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => plain(value)));
}

const banner = (value: unknown) => plainFields(value, ['key', 'text', 'rotationDuration']);

/** A text, or a text by language. */
function text(value: unknown): unknown {
  if (isValidString(value)) return value;
  const byLanguage = isPlainRecord(value) && isPlainRecord(value.SELECT_LOCALE) ? value.SELECT_LOCALE : undefined;
  return byLanguage && { SELECT_LOCALE: plainFields(byLanguage, ['KO', 'EN', 'TH']) };
}

/** What is left of the props of commands that could do more than a stranger may ask for. */
const LIMITS: Record<string, (props: AnyRecord) => AnyRecord> = {
  SetLocalCacheValue: ({ key, value, update }) => {
    allow(key === 'RidingStatusBanners');
    return { key, value: Array.isArray(value) ? value.map(banner) : undefined, update: update === true };
  },
  NavigationGo: (props) => {
    allow(OPEN_SCREENS.includes(props.screenName));
    return pick(props, ['screenName', 'params']);
  },
  ShowStackViewer: ({ Screen, title, properties, withoutGesture, withoutBorder, backButton }) => {
    allow(Screen === 'WebViewer');
    const page = plainFields(properties, ['url', 'title', 'useToken', 'useCachingDate', 'showProgress', 'zoomable']);
    return {
      Screen,
      ...plainFields({ withoutGesture, withoutBorder, backButton }, ['withoutGesture', 'withoutBorder', 'backButton']),
      title: text(title),
      properties: page,
    };
  },
  ShowScriptMessagePopup: ({ messagePopupDataKey, messagePopupData, ...options }) => {
    const shown = plainFields(options, ['modal', 'showOtherNavigation']);
    if (isValidString(messagePopupDataKey)) return { ...shown, messagePopupDataKey };
    const { scriptKey, datas } = isPlainRecord(messagePopupData) ? messagePopupData : {};
    allow(isValidString(scriptKey) && isPlainRecord(datas));
    const buttons: unknown[] = Array.isArray(datas.buttons) ? datas.buttons : [];
    return {
      ...shown,
      messagePopupData: {
        scriptKey,
        datas: {
          title: text(datas.title),
          message: text(datas.message),
          buttons: buttons.filter(isPlainRecord).map((button) => ({
            ...plainFields(button, ['buttonStyleType', 'closePopup', 'analyticsKey']),
            title: text(button.title),
            // An empty block only closes the popup.
            onButtonPress: isPlainRecord(button.onButtonPress) ? button.onButtonPress : {},
          })),
        },
      },
    };
  },
};

/**
 * Goes through data from outside and checks each command that it names, at any depth. What remains is safe to hand to the
 * app, which may bind and run it later.
 */
function limited(value: any, names: ReadonlySet<string>): any {
  if (Array.isArray(value)) return value.map((entry) => limited(entry, names));
  if (!isPlainRecord(value)) return value;
  const result: AnyRecord = {};
  for (const [key, entry] of Object.entries(value)) {
    if (key === '__proto__' || key === 'externalAction') continue;
    allow(key !== 'functionString' && key !== 'targetFunction');
    if (/^(functionName|functionKey|GetPropsName)$|FunctionName$/.test(key)) allow(names.has(entry));
    result[key] = key === 'navigation' ? entry : limited(entry, names);
  }
  const { functionName, props } = result;
  return isValidString(functionName) ? { ...result, props: limitedProps(functionName, props) } : result;
}

function limitedProps(name: string, props: unknown): AnyRecord {
  const given = isPlainRecord(props) ? props : {};
  const limit = Object.prototype.hasOwnProperty.call(LIMITS, name) ? LIMITS[name] : undefined;
  return limit ? { ...limit(given), ...pick(given, CALLBACKS) } : given;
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
        allow(isPlainRecord(navigateAction));
        action = limited(navigateAction, names);
      } catch {
        return undefined;
      }
      return ExcuteNavigateAction({ navigation, navigateAction: action });
    },
  };
}
