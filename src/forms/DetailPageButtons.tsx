/*
 * Draws a row of equally wide buttons, each of which can be enabled or disabled on its own. Which
 * are enabled is kept in the state under the button's key. It starts from the props, and
 * afterwards the owner passes the web page's messages to receive, through a ref, to change it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { APP_COLOR } from '../foundation/looks/colors';
import { systemWeights } from '../foundation/looks/styles';
import type { AnyRecord } from '../foundation/values';
import { buttonRequest, type PageButton } from './agreements';

/**
 * The key names both the state entry and the React child, so it must be unique within a row.
 */
export type KeyedButton = PageButton & { key: string };

interface DetailPageButtonsProps {
  buttons: KeyedButton[];
  height: number;
  style?: ViewStyle;
  onPress: (button: PageButton) => void;
}

/** The buttons under the text of an agreement. The page itself can wake them, for instance once it has been read. */
export class DetailPageButtons extends SafeMountComponent<DetailPageButtonsProps, Record<string, boolean>> {
  static componentName = 'DetailPageButtons';

  /**
   * Taken from the props once, so a later change of enable there has no effect. Only a true
   * enables: deny with enable true and agree without one give { deny: true, agree: false }.
   */
  state: Record<string, boolean> = Object.fromEntries(
    this.props.buttons.map(({ key, enable }) => [key, enable === true]),
  );

  /**
   * A message that is no button request is ignored. The state is merged, so the other buttons keep
   * theirs, and a key without a button changes nothing on screen.
   */
  receive(message: AnyRecord): void {
    const request = buttonRequest(message);
    if (request) this.setState({ [request.key]: request.enable });
  }

  render(): ReactNode {
    const { buttons, height, onPress, style } = this.props;
    return (
      <View style={[styles.row, style]}>
        {buttons.map((button) => (
          <View key={button.key} style={styles.button}>
            {ShowColorButton({
              text: button.text,
              enable: this.state[button.key],
              buttonHeight: height,
              buttonColor: button.backgroundColor ?? APP_COLOR.KIVOTER.GREEN[300],
              textStyle: { color: button.textColor, ...systemWeights.bold },
              buttonStyle: { borderRadius: 0 },
              disableStyle: {
                buttonStyle: { backgroundColor: APP_COLOR.buttonDisabled },
                textStyle: { color: APP_COLOR.appLightText },
              },
              // Hands over the whole button, since the owner reads its value to tell agreeing from
              // denying.
              onButtonPress: () => onPress(button),
            })}
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', backgroundColor: '#FFFFFF' }, button: { flex: 1 } });
