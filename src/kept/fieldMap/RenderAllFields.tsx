/*
 * Turns a map of fields into the drawn parts of a page. Each field sits in its own
 * `ForceUpdateComponent`, whose reference is stored in the field, so that one field can be redrawn
 * without the page. What a field's `render` receives is put together by `drawingOf`: the current
 * values and functions that lead back to the shared `allFields`. A change made through them is
 * stored first, then reported, then passed on to the dependent fields.
 */
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { COMMON_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import type { AnyRecord } from '../../foundation/values';
import {
  getValue,
  isChecked,
  isHidden,
  SetFocusTextInput,
  SetInputFieldRef,
  setReference,
  setValue,
  updateReference,
  type AllFields,
  type Change,
  type Field,
} from './fields';

export interface AllFieldsOptions {
  allFields: AllFields;
  navigation?: Navigation;
  editable?: boolean;
  setEditable?: (editable: boolean) => void;
  updateAllFields?: () => void;
  scrollToEnd?: () => void;
  params?: AnyRecord;
  type?: string;
  close?: (result?: unknown) => void;
}

export const RenderSeparator = (): ReactNode => (
  <View style={{ width: ScaleSize(GetScreenSize().width - 32), ...styles.separator }} />
);

/** Draws the fields of one part of the page, each so that it can be drawn again by itself. */
export function RenderAllFields({ allFields, type, ...options }: AllFieldsOptions): ReactNode {
  // Fields appear in the order in which the object lists them. Without `type` only fields that
  // have none match.
  return Object.entries(allFields)
    .filter(([, field]) => field.type === type)
    .map(([key, field]) => {
      // The key alone makes a separator, even if the field has a `render`. It has no reference, so
      // a change of `hidden` shows only when the page is drawn.
      if (key.includes('SEPARATOR')) return isHidden(field) ? null : <Fragment key={key}>{RenderSeparator()}</Fragment>;
      if (!field.render) return null;
      // `hidden` is asked inside `propsRender`: the wrapper stays mounted for a hidden field, and
      // `updateReference` can make it appear. Props given to that call win over those of the
      // drawing.
      return (
        <ForceUpdateComponent<AnyRecord>
          key={key}
          ref={(reference) => setReference(allFields, key, reference)}
          propsRender={(props) =>
            isHidden(field) ? null : field.render?.({ ...drawingOf({ allFields, ...options }, key, field), ...props })
          }
        />
      );
    });
}

/**
 * Made anew at each drawing: `value` and `hidden` are those of that moment, while `getFieldValue`
 * reads the field when called.
 */
function drawingOf({ allFields, ...options }: AllFieldsOptions, key: string, field: Field) {
  const { navigation, editable = true, setEditable, params } = options;
  return {
    ...options,
    allFields,
    key,
    field,
    title: field.title,
    value: field.value,
    hidden: isHidden(field),
    editable,
    enable: editable,
    setEditable: (next: boolean) => next !== editable && setEditable?.(next),
    // True for a field without a test, whereas `isValidForKey` answers false there.
    isValid: (more?: AnyRecord) =>
      field.isValid?.({
        allFields,
        key,
        value: field.value,
        checked: isChecked(field),
        params: { ...params, ...more, navigation },
      }) ?? true,
    getFieldValue: (other: string) => getValue(allFields, other),
    // With an unchanged value the field is still drawn again, but nothing is reported.
    // `onValueChanged` is that of the field being drawn, even if `change.key` names another.
    setFieldValue: ({ update = true, ...change }: Omit<Change, 'allFields'>) => {
      if (!setValue({ ...change, allFields, update })) return;
      field.onValueChanged?.(change.key, change.value, change.params);
      for (const [other, { checkFields }] of Object.entries(allFields)) {
        // Dependents are only redrawn, so this does not run on along a chain: if B checks A and C
        // checks B, a change of A draws B but not C.
        if (checkFields?.includes(change.key)) updateReference(allFields, other);
      }
    },
    updateReference: (other: string, props?: AnyRecord) => updateReference(allFields, other, props),
    setTextInputReference: (input: object | null) => SetInputFieldRef(allFields, key, input),
    setFocusInputField: (other: string) => SetFocusTextInput(allFields, other),
    scrollTo: () => {},
  };
}

export type FieldDrawing = ReturnType<typeof drawingOf>;

const styles = StyleSheet.create({
  separator: { height: StyleSheet.hairlineWidth, alignSelf: 'center', backgroundColor: COMMON_COLOR.darkBorder },
});
