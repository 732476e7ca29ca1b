import { IMAGE_HOST, WEB_HOST, WEB_VIEW_HOST } from '../foundation/settings';
import type {
  AppFunctionBlock,
  CountryCode,
  Dynamic,
  DynamicValueBlock,
  FunctionBlock,
  NavigateActionBlock,
  NextActions,
  ScriptNode,
  ScriptRecord,
  StyleRecord,
} from '../script/engine/types';

// Words for writing script data. Each returns the plain record that the script engine reads, so a script written here
// and one that was downloaded are the same thing.

/** A text of the text tables, in the rider's language. */
export const text = (path: string) => ({ SELECT_LOCALE: path });

/** The entry of the service country; a country that is not named takes `US`. */
export const byCountry = <T>(choices: Partial<Record<CountryCode, T>>) => ({ SELECT_COUNTRY: choices });

/** A value of the data that the script is drawn with, or of the component that draws it. */
export const bound = (path: string, more: Omit<DynamicValueBlock, 'TARGET_DATA_KEY'> = {}) => ({
  TARGET_DATA_KEY: path,
  ...more,
});

export const webPage = (path: string) => WEB_HOST + path;
export const webViewPage = (path: string) => WEB_VIEW_HOST + path;
export const picture = (path: string) => IMAGE_HOST + path;
export const remote = (path: string) => ({ uri: picture(path) });

export function appFunction(functionName: string, props?: ScriptRecord, nextActions?: NextActions): AppFunctionBlock {
  return { functionName, ...(props && { props }), ...(nextActions && { nextActions }) };
}

/** A press that runs an app function. */
export const run = (functionName: string, props?: ScriptRecord, nextActions?: NextActions) => ({
  appFunction: appFunction(functionName, props, nextActions),
});

/** A press whose function depends on the service country. The engine has chosen one before it looks for the name. */
export const runByCountry = (choices: Partial<Record<CountryCode, AppFunctionBlock>>) => ({
  appFunction: byCountry(choices) as unknown as AppFunctionBlock,
});

/** A press that opens a screen, after an optional command has loaded its data. */
export const go = (
  functionName: string,
  props: ScriptRecord,
  dataLoadingFunction?: NavigateActionBlock['dataLoadingFunction'],
) => ({ navigateAction: { functionName, props, ...(dataLoadingFunction && { dataLoadingFunction }) } });

/** A press that opens a page of the app menu. */
export const openMenu = (menuKey: string) => run('NavigateSubPage', { menuKey });

type Members = Omit<ScriptNode, 'component' | 'style' | 'children'>;
type Children = ScriptNode['children'];

export function node(component: string, style: StyleRecord, members: Members = {}, children?: Children): ScriptNode {
  return { component, ...members, style, ...(children && { children }) };
}

export const view = (style: StyleRecord, children?: Children, members?: Members) =>
  node('View', style, members, children);

export const label = (content: Dynamic<string>, style: StyleRecord, members?: Members) =>
  node('Text', style, { ...members, text: content });

/** A glyph of the app's own set, or of another set when its name record is given. */
export const icon = (names: string | ScriptRecord, size: number, style: StyleRecord = {}) =>
  node('Icon', style, { props: { iconNames: typeof names === 'string' ? { customIconName: names } : names, size } });

/** `source` is the name of a packaged picture or a record with the address of a remote one. */
export const image = (source: unknown, style: StyleRecord, props: ScriptRecord = {}, members?: Members) =>
  node('Image', style, { ...members, props: { source, ...props } });

export const button = (members: Members & { style?: StyleRecord }, press: FunctionBlock, children?: Children) => {
  const { style = {}, ...others } = members;
  return node('Button', style, { ...others, ...press }, children);
};

export const HAIRLINE = 0.1;

export const FILL = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };

/** Opens the scanner at once under a busy layer, which goes after five seconds even if a check stops the way there. */
export const openScanner = (params: ScriptRecord) =>
  run('NavigateQRScanView', {
    ShowIndicator: { indicatorProps: { timer: 5000 } },
    ...go('NavigationGo', { screenName: 'QRCameraScreen', params }),
  });

/** Raised a little: flat and grey beside a green button it would look switched off. */
export const raised = { style: { borderRadius: 8 }, props: { distance: 5, startColor: '#0000001F' } };
