/** Where requests from outside the app come in: links, push messages and the messages of web pages. */
import { isAllowedPage } from '../../foundation/pageAddress';
import { isPlainRecord, isValidString, isValidUrl, parseJson, type AnyRecord } from '../../foundation/values';
import { isPlainValue, namesOnlyOpenCommands, plainBanner, plainValues } from '../../script/engine/outside';
import {
  outsideInsert,
  outsideLooks,
  outsideMessage,
  outsideNote,
  outsideStay,
  outsideTitle,
} from '../../script/engine/outsideWords';
import { isStranger, type Sender } from '../../script/engine/sender';
import type { ActionKind, ExternalAction } from './types';

/** Takes over what may pass; anything else gives nothing. */
type Reader = (value: unknown, sender: Sender) => unknown;

const plain: Reader = (value) => (isPlainValue(value) ? value : undefined);
const text: Reader = (value) => (isValidString(value) ? value : undefined);
const address: Reader = (value) => (isValidUrl(value) ? value : undefined);
const ownPage: Reader = (value) => (isAllowedPage(value) ? value : undefined);
const inserts: Reader = (value, sender) =>
  Array.isArray(value) ? value.filter(isPlainValue).map((entry) => outsideInsert(entry, sender)) : undefined;
const record: Reader = (value) => (isPlainRecord(value) ? plainValues(value) : undefined);
/** Only for the props of a command: the registry holds them to the limits of that command. */
const commandProps: Reader = (value) => value;

type Fields = Record<string, Reader>;

function read(source: unknown, fields: Fields, sender: Sender): AnyRecord {
  const given = isPlainRecord(source) ? source : {};
  const found = Object.entries(fields).map(([name, reader]) => [name, reader(given[name], sender)] as const);
  return Object.fromEntries(found.filter(([, value]) => value !== undefined));
}

const WEB_PAGE: Fields = { url: address, useToken: plain, useCachingDate: plain };
/** A page of the menu keeps its title, so no stranger's page may show under it. */
const MENU_PAGE: Fields = { ...WEB_PAGE, url: ownPage, selectedId: plain };
const VIEWER: Fields = {
  popupKey: text,
  closeButton: text,
  title: outsideTitle,
  withoutGesture: plain,
  transitionType: text,
};
/** What a page may change of its own header: nothing that runs. */
const HEADER_LOOKS = [
  'hideHeader',
  'hideHeaderLeft',
  'hideHeaderRight',
  'hideStatusBar',
  'statusbarStyle',
  'headerBackgroundColor',
  'backButton',
  'backButtonColor',
  'withoutBorder',
  'withoutGesture',
  'gesturesEnable',
];

const PROPERTIES: Partial<Record<ActionKind, Fields>> = {
  POPUP: { popupKey: text, titleParams: inserts, messageParams: inserts },
  POPUP_VIEWER: VIEWER,
  TITLE_POPUP_VIEWER: VIEWER,
  FADE_POPUP_VIEWER: VIEWER,
  MAP_MOVE_TO_LOCATION: { ...MENU_PAGE, location: record, zoom: plain },
  SET_NAVIGATION_PARAMS: {
    mainTitle: outsideTitle,
    subTitle: outsideTitle,
    headerTitleStyle: (style) => outsideLooks(style),
    ...Object.fromEntries(HEADER_LOOKS.map((look) => [look, plain])),
  },
  FIREBASE_ANALYTICS: { type: text, key: text, params: record },
  INVITE_FRIENDS: { userId: plain, invitePolicy: record },
};

function readProperties({ action, menuKey, properties }: AnyRecord, sender: Sender): unknown {
  const given = isValidString(properties) ? parseJson(properties) : properties;
  if (!isPlainRecord(given)) return undefined;
  const known = Object.hasOwn(PROPERTIES, action) && PROPERTIES[action as ActionKind];
  const fields = known || (isValidString(menuKey) ? MENU_PAGE : WEB_PAGE);
  const kept = action === 'DYNAMIC_FUNCTIONS' ? given : read(given, fields, sender);
  // Some kinds take no JSON text, so a text stays one.
  return isValidString(properties) ? JSON.stringify(kept) : kept;
}

const CALL: Fields = { functionName: text, props: commandProps, nextActions: commandProps, closeButton: text };

const call: Reader = (value, sender) => {
  const given = isValidString(value) ? parseJson(value) : value;
  return isPlainRecord(given) ? read(given, CALL, sender) : undefined;
};

const ACTION: Fields = {
  action: text,
  actionType: text,
  pushTitle: outsideTitle,
  message: outsideNote,
  icon: address,
  duration: outsideStay,
  title: outsideTitle,
  menuKey: text,
  url: address,
  appFunction: call,
  navigateAction: call,
};

/**
 * Makes a new action out of one from outside, with the fields that a stranger may fill in. Nothing comes back when any part
 * of it names a command that is not open, however deep: then no part of it may run.
 */
export function admit(received: unknown, sender: Sender): ExternalAction | undefined {
  if (!isPlainRecord(received) || !namesOnlyOpenCommands(received, sender)) return undefined;
  const properties = readProperties(received, sender);
  return { ...read(received, ACTION, sender), ...(properties !== undefined && { properties }) };
}

/** Data from outside that fills a script of our own: plain values, and from the operator the banners of a ride. */
export function admitDatas(received: unknown, sender: Sender): AnyRecord {
  const given = isValidString(received) ? parseJson(received) : received;
  const entries = isPlainRecord(given) ? Object.entries(given) : [];
  return Object.fromEntries(
    entries.map(([key, value]) => [key, admitData(value, sender)]).filter(([, value]) => value !== undefined),
  );
}

function admitData(value: unknown, sender: Sender): unknown {
  // A command may read a text as JSON, so what stands in it counts as well.
  const meant = isValidString(value) ? (parseJson(value) ?? value) : value;
  if (Array.isArray(meant)) return isStranger(sender) ? undefined : meant.map((banner) => plainBanner(banner, sender));
  if (!isPlainValue(meant)) return undefined;
  return isValidString(value) ? outsideMessage(value, sender) : value;
}
