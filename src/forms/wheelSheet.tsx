import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { SoftShadow } from '../../OvRNLibrary/src/common/style/SoftShadow';
import { ShowIPhoneXBottomBar } from '../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { ExcuteAppFunction, registerWhileMounted } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { absoluteFillObject, ScaleSize, systemWeights } from '../foundation/looks/styles';
import { isRecord, isValidArray, isValidString } from '../foundation/values';
import { GetSubmitButtonStyle } from '../script/view/controls';
import { WHEEL_PICKER_HEIGHT, WheelPicker } from './WheelPicker';
import { labelsOf, turned, valueOf, type WheelSelector } from './wheelRules';

/** One row for each wheel. There is one sheet of wheels at a time. */
let wheelSelectedIndexes: number[] = [];

/** Sets all wheels to their beginning and gives the value that they make up there. */
export function InitWheelSelector(valueSelector: WheelSelector): string {
  wheelSelectedIndexes = (valueSelector.options ?? []).map(() => 0);
  return valueOf(valueSelector, wheelSelectedIndexes);
}

export function RenderSelectorTitle({ title, titleStyle }: { title?: string; titleStyle?: StyleProp<TextStyle> }) {
  if (!isValidString(title)) return null;
  return (
    <View style={styles.titleRow}>
      <StyledText role="heading" style={[styles.title, titleStyle]}>
        {title}
      </StyledText>
    </View>
  );
}

interface SelectorWheelProps {
  valueSelector: WheelSelector;
  level: number;
  onSelectWheelItem: (change: { value: string }) => void;
}

const UPDATE = 'UpdateWheelItems_';

class SelectorWheel extends SafeMountComponent<SelectorWheelProps> {
  static componentName = 'SelectorWheel';

  didMount = (): (() => void) => registerWhileMounted(`${UPDATE}${this.props.level}`, () => this.forceUpdate());

  private turn = (index: number): void => {
    const { valueSelector, level, onSelectWheelItem } = this.props;
    wheelSelectedIndexes = turned(wheelSelectedIndexes, level, index);
    for (let other = level; other < wheelSelectedIndexes.length; other++) ExcuteAppFunction(`${UPDATE}${other}`);
    onSelectWheelItem({ value: valueOf(valueSelector, wheelSelectedIndexes) });
  };

  render(): ReactNode {
    const { valueSelector, level } = this.props;
    const labels = labelsOf(valueSelector, level, wheelSelectedIndexes);
    if (!isValidArray(labels)) return null;
    return <WheelPicker labels={labels} selected={wheelSelectedIndexes[level]} onTurn={this.turn} />;
  }
}

export const RenderSelectorWheel = (props: SelectorWheelProps): ReactNode => (
  <SelectorWheel key={props.level} {...props} />
);

interface ItemBoxOptions {
  key?: string | number;
  style?: StyleProp<ViewStyle>;
  selected?: boolean;
  absolute?: boolean;
  iconColor?: string;
  selectedBackgroundColor?: string;
  selectedBorderColor?: string;
}

export function RenderSelectedItemBox({
  key,
  style,
  selected = true,
  absolute = true,
  iconColor = '#000000FF',
  selectedBackgroundColor = '#00000011',
  selectedBorderColor = '#00000033',
}: ItemBoxOptions): ReactNode {
  const colors = { backgroundColor: selectedBackgroundColor, borderColor: selectedBorderColor };
  return (
    <View key={key} style={[absolute && absoluteFillObject, styles.box, { paddingLeft: ScaleSize(8) }, colors, style]}>
      {selected &&
        RenderVectorIcon({
          vectorIconNames: { customIconName: 'check' },
          iconSize: 24,
          iconStyle: { color: iconColor },
        })}
    </View>
  );
}

/** Marks the row in the middle of every wheel. */
export function RenderSelectorIndicator({ options = [] }: Pick<WheelSelector, 'options'>): ReactNode {
  const marginHorizontal = ScaleSize(8);
  return (
    <View style={styles.indicator}>
      <View style={[styles.middle, Platform.OS === 'ios' && { marginTop: ScaleSize(7) }]}>
        {options.map((_, level) =>
          RenderSelectedItemBox({
            key: level,
            absolute: false,
            iconColor: APP_COLOR.KIVOTER.BLACK,
            style: { flexGrow: 1, marginHorizontal },
          }),
        )}
      </View>
    </View>
  );
}

export function RenderSelectorButton({
  button,
  onButtonPress,
}: Pick<WheelSelector, 'button'> & { onButtonPress: () => void }): ReactNode {
  if (!isRecord(button)) return null;
  return ShowColorButton({
    ...GetSubmitButtonStyle(),
    text: button.title,
    buttonStyle: { borderRadius: 0 },
    viewStyle: { flexGrow: 0 },
    onButtonPress,
  });
}

interface WheelSheetOptions {
  valueSelector: WheelSelector;
  onSelectWheelItem: SelectorWheelProps['onSelectWheelItem'];
  close: () => void;
}

/** What slides in for a field with wheels. */
export const renderWheelSheet = ({ valueSelector, onSelectWheelItem, close }: WheelSheetOptions): ReactNode => (
  <>
    <SoftShadow distance={3} startColor="#00000040" style={styles.sheet}>
      {RenderSelectorTitle(valueSelector)}
      <View style={styles.wheels}>
        {valueSelector.options?.map((_, level) => RenderSelectorWheel({ valueSelector, level, onSelectWheelItem }))}
        {RenderSelectorIndicator(valueSelector)}
      </View>
      {RenderSelectorButton({ button: valueSelector.button, onButtonPress: close })}
    </SoftShadow>
    {ShowIPhoneXBottomBar()}
  </>
);

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16, backgroundColor: '#FFFFFF' },
  title: { width: '100%', fontSize: 18, paddingLeft: 16, ...systemWeights.semibold },
  box: { justifyContent: 'center', borderWidth: 1, borderRadius: 4 },
  indicator: { ...absoluteFillObject, justifyContent: 'center', pointerEvents: 'none' },
  middle: { height: 46, flexDirection: 'row' },
  sheet: {
    alignSelf: 'stretch',
    overflow: 'hidden',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: '#FFFFFF',
  },
  wheels: { height: WHEEL_PICKER_HEIGHT, flexDirection: 'row', backgroundColor: '#FFFFFF' },
});
