/*
 * Takes a new nickname from one text field and sends it to the service. Typing goes into
 * `state.text`, which decides how the save button looks; a press runs `save`, which trims the
 * text, sends it and hands the outcome to `tell`. When the change is done, the nickname is written
 * to the user data store first and the page is left afterwards. After another outcome a message is
 * shown and the page stays, with the text still in the field.
 */
import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { UPDATE_NICKNAME } from '../../api/accountRequests';
import type { Account } from '../../api/answers';
import { change } from '../../api/certain';
import { tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { SetUserDataStoreField } from '../../foundation/user/store';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowWebpageViewer } from '../../navigation/viewers';
import { NavigationGoBack } from '../../navigation/registry';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { GetSubmitButtonStyle } from '../../script/view/controls';
import { askAccount } from '../accountFunctions';

/**
 * Kept by the field itself through `maxLength`; `save` only trims and refuses blank text.
 */
const LONGEST = 10;

const message = (name: string) => APP_TEXT('ACCOUNT', 'MESSAGE', name);

/** The name by which the app greets the rider. */
export class NicknameInputView extends SafeMountComponent<{ navigation?: Navigation }, { text: string }> {
  static componentName = 'NicknameInputView';

  /**
   * Holds the text as typed, spaces included. Trimming it here would not help the field, which is
   * not controlled by this value.
   */
  state = { text: '' };
  private readonly input = createRef<OvTextInput>();

  /**
   * The ref is null until the field is mounted, and then the call does nothing.
   */
  onDidFocusFn = (): void => this.input.current?.focus();

  private save = async (): Promise<void> => {
    // '  Rider ' is sent as 'Rider'. Three spaces become '' and end the save before a request is
    // made, although the button goes by the untrimmed length.
    const nickname = this.state.text.trim();
    if (nickname === '') return;
    const tell = (outcome: Outcome<unknown>) => {
      if (outcome.kind !== 'done') {
        tellChange('CHANGE', outcome);
        return;
      }
      // Stands before the mounted check on purpose: the change holds even if the page is gone, so
      // the stored nickname has to follow.
      SetUserDataStoreField('nickname', nickname, true);
      // Who has left meanwhile must not lose the page below as well.
      if (this.isMounted()) NavigationGoBack({ target: this });
    };
    // Compares with the trimmed name that was sent, not with `state.text`, which may have changed
    // since.
    const question = { ask: askAccount, isDone: (account: Account) => account.nickname === nickname };
    // `tell` serves twice: for the outcome awaited here, and as an argument of `change`. It
    // therefore relies on nothing but the captured nickname and the mounted check.
    tell(await whileBusy(() => change((answering) => UPDATE_NICKNAME({ nickname, ...answering }), question, tell)));
  };

  render(): ReactNode {
    const { text } = this.state;
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <StyledText style={{ fontSize: ScaleSize(16) }}>{message('NICKNAME')}</StyledText>
          <OvTextInput
            ref={this.input}
            maxLength={LONGEST}
            autoCorrect={false}
            placeholder={message('NICKNAME_PLACEHOLDER')}
            aria-label={message('NICKNAME')}
            onChangeText={(next) => this.setState({ text: next })}
            style={[styles.input, { height: ScaleSize(56), fontSize: ScaleSize(22) }]}
          />
          <StyledText
            style={[styles.hint, { fontSize: ScaleSize(13) }]}
            onPressLink={(url, title) => ShowWebpageViewer({ target: this, url, title })}
          >
            {message('NICKNAME_MAX_LENGTH')}
          </StyledText>
        </ScrollView>
        {ShowColorButton({
          ...GetSubmitButtonStyle({ enable: text.length > 0 }),
          text: APP_TEXT('APP_COMMON', 'BUTTON', 'SAVE'),
          buttonHeight: 60,
          buttonStyle: { borderRadius: 0 },
          viewStyle: { flexGrow: 0, marginBottom: GetIPhoneXBottomSpace() },
          // `void` drops the promise, since the button has no use for it.
          onButtonPress: () => void this.save(),
        })}
        <KeyboardSpacer topSpacing={-GetIPhoneXBottomSpace()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appWhite },
  content: { padding: 20, gap: 8 },
  input: { borderBottomWidth: 2, borderBottomColor: APP_COLOR.appText },
  hint: { color: APP_COLOR.appLightText },
});
