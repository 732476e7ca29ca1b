import { HideIndicator, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { isFailure } from '../../api/errors';
import { failureText } from '../../api/failureText';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { ExcuteAppFunction, IsValidAppFunction, type AppFunctionRunner } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { WaitUntilInitialezed } from '../../foundation/points';
import { isPlainRecord, isRecord, isValidFunction, isValidObject, isValidString } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { isUnknownScreen, ScreenOf } from './components';
import { SafeCloneObject, isContainer } from './copy';
import { ParseValueFromData, type Registry } from './functions';
import { PostProcessFunction } from './nextActions';
import type { ScriptRecord } from './types';

/** For what a single command needs in each of its calls. */
export const ParseAppFunctionProps = ({ props }: { functionName?: unknown; props?: any }): any => props;

/** Prepares a copy of the props: computed props first, then the busy-layer directives, which are acted on and removed. */
export function GetProps({ functionName, props }: { functionName?: unknown; props?: unknown }): any {
  let prepared: any = isValidFunction(props) ? (props() ?? {}) : props;
  if (isContainer(prepared)) {
    prepared = SafeCloneObject(prepared);
    const { GetPropsName } = prepared;
    if (isValidString(GetPropsName)) {
      delete prepared.GetPropsName;
      prepared = ExcuteAppFunction(GetPropsName, { functionName, props: prepared });
    }
    if (isValidFunction(prepared?.GetPropsFunction)) prepared = prepared.GetPropsFunction(prepared);
    if (isPlainRecord(prepared)) actOnDirectives(prepared);
    prepared = ParseAppFunctionProps({ functionName, props: prepared });
  }
  return prepared || {};
}

function actOnDirectives(props: ScriptRecord): void {
  const { ShowIndicator: show, HideIndicator: hide } = props;
  delete props.ShowIndicator;
  delete props.HideIndicator;
  if (isPlainRecord(show)) ShowIndicator(show.target, show.indicatorProps);
  if (isPlainRecord(hide)) HideIndicator(hide.target);
}

/**
 * Script data may name commands, screens and pages of a later version of the app. Then nothing will open or answer, and
 * nobody else would end the busy layer of the press. Gives back what it is given.
 */
export function leadsNowhere(isUnknown: boolean): boolean {
  if (isUnknown) HideIndicator();
  return isUnknown;
}

/** How the app-function table runs a registered command. */
export const runAppFunction: AppFunctionRunner = ({ name, fn, props, nextActions }) => {
  if (isValidObject(props) && !isContainer(props)) return fn(props);
  const prepared = GetProps({ functionName: name, props });
  if (!isPlainRecord(prepared)) return fn(prepared);

  const { onFinished: callback } = prepared;
  if (isValidFunction(callback)) prepared.nextFn = callback;
  const { nextFn } = prepared;
  prepared.onFinished = (result?: unknown) => {
    const followUp = (isRecord(result) ? result.nextActions : undefined) ?? nextActions;
    if (followUp?.excuted !== true) ParseValueFromData({ script: followUp, datas: result, parseFunction: true });
    PostProcessFunction({
      functionName: name,
      fromAPI: isValidObject(result),
      data: { ...(isRecord(result) && result), nextActions: followUp },
      ...appRegistry,
    });
    ExcuteFunction(nextFn, result);
  };
  void SetAnalyticsActionEvent({ eventName: prepared.analyticsKey });
  return fn(prepared);
};

interface NavigateRequest {
  navigation?: unknown;
  navigateAction?: any;
}

/**
 * Loads the data of a screen, then opens it. While it waits for an initialisation point it answers what the pressed button
 * needs to show its spinner until then.
 */
export function ExcuteNavigateAction({
  navigation: given,
  navigateAction,
}: NavigateRequest): { buttonKey: string; showIndicator: true } | undefined {
  const navigation = given ?? GetCurNavigation();
  if (!navigation || !isPlainRecord(navigateAction)) return undefined;
  const { dataLoadingFunction: loader, initializePointKey: key, props: asked } = navigateAction;
  if (leadsNowhere(isUnknownScreen(asked?.Screen))) {
    ExcuteFunction(asked.failedFn);
    return undefined;
  }
  const loaderName = isPlainRecord(loader) ? loader.functionName : undefined;
  // Without the loader nobody would end the busy layer that its props ask for.
  const loaderProps = IsValidAppFunction(loaderName) ? GetProps({ functionName: loaderName, props: loader.props }) : {};
  const open = (result?: unknown) => openScreen({ navigation, navigateAction }, result);
  const load = () => {
    if (!IsValidAppFunction(loaderName)) open();
    else ExcuteAppFunction(loaderName, { ...loaderProps, onFinished: open });
  };
  if (!isValidString(key)) {
    load();
    return undefined;
  }
  return WaitUntilInitialezed({ key, nextFn: load }) ? { buttonKey: key, showIndicator: true } : undefined;
}

function openScreen({ navigation, navigateAction }: NavigateRequest, result: any): void {
  const { functionName } = navigateAction;
  const prepared = GetProps({ functionName, props: navigateAction.props });
  if (leadsNowhere(isFailure(result) || !IsValidAppFunction(functionName))) {
    const message = isFailure(result) ? failureText(result) : result?.message;
    if (isValidString(message)) ShowToast({ message });
    ExcuteFunction(prepared.failedFn);
    return;
  }
  const props = ParseNavigationFunctionProps({ ...navigateAction, props: prepared });
  const { Screen, componentDidMountFn, componentWillUnmountFn } = props;
  ExcuteAppFunction(functionName, {
    ...props,
    properties: { data: result, ...props.properties },
    navigation,
    Screen: ScreenOf(Screen),
    componentDidMountFn: (...args: unknown[]) => {
      PostProcessFunction({ functionName, data: navigateAction, ...appRegistry });
      ExcuteFunction(componentDidMountFn, ...args);
    },
    componentWillUnmountFn: (...args: unknown[]) => ExcuteFunction(componentWillUnmountFn, ...args),
  });
}

/** Parts of a page header that only the layer above can draw. */
interface HeaderParts {
  closeButton: () => unknown;
  scriptButton: (script: unknown) => unknown;
}

const headerParts: Partial<HeaderParts> = {};
export function UseHeaderParts(parts: Partial<HeaderParts>): void {
  Object.assign(headerParts, parts);
}

const screenProperties = new Map<string, () => ScriptRecord>();
/** Properties that every opening of a screen by name needs, such as the address of its list. */
export function AddScreenProperties(screen: string, properties: () => ScriptRecord): void {
  screenProperties.set(screen, properties);
}

/** The props for the command that opens the screen of a navigate action. */
export function ParseNavigationFunctionProps(navigateAction: any): any {
  const props = SafeCloneObject(navigateAction.props) ?? {};
  const properties = { ...props.properties };
  if (navigateAction.closeButton === 'left') properties.leftButton = headerParts.closeButton?.();
  if (navigateAction.closeButton === 'right') properties.rightButton = headerParts.closeButton?.();
  if (isValidObject(props.rightButtonScript)) {
    properties.rightButton = headerParts.scriptButton?.(props.rightButtonScript);
  }
  Object.assign(properties, screenProperties.get(props.Screen)?.());
  return { ...props, properties };
}

export const appRegistry: Registry = { ExcuteAppFunction, ExcuteNavigateAction };
