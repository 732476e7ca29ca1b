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
};

type Drawn = (value: boolean, change: ((value: boolean) => void) | undefined) => ReactNode;

const inBox = (width: number, height: number, draw: Drawn) =>
  function show<V = unknown>({ value, onValueChangeFn, variable, style, viewProps }: SwitchProps<V>): ReactNode {
    const change = onValueChangeFn && ((next: boolean) => onValueChangeFn(next, variable as V));
    return (
      <View {...viewProps} style={[{ width, height }, columnCenter, style]}>
        {draw(value === true, change)}
      </View>
    );
  };

/** In the browser the knob of a switch that is on has a colour of its own. */
const BROWSER_THUMB = Platform.OS === 'web' && { activeThumbColor: COMMON_COLOR.appWhite };

/** The platform's own switch. */
export const ShowSwitch = inBox(COMMON_ICON_SIZE, COMMON_ICON_SIZE, (value, change) => (
  <Switch
    value={value}
    onValueChange={change}
    disabled={!change}
    trackColor={{ true: COMMON_COLOR.buttonSelect, false: COMMON_COLOR.appDGBackground }}
    thumbColor={COMMON_COLOR.appWhite}
    {...BROWSER_THUMB}
  />
));

export const ShowToggleSwitch = inBox(56, 48, (value, change) => <ToggleSwitch value={value} onToggle={change} />);

/** A smaller toggle switch, for dense rows. */
export const ShowCustomSwitch = inBox(COMMON_ICON_SIZE, COMMON_ICON_SIZE, (value, change) => (
  <ToggleSwitch value={value} onToggle={change} size={{ width: 40, padding: 2, circleWidth: 20, circleHeight: 20 }} />
));
