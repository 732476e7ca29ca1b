/*
 * Shows script nodes in an action sheet, a popup or a page of their own, each drawn by
 * DynamicComponentView. For popups and pages, scriptsOf first picks the nodes, then a navigation
 * is awaited, and the viewer opens with the props from pageProperties. Sheets and popups leave
 * their closer in a shared record, so that a later call without a list can close them. Undefined
 * tells the caller that there was nothing to show; a closer, even one that does nothing, tells
 * that there was.
 */
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { app } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { isPlainRecord, isValidArray, isValidObject, isValidString, type AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupViewer, ShowStackViewer, type Closer } from '../../navigation/viewers';
import { leadsNowhere } from '../engine/registry';
import { GetScript } from '../engine/scripts';
import { DynamicComponentView } from './DynamicComponentView';
import { leavesOtherNavigation, navigationFor } from './otherNavigation';
import { canDraw, type NodeHooks } from './render';

/**
 * Stands in where there is nothing to close, so that a caller can run the result without checking
 * it.
 */
const nothing: Closer = () => {};

/** The closers of the sheet and the popup opened last. A call without a list of scripts closes the held one. */
const held: { sheet?: Closer; popup?: Closer } = {};

/**
 * A function and not a constant, so that the bottom space is measured at each opening. A space of
 * 34 gives a padding of 34, a space of 0 gives 20.
 */
export const sheetStyle = () =>
  ({
    flexGrow: 0,
    flexShrink: 0,
    backgroundColor: '#ffffff',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    paddingBottom: Math.max(GetIPhoneXBottomSpace(), 20),
    overflow: 'hidden',
  }) as const;

/** Keeps a closer until what it closes has gone; a newer one that took its place stays. */
function hold(place: 'sheet' | 'popup', close: Closer): { closer: Closer; drop: () => void } {
  held[place] = close;
  return {
    closer: close,
    drop: () => {
      // If popup B opens while A is still going, the place already holds B's closer when A drops.
      // Without the comparison A would wipe it, and a call without a list could no longer close B.
      if (held[place] === close) held[place] = undefined;
    },
  };
}

/**
 * The place is not emptied here; the drop of the closed sheet or popup does that once it has gone.
 */
function closeHeld(place: 'sheet' | 'popup'): Closer {
  held[place]?.();
  return nothing;
}

export function ShowDynamicComponentActionSheet({
  navigation = GetCurNavigation(),
  scripts,
  modal = true,
  onClosed,
}: {
  navigation?: Navigation;
  scripts?: any;
  modal?: boolean;
  onClosed?: () => void;
} = {}): Closer {
  if (!navigation) return nothing;
  // Without a list and with no sheet held, the call goes on and opens a sheet.
  if (!isValidArray(scripts) && held.sheet) return closeHeld('sheet');
  const close = ShowActionSheet({
    navigation,
    modal,
    closeFn: onClosed,
    // The drop it calls is declared only after ShowActionSheet has returned, so this must not run
    // during that call. The popup's unmount hook below rests on the same order.
    onClosed: () => drop(),
    child: (
      <DynamicComponentView
        navigation={navigation}
        scripts={scripts}
        defaultKey="DynamicComponentActionSheet"
        style={sheetStyle()}
      />
    ),
  });
  const { closer, drop } = hold('sheet', close);
  return closer;
}

export interface DynamicPageOptions extends NodeHooks {
  navigation?: Navigation;
  dynamicComponentData?: { scriptKey?: string; scripts?: unknown; datas?: unknown };
  scripts?: unknown;
  navigationProps?: AnyRecord;
  showOtherNavigation?: boolean;
  style?: AnyRecord;
  onClosed?: (...args: unknown[]) => void;
  componentDidMountFn?: (...args: unknown[]) => void;
  componentWillUnmountFn?: (...args: unknown[]) => void;
}

/**
 * Scripts passed directly win, then those stored under scriptKey, then the inline ones. A stored
 * script that is an empty object counts as missing and gives way to the inline one.
 */
function scriptsOf({ scripts, dynamicComponentData }: DynamicPageOptions): unknown {
  if (isValidObject(scripts)) return scripts;
  const { scriptKey, scripts: inline } = dynamicComponentData ?? {};
  const named = isValidString(scriptKey) ? GetScript(scriptKey) : undefined;
  return isValidObject(named) && Object.keys(named).length > 0 ? named : inline;
}

