/*
 * Draws the two figures of a running ride side by side, the distance ridden and the time. The
 * distance comes from UpdateOperationStatus, which this component answers while it is mounted and
 * keeps in its state. Until that command has come, render reads the figure held in the operating
 * state, so a card built in mid-ride does not start at zero. The time takes another path:
 * TimerText draws it from the timer with the key RIDING_TIMER, and no state here is involved.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { TimerText } from '../../../OvRNLibrary/src/common/timers/timeTexts';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetRidingDistanceText } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetOperatingItemState } from './operatingState';

/**
 * SetOperationTime sends all three figures together. The command below takes just ridingDistance
 * from them.
 */
type Status = { ridingDistance?: number; ridingMinute?: number; battery?: number };
type Props = { style?: StyleProp<ViewStyle>; itemStyle?: StyleProp<ViewStyle> };

const { GREY } = APP_COLOR.KIVOTER;

/** How far and how long the ride has gone. */
export class LocationItemDistance extends SafeMountComponent<Props, Status> {
  static componentName = 'LocationItemDistance';

  state: Status = {};

  commands() {
    // Called without a figure, this sets ridingDistance to undefined, and render falls back to the
    // held figure.
    return { UpdateOperationStatus: ({ ridingDistance }: Status = {}) => this.setState({ ridingDistance }) };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  render(): ReactNode {
    const { style, itemStyle } = this.props;
    // With ?? a distance of 0 counts as known. If the state has none and the held figure is 1200,
    // then 1200 is shown; with neither it is 0.
    const metres = this.state.ridingDistance ?? GetOperatingItemState()?.curRidingDistance ?? 0;
    const value = [styles.value, { fontSize: ScaleSize(16) }];
    // Both halves get the same itemStyle and differ in the text key of their name and in their
    // content.
    const half = (name: string, content: ReactNode) => (
      <View style={[styles.half, itemStyle]}>
        <StyledText style={[styles.name, { fontSize: ScaleSize(13) }]}>
          {APP_TEXT('RIDING', 'VEHICLE_CARD', name)}
        </StyledText>
        {content}
      </View>
    );
    return (
      <View style={[styles.panel, style]}>
        {half('RIDING_DISTANCE', <StyledText style={value}>{GetRidingDistanceText(metres)}</StyledText>)}
        <View style={styles.divider} />
        {half('OPERATION_TIME', <TimerText timerKey="RIDING_TIMER" format="M" style={value} />)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', padding: 12, borderRadius: 8, backgroundColor: GREY[200] },
  // Where both don't fit on a line the figure goes below its name in one piece.
  half: { flex: 1, alignItems: 'center', columnGap: 6, flexWrap: 'wrap', alignContent: 'center' },
  divider: { width: 1, backgroundColor: GREY[500] },
  name: { ...systemWeights.medium, color: GREY[900] },
  value: { ...systemWeights.bold, color: GREY[1100] },
});
