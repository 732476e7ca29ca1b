import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { isPlainRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { NavigationGoBack } from '../../navigation/registry';
import { ShowPopupViewer, ShowStackViewer, type Closer } from '../../navigation/viewers';
import { leadsNowhere } from '../engine/registry';
import { GetScript } from '../engine/scripts';
import { composePopup } from './composePopup';
import { sheetStyle } from './dynamicPages';
import { leavesOtherNavigation, navigationFor } from './otherNavigation';
import type { NodeHooks } from './render';
import { ScriptMessagePopup, type ScriptMessagePopupProps } from './ScriptMessagePopup';

export interface MessagePopupOptions extends Pick<NodeHooks, 'getTextForKey' | 'getStyleForKey' | 'getPropsForKey'> {
  /** A path into the popups of the script data. A key that is open is not shown again. */
  messagePopupDataKey?: string;
  /** A whole popup, for when there is no key or none of that name. */
  messagePopupData?: AnyRecord;
  navigation?: Navigation;
  showOtherNavigation?: boolean;
  style?: AnyRecord;
  modal?: boolean;
  transitionType?: string;
  navigationProps?: AnyRecord;
  onButtonPressForKey?: ScriptMessagePopupProps['onButtonPressForKey'];
  buttonParams?: AnyRecord;
  onPressed?: ScriptMessagePopupProps['onPressed'];
  onFinished?: () => void;
  componentDidMountFn?: (...args: unknown[]) => void;
  componentWillUnmountFn?: (...args: unknown[]) => void;
  onClosed?: (...args: unknown[]) => void;
}

/** The key of the popup shown last, and how it is closed when it is a centred one. */
let openKey: string | undefined;
let closeOpen: Closer | undefined;

const isNamed = (script: unknown): script is AnyRecord => isPlainRecord(script) && Object.keys(script).length > 0;

function findPopup({ messagePopupDataKey, messagePopupData }: MessagePopupOptions) {
  const named = isValidString(messagePopupDataKey) ? GetScript('MessagePopupDatas', messagePopupDataKey) : undefined;
  const popup = isNamed(named) ? named : messagePopupData;
  const { scriptKey, script, datas = {} } = popup ?? {};
  const template = isValidString(scriptKey) ? GetScript('MessagePopupTemplates', scriptKey) : script;
  if (!isNamed(template)) return undefined;
  const { nodes, buttons } = composePopup(template, datas);
  // An empty card would stay over the dimmed screen, and nobody could close it.
  return nodes.length > 0 || buttons ? { script: template, datas } : undefined;
}

/** What the page of a popup gets, whichever way it is presented. */
type Page = { navigation: Navigation; popup: ScriptMessagePopupProps; hooks: AnyRecord; options: MessagePopupOptions };

interface Presentation {
  style: () => AnyRecord;
  /** The app may still be starting under it. */
  hidesSplash: boolean;
  hidesIndicator: boolean;
  open: (page: Page) => Closer | undefined | void;
}

const cardStyle = () => ({ backgroundColor: APP_COLOR.KIVOTER.WHITE, borderRadius: 12, marginHorizontal: 16 });

const PRESENTATIONS = {
  popup: {
    style: cardStyle,
    hidesSplash: true,
    hidesIndicator: true,
    open: ({
      navigation,
      popup,
      hooks,
      options: { transitionType = 'fadeIn', modal = true, buttonParams = {}, onClosed },
    }) =>
      ShowPopupViewer({
        navigation,
        Element: ScriptMessagePopup,
        properties: { ...popup, buttonParams },
        transitionType,
        modal,
        onClosed,
        // A long message takes all the room there is.
        style: { paddingVertical: GetStatusBarHeight() },
        ...hooks,
      }),
  },
  sheet: {
    style: () => ({ ...sheetStyle(), flex: undefined }),
    hidesSplash: false,
    hidesIndicator: false,
    open: ({ navigation, popup, hooks, options: { modal = true, onClosed } }) => {
      ShowActionSheet({ navigation, modal, closeFn: onClosed, child: <ScriptMessagePopup {...popup} />, ...hooks });
    },
  },
  page: {
    style: cardStyle,
    hidesSplash: true,
    hidesIndicator: false,
    open: ({
      navigation,
      popup,
      hooks,
      options: { navigationProps = { backButton: true, withoutGesture: false, withoutBorder: true }, onClosed },
    }) => {
      ShowStackViewer({
        navigation,
        ...navigationProps,
        Screen: ScriptMessagePopup,
        properties: popup,
        onClosed,
        ...hooks,
      });
    },
  },
} satisfies Record<string, Presentation>;

async function present(presentation: Presentation, options: MessagePopupOptions): Promise<Closer | undefined> {
  const { messagePopupDataKey, showOtherNavigation = false, getTextForKey, getStyleForKey, getPropsForKey } = options;
  const isOpen = () => isValidString(messagePopupDataKey) && messagePopupDataKey === openKey;
  const found = isOpen() ? undefined : findPopup(options);
  if (leadsNowhere(!found)) return undefined;
  const navigation = await navigationFor(options.navigation, showOtherNavigation);
  // Another call with the same key may have come while this one waited.
  if (!navigation || isOpen()) return undefined;

  openKey = messagePopupDataKey;
  const leave = leavesOtherNavigation(showOtherNavigation);
  const close = presentation.open({
    navigation,
    options,
    popup: {
      ...found,
      style: { ...presentation.style(), ...options.style },
      onButtonPressForKey: options.onButtonPressForKey,
      onPressed: options.onPressed,
      getTextForKey,
      getStyleForKey,
      getPropsForKey,
    },
    hooks: {
      componentDidMountFn: (...args: unknown[]) => {
        if (presentation.hidesSplash) app.HideSplashView();
        if (presentation.hidesIndicator) HideIndicator();
        ExcuteFunction(options.onFinished);
        ExcuteFunction(options.componentDidMountFn, ...args);
      },
      componentWillUnmountFn: (...args: unknown[]) => {
        leave();
        ExcuteFunction(options.componentWillUnmountFn, ...args);
        openKey = undefined;
        if (closeOpen === close) closeOpen = undefined;
      },
    },
  });
  // A sheet or page has none: hiding by its key must not close a popup below it.
  closeOpen = close ?? undefined;
  return closeOpen;
}

/** Shows a message popup in the middle of the screen and gives its closer; nothing when it is not shown. */
export const ShowScriptMessagePopup = (options: MessagePopupOptions = {}) => present(PRESENTATIONS.popup, options);

/** The same as a sheet that rises from below. */
export async function ShowScriptMessageActionSheet(options: MessagePopupOptions = {}): Promise<void> {
  await present(PRESENTATIONS.sheet, options);
}

/** The same as a page of its own. */
export async function ShowScriptMessageStack(options: MessagePopupOptions = {}): Promise<void> {
  await present(PRESENTATIONS.page, options);
}

export function HideScriptMessagePopup({ messagePopupDataKey }: { messagePopupDataKey?: string } = {}): void {
  if (!isValidString(messagePopupDataKey) || messagePopupDataKey !== openKey) return;
  if (closeOpen) closeOpen();
  else NavigationGoBack({});
}
