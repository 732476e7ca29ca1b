import type { ReactNode } from 'react';
import { Animated, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { GetAppInstance } from '../../../OvRNLibrary/src/common/overlays/appInstance';
import { whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { HideTooltip, ShowTooltip, UsingTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { withinTime } from '../../foundation/timing';
import {
  isRecord,
  isValidFunction,
  isValidObject,
  isValidString,
  Sprintf,
  type AnyRecord,
} from '../../foundation/values';
import { ConvertScriptStyle } from '../../script/engine/scripts';
import { GetFieldTextStyle } from '../fieldStyles';
import { askForm } from '../protocol';
import { entriesOf, indexOfId, type Selector } from '../selector';
import { DropdownList } from './DropdownList';
import { DROPDOWN } from './optionLists';
import { PressField, type PressProps } from './PressField';

export interface DropdownProps extends PressProps {
  selector?: Selector;
  /** Wins over the selector's choice. */
  initialIndex?: number;
  /** The field of an entry that is its text. */
  valueTextKey?: string;
  /** A text made of several of its fields, and what the list draws beside it. */
  valueText?: { format?: string; keys?: string[]; child?: { style?: unknown; scripts?: unknown } };
  itemHeight?: number;
  dropdownStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  highlightStyle?: { buttonStyle?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle> };
  /** Gives the entries anew each time the list opens. */
  getOptionDatas?: () => unknown;
  /** Without an argument when the list closes with nothing chosen. */
  onOptionSelected?: (choice?: { data: AnyRecord; index: number }) => void;
}

/** The list that was there before opens when a new one takes longer. */
const LONGEST_LOAD = 15_000;

const ARROW_INSET = ScaleSize(12);
const ARROW_SIZE = ScaleSize(18);

/** Chooses one record out of a list that drops down below the field. */
export class DropdownMenuField extends PressField<DropdownProps> {
  static componentName = 'DropdownMenuField';

  private entries = entriesOf(this.props.selector);
  private selectedIndex = Math.max(
    0,
    this.props.initialIndex ?? indexOfId(this.entries, this.props.selector?.selected_id),
  );
  value = this.props.initialValue ?? this.entries[this.selectedIndex];
  isValid = isValidObject(this.value) || this.props.initialValid === true || this.props.optional === true;

  /** 1 while the layer of the tooltips shows this field's list, and not a tooltip of another control. */
  private readonly isMine = new Animated.Value(0);

  protected get choices(): unknown {
    return this.props.selector;
  }

  /** It grows with the screen, like the form around it. */
  protected lookOf(part: 'style' | 'titleStyle' | 'borderStyle' | 'textStyle'): AnyRecord {
    return ConvertScriptStyle({ style: this.props[part] });
  }

  protected textOf(entry: unknown): unknown {
    if (!isRecord(entry)) return undefined;
    const { valueText, valueTextKey } = this.props;
    if (valueText) return Sprintf(valueText.format, ...(valueText.keys ?? []).map((key) => entry[key]));
    return isValidString(valueTextKey) ? entry[valueTextKey] : undefined;
  }

  private async load(): Promise<void> {
    const { getOptionDatas } = this.props;
    if (!isValidFunction(getOptionDatas)) return;
    // Not that of the lit entry: the chosen one may have been missing in the last list.
    const chosen: unknown = isRecord(this.value) ? this.value.id : undefined;
    const answer = await whileBusy(() => withinTime(Promise.resolve().then(getOptionDatas), LONGEST_LOAD, undefined));
    if (Array.isArray(answer)) this.entries = answer.filter(isRecord);
    this.selectedIndex = Math.max(0, indexOfId(this.entries, chosen));
  }

  protected open = async (): Promise<void> => {
    const { parent, fieldKey, onOptionSelected } = this.props;
    await this.load();
    // The rider may have left meanwhile.
    if (!this.isMounted()) return;
    askForm('OnFocusForKey', parent, fieldKey);
    this.isMine.setValue(1);
    ShowTooltip({
      ...DROPDOWN,
      key: fieldKey,
      onClose: () => {
        this.isMine.setValue(0);
        ExcuteFunction(onOptionSelected);
      },
      child: this.drawList(),
    });
  };

  private select = (entry: AnyRecord, index: number): void => {
    this.choose(entry, entry);
    this.selectedIndex = index;
    ExcuteFunction(this.props.onOptionSelected, { data: entry, index });
    HideTooltip();
    this.isMine.setValue(0);
    this.report();
  };

  private drawList(): ReactNode {
    const { dropdownStyle, highlightStyle, itemHeight = 44, itemStyle, valueText } = this.props;
    return (
      <DropdownList
        entries={this.entries}
        selectedIndex={this.selectedIndex}
        textOf={(entry) => (valueText ? this.textOf(entry) : entry.title)}
        child={valueText?.child}
        width={this.fieldRect.width || '100%'}
        itemHeight={ScaleSize(itemHeight)}
        style={dropdownStyle}
        itemStyle={ConvertScriptStyle({ style: itemStyle })}
        textStyle={[GetFieldTextStyle(this), { color: APP_COLOR.appText }, this.lookOf('textStyle')]}
        highlightStyle={highlightStyle}
        onSelect={this.select}
      />
    );
  }

  /** Points up while the list is there. */
  private drawArrow(): ReactNode {
    const shown = GetAppInstance()?.tooltipAnimatedValue;
    const rotateX =
      shown &&
      Animated.multiply(shown, this.isMine).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
    return (
      <Animated.View style={{ position: 'absolute', right: ARROW_INSET, transform: rotateX ? [{ rotateX }] : [] }}>
        {RenderVectorIcon({
          vectorIconNames: { customIconName: 'arrow_spread' },
          iconSize: ARROW_SIZE,
          iconStyle: { color: APP_COLOR.KIVOTER.GREY[600] },
        })}
      </Animated.View>
    );
  }

  render(): ReactNode {
    const { fieldKey, fieldTitle, highlightStyle } = this.props;
    return this.drawArea(
      <>
        {isValidString(fieldTitle) && this.drawTitle()}
        {UsingTooltip({
          tooltip: { key: fieldKey },
          render: () =>
            this.drawBox(this.drawArrow(), { fontScaling: false, style: [highlightStyle?.textStyle, styles.text] }),
        })}
      </>,
    );
  }
}

// A long name ends before the arrow.
const styles = StyleSheet.create({ text: { marginRight: ARROW_INSET + ARROW_SIZE + ScaleSize(6) } });
