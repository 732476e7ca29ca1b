import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { showFocusedFieldIn } from '../../OvRNLibrary/src/common/inputs/focusedField';
import { clearOfStatusBar, GetIPhoneXBottomSpace } from '../../OvRNLibrary/src/common/style/spacing';
import { ExtentClass } from '../foundation/extension';
import type { AnyRecord } from '../foundation/values';
import { Handle } from '../navigation/Handle';
import { KeyboardSpacer } from '../platform/keyboardSpacer';
import type { FormScript } from '../script-data/forms/parts';
import { ConvertScriptStyle } from '../script/engine/scripts';
import { FormFieldExtention, type FormHost, type FormSettings } from './controller';

interface FormState {
  allInputValid: boolean;
  focusedKey?: string;
}

export type FormScreenProps = FormHost['props'] & {
  style?: StyleProp<ViewStyle>;
  navigation?: Navigation;
  scrollProps?: ScrollViewProps;
};

/** A screen that is a form. Its constructor hands the script over; its static name is the name of the form. */
export class FormScreen<P extends FormScreenProps = any> extends SafeMountComponent<P, FormState> implements FormHost {
  scripts?: Partial<FormScript>;

  // The extension brings these.
  setScrollViewRef!: FormFieldExtention['setScrollViewRef'];
  getAllValuesForKeys!: FormFieldExtention['getAllValuesForKeys'];
  renderTitle!: FormFieldExtention['renderTitle'];
  renderDescription!: FormFieldExtention['renderDescription'];
  renderField!: FormFieldExtention['renderField'];
  renderSubmitButton!: FormFieldExtention['renderSubmitButton'];

  /** The rider has left: an answer that comes now opens nothing. */
  get isGone(): boolean {
    const { navigation } = this.props;
    return navigation instanceof Handle && !navigation.isOpen();
  }

  /** Neither left nor covered, for instance by a sheet that the rider has opened himself. */
  protected get isOnTop(): boolean {
    return !this.isGone && this.props.navigation?.isFocused?.() !== false;
  }

  private readonly list: { current: ScrollView | null } = { current: null };
  private takeList = (list: ScrollView | null): void => {
    this.list.current = list;
    this.setScrollViewRef(list);
  };

  private keyboardToggled = showFocusedFieldIn(this.list);

  /** For the constructor. The settings go before those of the script. */
  protected startForm(scripts: Partial<FormScript>, settings?: FormSettings): void {
    this.scripts = scripts;
    ExtentClass(this, FormFieldExtention, { ...scripts.formField?.extentionProps, ...settings });
  }

  protected setDynamicValue?: (request: AnyRecord) => void;

  /** What follows the rows. */
  protected renderBelowRows(): ReactNode {
    return null;
  }

  render(): ReactNode {
    const { style, contentContainerStyle, mainTitle, description, formField, submitButton } = this.scripts ?? {};
    const { inPopup } = this.props;
    const rows = Array.isArray(formField?.datas) ? formField.datas : [];
    return (
      <View style={[styles.page, inPopup && clearOfStatusBar(), this.props.style]}>
        <ScrollView
          ref={this.takeList}
          keyboardShouldPersistTaps="handled"
          {...this.props.scrollProps}
          style={[styles.form, inPopup && styles.inPopup, ConvertScriptStyle({ style })]}
          contentContainerStyle={ConvertScriptStyle({ style: contentContainerStyle ?? { padding: 16 } })}
        >
          {this.renderTitle(mainTitle)}
          {this.renderDescription(description)}
          {rows.map((data, index) => this.renderField({ data, index, setDynamicValue: this.setDynamicValue }))}
          {this.renderBelowRows()}
        </ScrollView>
        {submitButton && this.renderSubmitButton({ submitButton })}
        {/* The button keeps clear of the iPhone's home line by itself. */}
        {!inPopup && (
          <KeyboardSpacer topSpacing={submitButton ? -GetIPhoneXBottomSpace() : 0} onToggle={this.keyboardToggled} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // As high as its content in a sheet, and the whole page on a page.
  page: { flexGrow: 1, flexShrink: 1 },
  form: { overflow: 'visible' },
  // On phones what can grow would take the whole screen.
  inPopup: { flexGrow: 0 },
});
