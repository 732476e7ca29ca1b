import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { APP_COLOR } from '../../foundation/looks/colors';

/** At the lower edge of a list that goes on below it, where an edge between two rows would look like the end. */
export function MoreBelow() {
  return (
    <View style={styles.edge}>
      <LinearGradient colors={['#FFFFFF00', '#FFFFFFE6', '#FFFFFF']} style={styles.fade}>
        {RenderVectorIcon({
          vectorIconNames: { simpleLineIconName: 'arrow-down' },
          iconSize: 16,
          iconStyle: { color: APP_COLOR.KIVOTER.GREY[900] },
        })}
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { height: 0, pointerEvents: 'none' },
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 48,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
