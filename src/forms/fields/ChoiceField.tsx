import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { AppFunction } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { GetFieldBorderStyle, GetFieldTextStyle, GetFieldTitleStyle } from '../fieldStyles';
import { askForm } from '../protocol';
import type { WheelSelector } from '../wheelRules';
import { FormField, type FieldProps } from './FormField';
import { renderMenu } from './optionLists';

export interface Option {
  id?: number;
  title?: string;
  /** What the field then holds; the title when there is none. */
  value?: unknown;
  /** Shown while the option itself is the value, before anything is chosen. */
  textKey?: string;
}

/** What a press opens. */
export type ValueSelector = Omit<WheelSelector, 'options'> & {
  type?: string;
  options?: any[];
  selected_id?: number;
  appFunction?: AnyRecord;
  navigateAction?: AnyRecord;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export interface ChoiceProps extends FieldProps {
  placeholder?: string;
  initialValue?: unknown;
  valueSelector?: ValueSelector;
  borderStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface Shown {
  /** In place of the value, which is often a code. */
  text?: unknown;
}

/** A field whose value is chosen in something that a press opens. */
export abstract class ChoiceField<P extends ChoiceProps = ChoiceProps> extends FormField<P, Shown> {
  state: Shown = {};
  value: unknown = this.props.initialValue ?? '';

  protected answers(): Record<string, AppFunction> {
    return {
      ...this.areaAnswers(this.open),
      UpdateText: (text: unknown) => this.show(isValidString(text) ? text : undefined),
    };
  }

  protected show(text?: unknown): void {
    this.setState({ text });
  }

  protected reset(): void {
    super.reset();
    this.show();
  }

  protected choose(value: unknown, text: unknown): void {
    this.isValid = true;
    this.isFinished = true;
    this.value = value;
    this.show(text);
  }

  protected chooseOption({ title, value }: Option): void {
    this.choose(value === undefined || value === null || value === '' ? title : value, title);
  }

  protected abstract openSelector(selector: ValueSelector): void;

  protected open = (): void => {
    const { parent, fieldKey, valueSelector } = this.props;
    askForm('OnFocusForKey', parent, fieldKey);
    if (isRecord(valueSelector)) this.openSelector(valueSelector);
  };

  private get opens(): boolean {
    const { editable = true, fieldKey, valueSelector } = this.props;
    return editable && isRecord(valueSelector) && isValidString(fieldKey);
  }

  /** The next field may open a sheet of its own, so the form hears of the choice when this one has gone. */
  protected openSheet(draw: (close: () => void) => ReactNode, modal: boolean): void {
    Keyboard.dismiss();
    const close: () => void = ShowActionSheet({ modal, child: draw(() => close()), onClosed: () => this.report() });
  }

  protected openMenu({ title, options }: ValueSelector): void {
    const draw = (close: () => void) =>
      renderMenu(title, options, (option: Option) => {
        this.chooseOption(option);
        close();
      });
    this.openSheet(draw, true);
  }

  protected drawArea(children: ReactNode): ReactNode {
    return (
      <Pressable
        ref={this.area}
        role={this.opens ? 'button' : undefined}
        disabled={!this.opens}
        onPress={() => ButtonPress(this.open)}
        onLayout={this.measureArea}
        style={this.areaStyle()}
      >
        {children}
      </Pressable>
    );
  }

  protected drawTitle(): ReactNode {
    const { fieldTitle, titleStyle } = this.props;
    return <StyledText style={[GetFieldTitleStyle(this), titleStyle]}>{fieldTitle}</StyledText>;
  }

  protected drawBox(child?: ReactNode): ReactNode {
    const { borderStyle, placeholder, textStyle } = this.props;
    const shown = this.state.text ?? this.value;
    const text: unknown = isRecord(shown) ? shown.textKey : shown;
    const isEmpty = !isValidString(text);
    const color = isEmpty ? APP_COLOR.appPlaceholderText : APP_COLOR.appText;
    return (
      <View style={{ alignSelf: 'stretch', ...GetFieldBorderStyle(this), ...StyleSheet.flatten(borderStyle) }}>
        <StyledText numberOfLines={1} style={[styles.text, GetFieldTextStyle(this), { color }, textStyle]}>
          {isEmpty ? placeholder : text}
        </StyledText>
        {child}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  text: { flexShrink: 1 },
});
