import { Keyboard, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { askForm } from '../protocol';
import type { WheelSelector } from '../wheelRules';
import { renderMenu } from './optionLists';
import { PressField, type PressProps } from './PressField';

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

export interface ChoiceProps extends PressProps {
  valueSelector?: ValueSelector;
}

/** A field whose script says what a press opens. */
export abstract class ChoiceField<P extends ChoiceProps = ChoiceProps> extends PressField<P> {
  value: unknown = this.props.initialValue ?? '';

  protected get choices(): unknown {
    return this.props.valueSelector;
  }

  protected textOf(shown: unknown): unknown {
    return isRecord(shown) ? shown.textKey : shown;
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

  /** The next field may open a sheet of its own, so the form hears of the choice when this one has gone. */
  protected openSheet(draw: (close: () => void) => ReactNode, modal: boolean): void {
    Keyboard.dismiss();
    const close: () => void = ShowActionSheet({ modal, child: draw(() => close()), onClosed: () => this.report() });
  }

  protected openMenu({ title, options }: ValueSelector): void {
    const draw = (close: () => void) =>
      renderMenu(isValidString(title) ? title : undefined, options, (option: Option) => {
        this.chooseOption(option);
        close();
      });
    this.openSheet(draw, true);
  }
}
