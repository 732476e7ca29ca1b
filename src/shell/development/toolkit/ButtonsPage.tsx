/*
 * Shows the toolkit's buttons, check boxes and switches in several variants and logs what they
 * call back. The `Show…` helpers are called as functions and their results placed in the page, so
 * a press goes from the widget to `logged` or `logEvent`. The busy buttons are tied to a named
 * point that a third button sets, while the check boxes and switches share a single value kept in
 * `Choices`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ShowCheckBox } from '../../../../OvRNLibrary/src/common/buttons/ShowCheckBox';
import { ShowColorButton } from '../../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { ShowCustomSwitch, ShowSwitch, ShowToggleSwitch } from '../../../../OvRNLibrary/src/common/buttons/switches';
import { APP_COLOR } from '../../../foundation/looks/colors';
import { APP_IMAGES } from '../../../foundation/looks/images';
import { SetInitializePoint } from '../../../foundation/points';
import { logEvent, logged } from './events';
import { Example } from './Example';

const GREEN = APP_COLOR.KIVOTER.GREEN[200];
/**
 * `as const` keeps 'row' and 'wrap' as literal types; widened to `string` they would not fit React
 * Native's style types.
 */
const row = { flexDirection: 'row', gap: 12, alignItems: 'center', flexWrap: 'wrap' } as const;
/**
 * An item starts at 120 and takes an equal share of what is left. In a row 360 wide two fit, 120 +
 * 12 + 120 = 252, and the other 108 make each 174; a third would need 384 and wraps.
 */
const wide = { flexGrow: 1, flexBasis: 120 } as const;

/**
 * Makes a press handler whose return value names the point to wait for and asks for the indicator.
 * “First” and “Second” pass the same key, so setting one point serves both.
 */
const waitFor = (buttonKey: string) => () => {
  logEvent('onButtonPress', buttonKey);
  return { buttonKey, showIndicator: true };
};

export function ButtonsPage() {
  return (
    <>
      <Example title="Plain, with an icon, disabled, with a shadow">
        <View style={row}>
          {ShowColorButton({ text: 'Unlock', buttonColor: GREEN, viewStyle: wide, onButtonPress: logged('Unlock') })}
          {ShowColorButton({
            text: 'Ring',
            featherName: 'bell',
            iconStyle: { color: '#ffffff' },
            buttonColor: '#262F4A',
            viewStyle: wide,
            onButtonPress: logged('Ring'),
          })}
          {ShowColorButton({
            text: 'Return',
            enable: false,
            buttonColor: GREEN,
            viewStyle: wide,
            disableStyle: { buttonStyle: { backgroundColor: '#E9EBEE' }, textStyle: { color: '#A9AFB3' } },
            onButtonPress: logged('Return'),
          })}
          {ShowColorButton({
            text: 'Shadow',
            buttonColor: '#ffffff',
            textStyle: { color: '#262F4A' },
            buttonStyle: { borderRadius: 12 },
            viewStyle: wide,
            shadow: { props: { distance: 8, startColor: '#00000033' } },
            onButtonPress: logged('Shadow'),
          })}
        </View>
      </Example>
      <Example title="Highlight while pressed, and square">
        <View style={row}>
          {ShowColorButton({
            text: 'Hold me',
            viewStyle: wide,
            textStyle: { color: '#262F4A' },
            buttonStyle: { borderWidth: 1, borderColor: '#C8CFDC' },
            initialHighlight: true,
            highlightStyle: { buttonStyle: { backgroundColor: '#CFF6DF' }, textStyle: { color: GREEN } },
            onButtonPress: logged('Hold me'),
          })}
          {ShowColorButton({
            featherName: 'maximize',
            accessibilityLabel: 'Square',
            iconStyle: { color: '#ffffff' },
            buttonColor: GREEN,
            viewStyle: { width: 60, height: -1 },
            onButtonPress: logged('Square'),
          })}
        </View>
      </Example>
      <Example title="Busy until UPDATED_USER_INFO is set">
        <View style={row}>
          {['First', 'Second'].map((text) => (
            <View key={text} style={wide}>
              {ShowColorButton({ text, buttonColor: GREEN, onButtonPress: waitFor('UPDATED_USER_INFO') })}
            </View>
          ))}
          {ShowColorButton({
            text: 'Set it',
            buttonColor: '#262F4A',
            viewStyle: wide,
            // The key has to match the one given to `waitFor` above, or the two buttons would go
            // on waiting.
            onButtonPress: () => SetInitializePoint({ key: 'UPDATED_USER_INFO' }),
          })}
        </View>
      </Example>
      <Choices />
    </>
  );
}

/** Check boxes and switches keep no value of their own. */
function Choices() {
  // One value for all controls that get `props`, so changing one moves the others with it.
  // “Without a handler” passes its own `true` and does not follow.
  const [value, setValue] = useState(false);
  // `variable` only labels the log entry, such as 'tick' or 'toggle'; the new value is stored
  // whichever control sent it.
  const onValueChangeFn = (next: boolean, variable: unknown) => {
    logEvent('onValueChangeFn', next, variable);
    setValue(next);
  };
  const props = { value, onValueChangeFn };
  return (
    <>
      <Example title="Check boxes">
        <View style={row}>
          {ShowCheckBox({ ...props, text: 'Remember me', variable: 'tick' })}
          {ShowCheckBox({ ...props, text: 'Always a tick', showUnselect: true, checkColor: GREEN })}
          {ShowCheckBox({ ...props, text: 'Pictures', imageDef: APP_IMAGES.RADIO_DEF, imageSel: APP_IMAGES.RADIO_SEL })}
          {ShowCheckBox({ value: true, text: 'Without a handler' })}
        </View>
      </Example>
      <Example title="Switches">
        <View style={row}>
          {ShowSwitch({ ...props, variable: 'switch' })}
          {ShowToggleSwitch({ ...props, variable: 'toggle' })}
          {ShowCustomSwitch({ ...props, variable: 'custom' })}
        </View>
      </Example>
    </>
  );
}
