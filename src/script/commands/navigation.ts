/*
 * Turns navigation commands from scripts and code into calls of the viewers, popups and the
 * navigation registry. An asked screen may be a name or a component; it is checked first, then
 * resolved, and a command for an unknown one stops there. Opening a stacked page also hides the
 * tooltip and may use another navigation, and both must be undone exactly when the page goes or
 * turns out to be open already. Addresses are logged with their marks unfilled, and the user's
 * data is put in just before the viewer is called.
 */
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { HideTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { ShowPopupMenu } from '../../../OvRNLibrary/src/common/popups/popupMenu';
import { GetWebViewerUrlCachingDate } from '../../../OvRNLibrary/src/common/web/pageRules';
import { appThrough } from '../../foundation/appFunctions';
import { AddLog } from '../../foundation/appLog';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { GetDeviceCountry, GetDeviceLocale } from '../../foundation/words/locale';
import { fillPageAddress } from '../../foundation/pageAddress';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { GetUserDataStoreField } from '../../foundation/user/store';
import {
  GetComponentName,
  isValidFunction,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import {
  GetCurNavigation,
  GetLastRouteName,
  GoMain,
  HideNavigationHeader,
  NavigationGo,
  NavigationGoBack,
  SetNavigationGestureEnable,
  SetNavigationParams,
} from '../../navigation/registry';
import { ShowPopupViewer, ShowStackViewer, ShowTitlePopupViewer, type Closer } from '../../navigation/viewers';
import { isUnknownScreen, ScreenOf } from '../engine/components';
import { leadsNowhere } from '../engine/registry';
import { scriptButton } from '../view/DynamicComponentView';
import { ShowDynamicComponentActionSheet } from '../view/dynamicPages';
import { ShowPopupMessageBox, type PopupMessageBox } from '../view/messageBoxes';
import {
  HideScriptMessagePopup,
  ShowScriptMessageActionSheet,
  ShowScriptMessagePopup,
  ShowScriptMessageStack,
} from '../view/messagePopups';
import { leavesOtherNavigation, navigationFor } from '../view/otherNavigation';
import type { CommandTools } from './group';

/** Component classes name themselves on the class, not on an instance. */
const nameOf = (Screen: any): string | undefined => Screen?.componentName ?? GetComponentName(Screen);

/** The last step before a page opens: nothing that is logged or kept may hold the rider's token. */
function withToken(properties: AnyRecord | undefined): AnyRecord | undefined {
  // `useToken` has to be exactly true and the url a valid string; otherwise the properties pass on
  // untouched. The filled address goes into a copy, so the caller's object never holds the token.
  if (properties?.useToken !== true || !isValidString(properties.url)) return properties;
  return { ...properties, url: fillPageAddress(properties.url) };
}

function logWebPage({ url, useCachingDate }: AnyRecord): void {
  const address = useCachingDate === true ? `${url}?${GetWebViewerUrlCachingDate()}` : url;
  const userCountry = GetUserDataStoreField('country_info^user_country_code');
  AddLog({
    title: 'ShowWebPage',
    expanded: true,
    message:
      `[@W=bold~URL] : ${address} \n[@W=bold~UserCountryCode] = ${userCountry}, ` +
      `[@W=bold~ServiceCountryCode] = ${GetServiceCountryCode()},\n` +
      `[@W=bold~DeviceCountry] = ${GetDeviceCountry()} [@W=bold~DeviceLocale] = ${GetDeviceLocale()}`,
  });
}

export const NavigateFunctions = ({ ExcuteAppFunction }: CommandTools) => {
  const app = appThrough(ExcuteAppFunction);

  const showStackViewer = async (props: AnyRecord = {}): Promise<void> => {
    const { showOtherNavigation: usesOther, Screen: asked, componentWillUnmountFn } = props;
    // Checked before anything is hidden or awaited, so a refused screen leaves nothing to undo.
    if (leadsNowhere(isUnknownScreen(asked))) return;
    // The order of the spreads decides who wins: the caller's properties may replace the scripted
    // button, but `headerStyle` and `onStacked` replace whatever the caller sent under those
    // names.
    const properties = {
      // A navigate action has made the button already.
      ...(isValidObject(props.rightButtonScript) && { rightButton: scriptButton(props.rightButtonScript) }),
      ...props.properties,
      headerStyle: { backgroundColor: APP_COLOR.appBackground },
      // With a second page on the stack, the menu is closed; a count of 1 leaves it alone.
      onStacked: (count: number) => {
        if (count > 1) app.ShowMenu(false);
      },
    };
    // Taken before the wait below, and kept as the way back for `restore`.
    const leave = leavesOtherNavigation(usesOther === true);
    // When the other navigation is wanted, the one in `props` is deliberately not passed on, so it
    // cannot take precedence.
    const navigation = await navigationFor(usesOther === true ? undefined : props.navigation, usesOther === true);
    const Screen = ScreenOf(asked);
    // Has to stay ahead of `withToken`: here the url still carries its marks, such as `%1$s`, and
    // not the token.
    if (isValidString(properties.url)) logWebPage(properties);

    const showTooltipAgain = HideTooltip({ temporary: true });
    // Undoes both side effects of opening. It runs from one of two places: on unmount for a new
    // page, or directly below for a page that was open already.
    const restore = () => {
      showTooltipAgain();
      leave();
    };
    const close = ShowStackViewer({
      ...props,
      navigation,
      Screen,
      properties: withToken(properties),
      // Placed after the spread of `props`, so it takes over from the caller's handler and then
      // calls it with the same arguments, once tooltip and navigation are back.
      componentWillUnmountFn: (...args: unknown[]) => {
        restore();
        ExcuteFunction(componentWillUnmountFn, ...args);
      },
    });
    if (close) return;
    // An open page was shown again, with its own tooltip, and may get new data.
    restore();
    // The resolved component's name comes first; the asked value serves when the component has
    // none. A page named `Methods` is updated through the command `UpdateData_Methods`, and
    // without a `data` object nothing is sent.
    const name = nameOf(Screen) ?? asked;
    if (isValidObject(properties.data)) ExcuteAppFunction(`UpdateData_${name}`, { data: properties.data });
  };

  // Wraps a viewer so that both popup kinds share one check and one filling of the address. A
  // popup may come as `Screen` or `Element`, and one unknown of the two is enough to stop it.
  const popup = (show: (options: AnyRecord) => Closer | undefined) => (props: AnyRecord) => {
    const { Screen, Element, properties } = props;
    if (leadsNowhere([Screen, Element].some(isUnknownScreen))) return;
    show({ ...props, Screen: ScreenOf(Screen), Element: ScreenOf(Element), properties: withToken(properties) });
  };

  return {
    ShowStackViewer: showStackViewer,
    ShowPopupViewer: popup((options) => ShowPopupViewer(options)),
    ShowTitlePopupViewer: popup((options) => ShowTitlePopupViewer(options)),
    ShowPopupMenu: (props: AnyRecord) => ShowPopupMenu(props),
    ShowActionSheet: (props: AnyRecord) => void ShowActionSheet(props),
    GoMain: (props: AnyRecord = {}) => {
      GoMain(props);
      if (props.ShowMenu === false) app.ShowMenu(false);
      // The timeout of 0 lets the current call stack end before the caller's function runs.
      setTimeout(() => ExcuteFunction(props.onFinished), 0);
    },
    NavigationGo: (props: Parameters<typeof NavigationGo>[0] & AnyRecord) => {
      const { componentDidMountFn, componentWillUnmountFn } = props;
      // The lifecycle callbacks travel inside the route's params. They are added just when they
      // are functions, so a missing one does not overwrite an entry already in `params`.
      const params = {
        ...props.params,
        ...(isValidFunction(componentDidMountFn) && { componentDidMountFn }),
        ...(isValidFunction(componentWillUnmountFn) && { componentWillUnmountFn }),
      };
      NavigationGo({ ...props, params });
      // Asked after the attempt: if the last route is not the wanted screen, the navigation did
      // not get there. The result is not used, since there is nothing left to stop.
      leadsNowhere(GetLastRouteName() !== props.screenName);
    },
    HideNavigationHeader,
    SetNavigationGestureEnable,
    SetNavigationParams,
    NavigationGoBack: (props: AnyRecord = {}) => NavigationGoBack(props),
    // A box opens on the current navigation unless the caller names one, and `navigation` itself
    // is kept out of the box's own options.
    ShowPopupMessageBox: ({ navigation, ...box }: PopupMessageBox & { navigation?: Navigation }) =>
      ShowPopupMessageBox(navigation ?? GetCurNavigation(), box),
    ShowDynamicComponentActionSheet,
    ShowScriptMessagePopup,
    HideScriptMessagePopup,
    ShowScriptMessageActionSheet,
    ShowScriptMessageStack,
  };
};
