import type {
  AppFunctionBlock,
  Dynamic,
  FunctionBlock,
  NavigateActionBlock,
  ScriptNode,
  ScriptRecord,
  StyleRecord,
  Visibility,
} from '../script/engine/types';

/** The documents that the app carries and the file host publishes under the same names. */
export type ScriptType = 'live' | 'test' | 'staging' | 'exp';
export type DocumentType = ScriptType | 'deepLink' | 'permission' | 'theme';

/** What a document says about itself. The loader compares `title` and `version` as whole texts. */
export interface SideDocumentInfo {
  version: string;
  update_date: string;
  description: string;
  file_name: string;
}

export interface ScriptInfo extends SideDocumentInfo {
  title: string;
  color?: string;
  image_update_date: string;
  showVersionIndicator: boolean;
}

/** One row of the side menu or of a page that opens from it. */
export interface MenuItem {
  /** Links, push messages, pages and scripts open the row by this name. */
  menuKey?: string;
  title?: Dynamic<string>;
  menuTitle?: Dynamic<string>;
  visibility?: Visibility;
  analytics?: { select?: boolean; view?: boolean };
  appFunction?: AppFunctionBlock;
  navigateAction?: NavigateActionBlock;
  detailFieldName?: string;
  cellAccessory?: 'DisclosureIndicator';
  isVariableCellHeight?: boolean;
  cellStyle?: StyleRecord;
  cellTitleStyle?: StyleRecord;
  header?: ScriptNode;
  style?: StyleRecord;
  forceUpdateKey?: string;
  reloadable?: boolean;
  redirectable?: boolean;
}

export interface MenuSection {
  sectionHeader?: Dynamic<string>;
  visibility?: Visibility;
  hideSeparator?: boolean;
  logoutMenu?: boolean;
  menus: MenuItem[];
}

/** Takes the free height of a page; in the side menu one empty row. */
export type EmptyHolder = 'EMPTY_HOLDER';

export type SubMenu = (MenuSection | EmptyHolder)[];

export interface AppMenu {
  menuName: string;
  menuHeight: number;
  fontStyle: StyleRecord;
  menuScript: (MenuItem | EmptyHolder)[];
  allSubMenus: Record<string, SubMenu>;
}

/** A button of a message popup. Without `onButtonPress` it only closes. */
export interface PopupButton {
  title: Dynamic<string>;
  buttonStyleType?: ScriptNode['buttonStyleType'];
  onButtonPress?: FunctionBlock & { ShowIndicator?: ScriptRecord };
  /** False keeps the popup open while the press runs. */
  closePopup?: boolean;
  analyticsKey?: string;
  style?: StyleRecord;
  props?: ScriptRecord;
}

export interface PopupContent {
  analyticsKey?: string;
  icon?: ScriptRecord;
  image?: { source: unknown; style?: StyleRecord };
  title?: Dynamic<string>;
  titleKey?: string;
  titleStyle?: StyleRecord;
  message?: Dynamic<string>;
  messageKey?: string;
  messageStyle?: StyleRecord;
  child?: ScriptNode;
  buttons?: PopupButton[];
}

export interface MessagePopup {
  scriptKey: 'MessagePopup_Hor_Buttons' | 'MessagePopup_Ver_Buttons';
  datas: PopupContent;
}
