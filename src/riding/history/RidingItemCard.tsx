import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { lightTopBorder } from '../../../OvRNLibrary/src/common/style/constants';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { TimeDiffInMinute, TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { VehicleSerialS } from '../../script/view/vehicleSerial';
import type { PastRide } from './types';

export const RIDING_ITEM_HEIGHT = ScaleSize(72);
export const RIDING_ITEM_BUTTON_HEIGHT = ScaleSize(44);
export const RIDING_ITEM_MARGIN_HORIZONTAL = ScaleSize(12);
export const RIDING_ITEM_MARGIN_TOP = ScaleSize(8);
export const RIDING_ITEM_MARGIN_BOTTOM = ScaleSize(8);

type Props = { item?: PastRide; showButton?: boolean; style?: StyleProp<ViewStyle> };

/** One ride of the history. Its height is fixed: the list counts on it. */
export function RidingItemCard({ item, showButton = false, style }: Props): ReactNode {
  if (!item) return <View />;
  const minutes = `${TimeDiffInMinute(item.end_time, item.start_time)} ${APP_TEXT('APP_COMMON', 'DATE', 'MIN')}`;
  const coupon = `[@C=${APP_COLOR.appLightText}@S=12~${EscapeMarkup(item.coupon_full_name ?? ' ')}]`;
  return (
    <View style={[styles.card, style]}>
      <View style={[styles.ride, { height: RIDING_ITEM_HEIGHT }]}>
        <View style={styles.left}>
          <StyledText numberOfLines={1} style={[styles.date, { fontSize: ScaleSize(12) }]}>
            {TimeStampToString(item.start_time, 'lll')}
          </StyledText>
          <StyledText numberOfLines={1} style={[styles.strong, { fontSize: ScaleSize(16) }]}>
            {`${minutes}  ${coupon}`}
          </StyledText>
        </View>
        <View style={styles.right}>
          {item.scooter_number ? VehicleSerialS(item.scooter_number) : null}
          <StyledText numberOfLines={1} style={[styles.strong, { fontSize: ScaleSize(16) }]}>
            {item.total_pay_amount?.display_value ?? ''}
          </StyledText>
        </View>
      </View>
      {showButton && (
        <View style={[styles.details, { height: RIDING_ITEM_BUTTON_HEIGHT }]}>
          <StyledText style={[styles.detailText, { fontSize: ScaleSize(14) }]}>
            {APP_TEXT('APP_COMMON', 'BUTTON', 'DETAIL')}
          </StyledText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: RIDING_ITEM_MARGIN_HORIZONTAL,
    marginTop: RIDING_ITEM_MARGIN_TOP,
    borderRadius: 8,
    backgroundColor: APP_COLOR.appWhite,
    overflow: 'hidden',
  },
  ride: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  left: { flex: 1, gap: 4 },
  right: { alignItems: 'flex-end', gap: 4 },
  date: { color: APP_COLOR.appLightText },
  strong: systemWeights.bold,
  details: { alignItems: 'center', justifyContent: 'center', ...lightTopBorder, borderTopWidth: 1 },
  detailText: { color: APP_COLOR.appNewGreen, ...systemWeights.semibold },
});
