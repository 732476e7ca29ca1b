/*
 * Registers the parts of the app with the lower modules in one synchronous run. The toolkit gets
 * its entries first, then the account, map and riding modules start, and the commands, the menu,
 * the components and the permission feature follow. Nothing is awaited or returned.
 */
import { FillToolkitHost } from '../../../OvRNLibrary/src/common/base/host';
import { AccountFunctions } from '../../account/commandFunctions';
import { CheckLoginUser } from '../../account/loginGate';
import { Profile } from '../../account/Profile';
import { StartAccountFields } from '../../account/storeFields';
import { StartMapModule } from '../../map/start';
import { toolkitEntries } from '../../navigation/toolkitEntries';
import { StartRidingModule } from '../../riding/start';
import { UseFeatures } from '../../script/commands/features';
import { RegisterCommandGroups } from '../../script/commands/group';
import { AddDynamicComponents } from '../../script/engine/components';
import { ExternalActionFunctions } from '../actions/commands';
import { DevLogViewer } from '../logs/DevLogViewer';
import { UserDevLogSearchView } from '../logs/UserDevLogSearchView';
import { StartMenu } from '../menu/start';
import { RequestPermissionScript } from './permissions';
import { PushFunctions } from './push';

/** Hands the app's own parts to the modules below that reach them by name. Call it once, after the script engine. */
export function StartAppModules(): void {
  FillToolkitHost(toolkitEntries);
  StartAccountFields();
  StartMapModule();
  StartRidingModule();
  // Each group is a function that returns its commands, so the single `CheckLoginUser` is wrapped
  // in one too.
  RegisterCommandGroups(ExternalActionFunctions, PushFunctions, AccountFunctions, () => ({ CheckLoginUser }));
  StartMenu();
  // The keys are the names under which the components are found. Renaming an import here would
  // also rename the component for whoever asks for it.
  AddDynamicComponents({ Profile, DevLogViewer, UserDevLogSearchView });
  UseFeatures({ RequestPermissionScript });
}
