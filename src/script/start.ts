import { createElement } from 'react';
import { Platform } from 'react-native';
import { FillToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { SetPostApiAction } from '../api/setUp';
import { GetAPIServerInfo } from '../api/gateway';
import { SetAnalyticsActionEvent } from '../foundation/analytics';
import { SetAppFunctionRunner } from '../foundation/appFunctions';
import { dayjs } from '../foundation/words/dateLibrary';
import { GetDeviceLocale } from '../foundation/words/locale';
import { GetLocalCacheValue, GetLocalStorageValue } from '../foundation/stored/records';
import { SetScriptValueResolver } from '../foundation/scriptDocument';
import { GetServiceCountryCode, SetServiceCountryHandlers } from '../foundation/place/serviceCountry';
import { APP_TEXT, GET_APP_TEXT } from '../foundation/words/texts';
import { GetUserDataStoreField } from '../foundation/user/store';
import { NavigationGoBack } from '../navigation/registry';
import { RenderCancelButton } from '../navigation/titleButtons';
import { APIFunctions } from './commands/api';
import { RegisterCommandGroups } from './commands/group';
import { HomeFunctions } from './commands/home';
import { OldVersionFunctions } from './commands/legacy';
import { NavigateFunctions } from './commands/navigation';
import { Playground__OCHRE__Functions } from './commands/playground';
import { CompressionScriptDataFunctions, PreProcessFunctions, SupportingLTSFeatures } from './commands/scriptData';
import {
  AnalyticsFunctions,
  CSCenterFunctions,
  DynamicComponentFunctions,
  StorageFunctions,
} from './commands/utilities';
import { AddDynamicComponents } from './engine/components';
import { ExcuteDynamicFunction, UseFunctionSurroundings } from './engine/functions';
import { InitScriptData } from './engine/loader';
import { ExcutePostApiAction } from './engine/nextActions';
import { AddScreenProperties, appRegistry, runAppFunction, UseHeaderParts } from './engine/registry';
import { GetDynamicValue, UseValueSources } from './engine/values';
import { DynamicComponentView, scriptButton, type DynamicComponentViewProps } from './view/DynamicComponentView';
import { scriptComponents } from './view/scriptComponents';

/** Riding, payments and the other features register their own commands after these. */
export const scriptCommands = [
  OldVersionFunctions,
  NavigateFunctions,
  APIFunctions,
  PreProcessFunctions,
  HomeFunctions,
  AnalyticsFunctions,
  StorageFunctions,
  DynamicComponentFunctions,
  CSCenterFunctions,
  Playground__OCHRE__Functions,
  CompressionScriptDataFunctions,
  SupportingLTSFeatures,
] as const;

/** Joins the script engine with the modules below it. Call it once, before anything is drawn or run by name. */
export function StartScriptEngine(): void {
  UseValueSources({
    userField: GetUserDataStoreField,
    storageValue: GetLocalStorageValue,
    cacheValue: GetLocalCacheValue,
    localText: (path) => APP_TEXT(...path),
    tableText: (path) => GET_APP_TEXT(...path),
    dateText: (seconds, pattern) => dayjs.unix(seconds).format(pattern),
    language: GetDeviceLocale,
    serviceCountry: () => GetServiceCountryCode(false),
    platform: () => (Platform.OS === 'ios' ? 'ios' : 'android'),
  });
  UseFunctionSurroundings({
    registry: appRegistry,
    logAction: (eventName) => void SetAnalyticsActionEvent({ eventName: eventName as string }),
  });
  SetScriptValueResolver((value) => GetDynamicValue({ scriptBlock: value }));
  SetAppFunctionRunner(runAppFunction);
  SetPostApiAction((nextActions) => ExcutePostApiAction({ nextActions, ...appRegistry }));
  SetServiceCountryHandlers({ loadScriptData: () => void InitScriptData(undefined, true) });

  AddDynamicComponents(scriptComponents);
  UseHeaderParts({
    // A screen may bind the button to its own `closeFn`; any other simply closes.
    closeButton: () => RenderCancelButton({ functionName: 'closeFn', pressFn: () => NavigationGoBack() }),
    scriptButton,
  });
  AddScreenProperties('FAQListView', () => ({ endPoint: GetAPIServerInfo('GET_FAQ_LIST').endPoint }));
  FillToolkitHost({
    drawScripts: (options) => createElement(DynamicComponentView, options as DynamicComponentViewProps),
    runFunctionBlock: ExcuteDynamicFunction,
  });
  RegisterCommandGroups(...scriptCommands);
}
