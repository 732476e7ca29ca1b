import { CheckLoginUser } from '../../account/login/gate';
import { fillPageAddress } from '../../foundation/pageAddress';
import { asRecord, isPlainRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { GoMain } from '../../navigation/registry';
import { system } from '../../platform/system';
import { FindDynamicComponent } from '../../script/engine/components';
import { appRegistry, ExcuteNavigateAction } from '../../script/engine/registry';
import type { Sender } from '../../script/engine/sender';
import { FindMenuItem, IsForRiders, OnMenuSelected } from '../menu/model';
import { RowRegistryForOutside } from '../menu/rowRegistry';
import type { ExternalAction } from './types';

interface MenuPage {
  menuKey?: string;
  /** Opens it over the whole app, such as over the map of a ride. */
  showOtherNavigation?: boolean;
  /** Laid over the item's own. */
  properties?: AnyRecord;
  /** Neither the rider nor one of our own scripts has chosen the row. */
  sender?: Sender;
}

/** Opens a page of the menu by its key. */
export function NavigateSubPage({ menuKey, showOtherNavigation = false, properties = {}, sender }: MenuPage): void {
  if (menuKey === 'Main') GoMain();
  const item = FindMenuItem(menuKey);
  if (!item) return;
  const needsWayBack = sender !== undefined && isValidString(properties.url);
  const chosen = { ...item, properties: { ...item.properties, ...properties, ...(needsWayBack && { needsWayBack }) } };
  const open = () => OnMenuSelected(chosen, showOtherNavigation, sender ? RowRegistryForOutside(sender) : appRegistry);
  // A visitor would fill in a report that nobody takes from him.
  if (item.menuKey && IsForRiders(item.menuKey)) CheckLoginUser(open);
  else open();
}

/** What most actions end with: a page of the menu, a web page inside the app, or an address outside of it. */
export function HandleLinkAction(action: ExternalAction = {}, sender?: Sender): void {
  const { menuKey, title, url, ScreenName = 'WebViewer' } = action;
  const properties = asRecord(action.properties) ?? {};
  if (isValidString(menuKey)) {
    NavigateSubPage({ menuKey, properties, sender });
  } else if (isValidString(title) && (isValidString(properties.url) || isValidString(properties.html))) {
    openWebPage(title, ScreenName, properties);
  } else if (isValidString(url)) {
    // The system's browser keeps the address, and may belong to anybody.
    const knowsRider = sender === undefined && properties.useToken === true;
    system.openUrl(knowsRider ? fillPageAddress(url) : url).catch(() => {});
  }
}

/** The address goes on as it is: user id and token are filled in when the page opens, after it was logged. */
function openWebPage(
  title: string,
  screenName: unknown,
  { html, url, useToken, useCachingDate, props }: AnyRecord,
): void {
  if (!FindDynamicComponent(screenName)) return;
  ExcuteNavigateAction({
    navigateAction: {
      functionName: 'ShowStackViewer',
      props: {
        Screen: screenName,
        screenName,
        title,
        withoutGesture: false,
        withoutBorder: true,
        properties: {
          html,
          url,
          useToken: useToken === true,
          showProgress: false,
          zoomable: false,
          useCachingDate,
          props: isPlainRecord(props) ? props : {},
        },
      },
    },
  });
}
