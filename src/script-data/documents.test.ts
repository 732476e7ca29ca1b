import FontAwesome5 from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import MaterialCommunityIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import MaterialIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json';
import SimpleLineIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/SimpleLineIcons.json';

import { IsValidAppFunction } from '../foundation/appFunctions';
import { APP_IMAGES } from '../foundation/looks/images';
import glyphs from '../res/glyphs/kivoter.json';
import { FindDynamicComponent } from '../script/engine/components';
import { StartScriptEngine } from '../script/start';
import { StartAppModules } from '../shell/start/modules';
import { OWN_TEXTS } from '../texts/own';
import { DOCUMENT_INFOS } from './documentInfos';
import { builtInDocument } from './documents';
import type { DocumentType } from './types';

type Json = Record<string, unknown>;

const isRecord = (value: unknown): value is Json => typeof value === 'object' && value !== null;

const at = (root: unknown, path: string) =>
  path.split('^').reduce<unknown>((value, key) => (isRecord(value) ? value[key] : undefined), root);

function visitAll(value: unknown, place: string[], visit: (key: string, value: unknown, place: string[]) => void) {
  if (!isRecord(value)) return;
  for (const [key, child] of Object.entries(value)) {
    visit(key, child, [...place, key]);
    visitAll(child, [...place, key], visit);
  }
}

const ownGlyphs = new Set(glyphs.icons.map(({ properties }) => properties.name));
const ANIMATIONS = ['mapButton', 'rideEnding'];

const words = (text: string) => new Set(text.trim().split(/\s+/));

/** These answer only while their screen or question is open. */
const WHILE_OPEN = words(`
  BleSwitch_Next BleSwitch_On CancelOperation CancelSpeedMode ChangeCurCoupon ChangeEmail ChangeSpeedMode
  CheckAllPermission_Close CheckAllPermission_GoSetting CheckSafeModeTooltip CloseMapViewer DoOperation
  EndRiding_ShowDiscountArea GetAvaliableCoupon OnSelectCoupon RingCurKIVO SetVerifyCode WillChangeSpeedMode`);

// Nobody has these: a press does nothing, and a page stays empty.
const NOBODYS = words(`
  CancelParkingPhoto CheckBlePermission_Close CheckBlePermission_GoSetting IgnoreBatteryOptimizing TakingParkingPhoto
  ShowWebpageViewer ToggleShowNearScooter TossRegisterView`);

const isExcused = (name: string) => WHILE_OPEN.has(name) || NOBODYS.has(name);

const isCommand = (name: string) => IsValidAppFunction(name) || isExcused(name);

/** A button and what its host draws have no entry in the table of components. */
const isComponent = (name: string) =>
  ['Button', 'UserRender'].includes(name) || Boolean(FindDynamicComponent(name)) || isExcused(name);

/** For each member that names something: whether the name exists in a document. */
function checksOf(document: Json): Record<string, (name: string) => unknown> {
  const scripts = at(document, 'VIEW_SCRIPTS^ALL_SCRIPTS');
  const menuKeys = new Set<unknown>();
  visitAll(document.APP_MENU, [], (key, value, place) => {
    if (key === 'menuKey' && !place.includes('props')) menuKeys.add(value);
  });
  return {
    SELECT_LOCALE: (path) => [document.LOCALIZATION, OWN_TEXTS].some((texts) => at(texts, `${path}^EN`) !== undefined),
    menuKey: (name) => menuKeys.has(name),
    subMenuKey: (name) => at(document, `APP_MENU^allSubMenus^${name}`),
    // The maintenance notice brings its own record; the key only keeps it from showing twice.
    messagePopupDataKey: (name) => name === 'server_maintenance' || at(scripts, `MessagePopupDatas^${name}`),
    scriptKey: (name) => at(scripts, `MessagePopupTemplates^${name}`) ?? at(scripts, name),
    SCRIPT_FROM_KEY: (name) => at(scripts, name.replace('^', '^subScripts^')),
    formFieldScriptKey: (name) => at(scripts, `FormFields^${name}`),
    iconScriptsKey: (name) => at(scripts, name),
    imageScriptsKey: (name) => at(scripts, name),
    popupKey: (name) => at(document, `POPUP_VIEWS^${name}`),
    functionName: isCommand,
    functionKey: isCommand,
    onPressBannerFunctionName: isCommand,
    GetPropsName: isCommand,
    component: isComponent,
    Screen: isComponent,
    Element: isComponent,
    popupComponent: isComponent,
    customIconName: (name) => ownGlyphs.has(name),
    customIcon: (name) => ownGlyphs.has(name),
    materialIconName: (name) => name in MaterialIcons,
    materialCommunityIconName: (name) => name in MaterialCommunityIcons,
    fontAwesome5Name: (name) => name in FontAwesome5,
    simpleLineIconName: (name) => name in SimpleLineIcons,
    source: (name) => name in APP_IMAGES || ANIMATIONS.includes(name),
  };
}

const live = builtInDocument('live') as unknown as Json;

/** Names of requests, and of functions of the component that draws the script. */
const isNamedElsewhere = (place: string[]) =>
  place.includes('API_ENDPOINT') || ['apiEndpoint', 'targetFunction'].includes(place[place.length - 2]);

/** What a document names and nobody has, with its place. */
function missingNames(document: Json): string[] {
  const checks = checksOf('VIEW_SCRIPTS' in document ? document : live);
  const missing: string[] = [];
  visitAll(document, [], (key, value, place) => {
    if (typeof value !== 'string' || !Object.hasOwn(checks, key) || isNamedElsewhere(place)) return;
    if (!checks[key](value)) {
      missing.push(`${place.join('^')}: ${value}`);
    }
  });
  return missing;
}

beforeAll(() => {
  StartScriptEngine();
  StartAppModules();
});

describe.each(Object.keys(DOCUMENT_INFOS) as DocumentType[])('the built-in document "%s"', (type) => {
  const document = builtInDocument(type) as unknown as Json;

  it('names only what exists', () => {
    expect(missingNames(document)).toEqual([]);
  });

  it('loses nothing when it is stored', () => {
    // A text table may hold a key without a text.
    const { LOCALIZATION, ...others } = document;
    expect(JSON.parse(JSON.stringify(others))).toStrictEqual(others);
    expect(JSON.parse(JSON.stringify(LOCALIZATION ?? null))).toEqual(LOCALIZATION ?? null);
  });
});

it('lists only scripts that the registry has', () => {
  const { ALL_SCRIPTS, MAIN_VIEW_SCRIPT, RIDING_VIEW_SCRIPT } = builtInDocument('test').VIEW_SCRIPTS;
  expect(Object.keys(ALL_SCRIPTS)).toEqual(expect.arrayContaining([...MAIN_VIEW_SCRIPT, ...RIDING_VIEW_SCRIPT]));
});
