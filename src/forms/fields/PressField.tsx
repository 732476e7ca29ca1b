import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { StyledText, type StyledTextProps } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { AppFunction } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isRecord, isValidString } from '../../foundation/values';
import { GetFieldBorderStyle, GetFieldTextStyle, GetFieldTitleStyle } from '../fieldStyles';
import { FormField, type FieldProps } from './FormField';

export interface PressProps extends FieldProps {
  placeholder?: string;
  initialValue?: unknown;
  borderStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface Shown {
  /** In place of the value, which is often a code. */
  shown?: unknown;
}

/** A field that shows its value in a box and offers others when it is pressed. */
export abstract class PressField<P extends PressProps> extends FormField<P, Shown> {
  state: Shown = {};

  /** What there is to choose from; a field without it takes no presses. */
  protected abstract readonly choices: unknown;
  protected abstract open: () => unknown;
  protected abstract textOf(shown: unknown): unknown;

  protected answers(): Record<string, AppFunction> {
    return { ...this.areaAnswers(() => void this.open()), UpdateText: (shown: unknown) => this.show(shown) };
  }

  protected show(shown?: unknown): void {
    this.setState({ shown });
  }

  protected reset(): void {
    super.reset();
    this.show();
  }

  protected choose(value: unknown, shown: unknown): void {
    this.isValid = true;
    this.isFinished = true;
    this.value = value;
    this.show(shown);
  }

  protected drawArea(children: ReactNode): ReactNode {
    const { editable = true, fieldKey } = this.props;
    const opens = editable && isRecord(this.choices) && isValidString(fieldKey);
    return (
      <Pressable
        ref={this.area}
        role={opens ? 'button' : undefined}
        disabled={!opens}
        onPress={() => ButtonPress(this.open)}
        onLayout={this.measureArea}
        style={this.areaStyle()}
      >
        {children}
      </Pressable>
    );
  }

  protected drawTitle(): ReactNode {
    const { fieldTitle } = this.props;
    return <StyledText style={[GetFieldTitleStyle(this), this.lookOf('titleStyle')]}>{fieldTitle}</StyledText>;
  }

  protected drawBox(child?: ReactNode, textProps?: StyledTextProps): ReactNode {
    const { placeholder } = this.props;
    const text = this.textOf(this.state.shown ?? this.value);
    const isEmpty = !isValidString(text);
    const color = isEmpty ? APP_COLOR.appPlaceholderText : APP_COLOR.appText;
    const border = { ...GetFieldBorderStyle(this), ...StyleSheet.flatten(this.lookOf('borderStyle')) };
    const looks = [GetFieldTextStyle(this), { color }, this.lookOf('textStyle'), textProps?.style as TextStyle];
    return (
      <View style={{ alignSelf: 'stretch', ...border }}>
        <StyledText numberOfLines={1} {...textProps} style={[{ flexShrink: 1 }, ...looks]}>
          {isEmpty ? placeholder : text}
        </StyledText>
        {child}
      </View>
    );
  }
}
