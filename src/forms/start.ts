import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { FormFunctions } from './openers';

export const formCommands = [FormFunctions] as const;

/** Joins the forms with the modules below them. Call it once, after the script engine has started. */
export function StartFormsModule(): void {
  RegisterCommandGroups(...formCommands);
  AddDynamicComponents({
    FormFieldScriptView: whenOpened('FormFieldScriptView', () => import('./FormFieldScriptView')),
    AgreementView: whenOpened('AgreementView', () => import('./AgreementView')),
    CommonAgreementContainer: whenOpened('CommonAgreementContainer', () => import('./CommonAgreementContainer')),
    CheckBoxField: whenOpened('CheckBoxField', () => import('./fields/CheckBoxField')),
    DropdownMenuField: whenOpened('DropdownMenuField', () => import('./fields/DropdownMenuField')),
    SliderSelectButton: whenOpened('SliderSelectButton', () => import('./fields/SliderSelectButton')),
    SwitchField: whenOpened('SwitchField', () => import('./fields/SwitchField')),
  });
}
