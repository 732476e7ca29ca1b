/*
 * Draws a square tile with the parking photo of a vehicle or, where there is none, the picture of
 * its model. PhotoTile asks GetParkingPhotoThumbnail which of the two it is, and that one answer
 * decides the role, the label, whether a press counts and whether the mark is drawn.
 * LocationItemPhoto wraps the tile with a default size, a mark in the corner and the press that
 * opens the photo. Once a picture has loaded, its measures are written into the vehicle record
 * itself.
 */
import type { ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  type ImageSourcePropType,
  type LayoutChangeEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES, PLACE_HOLDERS } from '../../foundation/looks/images';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetLocationItemInfo } from '../rules/locationItem';
import type { LocationItem } from '../types';
import { GetParkingPhotoThumbnail } from './parkingPhoto';

export interface LocationItemPhotoProps {
  locationItem?: LocationItem;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

interface PhotoTileProps {
  item: LocationItem;
  /**
   * Side of the square, used for the tile and for the picture in it.
   */
  size: number;
  /** Tells that a press shows more. */
  mark: ReactNode;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** The small photo of how a vehicle was left, or the picture of its model, which cannot be pressed. */
export function PhotoTile({ item, size, mark, onPress, style, onLayout }: PhotoTileProps) {
  // The result is not used. The call comes before the thumbnail is chosen, which reads
  // parking_image and defaultParkingImage from the same record.
  GetLocationItemInfo(item);
  const { isValidParkingImage: isPhoto, parkingImage } = GetParkingPhotoThumbnail(item);
  return (
    <Touchable
      role={isPhoto ? 'button' : undefined}
      accessible={isPhoto}
      aria-label={isPhoto ? APP_TEXT('PICTURE', 'PARKING_PHOTO') : undefined}
      disabled={!isPhoto}
      onPress={() => ButtonPress(onPress)}
      onLayout={onLayout}
      style={[styles.tile, { width: size, height: size }, style]}
    >
      <PlaceHolderFastImage
        key={`${item.scooter_number}_${String(parkingImage)}`}
        source={parkingImage}
        placeholder={PLACE_HOLDERS.IMAGE_D}
        resizeMode="cover"
        style={{ width: size, height: size }}
        onLoad={({ source: { width, height } }) => {
          // Measures of zero are not stored, so earlier ones stay. The record is changed in place,
          // which draws nothing anew but lets other holders of the same object read the measures.
          // They belong to the picture loaded here, not to a larger form of it.
          if (width > 0 && height > 0)
            Object.assign(item, { parking_image_width: width, parking_image_height: height });
        }}
      />
      {isPhoto && mark}
    </Touchable>
  );
}

/**
 * The mark is 20 wide, so an inset of 26 leaves 6 between it and the right and lower edges. In a
 * tile of 72 it starts at 46 and ends at 66.
 */
const MARK_INSET = 26;

/** How the vehicle was left. A press shows the photo in full. */
export class LocationItemPhoto extends SafeMountComponent<LocationItemPhotoProps> {
  static componentName = 'LocationItemPhoto';

  render(): ReactNode {
    const { locationItem: item, size = 72, style } = this.props;
    if (!item) return null;
    const place = { left: size - MARK_INSET, top: size - MARK_INSET };
    return (
      <PhotoTile
        item={item}
        size={size}
        mark={<Image source={APP_IMAGES.SHOW_FULL_SCREEN as ImageSourcePropType} style={[styles.mark, place]} />}
        onPress={() => app.ShowParkingPhoto()}
        style={style}
      />
    );
  }
}

const styles = StyleSheet.create({
  tile: { borderRadius: 4, overflow: 'hidden', backgroundColor: APP_COLOR.KIVOTER.GREY[400] },
  mark: { position: 'absolute', width: 20, height: 20 },
});
