import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { GetUserDataStoreField } from '../../foundation/user/store';
import { asText } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';

export const popupText = (...path: string[]): any =>
  GetScriptData('POPUP_VIEWS', 'purchase_booster_popup', ...path) ?? '';

/** A line of the payment, before and after it. */
export const paymentRow = (name: string, value: string, isPrice = false): ReactNode => (
  <View style={styles.row}>
    <StyledText style={[styles.name, { fontSize: ScaleSize(13) }]}>{name}</StyledText>
    <StyledText style={[styles.value, { fontSize: ScaleSize(14) }, isPrice && styles.price]}>{value}</StyledText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  name: { color: APP_COLOR.appLightText },
  value: { flexShrink: 1, textAlign: 'right' },
  price: { color: APP_COLOR.appGreen, ...systemWeights.semibold },
});

/** What pays. Riders give their payment methods names of their own. */
export const paymentTypeRow = (): ReactNode =>
  paymentRow(
    APP_TEXT('APP_COMMON', 'PAYMENT_TYPE'),
    EscapeMarkup(asText(GetUserDataStoreField('primary_pay_method_info^title'))),
  );
