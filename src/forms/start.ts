import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { FormFunctions } from './openers';

/** Joins the forms with the modules below them. Call it once, after the script engine has started. */
export function StartFormsModule(): void {
  RegisterCommandGroups(FormFunctions);
  AddDynamicComponents({
    FormFieldScriptView: whenOpened('FormFieldScriptView', () =>
      import('./FormFieldScriptView').then((m) => m.FormFieldScriptView),
    ),
    AgreementView: whenOpened('AgreementView', () => import('./AgreementView').then((m) => m.AgreementView)),
    CommonAgreementContainer: whenOpened('CommonAgreementContainer', () =>
      import('./CommonAgreementContainer').then((m) => m.CommonAgreementContainer),
    ),
    CheckBoxField: whenOpened('CheckBoxField', () => import('./fields/CheckBoxField').then((m) => m.CheckBoxField)),
    DropdownMenuField: whenOpened('DropdownMenuField', () =>
      import('./fields/DropdownMenuField').then((m) => m.DropdownMenuField),
    ),
    SliderSelectButton: whenOpened('SliderSelectButton', () =>
      import('./fields/SliderSelectButton').then((m) => m.SliderSelectButton),
    ),
    SwitchField: whenOpened('SwitchField', () => import('./fields/SwitchField').then((m) => m.SwitchField)),
  });
}
