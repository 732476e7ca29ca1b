import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { methodsText } from '../messages';

type Mode = { editingMode: boolean };

const toggle = () => {
  const editingMode = app.IsPaymentEditingMode() !== true;
  app.SetPaymentEditingMode({
    editingMode,
    onFinished: (mode: Mode) => app.UpdateEditModeButtonTitle(mode),
  });
};

/** "Edit" or "Exit" in the header of the payment-methods page. */
export class NavigationButtonForTogglePaymentMethodsEditMode extends SafeMountComponent {
  static componentName = 'NavigationButtonForTogglePaymentMethodsEditMode';

  private label: ForceUpdateComponent<Mode> | null = null;

  commands() {
    return { UpdateEditModeButtonTitle: (mode: Mode) => this.label?.forceUpdate(mode) };
  }

  didMount = () => answerWhileMounted(this.commands());

  private renderLabel = (mode?: Mode): ReactNode => (
    <StyledText numberOfLines={1} style={[styles.label, { fontSize: ScaleSize(16) }]}>
      {methodsText('NAVIGATION', mode?.editingMode ? 'BUTTON_TOGGLE__DONE' : 'BUTTON_TOGGLE__EDIT')}
    </StyledText>
  );

  render(): ReactNode {
    return (
      <Touchable role="button" onPress={() => ButtonPress(toggle)} hitSlop={8} style={styles.button}>
        <ForceUpdateComponent<Mode>
          ref={(label: ForceUpdateComponent<Mode> | null) => {
            this.label = label;
          }}
          propsRender={this.renderLabel}
        />
      </Touchable>
    );
  }
}

const styles = StyleSheet.create({
  button: { height: 44, justifyContent: 'center', alignItems: 'flex-end', marginLeft: -40, paddingRight: 16 },
  label: systemWeights.bold,
});
