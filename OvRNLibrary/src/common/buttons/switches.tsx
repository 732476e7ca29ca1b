import type { ReactNode } from 'react';
import { Platform, Switch, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { columnCenter, COMMON_ICON_SIZE } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { ToggleSwitch } from './ToggleSwitch';

export type SwitchProps<V = unknown> = {
  value?: boolean;
  onValueChangeFn?: (value: boolean, variable: V) => void;
  /** Handed back unchanged. */
  variable?: V;
  style?: StyleProp<ViewStyle>;
  viewProps?: ViewProps;
  accessibilityLabel?: string;
};

type Drawn = (value: boolean, change: ((value: boolean) => void) | undefined, label?: string) => ReactNode;

const inBox = (width: number, height: number, draw: Drawn) =>
  function show<V = unknown>(props: SwitchProps<V>): ReactNode {
    const { value, onValueChangeFn, variable, style, viewProps, accessibilityLabel } = props;
    const change = onValueChangeFn && ((next: boolean) => onValueChangeFn(next, variable as V));
    return (
      <View {...viewProps} style={[{ width, height }, columnCenter, style]}>
        {draw(value === true, change, accessibilityLabel)}
      </View>
    );
  };

/** In the browser the knob of a switch that is on has a colour of its own. */
const BROWSER_THUMB = Platform.OS === 'web' && { activeThumbColor: COMMON_COLOR.appWhite };

/** The platform's own switch. */
export const ShowSwitch = inBox(COMMON_ICON_SIZE, COMMON_ICON_SIZE, (value, change, label) => (
  <Switch
    aria-label={label}
    value={value}
    onValueChange={change}
    disabled={!change}
    trackColor={{ true: COMMON_COLOR.buttonSelect, false: COMMON_COLOR.appDGBackground }}
    thumbColor={COMMON_COLOR.appWhite}
    {...BROWSER_THUMB}
  />
));

export const ShowToggleSwitch = inBox(56, 48, (value, change, label) => (
  <ToggleSwitch value={value} onToggle={change} accessibilityLabel={label} />
));

/** A smaller toggle switch, for dense rows. */
export const ShowCustomSwitch = inBox(COMMON_ICON_SIZE, COMMON_ICON_SIZE, (value, change, label) => (
  <ToggleSwitch
    accessibilityLabel={label}
    value={value}
    onToggle={change}
    size={{ width: 40, padding: 2, circleWidth: 20, circleHeight: 20 }}
  />
));
