/*
 * Draws a frame in the caller's style and, when there is at least one picture to show, a pager
 * inside it that moves on by itself. BannerImageComponent and ParkingZoneInfoComponent both use
 * it. The frame is drawn even without pictures, so a height given by the caller keeps its space.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { PagingViewer } from '../../../OvRNLibrary/src/common/lists/PagingViewer';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { isValidArray } from '../../foundation/values';

const TURN = 3000;

type Props = { pictures?: string[]; label?: string; style: StyleProp<ViewStyle> };

/** Pictures of a shop that turn by themselves. */
export const PictureShow = ({ pictures, label, style }: Props) => (
  <View style={[styles.frame, style]}>
    {isValidArray<string>(pictures) && (
      <PagingViewer
        label={label}
        autoScrollDuration={TURN}
        pageInset={0}
        renderPager={false}
        feedback={false}
        indicatorSize={6}
        indicatorBoxStyle={styles.dots}
        style={styles.pager}
      >
        {pictures.map((source) => (
          <PlaceHolderFastImage
            key={source}
            source={source}
            placeholder={PLACE_HOLDERS.IMAGE_L}
            resizeMode="cover"
            style={styles.picture}
          />
        ))}
      </PagingViewer>
    )}
  </View>
);

/**
 * Pager and pictures take 100% of the frame, so the height has to come from the caller's style.
 * The hidden overflow lets the caller's corner radius cut the pictures.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  pager: { height: '100%' },
  picture: { width: '100%', height: '100%' },
  dots: {
    position: 'absolute',
    bottom: 8,
    height: 16,
    alignSelf: 'center',
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: '#00000066',
  },
});
