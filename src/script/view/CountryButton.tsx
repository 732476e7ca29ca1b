import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { COUNTRY_ROW_HEIGHT, OvCountryPicker } from '../../../OvRNLibrary/src/common/lists/OvCountryPicker';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { OvText } from '../../../OvRNLibrary/src/common/text/OvText';
import { markupWords } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { GetCountries, GetCountry } from '../../foundation/words/countries';
import { ExcuteFunction } from '../../foundation/extension';
import { systemWeights } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';

export interface CountryButtonOptions {
  buttonHeight?: number;
  enable?: boolean;
  country?: string;
  /** The codes to offer; all when absent. */
  countries?: string[];
  style?: StyleProp<ViewStyle>;
  flagSize?: number;
  callingCodeStyle?: StyleProp<TextStyle>;
  onChanged?: (code: string) => void;
  onClosed?: () => void;
}

const TITLE_HEIGHT = 56;
const SEARCH_HEIGHT = 49;

function openPicker({ country, countries, onChanged, onClosed }: CountryButtonOptions): void {
  const count = countries?.length ?? GetCountries().length;
  const listHeight = SEARCH_HEIGHT + count * COUNTRY_ROW_HEIGHT + GetIPhoneXBottomSpace();
  const height = Math.min(TITLE_HEIGHT + listHeight, GetScreenSize().height * 0.8);
  const closeSheet = ShowActionSheet({
    modal: true,
    onClosed,
    child: (
      <View style={{ height }}>
        <View style={styles.titleBar}>
          <StyledText style={styles.title}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'SELECT_YOUR_COUNTRY')}</StyledText>
        </View>
        <OvCountryPicker
          cca2={country}
          backgroundColor="#FAFAFA"
          availableCountries={countries}
          closeFn={(code) => {
            if (!code) return;
            ExcuteFunction(onChanged, code);
            closeSheet();
            app.UpdateCountryPicker({ cca2: code });
          }}
        />
      </View>
    ),
  });
}

type Chosen = { cca2?: string };

export class CountryButton extends SafeMountComponent<CountryButtonOptions, Chosen> {
  static componentName = 'CountryButton';

  state: Chosen = {};

  /** While it is on the screen other code may change the country or open the picker. */
  commands() {
    return { UpdateCountryPicker: ({ cca2 }: Chosen) => this.setState({ cca2 }), SelectCountry: this.open };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  private get country(): string | undefined {
    return this.state.cca2 ?? this.props.country;
  }

  private open = (): void => openPicker({ ...this.props, country: this.country });

  render(): ReactNode {
    const { buttonHeight, enable = true, style } = this.props;
    // Below it the text tells more, in another look.
    const [name] = markupWords(APP_TEXT('APP_COMMON', 'MESSAGE', 'SELECT_YOUR_COUNTRY')).split('\n');
    return ShowColorButton({
      enable,
      buttonHeight,
      viewStyle: style,
      buttonStyle: {},
      accessibilityLabel: `${name}, +${GetCountry(this.country)?.callingCode ?? ''}`,
      child: this.drawFace(),
      onButtonPress: this.open,
    });
  }

  private drawFace(): ReactNode {
    const { buttonHeight, flagSize = 34, callingCodeStyle = { fontSize: 24 } } = this.props;
    const { flag, callingCode } = GetCountry(this.country) ?? {};
    const flagStyle = {
      width: flagSize,
      fontSize: flagSize * 0.75,
      marginBottom: Platform.OS === 'ios' ? flagSize / 6 : -2,
    };
    return (
      <View style={[styles.face, { height: buttonHeight }]}>
        <View style={{ paddingRight: flagSize / 3 }}>
          <OvText style={flagStyle}>{flag}</OvText>
        </View>
        <StyledText style={[systemWeights.regular, callingCodeStyle]}>
          {callingCode ? `+${callingCode}` : ''}
        </StyledText>
      </View>
    );
  }
}

/** A button with a country's flag and calling code that opens the country picker. */
export const RenderCountryButton = (options: CountryButtonOptions): ReactNode => <CountryButton {...options} />;

const styles = StyleSheet.create({
  titleBar: {
    backgroundColor: '#FFFFFF',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    zIndex: 1,
    boxShadow: '0px 0px 3px #00000040',
    // Some languages have a second line.
    minHeight: TITLE_HEIGHT,
    paddingVertical: 10,
    justifyContent: 'center',
  },
  title: { fontSize: 18, lineHeight: 24, marginLeft: 16, ...systemWeights.semibold },
  face: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingRight: 12 },
});
