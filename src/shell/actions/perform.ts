import { CheckLoginUser } from '../../account/login/gate';
import { SetAnalyticsActionEvent, SetAnalyticsUserProperty, SetAnalyticsViewEvent } from '../../foundation/analytics';
import { AddAppLog } from '../../foundation/appLog';
import { app } from '../../foundation/appFunctions';
import { GetToken, SetLocalCacheValue } from '../../foundation/stored/records';
import { GetUserId, IsLoggedIn } from '../../foundation/user/store';
import {
  asRecord,
  GetCurrencyFormat,
  getArgumentExceptKeys,
  getValidObject,
  isPlainRecord,
  isValidFunction,
  isValidLocation,
  isValidNumber,
  isValidObject,
  isValidString,
  Sprintf,
} from '../../foundation/values';
import {
  GetCurNavigation,
  GoMain,
  HideNavigationHeader,
  NavigationGoBack,
  SetNavigationGestureEnable,
  SetNavigationParams,
} from '../../navigation/registry';
import type { Registry } from '../../script/engine/functions';
import { OutsideRegistry } from '../../script/engine/outside';
import { appRegistry } from '../../script/engine/registry';
import { HandleLinkAction } from './link';
import { pushEntry, showMessageBox, showViewer } from './popups';
import { ShowPushMessage } from './pushToast';
import type { ActionKind, Performance } from './types';

const MAP_MOVE_TIME = 250;

const link = ({ action, sender }: Performance) => HandleLinkAction(action, sender);

/** A step of its own, then the link part. */
const thenLink = (step: (performance: Performance) => void) => (performance: Performance) => {
  step(performance);
  link(performance);
};

/** Where only a record counts: a link, whose fields are texts, cannot do this. */
const plainProperties = ({ action }: Performance) => (isPlainRecord(action.properties) ? action.properties : {});

/** How the commands of a sender run. */
const registryOf = ({ sender }: Performance): Registry => (sender ? OutsideRegistry(sender) : appRegistry);

const PERFORM: Record<ActionKind, (performance: Performance) => void> = {
  NONE: link,
  MESSAGE: link,
  GO_BACK: (performance) =>
    NavigationGoBack({ navigation: performance.navigation, onFinished: () => link(performance) }),
  SHOW_NAVI_BAR: thenLink(({ navigation }) => HideNavigationHeader({ navigation, hideHeader: false })),
  HIDE_NAVI_BAR: thenLink(({ navigation }) => HideNavigationHeader({ navigation, hideHeader: true })),
  NAVI_BAR_GESTURE_ENABLE: thenLink(({ navigation }) =>
    SetNavigationGestureEnable({ navigation, gesturesEnable: true }),
  ),
  NAVI_BAR_GESTURE_DISABLE: thenLink(({ navigation }) =>
    SetNavigationGestureEnable({ navigation, gesturesEnable: false }),
  ),
  SET_NAVIGATION_PARAMS: (performance) => {
    const { navigation, action, sender } = performance;
    SetNavigationParams({ navigation, params: plainProperties(performance) });
    // From outside they say how the header looks that is there, and could take its way back from the next page.
    link(sender ? { ...performance, action: { ...action, properties: undefined } } : performance);
  },
  MAP_MOVE_TO_REGION_ID: thenLink((performance) => {
    const { region, additional_fee } = plainProperties(performance);
    const show = getValidObject(performance.target, 'onShowParkingRegionFn');
    if (isValidFunction(show) && isValidObject(region)) show({ show: true, region, additional_fee });
  }),
  MAP_MOVE_TO_LOCATION: thenLink((performance) => {
    const { location: coord, zoom } = plainProperties(performance);
    if (!isValidLocation(coord)) return;
    setTimeout(() => app.AnimateToCoordinate({ coord, zoom, duration: MAP_MOVE_TIME }), 0);
  }),
  POPUP: showMessageBox,
  POPUP_VIEWER: showViewer,
  FADE_POPUP_VIEWER: showViewer,
  TITLE_POPUP_VIEWER: showViewer,
  FIREBASE_ANALYTICS: sendAnalytics,
  DYNAMIC_FUNCTIONS: (performance) => {
    const properties = asRecord(performance.action.properties) ?? {};
    registryOf(performance).ExcuteAppFunction(properties.functionKey, getArgumentExceptKeys(properties, 'functionKey'));
  },
  APP_FUNCTION: (performance) => {
    const { functionName, props, nextActions } = asRecord(performance.action.appFunction) ?? {};
    if (isValidString(functionName)) registryOf(performance).ExcuteAppFunction(functionName, props, nextActions);
  },
  NAVIGATE_ACTION: (performance) => {
    const { action, navigation } = performance;
    registryOf(performance).ExcuteNavigateAction({ navigation, navigateAction: asRecord(action.navigateAction) ?? {} });
  },
  INVITE_FRIENDS: acceptInvitation,
  GET_USER_INFO: ({ answerPage }) => {
    if (!answerPage) return;
    const userid = GetUserId();
    answerPage({ userid, sign: GetToken() });
    AddAppLog('WebView postMessage = ', JSON.stringify({ userid }));
  },
};

function sendAnalytics({ action }: Performance): void {
  const { type, key, params = {} } = asRecord(action.properties) ?? {};
  if (type === 'Event' && isValidString(key)) void SetAnalyticsActionEvent({ eventName: key, params });
  if (type === 'View' && isValidString(key)) void SetAnalyticsViewEvent({ viewName: key });
  if (type === 'User' && isPlainRecord(params)) void SetAnalyticsUserProperty(params);
}

/** Keeps who invited the rider until the sign-up, which tells the service. */
function acceptInvitation({ action }: Performance): void {
  const inviter = asRecord(action.properties);
  const show = (key: string, credit?: unknown) => {
    const externalAction = pushEntry('push_message_datas', key);
    if (!externalAction) return;
    const { message } = externalAction;
    if (isValidString(message) && isValidNumber(credit)) {
      externalAction.message = Sprintf(message, GetCurrencyFormat(credit));
    }
    ShowPushMessage({ externalAction });
  };
  if (IsLoggedIn()) {
    show('NOT_NEW_USER');
  } else if (inviter && isValidObject(inviter.userId)) {
    SetLocalCacheValue('invite_properties', inviter);
    CheckLoginUser(() => GoMain());
    show('INVITED_USER', inviter.invitePolicy?.credit_invitee);
  }
}

/** Does what an action asks for, now. */
export function perform({ action, navigation = GetCurNavigation(), ...request }: Performance): void {
  const { title, pushTitle } = action;
  const kind = action.action ?? 'NONE';
  if (!Object.hasOwn(PERFORM, kind as ActionKind)) return;
  const titled = { ...action, action: kind, title: isValidString(title) ? title : pushTitle };
  PERFORM[kind as ActionKind]({ ...request, action: titled, navigation });
}
