/**
 * A form and its fields hold no references to each other. They talk by app functions whose names are built here, out of the
 * form's component name and the field's key, so that scripts and the screens around a form reach them in the same way.
 */
import { ExcuteAppFunction, registerWhileMounted, type AppFunction } from '../foundation/appFunctions';
import { cleanUpAll } from '../foundation/extension';
import { GetComponentName, isValidString } from '../foundation/values';

const formName = (form: unknown): string => GetComponentName(form) ?? '';

/** Set while a form of that name is on the screen. */
export const mountPoint = (form: unknown): string => `FormFieldDidMount_${formName(form)}`;

const registerAll = (functions: Record<string, AppFunction>, nameOf: (prefix: string) => string) =>
  cleanUpAll(Object.entries(functions).map(([prefix, fn]) => registerWhileMounted(nameOf(prefix), fn)));

/** What the form answers, by the beginnings of the names. */
export const answerForForm = (form: unknown, functions: Record<string, AppFunction>): (() => void) =>
  registerAll(functions, (prefix) => `${prefix}_${formName(form)}`);

/** The same for a field. One without a key takes no part in its form. */
export function answerForField(form: unknown, key: unknown, functions: Record<string, AppFunction>): () => void {
  if (!isValidString(key)) return () => {};
  return registerAll(functions, (prefix) => `${prefix}_${formName(form)}_${key}`);
}

export const askForm = (prefix: string, form: unknown, argument?: unknown): any =>
  ExcuteAppFunction(`${prefix}_${formName(form)}`, argument);

const askField = (prefix: string, form: unknown, key: string, argument?: unknown): any =>
  ExcuteAppFunction(`${prefix}_${formName(form)}_${key}`, argument);

/** What the rider has entered. Whatever counts as nothing is the empty text. */
export const GetFieldValue = (form: unknown, key: string): any => askField('GetValue', form, key) || '';

export const IsFieldValid = (form: unknown, key: string): boolean | undefined => askField('IsValid', form, key);

/** Empties a field; `editable` also says whether the rider may type there from now on. */
export const ResetFieldValue = (form: unknown, key: string, editable?: boolean): void =>
  askField('ResetInput', form, key, editable);

/** Stands in the field as if the rider had typed it, and can be changed. */
export const SetFieldText = (form: unknown, key: string, text: string): void => askField('SetText', form, key, text);

export const SetFieldFocus = (form: unknown, key: string): void => askField('SetFocus', form, key);

interface Focusable {
  props: { parent?: unknown; fieldKey?: string; editable?: boolean; otherFocusedKeys?: string[] };
}

/** Whether the field looks focused: with its own focus, or with that of a field it belongs to. */
export function IsFieldFocused({ props }: Focusable): boolean {
  const { parent, fieldKey, editable = true, otherFocusedKeys = [] } = props;
  const focused: unknown = editable && askForm('GetFocusedKey', parent);
  return isValidString(focused) && [fieldKey, ...otherFocusedKeys].includes(focused);
}
