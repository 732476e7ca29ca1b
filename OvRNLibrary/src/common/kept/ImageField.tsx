/*
 * Draws and edits the pictures of one form field. Camera and picker both feed `addImages`, which
 * writes the longer list into the field as JSON text; the gallery removes pictures the same way.
 * Each such change is written with `writeField` first and announced through `changed` afterwards,
 * so a redraw that it causes finds the new list. The field also keeps `lastImageIndex`, the place
 * of the shown picture, which paging updates and adding, pressing and deleting read.
 */
import { useRef, useState, type ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { BLACK } from '../../../../src/foundation/looks/colors';
import { PLACE_HOLDERS } from '../../../../src/foundation/looks/images';
import { LoadImageFromCamera, LoadImageFromPicker } from '../../../../src/foundation/looks/pictures';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { PlaceHolderFastImage } from '../images/PlaceHolderFastImage';
import { RenderDeleteButton, RenderTouchableIcon } from '../images/touchables';
import { PagingViewer } from '../lists/PagingViewer';
import { NATIVE_DRIVER } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';
import { GetScreenSize } from '../style/screen';
import { actionButtonIcon } from '../style/textStyles';
import { ownText } from '../text/ownTexts';
import { imagesOf, MOST_IMAGES, withImages, writeField, type FormField } from './formField';

export type PressImage = (images: string[], index: number, gallery: View | null, opacity: Animated.Value) => void;

const FADE_TIME = 300;

/** Adds pictures to the field after the one that is shown. */
async function addImages(field: FormField, load: () => Promise<string[]>, changed: () => void): Promise<void> {
  // The field is read only after the pictures have arrived, so the new ones join the list as it is
  // then. An empty result leaves the field untouched and reports no change.
  const added = await load();
  if (added.length === 0) return;
  writeField(field, { value: JSON.stringify(withImages(imagesOf(field), added, field.lastImageIndex ?? 0)) });
  changed();
}

/**
 * Gives one path or none, so the room for one picture that `ImageButtons` checks is enough.
 */
const takePhoto = async () => {
  const photo = await LoadImageFromCamera({ cropping: false });
  return photo ? [photo.path] : [];
};

export function pickImages(field: FormField, changed: () => void): void {
  // The picker is told how many places are left; when the field is full it does not open at all.
  const maxFiles = MOST_IMAGES - imagesOf(field).length;
  if (maxFiles <= 0) return;
  const pick = async () => {
    const picked = await LoadImageFromPicker<number>({ cropping: false, maxFiles });
    // Wrapping and flattening turns a single picture, a list or nothing into a list of paths.
    return [picked ?? []].flat().map(({ path }) => path);
  };
  void addImages(field, pick, changed);
}

/** The two buttons that add pictures. */
export function ImageButtons({ field, usable, changed }: { field: FormField; usable: boolean; changed: () => void }) {
  const enable = usable && imagesOf(field).length < MOST_IMAGES;
  const iconStyle = [actionButtonIcon, { color: COMMON_COLOR.appIconSel, opacity: enable ? 1 : 0.4 }];
  return (
    <>
      {RenderTouchableIcon({
        iconName: { featherName: 'camera' },
        accessibilityLabel: ownText('CAMERA'),
        enable,
        iconStyle,
        onButtonPress: () => void addImages(field, takePhoto, changed),
      })}
      {RenderTouchableIcon({
        iconName: { featherName: 'image' },
        accessibilityLabel: ownText('PHOTOS'),
        enable,
        iconStyle,
        onButtonPress: () => pickImages(field, changed),
      })}
    </>
  );
}

type GalleryProps = { field: FormField; changed: () => void; onPressImageFn?: PressImage };

/** The field's pictures, each as wide as the screen. */
export function ImageGallery({ field, changed, onPressImageFn }: GalleryProps): ReactNode {
  const gallery = useRef<View>(null);
  const [opacity] = useState(() => new Animated.Value(1));
  const images = imagesOf(field);
  // The remembered place may lie past the end of the list, so it is held to the last picture.
  const shown = Math.min(field.lastImageIndex ?? 0, images.length - 1);
  const side = GetScreenSize().width;

  const press = () => {
    if (!onPressImageFn) return;
    // The receiver gets the opacity itself along with the view, so it can show the gallery again
    // after this fade to 0.
    onPressImageFn(images, field.lastImageIndex ?? 0, gallery.current, opacity);
    Animated.timing(opacity, { toValue: 0, duration: FADE_TIME, useNativeDriver: NATIVE_DRIVER }).start();
  };
  const remove = () => {
    // Paging writes the place without calling `changed`, so it is read from the field at the press
    // and not taken from `shown`, which may be older.
    const index = Math.min(field.lastImageIndex ?? 0, images.length - 1);
    // The place is held to the shorter list: deleting the last of 3 pictures (index 2) gives
    // min(2, 1) = 1, and deleting the only one gives max(0, -1) = 0.
    writeField(field, {
      value: JSON.stringify(images.filter((_image, place) => place !== index)),
      lastImageIndex: Math.max(0, Math.min(index, images.length - 2)),
    });
    changed();
  };

  return (
    <Animated.View ref={gallery} style={[styles.gallery, { height: side, opacity }]}>
      <PagingViewer
        // Drawn anew for another list, so that it opens at the right picture.
        key={images.join()}
        initialPageIndex={shown}
        onChangedIndex={(lastImageIndex) => writeField(field, { lastImageIndex })}
        feedback={false}
        renderPager={false}
        pageInset={0}
        indicatorColor={COMMON_COLOR.navBarBackground}
        indicatorBoxStyle={styles.dots}
        style={styles.pager}
      >
        {images.map((image) => (
          <Pressable key={image.slice(image.lastIndexOf('/') + 1)} role="img" style={styles.picture} onPress={press}>
            <PlaceHolderFastImage source={image} placeholder={PLACE_HOLDERS.IMAGE_L} />
          </Pressable>
        ))}
      </PagingViewer>
      {field.mandatory !== undefined &&
        RenderDeleteButton({
          deleteFn: remove,
          accessibilityLabel: ownText('DELETE'),
          offset: { top: ScaleSize(8), right: ScaleSize(8) },
        })}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  gallery: { marginLeft: -ScaleSize(16), marginRight: -ScaleSize(20) },
  pager: { flex: 1 },
  picture: { width: '100%', height: '100%' },
  dots: {
    position: 'absolute',
    bottom: ScaleSize(20),
    alignSelf: 'center',
    height: ScaleSize(16),
    paddingHorizontal: ScaleSize(4),
    borderRadius: ScaleSize(8),
    backgroundColor: `${BLACK}66`,
  },
});
