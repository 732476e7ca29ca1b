/*
 * Draws a form of four inputs for a card and sends it to `registerCard`. What is typed is kept in
 * plain fields outside the state, and each change passes through `edit`, which cuts it, checks it
 * and moves the focus on. The state holds only what the drawing needs: the focused input and
 * whether all inputs are complete. After a success the page closes first and then calls
 * `onRegistered`. A refused number empties the whole form.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvTextHolderInput, type RenderCharOptions } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { CURSOR, drawCharBox } from '../../forms/fields/charBox';
import { readerFor } from '../../forms/fields/expiry';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetUserDataStoreField } from '../../foundation/user/store';
import { isValidFunction } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { NavigationGoBack } from '../../navigation/registry';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { GetSubmitButtonStyle } from '../../script/view/controls';
import { cardInputs, isCompleteEntry, KEYS, type InputKey } from './cardInputs';
import { registerCard } from './register';

/** Of the PIN: wider than a digit. */
const WIDE = Object.fromEntries(['●', '✕'].map((char) => [char, { charWidth: ScaleSize(15) }]));

type Props = { onRegistered?: (cardNumber: string) => void };
/**
 * Typing alone does not change this state, so a redraw comes only with a new focus or when the
 * form as a whole becomes valid or invalid.
 */
type State = { focusedInputKey: InputKey; allInputValid: boolean };

const text = (name: string) => APP_TEXT('APP_COMMON', 'CREDIT_CARD', name);

/**
 * Gives each key the same value, which suits null, text and booleans, while an object would be
 * shared by all keys. The comma in `<T,>` keeps TSX from reading it as a tag.
 */
const forEachKey = <T,>(value: T) => Object.fromEntries(KEYS.map((key) => [key, value])) as Record<InputKey, T>;

/** The card entry of older scripts, which open it by its name. It keeps the account's single card. */
export class OldCreditCardEditor extends SafeMountComponent<Props, State> {
  static componentName = 'OldCreditCardEditor';

  /**
   * Matches the input that has `autoFocus`, so the right label is marked from the first drawing
   * on.
   */
  state: State = { focusedInputKey: 'CARD_NUMBER', allInputValid: false };

  /**
   * Read once when the form is created. It must stand above `inputs`, since fields are set up in
   * the order in which they are written.
   */
  private readonly needCVC = GetUserDataStoreField('country_info^payment_gateway') === 'stripe';
  private readonly inputs = cardInputs(this.needCVC);
  private readonly fields = forEachKey<OvTextHolderInput | null>(null);
  /**
   * Changed in place and never drawn from directly. The inputs show their own text, and `edit`
   * keeps this copy in step with it.
   */
  private readonly values = forEachKey('');
  private readonly validity = forEachKey(false);

  private check(key: InputKey): void {
    this.validity[key] = isCompleteEntry(this.inputs[key], this.values[key]);
  }

  /** The answer stands in the input from then on. */
  private edit(key: InputKey, typed: string): string {
    // A longer text, as from pasting, is cut to the input's count, and the cut text is both stored
    // and returned.
    const { count } = this.inputs[key];
    const value = typed.slice(0, count);
    this.values[key] = value;
    this.check(key);
    // Undefined after the last key, so nothing is focused from there.
    const next = KEYS[KEYS.indexOf(key) + 1];
    if (next && this.validity[key]) {
      this.check(next);
      // Moves on only from a full input into an empty one. Correcting a digit in a form that is
      // already filled leaves the focus alone, and so does an entry that counts as complete with
      // fewer characters.
      if (this.values[next] === '' && value.length === count) this.fields[next]?.focus();
    }
    const allInputValid = KEYS.every((one) => this.validity[one]);
    // Compared first, so that most key presses cause no redraw.
    if (allInputValid !== this.state.allInputValid) this.setState({ allInputValid });
    return value;
  }

  /** Backspace in an empty input goes on in the one before it. */
  private goBack(key: InputKey): void {
    // The first key has index 0, so this reads index -1, which is undefined, and backspace does
    // nothing there.
    const before = KEYS[KEYS.indexOf(key) - 1];
    if (!before) return;
    // A browser would let the same key also delete in the input that has the focus by then.
    setTimeout(() => {
      const field = this.fields[before];
      // Takes off the last character: from an empty PIN, an expiry of `0930` becomes `093`.
      if (this.values[before] !== '') field?.setValue(this.values[before].slice(0, -1));
      field?.focus(-1);
    });
  }

  /**
   * Empties all inputs and not only the number, since the other entries belong to the refused
   * card.
   */
  private reset = (): void => {
    for (const key of KEYS) this.fields[key]?.clear();
    this.fields.CARD_NUMBER?.focus();
  };

