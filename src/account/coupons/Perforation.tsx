import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { APP_IMAGES } from '../../foundation/looks/images';

const EDGES = ['COUPON_MID_BACKGROUND_TOP', 'COUPON_MID_BACKGROUND_BOTTOM'] as const;

/** Stands between both halves of a ticket. */
export const Perforation = () => (
  <View style={styles.perforation}>
    {EDGES.map((edge) => (
      <Image key={edge} source={APP_IMAGES[edge] as ImageSourcePropType} style={styles.edge} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  perforation: { width: 18, backgroundColor: '#ffffff', justifyContent: 'space-between' },
  edge: { width: 18, height: 10 },
});