/**
 * Gathers what DynamicComponentView takes from the options. The caller's style lies over the base
 * style of the popup or page.
 */
function pageProperties(options: DynamicPageOptions, scripts: unknown, defaultKey: string, style: AnyRecord) {
  const { getTextForKey, getPropsForKey, getStyleForKey, renderForKey, getFunctionPropsForKey } = options;
  return {
    scripts,
    datas: options.dynamicComponentData?.datas,
    defaultKey,
    style: { ...style, ...options.style },
    getTextForKey,
    getPropsForKey,
    getStyleForKey,
    renderForKey,
    getFunctionPropsForKey,
  };
}

/** Nodes of a later version of the app draw nothing, and a modal popup without anything in it could not be closed. */
const drawsNothing = (scripts: unknown): boolean =>
  isValidArray(scripts) && scripts.every((node) => isPlainRecord(node) && !canDraw(node.component));

/**
 * A default for the whole object: navigationProps from the caller replace it and are not merged,
 * so modal and the rest must then be given again. The same holds for STACK_PAGE.
 */
const POPUP_PAGE = { modal: true, transitionType: 'fadeIn', withoutAnimation: false, withoutGesture: false };

/** Shows script nodes over the dimmed screen. */
export async function ShowDynamicComponentPopupView(options: DynamicPageOptions = {}): Promise<Closer | undefined> {
  const scripts = scriptsOf(options);
  // Checked before a navigation is asked for, so that a popup that will not open leaves nothing to
  // undo.
  if (leadsNowhere(!isValidObject(scripts) || drawsNothing(scripts))) return undefined;
  const { showOtherNavigation = false, navigationProps = POPUP_PAGE } = options;
  const navigation = await navigationFor(options.navigation, showOtherNavigation);
  if (!navigation) return nothing;
  const leave = leavesOtherNavigation(showOtherNavigation);
  if (!isValidArray(scripts) && held.popup) {
    // This call opens nothing whose unmounting could run leave later, so it runs here.
    leave();
    return closeHeld('popup');
  }
  const close = ShowPopupViewer({
    navigation,
    ...navigationProps,
    Element: DynamicComponentView,
    properties: pageProperties(options, scripts, 'DynamicComponentPopup', {
      flexGrow: 0,
      flexShrink: 0,
      overflow: 'hidden',
      // The dimmed layer is a row: what grows in it is meant to fill it in height as well.
      ...(options.style?.flexGrow && { alignSelf: 'stretch' }),
    }),
    onClosed: options.onClosed,
    // Splash and indicator go only once the popup is mounted, and before the caller's own hook,
    // which may show an indicator again.
    componentDidMountFn: (...args: unknown[]) => {
      app.HideSplashView();
      HideIndicator();
      ExcuteFunction(options.componentDidMountFn, ...args);
    },
    componentWillUnmountFn: (...args: unknown[]) => {
      leave();
      ExcuteFunction(options.componentWillUnmountFn, ...args);
      drop();
    },
  });
  // A viewer that gives no closer still takes the place, with one that does nothing.
  const { closer, drop } = hold('popup', close ?? nothing);
  return closer;
}

const STACK_PAGE = { backButton: true, withoutGesture: false, withoutBorder: true };

/** Shows script nodes as a page of their own. */
export async function ShowDynamicComponentStackView(options: DynamicPageOptions = {}): Promise<Closer | undefined> {
  const scripts = scriptsOf(options);
  if (leadsNowhere(!isValidObject(scripts))) return undefined;
  const leave = leavesOtherNavigation(options.showOtherNavigation);
  const navigation = await navigationFor(options.navigation, options.showOtherNavigation);
  if (!navigation) return nothing;
  const { navigationProps = STACK_PAGE, onClosed, componentDidMountFn, componentWillUnmountFn } = options;
  ShowStackViewer({
    navigation,
    ...navigationProps,
    Screen: DynamicComponentView,
    properties: pageProperties(options, scripts, 'DynamicComponent_StackView', {
      flex: 1,
      marginBottom: GetIPhoneXBottomSpace(),
    }),
    onClosed,
    componentDidMountFn,
    componentWillUnmountFn: (...args: unknown[]) => {
      leave();
      ExcuteFunction(componentWillUnmountFn, ...args);
    },
  });
  // The page's own closer is not handed out: running this one leaves the page open. It only sets a
  // page that was shown apart from the undefined of missing scripts.
  return nothing;
}
