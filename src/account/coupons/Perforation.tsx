import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { APP_IMAGES } from '../../foundation/looks/images';

const notch = (image: 'COUPON_MID_BACKGROUND_TOP' | 'COUPON_MID_BACKGROUND_BOTTOM') => (
  <Image source={APP_IMAGES[image] as ImageSourcePropType} style={styles.notch} />
);

/** Stands between both halves of a ticket. What lies below the ticket shows through its notches. */
export const Perforation = () => (
  <View style={styles.perforation}>
    {notch('COUPON_MID_BACKGROUND_TOP')}
    <View style={styles.paper} />
    {notch('COUPON_MID_BACKGROUND_BOTTOM')}
  </View>
);

const styles = StyleSheet.create({
  perforation: { width: 18 },
  paper: { flex: 1, backgroundColor: '#ffffff' },
  notch: { width: 18, height: 10 },
});
