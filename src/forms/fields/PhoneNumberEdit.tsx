import type { ReactNode } from 'react';
import { Platform, StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { OvTextHolderInput, type RenderCharOptions } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { GetWindowSize } from '../../../OvRNLibrary/src/common/style/screen';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetCountyCallingCode } from '../../foundation/words/countries';
import { GetDeviceCountry } from '../../foundation/words/locale';
import { APP_TEXT, GET_APP_TEXT } from '../../foundation/words/texts';
import { getValidObject } from '../../foundation/values';
import { PHONE_NUMBER_MASK } from '../../script/view/controls';
import { RenderCountryButton } from '../../script/view/CountryButton';
import { GetFieldBorderStyle, GetFieldTextStyle } from '../fieldStyles';
import { CURSOR, drawCharBox, type CharProps } from './charBox';
import { EntryField, type EntryProps } from './EntryField';

interface PhoneNumberProps extends EntryProps, CharProps {
  /** Two letters; the device's country when absent. */
  country?: string;
  phoneNumber?: string;
  /** What the country button offers. */
  countries?: string[];
  showCallingCode?: boolean;
  /** The least number of digits by country; `DEF` is for all others. */
  validInputCount?: Record<string, number>;
}

const LEAST_DIGITS = 8;
const ELEVEN_DIGITS = '0'.repeat(11);
const ROBOTO = { fontFamily: 'Roboto' };
/** The documents move the hyphens to where phones draw them in the middle. In a browser they stand there by themselves. */
const IN_BROWSER = Platform.OS === 'web' ? { marginLeft: 1 } : undefined;

/** In a narrower window, as a zoomed page has, a Korean number would run into the calling code. */
const ROOMY_WIDTH = 340;

function fitted(...looks: StyleProp<TextStyle>[]): TextStyle {
  const style: TextStyle = StyleSheet.flatten([ROBOTO, ...looks]);
  const share = Math.min(1, GetWindowSize().width / ROOMY_WIDTH);
  return style.fontSize && share < 1 ? { ...style, fontSize: style.fontSize * share } : style;
}

/** A phone number with the country that it belongs to. */
export class PhoneNumberEdit extends EntryField<PhoneNumberProps, OvTextHolderInput> {
  static componentName = 'PhoneNumberEdit';

  value = this.props.phoneNumber;
  country = this.props.country ?? GetDeviceCountry();
  callingCode = GetCountyCallingCode(this.country);

  private get digitCount(): number {
    const { validInputCount } = this.props;
    return validInputCount?.[this.country.toUpperCase()] ?? validInputCount?.DEF ?? LEAST_DIGITS;
  }

  private textOfCountry(name: string, other: string): string {
    return getValidObject(GET_APP_TEXT('APP_COMMON', name), this.country.toUpperCase()) ?? other;
  }

  protected isValidText(text: string): boolean {
    return this.props.optional === true || this.isFullText(text);
  }

  protected isFullText(text: string): boolean {
    return text.length >= this.digitCount;
  }

  protected getValue(): unknown {
    return { country: this.country.toLowerCase(), callingCode: this.callingCode, phoneNumber: this.value ?? '' };
  }

  private get placeholder(): string {
    return this.textOfCountry('PHONE_INPUT_PLACEHOLDER', ELEVEN_DIGITS);
  }

  /** Also the digits that the present country has no room for: riders often see only then that it is the wrong one. */
  private typed = '';

  /** Another country asks for another number of digits, so those that are there are looked at again. */
  private setCountry = (country: string): void => {
    const number: string = this.value ?? '';
    const isFull = number.length === this.placeholder.length && this.typed.startsWith(number);
    this.country = country;
    this.callingCode = GetCountyCallingCode(country);
    this.forceUpdate(() => this.input.current?.setValue(isFull ? this.typed : number));
  };

  /**
   * Contacts and browsers put the calling code before a number, in place of the 0 that it begins with at home. The code
   * stands beside the input already. Without "+" or 00 before it, only a number that is too long by it has one.
   */
  private readNumber = (text: string): string => {
    const home = this.textOfCountry('PHONE_INPUT_PLACEHOLDER', '');
    const [zero] = /^0?/.exec(home)!;
    this.typed = text.replace(/\D/g, '');
    const coded = this.typed.replace(/^00/, '');
    if (!this.callingCode || !coded.startsWith(this.callingCode)) return this.typed;
    const number = coded.slice(this.callingCode.length);
    const atHome = number && !number.startsWith('0') ? zero + number : number;
    const isMarked = text.trim().startsWith('+') || (coded !== this.typed && number !== '');
    if (isMarked || (home && atHome.length === home.length)) this.typed = atHome;
    return this.typed;
  };

  protected reset(editable?: unknown): void {
    super.reset(editable);
    const { country = GetDeviceCountry() } = this.props;
    this.setCountry(country);
    // Of itself the button keeps the country that was chosen.
    app.UpdateCountryPicker({ cca2: country });
  }

  protected inputProps() {
    const props = super.inputProps();
    return { ...props, 'aria-label': props['aria-label'] ?? APP_TEXT('ACCOUNT', 'MESSAGE', 'PHONE_NUMBER') };
  }

  protected drawInput(): ReactNode {
    const { editable = true, showCallingCode = true, textInputStyle, textStyle, textInputProps } = this.props;
    const style = fitted(GetFieldTextStyle(this), textInputStyle, textStyle);
    return (
      <>
        {showCallingCode && this.drawCountryButton(editable)}
        <OvTextHolderInput
          ref={this.input}
          value={this.value}
          inputMask={this.textOfCountry('PHONE_INPUT_MASK', PHONE_NUMBER_MASK)}
          placeholder={this.placeholder}
          editable={editable}
          textProps={{ style }}
          cursorStyle={CURSOR}
          renderCharFn={(char) => this.drawChar(char, style)}
          readText={this.readNumber}
          onChangeText={this.setValue}
          onEnter={this.enter}
          onBackspace={this.backspace}
          textInputProps={{ ...this.inputProps(), keyboardType: 'numeric', ...textInputProps }}
        />
      </>
    );
  }

  private drawCountryButton(editable: boolean): ReactNode {
    const { countries, textStyle } = this.props;
    const { height } = GetFieldBorderStyle(this);
    return RenderCountryButton({
      enable: editable,
      buttonHeight: typeof height === 'number' ? height - ScaleSize(6) : undefined,
      country: this.country,
      countries,
      callingCodeStyle: fitted(GetFieldTextStyle(this), textStyle, systemWeights.regular, {
        color: editable ? APP_COLOR.appText : APP_COLOR.appMoreLightText,
      }),
      onChanged: this.setCountry,
      onClosed: this.focus,
    });
  }

  private drawChar(char: RenderCharOptions, textStyle: TextStyle): ReactNode {
    const { charStyles, additionalPlaceholderColor, editable = true } = this.props;
    return drawCharBox(char, {
      charStyles: IN_BROWSER ? { ...charStyles, '-': { ...charStyles?.['-'], ...IN_BROWSER } } : charStyles,
      additionalPlaceholderColor,
      textStyle,
      boxStyle: styles.box,
      validCount: this.digitCount,
      editable,
      spacing: (ofText, ofChar) => ofText || ofChar,
    });
  }
}

const styles = StyleSheet.create({ box: { height: '100%', alignItems: 'center', justifyContent: 'center' } });
