/** Parts of the vehicle card for screens that draw them without a script. */
import type { ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { VectorIcon } from '../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize } from '../foundation/looks/styles';
import { GetScriptData } from '../foundation/scriptDocument';
import type { LocationItem } from '../map/types';
import { PhotoTile } from '../map/card/LocationItemPhoto';
import { LocationItemTitle, type LocationItemTitleProps } from '../map/card/LocationItemTitle';

/** The gauge is exactly as large as asked for. */
export function RenderLocationItemTitleNBattery({
  size = 36,
  showAvailableDistance = false,
  ...props
}: Omit<LocationItemTitleProps, 'batterySize' | 'childScripts'> & { size?: number }): ReactNode {
  const batterySize = size / ScaleSize(1);
  return <LocationItemTitle {...props} batterySize={batterySize} showAvailableDistance={showAvailableDistance} />;
}

interface ParkingPhotoOptions {
  navigation?: Navigation;
  cardSize: number;
  locationItem?: LocationItem;
  /** The viewer's button starts the ride instead of the scanner. */
  readyToRide?: boolean;
  style?: StyleProp<ViewStyle>;
  onPressInParkingPhotoView?: (locationItem: LocationItem) => void;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export function RenderVehicleParkingPhoto(options: ParkingPhotoOptions): ReactNode {
  const { navigation, cardSize, locationItem, readyToRide, onPressInParkingPhotoView, style, onLayout } = options;
  if (!locationItem) return null;
  const open = () => {
    const text: unknown = GetScriptData('POPUP_VIEWS', 'helpful_parking_image_popup', 'button', 'start_ride');
    navigation?.push?.('ParkingPhotoViewer', {
      withoutGesture: true,
      locationItem,
      bottomButtonStyle: {
        onButtonPress: () => onPressInParkingPhotoView?.(locationItem),
        ...(readyToRide && { customIcon: null, text }),
      },
    });
  };
  const mark = (
    <View style={styles.magnifier}>
      <VectorIcon
        iconNames={{ materialIconName: 'search' }}
        size={16}
        style={{ color: APP_COLOR.KIVOTER.GREY[1000] }}
      />
    </View>
  );
  return <PhotoTile item={locationItem} size={cardSize} mark={mark} onPress={open} style={style} onLayout={onLayout} />;
}

interface PriceOptions {
  locationItem?: LocationItem;
  style?: StyleProp<TextStyle>;
  changeFeeTextFn?: (text: string) => string;
}

/** The fare in one line. */
export function RenderLocationItemPrice({ locationItem, style, changeFeeTextFn }: PriceOptions): ReactNode {
  const text = locationItem?.rate_system?.description?.replace('\n', ' + ');
  return text ? <StyledText style={style}>{changeFeeTextFn?.(text) ?? text}</StyledText> : null;
}

const styles = StyleSheet.create({
  magnifier: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: APP_COLOR.KIVOTER.WHITE,
  },
});
