import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, NavigateActionBlock, ScriptRecord, Visibility } from '../../script/engine/types';
import type { MenuItem, MenuSection } from '../types';
import { byCountry, go, image, remote, text } from '../vocabulary';

export const DEFAULT_MENU_HEIGHT = 52;
export const DEFAULT_MENU_FONT_STYLE = {
  fontSize: 16,
  fontWeight: '500',
  color: APP_COLOR.KIVOTER.GREY[1100],
};

/** Marks before the text of a row. */
export const ICON_SCRIPT = {
  NEW: image(remote('/default/title_new.png'), { width: 42, height: 24, marginRight: 8 }, { resizeMode: 'contain' }),
};

export const BANNER_SCRIPT = (name: string) =>
  image(remote(`/default/${name}.png`), { width: 345, height: 72 }, { resizeMode: 'contain' });

/** Opens a screen with a back button. */
export const stack = (
  Screen: string,
  props: ScriptRecord = {},
  dataLoadingFunction?: NavigateActionBlock['dataLoadingFunction'],
) => go('ShowStackViewer', { Screen, ...props }, dataLoadingFunction);

export const subMenuPage = (subMenuKey: string, props: ScriptRecord = {}) =>
  stack('SubMenuView', { ...props, properties: { subMenuKey } });

/** Loads a screen's data first, under the busy layer. */
export const loading = (functionName: string, props: ScriptRecord = {}) => ({
  functionName,
  props: { ...props, ShowIndicator: {} },
});

const userGuideTitle = (menuKey: string) => `APP_MENU^SUB_MENU_USER_GUIDE^0^menus^${menuKey}^title`;
const userGuidePageTitle = (menuKey: string) => `APP_MENU^SUB_MENU_USER_GUIDE^0^menus^${menuKey}^navigateAction^title`;

interface WebPage {
  menuKey: string;
  visibility?: Visibility;
  stackViewParams?: ScriptRecord;
  webViewParams?: ScriptRecord;
}

const webPageProps = ({ menuKey, stackViewParams, webViewParams }: WebPage) => ({
  Screen: 'WebViewer',
  properties: {
    url: text(`APP_HTML_URL^${menuKey}`),
    title: text(userGuidePageTitle(menuKey)),
    zoomable: false,
    showProgress: false,
    useToken: true,
    ...webViewParams,
  },
  ...stackViewParams,
});

/** A row that opens a web page. Its texts are those of the user guide, whatever page holds the row. */
export const MakeWebViewMenu = ({
  icon,
  menuParams,
  ...page
}: WebPage & { icon?: keyof typeof ICON_SCRIPT; menuParams?: MenuItem }): MenuItem => ({
  ...(icon && { header: ICON_SCRIPT[icon] }),
  menuKey: page.menuKey,
  title: text(userGuideTitle(page.menuKey)),
  analytics: { select: true },
  visibility: page.visibility ?? {},
  cellAccessory: 'DisclosureIndicator',
  ...go('ShowStackViewer', webPageProps(page)),
  ...menuParams,
});

/** A row that is a picture. A disabled one is dimmed, and pressed only when it has another action. */
export const MakeBannerMenu = ({
  disable = false,
  otherAction,
  ...page
}: WebPage & { disable?: boolean; otherAction?: FunctionBlock }): MenuItem => ({
  header: BANNER_SCRIPT(page.menuKey),
  menuKey: page.menuKey,
  analytics: { select: true },
  visibility: page.visibility ?? {},
  isVariableCellHeight: true,
  cellStyle: { flex: 1, flexDirection: 'column', marginTop: 2, marginBottom: -10, opacity: disable ? 0.5 : 1 },
  ...(!disable && !otherAction && { appFunction: { functionName: 'ShowStackViewer', props: webPageProps(page) } }),
  ...otherAction,
});

/** The guide of the service country, in the rider's language. */
export const guideOfCountry = (key: string) => {
  const path = (country: string) => text(`APP_HTML_URL^GLOBAL^${key}^${country}`);
  return byCountry({ KR: path('KR'), US: path('US'), TH: path('TH') });
};

/** Paths of the texts of one page: "APP_MENU^" + page + "^" + section and so on. */
export const textsOf = (subMenuKey: string) => ({
  header: (section: number) => text(`APP_MENU^${subMenuKey}^${section}^sectionHeader^title`),
  title: (section: number, menuKey: string) => text(`APP_MENU^${subMenuKey}^${section}^menus^${menuKey}^title`),
  pageTitle: (section: number, menuKey: string) =>
    text(`APP_MENU^${subMenuKey}^${section}^menus^${menuKey}^navigateAction^title`),
});

export const selected = { analytics: { select: true } };
export const disclosed = { cellAccessory: 'DisclosureIndicator' } as const;

/** Only for riders of Korea, in Korea. */
export const KOREAN = { countries: ['KR'], userCountries: ['KR'] };

export type { MenuSection };
