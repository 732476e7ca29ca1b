/*
 * Draws the rows of an opened dropdown and hands the pressed one back to its owner. The owner
 * passes in the entries, the chosen index and the callbacks, so the list keeps no choice of its
 * own. Once laid out, it scrolls far enough for the chosen row to be in sight, using the same
 * scroll function that it registers as ScrollToPosition while it is mounted.
 */
import { createRef, Fragment, type ReactNode } from 'react';
import {
  ScrollView,
  StyleSheet,
  type DimensionValue,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton, type ButtonStyles } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { SoftShadow } from '../../../OvRNLibrary/src/common/style/SoftShadow';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isRecord, type AnyRecord } from '../../foundation/values';
import { ConvertScriptStyle } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';

interface DropdownListProps {
  entries: AnyRecord[];
  selectedIndex: number;
  textOf: (entry: AnyRecord) => unknown;
  /** Script nodes beside the text, bound to the entry. */
  child?: { style?: unknown; scripts?: unknown };
  width: DimensionValue;
  /**
   * Needs to be the height a row really has on screen: the list's greatest height and the first
   * scroll position are both worked out from it.
   */
  itemHeight: number;
  style?: StyleProp<ViewStyle>;
  itemStyle?: ViewStyle;
  textStyle?: StyleProp<TextStyle>;
  highlightStyle?: ButtonStyles;
  onSelect: (entry: AnyRecord, index: number) => void;
}

/**
 * With rows of 44 the list grows to 198 at most, so the fifth row shows by half. A maxHeight in
 * the style prop comes later and wins.
 */
const VISIBLE_ITEMS = 4.5;

/** Among its like a smaller text would look like another kind of entry. */
const FIXED_SIZE = { fontScaling: false, adjustsFontSizeToFit: false, setReference: undefined, onLayout: undefined };

/** The entries of a dropdown field, opened with the chosen one in sight. */
export class DropdownList extends SafeMountComponent<DropdownListProps> {
  static componentName = 'DropdownList';

  private readonly list = createRef<ScrollView>();

  didMount = (): (() => void) => registerWhileMounted('ScrollToPosition', this.scroll);

  /**
   * Does nothing while there is no ScrollView. A call without an argument is allowed too, since
   * both levels have defaults.
   */
  private scroll = ({ value, animated = true }: { value?: number; animated?: boolean } = {}): void =>
    this.list.current?.scrollTo({ y: value, animated });

  private showSelected = ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    const { selectedIndex, itemHeight } = this.props;
    // The bottom edge of the chosen row less the visible height. With rows of 44 in a list 198
    // high, index 6 gives 308 - 198 = 110, which puts that row at the lower edge. Index 3 gives
    // 176 - 198 = -22: it is in sight already, so nothing moves.
    const value = (selectedIndex + 1) * itemHeight - layout.height;
    if (value > 0) this.scroll({ value, animated: false });
  };

  render(): ReactNode {
    const { entries, itemHeight, style, width } = this.props;
    return (
      <SoftShadow distance={8} startColor="#00000026" style={{ width, borderRadius: 12 }}>
        <ScrollView
          ref={this.list}
          onLayout={this.showSelected}
          style={[styles.list, { maxHeight: VISIBLE_ITEMS * itemHeight }, style]}
        >
          {entries.map((entry, index) => this.drawEntry(entry, index))}
        </ScrollView>
      </SoftShadow>
    );
  }

  private drawEntry(entry: AnyRecord, index: number): ReactNode {
    const { child, highlightStyle, itemHeight, itemStyle, onSelect, selectedIndex, textOf, textStyle } = this.props;
    // Made from the position, so entries that lack an id or share one still get different keys.
    const key = `OptionItem_${index}`;
    return (
      <Fragment key={key}>
        {ShowColorButton({
          key,
          text: textOf(entry) as string,
          textStyle,
          textProps: FIXED_SIZE,
          activeOpacity: 1,
          initialHighlight: index === selectedIndex,
          highlightStyle,
          viewStyle: { width: '100%', height: itemHeight },
          buttonStyle: [styles.entry, itemStyle],
          child: isRecord(child) && (
            <DynamicComponentView
              scripts={child.scripts}
              datas={entry}
              style={ConvertScriptStyle({ style: child.style })}
            />
          ),
          onButtonPress: () => onSelect(entry, index),
        })}
      </Fragment>
    );
  }
}

/**
 * Shared by the frame of the list and the lines between its rows.
 */
const BORDER = APP_COLOR.KIVOTER.GREY[500];

const styles = StyleSheet.create({
  list: {
    width: '100%',
    backgroundColor: '#FFFFFF',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: BORDER,
    overflow: 'hidden',
  },
  entry: {
    borderRadius: 0,
    justifyContent: 'flex-start',
    paddingRight: 12,
    borderBottomWidth: 1,
    borderBottomColor: BORDER,
  },
});