  private register = (): void => {
    const { CARD_NUMBER: number, CARD_DATE: expiry, CARD_PASSWORD: pin, CARD_BIRTHDAY_OR_CVC: last } = this.values;
    // Stops without a message while an input is empty. The texts were taken out above, so typing
    // during the request does not change what is sent or reported.
    if (KEYS.some((key) => this.values[key] === '')) return;
    // The last input has two meanings: with `stripe` it is sent as `cardCVC`, otherwise as
    // `cardBirthday`. This must follow the same flag that chose the inputs.
    void registerCard({
      number,
      expiry,
      gateway: GetUserDataStoreField('country_info^payment_gateway'),
      params: { front_two_digit_password: pin, [this.needCVC ? 'cardCVC' : 'cardBirthday']: last },
      // The busy sign ends first, also where nobody waits for the card. In that case the form
      // stays open. Otherwise the callback runs only after the page has gone back, so that it can
      // open another page without this one on top.
      successed: (endBusy) => {
        endBusy();
        const { onRegistered } = this.props;
        if (!isValidFunction(onRegistered)) return;
        NavigationGoBack({ target: this, onFinished: () => onRegistered(number) });
      },
      numberRefused: this.reset,
    });
  };

  /**
   * Swaps the digits of the PIN for dots in the drawing only, while `values` keeps what was typed.
   * Placeholders stay visible, so the rider sees how many digits are expected.
   */
  private renderChar = (key: InputKey, char: RenderCharOptions): ReactNode => {
    const isHidden = key === 'CARD_PASSWORD' && !char.isPlaceholder;
    return drawCharBox(isHidden ? { ...char, curChar: '●' } : char, {
      textStyle: {},
      charStyles: WIDE,
      validCount: this.inputs[key].count,
      additionalPlaceholderColor: '#E6E6E6',
      editable: true,
      spacing: () => 0,
    });
  };

  /**
   * Connects one key with its input: the field is stored for moving the focus, and the text,
   * backspace and focus events come back with the key.
   */
  private renderInput(key: InputKey, flex: number): ReactNode {
    const { name, placeholder, placeholderName, mask, count, filledIn } = this.inputs[key];
    const isFocused = this.state.focusedInputKey === key;
    return (
      <View style={{ flex }}>
        <StyledText numberOfLines={1} style={[styles.label, isFocused && styles.focusedLabel]}>
          {text(name)}
        </StyledText>
        <View style={[styles.line, isFocused && styles.focusedLine]}>
          <OvTextHolderInput
            ref={(field: OvTextHolderInput | null) => {
              // React passes null when the input goes away, and also briefly on redraws because
              // this function is a new one each time. That is why the fields are used with `?.`.
              this.fields[key] = field;
            }}
            inputMask={mask}
            placeholder={placeholder}
            placeholderText={placeholderName && text(placeholderName)}
            maxInputCount={count}
            autoFocus={key === 'CARD_NUMBER'}
            textProps={{ style: { fontSize: ScaleSize(16) } }}
            cursorStyle={CURSOR}
            renderCharFn={(char) => this.renderChar(key, char)}
            readText={readerFor(placeholder)}
            onChangeText={(typed) => this.edit(key, typed)}
            onBackspace={() => this.goBack(key)}
            onFocus={() => this.setState({ focusedInputKey: key })}
            textInputProps={{ keyboardType: 'numeric', autoComplete: filledIn, 'aria-label': text(name) }}
          />
        </View>
      </View>
    );
  }

  /**
   * The button follows `allInputValid`, and its bottom margin is handed to the spacer as a
   * negative value. With `handled`, a tap on another input is not used up by closing the keyboard.
   */
  render(): ReactNode {
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <View style={styles.row}>
            {this.renderInput('CARD_NUMBER', 2)}
            {this.renderInput('CARD_DATE', 1)}
          </View>
          <View style={styles.row}>
            {this.renderInput('CARD_PASSWORD', 1)}
            {this.renderInput('CARD_BIRTHDAY_OR_CVC', 1)}
          </View>
          <StyledText style={styles.note}>{text('DESCRIPTION')}</StyledText>
          <StyledText style={styles.note}>{text('DESCRIPTION_TEST')}</StyledText>
        </ScrollView>
        {ShowColorButton({
          ...GetSubmitButtonStyle({ enable: this.state.allInputValid }),
          text: text('REGISTER'),
          buttonStyle: styles.button,
          viewStyle: { flexGrow: 0, marginBottom: GetIPhoneXBottomSpace() },
          onButtonPress: this.register,
        })}
        <KeyboardSpacer topSpacing={-GetIPhoneXBottomSpace()} />
      </View>
    );
  }
}

/**
 * The focused styles are laid over the plain ones. The line changes only its colour and keeps its
 * width of 2, so nothing moves when the focus does.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 16, gap: 12 },
  row: { flexDirection: 'row', gap: 16 },
  label: { textAlign: 'left', fontSize: 14, fontWeight: '500', color: APP_COLOR.appText, overflow: 'visible' },
  focusedLabel: { fontWeight: '600', color: APP_COLOR.appBlue },
  line: { height: 48, flexDirection: 'row', borderBottomWidth: 2, borderBottomColor: APP_COLOR.lightBorder },
  focusedLine: { borderBottomColor: APP_COLOR.appBlue },
  note: { textAlign: 'left', fontSize: 14, lineHeight: 22, color: APP_COLOR.appDarkText },
  button: { borderRadius: 0 },
});
