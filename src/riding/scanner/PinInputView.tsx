import { createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { CodeInput } from '../../../OvRNLibrary/src/common/inputs/CodeInput';
import type { OvTextHolderInput } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { ScaleSize } from '../../foundation/looks/styles';
import { SetInitializePoint } from '../../foundation/points';
import { APP_TEXT } from '../../foundation/words/texts';
import { NavigationGoBack } from '../../navigation/registry';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import type { BannerItem } from '../../script/view/bannerRotation';
import { BannerScrollView } from '../../script/view/BannerScrollView';
import { NUMBER_LENGTH } from './vehicleCode';
import { CENTRED_TEXT } from './messages';

type Props = { closePopup?: (code: string, reset: () => void) => void; navigation?: Navigation };

/** Above the keyboard of a small phone there is no room for three thirds: the lowest, which is empty, gives way. */
const MESSAGE_HEIGHT = 64;
const CODE_HEIGHT = 96;
const BUTTON_HEIGHT = 80;
const GAP = 16;

/** Some numbers hold letters, which a real keyboard and a pasted text can give. Phones offer digits all the same. */
const LETTERS_TOO = { keyboardType: undefined, inputMode: 'numeric' } as const;
const lettersAndDigits = (text: string): string => text.replace(/[^a-z0-9]/gi, '');

/** Where riders type the number that stands under the code. The sixth digit asks for the vehicle. */
export class PinInputView extends SafeMountComponent<Props, { banners: BannerItem[]; turn: number }> {
  static componentName = 'PinInputView';

  state = { banners: [] as BannerItem[], turn: 0 };
  private readonly input = createRef<OvTextHolderInput>();

  commands() {
    return {
      SetQRScanMessageBanners: (banners: BannerItem[]) => this.setState(({ turn }) => ({ banners, turn: turn + 1 })),
    };
  }

  didMount = (): (() => void) => {
    const key = 'RELEASE_PIN_INPUT_VIEW';
    SetInitializePoint({ key, set: false });
    return cleanUpAll([answerWhileMounted(this.commands()), () => SetInitializePoint({ key })]);
  };

  private changedPinCode = (code: string): void => {
    if (code.length === NUMBER_LENGTH) this.props.closePopup?.(code, () => this.input.current?.resetInput());
  };

  render(): ReactNode {
    const { banners, turn } = this.state;
    const buttonSize = ScaleSize(55);
    return (
      <View style={[styles.page, { paddingBottom: GetIPhoneXBottomSpace() }]}>
        <View style={[styles.third, { minHeight: ScaleSize(MESSAGE_HEIGHT) }]}>
          {banners.length > 0 && (
            <BannerScrollView
              key={turn}
              banners={banners}
              showArrow={false}
              style={styles.third}
              textStyle={{ ...CENTRED_TEXT, color: '#000000' }}
            />
          )}
        </View>
        <View style={[styles.third, styles.middle, { minHeight: ScaleSize(CODE_HEIGHT + BUTTON_HEIGHT) + GAP }]}>
          <View style={[styles.code, { height: ScaleSize(CODE_HEIGHT) }]}>
            <CodeInput
              ref={this.input}
              autoFocus
              count={NUMBER_LENGTH}
              fontSize={24}
              label={APP_TEXT('APP_COMMON', 'TITLE', 'INPUT_VEHICLE_SERIAL')}
              onChangeText={this.changedPinCode}
              readText={lettersAndDigits}
              textInputProps={LETTERS_TOO}
            />
          </View>
          <Touchable
            role="button"
            style={styles.back}
            onPress={() => ButtonPress(() => NavigationGoBack({ target: this }))}
          >
            <View style={[styles.round, { width: buttonSize, height: buttonSize, borderRadius: buttonSize / 2 }]}>
              {RenderVectorIcon({
                vectorIconNames: { customIconName: 'qr_scan' },
                iconSize: ScaleSize(32),
                iconStyle: { color: '#FFFFFF' },
              })}
            </View>
            <StyledText style={{ fontSize: ScaleSize(12) }}>{APP_TEXT('CS', 'BUTTON', 'SCAN_FROM_QR_CODE')}</StyledText>
          </Touchable>
        </View>
        <View style={styles.third} />
        <KeyboardSpacer />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF', paddingHorizontal: 16 },
  third: { flex: 1 },
  middle: { alignItems: 'center', justifyContent: 'center', gap: GAP },
  code: { alignSelf: 'stretch' },
  back: { alignItems: 'center', gap: 4 },
  round: { backgroundColor: '#000000', alignItems: 'center', justifyContent: 'center' },
});
