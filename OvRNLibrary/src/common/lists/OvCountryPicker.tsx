/*
 * Shows a searchable list of countries and hands the chosen code to `closeFn`. The countries are
 * selected and sorted once, when the instance is built; typing only filters that list at each
 * render. A press on a row reports its code at once, without changing the state. The right button
 * reports the country selected at the start, and the left one reports nothing.
 */
import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { WHITE } from '../../../../src/foundation/looks/colors';
import { GetCountries, type Country } from '../../../../src/foundation/words/countries';
import { GetDeviceCountry, GetLanguage } from '../../../../src/foundation/words/locale';
import { isValidArray } from '../../../../src/foundation/values';
import { KeyboardSpacer } from '../../../../src/platform/keyboardSpacer';
import { toolkitHost, type Navigation } from '../base/host';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { OvTextInput } from '../inputs/OvTextInput';
import { lightBottomBorder } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { GetIPhoneXBottomSpace } from '../style/spacing';
import { DefaultS, HeavyText, Large1Text, LightText, MoreDarkText } from '../style/textStyles';
import { OvText } from '../text/OvText';
import { ownText } from '../text/ownTexts';

/**
 * Used by the row style and by `getItemLayout`; both must agree, or the list scrolls to wrong
 * places.
 */
export const COUNTRY_ROW_HEIGHT = 52;

export type OvCountryPickerProps = {
  /** The country selected at the start. */
  cca2?: string;
  /** Gets the chosen code, or nothing. */
  closeFn?: (code?: string) => void;
  showCallingCode?: boolean;
  backgroundColor?: string;
  /** The codes to offer; all when absent. */
  availableCountries?: string[];
  navigation?: Navigation;
};

type State = { cca2: string; filter: string };

/**
 * NFD splits a letter from its accent, and the accents and spaces are then removed: "São Tomé"
 * becomes "saotome". Both the search text and the names go through this.
 */
const simple = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f\s]/g, '')
    .toLowerCase();

/** Found by a part of any of its names, by its code or by its calling code. */
function isFound(country: Country, filter: string): boolean {
  const wanted = simple(filter);
  // Text made of spaces alone ends up empty too and finds every country.
  if (!wanted) return true;
  // Digits are compared with the start of the calling code only: "+4 9" becomes "49" and finds
  // codes that begin so. A lone plus sign does not match and is looked for in the names.
  if (/^\+?\d+$/.test(wanted)) return country.callingCode.startsWith(wanted.replace('+', ''));
  // The code must match as a whole, while a name may match anywhere and in any language held: "de"
  // finds the code DE, but also a name such as "Sweden".
  return (
    country.code.toLowerCase() === wanted || Object.values(country.names).some((name) => simple(name).includes(wanted))
  );
}

/** A list of countries to choose one from. */
export class OvCountryPicker extends SafeMountComponent<OvCountryPickerProps, State> {
  static componentName = 'OvCountryPicker';

  /**
   * An empty code is passed over like a missing one. The upper case is needed because the list
   * compares codes exactly.
   */
  state: State = { cca2: (this.props.cca2 || GetDeviceCountry() || 'US').toUpperCase(), filter: '' };

  /**
   * Must stand above `countries`: fields are set in order, and `offered` already sorts by this
   * language.
   */
  private readonly language = GetLanguage();
  private readonly countries = this.offered();

  onDidFocusFn = (): void => {
    toolkitHost.bindLeftButtons(this);
    toolkitHost.bindRightButtons(this);
  };

  /**
   * Calls back without a code, so the caller can tell leaving from choosing.
   */
  leftButtonFn = (): void => this.props.closeFn?.();

  rightButtonFn = (): void => this.props.closeFn?.(this.state.cca2);

  /** The list opens at the selected country, with two more above it. */
  private firstShown(): number {
    // Position 10 opens at 8. Position 1, or a country that is not offered (-1), would fall below
    // zero and opens at 0.
    return Math.max(0, this.countries.findIndex(({ code }) => code === this.state.cca2) - 2);
  }

  private offered(): Country[] {
    const codes = this.props.availableCountries?.map((code) => code.toUpperCase());
    // `filter` gives a new array, so the sorting below leaves the list from `GetCountries` in its
    // own order.
    const all = GetCountries().filter(({ code }) => !isValidArray(codes) || codes.includes(code));
    // In the phones' engine each `localeCompare` builds one of its own.
    const { compare } = new Intl.Collator();
    return all.sort((a, b) => compare(a.names[this.language], b.names[this.language]));
  }

  private renderCountry = ({ item }: { item: Country }): ReactElement => (
    <Touchable
      role="button"
      aria-selected={item.code === this.state.cca2}
      onPress={() => ButtonPress(this.props.closeFn, item.code)}
      style={[styles.row, lightBottomBorder]}
    >
      {this.renderCountryDetail(item.code, item.flag, item.names[this.language], item.callingCode)}
    </Touchable>
  );

  renderCountryDetail(code: string, flag: string, name: string, callingCode?: string): ReactNode {
    // The selected country stands out by darker, larger and heavier text instead of a mark.
    const looks = code === this.state.cca2 ? [MoreDarkText, Large1Text, HeavyText] : [LightText];
    return (
      <>
        <OvText style={styles.flag}>{flag}</OvText>
        <OvText numberOfLines={1} style={[DefaultS, ...looks, styles.name]}>
          {this.props.showCallingCode && callingCode ? `${name} (+${callingCode})` : name}
        </OvText>
      </>
    );
  }

  render(): ReactNode {
    const { filter, cca2 } = this.state;
    // The list can open at a row it has not drawn because `getItemLayout` tells where that row is:
    // row 8 lies at 8 * 52 = 416. The position counts in the full list, so a filtered one starts
    // at 0. Taps persist, so a row can be chosen while the keyboard is open.
    return (
      <View style={styles.container}>
        <View style={lightBottomBorder}>
          <OvTextInput
            value={filter}
            onChangeText={(text) => this.setState({ filter: text })}
            placeholder={ownText('SEARCH_COUNTRY')}
            aria-label={ownText('SEARCH_COUNTRY')}
            placeholderTextColor={COMMON_COLOR.appLightText}
            autoCorrect={false}
            clearButtonMode="while-editing"
            style={styles.filter}
          />
        </View>
        <FlatList
          data={this.countries.filter((country) => isFound(country, filter))}
          extraData={cca2}
          keyExtractor={({ code }) => code}
          renderItem={this.renderCountry}
          getItemLayout={(_, index) => ({ index, length: COUNTRY_ROW_HEIGHT, offset: COUNTRY_ROW_HEIGHT * index })}
          initialScrollIndex={filter ? 0 : this.firstShown()}
          ListEmptyComponent={<OvText style={[DefaultS, LightText, styles.none]}>{ownText('NO_COUNTRY_FOUND')}</OvText>}
          keyboardShouldPersistTaps="always"
          contentContainerStyle={{ paddingBottom: GetIPhoneXBottomSpace() }}
          style={[styles.list, { backgroundColor: this.props.backgroundColor }]}
        />
        <KeyboardSpacer />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: WHITE },
  filter: { height: 48, paddingHorizontal: 16, fontSize: 16, color: COMMON_COLOR.appText },
  list: { flex: 1 },
  row: { height: COUNTRY_ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingRight: 4 },
  flag: { marginLeft: 4, width: 40, fontSize: 24 },
  name: { width: '70%' },
  none: { padding: 20, textAlign: 'center' },
});
