import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Item } from '../../api/answers';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { whenScrolled, whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { receiptShown } from '../../foundation/rideStore';
import { isValidNumber, recordsOf } from '../../foundation/values';
import { FromToDateString, FromToTimeString, GetRidingDistanceText } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { GoMain } from '../../navigation/registry';
import { GetScript } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { RenderMyLevel } from '../../script/view/myLevel';
import { VehicleSerialS } from '../../script/view/vehicleSerial';
import { stopCelebration, takePoints } from './celebration';
import type { PastRide } from './types';

type Props = {
  order?: PastRide;
  showHomeButton?: boolean;
  /** The rider's level before this ride. */
  level?: string;
  navigation?: Navigation;
};

const RECEIPT_FIRST = 1000;
/** Browsers tell sizes in parts of a point. */
const ROUNDING = 1;

const item = (name: string) => APP_TEXT('RIDING', 'ITEM', name);

function row(name: string, value: ReactNode, style = {}): ReactNode {
  const size = { fontSize: ScaleSize(14) };
  return (
    <View key={name} style={[styles.row, { minHeight: ScaleSize(29) }]}>
      <StyledText style={[styles.name, size, style]}>{name}</StyledText>
      {typeof value === 'string' ? <StyledText style={[styles.value, size, style]}>{value}</StyledText> : value}
    </View>
  );
}

const detail = ({ title = '', amount, sub_details: parts }: Partial<Item>, index: number): ReactNode => (
  // The lines of a bill are their places.
  <View key={index}>
    {row(title, amount?.display_value ?? '')}
    {recordsOf<Partial<Item>>(parts).map((part, place) => (
      <View key={place} style={styles.part}>
        <StyledText style={[styles.partText, styles.partTitle, { fontSize: ScaleSize(13) }]}>
          {`└ ${part.title ?? ''}`}
        </StyledText>
        <StyledText style={[styles.partText, { fontSize: ScaleSize(13) }]}>
          {part.amount?.display_value ?? ''}
        </StyledText>
      </View>
    ))}
  </View>
);

const details = (list: unknown): ReactNode => recordsOf<Partial<Item>>(list).map(detail);

const header = (name: string): ReactNode => (
  <View style={styles.header}>
    <StyledText style={[styles.headerText, { fontSize: ScaleSize(15) }]}>{item(name)}</StyledText>
  </View>
);

/** The receipt of a ride: what was ridden, and what it cost. */
export class RidingItemView extends SafeMountComponent<Props, { isTotalBelow: boolean }> {
  static componentName = 'RidingItemView';

  state = { isTotalBelow: false };
  private readonly place = { payments: 0, total: 0, seen: 0 };

  didMount = (): (() => void) | void => {
    const { order, showHomeButton, level } = this.props;
    if (!showHomeButton) return undefined;
    // Whoever has gone home by then has new points there, too.
    setTimeout(takePoints, RECEIPT_FIRST, order?.membership, level, () => this.forceUpdate());
    const left = receiptShown();
    return () => {
      left();
      stopCelebration();
    };
  };

  /** After a ride there is nothing behind the receipt but the camera that took its photo. */
  onBackPress = (): boolean => {
    if (this.props.showHomeButton) GoMain();
    return this.props.showHomeButton === true;
  };

  private placed(change: Partial<typeof this.place>): void {
    const { payments, total, seen } = Object.assign(this.place, change);
    if (total === 0 || seen === 0) return;
    const isTotalBelow = payments + total > seen + ROUNDING;
    this.setState((now) => (now.isTotalBelow === isTotalBelow ? null : { isTotalBelow }));
  }

  readonly scrollProps = whenScrolled(({ bottom }) => this.placed({ seen: bottom }));
  private readonly placePayments = whenSized(({ y }) => this.placed({ payments: y }));
  private readonly placeTotal = whenSized(({ y, height }) => this.placed({ total: y + height }));

  private renderTotal(): ReactNode {
    const large = { fontSize: ScaleSize(20), ...systemWeights.bold };
    return row(item('PAY_FEE'), this.props.order?.total_pay_amount?.display_value ?? '', large);
  }

  private renderHomeButton(): ReactNode {
    const scripts = GetScript('RidingItemViewButtons');
    return (
      <View style={[styles.foot, { paddingBottom: Math.max(GetIPhoneXBottomSpace(), 12) }]}>
        {Object.keys(scripts).length > 0 ? (
          <DynamicComponentView scripts={scripts} navigation={this.props.navigation} />
        ) : (
          ShowColorButton({
            text: item('GOTO_HOME'),
            buttonColor: APP_COLOR.appNewGreen,
            buttonHeight: 56,
            textStyle: { color: APP_COLOR.appWhite, ...systemWeights.bold },
            onButtonPress: () => GoMain(),
          })
        )}
      </View>
    );
  }

  render(): ReactNode {
    const { order = {}, showHomeButton = false } = this.props;
    const { start_time, end_time, riding_distance: distance, total_riding_pause_seconds: paused } = order;
    const minutes = APP_TEXT('APP_COMMON', 'DATE', 'MIN');
    return (
      <View style={styles.page}>
        <View style={styles.bill}>
          <ScrollView {...this.scrollProps}>
            {RenderMyLevel(styles.level)}
            <View style={styles.area}>
              {header('RIDING_ITEM')}
              {row(item('VEHICLE_ID'), order.scooter_number ? VehicleSerialS(order.scooter_number) : '')}
              {row(item('START_DATE'), FromToDateString(start_time, end_time))}
              {row(item('START_TIME'), FromToTimeString(start_time, end_time))}
              {isValidNumber(paused) && paused > 0 && row(item('PAUSED_TIME'), `${Math.ceil(paused / 60)} ${minutes}`)}
              {isValidNumber(distance) && distance > 0 && row(item('RIDING_DISTANCE'), GetRidingDistanceText(distance))}
              {details(order.order_details)}
            </View>
            <View style={styles.area} onLayout={this.placePayments}>
              {header('RIDING_PAY_INFO')}
              <View style={styles.total} onLayout={this.placeTotal}>
                {this.renderTotal()}
              </View>
              {details(order.pay_details)}
              <View style={styles.end} />
            </View>
          </ScrollView>
          {this.state.isTotalBelow && (
            <View aria-hidden style={[styles.total, styles.held]}>
              {this.renderTotal()}
            </View>
          )}
        </View>
        {showHomeButton && this.renderHomeButton()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appWhite },
  bill: { flex: 1 },
  // Its own padding is a little wider than the margin of the areas.
  level: { marginHorizontal: -4 },
  area: { margin: 16, marginBottom: 0 },
  header: {
    backgroundColor: APP_COLOR.appLGBackground,
    paddingHorizontal: 12,
    paddingVertical: 8,
    marginBottom: 6,
    borderRadius: 4,
  },
  headerText: systemWeights.bold,
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, paddingHorizontal: 12 },
  name: { ...systemWeights.bold, flexShrink: 1 },
  value: { textAlign: 'right', flexShrink: 1 },
  total: { borderBottomWidth: 1, borderBottomColor: APP_COLOR.appText, paddingBottom: 8, marginBottom: 8 },
  /** On a low screen the total waits at the lower edge until the rider has scrolled to its place. */
  held: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 0,
    marginBottom: 0,
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: '#EEEEEE',
    backgroundColor: APP_COLOR.appWhite,
    pointerEvents: 'none',
  },
  part: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    paddingLeft: 24,
    paddingRight: 12,
    paddingBottom: 6,
  },
  partText: { color: APP_COLOR.appLightText },
  partTitle: { flexShrink: 1 },
  foot: { paddingHorizontal: 16, paddingTop: 8 },
  end: { height: 1, backgroundColor: '#EEEEEE', marginVertical: 8 },
});
