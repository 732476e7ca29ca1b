/** The menu of the script document: its rows, its pages, and what a chosen row does. */
import { SetAnalyticsActionEvent, SetAnalyticsViewEvent } from '../../foundation/analytics';
import { CloneScriptData } from '../../foundation/scriptDocument';
import { CloneScript, isPlainRecord, isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import type {
  AppMenu as BuiltInMenu,
  EmptyHolder,
  MenuItem as BuiltInItem,
  MenuSection,
} from '../../script-data/types';
import { ParseValueFromData, type Registry } from '../../script/engine/functions';
import { appRegistry } from '../../script/engine/registry';
import type { StyleRecord, Visibility } from '../../script/engine/types';
import { CheckVisibility } from '../../script/view/visibility';

/** A row of a document that was published later may hold more than the built-in ones do. */
export interface MenuItem extends Omit<BuiltInItem, 'visibility' | 'cellAccessory'> {
  visibility?: Visibility | 'CheckFromUserState';
  cellAccessory?: string;
  menus?: MenuItem[];
  /** Laid over what the opened page gets. */
  properties?: AnyRecord;
  detail?: string;
  simpleLineIcon?: string;
  customIcon?: string;
  iconStyle?: StyleRecord;
}

export type Section = Partial<Omit<MenuSection, 'menus'>> & { menus?: MenuItem[] };
export type SubMenu = (Section | EmptyHolder)[];

export interface AppMenu extends Partial<Omit<BuiltInMenu, 'menuScript' | 'allSubMenus'>> {
  visibility?: Visibility;
  ViewStyle?: { showTopBorder?: boolean; showBottomBorder?: boolean };
  menuScript?: (MenuItem | EmptyHolder)[];
  allSubMenus?: Record<string, SubMenu>;
}

let resolved: AppMenu | undefined;

/** The menu in the language and for the country of now. What depends on the rider stays open until it is drawn. */
export function GetAppMenu(): AppMenu | undefined {
  if (resolved) return resolved;
  const menu = CloneScriptData<AppMenu>('APP_MENU');
  if (!isPlainRecord(menu)) return menu;
  ParseValueFromData({ script: menu });
  resolved = menu;
  return menu;
}

/** A newly applied document brings its own menu. */
export function ResetAppMenu(): void {
  resolved = undefined;
}

export function GetSubMenus(subMenuKey: string): SubMenu | undefined {
  return GetAppMenu()?.allSubMenus?.[subMenuKey];
}

/** The row with the key after all that it stands in. The elements of a list come before anything inside them. */
function findWay(list: unknown, menuKey: string): MenuItem[] {
  if (!isValidArray<MenuItem>(list)) return [];
  const rows = list.filter(isPlainRecord) as MenuItem[];
  const own = rows.find((row) => row.menuKey === menuKey);
  if (own) return [own];
  for (const row of rows) {
    const way = findWay(row.menus, menuKey);
    if (way.length > 0) return [row, ...way];
  }
  return [];
}

export function FindSubMenuItem(list: unknown, menuKey: string): MenuItem | undefined {
  return findWay(list, menuKey).at(-1);
}

const TESTERS = 'TestServerUser';
const isFor =
  (type: string) =>
  ({ visibility }: MenuItem) =>
    isPlainRecord(visibility) && visibility.type === type;
const isForTesters = isFor(TESTERS);

/** The first place of the key, wherever it stands. */
function findPlace(menuKey: string): MenuItem[] {
  const { menuScript, allSubMenus } = GetAppMenu() ?? {};
  for (const list of [menuScript, ...Object.values(allSubMenus ?? {})]) {
    const way = findWay(list, menuKey);
    if (way.length > 0) return way;
  }
  return [];
}

/** Whether the row stands where only riders with a login are to see it. A link leads to it all the same. */
export const IsForRiders = (menuKey: string): boolean => findPlace(menuKey).some(isFor('LoggedInUser'));

/**
 * The first row with the key, wherever it stands, or null while that row is hidden from the rider: a later one of the same
 * key never takes its place. The page around the row may be hidden, unless it is one of the testers' tools.
 */
export function FindMenuItem(menuKey: unknown): MenuItem | null | undefined {
  if (!isValidString(menuKey)) return undefined;
  const way = findPlace(menuKey);
  const found = way.at(-1);
  if (!found) return undefined;
  const isOpen = CheckVisibility(found.visibility) && (!way.some(isForTesters) || CheckVisibility({ type: TESTERS }));
  return isOpen ? found : null;
}

/** Runs what a row stands for. It works on copies, so that a link leaves no trace in the menu. */
export function OnMenuSelected(item: MenuItem, showOtherNavigation = false, registry: Registry = appRegistry): void {
  const { menuKey, title, properties, analytics } = item;
  // Counted first, but without waiting for the delivery: on a bad network the row would seem dead.
  if (analytics?.select === true) void SetAnalyticsActionEvent({ eventName: menuKey });

  const appFunction = CloneScript(item.appFunction);
  if (isPlainRecord(appFunction)) {
    registry.ExcuteAppFunction(appFunction.functionName, appFunction.props, appFunction.nextActions);
  }

  const navigateAction = CloneScript(item.navigateAction);
  if (!isPlainRecord(navigateAction)) return;
  if (analytics?.view === true) void SetAnalyticsViewEvent({ viewName: menuKey });
  const props = (navigateAction.props ?? {}) as AnyRecord;
  registry.ExcuteNavigateAction({
    navigateAction: {
      ...navigateAction,
      props: {
        ...props,
        title: isValidString(props.title) ? props.title : title,
        properties: { ...props.properties, ...properties },
        showOtherNavigation: showOtherNavigation === true,
      },
    },
  });
}
