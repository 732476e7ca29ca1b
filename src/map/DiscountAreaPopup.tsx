import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { CoversLayersBelow } from '../../OvRNLibrary/src/common/overlays/AppLayer';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../OvRNLibrary/src/common/style/spacing';
import { VectorIcon } from '../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../foundation/looks/styles';
import { GetScriptData } from '../foundation/scriptDocument';
import { isRecord, Sprintf } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { ShowDiscountArea } from './popups';
import type { LocationItem } from './types';

const { GREY, WHITE } = APP_COLOR.KIVOTER;

const TITLE = '주차지역을 확인해주세요!';
const MESSAGE = '할인키보를 지도내 밝은 지역(붉은 지역 제외)에\n주차하면, %s 할인이 적용되요!';

const setting = (name: string) =>
  GetScriptData('POPUP_VIEWS', 'additional_fees_popup', name, 'discount_region_popup') || undefined;

function discountOf({ additional_fees: fees }: LocationItem): string | undefined {
  const discount = Array.isArray(fees)
    ? fees.find((fee) => isRecord(fee) && fee.name === 'discount_scooter')
    : undefined;
  return discount?.display_value;
}

/** Frames the map, on which the region stands alone where a discounted vehicle earns its discount. */
export class DiscountAreaPopup extends SafeMountComponent<{ locationItem: LocationItem }> {
  static componentName = 'DiscountAreaPopup';

  private close = (): void => {
    ShowDiscountArea({ locationItem: this.props.locationItem, show: false });
  };

  onBackPress = (): boolean => {
    this.close();
    return true;
  };

  render(): ReactNode {
    const bottomSpace = GetIPhoneXBottomSpace() + ScaleSize(8);
    return (
      <View style={styles.popup}>
        {/* The map can still be moved, but a phone's screen reader would press the buttons that lie covered. */}
        {Platform.OS !== 'web' && <CoversLayersBelow layer="topMostPopup" />}
        <View style={[styles.band, { paddingTop: GetStatusBarHeight() + 6 }]}>
          <View style={styles.title}>
            <View style={styles.disc}>
              <VectorIcon iconNames={{ materialIconName: 'place' }} size={18} style={{ color: WHITE }} />
            </View>
            <StyledText style={styles.titleText}>{setting('title') ?? TITLE}</StyledText>
          </View>
        </View>
        <View style={styles.window}>
          <View style={[styles.strip, { left: 0 }]} />
          <View style={[styles.strip, { right: 0 }]} />
          <View style={styles.frame} />
          <View style={styles.outline} />
        </View>
        <View style={[styles.band, { height: 148 + bottomSpace, paddingBottom: bottomSpace }]}>
          <View style={styles.content}>
            <StyledText style={[styles.message, setting('messageStyle')]}>
              {Sprintf(setting('message') ?? MESSAGE, discountOf(this.props.locationItem))}
            </StyledText>
            {ShowColorButton({
              text: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
              buttonColor: APP_COLOR.appGreen,
              buttonHeight: 60,
              buttonStyle: { borderRadius: 8 },
              textStyle: { ...systemWeights.bold, fontSize: 16 },
              onButtonPress: this.close,
            })}
          </View>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  popup: { flex: 1, alignSelf: 'stretch', pointerEvents: 'box-none' },
  band: { backgroundColor: WHITE },
  title: { height: 72, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 28,
    height: 28,
    borderRadius: 14,
    marginRight: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: GREY[1000],
  },
  titleText: { ...systemWeights.bold, fontSize: 18, color: GREY[1100] },
  window: { flex: 1, pointerEvents: 'none' },
  strip: { position: 'absolute', top: 0, bottom: 0, width: 12, backgroundColor: WHITE },
  frame: {
    position: 'absolute',
    top: -8,
    bottom: -8,
    left: 4,
    right: 4,
    borderWidth: 8,
    borderColor: WHITE,
    borderRadius: 16,
  },
  outline: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 12,
    right: 12,
    borderWidth: 1,
    borderColor: '#00000033',
    borderRadius: 8,
  },
  content: { flex: 1, padding: 12, justifyContent: 'space-between' },
  message: { textAlign: 'center', fontSize: 15, lineHeight: 22, color: GREY[900] },
});
