import { createRef, type ReactNode } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, type View, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import type { AppFunction } from '../../foundation/appFunctions';
import type { AnyRecord } from '../../foundation/values';
import { answerForField, askForm } from '../protocol';

export interface FieldProps {
  /** The screen that shows the form. */
  parent?: unknown;
  fieldKey?: string;
  fieldTitle?: ReactNode;
  /** For screen readers; the title of the row where the field has none. */
  spokenTitle?: ReactNode;
  editable?: boolean;
  /** Also without a value it is valid. */
  optional?: boolean;
  initialValid?: boolean;
  /** Gets the focus once this field is done. */
  nextFieldKey?: string;
  prevFieldKey?: string;
  /** The field looks focused with these, too. */
  otherFocusedKeys?: string[];
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** What every field of a form is to its form. */
export abstract class FormField<P extends FieldProps = FieldProps, S = unknown> extends SafeMountComponent<P, S> {
  value: any;
  isValid = this.props.initialValid === true || this.props.optional === true;
  /** Nothing more is to be entered, so the focus may move on. */
  isFinished = false;
  fieldRect = { left: 0, top: 0, width: 0, height: 0 };

  protected readonly area = createRef<View>();

  /** What the field answers beyond the usual, by the beginnings of the names. */
  protected answers(): Record<string, AppFunction> {
    return {};
  }

  protected getValue(): unknown {
    return this.value;
  }

  protected reset(_editable?: unknown): void {
    this.isValid = this.props.optional === true;
    this.value = undefined;
  }

  didMount = (): (() => void) => this.joinForm();

  protected joinForm(): () => void {
    return answerForField(this.props.parent, this.props.fieldKey, {
      IsValid: () => this.isValid,
      GetValue: () => this.getValue(),
      ResetInput: (editable: unknown) => this.reset(editable),
      ...this.answers(),
    });
  }

  protected report(): void {
    askForm('ValidateInput', this.props.parent, { target: this });
  }

  /** What the script says about the looks of a part. */
  protected lookOf(part: 'style' | 'titleStyle' | 'borderStyle' | 'textStyle'): StyleProp<any> {
    return (this.props as AnyRecord)[part];
  }

  /** Merged, because in a list of styles the browser passes over what a script sets back to nothing. */
  protected areaStyle(): ViewStyle {
    return { flex: 1, paddingBottom: 12, ...StyleSheet.flatten(this.lookOf('style')) };
  }

  /** For fields with an area that can be pressed. */
  protected areaAnswers(focus: () => void): Record<string, AppFunction> {
    return { SetFocus: focus, GetFieldRect: () => this.fieldRect, GetFieldRef: () => this.area.current };
  }

  protected measureArea = (): void => {
    this.area.current?.measureInWindow((left, top, width, height) => {
      this.fieldRect = { left, top, width, height };
    });
  };
}
