import { createElement, type ComponentType, type ReactNode } from 'react';
import { isRecord, isValidString, type AnyRecord } from '../foundation/values';
import type { FormField as FieldScript } from '../script-data/forms/parts';
import { GetDynamicFunction } from '../script/engine/functions';
import { ConvertScriptStyle, GetScript } from '../script/engine/scripts';
import { DynamicComponentView } from '../script/view/DynamicComponentView';
import { ButtonField } from './fields/ButtonField';
import { DropdownMenuField } from './fields/DropdownMenuField';
import { EmailEditField } from './fields/EmailEditField';
import { MaskTextEditField } from './fields/MaskTextEditField';
import { PhoneNumberEdit } from './fields/PhoneNumberEdit';
import { SliderSelectButton } from './fields/SliderSelectButton';
import { TextEditField } from './fields/TextEditField';
import { TextField } from './fields/TextField';

const FIELDS: Record<string, ComponentType<any>> = {
  ButtonField,
  DropdownMenuField,
  EmailEditField,
  MaskTextEditField,
  PhoneNumberEdit,
  SliderSelectButton,
  TextEditField,
  TextField,
};

interface FieldRequest {
  field: FieldScript;
  /** Its place in the row. */
  place: number;
  /** The screen that shows the form. */
  host: unknown;
  autoFocus: boolean;
  /** What screen readers call a field without a title. */
  spokenTitle?: unknown;
  setDynamicValue?: (request: AnyRecord) => void;
}

/** A field of a form by its type; a type that nobody knows draws nothing. */
export function drawField({
  field,
  place,
  host: parent,
  autoFocus,
  spokenTitle,
  setDynamicValue,
}: FieldRequest): ReactNode {
  const { type, key: fieldKey, title: fieldTitle, props = {} } = field;
  const key = `${type}_${place}`;
  // What a script draws inside the row takes part in the form as this field.
  const getPropsForKey = ({ props: given }: { props?: AnyRecord }) => ({ ...given, parent, fieldKey });
  if (type === 'DynamicComponent') {
    const { scripts, scriptsKey, style } = props;
    return (
      <DynamicComponentView
        key={key}
        scripts={!isRecord(scripts) && isValidString(scriptsKey) ? GetScript(scriptsKey) : scripts}
        style={ConvertScriptStyle({ style })}
        setDynamicValue={setDynamicValue}
        getPropsForKey={getPropsForKey}
      />
    );
  }
  if (!Object.hasOwn(FIELDS, type)) return null;
  const bound = (name: string) => GetDynamicFunction({ scriptBlock: props[name], target: parent });
  return createElement(FIELDS[type], {
    key,
    fieldTitle,
    spokenTitle,
    parent,
    fieldKey,
    autoFocus,
    ...props,
    getOptionDatas: bound('getOptionDatas'),
    onOptionSelected: bound('onOptionSelected'),
    setDynamicValue,
    getPropsForKey,
  });
}
