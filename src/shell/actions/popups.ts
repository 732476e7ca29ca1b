import { GetCurNavigation, NavigationGoBack } from '../../navigation/registry';
import { RenderCancelButton } from '../../navigation/titleButtons';
import { ShowPopupViewer, ShowTitlePopupViewer } from '../../navigation/viewers';
import { app } from '../../foundation/appFunctions';
import { GetScriptData } from '../../foundation/scriptDocument';
import {
  asRecord,
  asText,
  CloneObject,
  getValidObject,
  isPlainRecord,
  isValidArray,
  isValidString,
  Sprintf,
  type AnyRecord,
} from '../../foundation/values';
import { FindDynamicComponent } from '../../script/engine/components';
import { isSilent, isStranger } from '../../script/engine/sender';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';
import type { Performance } from './types';

/** The box needs this long to leave before its button's action may open something. */
const BOX_LEAVES = 250;

/** A copy of what the script data keeps for push messages under a name. */
export function pushEntry(section: string, key: unknown): AnyRecord | undefined {
  const name = isValidString(key) ? key.toUpperCase() : '';
  const entry = getValidObject(GetScriptData('PUSH_NOTIFICATION', section), name);
  return isPlainRecord(entry) ? CloneObject(entry) : undefined;
}

const filled = (text: unknown, values: unknown) =>
  isValidString(text) && isValidArray(values) ? Sprintf(text, ...values) : text;

/** How a ride stands only the service knows, which sends a push message. A link that says so may be anybody's. */
const RIDE_NEWS = /RIDING|^QUIT_/i;

export function showMessageBox({ action, navigation, sender }: Performance): void {
  const properties = asRecord(action.properties) ?? {};
  if (isStranger(sender) && RIDE_NEWS.test(asText(properties.popupKey))) return;
  const box = pushEntry('push_popup_datas', properties.popupKey);
  if (!box) return;
  const { titleParams = box.titleParams, messageParams = box.messageParams } = isSilent(sender) ? box : properties;
  const press = (side: 'left' | 'right') => () => {
    const externalAction: unknown = box[`${side}ButtonExternalAction`];
    if (externalAction) setTimeout(() => app.HandleExternalAction({ externalAction }), BOX_LEAVES);
    return box[`${side}ButtonFnValue`] === true;
  };
  ShowPopupMessageBox(navigation, {
    ...box,
    title: filled(box.title, titleParams) as string,
    message: filled(box.message, messageParams) as string,
    ...(isValidString(box.leftButtonText) && { leftButtonFn: press('left') }),
    ...(isValidString(box.rightButtonText) && { rightButtonFn: press('right') }),
  });
}

const CLOSE_BUTTONS: Record<string, () => AnyRecord> = {
  left: () => ({ leftButton: RenderCancelButton({ functionName: 'leftButtonFn' }) }),
  right: () => ({ rightButton: RenderCancelButton({ functionName: 'rightButtonFn' }) }),
};

/** Screens that take the header's buttons over name their own way out so; in the others this one goes back. */
const sureCloseButton = () => RenderCancelButton({ functionName: 'leftButtonFn', pressFn: () => NavigationGoBack() });

/** Opens the screen or the widget that the script data names for a popup key. */
export function showViewer({ action, navigation, sender }: Performance): void {
  const properties = { ...asRecord(action.properties) };
  // These pages are ours, and so are their names.
  if (isStranger(sender)) delete properties.title;
  const entry = pushEntry('push_popup_viewers', properties.popupKey);
  const place = isValidString(entry?.Screen) ? 'Screen' : 'Element';
  const component: unknown = FindDynamicComponent(entry?.[place]);
  if (!component) return;
  const isOwn = sender === undefined;
  // What a stranger asks for may leave no way out: an element closes itself, and a screen gets a button for it.
  const isTitled = isOwn ? action.action === 'TITLE_POPUP_VIEWER' : place === 'Screen';
  const show = isTitled ? ShowTitlePopupViewer : ShowPopupViewer;
  const closeButton = isOwn ? CLOSE_BUTTONS[properties.closeButton]?.() : { leftButton: sureCloseButton() };
  const request = {
    navigation: navigation ?? GetCurNavigation(),
    [place]: component,
    properties: { ...properties, ...entry?.properties, ...closeButton },
    ...properties,
  };
  setTimeout(() => show(request), 0);
}
