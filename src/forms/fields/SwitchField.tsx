import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type TextStyle, type ViewProps } from 'react-native';
import { ToggleSwitch, type ToggleSize } from '../../../OvRNLibrary/src/common/buttons/ToggleSwitch';
import { UsingTooltip, type TooltipScript } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll, ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isValidArray, isValidFunction, isValidString, type AnyRecord } from '../../foundation/values';
import { entriesOf, indexOfId, type Selector } from '../selector';
import { FormField, type FieldProps } from './FormField';

interface SwitchProps extends FieldProps {
  /** Off is the first entry, on the second. */
  selector?: Selector;
  value?: boolean;
  /** May ask the rider or the service. Only when it gives true does the change stand. */
  willChange?: (entry: AnyRecord | undefined) => unknown;
  /** The text on the knob, under "true" and "false". */
  circleText?: Record<string, string>;
  /** Of the two entries' titles on the track. */
  switchContentStyle?: StyleProp<TextStyle>[];
  gradient?: LinearGradientProps;
  size?: ToggleSize;
  viewProps?: ViewProps;
  tooltip?: TooltipScript;
}

type SwitchRequest = { value?: boolean; onFinished?: () => void };

/** Chooses between two entries. */
export class SwitchField extends FormField<SwitchProps, { isOn: boolean }> {
  static componentName = 'SwitchField';

  private readonly entries = entriesOf(this.props.selector);
  state = { isOn: this.props.value ?? indexOfId(this.entries, this.props.selector?.selected_id) === 1 };
  value = this.entryOf(this.state.isOn);
  private readonly turned = new Animated.Value(this.state.isOn ? 1 : 0);

  private entryOf(isOn: boolean): AnyRecord | undefined {
    return this.entries[isOn ? 1 : 0];
  }

  protected joinForm(): () => void {
    const { fieldKey } = this.props;
    const leave = super.joinForm();
    if (!isValidString(fieldKey)) return leave;
    // Moves the switch alone: what the rider has chosen stays.
    const move = ({ value = false, onFinished }: SwitchRequest = {}) => {
      this.setState({ isOn: value });
      ExcuteFunction(onFinished);
    };
    return cleanUpAll([leave, registerWhileMounted(`SetSwtich_${fieldKey}`, move)]);
  }

  private take(isOn: boolean): void {
    this.isValid = true;
    this.value = this.entryOf(isOn);
    this.setState({ isOn });
    this.report();
  }

  private toggle = async (isOn: boolean): Promise<void> => {
    const { willChange } = this.props;
    this.take(isOn);
    if (!isValidFunction(willChange)) return;
    const isAllowed = await Promise.resolve(this.value)
      .then(willChange)
      .catch(() => false);
    if (isAllowed !== true) this.take(!isOn);
  };

  render(): ReactNode {
    const { size, style, tooltip, viewProps } = this.props;
    return UsingTooltip({
      tooltip: isValidArray(this.entries) ? tooltip : undefined,
      render: () => (
        <View {...viewProps} style={[styles.container, style]}>
          <ToggleSwitch
            value={this.state.isOn}
            onToggle={(isOn) => void this.toggle(isOn)}
            animatedValue={this.turned}
            size={size}
            trackStyle={styles.track}
            // The texts on it cross-fade: both would be read out.
            accessibilityLabel={this.entryOf(true)?.title}
            trackChild={this.drawTrack()}
            circleChild={this.drawKnobText()}
          />
        </View>
      ),
    });
  }

  private drawTrack(): ReactNode {
    const { gradient, switchContentStyle = [] } = this.props;
    const opacity = this.turned.interpolate({ inputRange: [0.15, 1], outputRange: [0, 1], extrapolate: 'clamp' });
    const fades = [this.turned.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }), this.turned];
    return (
      <>
        {gradient && (
          <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
            <LinearGradient {...gradient} style={StyleSheet.absoluteFill} />
          </Animated.View>
        )}
        {this.entries.slice(0, 2).map(({ id, title }, index) => (
          <Animated.View key={`SwitchContent_${id ?? index}`} style={[styles.title, { opacity: fades[index] }]}>
            <StyledText style={switchContentStyle[index]}>{title}</StyledText>
          </Animated.View>
        ))}
      </>
    );
  }

  private drawKnobText(): ReactNode {
    const { circleText } = this.props;
    const { isOn } = this.state;
    if (!circleText) return null;
    const { GREEN, GREY } = APP_COLOR.KIVOTER;
    return (
      <StyledText style={[styles.knobText, { color: isOn ? GREEN[200] : GREY[700] }]}>
        {circleText[`${isOn}`]}
      </StyledText>
    );
  }
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  track: { borderWidth: 0.25, borderColor: '#00000033' },
  // One language needs two lines where another has one.
  title: { position: 'absolute', left: 0, top: 0, bottom: 0, justifyContent: 'center' },
  knobText: { fontSize: 15, fontWeight: '700' },
});
