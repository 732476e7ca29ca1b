import { Image } from 'expo-image';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { awayFromApp } from '../../foundation/appState';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { withinTime } from '../../foundation/timing';
import {
  CloneObject,
  isRecord,
  isValidArray,
  isValidFunction,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { SpokenName } from '../../foundation/words/texts';
import { DownloadPermissionPopupData } from '../../script/engine/downloads';
import { ParseValueFromData } from '../../script/engine/functions';
import { GetLocalScriptData } from '../../script/engine/loader';
import { ShowDynamicComponentPopupView } from '../../script/view/dynamicPages';
import { leaveOtherNavigation, showOtherNavigation } from '../../script/view/otherNavigation';

/** A first start shows nothing before the card. */
const LONGEST_CARD_WAIT = 3000;
const LONGEST_PICTURE_WAIT = 1000;
/** Height of the card's button, and of the gaps in and around the card. */
const BESIDE_PICTURE = 172;

/** The permission card of the service, else the one built in; the same for as long as the app runs. */
async function permissionRecord(): Promise<AnyRecord> {
  const known = GetLocalCacheValue<AnyRecord>('requestAllPermissionsScripts');
  if (known) return known;
  const downloaded = await withinTime(DownloadPermissionPopupData(), LONGEST_CARD_WAIT, undefined);
  const record = isRecord(downloaded?.script) ? downloaded : (GetLocalScriptData('permission') ?? {});
  SetLocalCacheValue('requestAllPermissionsScripts', record);
  return record;
}

const picturesOf = ({ children }: AnyRecord): AnyRecord[] =>
  isValidArray<AnyRecord>(children) ? children.filter(({ component }) => component === 'Image') : [];

/**
 * The picture that explains them lies on a host. Until it is here, and without a network, the packaged one stands in. Who
 * cannot see it hears what it says.
 */
function addStandIn(script: AnyRecord): void {
  const accessibilityLabel = SpokenName('RequestAllPermissions');
  for (const node of picturesOf(script)) {
    node.props = { accessibilityLabel, ...node.props, defaultSource: APP_IMAGES.PERMISSONS_GUIDE };
  }
}

/** On a low screen the picture gives way, so that the button below it stays in reach. */
function fitPictures(script: AnyRecord): void {
  const room = GetScreenSize().height - BESIDE_PICTURE;
  for (const node of picturesOf(script)) {
    if (node.style?.height > room) node.style = { ...node.style, height: room };
  }
}

/** On a good line the packaged picture would only flash up before the other one. */
async function loadPictures(script: AnyRecord): Promise<void> {
  const addresses = picturesOf(script).map(({ props }) => props?.source?.uri);
  const loading = addresses.filter(isValidString).map((address) => Image.prefetch(address));
  await withinTime(Promise.all(loading), LONGEST_PICTURE_WAIT, undefined);
}

/** The card that explains the permissions; its button runs `onButtonPress`. */
export function RequestPermissionScript(onButtonPress: () => void): unknown {
  const { script, datas } = CloneObject(GetLocalCacheValue<AnyRecord>('requestAllPermissionsScripts')) ?? {};
  // The data hold a choice by language themselves.
  ParseValueFromData({ script: datas });
  ParseValueFromData({ script, datas: { ...datas, onButtonPress } });
  if (isRecord(script)) {
    addStandIn(script);
    fitPictures(script);
  }
  return script;
}

interface PermissionRequest {
  /** Asks for the permissions and shows what to do after a refusal. */
  nextFn?: unknown;
  /** Runs when anything but its button has closed the card. */
  onUnanswered?: unknown;
}

/** Explains the permissions before the system asks for them. Swiping the card away would leave everybody waiting. */
export async function RequestAllPermissions(request: PermissionRequest | (() => unknown) = {}): Promise<void> {
  const { nextFn, onUnanswered }: PermissionRequest = isValidFunction(request) ? { nextFn: request } : request;
  const { messagePopupData } = await permissionRecord();
  const script = RequestPermissionScript(() => void answer());
  if (isRecord(script)) await loadPictures(script);
  HideIndicator();
  // The system's questions take the rider out of the app and back.
  const back = awayFromApp();
  const navigation = await showOtherNavigation();
  let isAnswered = false;
  const answer = async () => {
    isAnswered = true;
    close?.();
    await ExcuteFunction(nextFn, messagePopupData);
    back();
  };
  const close = await ShowDynamicComponentPopupView({
    navigation,
    scripts: [script],
    navigationProps: { modal: true, transitionType: 'fadeIn', withoutGesture: true },
    style: { margin: 16 },
    onClosed: () => {
      leaveOtherNavigation();
      if (isAnswered) return;
      back();
      ExcuteFunction(onUnanswered);
    },
  });
  if (close) return;
  // Nothing of a card for later versions can be drawn here. The start hangs on the answer, so the system asks by itself.
  leaveOtherNavigation();
  await answer();
}
