/*
 * Lays out a wrapping row of buttons in the order of the record's entries, each calling its own
 * action when pressed.
 */
import { View } from 'react-native';
import { ShowColorButton } from '../../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { APP_COLOR } from '../../../foundation/looks/colors';

/** Buttons that each try one thing; a record from label to action. */
export function Press({ actions }: { actions: Record<string, () => unknown> }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 }}>
      {Object.entries(actions).map(([text, action]) => (
        <View key={text} style={{ flexGrow: 1 }}>
          {ShowColorButton({
            text,
            buttonColor: APP_COLOR.KIVOTER.NAVY[900],
            textStyle: { fontSize: 14 },
            buttonStyle: { borderRadius: 8 },
            // The action gets no arguments, and `void` drops its result, so a returned promise or
            // function never reaches the button.
            onButtonPress: () => void action(),
          })}
        </View>
      ))}
    </View>
  );
}
