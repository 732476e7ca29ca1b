import { FillToolkitHost } from '../../../OvRNLibrary/src/common/base/host';
import { StartAccountModule } from '../../account/start';
import { StartFormsModule } from '../../forms/start';
import { StartMapModule } from '../../map/start';
import { ResetLog, SaveLog } from '../../foundation/appLog';
import { OnRiderLeft } from '../../foundation/user/login';
import { toolkitEntries } from '../../navigation/toolkitEntries';
import { StartPaymentsModule } from '../../payments/start';
import { appState } from '../../platform/appState';
import { StartRidingModule } from '../../riding/start';
import { RegisterCommandGroups } from '../../script/commands/group';
import { AddDynamicComponents } from '../../script/engine/components';
import { ExternalActionFunctions } from '../actions/commands';
import { DevLogViewer } from '../logs/DevLogViewer';
import { UserDevLogSearchView } from '../logs/UserDevLogSearchView';
import { NoticeFunctions } from '../notices/commands';
import { StartMenu } from '../menu/start';
import { ForgetOwnNews } from './locationInfos';
import { PermissionFunctions } from './permissions';
import { PushFunctions } from './push';

export const shellCommands = [ExternalActionFunctions, PushFunctions, PermissionFunctions, NoticeFunctions] as const;

/** Hands the app's own parts to the modules below that reach them by name. Call it once, after the script engine. */
export function StartAppModules(): void {
  FillToolkitHost(toolkitEntries);
  StartAccountModule();
  StartFormsModule();
  StartMapModule();
  StartRidingModule();
  StartPaymentsModule();
  RegisterCommandGroups(...shellCommands);
  StartMenu();
  OnRiderLeft(ForgetOwnNews);
  // It holds whole answers of the service, and goes up under the name of whoever is logged in when a request fails.
  OnRiderLeft(ResetLog);
  appState.onChange((state) => {
    if (state === 'background') SaveLog();
  });
  AddDynamicComponents({ DevLogViewer, UserDevLogSearchView });
}
