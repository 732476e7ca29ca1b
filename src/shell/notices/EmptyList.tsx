/*
 * Centres one message, across and down, in a box whose height the caller gives, so that it can
 * fill the space where the rows of a list would be.
 */
import { StyleSheet, View } from 'react-native';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';

/** What a list says that has nothing to show. */
export const EmptyList = ({ message, height }: { message: string; height: number }) => (
  <View style={[styles.row, { height }]}>
    <StyledText fontScaling style={styles.text}>
      {message}
    </StyledText>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 32 },
  text: { lineHeight: 24, textAlign: 'center', color: APP_COLOR.appLightText },
});
