import { Animated } from 'react-native';
import type { ReactNode } from 'react';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { ExcuteFunction } from '../../foundation/extension';
import { isValidFunction, type AnyRecord } from '../../foundation/values';

interface Redrawable {
  forceUpdate?: (props?: AnyRecord) => void;
}

interface Input {
  focus?: () => void;
  clear?: () => void;
}

interface Question {
  allFields: AllFields;
  key: string;
  value: unknown;
  checked: boolean;
  params?: AnyRecord;
}

/** One field of a form that is built in code. It draws itself and is changed in place. */
export interface Field {
  /** The part of the page that draws it: none for the one that scrolls, "BOTTOM" for the one below. */
  type?: string;
  render?: (drawing: any) => ReactNode;
  hidden?: boolean | (() => boolean);
  title?: string;
  value?: unknown;
  checked?: boolean;
  isValid?: (question: Question) => boolean;
  onValueChanged?: (key: string, value: unknown, params?: AnyRecord) => void;
  /** A change of these fields draws it again. */
  checkFields?: string[];
  /** What it adds to the values of the page. */
  getKeyValue?: (answer: { field: Field; value: unknown }) => AnyRecord;
  // Set while it is drawn.
  reference?: Redrawable | null;
  inputRefs?: Input | null;
  setTextValue?: (text: string) => void;
  animatedValue?: Animated.Value;
}

export type AllFields = Record<string, Field>;

export interface Change {
  allFields: AllFields;
  key: string;
  value: unknown;
  checked?: boolean;
  /** Draws the field again also when nothing has changed. */
  update?: boolean;
  params?: AnyRecord;
}

export const getTitle = (allFields: AllFields, key: string): string | undefined => allFields[key]?.title;
export const getValue = (allFields: AllFields, key: string): any => allFields[key]?.value;
export const isChecked = ({ checked }: Field): boolean => checked !== false;
export const isHidden = ({ hidden }: Field): boolean => (isValidFunction(hidden) ? hidden() : hidden === true);

export function setReference(allFields: AllFields, key: string, reference: Redrawable | null): void {
  if (allFields[key]) allFields[key].reference = reference;
}

export const updateReference = (allFields: AllFields, key: string, props?: AnyRecord): void =>
  allFields[key]?.reference?.forceUpdate?.(props);

/** True when the field has changed. */
export function setValue({ allFields, key, value, checked, update = false, params }: Change): boolean {
  const field = allFields[key];
  if (!field) return false;
  const isNew = field.value !== value || (checked !== undefined && checked !== field.checked);
  if (isNew) Object.assign(field, { value, checked: checked ?? field.checked });
  if (isNew || update) updateReference(allFields, key, params);
  return isNew;
}

/** False for a field without a test. */
export function isValidForKey(allFields: AllFields, key: string, params?: AnyRecord): boolean {
  const field = allFields[key];
  return field?.isValid?.({ allFields, key, value: field.value, checked: isChecked(field), params }) === true;
}

export const GetKeyValues = (allFields: AllFields): AnyRecord =>
  Object.assign({}, ...Object.values(allFields).map((field) => field.getKeyValue?.({ field, value: field.value })));

export const GetInputFieldRef = (allFields: AllFields, key: string): Input | null | undefined =>
  allFields[key]?.inputRefs;

export function SetInputFieldRef(allFields: AllFields, key: string, input: Input | null): void {
  if (allFields[key]) allFields[key].inputRefs = input;
}

export const SetFocusTextInput = (allFields: AllFields, key: string): void =>
  GetInputFieldRef(allFields, key)?.focus?.();

export const ClearTextInput = (allFields: AllFields, key: string): void => GetInputFieldRef(allFields, key)?.clear?.();

export const SetTextInput = (allFields: AllFields, key: string, text: string): void =>
  ExcuteFunction(allFields[key]?.setTextValue, text);

type Animation = { valueKey?: 'animatedValue'; initialValue?: number };

export const GetAnimatedValue = (
  field: Field,
  { valueKey = 'animatedValue', initialValue = 0 }: Animation = {},
): Animated.Value => (field[valueKey] ??= new Animated.Value(initialValue));

const FADE_TIME = 200;

/** Shows what follows the value for a while. */
export function BlinkAnimatedValue(value: Animated.Value, hold = 2000): void {
  const fade = (toValue: number) =>
    Animated.timing(value, { toValue, duration: FADE_TIME, useNativeDriver: NATIVE_DRIVER });
  Animated.sequence([fade(1), Animated.delay(hold), fade(0)]).start();
}
