/*
 * Draws the head of a vehicle card: the charge with its bars, the model name and number, an
 * optional child, and below them the distance the charge allows. The vehicle is fixed when the
 * component is built, while the charge can change through SetCurrentBattery. Render settles on one
 * battery figure and uses it for both the gauge and the distance, so the two agree. Children
 * described by scripts get this same vehicle through propsOfChild.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isExistKey, Sprintf, type AnyRecord } from '../../foundation/values';
import { AvailableDistanceForBattery, GetBatteryLevel } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { GetLocationItemInfo, numberOf } from '../rules/locationItem';
import type { LocationItem } from '../types';

const { GREY } = APP_COLOR.KIVOTER;
/**
 * The charge shown when neither a command nor the vehicle record gives one.
 */
const FULL = 100;
/**
 * Positions of the bars from left to right, each compared with the level.
 */
const BARS = [0, 1, 2, 3];

/** The charge as a number over four bars. */
function BatteryGauge({ battery, size }: { battery: number; size: number }) {
  // A bar is coloured while level is greater than its position: level 2 fills bars 0 and 1 and
  // leaves 2 and 3 grey.
  const { level, color } = GetBatteryLevel(battery);
  // The bars follow from the size of the text. A size of 36 gives 72 - 12 - 8 - 7.2 = 44.8, a
  // quarter of that is 11.2, and rounding down makes each bar 11 wide. With the three gaps of 2
  // the row is 50 wide.
  const width = Math.floor((2 * size - size / 3 - 8 - size / 5) / BARS.length);
  const height = size / 6;
  const fontSize = 0.67 * size;
  const percent = `${battery}[@S=${(0.75 * fontSize).toFixed(1)}~%]`;
  return (
    <View>
      <StyledText
        aria-label={`${APP_TEXT('PICTURE', 'BATTERY')} ${battery}%`}
        style={[styles.percent, { fontSize, lineHeight: size }]}
      >
        {percent}
      </StyledText>
      <View style={styles.bars}>
        {BARS.map((bar) => (
          <View
            key={bar}
            style={[
              { width, height, backgroundColor: level > bar ? color : GREY[400] },
              bar === 0 && { borderTopLeftRadius: height / 2, borderBottomLeftRadius: height / 2 },
              bar === BARS.length - 1 && { borderTopRightRadius: height / 2, borderBottomRightRadius: height / 2 },
            ]}
          />
        ))}
      </View>
    </View>
  );
}

export interface LocationItemTitleProps {
  locationItem?: LocationItem;
  /**
   * Given before scaling; render passes it through ScaleSize.
   */
  batterySize?: number;
  showAvailableDistance?: boolean;
  child?: ReactNode;
  /** Drawn beside the name. */
  childScripts?: unknown[];
  style?: StyleProp<ViewStyle>;
}

/** Which vehicle it is and how far it goes. */
export class LocationItemTitle extends SafeMountComponent<LocationItemTitleProps, { battery?: number }> {
  static componentName = 'LocationItemTitle';

  state: { battery?: number } = {};
  /** Another vehicle gets another title. */
  private readonly item = this.props.locationItem;

  commands() {
    // Where numberOf yields undefined, the state is emptied and render goes back to the charge in
    // the vehicle record.
    return { SetCurrentBattery: (battery: unknown) => this.setState({ battery: numberOf(battery) }) };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  /**
   * Scripts cannot hold the vehicle object themselves, so a locationItem key in their props acts
   * as a request for it. The props are copied, not changed, and those without the key pass through
   * as they are.
   */
  private propsOfChild = ({ props }: { props: AnyRecord }): AnyRecord =>
    isExistKey(props, 'locationItem') ? { ...props, locationItem: this.item } : props;

  render(): ReactNode {
    const { batterySize = 36, showAvailableDistance = true, child, childScripts, style } = this.props;
    // The latest command comes first, then the record, then FULL. With ?? a charge of 0 is kept;
    // with || an empty battery would show as 100.
    const battery = this.state.battery ?? numberOf(this.item?.battery) ?? FULL;
    // Here || is meant to catch an empty model name as well as an absent one.
    const name = GetLocationItemInfo(this.item)?.modelName || APP_TEXT('RIDING', 'TITLE', 'VEHICLE_NAME');
    const range = APP_TEXT('RIDING', 'VEHICLE_CARD', 'AVAIABLE_DISTANCE');
    return (
      <View style={[styles.title, style]}>
        <View style={styles.row}>
          <BatteryGauge battery={battery} size={ScaleSize(batterySize)} />
          <View style={styles.names}>
            <StyledText numberOfLines={1} style={[styles.name, { fontSize: ScaleSize(13) }]}>
              {name}
            </StyledText>
            <StyledText style={[styles.number, { fontSize: ScaleSize(15) }]}>{this.item?.scooter_number}</StyledText>
          </View>
          {child}
          {childScripts && (
            <DynamicComponentView
              scripts={childScripts}
              defaultKey="ItemCard_ChildScripts"
              getFunctionPropsForKey={this.propsOfChild}
            />
          )}
        </View>
        {showAvailableDistance && (
          <StyledText style={[styles.range, { fontSize: ScaleSize(13) }]}>
            {Sprintf(range, AvailableDistanceForBattery(battery))}
          </StyledText>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  percent: { ...systemWeights.bold, color: GREY[1100] },
  bars: { flexDirection: 'row', gap: 2 },
  names: { flexShrink: 1, marginLeft: 12 },
  name: { ...systemWeights.medium, color: GREY[900] },
  number: { ...systemWeights.bold, color: GREY[1100], marginTop: 2 },
  range: { ...systemWeights.medium, color: GREY[1000], marginTop: 10 },
});
