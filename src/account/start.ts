import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { AccountFunctions } from './commandFunctions';
import { CheckLoginUser } from './loginGate';
import { Profile } from './Profile';
import { StartAccountFields } from './storeFields';

/** Joins the account with the modules below it. Call it once, after the script engine has started. */
export function StartAccountModule(): void {
  StartAccountFields();
  RegisterCommandGroups(AccountFunctions, () => ({ CheckLoginUser }));
  AddDynamicComponents({ Profile });
}
